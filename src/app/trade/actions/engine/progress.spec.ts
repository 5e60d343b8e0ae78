/*
 * Tests how the services behind the actions keep track of progress, errors, marks and views. They
 * run against real services from the test bed, which is set up anew before each test, and read the
 * outcome from the services' own state. Several tests are one sequence of steps: later
 * expectations build on the state that earlier calls left behind.
 */
import { TestBed } from '@angular/core/testing';
import { VexaService } from '@app/core/session/vexa/vexa.service';
import { appraisalOf, setUpAppraisal, user } from '@app/vehicle/record/testing/appraisal-test-bed';
import { CtaActionValue } from './cta-action-value';
import { CtaErrorsService } from './cta-errors.service';
import { CtaLoadingService } from './cta-loading.service';
import { CtaNavService } from './cta-nav.service';
import { CtaStatusService } from './cta-status.service';
import { CtaType } from './cta-type';
import { CtaView } from './cta-view';
import { CtaViewId } from './cta-view-id';

beforeEach(() => void setUpAppraisal());

describe('CtaLoadingService', () => {
  it('goes on while one of two actions still runs', () => {
    const service = TestBed.inject(CtaLoadingService);
    service.patchLoadingByType(CtaType.SendToIas, true);
    service.patchLoadingByType(CtaType.SendToCrm, true, true);
    service.patchLoadingByType(CtaType.SendToIas, false, true);
    // One action has ended and the other still runs: the text already tells of the success, while
    // the icon still shows work in progress.
    expect(service.getState()).toMatchObject({
      anyAreLoading: true,
      showSuccess: true,
      icon: 'sync',
      currentText: { text: { key: 'ctaSendToIasSucessText' } },
    });
    // An error whose texts are both null counts as none: showError stays false below, and the text
    // of the earlier success is gone.
    service.setError(CtaType.SendToIas, { text: null, description: null });
    service.patchLoadingByType(CtaType.SendToCrm, false);
    expect(service.getState()).toMatchObject({
      anyAreLoading: false,
      showError: false,
      icon: null,
      currentText: { text: null },
    });
  });

  it('refuses what no action is called', () => {
    const service = TestBed.inject(CtaLoadingService);
    const items = { sendToMars: true } as object;
    // The pattern wants two blanks before "Check", written as {2} to make them visible.
    expect(() => service.setState({ items })).toThrow(/invalid key\(s\).*sendToMars\. {2}Check/);
    // The refused key must leave no trace in the state.
    expect(service.getState().items).toEqual({});
  });
});

describe('CtaStatusService', () => {
  it('marks the chosen action alone', () => {
    const errors = TestBed.inject(CtaErrorsService);
    const service = TestBed.inject(CtaStatusService);
    const { SendToCrm, SendToIas } = CtaActionValue;
    const marked = () => Object.keys(service.statuses());

    errors.onActionSelected(SendToCrm, appraisalOf(1));
    // This appraisal has neither a name nor an email or phone, which makes the two errors.
    expect(errors.getState()).toMatchObject({ isValid: false, errors: { length: 2 } });
    expect(marked()).toEqual([SendToCrm]);
    // A last name and an email are enough, since each check accepts either of its two fields. The
    // mark goes with the last error.
    errors.recalculateCurrentActionValidity(
      appraisalOf(1, { lastname: 'Vega', email: 'v@x.test' }),
    );
    expect(marked()).toEqual([]);

    errors.onActionSelected(SendToIas, appraisalOf(1));
    // This refusal comes from outside and not from the checks, so checking the appraisal again
    // must not clear it. Only giving up the current action does.
    errors.setSingleResponse('No account.');
    service.setStatusForOne(SendToIas, 'error');
    // An edit of the appraisal changes nothing about the refusal.
    errors.recalculateCurrentActionValidity(appraisalOf(1, { odometer: 5 }));
    expect(marked()).toEqual([SendToIas]);
    errors.setCurrentAction(null);
    expect(marked()).toEqual([]);
  });
});

describe('CtaNavService', () => {
  it('returns from the progress view once to where the action wanted', () => {
    const service = TestBed.inject(CtaNavService);
    // An unknown id ends in the default view instead of an error.
    service.goToViewByIdOrDefaultView('nothing like it');
    expect(service.isDefaultView()).toBe(true);
    service.setActionSyncingBackView(CtaView.SetDealerValue());
    service.setViewById(CtaViewId.ActionSyncing);
    // The first call uses up the view that was set for the return, so the second finds none and
    // goes to the default. The history shows both steps in that order.
    service.goToBackViewOrDefaultThenClearBackView();
    service.goToBackViewOrDefaultThenClearBackView();
    expect(service.getState().history).toEqual([
      'actionsLanding',
      'actionSyncing',
      'setDealerValue',
      'actionsLanding',
    ]);
  });

  it('locks the page while an offer is asked for, under whatever brand', () => {
    const service = TestBed.inject(CtaNavService);
    TestBed.inject(VexaService).setUser(user);
    service.setViewByValue(CtaView.GetOffer(3));
    expect(service.getState().appraisalControlsDisabled).toBe(true);
    service.goToDefaultView();
    // Leaving the view must lift the lock again.
    expect(service.getState().appraisalControlsDisabled).toBe(false);
  });
});
