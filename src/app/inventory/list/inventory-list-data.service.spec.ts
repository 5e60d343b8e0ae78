/*
 * Checks how the state of the grid becomes a request, which page a click on a row opens, and how
 * filters in a link reach the grid. The tests put filters through the grid state service and hand
 * the resulting controls to the data service, so defaults and filter changes are covered along
 * with the parameters. Clicks and links are judged by the router's address and by the state left
 * behind. Each test starts with a newly initialized grid.
 */
import { TestBed } from '@angular/core/testing';
import { Router } from '@angular/router';
import { Country } from '@app/core/common/country';
import type { VexaUser } from '@app/core/session/model/user';
import { VexaService } from '@app/core/session/vexa/vexa.service';
import type { FilterValue, SortInstruction } from '@app/ui/grid/model/search';
import { NewAppraisalStateService } from '@app/vehicle/record/store/new-appraisal-state.service';
import { setUpAppraisal, user } from '@app/vehicle/record/testing/appraisal-test-bed';
import { InventoryGridStateService } from './inventory-grid-state.service';
import { InventoryListDataService } from './inventory-list-data.service';

describe('InventoryListDataService', () => {
  let grid: InventoryGridStateService;
  let service: InventoryListDataService;

  beforeEach(() => {
    // Comes before the services are injected, so that nothing stored by an earlier test is there
    // when the grid initializes.
    localStorage.clear();
    setUpAppraisal();
    grid = TestBed.inject(InventoryGridStateService);
    service = TestBed.inject(InventoryListDataService);
    grid.initialize(grid.buildGridConfig());
  });

  // Lays the given fields over the test user's dealer in new objects; the shared user stays as it
  // is for the other tests.
  const setDealer = (fields: Partial<VexaUser['profile']['dealer']>) => {
    const profile = { ...user.profile, dealer: { ...user.profile.dealer, ...fields } };
    TestBed.inject(VexaService).setUser({ ...user, profile });
  };
  // Turns { certified: [true] } into the change { id: 'certified', values: [true] }. Filters that
  // aren't named keep their defaults, so the empty call yields the parameters of an untouched
  // list.
  const paramsFor = (filters: Record<string, FilterValue[]> = {}) => {
    const changes = Object.entries(filters).map(([id, values]) => ({ id, values }));
    grid.handleGenericFilterChange(changes);
    return service.buildParamsFromControls(grid.getState().controls);
  };

  // Each row names only the parameters it is about, as toMatchObject ignores the rest. The first
  // shows the defaults: an unchecked certified box asks for null, not false. In the last the
  // analytics type itself becomes the parameter's name.
  it.each<[Record<string, FilterValue[]>, object]>([
    [{}, { certified: null, has_transaction: null, image_status: null, tags: '', offset: 0 }],
    [{ certified: [true] }, { certified: true }],
    [{ pendingTransactions: ['pendingOnly'] }, { has_transaction: true }],
    [{ pendingTransactions: ['excludePending'] }, { has_transaction: false }],
    [{ photosStatus: ['1', '3'] }, { image_status: '1,3' }],
    [{ photosCount: [4, null] }, { image_count_min: 4, image_count_max: null }],
    [{ mileage: [10_000, 50_000] }, { odometer_min: 10_000, odometer_max: 50_000 }],
    [{ inventory_analytics_type: ['mds'], inventory_analytics_values: [15, 30] }, { mds: '15,30' }],
  ])('asks for %j as the back end knows it', (filters, expected) => {
    expect(paramsFor(filters)).toMatchObject(expected);
  });

  it('names the years that are chosen, also the last twenty', () => {
    const now = new Date().getFullYear();
    paramsFor({ year: [`${now - 20}`, `${now}`] });
    expect(grid.getState().activeFilterTags).toMatchObject([{ label: `${now - 20}-${now}` }]);
  });

  it('leaves filters aside in a search', () => {
    // The filters are set before the search, so the nulls below come from the search term and not
    // from an untouched grid.
    paramsFor({ photosStatus: ['1'], pendingTransactions: ['pendingOnly'], make: ['Ford'] });
    grid.executeSearch('H20001', false);
    const { controls } = grid.getState();
    expect(service.buildParamsFromControls(controls)).toMatchObject({
      search: 'H20001',
      image_status: null,
      has_transaction: null,
      make: null,
    });
  });

  // 100,000 km times 0.621371 is 62,137 miles after rounding. The lower end stays 0 and doesn't
  // turn into null.
  it('asks in miles where users choose kilometres', () => {
    setDealer({ country: Country.CANADA });
    expect(paramsFor({ mileage: [0, 100_000] })).toMatchObject({
      odometer_min: 0,
      odometer_max: 62_137,
    });
  });

  // No sorting at all means 'created', ascending. An instruction without a property falls back to
  // the default key 'dist', and its 'desc' becomes 1.
  it.each<[SortInstruction[], string, number]>([
    [[], 'created', 0],
    [[{ property: null, direction: 'desc' }], 'dist', 1],
    [[{ property: 'retail_price', direction: 'asc' }], 'retail_price', 0],
  ])('sorts by %j', (sorting, sort_col, sort_dir) => {
    const { controls } = grid.getState();
    const params = service.buildParamsFromControls({ ...controls, sorting });
    expect(params).toMatchObject({ sort_col, sort_dir });
  });

  // The dealership's flag wins even over an existing appraisal. Without it the appraisal is
  // opened, and without an appraisal a new one is started; its null guid leaves no trace in the
  // address.
  it.each([
    [{ is_updated_inventory_enabled: true }, { appraisal_id: 5 }, /^\/inventory\/VIN1$/],
    [{}, { appraisal_id: 5 }, /^\/appraisal\/5\?/],
    [
      {},
      { odometer: 900, guid: null },
      /^\/appraisal\/new\?vin=VIN1&mileage=900&resetListRoute=false$/,
    ],
  ])('opens, for a dealership with %j, the vehicle %j', async (dealer, record, address) => {
    setDealer(dealer);
    const newAppraisals = TestBed.inject(NewAppraisalStateService);
    // Puts the state on the service lane first, so that the expectations show whether the click
    // has changed it. Only the start of a new appraisal may do so.
    newAppraisals.setIsServiceDrive(true);
    const router = TestBed.inject(Router);
    // The wildcard route lets any address resolve without loading a page.
    router.resetConfig([{ path: '**', children: [] }]);
    await service.handleRowClick({ id: 1, vin: 'VIN1', ...record });
    expect(router.url).toMatch(address);
    const isNew = router.url.startsWith('/appraisal/new');
    expect(newAppraisals.getState()).toMatchObject({
      origin: isNew ? 'inventory' : 'serviceLane',
      disposition: isNew ? 'disposal' : 'prospect',
      attribution: isNew ? null : 'service',
    });
  });

  it('takes filters from a link, and only whole ones', async () => {
    const router = TestBed.inject(Router);
    router.resetConfig([{ path: '**', children: [] }]);
    const open = async (query: string) => {
      await router.navigateByUrl(`/inventory-list?${query}`);
      grid.initialize(grid.buildGridConfig());
      const { filters } = grid.getState().controls;
      return ['make', 'photosStatus', 'inventory_analytics_type', 'inventory_analytics_values'].map(
        (id) => filters[id]?.values,
      );
    };
    // Chosen before the links are opened, to tell a link that adds to the filters from one that
    // replaces them.
    grid.handleGenericFilterChange([{ id: 'make', values: ['Ford'] }]);
    expect(await open('photosStatus=1')).toEqual([['Ford'], ['1'], [''], []]);
    // The query disappears from the address only some time after initialize() has returned, hence
    // the wait.
    await vi.waitFor(() => expect(router.url).toBe('/inventory-list'));

    // Type and values without a subtype are an incomplete set, so the filters stay as they were.
    // The next link has all three and asks for exact filters: make and photo status are emptied,
    // and 60,75 arrives as numbers.
    const analytics = 'inventory_analytics_type=dom&inventory_analytics_values=60,75';
    expect(await open(analytics)).toEqual([['Ford'], ['1'], [''], []]);
    expect(
      await open(`exactListFilters=true&${analytics}&inventory_analytics_subtype=current`),
    ).toEqual([[], [], ['dom'], [60, 75]]);
  });
});
