/*
 * Shows the facts of the open vehicle section by section and lets the user edit them together as
 * one draft. The held item flows into the draft, the inputs write to the draft field by field, and
 * saving sends the changed fields to the item service. Whether editing is on is kept in the
 * workflow state, while the typed values are kept in a draft provided in root, which therefore
 * outlives this component. Reading mode takes its values from the held item, except for the total,
 * which is worked out from the draft. Cancelling and a completed save leave editing by the same
 * path.
 */
import {
  Component,
  ElementRef,
  Injector,
  afterNextRender,
  computed,
  effect,
  inject,
  signal,
  untracked,
} from '@angular/core';
import { ChoiceUtils } from '@app/core/common/choices';
import { NavService } from '@app/core/navigation/nav.service';
import { VexaService } from '@app/core/session/vexa/vexa.service';
import { LabelPipe } from '@app/core/translation/label.pipe';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import { TranslationService } from '@app/core/translation/translation.service';
import { dateDisplay, toApiDate } from '@app/core/utils/dates';
import { milesDisplay, numberWithUnits, toNumberOrNull } from '@app/core/utils/numbers';
import { phoneDisplay, toStringOrNull } from '@app/core/utils/texts';
import { PillButtonComponent } from '@app/ui/buttons/pill-button.component';
import { CurrencyInputComponent } from '@app/ui/forms/inputs/currency-input.component';
import { DateInputComponent } from '@app/ui/forms/inputs/date-input.component';
import { NumberInputComponent } from '@app/ui/forms/inputs/number-input.component';
import { SelectInputComponent } from '@app/ui/forms/inputs/select-input.component';
import { TextAreaComponent } from '@app/ui/forms/inputs/text-area.component';
import { isFormUnsent } from '@app/ui/forms/base/unsent-fields';
import { TextInputComponent } from '@app/ui/forms/inputs/text-input.component';
import { BrontIconComponent } from '@app/ui/icons/bront-icon.component';
import { customCurrency } from '@app/ui/inputs/currency';
import { NotificationService } from '@app/ui/notifications/notification.service';
import { InventoryItemUtils } from '@app/vehicle/inventory-item/inventory-item-utils';
import { InventoryItemService } from '@app/vehicle/inventory-item/inventory-item.service';
import { pick } from 'lodash-es';
import { InventoryWorkflowStateService } from '../workflow/inventory-workflow-state.service';
import { InventoryDetailsSaveCancelBarComponent } from './inventory-details-save-cancel-bar.component';
import { InventoryOverviewAppraisalNotesComponent } from './inventory-overview-appraisal-notes.component';
import { InventoryOverviewItemComponent } from './inventory-overview-item.component';
import { OverviewDraft } from './overview-draft';
import {
  COLOR_NAMES,
  type DetailsDraft,
  EDITABLE_FIELDS,
  type EditableField,
  type EditableRow,
  OVERVIEW_SECTIONS,
  type OverviewRow,
} from './overview-fields';

/** The vehicle's details, to be read or edited as a whole. */
@Component({
  selector: 'inventory-overview',
  imports: [
    BrontIconComponent,
    CurrencyInputComponent,
    DateInputComponent,
    InventoryDetailsSaveCancelBarComponent,
    InventoryOverviewAppraisalNotesComponent,
    InventoryOverviewItemComponent,
    NumberInputComponent,
    PillButtonComponent,
    SelectInputComponent,
    TextAreaComponent,
    TextInputComponent,
    LabelPipe,
    TranslatePipe,
  ],
  templateUrl: './inventory-overview.component.html',
  styleUrl: './inventory-overview.component.scss',
})
export class InventoryOverviewComponent {
  private readonly element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private readonly injector = inject(Injector);
  private readonly itemService = inject(InventoryItemService);
  private readonly navService = inject(NavService);
  private readonly notificationService = inject(NotificationService);
  private readonly translation = inject(TranslationService);
  private readonly vexaService = inject(VexaService);
  private readonly workflow = inject(InventoryWorkflowStateService);
  private readonly state = this.workflow.selectSignal((state) => state);

