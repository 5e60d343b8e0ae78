import { environment } from '@app/core/platform/environment';
import { PATIENCE } from '../http/in-time';
import type { IdentityResult } from './identity-client';

const GRANT = 'http://auth0.com/oauth/grant-type/password-realm';

interface TokenReply {
  id_token?: string;
  access_token?: string;
  expires_in?: number;
  error?: string;
  error_description?: string;
}

/**
 * Trades a user name and a password for tokens. It is one call, and everybody's first load waits
 * for it, so it does without the provider's client, which weighs as much as the login page.
 */
export async function requestTokens(
  username: string,
  password: string,
  realm: string,
): Promise<IdentityResult> {
  const { domain, clientID, scope, audience } = environment.auth0;
  const origin = domain.includes('://') ? domain : `https://${domain}`;
  const body = {
    grant_type: GRANT,
    client_id: clientID,
    username,
    password,
    realm,
    scope,
    audience,
  };
  const response = await fetch(`${origin}/oauth/token`, {
    method: 'POST',
    headers: { 'Content-Type': 'application/json' },
    body: JSON.stringify(body),
    signal: AbortSignal.timeout(PATIENCE),
  }).catch(() => null);

  const reply: TokenReply = (await response?.json().catch(() => null)) ?? {};
  if (response?.ok && reply.id_token && reply.access_token) {
    return {
      idToken: reply.id_token,
      accessToken: reply.access_token,
      expiresIn: reply.expires_in ?? 0,
    };
  }
  throw { code: reply.error, description: reply.error_description, statusCode: response?.status };
}
