/*
 * Renders one record of the inventory performance grid: picture, model and price, then VIN and
 * mileage, then days on the lot and depreciation per day. The grid creates it by its class name,
 * and the record comes from the base cell. Missing values are handled in the template: without a
 * thumbnail a placeholder is shown, and days on the lot that are null or 0 read as not available.
 */
import { Component, computed, inject } from '@angular/core';
import { VexaService } from '@app/core/session/vexa/vexa.service';
import { LabelPipe } from '@app/core/translation/label.pipe';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import { BaseGridCellComponent } from '@app/ui/grid/view/table/base-grid-cell.component';
import { CustomCurrencyPipe } from '@app/ui/inputs/currency';
import { InventoryPerformanceRecord } from './inventory-performance-record';

/** One unit of the dealership's stock in three short lines. */
@Component({
  selector: 'inventory-performance-column-main',
  imports: [CustomCurrencyPipe, LabelPipe, TranslatePipe],
  template: `
    @if (record(); as unit) {
      <img alt="" [src]="unit.thumbnail || 'assets/images/car-placeholder2.svg'" />
      <div>
        <div class="name">
          <span>{{ unit.model }}</span>
          <span>{{ unit.retail_price | customCurrency: false }}</span>
        </div>
        <div>{{ unit.vin }} | {{ mileage() }}</div>
        <div>
          {{ 'dom' | label }} {{ unit.days_on_lot || ('na' | translate) }} |
          {{ 'depreciationAbbr' | label }} {{ unit.depreciation | customCurrency: false
          }}{{ 'widgets.perDay' | translate }}
        </div>
      </div>
    }
  `,
  styles: `
    :host {
      display: flex;
      gap: var(--space-2);
      align-items: center;
      padding: var(--space-1) 0;
      line-height: 16px;
    }

    img {
      flex: none;
      width: 56px;
      height: 42px;
      object-fit: contain;
    }

    div {
      flex: 1;
      min-width: 0;
    }

    .name {
      display: flex;
      justify-content: space-between;
      font-family: var(--font-medium);
    }
  `,
})
export class InventoryPerformanceColumnMainComponent extends BaseGridCellComponent<InventoryPerformanceRecord> {
  private readonly vexaService = inject(VexaService);

  /**
   * The user's dealer decides the unit: miles in the United States, kilometres elsewhere or when
   * no user is known. Without an odometer reading the result is null, which the template prints as
   * nothing after the bar. The record is passed on unchecked because the helper accepts a missing
   * one.
   */
  protected readonly mileage = computed(() =>
    InventoryPerformanceRecord._odometerDisplay(this.record(), this.vexaService.user),
  );
}
