/*
 * Checks which view, dealer or consumer, the appraisal page takes, how its dialogs open and close,
 * and what starting an appraisal sets. The mode tests log in with a valuation mode and then drive
 * the mode service directly or through real router navigations. The last group replaces
 * `NavService` with a stub, so that the outcome of a navigation can be chosen.
 */
import { Location } from '@angular/common';
import { TestBed } from '@angular/core/testing';
import { NavigationEnd, Router } from '@angular/router';
import { NavService } from '@app/core/navigation/nav.service';
import type { VexaUser } from '@app/core/session/model/user';
import { VexaService } from '@app/core/session/vexa/vexa.service';
import { filter, firstValueFrom } from 'rxjs';
import { DealerConsumerMode } from '../model/codes';
import { setUpAppraisal, user } from '../testing/appraisal-test-bed';
import { BrontideModalsService } from './modals.service';
import { BrontideModeStateService } from './mode-state.service';
import { NewAppraisalStateService } from './new-appraisal-state.service';

const { DEALER, CONSUMER } = DealerConsumerMode;

describe('dealer and consumer mode', () => {
  const logIn = (valuation_mode: number, branding = 1) =>
    TestBed.inject(VexaService).setUser({
      ...user,
      profile: { ...user.profile, valuation_mode, dealer: { ...user.profile.dealer, branding } },
    } as VexaUser);

  it('shows consumers the brand of the dealer, and keeps it', () => {
    setUpAppraisal();
    logIn(0, 3);
    const modes = TestBed.inject(BrontideModeStateService);
    // A fresh mode is null, which isn't DEALER, so the first toggle leads to DEALER and only the
    // second to CONSUMER.
    modes.toggleMode();
    expect(modes.getState()).toMatchObject({ isDealerMode: true, isOmbrin: false });
    modes.toggleMode();
    expect(modes.getState()).toMatchObject({ isConsumerMode: true, isOmbrin: true });
    modes.reset();
    // Brand flags other than `isTavren` are written in consumer mode alone, so `isOmbrin` outlives
    // the reset although the mode is null again.
    expect(modes.getState()).toMatchObject({ mode: null, isConsumerMode: false, isOmbrin: true });
  });

  // `only` is the single view that the valuation mode allows, null where both are. With 0 the
  // start of the appraisal decides; with 1 and 2 it doesn't count, as the last two rows show by
  // starting against their result.
  it.each([
    { valuation: 0, started: 0 as const, mode: CONSUMER, only: null },
    { valuation: 0, started: 1 as const, mode: DEALER, only: null },
    { valuation: 1, started: 0 as const, mode: DEALER, only: DEALER },
    { valuation: 2, started: 1 as const, mode: CONSUMER, only: CONSUMER },
  ])('opens valuation mode $valuation, started $started as $mode', (expected) => {
    setUpAppraisal();
    logIn(expected.valuation);
    const modes = TestBed.inject(BrontideModeStateService);
    modes.initializeForAppraisal({ isStartedAppraisal: expected.started });
    expect(modes.getState().mode).toBe(expected.mode);
    for (const asked of [CONSUMER, DEALER]) {
      modes.setMode(asked);
      // An appraisal with 0 would open as CONSUMER under valuation mode 0. DEALER staying in the
      // second round shows that a mode already set isn't chosen anew.
      modes.initializeForAppraisal({ isStartedAppraisal: 0 });
      expect(modes.getState().mode).toBe(expected.only ?? asked);
    }
    // Reports open without the appraisal's page, which would choose one.
    modes.reset();
    expect(modes.getState().mode).toBe(expected.only);
  });

  // Each path starts at appraisal 7 in consumer mode. Leaving it for the list notes it as turned
  // to the customer and sets DEALER; Back then restores CONSUMER, while choosing it again clears
  // the note and the mode. From 7 straight to 8 the mode goes on, the report belongs to the same
  // vehicle, and a refused page never reaches `NavigationEnd`, so nothing changes.
  it.each([
    { way: 'Back', path: ['/report/active', 'back'], mode: CONSUMER },
    { way: 'choosing it once more', path: ['/report/active', '/appraisal/7'], mode: DEALER },
    { way: 'a list, another one', path: ['/report/active', '/appraisal/8'], mode: DEALER },
    { way: 'a list, the stock', path: ['/report/active', '/inventory/1ZZAB'], mode: DEALER },
    { way: 'its report', path: ['/appraisal/7/report'], mode: CONSUMER },
    { way: 'a refreshed offer', path: ['/appraisal/8'], mode: CONSUMER },
    { way: 'a page that refuses', path: ['/refused'], mode: CONSUMER },
  ])('leads from the customer’s view by $way to mode $mode', async ({ path, mode }) => {
    const routes = [
      { path: 'refused', canActivate: [() => false], children: [] },
      { path: '**', children: [] },
    ];
    setUpAppraisal();
    logIn(0);
    const modes = TestBed.inject(BrontideModeStateService);
    const router = TestBed.inject(Router);
    router.resetConfig(routes);
    // This also makes the router listen to the location; without it `back()` would start no
    // navigation and the wait below wouldn't end.
    router.initialNavigation();
    await router.navigateByUrl('/appraisal/7');
    modes.setMode(CONSUMER);
    for (const step of path) {
      if (step !== 'back') await router.navigateByUrl(step);
      else {
        // `back()` returns no promise, so the wait for the end of the navigation is subscribed
        // before it is called.
        const arrived = firstValueFrom(
          router.events.pipe(filter((e) => e instanceof NavigationEnd)),
        );
        TestBed.inject(Location).back();
        await arrived;
      }
    }
    // Under valuation mode 0 a started appraisal gives DEALER when no mode is set, so CONSUMER can
    // only come from a mode that was kept or restored.
    modes.initializeForAppraisal({ isStartedAppraisal: 1 });
    expect(modes.getState().mode).toBe(mode);
  });
});

