/*
 * Collects the filter components of the auction vehicle grids in one dictionary, so that code
 * which builds a grid's filters can pick them by name.
 */
import type { ComponentDictionary } from '@app/ui/grid/list/component-dictionary';
import { AuctionVehiclesMakeModelFilterComponent } from './auction-vehicles-make-model-filter.component';
import { AuctionVehiclesOdometerFilterComponent } from './auction-vehicles-odometer-filter.component';
import { AuctionVehiclesSimilarVehiclesFilterComponent } from './auction-vehicles-similar-vehicles-filter.component';
import { AuctionVehiclesYearFilterComponent } from './auction-vehicles-year-filter.component';
import { AuctionsVehiclesCompanyFilterComponent } from './auctions-vehicles-company-filter.component';
import { AuctionsVehiclesLocationFilterComponent } from './auctions-vehicles-location-filter.component';
import { GradeFilterComponent } from './grade-filter.component';
import { LaneFilterComponent } from './lane-filter.component';
import { RunFilterComponent } from './run-filter.component';

/**
 * Shorthand entries make each key the name of its class, so renaming a class also changes the key
 * it is found under. Makes and models have no entries of their own, because one component serves
 * both levels. A filter left out here can't be found through this dictionary.
 */
export const AuctionVehicleFilterComponents: ComponentDictionary = {
  AuctionVehiclesMakeModelFilterComponent,
  AuctionVehiclesOdometerFilterComponent,
  AuctionVehiclesSimilarVehiclesFilterComponent,
  AuctionVehiclesYearFilterComponent,
  AuctionsVehiclesCompanyFilterComponent,
  AuctionsVehiclesLocationFilterComponent,
  GradeFilterComponent,
  LaneFilterComponent,
  RunFilterComponent,
};
