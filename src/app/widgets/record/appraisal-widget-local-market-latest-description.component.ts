/*
 * Shows the most recent listing of the open appraisal's vehicle together with its seller's
 * comments. The VIN derived from the appraisal drives everything: an effect has the market service
 * fetch the local market record, while a stream looks up the latest history record, then that
 * vehicle's details, and stores the outcome in one signal. The template reads that signal, and
 * opening the widget takes the seller type from it.
 */
import { Component, computed, effect, inject, signal } from '@angular/core';
import { toObservable } from '@angular/core/rxjs-interop';
import { AppraisalUtils } from '@app/appraisal/store/appraisal-utils';
import { AppraisalStore } from '@app/appraisal/store/appraisal.store';
import { LocalMarketDataService } from '@app/local-market/data/local-market-data.service';
import { MarketCheckService } from '@app/local-market/data/market-check.service';
import type { VinHistoryRecord } from '@app/local-market/data/market-listing';
import { LocalMarketMostRecentListingComponent } from '@app/local-market/kit/local-market-most-recent-listing.component';
import { describeFailure } from '@app/session/http/errors';
import { BaseComponent } from '@app/shell/base/base-component';
import { NavService } from '@app/shell/navigation/nav.service';
import { SimpleSpinnerComponent } from '@app/ui/display/simple-spinner.component';
import { catchError, from, map, of, startWith, switchMap } from 'rxjs';
import { WidgetComponent } from '../sidebar/widget.component';

interface Description {
  mostRecentListing: VinHistoryRecord | null;
  /**
   * Null while loading, after a failure and when the listing has no seller comments; only
   * isLoading tells the first case apart.
   */
  text: string | null;
  isLoading: boolean;
}

const nothing: Description = { mostRecentListing: null, text: null, isLoading: false };

/** What its last seller said of the open vehicle itself. */
@Component({
  selector: 'appraisal-widget-local-market-latest-description',
  imports: [LocalMarketMostRecentListingComponent, SimpleSpinnerComponent, WidgetComponent],
  template: `
    @if (vin()) {
      <widget title="localMarketDescriptionWidget.title" (open)="open()">
        <local-market-most-recent-listing forceMobileView [vin]="vin()" />
        @if (description().text; as text) {
          <p>{{ text }}</p>
        }
        @if (description().isLoading) {
          <simple-spinner />
        }
      </widget>
    }
  `,
  styles: `
    p {
      max-height: 162px;
      margin: var(--space-2) 0 0;
      overflow: auto;
      line-height: 18px;
      white-space: pre-line;
      overflow-wrap: anywhere;
    }

    simple-spinner {
      display: block;
      width: fit-content;
      margin: var(--space-2) auto;
    }
  `,
})
export class AppraisalWidgetLocalMarketLatestDescriptionComponent extends BaseComponent {
  private readonly market = inject(MarketCheckService);
  private readonly marketData = inject(LocalMarketDataService);
  private readonly navService = inject(NavService);
  private readonly appraisal = inject(AppraisalStore).selectSignal((state) => state.appraisal);

  protected readonly vin = computed(() => AppraisalUtils.vinOrGeneratedVin(this.appraisal()));
  protected readonly description = signal(nothing);

  constructor() {
    super();
    effect(() => this.market.fetchLocalMarketRecord(this.vin()));
    // switchMap drops the lookup still running for the previous VIN, so a late reply can't
    // overwrite the newer vehicle's text. An empty VIN resets the signal without any request.
    this.takeUntilDestroyed(toObservable(this.vin))
      .pipe(switchMap((vin) => (vin ? this.fetchDescription(vin) : of(nothing))))
      .subscribe((description) => this.description.set(description));
  }

  private fetchDescription(vin: string) {
    // startWith emits first, so going from VIN A to B clears A's text and shows the spinner before
    // B's reply arrives. catchError sits inside this inner stream: a failure ends only this
    // lookup, and the next VIN is still served.
    return this.market.getMostRecentVinHistoryRecord(vin).pipe(
      switchMap((mostRecentListing) =>
        from(
          this.market.getVehicleById(mostRecentListing?.id ?? '', mostRecentListing?.seller_type),
        ).pipe(
          map(({ extra }) => ({
            mostRecentListing,
            text: extra?.seller_comments ?? null,
            isLoading: false,
          })),
        ),
      ),
      catchError((error: unknown) => {
        console.error('Failed to fetch most recent description', describeFailure(error));
        // Ends loading as well, so the spinner goes away and no text is shown.
        return of(nothing);
      }),
      startWith({ ...nothing, isLoading: true }),
    );
  }

  protected open(): void {
    // Undefined until a listing has been loaded.
    this.market.setSelectedRecordSellerType(this.description().mostRecentListing?.seller_type);
    const pieces = this.marketData.buildNavigationUrlPieces(this.market.localMarketRecord);
    // Without pieces there is no address to go to, and the click does nothing.
    if (pieces.length) void this.navService.goToLocalMarketDetail(pieces, true, true, null);
  }
}
