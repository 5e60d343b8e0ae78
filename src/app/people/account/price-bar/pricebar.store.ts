/*
 * Loads the price bar of one profile, holds it while it is arranged, and saves it together with
 * what others have changed meanwhile. Loaded and changed records go through setRecords, which
 * judges them against the metadata. A submit joins three lists: the one last loaded or saved, the
 * records shown, and a fresh read. Loads and saves may overlap with a switch of profile, so both
 * compare its id before they touch the records shown.
 */
import { Injectable, inject } from '@angular/core';
import { BaseStore } from '@app/core/base/base-store';
import type { Choice } from '@app/core/common/choices';
import { ChangeSender, afterReading } from '@app/core/session/http/change-sender';
import { logError, processException } from '@app/core/session/http/errors';
import { textOfFailure } from '@app/core/session/http/outcome';
import { UserScope } from '@app/core/state/user-scope';
import { hasTaken, isSameFieldValue } from '@app/core/utils/changes-since';
import { sameStill } from '@app/core/utils/still';
import { UnsentFields } from '@app/ui/forms/base/unsent-fields';
import { NotificationService } from '@app/ui/notifications/notification.service';
import { PricebarApiService } from '@app/vehicle/guidebooks/price-bar/pricebar-api.service';
import type {
  PricebarItem,
  PricebarMetadata,
} from '@app/vehicle/guidebooks/price-bar/pricebar-item';
import { sortBy } from 'lodash-es';
import { EMPTY_POSITION, isEmptyPosition, rulesOf } from './position-rules';

type ProfileId = number | null | undefined;

/** Of one position; a changed record is a new one. */
export interface PricebarRecord extends PricebarItem {
  valid: boolean;
  /**
   * Turns false on a change or a move, even one that restores the former value, and true again
   * once a save is taken.
   */
  pristine: boolean;
}

export interface PricebarEditorState {
  userProfileId: ProfileId;
  records: readonly PricebarRecord[];
  metadata: PricebarMetadata | null;
  bookChoices: Choice<string, string>[];
  isLoading: boolean;
  isSubmitting: boolean;
  /** Of the last save, by position. */
  errors: readonly unknown[] | null;
}

const createState = (): PricebarEditorState => ({
  userProfileId: null,
  records: [],
  metadata: null,
  bookChoices: [],
  isLoading: false,
  isSubmitting: false,
  errors: null,
});

/** The price bar of one user while it is arranged. */
@Injectable({ providedIn: 'root' })
export class PricebarStore extends BaseStore<PricebarEditorState> {
  private readonly api = inject(PricebarApiService);
  private readonly changes = inject(ChangeSender);
  private readonly notificationService = inject(NotificationService);

  /**
   * What the last load or taken save brought; the base against which the changes of both sides are
   * told.
   */
  private saved: readonly PricebarItem[] = [];
  /**
   * Null while there are no records, or a bar that failed to load would look like one that was
   * emptied.
   */
  private readonly unsent = new UnsentFields(
    () =>
      this.state.records.length
        ? { before: { items: this.saved }, now: { items: itemsOf(this.state.records) } }
        : null,
    { name: 'price bar', place: () => String(this.state.userProfileId) },
  );

  constructor() {
    super(createState());
    inject(UserScope).onEnd(() => this.resetForNewUser());
  }

  async fetchData(userProfileId: ProfileId): Promise<void> {
    // Without an answer nobody may take what was loaded before for the present one.
    const nothing = { records: [], metadata: null, errors: null };
    this.setState({ userProfileId, isLoading: true, ...nothing });
    const isWanted = () => this.state.userProfileId === userProfileId;
    try {
      const [items, metadata] = await Promise.all([
        this.api.getPricebar(userProfileId),
        this.api.fetchMetadata(userProfileId),
      ]);
      if (!isWanted()) return;
      // The metadata goes into the state before the records, because setRecords reads it there.
      this.setState({ metadata, bookChoices: sortedBookChoices(metadata), isLoading: false });
      this.saved = items;
      // Unsent changes that fit the loaded list take its place; otherwise the list itself is used.
      const { items: entered = items } = this.unsent.fitting({ items });
      this.setRecords(
        entered.map((item, index) => {
          return { ...item, valid: true, pristine: isSameFieldValue(item, items[index]) };
        }),
      );
    } catch (error) {
      logError(error);
      if (isWanted()) this.setState({ isLoading: false });
    }
  }

  async refreshData(): Promise<void> {
    const { userProfileId } = this.state;
    this.api.invalidateMetadataForUser(userProfileId);
    await this.fetchData(userProfileId);
  }

  move(index: number, step: 1 | -1): void {
    const records = [...this.state.records];
    const [moved, other] = [records[index], records[index + step]];
    // Beyond either end there is no partner: index 0 with step -1 changes nothing.
    if (!moved || !other) return;
    records[index] = { ...other, pristine: false };
    records[index + step] = { ...moved, pristine: false };
    this.setRecords(records);
  }

  /** Empty positions go to the end. */
  handleRecordChange(index: number, record: PricebarItem): void {
    const changed = { ...record, valid: false, pristine: false };
    // The index must exist, as with() throws a RangeError otherwise. Untouched records stay the
    // same objects.
    const records = this.state.records.with(index, changed);
    this.setRecords([
      ...records.filter((each) => !isEmptyPosition(each)),
      ...records.filter(isEmptyPosition),
    ]);
  }

