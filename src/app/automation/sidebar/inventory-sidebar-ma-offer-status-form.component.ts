/*
 * Shows one select per sale detail and, unless the controls are disabled, buttons that complete or
 * cancel the sale. A choice goes through change() to save(), directly or by way of a setter, and
 * save() patches the vehicle in stock and reports a failure in a dialog. The list of details being
 * saved is shared by all of this: it puts a spinner beside the label, locks the select concerned
 * and holds back both buttons. The trim is shown from a local signal, so it can change ahead of
 * the reply and go back when saving fails.
 */
import { Component, computed, inject, input, linkedSignal, signal } from '@angular/core';
import { outputFromObservable, toObservable } from '@angular/core/rxjs-interop';
import { logError } from '@app/core/session/http/errors';
import { textOfFailure } from '@app/core/session/http/outcome';
import { TranslationComponent } from '@app/core/translation/translation.component';
import { sameStill } from '@app/core/utils/still';
import { injectMaOffer } from '@app/inventory/ma/inject-ma-offer';
import { InventoryWorkflowStateService } from '@app/inventory/workflow/inventory-workflow-state.service';
import { injectRemedies } from '@app/trade/actions/column/inject-remedies';
import { CtaActionValue } from '@app/trade/actions/engine/cta-action-value';
import { CtaActionsService } from '@app/trade/actions/engine/cta-actions.service';
import { CtaErrorsService } from '@app/trade/actions/engine/cta-errors.service';
import { MaOfferService } from '@app/trade/automated-offers/ma-offer.service';
import { PillButtonComponent } from '@app/ui/buttons/pill-button.component';
import { SimpleSpinnerComponent } from '@app/ui/display/simple-spinner.component';
import { SelectInputComponent } from '@app/ui/forms/inputs/select-input.component';
import { flag } from '@app/ui/input-transforms';
import { ErrorsListComponent } from '@app/ui/inputs/errors-list.component';
import type { InventoryItem } from '@app/vehicle/inventory-item/inventory-item';
import { InventoryItemService } from '@app/vehicle/inventory-item/inventory-item.service';
import { sameGid } from '@app/vehicle/record/model/loose';
import { AppraisalDataService } from '@app/vehicle/record/opening/appraisal-data.service';
import { AppraisalStore } from '@app/vehicle/record/store/appraisal.store';
import { AppraisalReadOnlyService } from '@app/vehicle/record/store/read-only.service';
import { VehicleTrimsService } from '@app/vehicle/record/store/vehicle-trims.service';
import { AutomationSaleService } from './automation-sale.service';
import { type SaleDetail, TITLES, saleDetailRows } from './sale-details';
import { injectErrorDialog, reasonOf } from './show-offer-error';

/** Details that the seller corrects before the sale, which is confirmed or cancelled below them. */
@Component({
  selector: 'inventory-sidebar-ma-offer-status-form',
  imports: [
    ErrorsListComponent,
    PillButtonComponent,
    SelectInputComponent,
    SimpleSpinnerComponent,
    TranslationComponent,
  ],
  template: `
    @for (row of rows(); track row.detail) {
      <div class="label">
        @if (isSaving(row.detail)) {
          <translation [t]="row.updating" />
          <simple-spinner [diameter]="12" />
        } @else {
          <translation [t]="row.label" />
        }
      </div>
      <select-input
        [aria-label]="row.label"
        [defaultOption]="row.hasPlaceholder ? placeholder : null"
        [disabled]="controlsDisabled() || isSaving(row.detail)"
        [options]="row.options"
        [value]="row.value"
        (onChange)="change(row.detail, $event)"
      />
    }
    @if (errorsState().errors.length) {
      <errors-list
        label="ma.selling.error.minSellingRequirements"
        [errors]="errorsState().errors"
        [errorsListClickActions]="remedies"
      />
    }
    @if (!controlsDisabled()) {
      <pill-button
        isBoxy
        label="ma.selling.inspectedAndCompleteSale"
        [disabled]="disableCompleteSale()"
        (onClick)="completeSale()"
      />
      <pill-button
        isBoxy
        flavorKey="lightBlueBorderBlackText"
        label="ma.selling.cancelOffer"
        [disabled]="disableCancelOffer()"
        (onClick)="cancelOffer()"
      />
    }
  `,
  styles: `
    :host {
      display: grid;
      gap: var(--space-1);
    }

    .label {
      display: flex;
      gap: var(--space-2);
      align-items: center;
      margin-top: var(--space-2);
      color: var(--color-gray);
      font-size: var(--text-small);
    }

    errors-list,
    pill-button {
      margin-top: var(--space-3);
    }
  `,
})
export class InventorySidebarMaOfferStatusFormComponent {
  readonly controlsDisabled = input(false, { transform: flag });

