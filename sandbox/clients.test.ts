/*
 * Runs the browser clients of Auth0 and Firebase against a sandbox server started in this process
 * and checks what reaches them. The hook before the tests starts the server and puts a jsdom
 * window into the globals. The password login yields an ID token, which the realtime test trades
 * for a session, then for a Firebase custom token, and last for database listeners. The tests
 * share one sandbox, and the Firebase app sits at file level so that the closing hook can reach
 * it.
 */
import assert from 'node:assert/strict';
import { after, before, test } from 'node:test';
import { deleteApp, initializeApp, setLogLevel, type FirebaseApp } from 'firebase/app';
import { connectAuthEmulator, getAuth, signInWithCustomToken, signOut } from 'firebase/auth';
import { getDatabase, onValue, ref, update } from 'firebase/database';
import { JSDOM } from 'jsdom';
import { startSandbox, type Sandbox } from './server.ts';

/** The vendors' own clients against the sandbox. */

let sandbox: Sandbox;
let firebase: FirebaseApp | undefined;

before(async () => {
  sandbox = await startSandbox();
  // The identity provider's clients run in browsers only.
  const { window } = new JSDOM('', { url: `${sandbox.url}/auth/oauth` });
  // jsdom brings no fetch of its own, so the window gets Node's, along with Node's crypto.
  Object.defineProperties(window, { crypto: { value: crypto }, fetch: { value: fetch } });
  Object.assign(globalThis, {
    window,
    self: window,
    document: window.document,
    sessionStorage: window.sessionStorage,
  });
});

after(async () => {
  // The app stays undefined when the realtime test didn't get as far as creating it.
  if (firebase) {
    // Otherwise its timers keep the process alive.
    await signOut(getAuth(firebase));
    await deleteApp(firebase);
  }
  await sandbox.close();
});

async function passwordLogin(password: string): Promise<{ idToken: string; expiresIn: number }> {
  // Imported here and not at the top, so that the module first runs when the window globals exist.
  const { default: auth0 } = await import('auth0-js');
  const client = new auth0.Authentication({
    domain: `${sandbox.url}/identity`,
    clientID: 'brontide',
  });
  const request = {
    username: 'manager@quorvane.test',
    password,
    realm: 'Username-Password-Authentication',
  };
  return new Promise((resolve, reject) => {
    // Rejects with the client's own error object, so a test can match its description.
    client.login(request, (error, result) => (error ? reject(error) : resolve(result)));
  });
}

/**
 * The token becomes the whole Authorization header, so callers include the scheme, as in `Token
 * …`. Without a body, JSON.stringify gives undefined and fetch sends none.
 */
async function vexa<T>(method: string, path: string, token: string, body?: object): Promise<T> {
  const headers = { Authorization: token, 'Content-Type': 'application/json' };
  const answer = await fetch(`${sandbox.url}/vexa${path}`, {
    method,
    headers,
    body: JSON.stringify(body),
  });
  assert.ok(answer.ok, `${method} ${path}: ${answer.status}`);
  return (await answer.json()) as T;
}

test('the password client logs in and passes a refusal on', async () => {
  const { idToken, expiresIn } = await passwordLogin('test-drive');
  // A JWT has three parts, parted by dots.
  assert.equal(idToken.split('.').length, 3);
  assert.equal(expiresIn, 86400);
  await assert.rejects(passwordLogin('wrong'), { description: 'Wrong email or password.' });
});

test('the hosted login comes back with a code and keeps the session by refresh token', async () => {
  const { Auth0Client } = await import('@auth0/auth0-spa-js');
  const client = new Auth0Client({
    domain: `${sandbox.url}/identity`,
    clientId: 'brontide',
    useRefreshTokens: true,
    authorizationParams: { redirect_uri: `${sandbox.url}/auth/oauth` },
  });
  let page = '';
  // Takes the address that a browser would have gone to, so the test can post the login form
  // itself.
  await client.loginWithRedirect({ openUrl: async (url) => void (page = url) });
  const form = (password: string) =>
    fetch(page, {
      method: 'POST',
      redirect: 'manual',
      body: new URLSearchParams({ email: 'sales@quorvane.test', password }),
    });
  assert.equal((await form('wrong')).status, 401);
  // The redirect isn't followed, because its Location header carries the answer that the client
  // has to read.
  await client.handleRedirectCallback((await form('test-drive')).headers.get('location') ?? '');
  assert.equal((await client.getIdTokenClaims())?.email, 'sales@quorvane.test');
  // With the cache off, the client can't hand back the token it already holds and has to get a new
  // one.
  assert.ok(await client.getTokenSilently({ cacheMode: 'off' }));
});

test('the realtime client signs in, hears of a saved profile and writes what it may', async () => {
  const { idToken } = await passwordLogin('test-drive');
  const user = await vexa<{
    session_id: string;
    profile: { uuid: string; dealer: { uuid: string } };
  }>('POST', '/api/auth/login', '', { id_token: `Bearer ${idToken}` });
  const token = `Token ${user.session_id}`;
  const custom = await vexa<{ token: string }>('GET', '/api/auth/firebase_token/', token);

  setLogLevel('silent');
  firebase = initializeApp({
    apiKey: 'key',
    projectId: 'local',
    databaseURL: `${sandbox.url}?ns=local`,
  });
  const auth = getAuth(firebase);
  // Has to come before the sign-in, or that would go to the public service.
  connectAuthEmulator(auth, sandbox.url, { disableWarnings: true });
  await signInWithCustomToken(auth, custom.token);

  const database = getDatabase(firebase);
  const dealerPath = `dealers/${user.profile.dealer.uuid}`;
  // onValue reports the present value first and then each change. The count given to next is the
  // total since the start, so next(2) after next(1) waits for one more.
  const follow = (path: string) => {
    const values: unknown[] = [];
    onValue(ref(database, path), (snapshot) => values.push(snapshot.val()));
    return { values, next: (count: number) => until(() => values.length >= count) };
  };
  const session = follow(`${dealerPath}/users/${user.profile.uuid}/${user.session_id}`);
  const profile = follow(`${dealerPath}/users/${user.profile.uuid}/profile`);
  await Promise.all([session.next(1), profile.next(1)]);
  assert.deepEqual(session.values, [true]);

  await vexa('PATCH', '/api/auth/update_profile/', token, { profile: { market_view: false } });
  await profile.next(2);

  await update(ref(database, `${dealerPath}/configuration`), {
    crConfig: { disclaimer: 'As seen.' },
  });
  // Looks in the server's own store, since the client would also show its local copy.
  assert.equal(
    sandbox.world.realtime.get(`${dealerPath}/configuration/crConfig/disclaimer`),
    'As seen.',
  );
  await assert.rejects(
    update(ref(database, 'public/metadata'), { maintenance_mode: true }),
    /permission_denied/i,
  );
});

/**
 * Checks every 5 ms and fails after 3 seconds, so a missing event ends the test instead of hanging
 * it.
 */
async function until(done: () => boolean): Promise<void> {
  const deadline = Date.now() + 3000;
  while (!done()) {
    assert.ok(Date.now() < deadline, 'nothing arrived in time');
    await new Promise((resolve) => setTimeout(resolve, 5));
  }
}
