import { Injectable, inject } from '@angular/core';
import { BaseStore } from '@app/core/base/base-store';
import { describeFailure } from '@app/core/session/http/errors';
import type { QueryParams } from '@app/core/session/http/request';
import { VexaService } from '@app/core/session/vexa/vexa.service';
import { UserScope } from '@app/core/state/user-scope';
import { without } from '@app/core/utils/lists';
import { isEqualDeep, omitKeys } from '@app/core/utils/records';
import {
  Observable,
  Subscription,
  catchError,
  combineLatest,
  defer,
  distinctUntilChanged,
  filter,
  map,
  of,
  shareReplay,
  switchMap,
  tap,
} from 'rxjs';
import { AuctionsApiService, TextChoice } from '../api/auctions-api.service';
import { vehicleFilterParams } from '../api/vehicle-query';
import type { AuctionSaleVehiclesGridStore } from '../grids/auction-sale-vehicles-grid.store';
import { AuctionGridFilterId } from '../model/codes';

const { YEAR, MAKE, MODEL } = AuctionGridFilterId;
export const LOADING = {
  [YEAR]: 'isLoadingYears',
  [MAKE]: 'isLoadingMakes',
  [MODEL]: 'isLoadingModels',
} as const;
export type Level = keyof typeof LOADING;

export interface AuctionVehicleChoicesState {
  yearChoices: TextChoice[];
  isLoadingYears: boolean;
  makeChoices: TextChoice[];
  isLoadingMakes: boolean;
  modelChoices: TextChoice[];
  isLoadingModels: boolean;
  /** The lists that could not be loaded. */
  failed: readonly Level[];
}

/** The list whose filters are followed. */
interface Followed {
  grid: AuctionSaleVehiclesGridStore;
  isGlobal: boolean;
}

/** Null when they couldn't be loaded. */
type Choices$ = Observable<TextChoice[] | null>;

/**
 * The years, makes and models of the vehicles that a list's other filters leave. It follows the
 * filters by itself, whoever changes them.
 */
@Injectable({ providedIn: 'root' })
export class AuctionVehicleChoicesService extends BaseStore<AuctionVehicleChoicesState> {
  private readonly api = inject(AuctionsApiService);
  private readonly vexaService = inject(VexaService);

  private following = Subscription.EMPTY;
  /** Asks again for all choices of the list that is followed. */
  retry = (): void => {};
  /** The last question for makes. When it stays, the user has changed makes or models. */
  private forMakes: QueryParams = {};
  private asked: Partial<Record<Level, { params: QueryParams; choices$: Choices$ }>> = {};

  constructor() {
    super({
      yearChoices: [],
      isLoadingYears: false,
      makeChoices: [],
      isLoadingMakes: false,
      modelChoices: [],
      isLoadingModels: false,
      failed: [],
    });
    inject(UserScope).onEnd(() => {
      this.following.unsubscribe();
      this.resetForNewUser();
    });
  }

  /** The list of one sale says which, and has nothing to offer before its runs are chosen. */
  follow(grid: AuctionSaleVehiclesGridStore, sale$?: Observable<QueryParams>): void {
    const isGlobal = !sale$;
    this.following.unsubscribe();
    this.retry = () => this.follow(grid, sale$);
    this.asked = {};
    this.forMakes = {};
    this.following = combineLatest([
      grid.select$(({ controls }) => controls.filters),
      sale$ ?? of({}),
    ])
      .pipe(
        map(([filters, sale]): QueryParams => ({
          ...vehicleFilterParams(filters, this.vexaService.odometerUnits),
          ...sale,
        })),
        filter((params) => isGlobal || !!(params['auction_id'] && params['run_min'])),
        distinctUntilChanged<QueryParams>(isEqualDeep),
        switchMap((params) => this.load(params, { grid, isGlobal })),
      )
      .subscribe();
  }

  /** All years of the vehicles before are not all years of these. What was chosen stays. */
  private load(params: QueryParams, list: Followed): Observable<unknown> {
    const forModels = omitKeys(params, ['model']);
    const forMakes = omitKeys(forModels, ['make']);
    const forYears = omitKeys(forMakes, ['year_min', 'year_max']);
    const isForOtherMakes = isEqualDeep(this.forMakes, forMakes);
    this.forMakes = forMakes;
    return this.choicesFor(YEAR, forYears, list).pipe(
      tap((years) => years && list.grid.setYearChoices(years)),
      switchMap(() => this.choicesFor(MAKE, forMakes, list)),
      switchMap(() => (params['make'] ? this.choicesFor(MODEL, forModels, list) : of([]))),
      tap((models) => {
        this.show(MODEL, models);
        // Models mean nothing without their make.
        const areDropped = isForOtherMakes || !params['make'];
        if (models && areDropped) list.grid.removeFilterSelectionsNotFoundInChoices(MODEL, models);
      }),
    );
  }

  private choicesFor(level: Level, params: QueryParams, list: Followed): Choices$ {
    const held = this.asked[level];
    const choices$ =
      held && isEqualDeep(held.params, params) ? held.choices$ : this.ask(level, params, list);
    return choices$.pipe(tap((choices) => this.show(level, choices)));
  }

  private ask(level: Level, params: QueryParams, { isGlobal }: Followed): Choices$ {
    const requests = {
      [YEAR]: () => this.api.fetchYears(params, isGlobal),
      [MAKE]: () => this.api.fetchMakes(params, isGlobal),
      [MODEL]: () => this.api.fetchModels(params, isGlobal),
    };
    const choices$ = defer(requests[level]).pipe(
      catchError((error: unknown) => {
        console.error(`Failed to fetch ${level} choices.`, describeFailure(error));
        delete this.asked[level];
        this.setState({ failed: [...this.state.failed, level] });
        return of(null);
      }),
      shareReplay(1),
    );
    this.asked[level] = { params, choices$ };
    this.setState({ [LOADING[level]]: true, failed: without(this.state.failed, [level]) });
    return choices$;
  }

  /** Choices that couldn't be loaded leave those before. */
  private show(level: Level, choices: TextChoice[] | null): void {
    this.setState({ [LOADING[level]]: false, ...(choices && { [`${level}Choices`]: choices }) });
  }
}
