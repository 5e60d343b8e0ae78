/*
 * Shows a listing's first photo in a fixed box of 66 by 48 pixels. The host and the image are
 * given the same size, so the two must be changed together.
 */
import { Component, computed, input } from '@angular/core';
import { GridPhotoComponent } from '@app/ui/grid/view/table/grid-photo.component';
import type { MarketCheckListing } from '../store/market-listing';
import { MarketListingDisplay } from '../store/market-listing-display';

/** The first photo of a listing; the placeholder behind it shows when there is none. */
@Component({
  selector: 'local-market-record-photo',
  imports: [GridPhotoComponent],
  template: `
    <grid-photo
      containerWidth="66px"
      showPlaceholderOnError
      [src]="src()"
      [imageStyle]="{ width: '66px', height: '48px' }"
    />
  `,
  styles: `
    :host {
      display: block;
      flex: none;
      width: 66px;
      height: 48px;
    }
  `,
})
export class LocalMarketRecordPhotoComponent {
  /**
   * May be null or not set; the value is handed on as it is to MarketListingDisplay.
   */
  readonly record = input<MarketCheckListing | null>();

  protected readonly src = computed(() => MarketListingDisplay._firstPhoto(this.record()));
}
