import { Component } from '@angular/core';
import { BaseMobileRowDirective } from '@app/ui/grid/view/tiles/base-mobile-row.directive';
import { MobileRowShellComponent } from '@app/ui/grid/view/tiles/mobile-row-shell.component';
import { LocalMarketVehicleTypeBadgeComponent } from '@app/vehicle/market/cells/local-market-vehicle-type-badge.component';
import type { InventoryPricingRecord } from './inventory-pricing-record';

/** A competing vehicle on phones. */
@Component({
  selector: 'inventory-pricing-mobile-cell',
  imports: [LocalMarketVehicleTypeBadgeComponent, MobileRowShellComponent],
  template: `
    @if (record(); as vehicle) {
      <mobile-row-shell
        padding="8px"
        [imageUrl]="vehicle.thumbnail"
        [hasColumnThree]="false"
        [isShiftedLeft]="isShiftedLeft()"
        [isShiftedRight]="isShiftedRight()"
        (onMainSectionClick)="openRecord()"
      >
        <div columnTwoContent>
          <div class="first">
            <strong>{{ vehicle.model }}</strong>
            <strong>{{ vehicle._ext.priceDisplay }}</strong>
          </div>
          <div>{{ vehicle.style }}</div>
          <div>{{ vehicle._ext.vinMileageDomDisplay }}</div>
          <div class="place">
            <local-market-vehicle-type-badge [type]="vehicle.sale_type" />
            {{ vehicle._ext.cityState }}
          </div>
        </div>
      </mobile-row-shell>
    }
  `,
  styles: `
    :host {
      display: block;
      width: 100%;
      font-size: var(--text-small);
      line-height: 16px;
    }

    .first {
      display: flex;
      gap: var(--space-2);
      justify-content: space-between;
    }

    .place {
      display: flex;
      gap: var(--space-1);
      align-items: center;
    }
  `,
})
export class InventoryPricingMobileCellComponent extends BaseMobileRowDirective<InventoryPricingRecord> {}
