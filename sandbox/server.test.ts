/*
 * Starts one sandbox for all tests and talks to it mostly over real HTTP, then looks into its
 * world for what the answers don't show: the journal, the faults and the realtime database. The
 * server and the temporary application folder last for the whole run, while the world is reset
 * before each test. The last two tests send no requests: one makes a world of its own, the other
 * speaks in a conversation of the shared one.
 */
import assert from 'node:assert/strict';
import { mkdtemp, readFile, rm, writeFile } from 'node:fs/promises';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { after, before, beforeEach, test } from 'node:test';
import type { VexaUser } from '../src/app/core/session/model/user.ts';
import { CONTENT_POLICY } from './core/app-files.ts';
import { say } from './core/conversations.ts';
import { World } from './core/world.ts';
import { appraisals } from './seeds/appraisals.ts';
import { CHATS, conversations } from './seeds/chat.ts';
import { dealers } from './seeds/dealers.ts';
import { startSandbox, type Sandbox } from './server.ts';

let sandbox: Sandbox;
let app: string;

before(async () => {
  app = await mkdtemp(join(tmpdir(), 'brontide-'));
  await writeFile(join(app, 'index.html'), '<title>Brontide</title>');
  // The served application test needs this file: the eight characters after the dash stand for a
  // hash, and 3,000 characters of text give the server something to compress.
  await writeFile(join(app, 'main-ABCDEFGH.js'), 'run();'.repeat(500));
  sandbox = await startSandbox({ app });
});
beforeEach(() => sandbox.world.reset());
// The sandbox closes first, dropping the connections that fetch keeps open, so nothing is served
// from the folder while it is removed.
after(async () => {
  await sandbox.close();
  await rm(app, { recursive: true });
});

/**
 * Parses each answer as JSON and therefore rejects when an answer breaks off or is a page; tests
 * of pages call fetch themselves. Without a body, JSON.stringify gives undefined, which fetch
 * needs for a GET.
 */
async function ask<T>(method: string, path: string, token = '', body?: object) {
  const headers = { Authorization: token, 'Content-Type': 'application/json' };
  const answer = await fetch(sandbox.url + path, { method, headers, body: JSON.stringify(body) });
  return { status: answer.status, body: (await answer.json()) as T };
}

/**
 * Takes two steps: the password buys an identity token, and that token buys the session. Later
 * calls identify themselves with the session's id after the word Token. Neither status is checked
 * here.
 */
async function logIn(name: string): Promise<{ token: string; user: VexaUser }> {
  const credentials = { username: `${name}@quorvane.test`, password: 'test-drive', client_id: 'x' };
  const { body } = await ask<{ id_token: string }>('POST', '/identity/oauth/token', '', {
    grant_type: 'password',
    ...credentials,
  });
  const { body: user } = await ask<VexaUser>('POST', '/vexa/api/auth/login', '', {
    id_token: `Bearer ${body.id_token}`,
  });
  return { token: `Token ${user.session_id}`, user };
}

const profileNode = ({ profile }: VexaUser) =>
  `dealers/${profile.dealer.uuid}/users/${profile.uuid}`;

test('faults meet the requests they name, as often as told', async () => {
  const { faults, journal } = sandbox.world;
  const zones = '/vexa/api/helper/timezones/';
  faults.add({ path: '/vexa/api/helper/*', status: 503, body: { status_code: 503 }, times: 1 });
  assert.deepEqual(await ask('GET', zones), { status: 503, body: { status_code: 503 } });
  assert.equal((await ask('GET', zones)).status, 200);

  // Without a count this fault stays until it is removed, so it has to go before the next one is
  // tried on the same path.
  const cut = faults.add({ path: zones, answer: 'cut' });
  await assert.rejects(ask('GET', zones));
  faults.remove(cut);
  faults.add({ path: zones, answer: 'lost', times: 1 });
  await assert.rejects(ask('GET', zones));
  assert.equal((await ask('GET', zones)).status, 200);
  // One entry for each of the five requests, in order: the fault's own status, a normal answer,
  // null for the cut one that never reached its route, the lost one with the status its route
  // gave, and a normal answer again.
  assert.deepEqual(
    journal.requests('timezones').map(({ status }) => status),
    // What got lost was carried out all the same.
    [503, 200, null, 200, 200],
  );
});

