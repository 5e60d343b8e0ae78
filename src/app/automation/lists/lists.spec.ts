/*
 * Runs the list services through TestBed, with the API, navigation, session user and notifications
 * replaced by stubs. setUp configures the module and hands back the stubs a spec needs, so it has
 * to run before anything is injected, which includes controlsWith, as that builds search controls
 * from the injected filter panels. The specs then follow a search, a link or a click from the
 * service to the stubs: what is preselected, what is sent, what stays on screen after a failure
 * and when a list is fetched again.
 */
import { TestBed } from '@angular/core/testing';
import { NavService } from '@app/core/navigation/nav.service';
import { VexaService } from '@app/core/session/vexa/vexa.service';
import { InventoryResetService } from '@app/inventory/workflow/inventory-reset.service';
import { SidebarService } from '@app/shell/sidebar/sidebar.service';
import { MarketplaceAutomationApiService } from '@app/trade/automated-offers/api/marketplace-automation-api.service';
import { MaFilterParam as Param } from '@app/trade/automated-offers/model/codes';
import { MaManualBidStateService } from '@app/trade/offers/manual-bid/ma-manual-bid-state.service';
import { GenericFilter, SearchControls } from '@app/ui/grid/model/search';
import { provideTestSession } from '@app/ui/grid/testing/test-grid';
import { NotificationService } from '@app/ui/notifications/notification.service';
import { AppraisalDataService } from '@app/vehicle/record/opening/appraisal-data.service';
import { MaFilterPanels } from '../filters/ma-filter-panels';
import { MaWholesaleInventoryDataService } from '../wholesale/ma-wholesale-inventory-data.service';
import { MaSellingDataService } from './ma-selling-data.service';
import { MaSellingGridService } from './ma-selling-grid.service';

const vehicle = { id: 4, vin: 'V4', year: 2020, make: 'Kia', model: 'Rio', odometer: 9 };
const page = { count: 1, results: [vehicle] };

/**
 * The stubs are handed over as values, so a spec that changes nav.url or queues another reply
 * changes what the services see too.
 */
function setUp() {
  const api = {
    fetchSellers: vi.fn(() => Promise.resolve(page)),
    fetchWholesaleInventoryItems: vi.fn((_query: object) => Promise.resolve(page)),
    generateAppraisalId: vi.fn(() => Promise.resolve(5001)),
  };
  const nav = {
    url: '/marketplace-automation/lists/selling',
    navigateToCurrentRouteWithModifiedQueryParams: vi.fn(),
    goToAppraisalDetailWithCurrentUrlSetToBackUrl: vi.fn(),
  };
  const showError = vi.fn();
  const dealer = { contact_postal: '43212' };
  TestBed.configureTestingModule({
    providers: [
      provideTestSession(),
      {
        provide: VexaService,
        useValue: { user: { id: 7, profile: { dealer } }, isCanadaUser: false },
      },
      { provide: MarketplaceAutomationApiService, useValue: api },
      { provide: NavService, useValue: nav },
      { provide: NotificationService, useValue: { showError } },
      { provide: SidebarService, useValue: { slideOut: vi.fn() } },
      { provide: MaManualBidStateService, useValue: { reset: vi.fn() } },
      { provide: InventoryResetService, useValue: {} },
      { provide: AppraisalDataService, useValue: { reset: vi.fn() } },
    ],
  });
  return { api, nav, showError };
}

/**
 * Takes a filter's usual definition by its id, replaces its values and keys the result by filter
 * id. An empty object stands for a search without filters.
 */
const controlsWith = (values: Partial<Record<string, (string | number | null)[]>>) => {
  const panels = TestBed.inject(MaFilterPanels);
  const filters = Object.entries(values).map(([id, chosen]) =>
    GenericFilter.create({ ...panels.buildGenericFilterById(id), values: chosen }),
  );
  return SearchControls.create({
    filters: Object.fromEntries(filters.map((filter) => [filter.id, filter])),
  });
};

