import { Injectable, Provider } from '@angular/core';
import { BaseStore } from '@app/core/base/base-store';
import { range } from '@app/core/utils/lists';
import { AuctionGridResolver } from '@app/trade/auctions/grids/auction-grid-resolver';
import { AuctionGridFilterId as Id } from '@app/trade/auctions/model/codes';
import {
  AuctionVehicleChoicesService,
  type AuctionVehicleChoicesState,
} from '@app/trade/auctions/store/auction-vehicle-choices.service';
import { GenericFilter } from '@app/ui/grid/model/generic-filter';
import type { FilterValue } from '@app/ui/grid/model/search';
import { of } from 'rxjs';

const filterOf = (id: string, values: FilterValue[]) =>
  GenericFilter.create({ id, type: 'string[]', values });

/** Stands for the list whose filters they are: it keeps their values and searches for nothing. */
@Injectable()
class SampleGrid extends BaseStore<{ controls: { filters: Record<string, GenericFilter> } }> {
  readonly isLoading = false;
  readonly loading$ = of(false);

  constructor() {
    const filters = [
      filterOf(Id.GRADE, [2, 4.5]),
      filterOf(Id.ODOMETER, [10_000, 60_000]),
      filterOf(Id.YEAR, ['2019', '2022']),
      filterOf(Id.MAKE, ['Toyota']),
      filterOf(Id.MODEL, ['Camry']),
    ];
    super({ controls: { filters: Object.fromEntries(filters.map((one) => [one.id, one])) } });
  }

  hasValidYearSelections = () => true;
  hasMakeSelections = () => true;

  handleGenericFilterChange(changes: { id: string; values: FilterValue[] }[]): void {
    const { filters } = this.state.controls;
    const changed = changes.map(({ id, values }) => [id, filterOf(id, values)]);
    this.setState({ controls: { filters: { ...filters, ...Object.fromEntries(changed) } } });
  }
}

@Injectable()
class SampleChoices extends BaseStore<AuctionVehicleChoicesState> {
  constructor() {
    const choices = (texts: string[]) => texts.map((text) => ({ id: text, label: text }));
    super({
      yearChoices: choices(range(2015, 2025).map(String)),
      isLoadingYears: false,
      makeChoices: choices(['Honda', 'Subaru', 'Toyota']),
      isLoadingMakes: false,
      modelChoices: choices(['Camry', 'Corolla', 'RAV4']),
      isLoadingModels: false,
      failed: [],
    });
  }
}

export const sampleAuctionFilters: Provider[] = [
  SampleGrid,
  {
    provide: AuctionGridResolver,
    useFactory: (grid: SampleGrid) => ({ resolveGrid: () => grid }),
    deps: [SampleGrid],
  },
  { provide: AuctionVehicleChoicesService, useClass: SampleChoices },
];
