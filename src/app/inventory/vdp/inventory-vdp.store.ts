import { DOCUMENT, Injectable, inject } from '@angular/core';
import { BaseStore } from '@app/core/base/base-store';
import { logError } from '@app/core/session/http/errors';
import { VexaService } from '@app/core/session/vexa/vexa.service';
import { UserScope } from '@app/core/state/user-scope';
import { TranslationService } from '@app/core/translation/translation.service';
import { replaceAt } from '@app/core/utils/lists';
import { deepClone, isEqualDeep } from '@app/core/utils/records';
import { NotificationService } from '@app/ui/notifications/notification.service';
import type { InventoryItem } from '@app/vehicle/inventory-item/inventory-item';
import { InventoryItemApi } from '@app/vehicle/inventory-item/inventory-item.api';
import { InventoryItemService } from '@app/vehicle/inventory-item/inventory-item.service';
import { InventoryOptionKind } from '@app/vehicle/inventory-item/inventory-option-kind';
import { VdpTemplatesApi } from '../templates/vdp-templates.api';
import { inventoryContentContainerId } from '../workflow/inventory-content-container-id';
import { InventoryVdpFormValue, InventoryVdpState } from './inventory-vdp-state';
import type { VdpOption } from './vdp-option';
import {
  type EditedItem,
  activeOf,
  combine,
  editedFacts,
  isOn,
  namesOf,
  oncePerName,
  replaceOptionInOptionsById,
  replaceOptionInOptionsByName,
} from './vdp-option-lists';
import { buildPreviewProps } from './vdp-preview-props';

type Id = VdpOption['id'];

interface Snapshot {
  vin: string;
  item: EditedItem;
  customOptions: VdpOption[];
}

/**
 * What is written about the open vehicle for the dealership's website. The texts and the chosen
 * options are the vehicle's own: each change goes to its store, and comes back from there.
 */
@Injectable({ providedIn: 'root' })
export class InventoryVdpStore extends BaseStore<InventoryVdpState> {
  private readonly api = inject(VdpTemplatesApi);
  private readonly itemApi = inject(InventoryItemApi);
  private readonly itemService = inject(InventoryItemService);
  private readonly notificationService = inject(NotificationService);
  private readonly translation = inject(TranslationService);
  private readonly document = inject(DOCUMENT);
  private readonly vexaService = inject(VexaService);
  private readonly userScope = inject(UserScope);

  /** From when the edit began. */
  private snapshot: Snapshot | null = null;

  constructor() {
    super(InventoryVdpState.create());
    this.userScope.onEnd(() => {
      this.snapshot = null;
      this.resetForNewUser();
    });
  }

  override init(): void {
    if (this.didInit) return;
    const vin$ = this.itemService.select$(({ invItem }) => invItem?.vin);
    this.takeUntilDestroyed(vin$).subscribe((vin) => {
      if (this.snapshot && this.snapshot.vin !== vin) this.endEditing();
    });
    this.takeUntilDestroyed(this.itemService.inventoryItem$).subscribe((item) => this.follow(item));
    super.init();
  }

  override setState(partial: Partial<InventoryVdpState>): InventoryVdpState | undefined {
    if (!partial.isEditMode) return super.setState(partial);
    this.takeSnapshot();
    return super.setState({
      invItemHasChanges: false,
      customOptionsHaveChanges: false,
      ...partial,
    });
  }

  setDescription(text: string | null): void {
    const item = this.itemService.getInventoryItem();
    if (!item) return;
    if ((item.vdp_description ?? null) !== text) {
      this.itemService.setPartialInvItem({ vdp_description: text });
    } else this.setState({ invItemHasChanges: this.hasChanged(item) });
  }

  /** A change at once, or who leaves in the middle of a word isn't asked. The text follows later. */
  noteTyping(text: string): void {
    const { vdp_description } = this.itemService.getInventoryItem() ?? {};
    if (text !== (vdp_description ?? '')) this.setState({ invItemHasChanges: true });
  }

