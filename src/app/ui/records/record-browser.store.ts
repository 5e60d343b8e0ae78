/*
 * Holds the list, the ticks, the selection and the open form of a record page, and carries changes
 * to the back end. The address decides what is selected: `init` follows the route parameter into
 * `select`, and `findSelected` catches up when the rows arrive after it. Saving, creating and
 * moving run through the private `send`, which admits one at a time and calls the follow-up step
 * only for a change that was taken. Answers may come late, so the steps after a wait check whether
 * the same list, record or page is still there.
 */
import { inject } from '@angular/core';
import { BaseStore } from '@app/core/base/base-store';
import { ActiveArchivedListId, NEW_RECORD_ID } from '@app/core/common/constants';
import { NavService } from '@app/core/navigation/nav.service';
import { ChangeSender, afterReading, newcomer } from '@app/core/session/http/change-sender';
import { logError } from '@app/core/session/http/errors';
import { type Outcome, textOfFailure } from '@app/core/session/http/outcome';
import type { QueryParams } from '@app/core/session/http/request';
import { UserScope } from '@app/core/state/user-scope';
import {
  changesSince,
  hasTaken,
  isSameFieldValue,
  undoneFields,
} from '@app/core/utils/changes-since';
import { checkedKeys } from '@app/core/utils/lists';
import { sameStill } from '@app/core/utils/still';
import { ConfirmService } from '@app/ui/dialogs/confirm.service';
import { dropSecondPress } from '@app/ui/hold-press';
import { type GridAction, GridActionId, GridActions } from '@app/ui/forms/base/actions';
import type { FormState } from '@app/ui/forms/base/form-state';
import { NotificationService } from '@app/ui/notifications/notification.service';
import { omitBy } from 'lodash-es';
import { Subject, distinctUntilChanged, filter, map } from 'rxjs';
import { ContactBrowserViewType, getMobileButtonType } from './contact-browser-view-type';
import type { BrowserRecord, RecordBrowserState } from './record-browser-state';

/** The calls of the back end that keeps the records. */
export interface RecordBrowserSource<Item, Value> {
  /**
   * The visible list is fetched with its search term. The reads that look for one record or check
   * a change leave the term out, or a record outside the search would seem to be gone.
   */
  fetch(queryParams: QueryParams): Promise<Item[]>;
  create(value: Value): Promise<Item>;
  save(id: string | null, value: Value): Promise<Item>;
  archive(ids: number[]): Promise<unknown>;
  unarchive(ids: number[]): Promise<unknown>;
}

/**
 * From these three facts a page words its message. `move` asks for the text of a failure before it
 * sends anything, and for that of success once the move was taken.
 */
export interface MoveOutcome {
  isArchived: boolean;
  isMany: boolean;
  hasFailed: boolean;
}

/** Behind a page whose address names the record that is selected. */
export abstract class RecordBrowserStore<
  Item extends BrowserRecord,
  Value extends object,
  State extends RecordBrowserState<Item, Value> = RecordBrowserState<Item, Value>,
