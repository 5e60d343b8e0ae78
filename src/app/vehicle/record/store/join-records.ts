import { secondsBetween } from '@app/core/utils/dates';
import { isEqualDeep } from '@app/core/utils/records';
import { isPlainObject, omit, pick } from 'lodash-es';
import type { Appraisal } from '../model/appraisal';
import { keyOf, takeKey } from '../model/entry-key';
import { type Photo, withCover } from '../model/photo';
import { PRICES } from '../pricing/price-record';

type Fields = Record<string, unknown>;
type Field = keyof Appraisal;

interface RecentSave {
  stored: Appraisal;
  /** What it took the place of. */
  replaced: Appraisal;
  /** How long it was on its way, in seconds. */
  took: number;
}

export interface KnownRecord {
  /** As the back end had it when it was last read or saved. */
  stored: Appraisal;
  /** The same with what the screen itself completed: none of that is a user's change. */
  shown: Appraisal;
  /** Of this screen, in their order, as long as another look at them is due. */
  lastSaves?: readonly RecentSave[];
  /** Changes of this screen that went out, in their order, and nobody has told what became of them. */
  unheard?: readonly Partial<Appraisal>[];
  /** Read anew since the edit began. */
  isCurrent?: boolean;
  /** Others may have gone on since: what they have changed holds over changes of this screen. */
  isOld?: boolean;
}

/** One value each, though they are records. */
const WHOLE: readonly string[] = ['color', 'intColor'];
/** Written in words. */
const NOTES: readonly string[] = ['comments', 'recon_note', 'private_note', 'dealerNote'];
/** Somebody was promised or paid it: who typed another amount meanwhile didn't know. */
export const AGREED: readonly Field[] = ['user_offer_price', 'purchase_price', 'is_acquired'];
/** Given by the back end alone. A page that sees a raise end knows nothing of the next one. */
const RAISE: readonly Field[] = ['advanceBid', 'advancedBidExpireDate'];
/** One choice each: a reading in its unit, a grade or an amount in its place, a report with its claim. */
const TOGETHER: readonly Field[][] = [
  ['odometer', 'is_miles'],
  ['grade', 'gradeAdj'],
  ['hasBadVhr', 'vhrClaimDamage'],
];
/** What the mileage's amount was asked for. */
const READING = ['gid', 'odometer', 'is_miles'] as const;
/** In seconds: nobody sees a change and takes it back so quickly. */
const SAME_MOMENT = 5;
/** On slow lines, saves that cross undo each other several times in a row. */
const CROSSINGS = 3;
/** Worked out anew, given by the back end, or changed by calls of their own. */
const NO_CHANGES: readonly string[] = [...PRICES, 'updated', 'vehicle_images'];

/** The fields in which two states of one appraisal differ. */
export function changedFields(a: Appraisal, b: Appraisal): Field[] {
  const fields = [...new Set([...Object.keys(a), ...Object.keys(b)])] as Field[];
  return fields.filter((field) => !NO_CHANGES.includes(field) && !isEqualDeep(a[field], b[field]));
}

/** The values of these fields. Absent ones are null: requests leave out what is undefined. */
export const valuesOf = (record: Appraisal, fields: readonly Field[]): Partial<Appraisal> =>
  Object.fromEntries(fields.map((field) => [field, record[field] ?? null]));

/** What is undefined doesn't reach the back end, so that it won't come back either. */
export const asSent = (record: Appraisal): Appraisal =>
  JSON.parse(JSON.stringify(record)) as Appraisal;

