/*
 * Turns a custom token into an ID token, looks up the user behind an ID token and renews a
 * session. `identify` reads the user id from the token that comes in, and `idToken` signs a new
 * one for that id. The same string serves as ID token and refresh token, so no session is stored
 * between calls.
 */
import { reply } from '../core/answers.ts';
import { open, routes } from '../core/routes.ts';
import { readClaims, signToken } from '../core/tokens.ts';

/** The sign-in that comes with the realtime database: custom token in, ID token out. */

const LIFETIME = 3600;

const identify = (token: unknown) => {
  const claims = readClaims(String(token ?? ''));
  // A custom token may carry the id as `uid`; tokens made by `idToken` carry it as `sub`, which is
  // why they can be read back here.
  const uid = claims?.['uid'] ?? claims?.['sub'];
  return typeof uid === 'string' ? uid : null;
};

async function idToken(uid: string): Promise<string> {
  // Token times count in seconds, while `Date.now()` gives milliseconds.
  const now = Math.floor(Date.now() / 1000);
  return signToken({ sub: uid, user_id: uid, iat: now, auth_time: now, exp: now + LIFETIME });
}

const refused = (message: string) => reply(400, { error: { code: 400, message } });

export default routes({
  'POST /identitytoolkit.googleapis.com/v1/accounts:signInWithCustomToken': open(async (call) => {
    const uid = identify(call.record()['token']);
    // An empty id is refused like a missing one.
    if (!uid) return refused('INVALID_CUSTOM_TOKEN');
    const token = await idToken(uid);
    return { idToken: token, refreshToken: token, expiresIn: String(LIFETIME), isNewUser: false };
  }),

  'POST /identitytoolkit.googleapis.com/v1/accounts:lookup': open((call) => {
    const uid = identify(call.record()['idToken']);
    return uid
      ? { users: [{ localId: uid, lastLoginAt: String(Date.now()) }] }
      : refused('INVALID_ID_TOKEN');
  }),

  'POST /securetoken.googleapis.com/v1/token': open(async (call) => {
    const uid = identify(call.record()['refresh_token']);
    if (!uid) return refused('TOKEN_EXPIRED');
    const token = await idToken(uid);
    // This answer spells its fields with underscores, unlike the camel case of the first sign-in.
    return {
      access_token: token,
      id_token: token,
      refresh_token: token,
      expires_in: String(LIFETIME),
      token_type: 'Bearer',
      user_id: uid,
    };
  }),
});
