import { Component, computed, inject, signal } from '@angular/core';
import { toObservable } from '@angular/core/rxjs-interop';
import { BaseComponent } from '@app/core/base/base-component';
import { NavService } from '@app/core/navigation/nav.service';
import { OpenVehicleService } from '@app/core/navigation/open-vehicle';
import { describeFailure } from '@app/core/session/http/errors';
import { SimpleSpinnerComponent } from '@app/ui/display/simple-spinner.component';
import { LocalMarketMostRecentListingComponent } from '@app/vehicle/market/parts/local-market-most-recent-listing.component';
import { LocalMarketDataService } from '@app/vehicle/market/store/local-market-data.service';
import { MarketCheckService } from '@app/vehicle/market/store/market-check.service';
import type { VinHistoryRecord } from '@app/vehicle/market/store/market-listing';
import { catchError, from, map, of, startWith, switchMap } from 'rxjs';
import { WidgetComponent } from '../sidebar/widget.component';

interface Description {
  mostRecentListing: VinHistoryRecord | null;
  text: string | null;
  isLoading: boolean;
}

const nothing: Description = { mostRecentListing: null, text: null, isLoading: false };

/** What its last seller said of the open vehicle itself. */
@Component({
  selector: 'appraisal-widget-local-market-latest-description',
  imports: [LocalMarketMostRecentListingComponent, SimpleSpinnerComponent, WidgetComponent],
  template: `
    @if (openVehicle()) {
      <widget title="localMarketDescriptionWidget.title" (open)="open()">
        <local-market-most-recent-listing forceMobileView />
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

  protected readonly openVehicle = inject(OpenVehicleService).vehicle;
  private readonly hasFailed = this.market.selectSignal(
    (state) => state.hasLocalMarketRecordFailed,
  );
  private readonly askedVin = computed(() => (this.hasFailed() ? null : this.openVehicle()?.vin));
  protected readonly description = signal(nothing);

  constructor() {
    super();
    this.takeUntilDestroyed(toObservable(this.askedVin))
      .pipe(switchMap((vin) => (vin ? this.fetchDescription(vin) : of(nothing))))
      .subscribe((description) => this.description.set(description));
  }

  private fetchDescription(vin: string) {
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
        return of(nothing);
      }),
      startWith({ ...nothing, isLoading: true }),
    );
  }

  protected open(): void {
    this.market.setSelectedRecordSellerType(this.description().mostRecentListing?.seller_type);
    const pieces = this.marketData.buildNavigationUrlPieces(this.market.localMarketRecord);
    if (pieces.length) void this.navService.goToLocalMarketDetail(pieces, true, true, null);
  }
}
