/*
 * Lays out a whole listing as one card: the color bar at the left, the photo with its lines of
 * text, and a footer with the type, the days on the market and the place. The record goes on
 * unchanged to the color bar and the text cell, which derive their own values from it, while the
 * photo, the days and the place are worked out here or in the base cell. The column factories
 * refer to this component by its class name as a string, so a new name must be changed there and
 * in the cell dictionary too.
 */
import { Component, computed } from '@angular/core';
import { LabelPipe } from '@app/core/translation/label.pipe';
import { GridPhotoComponent } from '@app/ui/grid/view/table/grid-photo.component';
import { MarketListingDisplay } from '../store/market-listing-display';
import { BaseLocalMarketCell } from './base-local-market-cell';
import { LocalMarketColorRatingComponent } from './local-market-color-rating.component';
import { LocalMarketMobileCellComponent } from './local-market-mobile-cell.component';
import { LocalMarketVehicleTypeBadgeComponent } from './local-market-vehicle-type-badge.component';

/** One listing as a card. */
@Component({
  selector: 'local-market-mobile-row',
  imports: [
    GridPhotoComponent,
    LocalMarketColorRatingComponent,
    LocalMarketMobileCellComponent,
    LocalMarketVehicleTypeBadgeComponent,
    LabelPipe,
  ],
  template: `
    <local-market-color-rating [record]="record()" />
    <div class="card">
      <div class="vehicle">
        <grid-photo containerWidth="66px" showPlaceholderOnError [src]="photo()" />
        <local-market-mobile-cell [record]="record()" />
      </div>
      <div class="footer">
        <div class="line">
          <local-market-vehicle-type-badge [type]="record()?.inventory_type ?? null" />
          @if (days()) {
            <span
              >{{ 'dom' | label }} <strong>{{ days() }}</strong></span
            >
          }
        </div>
        <div>{{ cityState() }}</div>
      </div>
    </div>
  `,
  styles: `
    :host {
      display: flex;
      width: 100%;
      min-width: 0;
      background: var(--color-white);
    }

    local-market-color-rating {
      flex: none;
      height: auto;
    }

    .card {
      flex: 1;
      min-width: 0;
    }

    .vehicle {
      display: grid;
      grid-template-columns: 66px minmax(0, 1fr);
      gap: var(--space-2);
      padding: var(--space-2);
    }

    .footer {
      padding: var(--space-1) var(--space-2);
      background: var(--color-alabaster);
      font-size: var(--text-small);
      line-height: 16px;
    }

    .line {
      display: flex;
      align-items: center;
      justify-content: space-between;
      min-height: 16px;
    }
  `,
})
export class LocalMarketMobileRowComponent extends BaseLocalMarketCell {
  /**
   * Whatever this gives goes straight to grid-photo, which is told to show a placeholder on an
   * error.
   */
  protected readonly photo = computed(() => MarketListingDisplay._firstPhoto(this.record()));
  /**
   * The template tests this value for truth, so an empty or missing value hides the label together
   * with the number.
   */
  protected readonly days = computed(() => MarketListingDisplay._domDisplay(this.record()));
}
