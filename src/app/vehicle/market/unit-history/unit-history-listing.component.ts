/*
 * Asks for the history of a VIN and shows, in turn, a loader, an error with a retry, a text for no
 * data, or sellers and photos side by side. The VIN and a counter of tries form one question; each
 * new question starts a request whose states come back as a single signal. The first record is
 * taken as the newest and its id picks the listing, so the template relies on the order of the
 * answer.
 */
import { Component, computed, inject, input, signal } from '@angular/core';
import { toObservable, toSignal } from '@angular/core/rxjs-interop';
import { OpenVehicleService } from '@app/core/navigation/open-vehicle';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import { ListStateComponent } from '@app/ui/display/list-state.component';
import { LoaderComponent } from '@app/ui/display/loader.component';
import { catchError, map, of, startWith, switchMap } from 'rxjs';
import { MarketCheckService } from '../store/market-check.service';
import { UnitHistoryImagesComponent } from './unit-history-images.component';
import { UnitHistoryLocationsComponent } from './unit-history-locations.component';

/** The sellers of a vehicle, beside what the newest of them shows of it. */
@Component({
  selector: 'unit-history-listing',
  imports: [
    ListStateComponent,
    LoaderComponent,
    TranslatePipe,
    UnitHistoryImagesComponent,
    UnitHistoryLocationsComponent,
  ],
  template: `
    @let answer = history();
    @if (!answer) {
      <loader cover="none" text="loading" />
    } @else if (answer.hasFailed) {
      <list-state
        hasFailed
        failedText="localMarket.historyNotLoaded"
        (retried)="tries.set(tries() + 1)"
      />
    } @else {
      @if (answer.records[0]; as newest) {
        <unit-history-locations [history]="answer.records" />
        <unit-history-images [listingId]="newest.id" />
      } @else {
        <p>{{ 'noMarketDataFound' | translate }}</p>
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
    list-state,
    p {
      flex: 1;
      text-align: center;
    }

    /* What stands below the page waits there. */
    loader {
      min-height: 60dvh;
    }

    @media (max-width: 767px) {
      :host {
        flex-direction: column;
      }
    }
  `,
})
export class UnitHistoryListingComponent {
  /** By default that of the open vehicle. */
  readonly vin = input<string | null>();

  private readonly market = inject(MarketCheckService);
  private readonly openVehicle = inject(OpenVehicleService).vehicle;

  /**
   * Its number is not used for the request; raising it only makes a new question for the same VIN.
   */
  protected readonly tries = signal(0);
  /**
   * Each run builds a new object, which never equals the last one, so even an unchanged VIN is
   * asked for again. A null input falls back to the open vehicle, as a missing one does.
   */
  private readonly question = computed(() => ({
    vin: this.vin() ?? this.openVehicle()?.vin,
    tries: this.tries(),
  }));
  /**
   * The error is caught inside switchMap, so it ends just that one request and a retry still gets
   * through. The null at the start replaces the previous answer with the loader, and switchMap
   * drops a late answer to an earlier question.
   */
  protected readonly history = toSignal(
    toObservable(this.question).pipe(
      switchMap(({ vin }) =>
        // No vehicle is open yet.
        vin === undefined
          ? of(null)
          : this.market.askVinHistory(vin).pipe(
              map((records) => ({ records, hasFailed: false })),
              catchError(() => of({ records: [], hasFailed: true })),
              startWith(null),
            ),
      ),
    ),
  );
}
