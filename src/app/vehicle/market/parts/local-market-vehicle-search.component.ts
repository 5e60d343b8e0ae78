/*
 * Says how many similar vehicles there are, next to the picker for the place and radius. The place
 * comes from the market service, while loading, failure and total come from the data service.
 * After a failure a plain text replaces the count, and without a place only the picker is left.
 */
import { Component, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import { SearchResponse } from '@app/ui/grid/model/search';
import { filter, map } from 'rxjs';
import { LocalMarketDataService } from '../store/local-market-data.service';
import { MarketCheckService } from '../store/market-check.service';
import { RadiusLocationPickerComponent } from './radius-location-picker.component';
import { SimilarVehiclesComponent } from './similar-vehicles.component';

/** How many vehicles were found, and where. */
@Component({
  selector: 'local-market-vehicle-search',
  imports: [RadiusLocationPickerComponent, SimilarVehiclesComponent, TranslatePipe],
  template: `
    @if (hasFailed() && !isLoading()) {
      <span>{{ 'localMarket.similarVehicles' | translate }}</span>
    } @else if (place() !== 'missing') {
      <similar-vehicles
        [fetching]="!!isLoading() || place() === 'lookedUp'"
        [recordCount]="total() ?? null"
      />
    }
    <radius-location-picker />
  `,
  styles: `
    :host {
      display: flex;
      flex-wrap: wrap;
      column-gap: var(--space-1);
      align-items: baseline;
    }
  `,
})
export class LocalMarketVehicleSearchComponent {
  private readonly dataService = inject(LocalMarketDataService);

  /** Without a place nobody has looked for vehicles. */
  protected readonly place = inject(MarketCheckService).selectSignal(({ controls, fetching }) => {
    // A known location wins even while something is being fetched. Without one, 'lookedUp' shows
    // the count as loading, and 'missing' hides it.
    if (controls?.location) return 'known';
    return fetching ? 'lookedUp' : 'missing';
  });
  /**
   * Undefined before the first value, which the template turns into false with !!.
   */
  protected readonly isLoading = toSignal(this.dataService.loading$);
  /** Then nobody knows how many there are. */
  protected readonly hasFailed = toSignal(
    this.dataService.searchResponse$.pipe(map((response) => response?.httpCode !== undefined)),
  );
  /**
   * Empty responses are skipped, so the last total stays until the next response arrives. Before
   * the first one it is undefined, which the template passes on as null.
   */
  protected readonly total = toSignal(
    this.dataService.searchResponse$.pipe(filter(Boolean), map(SearchResponse._pagerTotal)),
  );
}
