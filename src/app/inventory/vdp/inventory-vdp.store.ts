/*
 * Keeps two drafts, one of the open vehicle's page and one of the dealership's own options, and
 * derives nearly all published state from them and from the vehicle. Callers run init once and
 * load the options; edits then go into the drafts, and emitState makes the derived fields follow.
 * A save sends changed options first, reads the vehicle again, merges or asks where a colleague
 * has written, and only then patches it. Cancelling drops both drafts' edits and leaves the shared
 * vehicle untouched.
 */
import { DOCUMENT, Injectable, inject } from '@angular/core';
import { BaseStore } from '@app/core/base/base-store';
import { afterReading } from '@app/core/session/http/change-sender';
import { logError } from '@app/core/session/http/errors';
import { type Outcome, type Refused, type Unknown } from '@app/core/session/http/outcome';
import { VexaService } from '@app/core/session/vexa/vexa.service';
import { UserScope } from '@app/core/state/user-scope';
import { TranslationService } from '@app/core/translation/translation.service';
import { undoneFields } from '@app/core/utils/changes-since';
import { ConfirmService } from '@app/ui/dialogs/confirm.service';
import type { UnsavedWork } from '@app/ui/dialogs/leave.guard';
import { warnsBeforeClosing } from '@app/ui/dialogs/warn-before-closing';
import { FormDraft } from '@app/ui/forms/base/unsent-fields';
import { InventoryItem } from '@app/vehicle/inventory-item/inventory-item';
import { InventoryItemApi } from '@app/vehicle/inventory-item/inventory-item.api';
import { InventoryItemService } from '@app/vehicle/inventory-item/inventory-item.service';
import { InventoryOptionKind } from '@app/vehicle/inventory-item/inventory-option-kind';
import { keyBy, mapValues, omit, pick } from 'lodash-es';
import { filter } from 'rxjs';
import { VdpTemplatesApi } from '../templates/vdp-templates.api';
import { inventoryContentContainerId } from '../workflow/inventory-content-container-id';
import { InventoryVdpFormValue, InventoryVdpState } from './inventory-vdp-state';
import type { VdpOption } from './vdp-option';
import { activeOf, combine, isOn } from './vdp-option-lists';
import { buildPreviewProps } from './vdp-preview-props';
import { type WebsitePage, chosen, optionsOf, pageOf, withOptions } from './website-page';

type Id = VdpOption['id'];
type OptionsById = Record<string, VdpOption>;

/** One that somebody else has archived has lost its id. */
const isKnown = ({ id }: VdpOption): boolean => !!id;

/**
 * What is written about the open vehicle for the dealership's website. Edits stay here until they are
 * saved: the vehicle itself is what the back end has.
 */
@Injectable({ providedIn: 'root' })
export class InventoryVdpStore extends BaseStore<InventoryVdpState> implements UnsavedWork {
  private readonly api = inject(VdpTemplatesApi);
  private readonly itemApi = inject(InventoryItemApi);
  private readonly itemService = inject(InventoryItemService);
  private readonly translation = inject(TranslationService);
  private readonly confirm = inject(ConfirmService);
  private readonly document = inject(DOCUMENT);
  private readonly vexaService = inject(VexaService);

  /**
   * Begins as the page of no vehicle, so value() has its fields before a vehicle is opened.
   */
  private readonly draft = new FormDraft(pageOf(null), { name: 'website-page' });
  /** The dealership's own options, by id. */
  private readonly ownOptions = new FormDraft<OptionsById>({}, { name: 'website-options' });

  constructor() {
    super(InventoryVdpState.create());
    // Also beside the templates, to which the text leads.
    warnsBeforeClosing(() => this.isPending());
    inject(UserScope).onEnd(() => {
      this.draft.discard();
      this.ownOptions.discard();
      // Discarding drops only the edits; following an empty list also removes the options loaded
      // for the previous user.
      this.ownOptions.follow({});
      this.resetForNewUser();
    });
  }