  protected readonly sections = OVERVIEW_SECTIONS;
  protected readonly item = this.itemService.item;
  /**
   * Follows the workflow's flag rather than one of its own, so whatever else changes that flag
   * opens or closes editing here too.
   */
  protected readonly isEditing = computed(() => !this.state().vehicleDetailsReadOnly);
  protected readonly isSaving = signal(false);
  /** The page's own bar names the vehicle in the dealership's inventory, that of an offer doesn't. */
  protected readonly isMain = this.workflow.isMain;
  /**
   * With a name and a day this reads like "Smith Motors on" and the day; with a name alone, the
   * name and the text for an unknown date. With a day alone it starts with the text for an unknown
   * location. With neither, the empty result of dateDisplay is returned as it is.
   */
  protected readonly sourceLine = computed(() => {
    const { source_name, purchased_date } = this.item() ?? {};
    const day = dateDisplay(purchased_date);
    const text = (key: string) => this.translation.translate(key);
    if (source_name)
      return `${source_name} ${day ? `${text('on')} ${day}` : text('onUnknownDate')}`;
    return day && `${text('unknownLocationOn')} ${day}`;
  });

  /** A copy: whoever else shows the item must not see what is half typed. */
  private readonly edited = inject(OverviewDraft);
  protected readonly draft = this.edited.value;

  constructor() {
    // The name has to be the one OverviewDraft hands to its base class, or a form left unsent
    // would not be recognised here. Opening comes before the check for changes below, which looks
    // at the state the draft is in afterwards.
    if (isFormUnsent('inventory-overview')) this.edited.open(this.heldDetails());
    // The draft may still hold changes from an earlier visit to this page. Without this step they
    // would exist while the page shows the details as read-only.
    if (this.edited.hasChanges()) this.workflow.setVehicleDetailsReadOnly(false);
    // Whoever adds to a cost goes on from what colleagues have made of it.
    effect(() => {
      // Runs again when the item changes or a save ends. It pauses during a save so that the draft
      // does not follow a half-finished exchange before save() has told it what was sent. The
      // untracked call keeps the draft's own signals from becoming triggers, which could otherwise
      // rerun this on typing.
      if (this.item() && !this.isSaving()) untracked(() => this.edited.follow(this.heldDetails()));
    });
  }

  protected editDetails(): void {
    this.workflow.setVehicleDetailsReadOnly(false);
    // The inputs appear with the render that follows the flag, so the focus is requested for after
    // it. It goes to the first enabled input or select; a text area is not considered.
    this.focusNext('.sections :is(input, select):enabled');
  }

  protected set(field: EditableField, value: unknown): void {
    this.edited.set({ [field]: value });
  }

  protected textOf({ field, isName }: EditableRow): string {
    // Inputs get an empty string for a missing value. Color names are held in English and
    // translated for the input, and setText does the reverse.
    const text = toStringOrNull(this.draft()[field]) ?? '';
    return isName ? this.translation.translate(text) : text;
  }

  protected setText({ field, isName }: EditableRow, text: string): void {
    // Compares the typed text with the user's word for each known color, ignoring case and outer
    // spaces. If that word for "Red" is "Rojo", typing "rojo " stores "Red". A color that is not
    // in the list, such as "Teal", is stored exactly as typed, as is the text of a row without
    // isName.
    const isTyped = (name: string) =>
      this.translation.translate(name).toLowerCase() === text.trim().toLowerCase();
    const name = isName && COLOR_NAMES.find(isTyped);
    this.set(field, name || text);
  }

  /** What is typed meanwhile stays, to be saved in its turn. */
  protected async save(): Promise<void> {
    // A second click during a running save does nothing, so the same changes are not sent twice.
    if (this.isSaving()) return;
    // Taken before the wait, because the draft can change while the request runs. The draft is
    // later told of exactly this state, which lets it tell saved values from newer ones.
    const sent = this.draft();
    // The spread passes on a copy, so the conversion cannot add, replace or remove fields in the
    // object the draft returned.
    const changes = InventoryItemUtils.convertEmptyStringFields({ ...this.edited.changes() });
    if (Object.keys(changes).length > 0) {
      // Called before the wait to remember the current vehicle; the function it returns is asked
      // afterwards whether that vehicle is still the open one.
      const isSameItem = this.itemService.sameItem();
      this.isSaving.set(true);
      const isSaved = await this.itemService.save(changes, 'inventoryItem.notSaved');
      this.isSaving.set(false);
      // After a refused save, or when another vehicle has been opened meanwhile, the draft is not
      // marked as saved and editing is not ended from here. The saving flag has already dropped,
      // so a refused save can be tried again.
      if (!isSaved || !isSameItem()) return;
      this.edited.saved(sent, this.heldDetails());
      this.notificationService.showSuccessMessageOnInventory('inventoryItem.saved');
    }
    // Reached without a request if nothing was changed, and then editing simply ends without a
    // message. After a save it ends only if nothing new was typed during the request.
    if (!this.edited.hasChanges()) this.endEditing();
  }

