/*
 * Runs the real SidebarService with a real router and window service, while the session and the
 * user are stubs. setUp builds a user, fixes the window width, initialises the service and returns
 * handles for changing each of its inputs. The tests then navigate, resize, end the session or
 * switch the mode, and read the result from the service's state. The cases for permissions, lists
 * and reports need no navigation, because init already takes over the user.
 */
import { Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideRouter, Router } from '@angular/router';
import { DealerBranding } from '@app/core/common/branding';
import { AppraisalListTypeId } from '@app/core/common/list-ids';
import { StartAppraisalMode, UserRoles } from '@app/core/common/roles';
import { AuthService } from '@app/core/session/auth/auth.service';
import type { UserProfile, VexaUser } from '@app/core/session/model/user';
import { VexaService } from '@app/core/session/vexa/vexa.service';
import { UserScope } from '@app/core/state/user-scope';
import { WindowService } from '@app/core/state/window.service';
import { BrontideModeStateService } from '@app/vehicle/record/store/mode-state.service';
import { BehaviorSubject } from 'rxjs';
import { SidebarService } from './sidebar.service';

@Component({ template: '' })
class AnyPage {}

/**
 * Lets a test name just the dealer fields it cares about, not a whole dealer.
 */
type ProfileFields = Partial<Omit<UserProfile, 'dealer'>> & {
  dealer?: Partial<UserProfile['dealer']>;
};

/**
 * The cast through unknown is needed because only the fields under test are filled in. Values in
 * `profile` override the defaults one by one, but `settings` is replaced as a whole.
 */
const userWith = (profile: ProfileFields = {}, fields: Partial<VexaUser> = {}) =>
  ({
    id: 1,
    username: 'dana',
    ...fields,
    profile: { user_role: UserRoles.ACQUISITION_MANAGER, settings: {}, ...profile },
  }) as unknown as VexaUser;

const AUTOMATION = '/marketplace-automation/dashboard';

function setUp(user: VexaUser | null = userWith()) {
  // A BehaviorSubject emits on subscription, so the permissions are in place as soon as init
  // returns and the tests can read them without waiting.
  const user$ = new BehaviorSubject(user);
  // An object, not a plain boolean, so that a test can end the login after setUp and the stub sees
  // it on its next call.
  const session = { isLive: true };
  TestBed.configureTestingModule({
    providers: [
      provideRouter([
        { path: 'bare', component: AnyPage, data: { sidebar: false } },
        { path: 'refused', component: AnyPage, canActivate: [() => false] },
        { path: '**', component: AnyPage },
      ]),
      { provide: AuthService, useValue: { isAuthenticated: () => session.isLive } },
      {
        provide: VexaService,
        useValue: {
          user$,
          // Read through a getter because updateLogos asks for the user separately from the
          // stream; both have to show the same one.
          get user() {
            return user$.value;
          },
          userHasDashboardAccess: () => true,
        },
      },
    ],
  });
  const sidebar = TestBed.inject(SidebarService);
  // Setting innerWidth fires no resize event, so the window service has to be told to measure
  // again.
  const resizeTo = (width: number) => {
    Object.assign(window, { innerWidth: width });
    TestBed.inject(WindowService).updateDimensions();
  };
  // Comes before init, so the service starts out on a desktop width whatever the test
  // environment's default is.
  resizeTo(1440);
  sidebar.init();
  const go = (url: string) => TestBed.inject(Router).navigateByUrl(url);
  // Reads the state on each call; a value taken once would miss later changes.
  const isOpen = () => sidebar.getState().secondaryNavVisible;
  return { sidebar, user$, session, resizeTo, go, isOpen };
}

describe('the panel beside the sidebar', () => {
  it('opens by itself on its routes once the user has opened it, until they close it', async () => {
    const { sidebar, go, isOpen } = setUp();
    // The query must not hide the panel of the route. The route has one, yet it stays closed
    // because the user has not opened it so far.
    await go(`${AUTOMATION}?a=1`);
    expect([sidebar.getState().routeHasSecondaryNav, isOpen()]).toEqual([true, false]);

    sidebar.openSecondryNavByUserAction();
    // A route without a panel closes it but keeps the user's choice, which is why the next
    // automation page opens it again with no further click.
    await go('/report/active');
    expect(isOpen()).toBe(false);
    await go('/marketplace-automation/lists/selling');
    expect(isOpen()).toBe(true);

    // Ending the user scope drops that choice; otherwise the next person to log in would find the
    // panel open.
    TestBed.inject(UserScope).end();
    await go(AUTOMATION);
    expect(isOpen(), 'for the next user').toBe(false);
    sidebar.openSecondryNavByUserAction();

    sidebar.closeSecondryNavByUserAction();
    await go(AUTOMATION);
    expect(isOpen()).toBe(false);
  });

  it('belongs to exact paths only', async () => {
    const { sidebar, go } = setUp();
    // Both addresses extend or resemble known ones. The path is looked up whole, so a matching
    // beginning is not enough.
    for (const url of [`${AUTOMATION}/x`, '/marketplace-automation/rules-engine/rules/archived']) {
      await go(url);
      expect(sidebar.getState().routeHasSecondaryNav).toBe(false);
    }
  });

  it('closes on small screens and comes back on large ones', async () => {
    const { sidebar, go, resizeTo, isOpen } = setUp();
    await go(AUTOMATION);
    sidebar.openSecondryNavByUserAction();
    // Narrowing closes the panel without forgetting that the user opened it, so 1200 brings it
    // back with no navigation in between.
    resizeTo(800);
    expect(isOpen()).toBe(false);
    resizeTo(1200);
    expect(isOpen()).toBe(true);
  });

  it('stays closed after a logout', async () => {
    const { sidebar, session, go, resizeTo, isOpen } = setUp();
    await go(AUTOMATION);
    sidebar.openSecondryNavByUserAction();
    // The session ends without ending the user scope, so the choice to open the panel is still
    // remembered. The resize to 1300 would reopen it if the logout had not also cleared
    // routeHasSecondaryNav.
    session.isLive = false;
    await go('/auth/login');
    resizeTo(1300);
    expect([sidebar.getState().showSidebar, isOpen()]).toEqual([false, false]);
  });
});

