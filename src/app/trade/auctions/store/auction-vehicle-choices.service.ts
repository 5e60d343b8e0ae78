import { Injectable, inject } from '@angular/core';
import { BaseStore } from '@app/core/base/base-store';
import { ChoiceUtils } from '@app/core/common/choices';
import { describeFailure } from '@app/core/session/http/errors';
import type { QueryParams } from '@app/core/session/http/request';
import { VexaService } from '@app/core/session/vexa/vexa.service';
import { UserScope } from '@app/core/state/user-scope';
import { without } from '@app/core/utils/lists';
import { isEqualDeep, omitKeys } from '@app/core/utils/records';
import {
  EMPTY,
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

  /** What is on offer may change the filters and so begin anew. Only other questions are asked then. */
  private load(params: QueryParams, list: Followed): Observable<unknown> {
    const forModels = omitKeys(params, ['model']);
    const forMakes = omitKeys(forModels, ['make']);
    const forYears = omitKeys(forMakes, ['year_min', 'year_max']);
    return this.choicesFor(YEAR, forYears, list).pipe(
      tap((years) => years && this.takeYears(years, list)),
      switchMap(() => this.choicesFor(MAKE, forMakes, list)),
      switchMap(() => {
        if (params['make']) return this.choicesFor(MODEL, forModels, list);
        // Models mean nothing without a make.
        this.show(MODEL, [], list);
        return EMPTY;
      }),
    );
  }

  private choicesFor(level: Level, params: QueryParams, list: Followed): Choices$ {
    const held = this.asked[level];
    const choices$ =
      held && isEqualDeep(held.params, params) ? held.choices$ : this.ask(level, params, list);
    return choices$.pipe(tap((choices) => this.show(level, choices, list)));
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
  private show(level: Level, choices: TextChoice[] | null, { grid }: Followed): void {
    this.setState({ [LOADING[level]]: false, ...(choices && { [`${level}Choices`]: choices }) });
    if (choices && level !== YEAR) grid.removeFilterSelectionsNotFoundInChoices(level, choices);
  }

  /** All years of the vehicles before are not all years of these. */
  private takeYears(years: TextChoice[], { grid }: Followed): void {
    const chosen = grid.yearValues.filter((year) => year !== null);
    const hadAllYears = isEqualDeep(chosen.map(String), grid.getDefaultFilterValues(YEAR));
    grid.setYearChoices(years);
    if (hadAllYears || !ChoiceUtils.includesAllIds(chosen, years)) {
      grid.setWidestPossibleYearRangeOrDefault(years);
    }
  }
}
