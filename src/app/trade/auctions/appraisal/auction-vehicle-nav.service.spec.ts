/*
 * Checks the links to the neighbouring vehicles twice: once with a chosen lane and run group, and
 * once right after a change of lane. The real stores work together, and only the list's data
 * service is replaced by a fixed answer.
 */
import { TestBed } from '@angular/core/testing';
import { settled } from '@app/core/testing/settled';
import type { RawAuctionVehicle } from '@app/vehicle/record/model/auction-vehicle';
import { AuctionAppraisalStateService } from '@app/vehicle/record/store/auction-appraisal-state.service';
import { setUpAppraisal } from '@app/vehicle/record/testing/appraisal-test-bed';
import { BehaviorSubject } from 'rxjs';
import { AuctionVehiclesListDataService } from '../api/auction-vehicles-list-data.service';
import { AuctionSaleVehiclesGridStore } from '../grids/auction-sale-vehicles-grid.store';
import { AuctionSale } from '../model/auction-sale';
import { AuctionRunGroup } from '../model/run-group';
import { AuctionsSearchService } from '../store/auctions-search.service';
import { AuctionVehicleNavService } from './auction-vehicle-nav.service';

/**
 * Ids equal the run numbers, so a link of 2 means the vehicle in run 2.
 */
const vehicles = ['1', '2', '3'].map((run) => ({
  id: Number(run),
  lane_number: '1',
  run_number: run,
})) as RawAuctionVehicle[];

it('leads nowhere from a vehicle whose runs are still to come', async () => {
  // Three of three records fit on one page of 100, so no further page is searched for.
  const response = { records: vehicles, pager: { pageIndex: 0, pageSize: 100, total: 3 } };
  const data = {
    searchResponse$: new BehaviorSubject(null),
    executeSearch: () => Promise.resolve(response),
  };
  setUpAppraisal([{ provide: AuctionVehiclesListDataService, useValue: data }]);
  const search = TestBed.inject(AuctionsSearchService);
  const grid = TestBed.inject(AuctionSaleVehiclesGridStore);
  const appraisal = TestBed.inject(AuctionAppraisalStateService);
  const nav = TestBed.inject(AuctionVehicleNavService);
  search.onSaleVehiclesPageInit();
  search.setState({ selectedSale: AuctionSale.transformOne({ id: 1, location_code: 'A' }) });
  grid.setLaneAndRun('1', AuctionRunGroup.toRunGroups(['1', '2', '3'], 3)[0]);
  // Comes before the click, so that the service is already listening when the vehicle changes.
  nav.init();

  appraisal.onRowClick('/auctions/sale/1/vehicles', vehicles[0] as RawAuctionVehicle);
  // The links appear only after the search promise has resolved.
  await settled();
  expect(nav.getState().links).toEqual({ previous: null, next: 2 });

  appraisal.setDisplay(false);
  grid.setLane('2', true);
  appraisal.onRowClick('/auctions/sale/1/vehicles', vehicles[2] as RawAuctionVehicle);
  // Read without waiting. In the first list vehicle 3 would have 2 before it, so a link left over
  // from there would show.
  expect(nav.getState().links).toEqual({ previous: null, next: null });
});