test('a call needs a session, and only one that has ended logs the application out', async () => {
  const path = '/vexa/api/auth/dealerships/';
  const without = await ask<{ code?: string }>('GET', path);
  assert.deepEqual([without.status, without.body.code], [401, undefined]);
  const ended = await ask<{ code?: string }>('GET', path, 'Token gone');
  assert.deepEqual([ended.status, ended.body.code], [401, 'token_expired']);
});

test('unknown paths are refused and remembered', async () => {
  // The path belongs to a back end, so it is refused by the router and not offered to the
  // application's files. The next request differs: its path exists under another method, hence
  // 405.
  assert.equal((await ask('GET', '/brontide/api/nothing/')).status, 404);
  assert.equal((await ask('DELETE', '/vexa/api/helper/timezones/')).status, 405);
  assert.deepEqual(sandbox.world.journal.unknown, [
    'GET /brontide/api/nothing/',
    'DELETE /vexa/api/helper/timezones/',
  ]);
});

test('no other website reaches the back ends', async () => {
  const from = (Origin: string) =>
    fetch(`${sandbox.url}/control/reset`, { method: 'POST', headers: { Origin } });
  assert.equal((await from('https://elsewhere.example')).status, 403);
  // An origin of "null" is a text like others and matches no permitted origin. Only a request
  // without the header counts as coming from no website.
  assert.equal((await from('null')).status, 403);
  assert.equal((await from(sandbox.foreignUrl)).ok, true);
  assert.equal((await from(sandbox.url)).ok, true);
});

test('a second login replaces the first only where one session is allowed', async () => {
  for (const [name, kept] of [
    ['single', null],
    ['manager', true],
  ] as const) {
    const { user } = await logIn(name);
    await logIn(name);
    // The node belongs to the first login, whose user was kept; the second login's result is
    // ignored. Null means that the first session is gone.
    const node = `${profileNode(user)}/${user.session_id}`;
    assert.equal(sandbox.world.realtime.get(node), kept, name);
  }
});

test('a user switches to an own dealership only and takes the session along', async () => {
  const { token, user } = await logIn('manager');
  const to = (dealer_id: number) =>
    ask<VexaUser>('POST', '/vexa/api/auth/switch_dealer/', token, { dealer_id });
  assert.equal((await to(104)).status, 403);
  const { body } = await to(102);
  assert.equal(body.profile.dealer.id, 102);
  // The path joins the new dealership's profile with the session id from the login, so it is only
  // found if the switch kept the session.
  assert.equal(sandbox.world.realtime.get(`${profileNode(body)}/${user.session_id}`), true);
});

test('a profile change is checked, kept and announced', async () => {
  const { token, user } = await logIn('manager');
  const save = (changes: object) =>
    ask<VexaUser>('PATCH', '/vexa/api/auth/update_profile/', token, changes);
  const before = sandbox.world.realtime.get(`${profileNode(user)}/profile`);
  // Mixes changes that count with some that must not: the role stays 2 and the dealership stays
  // 101, although its city is taken over. A new cellphone number loses its verification.
  const { body } = await save({
    first_name: 'Diana',
    profile: {
      contact_cellphone: '6145550199',
      enable_account_send_to_vauto: false,
      user_role: 1,
      dealer: { id: 999, contact_city: 'Dublin' },
    },
  });
  assert.equal(body.profile.contact_name, 'Diana Whitfield');
  assert.equal(body.profile.contact_cellphone_verified, false);
  assert.equal(body.profile.send_to_vauto, false);
  assert.equal(body.profile.user_role, 2);
  assert.deepEqual([body.profile.dealer.id, body.profile.dealer.contact_city], [101, 'Dublin']);
  // Strict assertions compare objects by identity, so the node must hold a new value, not the old
  // object altered in place.
  assert.notEqual(sandbox.world.realtime.get(`${profileNode(user)}/profile`), before);
  assert.equal((await save({ email: 'nobody' })).status, 400);
});