  async handleSubmit(): Promise<void> {
    const { records, userProfileId } = this.state;
    const isShown = sameStill(() => this.state.userProfileId);
    this.setState({ errors: null, isSubmitting: true });
    const outcome = await afterReading(this.api.fetchLatest(userProfileId), (latest) => {
      const items = joinItems(this.saved, itemsOf(records), latest);
      return this.changes.send<PricebarItem[]>({
        send: async () => {
          // The back end gets null for an empty position, while the reply keeps 'none'.
          await this.api.updatePricebar(
            userProfileId,
            items.map((item) => ({
              ...item,
              name: item.name === EMPTY_POSITION ? null : item.name,
            })),
          );
          return items;
        },
        // Compares what is stored, position by position, with what was sent, and answers null if
        // an item is not there.
        readBack: async () => {
          const held = await this.api.getPricebar(userProfileId);
          return items.every((item, index) => hasTaken(held[index] ?? {}, item)) ? items : null;
        },
      });
    });
    if (outcome.kind !== 'taken') {
      // Errors by position make sense only beside the records they were sent for, so they are kept
      // just while the same profile is shown; the message appears either way.
      const isRefused = outcome.kind === 'refused' && isShown();
      const errors = isRefused ? processException(outcome.error) : null;
      this.setState({ isSubmitting: false, errors });
      this.notificationService.showError(textOfFailure(outcome, 'pricebarError'));
      return;
    }
    this.setState({ isSubmitting: false });
    if (isShown()) {
      this.saved = outcome.reply;
      // What was changed in the meantime still waits for its save.
      this.setRecords(
        this.state.records.map((record) => {
          // Finds the record by identity in the list taken at submit. One that was changed since
          // gives -1, hence no item, and stays unsaved.
          const item = outcome.reply[records.indexOf(record)];
          return item ? { ...item, valid: record.valid, pristine: true } : record;
        }),
      );
    }
    this.notificationService.showSuccess('pricebarSaved');
  }

  discardChanges(): void {
    this.clearAllRecords();
    void this.fetchData(this.state.userProfileId);
  }

  clearAllRecords(): void {
    this.setState({ records: [] });
  }

  private setRecords(records: readonly PricebarRecord[]): void {
    const { metadata } = this.state;
    this.setState({
      // An unchanged one stays the same record: a save that runs knows it by that.
      records: records.map((record) => {
        // Without metadata there are no rules, and each record passes as valid.
        const { valid } = rulesOf(record, metadata ?? {});
        return valid === record.valid ? record : { ...record, valid };
      }),
    });
  }
}

const itemsOf = (records: readonly PricebarRecord[]): PricebarItem[] =>
  records.map(({ valid: _valid, pristine: _pristine, ...item }) => item);

/**
 * Others may have arranged the bar anew since: what the user has left alone is as they have it by now,
 * and what has taken the place of an item takes it wherever that stands.
 */
function joinItems(
  before: readonly PricebarItem[],
  now: readonly PricebarItem[],
  latest: readonly PricebarItem[],
): PricebarItem[] {
  // An earlier try may have arrived: moved once more, an item would be back in its place.
  if (isSameFieldValue(now, latest)) return [...latest];
  // Empty positions are nobody's: what is new in one replaces nothing that others have added.
  const mine = originsOf(
    before,
    now.map((item) => (isEmptyPosition(item) ? null : item)),
  );
  const theirs = originsOf(before, latest);
  // Walks the bar as others have it now; place is where each of their items stood before. If the
  // user left the item of that place alone, its latest form is taken from wherever it stands, else
  // the user's own. With before mmr, target-trade, retail, now mmr, target-trade, kbb and latest
  // target-trade, mmr, retail, theirs is 1, 0, 2: the first two follow the others' order, and the
  // place of retail gets kbb. The three lists must be equally long.
  const items = theirs.map((place) => {
    const origin = mine[place]!;
    const isLeftAlone = isSameFieldValue(now[place], before[origin]);
    return (isLeftAlone ? latest[theirs.indexOf(origin)] : now[place])!;
  });
  // The sort is stable, so filled positions keep their order and empty ones follow.
  return sortBy(items, isEmptyPosition);
}

/** Where each item stood before. New ones have taken the places that are left. */
function originsOf(before: readonly PricebarItem[], items: readonly unknown[]): number[] {
  const left = [...before.keys()];
  const same = items.map((item) => {
    // A place is given out once, so equal items, such as two empty positions, get different ones.
    const index = left.findIndex((place) => isSameFieldValue(before[place], item));
    return index < 0 ? null : left.splice(index, 1)[0];
  });
  // Done after all matches, or a new item could take the place of one found later. Before mmr,
  // target-trade, none, the items target-trade, kbb, none give 1, 0, 2.
  return same.map((origin) => origin ?? left.shift()!);
}

function sortedBookChoices(metadata: PricebarMetadata): Choice<string, string>[] {
  const names = Object.keys(metadata).filter((name) => name !== EMPTY_POSITION);
  // The empty choice leads the list even when the metadata lacks it; the others follow by key, not
  // by label.
  return [EMPTY_POSITION, ...names.sort()].map((id) => ({ id, label: metadata[id]?.label ?? id }));
}
