import { createHash, randomBytes } from 'node:crypto';
import { html, redirect, reply } from '../core/answers.ts';
import type { Call } from '../core/call.ts';
import { open, routes } from '../core/routes.ts';
import { KEY_ID, keys, signToken } from '../core/tokens.ts';
import { collection, type World } from '../core/world.ts';
import { fullName, people, type Person } from '../seeds/people.ts';

/** The identity provider: checks passwords and hands out tokens. */

const LIFETIME = 24 * 60 * 60;
const COOKIE = 'identity_session';

interface Grant {
  id: string;
  person_id: number;
  client_id: string;
  nonce?: string;
  challenge?: string;
  /** A code serves once, a refresh token until its user logs out. */
  once: boolean;
}

const grants = collection<Grant>('identity-grants', () => []);
const logins = collection<{ id: string; person_id: number }>('identity-logins', () => []);

function findByPassword(world: World, name: unknown, password: unknown): Person | undefined {
  const wanted = String(name ?? '')
    .trim()
    .toLowerCase();
  const person = world
    .use(people)
    .find((one) => one.username.toLowerCase() === wanted || one.email.toLowerCase() === wanted);
  return person && person.password === password && !person.is_archived ? person : undefined;
}

export default routes({
  'POST /identity/oauth/token': open(async (call) => {
    const body = call.record<Record<string, string>>();
    const { world } = call;
    if (body['grant_type']?.includes('password')) {
      const person = findByPassword(world, body['username'], body['password']);
      if (!person) {
        return reply(403, {
          error: 'invalid_grant',
          error_description: 'Wrong email or password.',
        });
      }
      return tokens(call, person, String(body['client_id']));
    }
    const grant = world.use(grants).get(body['code'] ?? body['refresh_token']);
    const person = world.use(people).get(grant?.person_id);
    if (!grant || !person || !provesChallenge(grant, body['code_verifier'])) {
      return reply(403, { error: 'invalid_grant', error_description: 'Unknown or invalid grant.' });
    }
    if (grant.once) world.use(grants).remove(grant.id);
    return tokens(call, person, grant.client_id, grant.nonce);
  }),

  'GET /identity/authorize': open((call) => {
    const person = loggedIn(call);
    if (person) return finish(call, person);
    if (call.query.get('prompt') === 'none')
      return answerFrame(call, { error: 'login_required', error_description: 'Login required' });
    return html(loginPage(call.query));
  }),

  'POST /identity/authorize': open((call) => {
    const { email, password } = call.record<{ email: string; password: string }>();
    const person = findByPassword(call.world, email, password);
    if (!person) return html(loginPage(call.query, 'Wrong email or password.'), 401);
    const login = call.world
      .use(logins)
      .put({ id: randomBytes(16).toString('hex'), person_id: person.id });
    const answer = finish(call, person);
    return reply(answer.status, answer.body, {
      ...answer.headers,
      'Set-Cookie': `${COOKIE}=${login.id}; Path=/identity; HttpOnly; SameSite=Lax`,
    });
  }),

  'GET /identity/v2/logout': open((call) => {
    call.world.use(logins).remove(cookieOf(call));
    const target = call.query.get('returnTo');
    const answer = target ? redirect(target) : html('<p>You are logged out.</p>');
    return reply(answer.status, answer.body, {
      ...answer.headers,
      'Set-Cookie': `${COOKIE}=; Path=/identity; Max-Age=0`,
    });
  }),

  'GET /identity/.well-known/jwks.json': open(async () => {
    const { publicKey } = await keys();
    return {
      keys: [{ ...publicKey.export({ format: 'jwk' }), kid: KEY_ID, alg: 'RS256', use: 'sig' }],
    };
  }),
});

async function tokens(call: Call, person: Person, client: string, nonce?: string): Promise<object> {
  const now = Math.floor(Date.now() / 1000);
  const refresh = call.world.use(grants).put({
    id: randomBytes(24).toString('hex'),
    person_id: person.id,
    client_id: client,
    once: false,
  });
  return {
    access_token: randomBytes(24).toString('hex'),
    id_token: await signToken({
      iss: `${call.url.origin}/identity/`,
      aud: client,
      sub: `auth0|${person.id}`,
      email: person.email,
      name: fullName(person),
      iat: now,
      exp: now + LIFETIME,
      // Two logins in one second still give two tokens, so two sessions.
      jti: randomBytes(8).toString('hex'),
      ...(nonce ? { nonce } : {}),
    }),
    refresh_token: refresh.id,
    scope: 'openid profile email offline_access',
    expires_in: LIFETIME,
    token_type: 'Bearer',
  };
}

/** Sends the visitor back to the application with a code. */
function finish(call: Call, person: Person) {
  const { query } = call;
  const code = call.world.use(grants).put({
    id: randomBytes(16).toString('hex'),
    person_id: person.id,
    client_id: query.get('client_id') ?? '',
    nonce: query.get('nonce') ?? undefined,
    challenge: query.get('code_challenge') ?? undefined,
    once: true,
  }).id;
  if (query.get('response_mode') === 'web_message') return answerFrame(call, { code });
  const target = new URL(query.get('redirect_uri') ?? '/', call.url);
  target.searchParams.set('code', code);
  target.searchParams.set('state', query.get('state') ?? '');
  return redirect(target.href);
}

/** The hidden frame in which the client asks whether there is a login already. */
function answerFrame({ query, url }: Call, response: object) {
  const text = JSON.stringify({
    type: 'authorization_response',
    response: { ...response, state: query.get('state') },
  }).replaceAll('<', '\\u003c');
  const target = new URL(query.get('redirect_uri') ?? '/', url).origin;
  return html(
    `<!doctype html><script>parent.postMessage(${text}, ${JSON.stringify(target)})</script>`,
  );
}

function provesChallenge({ challenge }: Grant, verifier?: string): boolean {
  return (
    !challenge ||
    createHash('sha256')
      .update(verifier ?? '')
      .digest('base64url') === challenge
  );
}

function cookieOf({ headers }: Call): string {
  return new RegExp(`${COOKIE}=(\\w+)`).exec(headers.cookie ?? '')?.[1] ?? '';
}

function loggedIn(call: Call): Person | undefined {
  return call.world.use(people).get(call.world.use(logins).get(cookieOf(call))?.person_id);
}

function loginPage(query: URLSearchParams, problem = ''): string {
  const hint = (query.get('login_hint') ?? '').replace(
    /[&"<>]/g,
    (sign) => `&#${sign.charCodeAt(0)};`,
  );
  return `<!doctype html><html lang="en"><head><meta charset="utf-8"><title>Log in</title>
<meta name="viewport" content="width=device-width"><style>
body{margin:0;min-height:100vh;display:grid;place-items:center;background:#eef1f6;font:16px system-ui,sans-serif}
form{display:grid;gap:16px;width:min(320px,88vw);padding:32px;background:#fff;border-radius:12px;box-shadow:0 8px 32px #2732}
input,button{font:inherit;padding:12px;border-radius:8px;border:1px solid #aab}button{background:#1f4fd8;color:#fff;border:0}
h1{font-size:20px;margin:0}p{color:#b3261e;margin:0}label{display:grid;gap:4px}</style></head><body>
<form method="post"><h1>Log in</h1>${problem ? `<p role="alert">${problem}</p>` : ''}
<label>Email<input name="email" type="email" autocomplete="username" required value="${hint}"></label>
<label>Password<input name="password" type="password" autocomplete="current-password" required></label>
<button>Continue</button></form></body></html>`;
}
