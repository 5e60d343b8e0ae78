/*
 * Shows one listing and how it stands against comparable vehicles. The listing comes in as an
 * input, while the verdicts on price and mileage and the quadrant are read from the route's
 * parameters, so the link that opens the page has to carry them. The values are computed signals
 * and follow a change of the listing, the route or the search controls.
 */
import { Component, computed, inject, input } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { ActivatedRoute } from '@angular/router';
import { ExternalLinkDirective } from '@app/core/platform/external-link.directive';
import { safeUrl } from '@app/core/platform/safe-url';
import { VexaService } from '@app/core/session/vexa/vexa.service';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import { DollarDisplayPipe } from '@app/ui/display/dollar-display.pipe';
import { BrontIconComponent } from '@app/ui/icons/bront-icon.component';
import { AutocheckBadgeComponent } from '@app/vehicle/history/badges/autocheck-badge.component';
import { CarfaxBadgeComponent } from '@app/vehicle/history/badges/carfax-badge.component';
import type { ScatterplotQuadrant } from '../store/local-market-data.service';
import { MarketCheckService } from '../store/market-check.service';
import type { MarketCheckListing } from '../store/market-listing';
import { MarketListingDisplay } from '../store/market-listing-display';
import { ScatterplotThumbnailComponent } from './scatterplot-thumbnail.component';

/** The vehicle of a listing, and how it compares. */
@Component({
  selector: 'marketcheck-listing-header',
  imports: [
    AutocheckBadgeComponent,
    BrontIconComponent,
    CarfaxBadgeComponent,
    DollarDisplayPipe,
    ExternalLinkDirective,
    ScatterplotThumbnailComponent,
    TranslatePipe,
  ],
  templateUrl: './marketcheck-listing-header.component.html',
  styleUrl: './marketcheck-listing-header.component.scss',
})
export class MarketcheckListingHeaderComponent {
  readonly listing = input.required<MarketCheckListing>();

  protected readonly vexaService = inject(VexaService);
  private readonly params = toSignal(inject(ActivatedRoute).params);
  private readonly controls = toSignal(inject(MarketCheckService).vehicleSearchControls$);

  protected readonly display = MarketListingDisplay;
  /**
   * The country is undefined until the search controls have arrived; the text is worked out again
   * once they do.
   */
  protected readonly odometer = computed(() =>
    MarketListingDisplay._odometerDisplay(this.listing(), this.controls()?.country),
  );
  /**
   * 0 when the route names no quadrant, and then the thumbnail fills none of its cells.
   */
  protected readonly quadrant = computed(() => this.numberOf('quadrant') as ScatterplotQuadrant);
  /**
   * A missing or zero price comes first, since without one the route's verdict means nothing.
   * After that only the number 1 counts as high: '1' gives 'highPrice', '0' gives 'lowPrice'.
   */
  protected readonly price = computed(() => {
    if (!this.listing().price) return 'unknownPrice';
    return this.numberOf('highPrice') === 1 ? 'highPrice' : 'lowPrice';
  });
  /**
   * Follows the same order as the price, so a listing with 0 miles is unknown whatever the route
   * says.
   */
  protected readonly mileage = computed(() => {
    if (!this.listing().miles) return 'unknownMileage';
    return this.numberOf('highMileage') === 1 ? 'highMileage' : 'lowMileage';
  });
  /** Sellers' pages come from outside: some of their addresses lead nowhere. */
  protected readonly sellersPage = computed(() => safeUrl(this.listing().vdp_url));

  /**
   * Parameters are text or missing: '3' becomes 3, while a missing one parses to NaN, which ||
   * turns into 0. The computed signals that call this depend on the parameters through it.
   */
  private numberOf(param: string): number {
    return Number.parseInt(this.params()?.[param], 10) || 0;
  }
}
