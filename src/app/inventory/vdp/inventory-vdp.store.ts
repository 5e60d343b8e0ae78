import { DOCUMENT, Injectable, inject } from '@angular/core';
import { BaseStore } from '@app/core/base/base-store';
import { logError } from '@app/core/session/http/errors';
import { type Outcome, type Refused, type Unknown } from '@app/core/session/http/outcome';
import { VexaService } from '@app/core/session/vexa/vexa.service';
import { UserScope } from '@app/core/state/user-scope';
import { TranslationService } from '@app/core/translation/translation.service';
import { changesSince } from '@app/core/utils/changes-since';
import { replaceAt } from '@app/core/utils/lists';
import type { UnsavedWork } from '@app/ui/dialogs/leave.guard';
import { warnsBeforeClosing } from '@app/ui/dialogs/warn-before-closing';
import { UnsentFields } from '@app/ui/forms/base/unsent-fields';
import { InventoryItem } from '@app/vehicle/inventory-item/inventory-item';
import { InventoryItemApi } from '@app/vehicle/inventory-item/inventory-item.api';
import { InventoryItemService } from '@app/vehicle/inventory-item/inventory-item.service';
import { InventoryOptionKind } from '@app/vehicle/inventory-item/inventory-option-kind';
import { VdpTemplatesApi } from '../templates/vdp-templates.api';
import { inventoryContentContainerId } from '../workflow/inventory-content-container-id';
import { InventoryVdpFormValue, InventoryVdpState } from './inventory-vdp-state';
import type { VdpOption } from './vdp-option';
import {
  activeOf,
  combine,
  isOn,
  oncePerName,
  replaceOptionInOptionsById,
  replaceOptionInOptionsByName,
} from './vdp-option-lists';
import { buildPreviewProps } from './vdp-preview-props';
import { type WebsitePage, editedPart, joinPages, pageChanges, pageOf } from './website-page';

