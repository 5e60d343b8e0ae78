/*
 * Checks WidgetsStateService through its state: how a saved order is read, how permissions take
 * widgets away and bring them back, when an order is saved, what the context switches off and how
 * the column count lasts. Each test builds the service with setUp and compares the widget types in
 * the lists.
 */
import { TestBed } from '@angular/core/testing';
import { OpenVehicleService } from '@app/core/navigation/open-vehicle';
import type { VexaUser } from '@app/core/session/model/user';
import { VexaService } from '@app/core/session/vexa/vexa.service';
import { MyAccountStore } from '@app/people/account/store/my-account.store';
import { MarketplaceContext } from '@app/vehicle/record/store/marketplace-context';
import { setUpAppraisal, user } from '@app/vehicle/record/testing/appraisal-test-bed';
import { EMPTY } from 'rxjs';
import { WidgetType } from './widget-type';
import { WidgetsStateService } from './widgets-state.service';

const { SCORECARD, APPRAISAL_NOTES, CARFAX, AUTOCHECK, DISPOSITION, CORVASK } = WidgetType;
const everything = { show_scorecard: true, carfax_connected: true, autocheck_allowed: true };

/**
 * Null stands for a user without a saved order, an empty array for one who removed every widget.
 * The user is set before initializeStateService runs, which reads both the order and the
 * permissions from it.
 */
function setUp(widgets: number[] | null, profile: object = everything) {
  // EMPTY completes without a value, so the account store starts no initialization.
  setUpAppraisal([{ provide: MyAccountStore, useValue: { state$: EMPTY } }]);
  const vexaService = TestBed.inject(VexaService);
  const config = { ...user.profile.config, widgets };
  vexaService.setUser({ ...user, profile: { ...user.profile, ...profile, config } } as VexaUser);
  const save = vi.spyOn(vexaService, 'saveUserWidgets').mockResolvedValue({} as never);
  const service = TestBed.inject(WidgetsStateService);
  service.initializeStateService();
  // A function, so that each call reads the state as it is then.
  const active = () => service.getState().activeWidgets.map(({ type }) => type);
  const available = () => service.getState().availableWidgets.map(({ type }) => type);
  return { service, save, active, available };
}

describe('WidgetsStateService', () => {
  // The column count is kept in localStorage and would carry over into the next test.
  beforeEach(() => localStorage.clear());

  it('takes the saved order, without what is unknown or not permitted', () => {
    // The 1 is in no catalogue entry and the profile refuses SCORECARD, so two of the four saved
    // types remain.
    const { active, available } = setUp([CARFAX, 1, APPRAISAL_NOTES, SCORECARD], {
      ...everything,
      show_scorecard: false,
    });
    expect(active()).toEqual([CARFAX, APPRAISAL_NOTES]);
    expect(available()).not.toContain(SCORECARD);
    expect(available()).toContain(AUTOCHECK);
  });

  it('begins with the default widgets, and keeps an order that was emptied', () => {
    expect(setUp(null).active()).toContain(SCORECARD);
    // The service is a root singleton, and TestBed takes no new providers once something was
    // injected; a second setUp needs a fresh module.
    TestBed.resetTestingModule();
    expect(setUp([]).active()).toEqual([]);
  });

  it('offers a widget again whose permission came back', () => {
    const { active, available } = setUp([CARFAX, DISPOSITION]);
    const vexaService = TestBed.inject(VexaService);
    const withCarfax = (carfax_connected: boolean) =>
      vexaService.setUser({
        ...vexaService.user,
        profile: { ...vexaService.user?.profile, carfax_connected },
      } as VexaUser);
    // Setting the user is enough: the service listens to user$ and updates its lists.
    withCarfax(false);
    expect([...active(), ...available()]).not.toContain(CARFAX);
    withCarfax(true);
    expect(active()).toEqual([DISPOSITION]);
    // The earlier place among the active widgets is not restored; the type joins the end of the
    // available ones.
    expect(available().at(-1)).toBe(CARFAX);
  });

  it('loses no change that is being made, and saves it once', () => {
    const { service, save, active } = setUp([CARFAX, DISPOSITION, CORVASK]);
    service.openSettings();
    service.moveWidget(2, 0);
    // Stands for an account update that arrives during the edit. Reading the saved order here
    // would put CARFAX first again.
    service.initializeStateService();
    expect(active()).toEqual([CORVASK, CARFAX, DISPOSITION]);
    service.closeSettings();
    // One call with the whole order as its argument: neither the move nor the initialization saved
    // anything.
    expect(save.mock.calls).toEqual([[[CORVASK, CARFAX, DISPOSITION]]]);
  });

  it('switches off for buyers what belongs to the own deal, and keeps its place', () => {
    const { active, service } = setUp([APPRAISAL_NOTES, CARFAX]);
    const shown = () =>
      service
        .getState()
        .activeWidgets.filter((widget) => !service.isDisabled(widget))
        .map(({ type }) => type);
    TestBed.inject(MarketplaceContext).setIsBuyerContext(true);
    // Both types stay in the state, and only isDisabled tells them apart.
    expect([active(), shown()]).toEqual([[APPRAISAL_NOTES, CARFAX], [CARFAX]]);
    TestBed.inject(MarketplaceContext).setIsBuyerContext(false);
    expect(shown()).toEqual([APPRAISAL_NOTES, CARFAX]);
    TestBed.inject(OpenVehicleService).isInventoryContext.set(true);
    expect(shown()).toEqual([CARFAX]);
  });

  it('keeps the number of columns while it is collapsed', () => {
    const { service } = setUp(null);
    // Two columns, collapsed. The initialization that follows has to read the sign back too.
    service.setColumnCount(-2);
    service.initializeStateService();
    expect(service.getState().columnCount).toBe(-2);
  });
});