  override init(): void {
    // The component that shows this step calls init each time it is created, and a second run
    // would subscribe twice.
    if (this.didInit) return;
    const { itemService } = this;
    this.takeUntilDestroyed(itemService.vin$.pipe(filter(Boolean))).subscribe(() => {
      this.draft.openAsBegun(pageOf(itemService.getInventoryItem()));
      // Unsaved edits to the dealership's options end with the vehicle at which they were made;
      // the loaded options stay.
      this.ownOptions.discard();
      // What was entered before the session ended has come back.
      this.setState({ isEditMode: this.draft.hasChanges() });
    });
    // What is being written stays, and is held against the text that it began with.
    this.takeUntilDestroyed(itemService.inventoryItem$).subscribe((item) => {
      // Suppose the edit began at 'As it was' and a colleague saves 'Theirs'. The draft keeps 'As
      // it was' as its base, so savePage can notice that saving would overwrite 'Theirs'. With
      // 'Theirs' as the base, the overwriting would go unnoticed. Options need no such hold, as
      // savePage merges them. Without a text edit begun is false and adds nothing.
      const begun = 'vdp_description' in this.draft.changes() && this.draft.entered().before;
      this.draft.follow({ ...pageOf(item), ...(begun && pick(begun, 'vdp_description')) });
      // The derived fields read the drafts, which are not part of the state, so a changed draft
      // has to be announced.
      this.emitState();
    });
    super.init();
  }

  /**
   * Derives the published fields from both drafts. The vehicle is overlaid with the draft's text
   * and options, so the preview shows unsaved edits while the item service keeps the saved values.
   */
  protected override fieldsThatFollow(): Partial<InventoryVdpState> {
    const item = this.itemService.getInventoryItem();
    // Without a vehicle the empty page is used, whatever the draft still holds.
    const now = item ? this.draft.value() : pageOf(null);
    return {
      initialFormValue: InventoryVdpFormValue.create({ description: now.vdp_description }),
      invItemHasChanges: this.draft.hasChanges(),
      customOptionsHaveChanges: this.getAllOptionsThatChanged().length > 0,
      ...this.recalculateOptions(
        Object.values(this.ownOptions.value()).filter(isKnown),
        item && InventoryItem.fromJson({ ...item, ...now, options: optionsOf(now) }),
      ),
    };
  }

  isPending(): boolean {
    const { isEditMode, invItemHasChanges, customOptionsHaveChanges } = this.state;
    return isEditMode && (invItemHasChanges || customOptionsHaveChanges);
  }

  forget(): void {
    if (this.isPending()) this.cancelChanges();
  }

  get description(): string | null {
    return this.draft.value().vdp_description;
  }

  setDescription(text: string | null): void {
    this.edit({ vdp_description: text });
  }

  setChecked(name: string, isChecked: boolean): void {
    // A null entry marks an option as taken away, while its name stays a key in the draft.
    this.setOptions({ [name]: isChecked ? this.optionOf(name) : null });
  }

  toggleChecked(name: string): void {
    // Clicks are ignored during a save. setChecked has no such guard, as other methods here rely
    // on it directly.
    if (this.state.isSavingInventoryItem) return;
    this.setChecked(name, !isOn(this.state.checkedOptionsByName, name));
  }

  /** The star of the dealership's own option belongs to that option, else to the vehicle. */
  setFeatured(name: string, featured: boolean): void {
    const custom = this.state.customOptions.find((option) => option.name === name);
    if (custom) {
      // Only the star changes: the option is not selected for the vehicle by this.
      this.setCustomOption({ ...custom, featured });
      return;
    }
    // Writing the option into the page also selects it. Taking the star off again leaves it
    // selected.
    this.setOptions({ [name]: { ...this.optionOf(name), featured } });
  }

