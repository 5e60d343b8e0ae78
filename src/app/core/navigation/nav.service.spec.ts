import { Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideRouter, Router, withRouterConfig } from '@angular/router';
import { RouterTestingHarness } from '@angular/router/testing';
import { ComponentName } from '@app/core/common/component-name';
import { VexaService } from '@app/core/session/vexa/vexa.service';
import { UserScope } from '@app/core/state/user-scope';
import { vi } from 'vitest';
import { BasePageComponent } from './base-page';
import { NavService } from './nav.service';
import { OpenVehicleService } from './open-vehicle';

/**
 * Takes the addresses that the two other routes leave over, such as
 * `/appraisal/42/valuation/trade`. It does not extend the base page, so arriving here leaves the
 * navigation state as it was.
 */
@Component({ template: '' })
class AnyPage {}

/**
 * Its name matters: for `AppraisalComponent` the store compares the id in the address with the
 * route's, and remembers the address as the detail page.
 */
@Component({ template: '', selector: 'appraisal-page' })
class AppraisalPage extends BasePageComponent {
  constructor() {
    super(ComponentName.AppraisalComponent);
  }
}

/**
 * For this name the store accepts an address without digits only, which is why the start address
 * is `/report/active`.
 */
@Component({ template: '', selector: 'list-page' })
class ListPage extends BasePageComponent {
  constructor() {
    super(ComponentName.AppraisalReportComponent);
  }
}

const VIN = '1ZZAB1CD2KA100001';
/**
 * An object, so that the getter in `setUp` reads the value at the time of the click. `setUp` does
 * not reset it: a test that depends on the level sets it itself.
 */
const level = { value: 18 };

async function setUp(start = '/report/active') {
  // Remembered lists are kept here and would reach from one test into the next.
  localStorage.clear();
  TestBed.configureTestingModule({
    providers: [
      provideRouter(
        [
          { path: 'report/:listId', component: ListPage },
          { path: 'appraisal/:id', component: AppraisalPage, data: { isMainAppraisal: true } },
          { path: '**', component: AnyPage },
        ],
        withRouterConfig({ paramsInheritanceStrategy: 'always' }),
      ),
      {
        provide: VexaService,
        useValue: {
          get user() {
            const dealer = { enable_dealer_marketplace_automation: level.value };
            return { profile: { dealer } };
          },
        },
      },
    ],
  });
  // The harness has an outlet and waits for the first navigation, so the start page has been
  // created and has reported its route before the services are handed out.
  await RouterTestingHarness.create(start);
  return {
    nav: TestBed.inject(NavService),
    router: TestBed.inject(Router),
    vehicles: TestBed.inject(OpenVehicleService),
    scope: TestBed.inject(UserScope),
  };
}