it('hides on pages that want no sidebar, also after a full-screen view there', async () => {
  const { sidebar, go } = setUp();
  await go('/report/active');
  expect(sidebar.getState().showSidebar).toBe(true);
  await go('/bare');
  // show() stands for leaving a full-screen view. It asks the route again instead of simply
  // switching the sidebar on, so '/bare' stays without one.
  sidebar.show();
  expect(sidebar.getState().showSidebar).toBe(false);
});

describe('start buttons', () => {
  // A missing mode has to behave like BOTH, not like NONE.
  it.each([
    [StartAppraisalMode.BOTH, true, true],
    [undefined, true, true],
    [StartAppraisalMode.DEALER, true, false],
    [StartAppraisalMode.CONSUMER, false, true],
    [StartAppraisalMode.NONE, false, false],
  ])('of mode %s', (start_appraisal_mode, dealer, consumer) => {
    // The service lane is switched on in each case, so its button depends on the mode alone: with
    // DEALER it is allowed, with NONE it is not.
    const { sidebar } = setUp(userWith({ start_appraisal_mode, enable_service_lane: 1 }));
    expect(sidebar.getState().permissions).toMatchObject({
      allowStartDealerAppraisal: dealer,
      allowStartConsumerAppraisal: consumer,
      allowStartServiceLaneAppraisal: dealer || consumer,
      allowStartAnyAppraisal: dealer || consumer,
    });
  });
});

describe('entries', () => {
  // Role and level both have to fit: a sales manager passes with 12 but not with 10 or null, and a
  // basic user fails even with 30.
  it.each([
    [UserRoles.SALES_MANAGER, 12, true],
    [UserRoles.SALES_MANAGER, 10, false],
    [UserRoles.SALES_MANAGER, null, false],
    [UserRoles.BASIC_USER, 30, false],
  ] as const)('automation for role %i at level %s', (user_role, level, isShown) => {
    const dealer = { enable_dealer_marketplace_automation: level };
    const { sidebar } = setUp(userWith({ user_role, dealer }));
    expect(sidebar.getState().permissions.marketplaceAutomationEnabled).toBe(isShown);
  });

  it('lists that the user and the dealership have', () => {
    const { sidebar } = setUp(
      userWith({
        has_quorprice_key: 1,
        settings: { enable_prospects: true },
        enable_service_lane: true,
        dealer: { enable_service_drive: 0, product: { guaranteed: 1 } },
      }),
    );
    const { elements } = sidebar.getState();
    // The service lane is on while the dealer's service drive is 0, and no sixth list is expected:
    // the lane by itself does not bring the service drive list.
    expect(Object.keys(elements).filter((id) => elements[id as AppraisalListTypeId])).toEqual([
      'all',
      'active',
      'archived',
      'prospects',
      'offers',
    ]);
  });

  // Reporting is enabled in each case, so the differences come from the roles and the dealer's
  // product alone. Roles sit on the user itself, which is why they go into the second argument of
  // userWith.
  it.each([
    ['administrators', [{ name: 'ADMIN' }], {}, '/reports/admin/dealer-api-usage'],
    ['others', undefined, {}, '/reports/valuations/history'],
    ['marketplace-only users', undefined, { product: { marketplace_only: true } }, null],
  ])('reports for %s', (_who, roles, dealer, path) => {
    const settings = { enable_quorvane_reporting: true };
    const { sidebar } = setUp(userWith({ settings, dealer }, { roles }));
    expect(sidebar.getState().reportsPath).toBe(path);
  });
});

it('shows the brand of the dealership to customers', () => {
  const { sidebar } = setUp(userWith({ dealer: { branding: DealerBranding.Tavren } }));
  const modes = TestBed.inject(BrontideModeStateService);
  // Changing the mode is enough to refresh the logos, as the service listens to the mode store; no
  // navigation or new user is needed.
  modes.setMode(1);
  expect(sidebar.getState()).toMatchObject({
    headerLogoPath: 'assets/images/logos/tavren-marketplace-icon.svg',
    consumerModeImagePath: 'assets/images/logos/tavren-logo-white.svg',
  });
  // Back in dealer mode the customer image has to go, even though the branding is unchanged.
  modes.setMode(0);
  expect(sidebar.getState().consumerModeImagePath).toBeNull();
});