describe('the lists of marketplace automation', () => {
  // The link, the states chosen afterwards and how often the address is rewritten. The misspelt
  // state matches nothing, so linkedOffers gives null and the earlier choice stays; 'all' gives an
  // empty selection, which replaces it.
  it.each([
    ['exactListFilters=true&offerStatus=accepted', ['accepted'], 1],
    ['offerStatus=acepted', ['processing'], 0],
    ['exactListFilters=true&offerStatus=all', [], 1],
  ])('start from a link with %s', (query, states, cleaned) => {
    const { nav } = setUp();
    const grid = TestBed.inject(MaSellingGridService);
    // The first start has no query, so picking 'processing' leaves an earlier choice for the link
    // to replace or keep.
    grid.initialize(grid.buildGridConfig());
    grid.handleGenericFilterChange([{ id: Param.OFFER_STATUS, values: ['processing'] }]);
    nav.url += `?${query}`;
    // The config has to be built again, because linkedOffers reads the address while it is being
    // built.
    grid.initialize(grid.buildGridConfig());
    const { filters } = grid.getState().controls;
    expect(GenericFilter._values(Param.OFFER_STATUS, filters)).toEqual(states);
    expect(nav.navigateToCurrentRouteWithModifiedQueryParams).toHaveBeenCalledTimes(cleaned);
  });

  it('name the offers that are chosen in percent, as the choices do', () => {
    setUp();
    const { filters } = TestBed.inject(MaFilterPanels).offerPercentagePanel('Any');
    // Values are fractions while the tag speaks in percent: 0.15 reads as 15, and the open upper
    // end as 200+.
    const tagsOf = (range: (number | null)[]) =>
      filters.flatMap((filter) => filter.tagDisplay.getCustomDisplays?.(filter, range, {}) ?? []);
    expect(tagsOf([0.15, null])).toMatchObject([{ label: expect.stringMatching(/15-200[+]$/) }]);
  });

  it('keep the offers shown when a search fails, and say so', async () => {
    const { api, showError } = setUp();
    const service = TestBed.inject(MaSellingDataService);
    service.search(controlsWith({}));
    // The first reply has to be in before the failing search starts, or there would be no records
    // to keep.
    await vi.waitFor(() => expect(service.searchResponse$.value?.records).toHaveLength(1));
    vi.spyOn(console, 'error').mockImplementation(() => undefined);
    api.fetchSellers.mockRejectedValueOnce(new Error('500'));
    service.search(controlsWith({}));
    await vi.waitFor(() => expect(showError).toHaveBeenCalled());
    expect(service.searchResponse$.value?.records).toHaveLength(1);
    // A failure has to end the loading state as well.
    expect(service.isLoading).toBe(false);
  });

  it('look again once a sale could have been confirmed no longer', async () => {
    const { api } = setUp();
    // The clock is faked before the service searches, so that the deadline and the wait for it run
    // on the same clock.
    vi.useFakeTimers();
    const sale = (state: string, seconds_remaining: number) => ({
      count: 1,
      results: [{ ...vehicle, state, seconds_remaining }],
    });
    // The second reply is cancelled, so it sets no new deadline although it too has 90 seconds
    // left. That is why the count stops at two calls.
    api.fetchSellers
      .mockResolvedValueOnce(sale('accepted', 90))
      .mockResolvedValueOnce(sale('cancelled', 90));
    const service = TestBed.inject(MaSellingDataService);
    service.search(controlsWith({}));
    await vi.advanceTimersByTimeAsync(89_000);
    expect(service.searchResponse$.value?.records).toMatchObject([{ state: 'accepted' }]);
    // The refresh is due after 90 seconds plus the 2 spare ones; by the end of this step 989 have
    // passed.
    await vi.advanceTimersByTimeAsync(900_000);
    expect(service.searchResponse$.value?.records).toMatchObject([{ state: 'cancelled' }]);
    expect(api.fetchSellers).toHaveBeenCalledTimes(2);
    vi.useRealTimers();
  });

  // A radius of 50 goes out as text together with the dealership's postal code; 0 and null send
  // neither field.
  it.each([
    [50, { location_radius: '50', location_postal_code: '43212' }],
    [0, {}],
    [null, {}],
  ])('search around the dealership with a radius of %s', async (radius, sent) => {
    const { api } = setUp();
    const service = TestBed.inject(MaWholesaleInventoryDataService);
    service.search(controlsWith({ [Param.RADIUS]: [radius], [Param.DOI]: [0, null] }));
    // Read without waiting, so search has to call the API before it returns.
    const query = api.fetchWholesaleInventoryItems.mock.lastCall?.[0] ?? {};
    // A location entry that is present but null would fail the last two cases: the fields have to
    // be left out.
    const located = Object.entries(query).filter(([name]) => name.startsWith('location'));
    expect(Object.fromEntries(located)).toEqual(sent);
    // Zero is a value.
    expect(query).toMatchObject({ inventory_days_min: '0', inventory_days_max: null });
  });

  it('open a wholesale vehicle only for a user who still waits for it', async () => {
    const { nav } = setUp();
    const service = TestBed.inject(MaWholesaleInventoryDataService);
    const open = nav.goToAppraisalDetailWithCurrentUrlSetToBackUrl;
    // Not awaited yet, so that the address changes while the appraisal id is still on its way.
    const left = service.handleRowClick(vehicle);
    nav.url = '/report/active';
    await left;
    expect(open).not.toHaveBeenCalled();
    // This time the address is the same from the click to the reply, so the vehicle opens.
    await service.handleRowClick(vehicle);
    expect(open).toHaveBeenCalledWith(5001, {
      inventory_id: '4',
      ctaView: 'marketplaceAutomationBidDetails',
    });
  });
});