  private readonly actionsService = inject(CtaActionsService);
  private readonly appraisalStore = inject(AppraisalStore);
  private readonly dataService = inject(AppraisalDataService);
  private readonly itemService = inject(InventoryItemService);
  private readonly offerService = inject(MaOfferService);
  private readonly sale = inject(AutomationSaleService);
  private readonly displayErrorMessage = injectErrorDialog();

  /**
   * The observable emits from an effect, so a state that flips and flips back before effects run
   * is not passed on.
   */
  readonly processingStateChanged = outputFromObservable(toObservable(this.sale.isRunning));

  private readonly offer = injectMaOffer();
  private readonly item = this.itemService.item;
  private readonly trims = this.appraisalStore.selectSignal(({ trims }) => trims);
  private readonly isSelling = inject(InventoryWorkflowStateService).isSelling;
  private readonly isReadOnly = inject(AppraisalReadOnlyService).isReadOnly;
  protected readonly errorsState = inject(CtaErrorsService).selectSignal((state) => state);

  private readonly offeredGid = computed(() => this.offer()?.guid);
  /**
   * Can be written, yet falls back to the offer's trim as soon as offeredGid changes. A pick made
   * here lasts until then; an offer replaced by one with the same guid leaves it alone.
   */
  private readonly selectedGid = linkedSignal(this.offeredGid);
  /**
   * A list, because the other selects stay usable while one detail is saved. Two saves at once
   * give ['transmission', 'drivetrain'], and each entry goes when its own work settles.
   */
  private readonly saving = signal<readonly SaleDetail[]>([]);

  protected readonly placeholder = { id: null, label: 'ma.selling.select' };
  protected readonly remedies = injectRemedies();

  protected readonly disableCancelOffer = computed(() => this.saving().length > 0);
  /**
   * Needs a transmission, a drivetrain and a fuel type, and no save under way. Cylinders and title
   * are not asked for here, and without an item the button stays disabled.
   */
  protected readonly disableCompleteSale = computed(() => {
    const item = this.item();
    const isComplete = !!item?.transmission && !!item.drivetrain && !!item.fuel_type;
    return this.sale.isRunning() || this.saving().length > 0 || !isComplete;
  });

  protected readonly rows = computed(() =>
    saleDetailRows({
      item: this.item(),
      gid: this.selectedGid(),
      trims: this.trims(),
      isSelling: this.isSelling(),
    }),
  );

  constructor() {
    inject(VehicleTrimsService).fetchMissing();
  }

  protected isSaving(detail: SaleDetail): boolean {
    return this.saving().includes(detail);
  }

  /**
   * A null id is saved as null for each detail but the trim, where setGid() just empties the
   * select.
   */
  protected async change(detail: SaleDetail, id: string | null): Promise<void> {
    if (detail === 'guid') await this.setGid(id);
    else if (detail === 'title_present') await this.setTitlePresent(id);
    else if (detail === 'engine_cylinders') {
      // The select gives text and the field takes a number, so '6' is saved as 6. Null is kept
      // apart because Number(null) would be 0.
      await this.save(detail, { engine_cylinders: id === null ? null : Number(id) });
    } else await this.save(detail, { [detail]: id });
  }