> extends BaseStore<State> {
  protected readonly navService = inject(NavService);
  protected readonly notificationService = inject(NotificationService);
  private readonly changeSender = inject(ChangeSender);
  private readonly confirm = inject(ConfirmService);

  protected abstract readonly source: RecordBrowserSource<Item, Value>;
  /** The addresses of the page hold it. */
  protected abstract readonly path: string;
  protected abstract readonly idParam: string;
  protected abstract readonly texts: { saved: string; notSaved: string; notLoaded?: string };
  /** Whoever makes a new record then leaves it by the bar of actions alone. */
  protected readonly isBackHiddenForNew: boolean = false;

  /** For the open form: what is entered from now on outlasts the answer. */
  readonly saveStarted$ = new Subject<void>();

  /** What the last save took along. */
  private sent: Value | null = null;

  /** A new one for each list that is asked for. */
  private latestList = {};

  constructor(state: State) {
    super(state);
    inject(UserScope).onEnd(() => this.resetForNewUser());
  }

  protected abstract textOfMove(outcome: MoveOutcome): string;
  /**
   * Has to cope with null, which comes whenever the address names a record that isn't in the
   * loaded rows.
   */
  protected abstract formValueOf(record: Item | null): Value | null;
  protected abstract newFormValue(): Value;
  protected abstract goTo(id: number): void;
  /** Away from a record that isn't in the list any more. */
  protected abstract leaveRecord(): void;

  override init(): void {
    // `onLanding` calls this at each visit; without the guard every visit would add another
    // subscription.
    if (this.didInit) return;
    // Addresses of other pages are filtered out, as they lack the parameter: they would read as
    // null and clear the selection.
    const id$ = this.navService.state$.pipe(
      filter(({ url }) => !!url?.includes(this.path)),
      map(({ routeParams }) => routeParams[this.idParam] ?? null),
      distinctUntilChanged(),
    );
    this.takeUntilDestroyed(id$).subscribe((id) => this.select(id));
    super.init();
  }

  /**
   * Works out the fields that depend on others. The fresh values are laid over the state before
   * `actionsOf` sees it, since those in `state` may be one step behind. With two rows ticked on
   * the active list and nothing edited, `checkedCount` is 2 and the action offered is
   * `ArchiveMany`.
   */
  protected override fieldsThatFollow(state: State): Partial<State> {
    const isEditMode = state.isEditingSelectedRecord || state.isNew;
    const isOnArchivedList = state.selectedListId === ActiveArchivedListId.ARCHIVED;
    const checkedCount = checkedKeys(state.checkedRecords).length;
    const isBackHidden = state.isNew && this.isBackHiddenForNew;
    const fields: Partial<RecordBrowserState<Item, Value>> = {
      isOnArchivedList,
      isEditMode,
      checkedCount,
      availableActions: actionsOf({ ...state, isOnArchivedList, isEditMode, checkedCount }),
      mobileHeaderLeftButtonType: getMobileButtonType(isBackHidden, state.currentMobileView),
    };
    return fields as Partial<State>;
  }

  onLanding(): void {
    this.init();
    // The subscription in `init` stays silent when the same id comes again, so a return to the
    // same address is handled here.
    this.select(this.navService.routeParams[this.idParam] ?? null);
    void this.fetchRecords();
  }

  /**
   * A call without a term, as after a change of tab, also drops the earlier search.
   */
  async fetchRecords(searchTerm: string | null = null, activeOnly = false): Promise<void> {
    if (activeOnly) this.change({ selectedListId: ActiveArchivedListId.ACTIVE });
    // Each request puts a new object here, which makes the earlier ones outdated. If the answer
    // for "a" arrives after that for "an", it is ignored, and so is its error.
    this.latestList = {};
    const isLatest = sameStill(() => this.latestList);
    this.change({ isLoadingRecords: true, didLoadingFail: false, searchTerm });
    try {
      const archived = this.state.isOnArchivedList;
      const records = await this.source.fetch({ archived, search: searchTerm || null });
      if (!isLatest()) return;
      this.change({ records, isLoadingRecords: false });
      this.findSelected();
    } catch (error) {
      if (!isLatest()) return;
      this.change({ isLoadingRecords: false, didLoadingFail: true });
      this.fail(error, this.texts.notLoaded);
    }
  }

  executeSearch(text: string): void {
    void this.fetchRecords(text);
  }

  handleBrowserTabChange(selectedListId: ActiveArchivedListId): void {
    // Ticks and rows go at once, before the other list is there. Ticks that stayed would offer the
    // action of the new list for records of the old one.
    this.change({ selectedListId, checkedRecords: {}, records: [] });
    void this.fetchRecords();
  }

  setChecked(id: number, isChecked: boolean): void {
    // An unticked row stays in the map with the value false, so the number of keys isn't the
    // number of ticks.
    this.change({ checkedRecords: { ...this.state.checkedRecords, [id]: isChecked } });
  }

  handleFormStateChange(formState: FormState<Value>): void {
    this.change({ formState });
  }

  /** On its way to the address of a record that was just made, nothing is left behind. */
  hasUnsavedChanges(): boolean {
    const { isEditMode, formState, selectedId } = this.state;
    // Suppose a new record was saved as 7 while somebody typed on. `selectedId` is then "7" but
    // the address still names the new record, so the way to its own address raises no question.
    const isAtHome = (this.navService.routeParams[this.idParam] ?? null) === selectedId;
    return isEditMode && !!formState?.hasChanges && isAtHome;
  }

  /** All that was entered is on its way. A new record goes to its own address afterwards. */
  isBeingSaved(): boolean {
    const { isSavingRecord, isNew, formState } = this.state;
    // Anything typed after the save began makes the form differ from `sent`, and the answer is
    // false again.
    return isSavingRecord && !isNew && isSameFieldValue(this.sent, formState?.formValue);
  }

  /** On a narrow screen, which has room for one. */
  showPanel(currentMobileView: ContactBrowserViewType): void {
    this.change({ currentMobileView });
  }

  /** What was typed goes with it, or the next record would be offered it for saving. */
  endEditing(): void {
    this.change({ isEditingSelectedRecord: false, formState: null });
  }

  handleAction(actionId: string): void {
    const { checkedRecords, selectedRecord } = this.state;
    switch (actionId) {
      case GridActionId.Edit:
        this.edit(selectedRecord);
        break;
      case GridActionId.Archive:
      case GridActionId.Unarchive:
        if (selectedRecord) this.move([selectedRecord.id], actionId === GridActionId.Archive);
        break;
      case GridActionId.ArchiveMany:
      case GridActionId.UnarchiveMany: {
        // Keys of an object are strings, while the back end takes numbers.
        const ids = checkedKeys(checkedRecords).map(Number);
        this.move(ids, actionId === GridActionId.ArchiveMany, true);
        break;
      }
      case GridActionId.Save:
        this.save();
        break;
      case GridActionId.Cancel:
        this.cancel();
        break;
      case GridActionId.ClearSelected:
        this.change({ checkedRecords: {} });
    }
  }

  protected change(partial: Partial<RecordBrowserState<Item, Value>>): void {
    this.setState(partial as Partial<State>);
  }

  protected fail(error: unknown, text?: string): void {
    logError(error);
    if (text) this.notificationService.showError(text);
  }

  private select(selectedId: string | null): void {
    // The same id again mustn't reset the form. After a new record is saved, `goTo` leads here
    // with the id that `showSaved` has already set, and what was typed meanwhile survives. The
    // address for new records is the exception: it starts with an empty form each time.
    if (selectedId === this.state.selectedId && selectedId !== NEW_RECORD_ID) {
      this.findSelected();
      return;
    }
    const isNew = selectedId === NEW_RECORD_ID;
    // Null as long as the rows aren't loaded; `findSelected` fills it in later.
    const selectedRecord = this.recordOf(selectedId);
    this.change({
      selectedId,
      isNew,
      selectedRecord,
      isEditingSelectedRecord: false,
      formState: null,
      initialFormValue: isNew ? this.newFormValue() : this.formValueOf(selectedRecord),
      // The form would lie covered as long as rows are ticked.
      ...(isNew && { currentMobileView: ContactBrowserViewType.Detail, checkedRecords: {} }),
      ...(!selectedId && { currentMobileView: ContactBrowserViewType.Browser }),
    });
  }

  /** The list may have come later than the address. What is being edited stays. */
  private findSelected(): void {
    // A new `initialFormValue` in the middle of an edit would shift the base that `saveChanges`
    // compares with.
    if (this.state.isEditMode) return;
    const selectedRecord = this.recordOf(this.state.selectedId);
    this.change({ selectedRecord, initialFormValue: this.formValueOf(selectedRecord) });
  }

  private recordOf(id: string | null): Item | null {
    // The id comes from the address as a string, so the number is turned into one. Null matches
    // nothing.
    return this.state.records.find((record) => String(record.id) === id) ?? null;
  }

  private edit(record: Item | null): void {
    if (!record) return;
    this.change({
      isEditingSelectedRecord: true,
      initialFormValue: this.formValueOf(record),
      currentMobileView: ContactBrowserViewType.Detail,
    });
  }

  private cancel(): void {
    const { isNew } = this.state;
    this.endEditing();
    // A new record has nothing to go back to, so cancelling also leaves its address.
    if (isNew) this.leaveRecord();
  }

  private save(): void {
    const { formState, isNew, selectedId } = this.state;
    const sent = formState?.formValue;
    if (!sent) return;
    // Remembers which record was open at the press. Whoever moves from record 7 to 8 before the
    // answer still gets the updated row and the message, but the form of 8 is left alone.
    const isStillOpen = sameStill(() => this.state.selectedId);
    this.sent = sent;
    this.saveStarted$.next();
    // A function, so that no request starts when `send` turns the call away.
    const outcome = () => (isNew ? this.create(sent) : this.saveChanges(selectedId, sent));
    void this.send(outcome, this.texts.notSaved, (record) => {
      this.change({ records: withRecord(this.state.records, record) });
      this.notificationService.showSuccess(this.texts.saved);
      if (isStillOpen()) this.showSaved(record, sent);
    });
  }

  /** What was entered meanwhile is still to be saved. */
  private showSaved(record: Item, sent: Value): void {
    const { isNew, formState } = this.state;
    // If the form still holds exactly what was sent, the edit ends. Otherwise it stays open with
    // the saved record as its new base, and a new record becomes an ordinary one under its id.
    const isDone = isSameFieldValue(sent, formState?.formValue);
    if (isDone) this.endEditing();
    this.change({
      selectedRecord: record,
      initialFormValue: this.formValueOf(record),
      ...(!isDone && {
        isEditingSelectedRecord: true,
        isNew: false,
        selectedId: String(record.id),
      }),
    });
    // Comes last, because `select` must find the new `selectedId` in place. `isNew` was read
    // before the change above could reset it.
    if (isNew && this.isShown()) this.goTo(record.id);
  }

  private async create(formValue: Value): Promise<Outcome<Item>> {
    // A colleague may make another one meanwhile. Files can't be compared.
    const entered = omitBy(formValue, (value) => value == null || value instanceof FormData);
    const isOwn = (record: Item) => hasTaken(this.formValueOf(record) ?? {}, entered);
    const list = async () => (await this.source.fetch({ archived: false })).filter(isOwn);
    // `newcomer` is awaited while the argument is put together, so its work is finished before the
    // record is created.
    return this.changeSender.send({
      send: () => this.source.create(formValue),
      readBack: await newcomer(list),
      once: `new record of ${this.path}`,
      entered: formValue,
    });
  }

  /** The back ends take whole forms only, and somebody else may have changed the rest meanwhile. */
  private async saveChanges(id: string | null, formValue: Value): Promise<Outcome<Item> | null> {
    const { initialFormValue, isOnArchivedList } = this.state;
    const changes = changesSince(initialFormValue, formValue);
    // Looks in the list on screen first and asks for the other one only if the record isn't there.
    // Null means that neither has it.
    const read = async () => {
      // A colleague may have moved it to the other list.
      for (const archived of [isOnArchivedList, !isOnArchivedList]) {
        const records = await this.source.fetch({ archived });
        const record = records.find((one) => String(one.id) === id);
        if (record) return record;
      }
      return null;
    };
    // A file that was sent can't be told from the one before.
    const hasFile = Object.values(changes).some((value) => value instanceof FormData);
    // Finds the record only if it carries the changes; one that is there but lacks them counts as
    // not saved.
    const readSaved = async () => {
      const record = await read();
      return hasTaken(this.formValueOf(record) ?? {}, changes) ? record : null;
    };
    return afterReading(read(), async (record) => {
      const latest = this.formValueOf(record);
      // One field is enough to ask, so only the first is looked at. Without a starting value or a
      // current one there is nothing to compare, and the save goes on.
      const isUndone =
        initialFormValue && latest && undoneFields(changes, initialFormValue, latest)[0];
      if (record && isUndone && !(await this.confirm.mayReplace(record.title))) {
        // A cancelled edit shows what the colleague has written.
        this.change({ selectedRecord: record, records: withRecord(this.state.records, record) });
        // For `send` null means given up: no message, no follow-up, and the form stays open with
        // what was typed.
        return null;
      }
      return this.changeSender.send({
        // Later spreads win. Say the edit began with title A and text x, the user made the title
        // B, and a colleague made the text y: `latest` brings A and y, `changes` holds just B, and
        // B with y is saved.
        send: () => this.source.save(id, { ...formValue, ...latest, ...changes }),
        ...(!hasFile && { readBack: readSaved }),
      });
    });
  }

  /** To the other list. */
  private move(ids: number[], isArchived: boolean, isMany = false): void {
    // It would move the record that is shown next.
    dropSecondPress();
    const textOf = (hasFailed: boolean) => this.textOfMove({ isArchived, isMany, hasFailed });
    const readBack = async () => {
      const records = await this.source.fetch({ archived: isArchived });
      // The move counts as done when all ids stand on the list they were meant for; some of them
      // aren't enough.
      return ids.every((id) => records.some((record) => record.id === id)) ? records : null;
    };
    const send = () => (isArchived ? this.source.archive(ids) : this.source.unarchive(ids));
    const outcome = () => this.changeSender.send<unknown>({ send, readBack });
    void this.send(outcome, textOf(true), () => {
      this.notificationService.showSuccess(textOf(false));
      this.takeOut(ids, isArchived);
    });
  }

  /** One at a time. */
  private async send<Reply>(
    outcomeOf: () => Promise<Outcome<Reply> | null>,
    refused: string,
    onDone: (reply: Reply) => void,
  ): Promise<void> {
    // A second call during the first is dropped, not queued.
    if (this.state.isSavingRecord) return;
    this.change({ isSavingRecord: true });
    const outcome = await outcomeOf();
    this.change({ isSavingRecord: false });
    if (!outcome) return;
    if (outcome.kind !== 'taken') {
      this.notificationService.showError(textOfFailure(outcome, refused));
      return;
    }
    // Reached only with a change that was taken; a refusal has shown its message above and left
    // the list as it was.
    onDone(outcome.reply);
    // A list that is on its way may be older.
    if (this.state.isLoadingRecords) void this.fetchRecords(this.state.searchTerm);
  }

  private takeOut(ids: number[], isArchived: boolean): void {
    const isSelectedGone = ids.some((id) => String(id) === this.state.selectedId);
    const ticks = Object.entries(this.state.checkedRecords);
    // With 3, 5 and 9 ticked, moving 3 and 5 leaves the tick on 9. Rows are removed only if the
    // list on screen isn't the target: whoever changed tabs during the wait may be looking at the
    // list where the records now belong.
    this.change({
      checkedRecords: Object.fromEntries(ticks.filter(([id]) => !ids.includes(Number(id)))),
      ...(isArchived !== this.state.isOnArchivedList && {
        records: this.state.records.filter(({ id }) => !ids.includes(id)),
      }),
    });
    if (!isSelectedGone) return;
    // The edit ends before the address changes, so that `hasUnsavedChanges` is false by then and
    // no question comes up.
    this.endEditing();
    if (this.isShown()) this.leaveRecord();
  }

  /** An answer that comes late leads nobody back from where he has gone. */
  private isShown(): boolean {
    return this.navService.url.includes(this.path);
  }
}