describe('addresses', () => {
  // `/report/active` is encoded by the service to `%2Freport%2Factive`; the router then encodes
  // the percent signs, which gives `%252F`.
  const fromList = 'backUrl=%252Freport%252Factive';
  const cases: [string, (nav: NavService) => Promise<boolean>, string][] = [
    ['appraisal', (nav) => nav.goToAppraisalDetail(12), '/appraisal/12'],
    [
      'appraisal with a way back and more',
      (nav) => nav.goToAppraisalDetailWithCurrentUrlSetToBackUrl(12, { ctaView: 'offers' }),
      `/appraisal/12?${fromList}&ctaView=offers`,
    ],
    [
      'report of a marketplace buyer',
      (nav) => nav.goToConditionReport(12, 'consumer', true),
      `/appraisal/12/report?${fromList}&type=consumer&crBackType=marketplace`,
    ],
    ['base', (nav) => nav.goToBaseRoute(), '/appraisal/42'],
    [
      'sub-page',
      (nav) => nav.goToSubRoute('valuation/trade', { a: 1 }),
      '/appraisal/42/valuation/trade?a=1',
    ],
    [
      'guidebook',
      (nav) => nav.goToGuideBook('kbb'),
      `/appraisal/42/valuation/guidebooks/${VIN}?${fromList}&guidebook=kbb`,
    ],
    [
      'gallery below a sub-page of another vehicle',
      (nav) => nav.goToGallery('/appraisal/7/valuation/guidebooks/V?backUrl=x'),
      '/appraisal/7/gallery',
    ],
    [
      'photos of the history',
      (nav) => nav.goToUnitHistoryImages(5, 2),
      `/appraisal/42/history/${VIN}/gallery/5/2`,
    ],
    [
      'local market listing with a way back of its own',
      (nav) =>
        nav.goToLocalMarketDetail(
          [nav.localMarketListRoute(), 'V2', 9, 4, 0, 1],
          true,
          false,
          '/x?y=1',
        ),
      `/appraisal/42/valuation/local-market/${VIN}/V2/9/4/0/1?backUrl=%252Fx%253Fy%253D1`,
    ],
    [
      'listing from an appraisal',
      (nav) => nav.goFromAppraisalDetailToListingDetail(1, 2, 'active'),
      '/appraisal/1/marketplace/2?fromAppraisalDetail=active',
    ],
    [
      'automation vehicle from the dashboard',
      (nav) => nav.goToMASellingInventoryDetailFromDashboard(VIN),
      `/marketplace-automation/selling/inventory/${VIN}?backUrl=%252Fmarketplace-automation%252Fdashboard`,
    ],
    [
      'rule',
      (nav) => nav.goToNewRule(),
      '/marketplace-automation/rules-engine/rule/v2/new/configuration',
    ],
    [
      'product settings',
      (nav) => nav.goToMarketplaceAutomationProductSettings(),
      '/my-account/my-profile/product-settings?scrollToId=productSettingsMarketplaceAutomationSection',
    ],
    ['whole address', (nav) => nav.navigate('/a/b?c=d&e=f'), '/a/b?c=d&e=f'],
    [
      'same page without its presets',
      (nav) => nav.navigateToCurrentRouteWithModifiedQueryParams({}, true),
      '/report/active',
    ],
    ['a way back that is missing', (nav) => nav.navigateToBackUrlInQueryParams(), '/report/active'],
  ];

  // Every case starts at `/report/active` with vehicle 42 open. Cases that name 12 or 7 thus show
  // that the given id or address counts, not the open vehicle.
  it.each(cases)('%s', async (_name, go, expected) => {
    const { nav, router, vehicles } = await setUp();
    vehicles.open({ kind: 'appraisal', id: 42, vin: VIN, generatedVin: null });
    await go(nav);
    expect(router.url).toBe(expected);
  });

  // The first navigation is deliberately not awaited. While it runs, the change of query must give
  // way; as a navigation of its own it would cancel the one to the appraisal.
  it('are reached though the page that is left still writes its own address', async () => {
    const { nav, router } = await setUp();
    const way = nav.goToAppraisalDetail(42);
    await nav.navigateToCurrentRouteWithModifiedQueryParams({ sort: 'price' });
    await way;
    expect(router.url).toBe('/appraisal/42');
  });

  // Both vehicles stay open, and the signal alone decides whose path is the base. The inventory
  // item is addressed by its VIN `V3`, not by its id 3.
  it('lie below the inventory item while its pages are open', async () => {
    const { nav, vehicles } = await setUp();
    vehicles.open({ kind: 'appraisal', id: 42, vin: VIN, generatedVin: null });
    vehicles.open({ kind: 'maBuying', id: 3, vin: 'V3', generatedVin: null });
    vehicles.isInventoryContext.set(true);
    expect(nav.baseRoute).toBe('marketplace-automation/buying/inventory/V3');
    vehicles.isInventoryContext.set(false);
    expect(nav.baseRoute).toBe('appraisal/42');
  });

  // One level that may not open the dashboard and one that may, so that both branches of the
  // sidebar's entry are taken.
  it.each([
    [12, '/marketplace-automation/rules-engine/rules/active'],
    [25, '/marketplace-automation/dashboard'],
  ])('open the first automation page of level %i', async (access, expected) => {
    const { nav, router } = await setUp();
    level.value = access;
    await nav.handleMarketplaceAutomationSidebarClick();
    expect(router.url).toBe(expected);
  });
});

