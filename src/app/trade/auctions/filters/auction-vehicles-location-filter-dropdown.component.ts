import { Component, inject, signal } from '@angular/core';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import { AuctionVehiclesFilterFactory } from '../grids/auction-vehicles-filter-factory';
import { AuctionGridFilterId, AuctionSearchMode } from '../model/codes';
import { AuctionsVehiclesLocationFilterComponent } from './auctions-vehicles-location-filter.component';

/** Limits the auction vehicles beside an appraisal to auctions nearby. */
@Component({
  selector: 'auction-vehicles-location-filter-dropdown',
  imports: [AuctionsVehiclesLocationFilterComponent, TranslatePipe],
  template: `
    <details (toggle)="isOpen.set(!isOpen())">
      <summary>{{ 'auctions.vehicleFilters.location.panelTitle' | translate }}</summary>
      @if (isOpen()) {
        <auctions-vehicles-location-filter
          [mode]="AuctionSearchMode.WIDGET"
          [filterId]="AuctionGridFilterId.LOCATION"
          [filterType]="filterType"
        />
      }
    </details>
  `,
  styles: `
    :host {
      display: block;
      margin-bottom: var(--space-2);
      font-size: 13px;
    }

    summary {
      padding: var(--space-1) 0;
      cursor: pointer;
    }
  `,
})
export class AuctionVehiclesLocationFilterDropdownComponent {
  protected readonly AuctionSearchMode = AuctionSearchMode;
  protected readonly AuctionGridFilterId = AuctionGridFilterId;
  protected readonly filterType = inject(AuctionVehiclesFilterFactory).lookupType(
    AuctionGridFilterId.LOCATION,
  );
  protected readonly isOpen = signal(false);
}