  selectAll(): void {
    const { allChromeOptionsAreChecked, chromeOptions, featuredOptionsByName } = this.state;
    if (this.state.isSavingInventoryItem) return;
    // The star is looked up by name, so that selecting everything does not lose stars given
    // before.
    const all = chromeOptions.map((option) => ({
      ...option,
      featured: isOn(featuredOptionsByName, option.name),
    }));
    // Everything is cleared first, the dealership's options included. With 'seats' selected and a
    // catalogue of 'Zone climate' and 'alarm', the result is those two without 'seats'. If the
    // whole catalogue was checked already, nothing is added back and no option stays selected.
    this.setOptions({
      ...mapValues(this.draft.value().options, () => null),
      ...(!allChromeOptionsAreChecked && keyBy(all, 'name')),
    });
  }

  async fetchCustomOptions(): Promise<void> {
    if (this.state.isLoadingCustomOptions) return;
    this.setState({ isLoadingCustomOptions: true });
    try {
      const loaded = keyBy((await this.api.fetchCustomOptions()).map(chosen), 'id');
      // With unsaved edits the new list only becomes their base, so they survive the reload;
      // otherwise the draft starts afresh from it.
      if (this.ownOptions.hasChanges()) this.ownOptions.follow(loaded);
      else this.ownOptions.open(loaded);
      // The dealership's options can be changed outside edit mode, but isPending counts changes
      // only within it.
      if (this.getAllOptionsThatChanged().length > 0) this.setState({ isEditMode: true });
    } catch (error) {
      logError(error);
      this.itemService.tellFailure('inventoryVdp.optionsNotLoaded');
    }
    this.setState({ isLoadingCustomOptions: false });
  }

  async createCustomOptionByName(name: string): Promise<void> {
    if (this.state.isLoadingCustomOptions) return;
    // Taken before the request, so it can tell afterwards whether the same vehicle is still open.
    const isSameItem = this.itemService.sameItem();
    this.setState({ isLoadingCustomOptions: true });
    const outcome = await this.api.createOption({ name });
    if (outcome.kind === 'taken') {
      const { reply } = outcome;
      const { before } = this.ownOptions.entered();
      // The new option joins the base and not the edits: the back end has it already, so it is no
      // change to be saved.
      this.ownOptions.follow({ ...before, [`${reply.id}`]: chosen(reply) });
      if (isSameItem()) this.setOptions({ [reply.name]: reply });
    } else this.tell(outcome);
    this.setState({ isLoadingCustomOptions: false });
  }

  /** Kept for the next save, as is the one below. */
  setCustomOptionName(id: Id, name: string | null): void {
    const custom = this.state.customOptions.find((option) => option.id === id);
    // An empty or blank name is ignored and the old one stays.
    if (!custom || !name?.trim()) return;
    const renamed = { ...custom, name };
    // The old name is deselected and the new one selected, also if the option was not selected
    // before. If both names are equal, the second entry wins and the option stays selected.
    this.setOptions({ [custom.name]: null, [name]: renamed });
    this.setCustomOption(renamed);
  }

  setCustomOptionArchived(id: Id, name: string): void {
    const custom = this.state.customOptions.find((option) => option.id === id);
    if (!custom) return;
    this.setChecked(name, false);
    // The option stays in the draft with its archived time, so a cancelled edit can bring it back.
    this.setCustomOption({ ...custom, archived: new Date().toISOString() });
  }

  /** Not undone by a cancelled edit. */
  async archiveCustomOptionAsync(id: Id, name: string): Promise<void> {
    if (!id) throw new Error('id is required.');
    this.setChecked(name, false);
    this.setState({ isLoadingCustomOptions: true });
    const outcome = await this.api.archiveOption(id);
    if (outcome.kind === 'taken') {
      // Removed from the base itself, which is why discarding the edits later cannot restore it.
      this.ownOptions.follow(omit(this.ownOptions.entered().before, id));
    } else this.tell(outcome);
    this.setState({ isLoadingCustomOptions: false });
  }

  /**
   * Also the normal end of a successful save, when nothing is pending any more.
   */
  cancelChanges(): void {
    this.draft.discard();
    // The draft may still be held against the text that the edit began with. Now that the edit is
    // gone, it takes the vehicle's current text as its base.
    this.draft.follow(pageOf(this.itemService.getInventoryItem()));
    this.ownOptions.discard();
    this.setState({ isEditMode: false });
    this.scrollToTopOfInventoryWorkflow();
  }

