import { createSign, generateKeyPair, type KeyObject } from 'node:crypto';
import { promisify } from 'node:util';

export type Claims = Record<string, unknown>;

interface Keys {
  privateKey: KeyObject;
  publicKey: KeyObject;
}

export const KEY_ID = 'sandbox';

let making: Promise<Keys> | undefined;

/** One pair of keys for the process, made when the first token is asked for. */
export function keys(): Promise<Keys> {
  making ??= promisify(generateKeyPair)('rsa', { modulusLength: 2048 });
  return making;
}

/** The vendors' clients refuse ID tokens that are not signed in this way. */
export async function signToken(claims: Claims): Promise<string> {
  const { privateKey } = await keys();
  const text = [{ alg: 'RS256', typ: 'JWT', kid: KEY_ID }, claims]
    .map((part) => Buffer.from(JSON.stringify(part)).toString('base64url'))
    .join('.');
  return `${text}.${createSign('RSA-SHA256').update(text).sign(privateKey).toString('base64url')}`;
}

/**
 * The claims of a token that has not expired. The signature is not checked:
 * a browser's session outlives a restart of the sandbox, the keys don't.
 */
export function readClaims(token: string): Claims | null {
  try {
    const claims = JSON.parse(
      Buffer.from(token.split('.')[1] ?? '', 'base64url').toString(),
    ) as Claims;
    return Number(claims['exp']) * 1000 > Date.now() ? claims : null;
  } catch {
    return null;
  }
}