/** Lays what this screen changed over the record as others have left it meanwhile. */
export function joinRecords(
  known: KnownRecord,
  mine: Appraisal,
  theirs: Appraisal,
  agreed: readonly string[] = [...AGREED, ...RAISE],
): Appraisal {
  const {
    stored,
    shown,
    unheard = [],
  } = known as { stored: Fields; shown: Fields; unheard?: Fields[] };
  if (known.isOld) {
    // What a record lacked was kept as null.
    const lacking = valuesOf(theirs, Object.keys(mine) as Field[]);
    return joinRecords({ stored, shown }, { ...theirs, ...lacking }, mine, []);
  }
  // Of entries that a session left behind only these are known.
  const isChosen = (field: Field) => field in shown && !isEqualDeep(mine[field], shown[field]);
  const chosen: string[] = TOGETHER.filter((fields) => fields.some(isChosen)).flat();
  const joined: Fields = { ...mine };
  for (const [field, value] of Object.entries(theirs)) {
    const own = (mine as Fields)[field];
    if (isEqualDeep(value ?? null, stored[field] ?? null)) continue;
    // They have arrived: nobody else's change, which would hold over one that was taken back since.
    if (unheard.some((sent) => field in sent && isEqualDeep(value, sent[field]))) continue;
    if (chosen.includes(field)) continue;
    if (agreed.includes(field)) joined[field] = value;
    // Of two options that exclude each other the last one counts.
    else if (field === 'option_list') joined[field] = joinField(field, shown[field], value, own);
    else if (!WHOLE.includes(field)) joined[field] = joinField(field, shown[field], own, value);
    else if (isEqualDeep(own, shown[field])) joined[field] = value;
  }
  return {
    ...joined,
    ...amountOfReading(joined, mine, theirs),
    updated: theirs.updated ?? mine.updated,
  };
}

/**
 * Two screens may save in the same moment, each what it had read before the other's save. The later one
 * then undoes the changes of the earlier one: these are laid over `theirs` again.
 */
export function withUndoneChanges({ lastSaves = [] }: KnownRecord, theirs: Appraisal): Appraisal {
  const saves = lastSaves.filter((save) => isSameMoment(save, theirs));
  const latest = saves.at(-1)?.stored ?? theirs;
  // Nobody has undone what is as the last save left it, also if others changed it between two saves.
  const changedSince = changedFields(theirs, latest).filter((field) => field in theirs);
  const untouched = omit(theirs, changedSince);
  return { ...saves.reduce(withChangesOf, theirs), ...untouched };
}

/** Of a burst all saves may be undone, not only the last one. */
export const withSave = (known: KnownRecord, save: RecentSave): KnownRecord => ({
  ...known,
  lastSaves: [...(known.lastSaves ?? []).filter((one) => isSameMoment(one, save.stored)), save],
});

const isSameMoment = ({ stored, took }: RecentSave, { updated }: Appraisal): boolean =>
  secondsBetween(stored.updated, updated) <= SAME_MOMENT + CROSSINGS * took;

const withChangesOf = (theirs: Appraisal, { stored, replaced }: RecentSave): Appraisal =>
  joinRecords(
    { stored: replaced, shown: replaced, isOld: true },
    pick(stored, Object.keys(theirs)),
    theirs,
  );

/** An amount holds for the reading and the trim that it was asked for; for others it is missing. */
function amountOfReading(joined: Appraisal, ...sources: Appraisal[]): Partial<Appraisal> {
  const matching = sources.filter((one) =>
    READING.every((field) => String(one[field]) === String(joined[field])),
  );
  // One side may know what the other still lacks.
  const source = matching.find(({ odometer_adj }) => odometer_adj != null) ?? matching[0];
  return source
    ? pick(source, ['odometer_adj', 'lowMileage'])
    : { odometer_adj: null, lowMileage: 0 };
}

function joinField(field: string, before: unknown, mine: unknown, theirs: unknown): unknown {
  const texts = [before, mine, theirs] as [string, string, string];
  if (field === 'option_list') return joinNotes(...texts, ';');
  if (field === 'vehicle_images') return joinPhotos(...([before, mine, theirs] as Photo[][]));
  return NOTES.includes(field) ? joinNotes(...texts) : joinChanges(before, mine, theirs);
}

/** One photo is the cover: what others have chosen holds. */
function joinPhotos(before?: Photo[], mine?: Photo[], theirs?: Photo[]): Photo[] | undefined {
  const joined = joinChanges(before, mine, theirs);
  const [former, cover] = [before, theirs].map((photos) => photos?.find((one) => one.coverImage));
  return cover && cover.imageid !== former?.imageid ? withCover(joined, cover.imageid) : joined;
}