  /**
   * Validity is read after the action has been handed over, so errors that this call sets at once
   * already count. If the second look fails, that is only logged.
   */
  protected completeSale(): void {
    this.actionsService.handleSelectedAction(CtaActionValue.MarketplaceAutomationCompleteSale);
    const id = this.offer()?.id;
    // Nobody needs to add what a sale lacks that has run out.
    if (id && !this.errorsState().isValid) this.sale.lookAgain(id).catch(logError);
  }

  protected cancelOffer(): void {
    void this.sale.cancelOffer();
  }

  /**
   * The pick shows at once and is taken back if it can't be saved.
   */
  private async setGid(gid: string | null): Promise<void> {
    // Read before the signal is set, or the way back would lead to the new trim.
    const before = this.selectedGid();
    this.selectedGid.set(gid);
    if (!gid) return;
    // Taken before the first wait. By the time a save fails another vehicle may be open, and its
    // trim must not be overwritten with the old one of this vehicle.
    const isSameItem = this.itemService.sameItem();
    // Held on to and passed to save(), whose default would be whatever item is current when the
    // callback finally runs.
    const item = this.item();
    const styles = item?.choice_values?.chrome_style ?? [];
    // The style goes along only if the item's own choices know the gid. Otherwise the spread adds
    // nothing and the patch holds the guid alone.
    const style = styles.find((entry) => sameGid(entry.gid, gid))?.chrome_style;
    const save = () => this.save('guid', { guid: gid, ...(style && { style }) }, item);
    // A closed appraisal keeps its trim, and its prices: the vehicle is corrected all the same.
    const isAppraised = this.isReadOnly() || sameGid(gid, this.appraisalStore.getAppraisal().gid);
    // With an open appraisal on another trim, the patch is a callback of the trim change. The
    // outer whileSaving() locks the select from the start, not just once the patch is sent.
    const isSaved = isAppraised
      ? await save()
      : await this.whileSaving('guid', () => this.dataService.setNewTrimByGid(gid, save));
    if (!isSaved && isSameItem()) this.selectedGid.set(before);
  }

  private async setTitlePresent(id: string | null): Promise<void> {
    // Ids '1', '0' and '2' become true, false and null. An id without an entry becomes null too.
    const title_present = TITLES.find((title) => title.id === id)?.title_present ?? null;
    const isSameOffer = sameStill(() => this.offerService.offer?.id);
    const isSaved = await this.save('title_present', { title_present });
    // Read again after the wait, so that changes made to the offer meanwhile are kept. If another
    // offer has taken its place, nothing is written.
    const { offer } = this.offerService;
    if (!isSaved || !offer || !isSameOffer()) return;
    // The offer holds the flag itself and again in its inventory item. Both copies get the new
    // value, or they would contradict each other.
    const inventory_item = { ...offer.inventory_item, title_present };
    this.offerService.setOfferObjectFromJson({ ...offer, title_present, inventory_item });
  }

  /**
   * True means that the patch was taken. Without an item it answers false at once, with no request
   * and no dialog.
   */
  private async save(
    detail: SaleDetail,
    change: Partial<InventoryItem>,
    item = this.item(),
  ): Promise<boolean> {
    if (!item) return false;
    return this.whileSaving(detail, async () => {
      const outcome = await this.itemService.patchInventoryItem(change, item);
      if (outcome.kind === 'taken') return true;
      const text = textOfFailure(outcome, 'ma.selling.error.saveDetail');
      // Awaited inside whileSaving(), so the select stays locked until the dialog closes, and a
      // trim is put back only after that. Only a refusal adds a reason to the text.
      await this.displayErrorMessage(
        text,
        outcome.kind === 'refused' ? reasonOf(outcome.error) : '',
      );
      return false;
    });
  }

  private async whileSaving<T>(detail: SaleDetail, work: () => Promise<T>): Promise<T> {
    this.saving.update((details) => [...details, detail]);
    try {
      return await work();
    } finally {
      // Runs when the work throws as well; an entry left behind would lock its select and both
      // buttons. The filter makes a new array, since a signal takes the same reference for no
      // change.
      this.saving.update((details) => details.filter((one) => one !== detail));
    }
  }
}
