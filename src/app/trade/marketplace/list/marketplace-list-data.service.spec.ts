/*
 * Checks the data service together with the real grid service: filters are changed on the grid,
 * its controls are passed to a search, and the request that results is compared or answered by
 * hand. Each test starts with the list type 'purchased' and a signed-in user, which is where
 * `state` and `account_id` in the expected query come from.
 */
import { TestBed } from '@angular/core/testing';
import { NavService } from '@app/core/navigation/nav.service';
import { VexaService } from '@app/core/session/vexa/vexa.service';
import type { FilterValue } from '@app/ui/grid/model/search';
import { setUpAppraisal, user } from '@app/vehicle/record/testing/appraisal-test-bed';
import type { MarketplaceListRow } from '../model/marketplace-list-record';
import { MarketplaceListDataService } from './marketplace-list-data.service';
import { MarketplaceListGridService } from './marketplace-list-grid.service';

const LISTINGS = 'api/marketplace/listing/';

describe('MarketplaceListDataService', () => {
  let setup: ReturnType<typeof setUpAppraisal>;
  let grid: MarketplaceListGridService;
  let service: MarketplaceListDataService;

  beforeEach(() => {
    // Grid state can be persisted, so what one test leaves behind must not reach the next.
    localStorage.clear();
    setup = setUpAppraisal();
    TestBed.inject(VexaService).setUser({ ...user, username: 'dana' });
    grid = TestBed.inject(MarketplaceListGridService);
    service = TestBed.inject(MarketplaceListDataService);
    grid.initialize(grid.buildGridConfig({ listType: 'purchased' }));
  });
  afterEach(() => vi.restoreAllMocks());

  const search = () => service.search(grid.getState().controls);
  // Takes the pending request and turns its query into a plain object. Values are therefore
  // strings, and a parameter that wasn't sent is missing altogether.
  const sent = () =>
    Object.fromEntries(new URL(setup.take('GET', LISTINGS).request.urlWithParams).searchParams);
  // The query of an untouched grid. Year, make, model and the upper limits are absent because
  // their values are null.
  const defaults = {
    price__gte: '0',
    odometer__gte: '0',
    search: '',
    state: 'purchased',
    account_id: '1',
    ordering: '-expired',
    limit: '50',
    offset: '0',
  };

  // Each row gives a filter, its values and what they add to or change in the defaults. `['Ford',
  // '', 'Honda']` loses its empty entry, and `['']` leaves no `model__in` at all.
  it.each<[string, FilterValue[], Record<string, string>]>([
    ['price', [0, null], {}],
    ['make', ['Ford', '', 'Honda'], { make__in: 'Ford,Honda' }],
    ['model', [''], {}],
    ['year', ['2012', null], { year__gte: '2012' }],
    ['price', [10_000, 30_000], { price__gte: '10000', price__lte: '30000' }],
    ['mileage', [0, 90_000], { odometer__lte: '90000' }],
  ])('asks for what the filter %s %j leaves', (id, values, expected) => {
    grid.handleGenericFilterChange([{ id, values }]);
    search();
    expect(sent()).toEqual({ ...defaults, ...expected });
  });

  // 2015 to 2012 can match nothing, so no request may be pending, and loading must still come to
  // an end.
  it('answers years that are the wrong way round by itself', () => {
    grid.handleGenericFilterChange([{ id: 'year', values: ['2015', '2012'] }]);
    search();
    expect(setup.pending('GET', LISTINGS)).toEqual([]);
    expect(service.searchResponse$.value).toMatchObject({ records: [], pager: { total: 0 } });
    expect(service.isLoading).toBe(false);
  });

  // Descending flips the sign of each key in the list, not just of the first.
  it.each([
    ['status,-expired', 'asc', 'status,-expired'],
    ['status,-expired', 'desc', '-status,expired'],
  ] as const)('sorts by %s %s', (property, direction, ordering) => {
    expect(service.getOrdering([{ property, direction }])).toBe(ordering);
  });

  // Both rows are clicked, yet a single call is expected: the second has no appraisal to open.
  it('opens a listing with the view that fits it, and none without an appraisal', () => {
    const open = vi
      .spyOn(TestBed.inject(NavService), 'goToMarketplaceListingDetail')
      .mockResolvedValue(true);
    const sold = { id: 5, status: 10, appraisal: { id: 12 } } as MarketplaceListRow;
    search();
    setup.take('GET', LISTINGS).flush({ count: 2, results: [sold, { ...sold, appraisal: null }] });
    for (const record of service.searchResponse$.value?.records ?? []) {
      service.handleRowClick(record);
    }
    expect(open.mock.calls).toEqual([
      [12, 5, { fromMarketplaceList: 'purchased', ctaView: 'marketplacePurchaseDetails' }],
    ]);
  });
});