  /** The edit goes on with what is written meanwhile. */
  async saveInventoryItem(): Promise<void> {
    const item = this.itemService.getInventoryItem();
    const isSameItem = this.itemService.sameItem();
    // Taken before anything is awaited: what is typed from here on is not part of this save and
    // stays in the draft as a further edit.
    const [entered, changes] = [this.draft.entered(), this.draft.changes()];
    if (!item || this.state.isSavingInventoryItem) return;
    if (this.state.isRenderingDescription || this.state.isLoadingCustomOptions) return;
    // Stands in for the saving flag during this first part, since a second save returns at either
    // of them.
    this.setState({ isLoadingCustomOptions: true });
    const outcomes = await this.saveCustomOptionsThatChanged();
    // Loading must be off here, as fetchCustomOptions below would otherwise return at once. The
    // saving flag goes on in the same step, so no second save can slip in between.
    this.setState({ isLoadingCustomOptions: false, isSavingInventoryItem: true });
    // A colleague may have added some, which the vehicle has by now.
    if (outcomes.length > 0 || changes.options) await this.fetchCustomOptions();
    // The user may have gone on to another vehicle: this one is saved all the same.
    const failure = [...outcomes, await this.savePage(item.vin, entered, changes)].find(
      (outcome) => outcome.kind !== 'taken',
    );
    this.setState({ isSavingInventoryItem: false });
    // Only the first failure is told, and for the vehicle that was saved, which need not be the
    // one now open. Edit mode then stays on for another attempt.
    if (failure) this.tell(failure, item);
    else if (isSameItem() && !this.isPending()) this.cancelChanges();
  }

  /** Those that differ from what the back end has. */
  getAllOptionsThatChanged(): VdpOption[] {
    const options = this.ownOptions.value();
    return Object.keys(this.ownOptions.changes())
      .flatMap((id) => options[id] ?? [])
      .filter(isKnown);
  }

  /**
   * Sends each option's id with only its changed fields, all at once. Without changes it gives an
   * empty list, by which the save knows that it need not reload for their sake.
   */
  saveCustomOptionsThatChanged(): Promise<Outcome<Partial<VdpOption>>[]> {
    return Promise.all(
      this.getAllOptionsThatChanged().map(({ id }) =>
        this.api.updateOption({ id, ...this.ownOptions.changes()[`${id}`] }),
      ),
    );
  }

  scrollToTopOfInventoryWorkflow(): void {
    this.document.getElementById(inventoryContentContainerId)?.scrollTo({ top: 0 });
  }

  /**
   * Saves the page against a fresh reading of the vehicle. The result is 'taken' also when there
   * was nothing to send or the user declined to replace a text, since neither is a failure to be
   * told; after declining, the edit is still pending.
   */
  private async savePage(
    vin: string,
    { before, now: page }: { before: WebsitePage; now: WebsitePage },
    { options: changed, ...text }: Partial<WebsitePage>,
  ): Promise<Outcome<unknown>> {
    const untouched: Outcome<unknown> = { kind: 'taken', reply: null };
    if (!changed && !('vdp_description' in text)) return untouched;
    return afterReading(this.itemApi.getInventoryItem(vin), async (now) => {
      const latest = pageOf(now);
      const name = this.translation.translate('inventoryVdp.description.sectionLabel');
      // The user is asked only if the vehicle's text has changed since the edit began and saving
      // would undo that.
      if (undoneFields(text, before, latest).length && !(await this.confirm.mayReplace(name))) {
        // A cancelled edit shows what the colleague has written.
        await this.itemService.lookAgain(vin);
        return untouched;
      }
      // Has the description only if it was edited, so a save of options alone does not touch the
      // text.
      const body: Partial<InventoryItem> = text;
      // Somebody else may have chosen others meanwhile.
      if (changed) body.options = withOptions(latest, page, changed);
      // The text just read is included even if only options were sent, so a colleague's 'Theirs'
      // appears here too. The user's own text, if sent, replaces it.
      const shown = { vdp_description: latest.vdp_description, ...body };
      const outcome = await this.itemApi.patchInventoryItem(body, vin);
      if (outcome.kind === 'refused') await this.itemService.lookAgain(vin);
      // Read again after the request, because another vehicle may be open by now; its draft and
      // its record must not receive these values.
      const item = this.itemService.getInventoryItem();
      if (outcome.kind === 'taken' && item?.vin === vin) {
        // Must come before the vehicle is updated: the subscription in init would otherwise still
        // find the text changed and hold on to the old base. The page passed is the one that was
        // sent, so anything typed since remains a change.
        this.draft.saved(page, pageOf({ ...item, ...shown }));
        this.itemService.setPartialInvItem(shown);
      }
      return outcome;
    });
  }

