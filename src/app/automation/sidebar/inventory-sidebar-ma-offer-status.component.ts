/*
 * Derives from the current offer what its template can show: a title with its progress, a step,
 * the guidebook's label and trims, and the text for a cancellation. These are computed signals, so
 * they follow the offer without any call to refresh them. Actions go the other way: a chosen
 * guidebook trim is written into the offer that the offer service holds, and acceptance is left to
 * the sale service, whose running state comes back as isProcessing.
 */
import { Component, computed, inject } from '@angular/core';
import { RuleGuidebookChoices } from '@app/automation/rules/model/choices';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import { TranslationComponent } from '@app/core/translation/translation.component';
import { injectMaOffer } from '@app/inventory/ma/inject-ma-offer';
import { InventoryWorkflowStateService } from '@app/inventory/workflow/inventory-workflow-state.service';
import { MaOfferService } from '@app/trade/automated-offers/ma-offer.service';
import {
  MaOfferStates,
  MaSellingOfferCancelledReasons as Reasons,
} from '@app/trade/automated-offers/model/ma-offer';
import { DateInFormPipe } from '@app/ui/display/date-in-form.pipe';
import { PillButtonComponent } from '@app/ui/buttons/pill-button.component';
import { SimpleSpinnerComponent } from '@app/ui/display/simple-spinner.component';
import { SelectInputComponent } from '@app/ui/forms/inputs/select-input.component';
import { CustomCurrencyPipe } from '@app/ui/inputs/currency';
import { InventoryItemService } from '@app/vehicle/inventory-item/inventory-item.service';
import { AutomationSaleService } from './automation-sale.service';
import { InventorySidebarMaOfferStatusFormComponent } from './inventory-sidebar-ma-offer-status-form.component';

const { PENDING, ACCEPTED, PROCESSING, COMPLETED, CANCELLED } = MaOfferStates;

/**
 * A state without an entry has no head, and neither has a missing offer, which is looked up as ''.
 * Progress goes up to 100, where cancelled and completed offers both stand because both are over.
 */
const HEADS: Partial<Record<string, { title: string; progress: number }>> = {
  [PENDING]: { title: 'ma.selling.title.pending', progress: 0 },
  [ACCEPTED]: { title: 'ma.selling.title.accepted', progress: 30 },
  [PROCESSING]: { title: 'ma.selling.title.processing', progress: 80 },
  [COMPLETED]: { title: 'ma.selling.title.complete', progress: 100 },
  [CANCELLED]: { title: 'ma.selling.title.cancelled', progress: 100 },
};

/**
 * The full Record makes the compiler ask for a text as soon as a reason is added to the enum.
 */
const CANCELLATIONS: Record<Reasons, string> = {
  [Reasons.AUCTION]: 'ma.selling.cancelled.by_auction',
  [Reasons.CONDITION_ADJUSTMENT]: 'ma.selling.cancelled.message.cond_adj',
  [Reasons.RULE_MISS]: 'ma.selling.cancelled.message.rule_miss',
  [Reasons.BY_SELLER]: 'ma.selling.cancelled.message.by_seller',
  [Reasons.GUIDEBOOK_TRIM]: 'ma.selling.cancelled.message.book_trim',
};

/** How an automated sale stands, and what its seller can do next. */
@Component({
  selector: 'inventory-sidebar-ma-offer-status',
  imports: [
    CustomCurrencyPipe,
    DateInFormPipe,
    InventorySidebarMaOfferStatusFormComponent,
    PillButtonComponent,
    SelectInputComponent,
    SimpleSpinnerComponent,
    TranslatePipe,
    TranslationComponent,
  ],
  templateUrl: './inventory-sidebar-ma-offer-status.component.html',
  styleUrl: './inventory-sidebar-ma-offer-status.component.scss',
})
export class InventorySidebarMaOfferStatusComponent {
  private readonly offerService = inject(MaOfferService);
  private readonly sale = inject(AutomationSaleService);

  protected readonly offer = injectMaOffer();
  protected readonly isSelling = inject(InventoryWorkflowStateService).isSelling;
  protected readonly inventoryItem = inject(InventoryItemService).item;
  protected readonly isProcessing = this.sale.isRunning;

  protected readonly States = MaOfferStates;
  protected readonly Reasons = Reasons;
  protected readonly placeholder = { id: null, label: 'ma.selling.select' };
  protected readonly timeFormat = 'MM/dd/yyyy HH:mm:ss';

  protected readonly head = computed(() => HEADS[this.offer()?.state ?? '']);
  /**
   * Buyers get null, as the steps are counted for the seller alone.
   */
  protected readonly step = computed(() =>
    this.isSelling() ? MaOfferService.getStepNumberFromState(this.offer()?.state) : null,
  );
  /**
   * Labels are looked up by text, so a numeric id is converted first. Where no label is found, the
   * guidebook is an empty text and not undefined.
   */
  protected readonly guidebook = computed(() => {
    const id = this.offer()?.offer_price_info?.pricing_guidebook;
    return { guidebook: RuleGuidebookChoices.getLabelById(String(id)) ?? '' };
  });
  /**
   * A trim is its own id, so the value that setGuidebookTrim() receives is the trim's text.
   * Without guidebook data the list is empty.
   */
  protected readonly guidebookTrimOptions = computed(() =>
    (this.offer()?.offer_price_info?.pricing_guidebook_data ?? []).map(({ trim }) => ({
      id: trim,
      label: trim,
    })),
  );
  protected readonly cancellation = computed(() => {
    const reason = this.offer()?.cancelled_reason;
    return reason ? CANCELLATIONS[reason] : undefined;
  });

  /** Goes along when the offer is accepted. */
  protected setGuidebookTrim(trim: string | null): void {
    // Without an offer there is nothing to write the trim into, and the choice is dropped.
    const { offer } = this.offerService;
    if (!offer) return;
    // Copies the price info and replaces one field, so the rest of it survives. If there was none,
    // the new object holds just the trim.
    const offer_price_info = { ...offer.offer_price_info, pricing_guidebook_trim: trim };
    this.offerService.setOfferObjectFromJson({ ...offer, offer_price_info });
  }

  protected acceptOffer(): void {
    void this.sale.acceptOffer();
  }
}
