/*
 * Tests how the search service, the grid store of a sale's vehicles and the choices of lanes, runs
 * and years work together, with a mocked API. Several tests hold back an answer and release it
 * after the user has moved on, to prove that late data changes nothing. The last one checks where
 * the auctions guard sends a page that lost its vehicle.
 */
import { TestBed } from '@angular/core/testing';
import { Router } from '@angular/router';
import { settled } from '@app/core/testing/settled';
import { setUpAppraisal } from '@app/vehicle/record/testing/appraisal-test-bed';
import { AuctionsApiService, TextChoice } from '../api/auctions-api.service';
import { auctionsGuard } from '../appraisal/auctions.guard';
import { AuctionSaleVehiclesGridStore } from '../grids/auction-sale-vehicles-grid.store';
import { AuctionSale } from '../model/auction-sale';
import { AuctionRunGroup } from '../model/run-group';
import { AuctionsSearchService } from './auctions-search.service';

const years = (...ids: string[]): TextChoice[] => ids.map((id) => ({ id, label: id }));
/**
 * Two groups of two runs, 1 to 2 and 3 to 4. A sale whose lanes have no runs of their own in a
 * test gets these.
 */
const groups = AuctionRunGroup.toRunGroups(['1', '2', '3', '4'], 2);

describe('AuctionsSearchService', () => {
  const api = {
    fetchSale: vi.fn((id: number, date: string) =>
      Promise.resolve(AuctionSale.transformOne({ id, location_code: `A${id}`, sale_date: date })),
    ),
    updateSaleViewCount: vi.fn(() => Promise.resolve()),
    fetchLanes: vi.fn((_auctionId: string) => Promise.resolve(['1', '2'])),
    fetchRuns: vi.fn(() => Promise.resolve(groups)),
    fetchYears: vi.fn(() => Promise.resolve(years('2020', '2018'))),
    fetchMakes: vi.fn(() => Promise.resolve([])),
    fetchModels: vi.fn(() => Promise.resolve([])),
  };
  let service: AuctionsSearchService;
  let grid: AuctionSaleVehiclesGridStore;

  beforeEach(() => {
    // Stored settings and recorded calls would leak into the next test. Clearing the mocks resets
    // their call counts but keeps their implementations.
    localStorage.clear();
    vi.clearAllMocks();
    // The mocked API must be provided before the first inject, since that creates the services
    // that use it.
    setUpAppraisal([{ provide: AuctionsApiService, useValue: api }]);
    service = TestBed.inject(AuctionsSearchService);
    grid = TestBed.inject(AuctionSaleVehiclesGridStore);
    // No page component is created here, so the test makes the call for its start itself.
    service.onSaleVehiclesPageInit();
  });

  it('keeps lane and runs that the next sale has too', async () => {
    // Lane 2 and runs 3 to 4 are both among the choices of the first sale, so they survive its
    // loading.
    grid.setLaneAndRun('2', groups[1]);
    expect(await service.fetchSale(1, '2026-03-10')).toBe('loaded');
    await settled();
    expect([grid.laneNumber, grid.runRange]).toEqual(['2', ['3', '4']]);

    api.fetchLanes.mockResolvedValueOnce(['7']);
    // The next sale has lane 7 alone and no group that starts at 9, so neither choice can stay.
    // The grid falls back to lane 7 and the first group, 1 to 2.
    grid.setLaneAndRun('2', { ...groups[1], firstValue: '9' } as AuctionRunGroup);
    await service.fetchSale(2, '2026-03-10');
    await settled();
    expect([grid.laneNumber, grid.runRange]).toEqual(['7', ['1', '2']]);
  });

  it('tells the weeks of a weekly sale apart', async () => {
    await service.fetchSale(1, '2026-03-10');
    // The same id and date again must neither load the sale nor count a view a second time.
    await service.fetchSale(1, '2026-03-10');
    expect(api.fetchSale).toHaveBeenCalledTimes(1);
    expect(api.updateSaleViewCount).toHaveBeenCalledTimes(1);
    // One week later the id is the same and just the date differs, which must count as another
    // sale.
    await service.fetchSale(1, '2026-03-17');
    expect(service.selectedSaleDate).toBe('2026-03-17');
  });

  it('shows no lanes of a sale that was left', async () => {
    let answer: (lanes: string[]) => void = () => undefined;
    // Keeps the resolver, so the lanes of the first sale stay open until the test answers them.
    api.fetchLanes.mockReturnValueOnce(new Promise((resolve) => (answer = resolve)));
    void service.fetchSale(1, '2026-03-10');
    await settled();
    // Asks for runs while the lanes are still open. Once the second sale is chosen, this must end
    // as overtaken rather than wait or fail.
    const waiting = service.fetchRunList();
    await service.fetchSale(2, '2026-03-10');
    // Lane 99 arrives after the second sale has its own lanes and must not replace them.
    answer(['99']);
    await settled();
    expect(service.getState().laneChoices).toEqual(['1', '2']);
    expect(await waiting).toBe('overtaken');
  });

  it('has lanes and runs for the way back to a vehicle while those of another lane load', async () => {
    await service.fetchSale(1, '2026-03-10');
    await settled();
    const { selectedSale } = service.getState();
    let answer: (runs: AuctionRunGroup[]) => void = () => undefined;
    // Holds back the runs of lane 2, so that the return to the vehicle in lane 1 happens while
    // they load.
    api.fetchRuns.mockReturnValueOnce(new Promise((resolve) => (answer = resolve)));
    grid.setLane('2', true);
    void service.fetchLaneChoices();
    await settled();
    service.returnTo({ id: 7, lane_number: '1', run_number: '3' }, selectedSale);
    // Runs 8 and 9 belong to the lane that was left, so the grid must stay on lane 1 with runs 1
    // to 2.
    answer(AuctionRunGroup.toRunGroups(['8', '9'], 2));
    await settled();
    expect(service.getState().laneChoices).toEqual(['1', '2']);
    expect([grid.laneNumber, grid.runRange]).toEqual(['1', ['1', '2']]);
  });

  it('takes all years of one group of runs for all years of the next', async () => {
    await service.fetchSale(1, '2026-03-10');
    await settled();
    // The years arrive newest first, but the grid holds them as lowest and highest.
    expect(grid.yearValues).toEqual([2018, 2020]);
    // Set before the group is selected, because the selection triggers the request. The old range
    // covered all years on offer, so it must widen to 2012 to 2022 instead of staying at 2018 to
    // 2020.
    api.fetchYears.mockResolvedValueOnce(years('2022', '2020', '2018', '2012'));
    service.selectRunGroup(groups[1]);
    await settled();
    expect(grid.yearValues).toEqual([2012, 2022]);
  });

  // A path to a sale's vehicles is kept with its query. The other two name another host, the first
  // of them although it starts with a slash, and both end at the sales search.
  it.each([
    [
      '/auctions/sale/1/vehicles?saleDate=2026-03-10',
      '/auctions/sale/1/vehicles?saleDate=2026-03-10',
    ],
    ['//elsewhere.test/', '/auctions/sales/search'],
    ['https://elsewhere.test/', '/auctions/sales/search'],
  ])('sends a page that lost its vehicle back, from %s to %s', (auction, target) => {
    const route = { params: {}, queryParams: { auction } } as never;
    // The injection context lets the guard be called here without the router running it.
    const answer = TestBed.runInInjectionContext(() => auctionsGuard(route));
    // A guard that lets the page through gives null, which matches none of the targets and so
    // fails the test.
    const url = answer === true ? null : TestBed.inject(Router).serializeUrl(answer.redirectTo);
    expect(url).toBe(target);
  });
});
