/*
 * Pins down how a record that several people edit at once is brought together. A table joins the
 * record that both sides started from with this screen's edits and the back end's present state.
 * The tests after it follow entries from one read to the next, tell a lost save from a change made
 * on purpose, and join changes that were kept while nobody was logged in.
 */
import type { Appraisal, DefectRecord } from '../model/appraisal';
import { changed, keyOf } from '../model/entry-key';
import type { Photo } from '../model/photo';
import { joinRecords, keepKeys, withUndoneChanges } from './join-records';

/**
 * Damages made here differ in part and amount alone, so another `amt` for the same part stands for
 * an edit of that damage. Two calls give two objects, which is why no match can rest on identity.
 * The cast lets the few fields pass for a whole record.
 */
const damage = (part: string, amt = -100): DefectRecord =>
  ({ type: 'Ext', defect: { type: part, pics: [] }, issue: 'Dent', location: '', amt }) as never;
const cover = (imageid: number): Photo => ({ imageid, coverImage: 1 });
/**
 * One record inside a list, keyed by the ticked item. `ticked()` gives a list with one empty
 * record, not an empty list: a checklist that exists with nothing ticked.
 */
const ticked = (...keys: string[]) =>
  [
    Object.fromEntries(
      keys.map((key) => [key, { value: 1, details: { comment: '', amount: null } }]),
    ),
  ] as Appraisal['hasLightsAdjustment2'];

// Fields that belong together are expected to move together. 80,000 km and 49,710 miles are the
// same distance, so only this screen changed the reading: 150,000 has to stay with `is_miles: 0`,
// or kilometres would be read as miles. In the last row -7 was worked out for trim 1 and 6 for a
// mileage of 90; neither fits 120 on trim 2, hence null. Mine doesn't win everywhere: the purchase
// price and the cover come from the other side.
it.each<{ what: string; before: Appraisal; mine: Appraisal; theirs: Appraisal; joined: Appraisal }>(
  [
    {
      what: 'keeps both sides’ fields, and mine where both changed one',
      before: { lastname: '', firstname: 'Ana', keyfobb: 1 },
      mine: { lastname: 'mine', firstname: 'Ana', keyfobb: 2 },
      theirs: { lastname: 'theirs', firstname: 'Eva', keyfobb: 1 },
      joined: { lastname: 'mine', firstname: 'Eva', keyfobb: 2 },
    },
    {
      what: 'keeps what others paid or promised, over an amount typed without knowing of it',
      before: { purchase_price: null, is_acquired: 0, user_offer_price: 8000 },
      mine: { purchase_price: 9000, is_acquired: 1, user_offer_price: 8500 },
      theirs: { purchase_price: 12_345, is_acquired: 1, user_offer_price: 8000 },
      joined: { purchase_price: 12_345, is_acquired: 1, user_offer_price: 8500 },
    },
    {
      what: 'takes a new raise where this screen has seen the last one end',
      before: { advanceBid: 1700, advancedBidExpireDate: '2026-03-05' },
      mine: { advanceBid: null, advancedBidExpireDate: null },
      theirs: { advanceBid: 700, advancedBidExpireDate: '2026-03-10' },
      joined: { advanceBid: 700, advancedBidExpireDate: '2026-03-10' },
    },
    {
      what: 'keeps a reading in the unit that it was typed in, and a grade without another’s amount',
      before: { odometer: 80_000, is_miles: 0, grade: 3.2, gradeAdj: null },
      mine: { odometer: 150_000, is_miles: 0, grade: 1, gradeAdj: null },
      theirs: { odometer: 49_710, is_miles: 1, grade: 4.1, gradeAdj: -1234 },
      joined: { odometer: 150_000, is_miles: 0, grade: 1, gradeAdj: null },
    },
    {
      what: 'keeps the lines that each wrote into a note',
      before: { comments: 'One key\nSmoker', recon_note: 'Wheels', private_note: null },
      mine: { comments: 'Two keys\nSmoker', recon_note: '', private_note: 'mine' },
      theirs: { comments: 'One key\nSmoker\nDog', recon_note: 'Wheels', private_note: 'theirs' },
      joined: { comments: 'Two keys\nSmoker\nDog', recon_note: '', private_note: 'mine\ntheirs' },
    },
    {
      what: 'keeps the options that each chose and took away',
      before: { option_list: 'Roof__1;Sound__1' },
      mine: { option_list: 'Sound__1;Towing__1' },
      theirs: { option_list: 'Roof__1;Sound__1;Seats__1' },
      joined: { option_list: 'Sound__1;Seats__1;Towing__1' },
    },
    {
      what: 'keeps what each added, changed and took away of the damage',
      before: { defect_list: [damage('hood'), damage('roof'), damage('doors')] },
      mine: { defect_list: [damage('hood', -50), damage('roof'), damage('trunk')] },
      theirs: { defect_list: [damage('hood'), damage('doors'), damage('fender')] },
      joined: { defect_list: [damage('hood', -50), damage('trunk'), damage('fender')] },
    },
    {
      what: 'leaves out a photo that one side deleted and the other named',
      before: { vehicle_images: [{ imageid: 1 }, { imageid: 2 }, { imageid: 3 }] },
      mine: { vehicle_images: [{ imageid: 2, caption: 'Dent' }, { imageid: 3 }] },
      theirs: { vehicle_images: [{ imageid: 1, caption: 'Rust' }, { imageid: 3 }] },
      joined: { vehicle_images: [{ imageid: 3 }] },
    },
    {
      what: 'has one cover where each chose another one',
      before: { vehicle_images: [cover(1), { imageid: 2 }, { imageid: 3 }] },
      mine: { vehicle_images: [{ imageid: 1 }, cover(2), { imageid: 3 }] },
      theirs: { vehicle_images: [{ imageid: 1 }, { imageid: 2 }, cover(3)] },
      joined: { vehicle_images: [{ coverImage: 0 }, { coverImage: 0 }, cover(3)] },
    },
    {
      what: 'knows a tag by its name: only the back end gives it a number',
      before: { tags: [] },
      mine: { tags: [{ id: 'Offsite', name: 'Offsite' }] },
      theirs: {
        tags: [
          { id: 1, name: 'Offsite' },
          { id: 2, name: 'Favorite' },
        ],
      },
      joined: {
        tags: [
          { id: 'Offsite', name: 'Offsite' },
          { id: 2, name: 'Favorite' },
        ],
      },
    },
    {
      what: 'keeps what each ticked in one checklist',
      before: { hasLightsAdjustment2: ticked() },
      mine: { hasLightsAdjustment2: ticked('abs') },
      theirs: { hasLightsAdjustment2: ticked('engine') },
      joined: { hasLightsAdjustment2: ticked('engine', 'abs') },
    },
    {
      what: 'takes a mileage with its amount',
      before: { gid: 1, odometer: 90, odometer_adj: 5 },
      mine: { gid: 1, odometer: 90, odometer_adj: 5 },
      theirs: { gid: 1, odometer: 120, odometer_adj: -7 },
      joined: { gid: 1, odometer: 120, odometer_adj: -7 },
    },
    {
      what: 'takes the amount that only the other side has',
      before: { gid: 1, odometer: 120, odometer_adj: null },
      mine: { gid: 1, odometer: 120, odometer_adj: null },
      theirs: { gid: 1, odometer: 120, odometer_adj: -7 },
      joined: { gid: 1, odometer: 120, odometer_adj: -7 },
    },
    {
      what: 'has no amount for a mileage on a trim that it was never asked for',
      before: { gid: 1, odometer: 90, odometer_adj: 5 },
      mine: { gid: 1, odometer: 120, odometer_adj: -7 },
      theirs: { gid: 2, odometer: 90, odometer_adj: 6 },
      joined: { gid: 2, odometer: 120, odometer_adj: null },
    },
  ],
)('$what', ({ before, mine, theirs, joined }) => {
  // Compares only the fields that a row names, but lists must agree in length and order. Stored
  // and shown are the same here, as on a screen that has hidden or adjusted nothing.
  expect(joinRecords({ stored: before, shown: before }, mine, theirs)).toMatchObject(joined);
});

