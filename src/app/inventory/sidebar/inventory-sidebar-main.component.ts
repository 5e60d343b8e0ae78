/*
 * Turns the current inventory item and the target trade price of the appraisal into a list of
 * labels and values, and draws a stats row for each entry. Both sources are signals read within
 * one computed, so the list is built anew when either changes. The values have been formatted by
 * the time they reach the template, which only translates the labels.
 */
import { Component, computed, inject } from '@angular/core';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import { numberDisplay } from '@app/core/utils/numbers';
import { CtaContentDirective } from '@app/trade/actions/column/cta-content.directive';
import { customCurrency } from '@app/ui/inputs/currency';
import { InventoryItemService } from '@app/vehicle/inventory-item/inventory-item.service';
import { AppraisalStore } from '@app/vehicle/record/store/appraisal.store';
import { InventorySidebarStatsRowComponent } from './inventory-sidebar-stats-row.component';

/** The landing view of an ordinary vehicle in stock: what it costs and should bring. */
@Component({
  selector: 'inventory-sidebar-main, inventory-sidebar-stats',
  imports: [InventorySidebarStatsRowComponent, TranslatePipe],
  template: `
    @for (row of rows(); track row.label) {
      <inventory-sidebar-stats-row
        [label]="row.label | translate"
        [value]="row.value"
        [bad]="row.bad"
      />
    }
  `,
})
export class InventorySidebarMainComponent extends CtaContentDirective {
  private readonly item = inject(InventoryItemService).item;
  /**
   * Stays null until the appraisal store reports that it has loaded, so a price from its initial
   * state is never shown as an appraised one.
   */
  private readonly appraisedPrice = inject(AppraisalStore).selectSignal(({ hasLoaded, pricing }) =>
    hasLoaded ? pricing.targetTrade : null,
  );

  protected readonly rows = computed(() => {
    const item = this.item();
    // Amounts come without decimals unless asked for; only the daily depreciation asks for two.
    const money = (amount: number | string | null | undefined, decimals = 0) =>
      customCurrency(amount, false, decimals);
    return [
      { label: 'stockNumber', value: item?.stock_number ?? '' },
      { label: 'dom', value: numberDisplay(item?.inventory_days) ?? '' },
      { label: 'retailListPrice', value: money(item?.retail_price) },
      { label: 'carCost', value: money(item?.cost) },
      { label: 'appraisedPrice', value: money(this.appraisedPrice()) },
      { label: 'dailyDepreciation', value: money(item?.depreciation, 2), bad: true },
      { label: 'reconditionCosts', value: money(item?.recon_fee), bad: true },
    ];
  });
}