  setChecked(name: string, isChecked: boolean): void {
    const options = this.itemOptions();
    this.setItemOptions(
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
    this.setItemOptions(replaceOptionInOptionsByName(option, this.itemOptions()));
  }

  selectAll(): void {
    const { allChromeOptionsAreChecked, chromeOptions, featuredOptionsByName } = this.state;
    if (this.state.isSavingInventoryItem) return;
    this.setItemOptions(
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
    await this.changeCustomOptions(async () => {
      const loaded = await this.api.fetchCustomOptions();
      return () => {
        const edited = this.getAllOptionsThatChanged();
        if (this.snapshot) this.snapshot.customOptions = deepClone(loaded);
        return edited.reduce<VdpOption[]>(
          (options, option) => replaceOptionInOptionsById(option, options),
          loaded,
        );
      };
    }, 'inventoryVdp.optionsNotLoaded');
  }

  async createCustomOptionByName(name: string): Promise<void> {
    const isSameItem = this.itemService.sameItem();
    await this.changeCustomOptions(async () => {
      const created = await this.api.createOption({ name });
      return () => {
        if (isSameItem()) this.setItemOptions([...this.itemOptions(), created]);
        return [...this.state.customOptions, created];
      };
    });
  }

  /** Kept for the next save, as is the one below. */
  setCustomOptionName(id: Id, name: string | null): void {
    const custom = this.state.customOptions.find((option) => option.id === id);
    if (!custom || !name?.trim()) return;
    const renamed = { ...custom, name };
    const options = this.itemOptions();
    const index = options.findIndex((option) => option.name === custom.name);
    this.setItemOptions(replaceAt(renamed, index, options));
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
    const withoutIt = (options: VdpOption[]) => options.filter((option) => option.id !== id);
    await this.changeCustomOptions(async () => {
      await this.api.archiveOption(id);
      return () => {
        if (this.snapshot) this.snapshot.customOptions = withoutIt(this.snapshot.customOptions);
        return withoutIt(this.state.customOptions);
      };
    });
  }

  cancelChanges(): void {
    const { snapshot } = this;
    this.endEditing();
    if (snapshot) {
      this.setState({ customOptions: snapshot.customOptions });
      // Whatever else of the vehicle was saved meanwhile stays.
      this.itemService.setPartialInvItem(snapshot.item);
    }
    this.scrollToTopOfInventoryWorkflow();
  }

  async saveInventoryItem(): Promise<void> {
    const item = this.itemService.getInventoryItem();
    if (!item || this.state.isSavingInventoryItem || this.state.isRenderingDescription) return;
    if (this.state.isLoadingCustomOptions) return;
    const isSameItem = this.itemService.sameItem();
    try {
      this.setState({ isLoadingCustomOptions: true });
      const saved = await this.saveCustomOptionsThatChanged();
      this.setState({ isLoadingCustomOptions: false, isSavingInventoryItem: true });
      if (saved.length > 0) {
        if (this.snapshot) this.snapshot.customOptions = deepClone(this.state.customOptions);
        await this.fetchCustomOptions();
      }
      // The user may have gone on to another vehicle: this one is saved all the same.
      const latest = (isSameItem() && this.itemService.getInventoryItem()) || item;
      const { vdp_description, options } = latest;
      // Nothing else: a price or photos from this screen may be older than the vehicle's own.
      await this.itemApi.patchInventoryItem(
        { vdp_description, options: oncePerName(options) },
        item.vin,
      );
      if (isSameItem()) {
        this.endEditing();
        this.scrollToTopOfInventoryWorkflow();
      }
    } catch (error) {
      this.tell('inventoryVdp.notSaved', error);
    } finally {
      this.setState({ isLoadingCustomOptions: false, isSavingInventoryItem: false });
    }
  }

  /** Those that are new, or differ from when the edit began. */
  getAllOptionsThatChanged(): VdpOption[] {
    const { snapshot } = this;
    if (!snapshot) return [];
    return this.state.customOptions.filter((option) => {
      const before = snapshot.customOptions.find(({ id }) => id === option.id);
      return !before || !isEqualDeep(editedPart(before), editedPart(option));
    });
  }

  saveCustomOptionsThatChanged(): Promise<VdpOption[]> {
    return Promise.all(
      this.getAllOptionsThatChanged().map((option) => this.api.updateOption(option)),
    );
  }

  scrollToTopOfInventoryWorkflow(): void {
    this.document.getElementById(inventoryContentContainerId)?.scrollTo({ top: 0 });
  }

  private follow(item: InventoryItem): void {
    this.setState({
      initialFormValue: InventoryVdpFormValue.create({ description: item.vdp_description ?? null }),
      invItemHasChanges: this.hasChanged(item),
      ...this.recalculateOptions(this.state.customOptions, item),
    });
  }

  private hasChanged(item: InventoryItem): boolean {
    const before = this.snapshot?.item;
    return !!before && !isEqualDeep(editedFacts(before), editedFacts(item));
  }

  private recalculateOptions(
    customOptions: VdpOption[],
    item: InventoryItem,
  ): Partial<InventoryVdpState> {
    const itemOptions = activeOf(item.options);
    const chromeOptions = item.choice_values?.options ?? [];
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
      customOptionsHaveChanges:
        !!this.snapshot &&
        !isEqualDeep(namesOf(customOptions), namesOf(this.snapshot.customOptions)),
      previewProps: buildPreviewProps(
        item,
        options,
        (texts, separator) => this.translation.compactJoin(texts, separator),
        this.vexaService.odometerUnits,
      ),
    };
  }

  private takeSnapshot(): void {
    const item = this.itemService.getInventoryItem();
    if (!item) return;
    const { vin, vdp_description = null, options } = item;
    this.snapshot = deepClone({
      vin,
      item: { vdp_description, options: oncePerName(options) },
      customOptions: this.state.customOptions,
    });
  }

  private endEditing(): void {
    this.snapshot = null;
    this.setState({ isEditMode: false, invItemHasChanges: false, customOptionsHaveChanges: false });
  }

  private itemOptions(): VdpOption[] {
    return this.itemService.getInventoryItem()?.options ?? [];
  }

  private setItemOptions(options: VdpOption[]): void {
    this.itemService.setPartialInvItem({ options: oncePerName(options) });
  }

  private optionOf(name: string): VdpOption {
    const option = this.state.combinedOptions.find((one) => one.name === name);
    if (!option) throw new Error(`Could not find option by name: ${name}.`);
    return option;
  }

  private setCustomOption(option: VdpOption): void {
    this.setCustomOptions(replaceOptionInOptionsById(option, this.state.customOptions));
  }

  private setCustomOptions(customOptions: VdpOption[]): void {
    const item = this.itemService.getInventoryItem();
    this.setState(item ? this.recalculateOptions(customOptions, item) : { customOptions });
  }

  private tell(failure: string, error: unknown): void {
    logError(error);
    this.notificationService.showErrorMessageOnInventory(failure);
  }

  /** `load` answers how the list looks then, since it may have been edited meanwhile. */
  private async changeCustomOptions(
    load: () => Promise<() => VdpOption[]>,
    failure = 'inventoryVdp.notSaved',
  ): Promise<void> {
    this.setState({ isLoadingCustomOptions: true });
    try {
      const list = await load();
      this.setCustomOptions(list());
    } catch (error) {
      this.tell(failure, error);
    } finally {
      this.setState({ isLoadingCustomOptions: false });
    }
  }
}

const editedPart = ({ name, archived, featured }: VdpOption) => ({
  name,
  isArchived: !!archived,
  isFeatured: !!featured,
});
