import { isMatch, pick } from 'lodash-es';
import type { Appraisal } from '../model/appraisal';
import { changedFields, valuesOf } from './join-records';
import type { SendableAppraisal } from './record-sender.service';

export interface SaveOptions {
  /** Sends the safe fields of an appraisal that is read-only. */
  force?: boolean;
  /** For fields that the back end works out from those that were sent. */
  fetchUpdatesAfterSave?: boolean;
  /** Follows a running save, where it would be refused otherwise. */
  ignoreStillSaving?: boolean;
}

/** An appraisal, and the user's changes that the back end doesn't have. */
export interface Draft extends SendableAppraisal {
  /** With the user's changes; `known` is the record without them. */
  appraisal: Appraisal;
  changes: 'none' | 'waiting' | 'kept';
  /** As it was before the page closed it to changes, for the save that follows. */
  beforeLock: Appraisal | null;
  /** Of the next save. */
  options: SaveOptions;
  timer?: ReturnType<typeof setTimeout>;
  /** Since the last save that succeeded. */
  failures: number;
  /** Under way. */
  saves: number;
  lastSave: Promise<unknown>;
}

/** What is kept of a draft when the session ends by itself. */
export interface KeptChange {
  id: number;
  before: Partial<Appraisal>;
  after: Partial<Appraisal>;
}

export const createDraft = (record: Appraisal): Draft => ({
  id: Number(record.id),
  appraisal: record,
  known: { stored: record, shown: record },
  isIneligibleForOffer: false,
  changes: 'none',
  beforeLock: null,
  options: {},
  failures: 0,
  saves: 0,
  lastSave: Promise.resolve(),
});

/** Do lists show other prices than the page of the appraisal? */
export const hasOtherPrices = ({ known, appraisal, vehicle }: Draft): boolean =>
  !!vehicle && !isMatch(known.stored, pick(appraisal, ['trade', 'originalOffer', 'market']));

export function toKeptChange({ id, appraisal, known }: Draft): KeptChange {
  const fields = changedFields(appraisal, known.shown);
  return { id, before: valuesOf(known.shown, fields), after: valuesOf(appraisal, fields) };
}

export const fromKeptChange = ({ id, before, after }: KeptChange): Draft => ({
  ...createDraft({ id, ...before }),
  known: { stored: { id, ...before }, shown: { id, ...before }, isOld: true },
  appraisal: { id, ...after },
});