type Id = VdpOption['id'];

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
  private readonly document = inject(DOCUMENT);
  private readonly vexaService = inject(VexaService);

  /** The page as the back end has it, and as the user has it by now. Null while nobody edits. */
  private draft: { opened: WebsitePage; now: WebsitePage } | null = null;
  private readonly unsent = new UnsentFields(
    () => this.draft && { before: this.draft.opened, now: this.draft.now },
    { name: 'website-page' },
  );
  /** The dealership's own options as the back end has them. The state holds them as edited. */
  private savedOptions: VdpOption[] = [];

  constructor() {
    super(InventoryVdpState.create());
    // Also beside the templates, to which the text leads.
    warnsBeforeClosing(() => this.isPending());
    inject(UserScope).onEnd(() => {
      this.draft = null;
      this.savedOptions = [];
      this.resetForNewUser();
    });
  }

  override init(): void {
    if (this.didInit) return;
    const vin$ = this.itemService.select$(({ invItem }) => invItem?.vin);
    this.takeUntilDestroyed(vin$).subscribe(() => this.endEditing());
    this.takeUntilDestroyed(this.itemService.inventoryItem$).subscribe((item) => this.follow(item));
    super.init();
  }

  /** Whoever turns the edit mode on begins an edit. */
  override setState(partial: Partial<InventoryVdpState>): InventoryVdpState | undefined {
    if (partial.isEditMode) {
      const page = pageOf(this.itemService.getInventoryItem());
      this.draft = { opened: page, now: { ...page, ...this.unsent.fitting(page) } };
    }
    return super.setState(partial);
  }

  protected override fieldsThatFollow({
    customOptions,
  }: InventoryVdpState): Partial<InventoryVdpState> {
    const item = this.itemService.getInventoryItem();
    const { opened, now } = this.draft ?? { opened: pageOf(item), now: pageOf(item) };
    return {
      initialFormValue: InventoryVdpFormValue.create({ description: opened.vdp_description }),
      invItemHasChanges: Object.keys(pageChanges(opened, now)).length > 0,
      customOptionsHaveChanges: this.getAllOptionsThatChanged().length > 0,
      ...this.recalculateOptions(
        customOptions,
        item && InventoryItem.fromJson({ ...item, ...now }),
      ),
    };
  }

  /** As it is being written, for a form that opens again. */
  get description(): string | null {
    return this.draft?.now.vdp_description ?? null;
  }

  isPending(): boolean {
    const { isEditMode, invItemHasChanges, customOptionsHaveChanges } = this.state;
    return isEditMode && (invItemHasChanges || customOptionsHaveChanges);
  }

  forget(): void {
    if (this.isPending()) this.cancelChanges();
  }

  setDescription(text: string | null): void {
    if (text !== this.description) this.edit({ vdp_description: text });
  }

  setChecked(name: string, isChecked: boolean): void {
    const options = this.chosenOptions();
    this.setChosenOptions(
      isChecked
        ? replaceOptionInOptionsByName(this.optionOf(name), options)
        : options.filter((option) => option.name !== name),
    );
  }

  toggleChecked(name: string): void {
    if (this.state.isSavingInventoryItem) return;
    this.setChecked(name, !isOn(this.state.checkedOptionsByName, name));
  }

  /** The star of the dealership's own option belongs to that option, else to the vehicle. */
  setFeatured(name: string, featured: boolean): void {
    const custom = this.state.customOptions.find((option) => option.name === name);
    if (custom) {
      this.setCustomOption({ ...custom, featured });
      return;
    }
    const option = { ...this.optionOf(name), featured };
    this.setChosenOptions(replaceOptionInOptionsByName(option, this.chosenOptions()));
  }

  selectAll(): void {
    const { allChromeOptionsAreChecked, chromeOptions, featuredOptionsByName } = this.state;
    if (this.state.isSavingInventoryItem) return;
    this.setChosenOptions(
      allChromeOptionsAreChecked
        ? []
        : chromeOptions.map((option) => ({
            ...option,
            featured: isOn(featuredOptionsByName, option.name),
          })),
    );
  }

  async fetchCustomOptions(): Promise<void> {
    if (this.state.isLoadingCustomOptions) return;
    this.setState({ isLoadingCustomOptions: true });
    try {
      const loaded = await this.api.fetchCustomOptions();
      const changes = this.getAllOptionsThatChanged().map((option) => this.changesOf(option));
      const customOptions = loaded.map((option) => ({
        ...option,
        ...changes.find(({ id }) => id === option.id),
      }));
      this.savedOptions = loaded;
      this.setState({ customOptions });
    } catch (error) {
      logError(error);
      this.itemService.tellFailure('inventoryVdp.optionsNotLoaded');
    }
    this.setState({ isLoadingCustomOptions: false });
  }

  async createCustomOptionByName(name: string): Promise<void> {
    if (this.state.isLoadingCustomOptions) return;
    const { draft } = this;
    this.setState({ isLoadingCustomOptions: true });
    const outcome = await this.api.createOption({ name });
    if (outcome.kind === 'taken') {
      const { reply } = outcome;
      this.savedOptions = [...this.savedOptions, reply];
      this.setState({ customOptions: [...this.state.customOptions, reply] });
      if (draft && draft === this.draft) this.setChosenOptions([...this.chosenOptions(), reply]);
    } else this.tell(outcome);
    this.setState({ isLoadingCustomOptions: false });
  }

  /** Kept for the next save, as is the one below. */
  setCustomOptionName(id: Id, name: string | null): void {
    const custom = this.state.customOptions.find((option) => option.id === id);
    if (!custom || !name?.trim()) return;
    const renamed = { ...custom, name };
    const options = this.chosenOptions();
    const index = options.findIndex((option) => option.name === custom.name);
    this.setChosenOptions(replaceAt(renamed, index, options));
    this.setCustomOption(renamed);
  }

  setCustomOptionArchived(id: Id, name: string): void {
    const custom = this.state.customOptions.find((option) => option.id === id);
    if (!custom) return;
    this.setChecked(name, false);
    this.setCustomOption({ ...custom, archived: new Date().toISOString() });
  }

  /** Not undone by a cancelled edit. */
  async archiveCustomOptionAsync(id: Id, name: string): Promise<void> {
    if (!id) throw new Error('id is required.');
    this.setChecked(name, false);
    this.setState({ isLoadingCustomOptions: true });
    const outcome = await this.api.archiveOption(id);
    if (outcome.kind === 'taken') {
      const withoutIt = (options: VdpOption[]) => options.filter((option) => option.id !== id);
      this.savedOptions = withoutIt(this.savedOptions);
      this.setState({ customOptions: withoutIt(this.state.customOptions) });
    } else this.tell(outcome);
    this.setState({ isLoadingCustomOptions: false });
  }

  cancelChanges(): void {
    this.endEditing();
    this.scrollToTopOfInventoryWorkflow();
  }

  /** The edit goes on with what is written meanwhile. */
  async saveInventoryItem(): Promise<void> {
    const { draft } = this;
    const item = this.itemService.getInventoryItem();
    if (!item || !draft || this.state.isSavingInventoryItem) return;
    if (this.state.isRenderingDescription || this.state.isLoadingCustomOptions) return;
    this.setState({ isLoadingCustomOptions: true });
    const outcomes = await this.saveCustomOptionsThatChanged();
    this.setState({ isLoadingCustomOptions: false, isSavingInventoryItem: true });
    if (outcomes.length > 0) await this.fetchCustomOptions();
    // The user may have gone on to another vehicle: this one is saved all the same.
    const failure = [...outcomes, await this.savePage(item, draft)].find(
      (outcome) => outcome.kind !== 'taken',
    );
    this.setState({ isSavingInventoryItem: false });
    if (failure) this.tell(failure, item);
    else if (draft === this.draft && !this.isPending()) this.cancelChanges();
  }

  /** Those that differ from what the back end has. */
  getAllOptionsThatChanged(): VdpOption[] {
    return this.state.customOptions.filter(
      (option) => Object.keys(this.changesOf(option)).length > 1,
    );
  }

  saveCustomOptionsThatChanged(): Promise<Outcome<Partial<VdpOption>>[]> {
    return Promise.all(
      this.getAllOptionsThatChanged().map((option) =>
        this.api.updateOption(this.changesOf(option)),
      ),
    );
  }

  scrollToTopOfInventoryWorkflow(): void {
    this.document.getElementById(inventoryContentContainerId)?.scrollTo({ top: 0 });
  }

  private async savePage(
    { vin }: InventoryItem,
    { opened, now }: { opened: WebsitePage; now: WebsitePage },
  ): Promise<Outcome<unknown>> {
    const changes = pageChanges(opened, now);
    if (Object.keys(changes).length === 0) return { kind: 'taken', reply: null };
    let shown = changes;
    if (changes.options) {
      try {
        // Somebody else may have chosen others meanwhile.
        const latest = await this.itemApi.getInventoryItem(vin);
        shown = joinPages(pageOf(latest), opened, now);
        changes.options = shown.options;
      } catch (error) {
        logError(error);
        return { kind: 'refused', error };
      }
    }
    const outcome = await this.itemApi.patchInventoryItem(changes, vin);
    if (outcome.kind === 'refused') await this.itemService.lookAgain(vin);
    const isOpen = this.itemService.getInventoryItem()?.vin === vin;
    if (outcome.kind === 'taken' && isOpen) this.itemService.setPartialInvItem(shown);
    return outcome;
  }

  /** The vehicle may have been changed by others: what is being written stays. */
  private follow(item: InventoryItem): void {
    const { draft } = this;
    if (draft) {
      const latest = pageOf(item);
      draft.now = joinPages(latest, draft.opened, draft.now);
      draft.opened = latest;
    }
    this.emitState();
  }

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

  private endEditing(): void {
    this.draft = null;
    this.setState({ isEditMode: false, customOptions: this.savedOptions });
  }

  private edit(fields: Partial<WebsitePage>): void {
    if (!this.draft) return;
    this.draft.now = { ...this.draft.now, ...fields };
    this.emitState();
  }

  private chosenOptions(): VdpOption[] {
    return this.draft?.now.options ?? [];
  }

  private setChosenOptions(options: VdpOption[]): void {
    this.edit({ options: oncePerName(options) });
  }

  private optionOf(name: string): VdpOption {
    const option = this.state.combinedOptions.find((one) => one.name === name);
    if (!option) throw new Error(`Could not find option by name: ${name}.`);
    return option;
  }

  private setCustomOption(option: VdpOption): void {
    this.setState({ customOptions: replaceOptionInOptionsById(option, this.state.customOptions) });
  }

  private changesOf(option: VdpOption): Partial<VdpOption> {
    const saved = this.savedOptions.find(({ id }) => id === option.id);
    return { id: option.id, ...changesSince(saved && editedPart(saved), editedPart(option)) };
  }

  private tell(failure: Refused | Unknown, item = this.itemService.getInventoryItem()): void {
    this.itemService.tellNotSaved(failure, 'inventoryVdp.notSaved', item);
  }
}
