/*
 * Loads the listing named in the route and shows a loader, an error or the vehicle with its unit
 * history. Each finished navigation is turned into the wanted id and seller type, and only a
 * change in these starts a new load. The load's steps end up in one signal, from which the
 * template picks what to draw.
 */
import { Component, inject, signal } from '@angular/core';
import { ComponentName } from '@app/core/common/component-name';
import { BasePageComponent } from '@app/core/navigation/base-page';
import { describeFailure } from '@app/core/session/http/errors';
import { isEqualDeep } from '@app/core/utils/records';
import { LoaderComponent } from '@app/ui/display/loader.component';
import { catchError, distinctUntilChanged, from, map, of, startWith, switchMap } from 'rxjs';
import { MarketCheckService } from '../store/market-check.service';
import type { MarketCheckListing } from '../store/market-listing';
import { UnitHistoryListingComponent } from '../unit-history/unit-history-listing.component';
import { AlertBlockComponent } from './alert-block.component';
import { MarketcheckListingHeaderComponent } from './marketcheck-listing-header.component';
import { MarketcheckListingNavComponent } from './marketcheck-listing-nav.component';

/**
 * One value holds the whole state, so the page can't be loading and failed at once. Once the two
 * words are ruled out, the template knows it has a listing.
 */
type Shown = 'loading' | 'failed' | MarketCheckListing;

/** One vehicle on the market. */
@Component({
  selector: 'marketcheck-listing',
  imports: [
    AlertBlockComponent,
    LoaderComponent,
    MarketcheckListingHeaderComponent,
    MarketcheckListingNavComponent,
    UnitHistoryListingComponent,
  ],
  template: `
    @let listing = shown();
    @if (listing === 'loading') {
      <loader cover="none" text="loading" />
    } @else {
      <marketcheck-listing-nav />
      @if (listing === 'failed') {
        <alert-block text="localMarket.error.fetchVehicle" />
      } @else {
        <marketcheck-listing-header [listing]="listing" />
        <unit-history-listing [vin]="listing.vin" />
      }
    }
  `,
  styles: `
    :host {
      display: block;
      padding-bottom: var(--space-6);
    }
  `,
})
export class MarketcheckListingComponent extends BasePageComponent {
  private readonly market = inject(MarketCheckService);

  protected readonly shown = signal<Shown>('loading');

  constructor() {
    super(ComponentName.MarketcheckListingComponent);
    // The first load must not wait for another navigation, hence the startWith. A navigation that
    // leaves id and seller type as they were loads nothing, and switchMap drops the answer to an
    // earlier listing if a newer one is wanted meanwhile.
    this.navigationEndEvents$
      .pipe(
        startWith(null),
        map(() => this.wantedListing()),
        distinctUntilChanged((a, b) => isEqualDeep(a, b)),
        switchMap((wanted) => this.load(wanted)),
      )
      .subscribe((shown) => this.shown.set(shown));
  }

  /**
   * Reads the route and the market state at the moment of the call, so it has to run anew after
   * each navigation. The deep comparison is needed because it returns a new object each time.
   */
  private wantedListing() {
    const { listingId } = this.route.snapshot.params;
    return { id: String(listingId), sellerType: this.market.getState().selectedRecordSellerType };
  }

  /**
   * The error is caught in here and not in the outer stream, which would end with it and ignore
   * later navigations. As startWith comes last, 'loading' goes out first, followed by the listing
   * or 'failed'.
   */
  private load({ id, sellerType }: { id: string; sellerType: string | null }) {
    return from(this.market.getVehicleById(id, sellerType)).pipe(
      catchError((error: unknown) => {
        console.error('Error fetching data in MarketCheckListingComponent', describeFailure(error));
        return of('failed' as const);
      }),
      startWith('loading' as const),
    );
  }
}