test('the realtime database opens a dealership to its own people', async () => {
  const { user } = await logIn('sales');
  // Taken off its object and called alone, so it must not depend on "this".
  const { allows } = sandbox.world.realtime;
  const reader = { uid: user.profile.uuid };
  const own = `dealers/${user.profile.dealer.uuid}/configuration`;
  const foreign = (await logIn('tavren')).user.profile.dealer.uuid;
  assert.deepEqual(
    [
      allows(reader, own, true),
      allows(reader, `dealers/${foreign}/configuration`, false),
      allows(null, own, false),
      allows(null, 'public/metadata', false),
      allows(reader, 'public/metadata', true),
      allows(reader, '', false),
    ],
    [true, false, false, true, false, false],
  );
});

test('the application is served compressed, kept by its hash, and for every page address', async () => {
  const script = await fetch(`${sandbox.url}/main-ABCDEFGH.js`, {
    headers: { 'Accept-Encoding': 'gzip, br' },
  });
  // The folder holds no compressed copy, so the server makes one. Fetch unpacks it, which is why
  // the text below reads plainly.
  assert.equal(script.headers.get('content-encoding'), 'br');
  assert.match(script.headers.get('cache-control') ?? '', /immutable/);
  assert.match(await script.text(), /^run\(\);/);

  // The dot in the address must not make it look like a missing file, whatever the Accept header
  // says.
  for (const Accept of ['text/html', '*/*', 'application/json']) {
    const page = await fetch(`${sandbox.url}/cr/view/a.b`, { headers: { Accept } });
    assert.equal(await page.text(), '<title>Brontide</title>', Accept);
    assert.equal(page.headers.get('cache-control'), 'no-cache');
  }
  // The encoded slashes keep fetch from resolving the dots, so the server itself gets to see them.
  for (const path of ['chunk-GONE1234.js', '..%2f..%2fetc/hosts.txt', 'brontide/api/gone/']) {
    assert.equal((await fetch(`${sandbox.url}/${path}`)).status, 404, path);
  }
  assert.equal((await fetch(`${sandbox.url}/report/active`, { method: 'POST' })).status, 404);

  // Whoever installs the application sends the policy under which the browser tests ran.
  const manual = await readFile(new URL('../docs/deployment.md', import.meta.url), 'utf8');
  // The text is compared literally: whoever changes the policy must change the manual too, down to
  // the spaces.
  assert.ok(manual.includes(CONTENT_POLICY));
});

test('after a reset nothing belongs to a dealership that was added before', () => {
  const world = new World();
  const model = world.use(dealers).get(101);
  if (!model) throw new Error('The seeds lack a dealership.');
  const { id } = world.use(dealers).add(model);
  // Uses the appraisals once while the added dealership exists, so that the reset has something to
  // undo.
  world.use(appraisals);
  world.reset();
  assert.ok(!world.use(appraisals).find(({ dealerId }) => dealerId === id));
});

test('whoever is asked in a conversation answers once, also while nobody is online', (t) => {
  // Must come before the message is sent, or the answer would wait on a real timer.
  t.mock.timers.enable({ apis: ['setTimeout'] });
  const { world } = sandbox;
  const conversation = world.use(conversations).get(CHATS.answering);
  if (!conversation) throw new Error('The seeds lack a conversation.');
  const [asking, asked] = conversation.members;
  const { length } = conversation.messages;
  say(world, conversation, asking ?? '', 'They offer 300 more.');
  // Small steps let a timer that is set by an earlier one come due as well. A second answer within
  // these ten seconds would show as a third author.
  for (let second = 0; second < 10; second++) t.mock.timers.tick(1_000);
  const authors = conversation.messages.slice(length).map(({ author }) => author);
  assert.deepEqual(authors, [asking, asked]);
});