describe('the state of the page', () => {
  it('follows the appraisal shown, with its way back', async () => {
    const { nav, router } = await setUp('/appraisal/12?backUrl=%252Freport%252Fall%253Fa%253D1');
    expect(nav.getState()).toMatchObject({
      componentName: ComponentName.AppraisalComponent,
      routeParams: { id: '12' },
      routeData: { isMainAppraisal: true },
    });
    // The router has removed one encoding, which leaves `%2Freport%2Fall%3Fa%3D1`; the service
    // removes the other.
    expect(nav.decodedBackUrlFromQueryParams()).toBe('/report/all?a=1');
    expect(nav.getDetailUrl()).toBe(nav.url);

    // The router reuses the page for the new id, so it is the end of the navigation, not a
    // constructor, that brings 13 into the state. The new address has no query, hence no way back.
    await router.navigateByUrl('/appraisal/13');
    expect(nav.getIntegerRouteParam('id')).toBe(13);
    expect(nav.hasBackUrlInQueryParams()).toBe(false);
  });

  it('keeps the former page while the address of the list holds digits', async () => {
    const { nav, router } = await setUp('/appraisal/12');
    // The 5 in the query is a digit in the address, so the list page is not recorded and the
    // appraisal remains. Without the query the same list page is recorded.
    await router.navigateByUrl('/report/active?salesAssociate=5');
    expect(nav.componentName()).toBe(ComponentName.AppraisalComponent);
    await router.navigateByUrl('/report/active');
    expect(nav.componentName()).toBe(ComponentName.AppraisalReportComponent);
  });
});

it('remembers the list of each user, and no other', async () => {
  const { nav, scope } = await setUp();
  const user = (userId: number) => ({ userId, profileId: userId, dealerId: 1 });
  scope.begin(user(1));
  nav.setListUrl('/marketplace/listings/sold');
  // The end of the scope clears the remembered address in memory, while the entry stored for user
  // 1 stays and is found again below.
  scope.end();
  expect(nav.getListUrl()).toBeNull();

  scope.begin(user(2));
  nav.onLogin();
  expect(nav.getListUrl()).toBeNull();
  scope.begin(user(1));
  nav.onLogin();
  expect(nav.getListUrl()).toBe('/marketplace/listings/sold');
});

it.each([
  [{}, '/dashboard'],
  [{ isInvitation: true }, '/appraisal/12?a=b&c=d'],
])(
  'goes to the page first asked for after a login; another user with %j to %s',
  async (more, url) => {
    const { nav, router } = await setUp('/report/active');
    await nav.goToLogin({ stateUrl: '/appraisal/12?a=b&c=d', ...more });
    // The login address is served by `AnyPage`, which reports nothing, so its query is put into
    // the state by hand.
    const { queryParams } = router.parseUrl(router.url);
    nav.setState({ queryParams });
    await nav.navigateToStateUrlInQueryParamsOrDefault('/dashboard', true);
    expect(router.url).toBe(url);
    // Needed again: in the invitation case the appraisal page has meanwhile written its own query
    // into the state.
    nav.setState({ queryParams });
    await nav.navigateToStateUrlInQueryParamsOrDefault('/dashboard', false);
    expect(router.url).toBe('/appraisal/12?a=b&c=d');
  },
);

// The section enters the document after the page's view is ready, so the page has to wait for it.
// Its own `scrollIntoView` replaces the inherited one and records the call.
it('opens a page at a section that is drawn only later', async () => {
  const scrolled = vi.fn();
  const section = Object.assign(document.createElement('div'), {
    id: 'offers',
    scrollIntoView: scrolled,
  });
  await setUp('/appraisal/12?scrollToId=offers');
  document.body.append(section);
  await vi.waitFor(() => expect(scrolled).toHaveBeenCalledWith({ block: 'start' }));
  // The document is shared, and the element would otherwise still be there for a later test.
  section.remove();
});
