/*
 * Tests the guards in two ways. Those that choose a page run inside a real router with stubbed
 * services, and the address where the navigation settles is compared. Those that ask before
 * leaving are called directly, with stubbed unsaved work and a stubbed answer to the question. The
 * tables hold one case per row, so a new rule mostly needs a new row.
 */
import { Component, Type } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { CanActivate, provideRouter, Router } from '@angular/router';
import { UserRoles } from '@app/core/common/roles';
import { MarketplaceAccess } from '@app/core/common/marketplace-access';
import { PostmessageService } from '@app/core/embedding/plugin-mode';
import { DEFAULT_ROUTE } from '@app/core/platform/default-route';
import { AuthService } from '@app/core/session/auth/auth.service';
import { ConditionalRoutesGuard } from '@app/core/session/auth/conditional-routes.guard';
import type { VexaUser } from '@app/core/session/model/user';
import { VexaService } from '@app/core/session/vexa/vexa.service';
import { UserScope } from '@app/core/state/user-scope';
import { ConfirmService } from '@app/ui/dialogs/confirm.service';
import { UnsavedWork } from '@app/ui/dialogs/leave.guard';
import { BehaviorSubject, EMPTY, of } from 'rxjs';
import { vi } from 'vitest';
import { DashboardGuard } from './dashboard.guard';
import { MarketplaceAutomationGuard } from './marketplace-automation.guard';
import { MyAccountLeaveGuard } from './my-account-leave.guard';
import { UserManagementLeaveGuard } from './user-management-leave.guard';

@Component({ template: '' })
class AnyPage {}

/**
 * What a case may vary. `profile` becomes part of the user, `hasDashboard` and `isPlugin` answer
 * for their services, and the whole object is spread over the stub of AuthService, which is how
 * the two V2 flags get there.
 */
interface Visitor {
  profile?: object;
  useV2Dashboard?: boolean;
  useV2Sidebar?: boolean;
  hasDashboard?: boolean;
  isPlugin?: boolean;
}

/**
 * Shared and not cleared between tests: the check for a single call holds because just one test
 * visits as a plugin.
 */
const resendVehicle = vi.fn();

/**
 * Navigates to `url` as the given visitor and answers with the address after all redirects.
 */
async function landingPage(guard: Type<CanActivate>, visitor: Visitor, url: string) {
  // The spread is shallow: a visitor's `settings` or `dealer` replaces the empty one whole.
  const user = { profile: { settings: {}, dealer: {}, ...visitor.profile } } as VexaUser;
  // Starts without a user, as the application does before a login is known.
  const user$ = new BehaviorSubject<VexaUser | null>(null);
  const guarded = { component: AnyPage, canActivate: [guard] };
  // The dashboards are guarded only when their own guard is under test. For the others they are
  // plain pages where a redirect can come to rest.
  const dashboard = guard === DashboardGuard ? guarded : { component: AnyPage };
  // The order of routes matters: the router takes the first match, so the list route with its
  // parameter precedes the wildcard of the same area, and the open page for everything else comes
  // last.
  TestBed.configureTestingModule({
    providers: [
      provideRouter([
        { path: 'dashboard', ...dashboard },
        { path: 'dashboard-v2', ...dashboard },
        { path: 'report/prospects', ...guarded },
        { path: 'appraisal', children: [{ path: '**', ...guarded }] },
        { path: 'marketplace-automation/lists/:listId', ...guarded },
        { path: 'marketplace-automation', children: [{ path: '**', ...guarded }] },
        { path: '**', component: AnyPage },
      ]),
      {
        provide: PostmessageService,
        useValue: { isPluginApp: () => !!visitor.isPlugin, resendVehicle },
      },
      {
        provide: AuthService,
        useValue: {
          ...visitor,
          user$,
          authenticating: () => Promise.resolve(),
          isAuthenticated: () => true,
          getDefaultRoute: () => '/report/active',
        },
      },
      {
        provide: VexaService,
        useValue: { user, user$, userHasDashboardAccess: () => !!visitor.hasDashboard },
      },
    ],
  });
  const router = TestBed.inject(Router);
  // Not awaited yet: DashboardGuard holds the navigation until a user arrives, which happens on
  // the next line. Awaiting here would never end.
  const navigation = router.navigateByUrl(url);
  user$.next(user);
  await navigation;
  return router.url;
}

describe('pages of a feature', () => {
  const trade = '/appraisal/12/valuation/trade';
  const listing = '/appraisal/12/marketplace/3';
  const buyer = { quorvane_marketplace_access: MarketplaceAccess.BuyOnly };
  // Each row holds the address, the visitor and where they end up. A listing is refused without
  // marketplace access, yet opens with the query of an invitation. The row with `;a=b` shows that
  // matrix parameters don't get around the check.
  it.each([
    [listing, {}, '/dashboard'],
    [listing, { profile: buyer }, listing],
    [`${listing}?request=4&fromInvite=true`, {}, `${listing}?request=4&fromInvite=true`],
    ['/report/prospects?a=b', {}, '/dashboard'],
    ['/report;a=b/prospects', {}, '/dashboard'],
    ['/report/prospects', { useV2Sidebar: true }, '/dashboard-v2'],
    [
      '/report/prospects',
      { profile: { settings: { enable_prospects: true } } },
      '/report/prospects',
    ],
    [trade, {}, '/dashboard'],
    [trade, { profile: { enable_tavren_market_report: 1 } }, trade],
    ['/appraisal/12/valuation/guidebooks/V', {}, '/appraisal/12/valuation/guidebooks/V'],
    [
      '/appraisal/12',
      { profile: { dealer: { product: { marketplace_only: 1 } } } },
      '/marketplace/listings/active',
    ],
  ])('%s for %o', async (url, visitor, expected) => {
    expect(await landingPage(ConditionalRoutesGuard, visitor, url)).toBe(expected);
  });
});

