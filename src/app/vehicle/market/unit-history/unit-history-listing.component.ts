import { Component, computed, inject, input } from '@angular/core';
import { toObservable, toSignal } from '@angular/core/rxjs-interop';
import { ActivatedRoute } from '@angular/router';
import { LoaderComponent } from '@app/ui/display/loader.component';
import { startWith, switchMap } from 'rxjs';
import { MarketCheckService } from '../store/market-check.service';
import { UnitHistoryImagesComponent } from './unit-history-images.component';
import { UnitHistoryLocationsComponent } from './unit-history-locations.component';

/** The sellers of a vehicle, beside what the newest of them shows of it. */
@Component({
  selector: 'unit-history-listing',
  imports: [LoaderComponent, UnitHistoryImagesComponent, UnitHistoryLocationsComponent],
  template: `
    @let records = history();
    @if (!records) {
      <loader cover="none" text="loading" />
    } @else {
      @if (records[0]; as newest) {
        <unit-history-locations [history]="records" />
        <unit-history-images [listingId]="newest.id" />
      } @else {
        <p>No Market Data Found</p>
      }
    }
  `,
  styles: `
    :host {
      display: flex;
      gap: var(--space-6);
      padding: var(--space-2) 0;
    }

    unit-history-locations,
    unit-history-images {
      flex: 1 1 50%;
      min-width: 0;
    }

    loader,
    p {
      flex: 1;
      text-align: center;
    }

    @media (max-width: 767px) {
      :host {
        flex-direction: column;
      }
    }
  `,
})
export class UnitHistoryListingComponent {
  readonly vin = input<string | null>();

  private readonly market = inject(MarketCheckService);
  /** As the page of the vehicle's own history has it. */
  private readonly routeVin: string | undefined =
    inject(ActivatedRoute).parent?.snapshot?.params['vin'];
  private readonly shownVin = computed(() => this.vin() ?? this.routeVin);

  protected readonly history = toSignal(
    toObservable(this.shownVin).pipe(
      switchMap((vin) => this.market.getVinHistory(vin).pipe(startWith(null))),
    ),
  );
}
