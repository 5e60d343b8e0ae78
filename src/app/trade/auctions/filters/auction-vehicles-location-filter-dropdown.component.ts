/*
 * Folds the location filter of the widget's grid into a details element. The browser opens and
 * closes that element itself, and its toggle event copies the outcome into isOpen, which picks the
 * arrow and decides whether the filter exists. Closing therefore destroys the filter, and opening
 * builds a new one that starts from what the grid holds.
 */
import { Component, inject, signal } from '@angular/core';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import { BrontIconComponent } from '@app/ui/icons/bront-icon.component';
import { AuctionVehiclesFilterFactory } from '../grids/auction-vehicles-filter-factory';
import { AuctionGridFilterId, AuctionSearchMode } from '../model/codes';
import { AuctionsVehiclesLocationFilterComponent } from './auctions-vehicles-location-filter.component';

/** Limits the auction vehicles beside an appraisal to auctions nearby. */
@Component({
  selector: 'auction-vehicles-location-filter-dropdown',
  imports: [AuctionsVehiclesLocationFilterComponent, BrontIconComponent, TranslatePipe],
  template: `
    <details #details (toggle)="isOpen.set(details.open)">
      <summary>
        {{ 'auctions.vehicleFilters.location.panelTitle' | translate }}
        <bront-icon
          [name]="isOpen() ? 'keyboard_arrow_up' : 'keyboard_arrow_down'"
          [fontSizePx]="16"
        />
      </summary>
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
      display: flex;
      gap: var(--space-1);
      align-items: center;
      width: fit-content;
      padding: var(--space-1) 0;
      color: var(--color-blue);
      font: 12px / 16px var(--font-medium);
      cursor: pointer;
    }

    summary::-webkit-details-marker {
      display: none;
    }

    @media (pointer: coarse) {
      summary {
        min-height: 40px;
        margin-bottom: var(--space-2);
      }
    }
  `,
})
export class AuctionVehiclesLocationFilterDropdownComponent {
  /**
   * Templates see only members of the class, so the two imported code lists are repeated as
   * fields.
   */
  protected readonly AuctionSearchMode = AuctionSearchMode;
  protected readonly AuctionGridFilterId = AuctionGridFilterId;
  /**
   * Looked up once, at creation, for the same id that the template passes as filterId; the two
   * must stay in step.
   */
  protected readonly filterType = inject(AuctionVehiclesFilterFactory).lookupType(
    AuctionGridFilterId.LOCATION,
  );
  /**
   * Follows the toggle event and never drives it: setting this signal alone wouldn't unfold the
   * element.
   */
  protected readonly isOpen = signal(false);
}