  protected cancel(): void {
    this.endEditing();
  }

  protected goToInventoryItem(): void {
    void this.navService.goToInventoryDetail(this.item()?.vin ?? '');
  }

  /**
   * Rows name a list by its key, and the entries come from the vehicle's own choice_values. A row
   * without a key passes undefined on, as does a vehicle without such a list.
   */
  protected choicesOf({ choices }: OverviewRow) {
    return ChoiceUtils.fromStrings(choices && this.item()?.choice_values?.[choices]);
  }

  protected amountOf(field: EditableField): number | null {
    return toNumberOrNull(this.draft()[field]);
  }

  protected displayOf(row: OverviewRow): unknown {
    const item = this.item();
    if (!item) return null;
    switch (row.control) {
      case 'amount':
        // Zero, null and an empty string all become 0 and skip the currency format, so the result
        // is then the number 0; 12500 comes back as formatted text.
        return Number(item[row.field]) && customCurrency(item[row.field], false);
      // This case and the one for the day read a fixed field instead of row.field, which fits as
      // long as one row uses each of these controls. A second row of either kind would show the
      // wrong value.
      case 'pounds':
        return (
          item.weight &&
          numberWithUnits(item.weight, ` ${this.translation.translate('inventoryItem.pounds')}`)
        );
      case 'day':
        return dateDisplay(item.purchased_date);
      // Rows without a control are the fixed ones; this case also narrows the type of the field
      // for the call.
      case undefined:
        return this.displayOfFixed(row.field);
      case 'choice':
        return this.translation.translate(item[row.field] as string | null);
      // The phone pattern wants exactly ten digits and nothing else, so a number with dashes or a
      // leading plus sign is shown as it was written.
      case 'text':
        if (row.isName) return this.translation.translate(item[row.field] as string);
        // What somebody wrote otherwise, such as with an extension, stays so.
        return row.field === 'source_phone' && /^\d{10}$/.test(item.source_phone ?? '')
          ? phoneDisplay(item.source_phone)
          : item[row.field];
      default:
        return item[row.field];
    }
  }

  protected setDay(field: EditableField, moment: string | null): void {
    this.set(field, toApiDate(moment));
  }

  private displayOfFixed(field: (OverviewRow & { control?: never })['field']): unknown {
    const item = this.item();
    switch (field) {
      case 'odometer':
        return milesDisplay(item?.odometer, this.vexaService.odometerUnits);
      case 'total':
        // Reckoned from the draft and not from the item, so the total moves along while costs are
        // being typed.
        return customCurrency(this.workflow.getTotalCarCost(this.draft()), false);
      case 'engine_cylinders':
        // Borrows the label that the choices use for this number by building a list of one. A
        // missing number gives an empty list, and the optional access copes with there being no
        // first choice.
        return InventoryItemUtils.createCylindersChoices(
          item?.engine_cylinders == null ? [] : [item.engine_cylinders],
        )[0]?.label;
      case 'title_present':
        // A missing value means nobody has said, which must stay distinct from false: false is
        // shown as pending, null as nothing.
        if (item?.title_present == null) return null;
        return this.translation.translate(
          item.title_present ? 'inventoryItem.titleInHand' : 'inventoryItem.titlePending',
        );
    }
  }

  private endEditing(): void {
    // Unsaved values have to go as well as the flag, since the constructor turns editing on again
    // whenever it finds changes in the draft.
    this.edited.discard();
    this.workflow.setVehicleDetailsReadOnly(true);
    this.focusNext('header pill-button button');
  }

  /** The button that had the focus is gone. */
  private focusNext(selector: string): void {
    const write = () =>
      this.element.querySelector<HTMLElement>(selector)?.focus({ preventScroll: true });
    // Called from event handlers and after a wait, where there is no injection context, hence the
    // explicit injector. The lookup happens after rendering, and a selector that matches nothing
    // leaves the focus alone.
    afterNextRender({ write }, { injector: this.injector });
  }

  private heldDetails(): DetailsDraft {
    // Builds a new object with just the editable fields, so setting a field in the draft does not
    // write to the held item. Without an item, pick returns an empty object.
    return pick(this.itemService.getInventoryItem(), EDITABLE_FIELDS);
  }
}
