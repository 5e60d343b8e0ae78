/*
 * Works out the texts of the vehicle header from two sources, the inventory item and the
 * marketplace offer. The workflow's mode chooses between them: the main view shows the item's own
 * price and cover photo, the others the price of the offer and no cover. All of it is computed
 * from signals, so it follows when the item, the offer or the mode changes.
 */
import { Component, computed, inject } from '@angular/core';
import { VexaService } from '@app/core/session/vexa/vexa.service';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import { milesDisplay, numberDisplay } from '@app/core/utils/numbers';
import { joinNonEmpty } from '@app/core/utils/texts';
import { MaOfferStates } from '@app/trade/automated-offers/model/ma-offer';
import { customCurrency } from '@app/ui/inputs/currency';
import { InventoryItemService } from '@app/vehicle/inventory-item/inventory-item.service';
import { injectMaOffer } from '../ma/inject-ma-offer';
import { InventoryWorkflowStateService } from '../workflow/inventory-workflow-state.service';

/** Which vehicle it is, how long it has stood, and its price. */
@Component({
  selector: 'inventory-header',
  imports: [TranslatePipe],
  templateUrl: './inventory-header.component.html',
  styleUrl: './inventory-header.component.scss',
})
export class InventoryHeaderComponent {
  private readonly workflow = inject(InventoryWorkflowStateService);
  private readonly offer = injectMaOffer();
  private readonly vexaService = inject(VexaService);
  protected readonly item = inject(InventoryItemService).item;

  protected readonly name = computed(() => {
    const item = this.item();
    return joinNonEmpty([item?.year, item?.make, item?.model], ' ');
  });
  /** Offers have a strip of photos above. */
  protected readonly cover = computed(() => {
    const photos = this.item()?.inventory_images ?? [];
    // The first photo marked with 1 wins, or else the first of the list. Without photos this is
    // undefined, and so is the address below.
    const cover = photos.find(({ coverImage }) => coverImage === 1) ?? photos[0];
    return this.workflow.isMain() ? cover?.thum_img : null;
  });
  /**
   * Facts without a value drop out. The filter sees the formatted texts, not the numbers behind
   * them, except for the stock number, which comes as it is.
   */
  protected readonly facts = computed(() => {
    const item = this.item();
    return [
      { label: 'inventoryItem.stockNumber', value: item?.stock_number },
      { label: 'mileage', value: milesDisplay(item?.odometer, this.vexaService.odometerUnits) },
      { label: 'dom', value: numberDisplay(item?.inventory_days) },
      { label: 'inventoryItem.depreciationPerDay', value: dollars(item?.depreciation, 2) },
    ].filter(({ value }) => value);
  });
  /**
   * Label and amount are chosen together. Outside the main view, buying is asked first; what
   * remains is selling, where a PENDING offer reads as an offer and one in another state as a
   * price.
   */
  protected readonly price = computed(() => {
    if (this.workflow.isMain()) {
      return { label: 'retailListPrice', amount: dollars(this.item()?.retail_price) };
    }
    const offer = this.offer();
    const amount = dollars(offer?.offer_price);
    if (this.workflow.isBuying()) return { label: 'ma.buying.price', amount };
    const isPending = offer?.state === MaOfferStates.PENDING;
    return { label: isPending ? 'ma.selling.offer' : 'ma.selling.price', amount };
  });
}

/**
 * Passes 0 decimals unless told otherwise, as the depreciation does with 2. It may stand below the
 * class because the computed values call it only when they are read.
 */
const dollars = (amount: number | null | undefined, decimals = 0) =>
  customCurrency(amount, false, decimals);