/** Two people who write a note at once both keep their lines. */
export function joinNotes(before: string, mine: string, theirs: string, mark = '\n'): string {
  if (mine === before) return theirs;
  if (theirs === before) return mine;
  const [old, own, other] = [before, mine, theirs].map((text) => (text ? text.split(mark) : []));
  return joinLists(old ?? [], own ?? [], other ?? []).join(mark);
}

/**
 * Records are joined field by field and lists entry by entry. Where both sides changed the same
 * value, `mine` holds.
 */
function joinChanges<T>(before: unknown, mine: T, theirs: T): T {
  if (isEqualDeep(mine, before)) return theirs;
  if (isEqualDeep(theirs, before) || isEqualDeep(mine, theirs)) return mine;
  if (isFields(mine) && isFields(theirs)) {
    return joinFields(isFields(before) ? before : {}, mine, theirs) as T;
  }
  if (Array.isArray(mine) && Array.isArray(theirs)) {
    return joinLists(Array.isArray(before) ? before : [], mine, theirs) as T;
  }
  return mine;
}

function joinFields(before: Fields, mine: Fields, theirs: Fields): Fields {
  const names = new Set([...Object.keys(theirs), ...Object.keys(mine)]);
  return Object.fromEntries(
    [...names].map((name) => [name, joinChanges(before[name], mine[name], theirs[name])]),
  );
}

/**
 * An entry stays unless one side took it away and the other left it as it was. A photo that one side
 * deleted is gone.
 */
function joinLists(before: unknown[], mine: unknown[], theirs: unknown[]): unknown[] {
  const [old, own, other] = [byIdentity(before), byIdentity(mine), byIdentity(theirs)];
  const keys = [...new Set([...own.keys(), ...other.keys()])];
  return keys.flatMap((key) => {
    if (own.has(key) && other.has(key)) {
      return [joinChanges(old.get(key), own.get(key), other.get(key))];
    }
    const entry = own.get(key) ?? other.get(key);
    const isGone = old.has(key) && (isPhoto(entry) || isEqualDeep(entry, old.get(key)));
    return isGone ? [] : [entry];
  });
}

/** Editors and photos on their way find their damage again in a record that was read anew. */
export function keepKeys(
  held: readonly object[] | null | undefined,
  fresh: readonly object[] | null | undefined,
): void {
  const taken = new Set(fresh?.map(keyOf));
  const others = (held ?? []).filter((entry) => !taken.has(keyOf(entry)));
  const keys = new Set(held?.map(keyOf));
  const newcomers = (fresh ?? []).filter((entry) => !keys.has(keyOf(entry)));
  const former = byIdentity(others);
  for (const [identity, entry] of byIdentity(newcomers)) {
    const same = former.get(identity);
    if (same) takeKey(entry, same);
  }
}

/** Entries that nothing tells apart are numbered. */
function byIdentity<T>(list: readonly T[]): Map<string, T> {
  const entries = new Map<string, T>();
  const counts = new Map<string, number>();
  for (const entry of list) {
    const identity = identityOf(entry);
    const count = counts.get(identity) ?? 0;
    counts.set(identity, count + 1);
    entries.set(`${identity} ${count}`, entry);
  }
  return entries;
}

/** What makes two entries the same damage, photo, panel or tag. */
function identityOf(entry: unknown): string {
  if (!isFields(entry)) return String(entry);
  const { defect, type, location, issue, desc, amount, imageid, key, id, name, question } = entry;
  if (isFields(defect)) {
    const [fault] = String(issue).split(' - ');
    return [type, defect['type'], location, fault].join();
  }
  if (amount !== undefined) return String(desc);
  return String(imageid ?? (isFields(key) ? key['imageid'] : key) ?? name ?? id ?? question);
}

const isPhoto = (entry: unknown) => isFields(entry) && 'imageid' in entry;

const isFields = (value: unknown): value is Fields => isPlainObject(value);
