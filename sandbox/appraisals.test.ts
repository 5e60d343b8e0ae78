/*
 * Tests of the sandbox back end itself, over HTTP and without a browser. One server is started for
 * the whole file and its world is reset before each test, so tests may change records freely
 * without disturbing each other. Requests go through tolvan, which logs in as the user named, and
 * list and read are short forms of it for the two most frequent questions. Most tests make a
 * change by one call and look for its effect through another, such as a record, a list or a
 * counter.
 */
import assert from 'node:assert/strict';
import { after, before, beforeEach, test } from 'node:test';
import type { Appraisal } from '../src/app/vehicle/record/model/appraisal.ts';
import { APPRAISAL_STATUSES, OfferType } from '../src/app/vehicle/record/model/codes.ts';
import type { AppraisalRow } from './core/appraisal-lists.ts';
import { CASES } from './seeds/appraisal-cases.ts';
import { appraisals } from './seeds/appraisals.ts';
import { startSandbox, type Sandbox } from './server.ts';

/**
 * Set in before, so it can be used inside tests and hooks but not while the file is loading.
 */
let sandbox: Sandbox;

before(async () => {
  sandbox = await startSandbox();
});
beforeEach(() => sandbox.world.reset());
after(() => sandbox.close());

/**
 * Sends one request and returns the answer's JSON together with its HTTP status. A failing status
 * doesn't throw, so a test that expects 404 reads httpStatus. T is only claimed, not checked. A
 * form goes out without a content type, because fetch has to add the multipart boundary itself;
 * without a body JSON.stringify gives undefined and nothing is sent.
 */
async function tolvan<T>(
  method: string,
  path: string,
  query: Record<string, string> = {},
  body?: object,
  user = 'manager',
): Promise<T> {
  const login = { u: `${user}@quorvane.test`, p: `key-${user}` };
  const answer = await fetch(
    `${sandbox.url}/tolvan/${path}?${new URLSearchParams({ ...login, ...query })}`,
    {
      method,
      headers: body instanceof FormData ? {} : { 'Content-Type': 'application/json' },
      body: body instanceof FormData ? body : JSON.stringify(body),
    },
  );
  // The body is spread last, so it has to be a JSON object, and a field of its own called
  // httpStatus would win over the status.
  return { httpStatus: answer.status, ...((await answer.json()) as T) };
}

/**
 * Asks for up to 1,000 rows so that a list comes in one piece. The query is spread afterwards, so
 * a test of paging can set a smaller length.
 */
const list = async (query: Record<string, string>): Promise<AppraisalRow[]> =>
  (
    await tolvan<{ data: AppraisalRow[] }>('GET', 'api/brontide/reporting/appraisals', {
      length: '1000',
      ...query,
    })
  ).data;

const read = async (id: number): Promise<Appraisal> =>
  (await tolvan<{ data: Appraisal }>('GET', `quorprice/appraisal/${id}`)).data;

test('a change is seen in the record, the lists and the counters', async () => {
  const before = await tolvan<Record<string, number>>('GET', 'dashboard');
  const id = CASES.estimated;
  const stored = await read(id);
  // Sends the whole record back with one changed field and one the model doesn't know; both have
  // to be kept. The search below is in lower case, so it must ignore case too.
  await tolvan(
    'PUT',
    `quorprice/appraisal/${id}`,
    {},
    { ...stored, lastname: 'Zwingli', extra: 5 },
  );
  const [row] = await list({ listType: 'all', search: 'zwingli' });
  assert.equal(row?.id, id);
  assert.equal(((await read(id)) as { extra?: number }).extra, 5);

  await tolvan('POST', 'reporting/appraisals/archive', {}, { ids: [id] });
  const after = await tolvan<Record<string, number>>('GET', 'dashboard');
  // With 40 active and 5 archived before, 39 and 5 + 1 = 6 are expected.
  assert.equal(after['active'], (before['active'] ?? 0) - 1);
  assert.equal(after['archived'], (before['archived'] ?? 0) + 1);
  // These names serve both as list types and as keys of the dashboard, so each counter can be held
  // against the length of its list.
  for (const listType of ['active', 'archived', 'offers', 'prospects', 'serviceDrive']) {
    assert.equal((await list({ listType })).length, after[listType], listType);
  }
});

test('what is archived counts as changed just then', async () => {
  const LATEST = { timeSelect: 'LAST_30_DAYS' };
  const latest = await list({ listType: 'active', ...LATEST });
  // An active appraisal that the last 30 days leave out. Once archived it has to appear within
  // them, which shows that archiving renews its time of change.
  const old = (await list({ listType: 'active' })).find(
    ({ id }) => !latest.some((row) => row.id === id),
  );
  await tolvan('POST', 'reporting/appraisals/archive', {}, { ids: [old?.id] });
  const archived = await list({ listType: 'archived', ...LATEST });
  assert.ok(archived.some(({ id }) => id === old?.id));
});

test('a new appraisal takes dealership and salesperson from its user', async () => {
  const body = { guid: 114402, odometer: 51_000 };
  const created = await tolvan<{ id: number; generatedVin: string }>(
    'POST',
    'quorprice/appraisal',
    {},
    body,
  );
  // A VIN has 17 characters and leaves out I, O and Q, which are easily taken for 1 and 0.
  assert.match(created.generatedVin, /^[0-9A-HJ-NPR-Z]{17}$/);
  const stored = await read(created.id);
  // The body named no model, so it must have been found through the guid; dealership and user come
  // from the login.
  assert.equal(stored.model, 'F-150');
  assert.equal(stored.dealerId, 101);
  assert.equal(stored.user_id, 1001);
  assert.equal(stored.isStartedAppraisal, 1);
});