describe('dialogs of the appraisal page', () => {
  it('open alone, or beside others with data that closing drops', () => {
    setUpAppraisal();
    const modals = TestBed.inject(BrontideModalsService);
    // Keys come in the order of the service's own list, not of opening: `notes` precedes `shareCr`
    // below though it was opened second.
    const visible = () =>
      Object.entries(modals.getState()).flatMap(([key, modal]) => (modal.visible ? key : []));
    modals.setOne('shareCr', { visible: true, data: { selectedTabIndex: 1 } });
    modals.setOne('notes', { visible: true });
    expect(visible()).toEqual(['notes', 'shareCr']);
    modals.close('shareCr');
    // An exact comparison: `data` with its tab index must be gone, not merely hidden.
    expect(modals.getState().shareCr).toEqual({ visible: false });
    modals.open('recalls');
    expect(visible()).toEqual(['recalls']);
  });
});

describe('starting an appraisal', () => {
  // With `goes` false the navigation resolves to false, and both services must still hold their
  // initial nulls.
  it.each([
    { goes: true, mode: CONSUMER, origin: 'startConsumerAppraisal' },
    { goes: false, mode: null, origin: null },
  ])('changes mode and state only when the page opens: $goes', async ({ goes, mode, origin }) => {
    setUpAppraisal([{ provide: NavService, useValue: { navigateByUrl: async () => goes } }]);
    const service = TestBed.inject(NewAppraisalStateService);
    await service.startConsumerAppraisal();
    expect(service.getState().origin).toBe(origin);
    expect(TestBed.inject(BrontideModeStateService).getState().mode).toBe(mode);
  });

  it('takes the service lane for its attribution', () => {
    // The stub has no methods, so an attempt to navigate would throw here.
    setUpAppraisal([{ provide: NavService, useValue: {} }]);
    const service = TestBed.inject(NewAppraisalStateService);
    service.setAttribution('service');
    expect(service.getState()).toMatchObject({ isServiceDrive: true, origin: 'serviceLane' });
    service.setAttribution('showroom');
    // Leaving the service lane takes back the flag alone; `origin` keeps its value.
    expect(service.getState()).toMatchObject({ isServiceDrive: false, origin: 'serviceLane' });
  });
});