  /**
   * Works out the lists and lookups from the dealership's options and a vehicle that already
   * carries the draft's choices. Without a vehicle, the catalogue is empty and the preview null.
   */
  private recalculateOptions(
    customOptions: VdpOption[],
    item: InventoryItem | null,
  ): Partial<InventoryVdpState> {
    const itemOptions = activeOf(item?.options);
    const chromeOptions = item?.choice_values?.options ?? [];
    const checkedOptionsByName = Object.fromEntries(itemOptions.map(({ name }) => [name, true]));
    const standardOptions = chromeOptions.filter(
      ({ type }) => type === InventoryOptionKind.STANDARD,
    );
    // In the stars the dealership's options come last, so for a name that both have, their entry
    // replaces the vehicle's.
    const options = {
      chromeOptions,
      customOptions,
      checkedOptionsByName,
      featuredOptionsByName: Object.fromEntries(
        [...itemOptions, ...customOptions].map(({ name, featured }) => [name, !!featured]),
      ),
      standardOptionsJoinedDisplay: standardOptions.map(({ name }) => name).join(', '),
    };
    return {
      ...options,
      activeCustomOptions: activeOf(customOptions),
      combinedOptions: combine(itemOptions, chromeOptions, customOptions),
      allChromeOptionsAreChecked: chromeOptions.every(({ name }) =>
        isOn(checkedOptionsByName, name),
      ),
      previewProps:
        item &&
        buildPreviewProps(
          item,
          options,
          (texts, separator) => this.translation.compactJoin(texts, separator),
          this.vexaService.odometerUnits,
        ),
    };
  }

  /**
   * Edits of the vehicle's page pass through here and are silently dropped outside edit mode.
   * Those of the dealership's options go through setCustomOption, which has no such condition.
   */
  private edit(fields: Partial<WebsitePage>): void {
    if (!this.state.isEditMode) return;
    this.draft.set(fields);
    this.emitState();
  }

  /**
   * Options not named keep their state, and a null is passed through as the mark of one taken
   * away.
   */
  private setOptions(options: WebsitePage['options']): void {
    this.edit({
      options: {
        ...this.draft.value().options,
        ...mapValues(options, (one) => one && chosen(one)),
      },
    });
  }

  /** The vehicle's own record first: an option that was taken away and is back is no change. */
  private optionOf(name: string): VdpOption {
    const { before } = this.draft.entered();
    const options = [...optionsOf(before), ...this.state.combinedOptions];
    const option = options.find((one) => one.name === name);
    // The name must be one on offer or one that the vehicle's record had; anything else is an
    // error of the caller.
    if (!option) throw new Error(`Could not find option by name: ${name}.`);
    return option;
  }

  private setCustomOption(option: VdpOption): void {
    this.ownOptions.set({ [`${option.id}`]: chosen(option) });
    this.emitState();
  }

  private tell(failure: Refused | Unknown, item = this.itemService.getInventoryItem()): void {
    this.itemService.tellNotSaved(failure, 'inventoryVdp.notSaved', item);
  }
}