test('a question to the trade desk changes nothing but the offer code', async () => {
  const id = CASES.readyToSell;
  const push = (query = {}) =>
    tolvan<{ data: { code: string } }>('GET', `tradedesk/vehicle/${id}`, query);
  const before = await read(id);
  const { code } = (await push()).data;
  // Compares the whole record, so a change to another field, the status included, would fail here.
  assert.deepEqual(await read(id), { ...before, offerCode: code });
  // With an offer type the same call does move the status, yet the offer code stays the one given
  // first.
  await push({ offerType: OfferType.LIQUIDATE });
  const { status, offerCode } = await read(id);
  assert.deepEqual([status, offerCode], [APPRAISAL_STATUSES.TRADE_DESK_REVIEW, code]);
});

/**
 * Pairs each query with the same condition on a row, written independently of the server. Makes
 * parted by a comma are alternatives, and limits count as inside: 2018 to 2020 keeps both of those
 * years.
 */
const FILTERS: [query: Record<string, string>, holds: (row: AppraisalRow) => boolean][] = [
  [
    { make: 'Jeep,Land Rover' },
    ({ vehicle }) => ['Jeep', 'Land Rover'].includes(vehicle.make ?? ''),
  ],
  [
    { yearMin: '2018', yearMax: '2020' },
    ({ vehicle: { year } }) => Number(year) >= 2018 && Number(year) <= 2020,
  ],
  [{ odometerMax: '40000' }, ({ miles }) => Number(miles) <= 40_000],
  [{ tags: 'Favorite' }, ({ tags }) => !!tags?.some(({ name }) => name === 'Favorite')],
  [{ salesPersonId: '1003' }, ({ salesPerson }) => salesPerson.id === 1003],
  [{ dealer_id: '103' }, ({ dealership }) => dealership.id === 103],
  [{ lumbra: 'true' }, ({ appraisal_origin }) => appraisal_origin !== 'lumbra'],
  [
    { timeSelect: 'LAST_30_DAYS', dateColumn: 'appraisal_date' },
    ({ age_in_days }) => age_in_days <= 30,
  ],
];

test('every filter keeps what it says, and something', async () => {
  const all = await list({ listType: 'active' });
  for (const [query, holds] of FILTERS) {
    const found = await list({ listType: 'active', ...query });
    // Ids are compared in order, so a filter may drop rows but not rearrange them.
    assert.deepEqual(
      found.map(({ id }) => id),
      all.filter(holds).map(({ id }) => id),
      JSON.stringify(query),
    );
    // A filter that drops everything or nothing would prove little, so the seeds must hold rows of
    // both kinds for each query.
    assert.ok(found.length > 0 && found.length < all.length, JSON.stringify(query));
  }
});

test('pages follow each other in the order asked for', async () => {
  const query = { listType: 'active', sort_col: 'trade', sort_dir: '1', length: '50' };
  // Promise.all returns the pages in the order of their starts, whichever answers first. Three
  // pages of 50 must give 150 different ids, so no row may appear on two of them.
  const pages = await Promise.all(['0', '50', '100'].map((start) => list({ ...query, start })));
  const rows = pages.flat();
  assert.equal(new Set(rows.map(({ id }) => id)).size, 150);
  // Direction 1 means falling here. Only the amounts are compared, so rows of equal amount may
  // stand in either order.
  assert.deepEqual(
    rows.map(({ trade }) => trade),
    rows.map(({ trade }) => trade).sort((a, b) => Number(b) - Number(a)),
  );
});

test('photos come and go by their own calls, whatever an older copy of the record says', async () => {
  const id = CASES.estimated;
  const old = await read(id);
  const [removed, ...kept] = old.vehicle_images ?? [];
  await tolvan('DELETE', `removeimage/${removed?.imageid}`);
  const form = new FormData();
  form.append('file', new File(['picture'], 'a.png', { type: 'image/png' }));
  const added = await tolvan<{ imageid: number; org_img: string }>(
    'POST',
    'postimage',
    { apprid: String(id), imagetype: 'gallery', coverimage: '0', order_id: '9' },
    form,
  );
  // The old copy still names the removed photo and lacks the new one. Saving it must neither bring
  // the one back nor drop the other.
  await tolvan('PUT', `quorprice/appraisal/${id}`, {}, old);
  assert.deepEqual(
    (await read(id)).vehicle_images?.map(({ imageid }) => imageid),
    [...kept.map(({ imageid }) => imageid), added.imageid],
  );
  assert.equal(await (await fetch(added.org_img)).text(), 'picture');
});

test('a strange dealership has no such appraisal', async () => {
  const path = `quorprice/appraisal/${CASES.estimated}`;
  const answer = await tolvan<{ httpStatus: number }>('GET', path, {}, undefined, 'tavren');
  // The answer is the same as for a missing record, so it doesn't give away that the appraisal
  // exists.
  assert.equal(answer.httpStatus, 404);
});

test('buyers read about a listed vehicle, and nothing of the seller’s customer', async () => {
  const readAs = async (user: string, id: number) =>
    (await tolvan<{ data: Appraisal }>('GET', `quorprice/appraisal/${id}`, {}, undefined, user))
      .data;
  const { vin, lastname, phone } = sandbox.world.use(appraisals).get(7015) ?? {};
  const listed = await readAs('buyer', 7015);
  assert.equal(listed.vin, vin);
  // Makes sure that there is something to hide; without these values the next check would pass for
  // nothing.
  assert.ok(lastname && phone);
  // Searches the whole answer as text, so the name or number is also found in a nested field.
  assert.ok(![lastname, phone].some((known) => JSON.stringify(listed).includes(String(known))));
  // Within the group everybody sees whole records.
  assert.equal(
    (await readAs('trucks', CASES.estimated)).lastname,
    (await read(CASES.estimated)).lastname,
  );
});
