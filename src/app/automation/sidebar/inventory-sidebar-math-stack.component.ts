/*
 * Lists the offer's price, the vehicle's cost and the difference between them. The amounts are
 * read from the item and offer signals, so the rows follow a change of either, and a difference
 * below zero is marked as bad.
 */
import { Component, computed, inject } from '@angular/core';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import { injectMaOffer } from '@app/inventory/ma/inject-ma-offer';
import { InventorySidebarStatsRowComponent } from '@app/inventory/sidebar/inventory-sidebar-stats-row.component';
import { customCurrency } from '@app/ui/inputs/currency';
import { InventoryItemService } from '@app/vehicle/inventory-item/inventory-item.service';

/** What is left of an offer once the vehicle is paid for. */
@Component({
  selector: 'inventory-sidebar-math-stack',
  imports: [InventorySidebarStatsRowComponent, TranslatePipe],
  template: `
    <inventory-sidebar-stats-row
      [label]="'offerPrice' | translate"
      [value]="money(offer()?.offer_price)"
    />
    <inventory-sidebar-stats-row [label]="'carCost' | translate" [value]="money(item()?.cost)" />
    <inventory-sidebar-stats-row
      class="result"
      [label]="'estimatedProfit' | translate"
      [value]="profit()"
      [bad]="estimatedProfit() < 0"
    />
  `,
  styles: `
    .result {
      font-size: var(--text-large);
    }
  `,
})
export class InventorySidebarMathStackComponent {
  protected readonly item = inject(InventoryItemService).item;
  protected readonly offer = injectMaOffer();

  protected readonly estimatedProfit = computed(() => {
    const [item, offer] = [this.item(), this.offer()];
    // A missing price or cost counts as 0, and Number() also takes a cost given as text: 21,500
    // less '22000' makes -500. Unless both item and offer are there the result is 0, so that half
    // the data never shows as a loss.
    return item && offer ? (offer.offer_price ?? 0) - Number(item.cost ?? 0) : 0;
  });
  /** A loss must not look like a profit. */
  protected readonly profit = computed(() => customCurrency(this.estimatedProfit(), 'minusOnly'));

  protected money(amount: number | string | null | undefined): string {
    return customCurrency(amount, false);
  }
}
