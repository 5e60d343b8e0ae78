/*
 * Draws a thin bar whose background tells in which quadrant of the scatterplot the data service
 * puts the listing. The template is empty because the color is bound on the host itself.
 */
import { Component, computed, inject, input } from '@angular/core';
import { LocalMarketDataService } from '../store/local-market-data.service';
import type { MarketCheckListing } from '../store/market-listing';
import { quadrantColors } from './quadrant-colors';

/** A bar along the listing, in the color of its place among the others. */
@Component({
  selector: 'local-market-color-rating',
  template: '',
  styles: `
    :host {
      display: block;
      width: 4px;
      height: 100%;
      min-height: 40px;
    }
  `,
  host: { '[style.background-color]': 'color()' },
})
export class LocalMarketColorRatingComponent {
  readonly record = input<MarketCheckListing | null>();

  private readonly dataService = inject(LocalMarketDataService);

  /**
   * Quadrant 0 maps to null, which removes the inline background, so the bar then keeps its width
   * but has no color.
   */
  protected readonly color = computed(
    () => quadrantColors[this.dataService.getScatterplotQuadrant(this.record())],
  );
}