describe('dashboards', () => {
  // The first row also shows that the query is dropped on the redirect; the last falls back to the
  // stub's default route.
  it.each([
    ['/dashboard?a=b', { useV2Dashboard: true }, '/dashboard-v2'],
    ['/dashboard-v2', { hasDashboard: true }, '/dashboard'],
    ['/dashboard-v2', {}, '/report/active'],
  ])('%s for %o', async (url, visitor, expected) => {
    expect(await landingPage(DashboardGuard, visitor, url)).toBe(expected);
  });

  it('open for a host page, which sends its vehicle again', async () => {
    expect(await landingPage(DashboardGuard, { isPlugin: true }, '/dashboard')).toBe('/dashboard');
    expect(resendVehicle).toHaveBeenCalledOnce();
  });
});

describe('marketplace automation', () => {
  const lists = '/marketplace-automation/lists/';
  const refused = DEFAULT_ROUTE;
  // Null in the last column means that the address stays as it was. The same list can change with
  // the level: `selling` is refused at 10 and open at 16.
  it.each([
    ['/marketplace-automation/dashboard', 12, refused],
    ['/marketplace-automation/rules-engine/rules/active', 12, null],
    ['/marketplace-automation/rules-engine/rules/active', 16, refused],
    [`${lists}buying`, 16, refused],
    [`${lists}selling`, 16, null],
    [`${lists}wholesaleManualBids`, 25, refused],
    [`${lists}wholesaleInventorySearch`, 25, null],
    [`${lists}selling`, 10, refused],
  ])('%s at level %i', async (url, level, expected) => {
    // Role and direct offers stay fixed, so that within this table only the level and the address
    // decide.
    const profile = {
      user_role: UserRoles.SALES_MANAGER,
      enable_wholesale_direct_offer: true,
      dealer: { enable_dealer_marketplace_automation: level },
    };
    expect(await landingPage(MarketplaceAutomationGuard, { profile }, url)).toBe(expected ?? url);
  });
});

describe('leaving', () => {
  // `isPending` reads the field at each call, so a test can change it after the stub has been
  // handed over.
  const work = { pending: false, isPending: () => work.pending, forget: vi.fn() };

  // The columns are the guard, whether work is pending, the answer to the question, whether the
  // page may be left and how often the work is forgotten. EMPTY is a question closed without an
  // answer, which counts as no. Where nothing is pending it also shows that nobody was asked,
  // since asking would have kept the user there.
  it.each([
    [MyAccountLeaveGuard, true, of(true), true, 1],
    [MyAccountLeaveGuard, true, EMPTY, false, 0],
    [MyAccountLeaveGuard, false, EMPTY, true, 0],
    [UserManagementLeaveGuard, true, of(false), false, 0],
    [UserManagementLeaveGuard, false, EMPTY, true, 1],
  ])('%o with work pending %s', async (guard, pending, answer, leaves, forgotten) => {
    work.pending = pending;
    // The stub is shared by all rows, so calls from the row before have to go.
    work.forget.mockClear();
    TestBed.configureTestingModule({
      providers: [
        guard,
        { provide: UnsavedWork, useValue: work },
        { provide: ConfirmService, useValue: { confirmDeactivateRoute: () => answer } },
      ],
    });
    const userScope = TestBed.inject(UserScope);
    // The guard only holds people back while a user's scope is running, so one has to begin first.
    userScope.begin({ userId: 1, profileId: 1, dealerId: 1 });
    expect(await TestBed.inject(guard).canDeactivate()).toBe(leaves);
    expect(work.forget).toHaveBeenCalledTimes(forgotten);
    userScope.end();
    // Work may still be pending here and the answer still no: after the logout neither keeps the
    // user.
    expect(await TestBed.inject(guard).canDeactivate(), 'after the logout').toBe(true);
  });

  it('waits for a save under way, and asks about nothing that it has taken', async () => {
    // Begins in the middle of a save, with the work still counted as pending.
    const state = { isPending: true, isSaving: true };
    const confirmDeactivateRoute = vi.fn(() => EMPTY);
    const saved = {
      isPending: () => state.isPending,
      isSaving: () => state.isSaving,
      forget: vi.fn(),
    };
    TestBed.configureTestingModule({
      providers: [
        MyAccountLeaveGuard,
        { provide: UnsavedWork, useValue: saved },
        { provide: ConfirmService, useValue: { confirmDeactivateRoute } },
      ],
    });
    TestBed.inject(UserScope).begin({ userId: 1, profileId: 1, dealerId: 1 });
    // Left unawaited so that the save can finish while the guard is waiting; the next line ends
    // it.
    const leaves = TestBed.inject(MyAccountLeaveGuard).canDeactivate();
    Object.assign(state, { isPending: false, isSaving: false });
    expect(await leaves).toBe(true);
    // The work was saved by then. Had the question come up, EMPTY would have refused the way out.
    expect(confirmDeactivateRoute).not.toHaveBeenCalled();
  });
});