/**
 * Swaps the record in its place, so the order of the list holds, or adds it at the end. The result
 * is a new array; the old one isn't touched.
 */
function withRecord<Item extends BrowserRecord>(records: readonly Item[], record: Item): Item[] {
  const isListed = records.some(({ id }) => id === record.id);
  return isListed
    ? records.map((other) => (other.id === record.id ? record : other))
    : [...records, record];
}

type ActionFacts = Pick<
  RecordBrowserState<BrowserRecord, object>,
  'isEditMode' | 'isOnArchivedList' | 'checkedCount' | 'formState' | 'isSavingRecord'
>;

/**
 * Editing goes before ticks: as long as a form is open, no move of several records is offered.
 * Save needs a valid form with changes and no save under way; before the form has reported its
 * state there is just Cancel.
 */
function actionsOf(facts: ActionFacts): GridAction[] {
  const { isEditMode, isOnArchivedList, checkedCount, formState, isSavingRecord } = facts;
  if (isEditMode) {
    const canSave = formState?.isValid && formState.hasChanges && !isSavingRecord;
    return canSave ? [GridActions.Cancel, GridActions.Save] : [GridActions.Cancel];
  }
  // Covers null as well as 0.
  if (!checkedCount) return [];
  return [isOnArchivedList ? GridActions.UnarchiveMany : GridActions.ArchiveMany];
}