it('knows a damage again that a colleague changed while he took away another', () => {
  const hood = damage('hood');
  const roof = changed(damage('roof'), { amt: -150 });
  // Both lists have two entries, yet roof has moved from second to first place and its amount
  // differs on both sides (-150 and -300). Neither position nor equal content can find it; the
  // part has to.
  const fresh = [damage('roof', -300), damage('doors')];
  // Works on `fresh` itself: the keys are read from there afterwards.
  keepKeys([hood, roof], fresh);
  expect(keyOf(fresh[0]!)).toBe(keyOf(roof));
  expect(fresh.map(keyOf)).not.toContain(keyOf(hood));
});

it('leaves alone what this screen took back itself after others had changed it', () => {
  const at = (titleStatus: number | null) => ({ titleStatus, updated: '2026-05-04 10:00:00' });
  // Oldest first: this screen set 10, somebody made it 20, this screen emptied it again. The times
  // are all equal, so only the values can decide.
  const lastSaves = [
    { replaced: at(null), stored: at(10), took: 0 },
    { replaced: at(20), stored: at(null), took: 0 },
  ];
  const known = { stored: at(null), shown: at(null), lastSaves };
  // Null is also what the first save replaced, but the last save stored it, so 10 must not return.
  expect(withUndoneChanges(known, at(null))).toEqual(at(null));
  // 20 is what the last save replaced: that save counts as lost and its null is put back.
  expect(withUndoneChanges(known, at(20))).toEqual(at(null));
});

it('changes only what others have left alone when the changes have waited for a login', () => {
  const before: Appraisal = { odometer: 60_000, keyfobb: 1 };
  const kept = { ...before, customNotes: null };
  // `isOld` turns the usual preference round: where both sides changed a field, theirs stays.
  const known = { stored: kept, shown: kept, isOld: true };
  const own: Appraisal = { keyfobb: 2, customNotes: 'Calls back' };
  const theirs = { ...before, odometer: 64_350, gid: '2024-1' };
  const joined = joinRecords(known, { odometer: 64_321, ...own }, theirs);
  // The odometer is left out of `own` because 64,350 is expected to beat 64,321. The note gets
  // through: null before and absent in theirs count as unchanged.
  expect(joined).toMatchObject({ ...theirs, ...own });
});

it.each([
  { what: 'takes a change for taken back some seconds later', took: 0.2, after: 1 },
  { what: 'still puts it back where saves are slow', took: 3, after: 2 },
])('$what', ({ took, after }) => {
  // Give `second` two digits, as nothing pads it.
  const at = (titleStatus: number, second: number) => ({
    titleStatus,
    updated: `2026-05-04 10:00:${second}`,
  });
  // The save turned 1 into 2 at second 10, and the read at second 20 has 1 again. The gap is ten
  // seconds in both rows, so `took` alone decides between keeping 1 and restoring 2.
  const lastSaves = [{ replaced: at(1, 10), stored: at(2, 10), took }];
  const known = { stored: at(2, 10), shown: at(2, 10), lastSaves };
  expect(withUndoneChanges(known, at(1, 20)).titleStatus).toBe(after);
});
