/*
 * Runs the real ReportRecordService from the injector: once for a dealer part whose configuration
 * arrives late, once for history marks that must lose the text of their report. AuthService
 * resolves to RealtimeSession, so the configuration that the first test publishes there is the one
 * the service hears of.
 */
import { TestBed } from '@angular/core/testing';
import { AuthService } from '@app/core/session/auth/auth.service';
import { RealtimeSession } from '@app/core/session/auth/realtime-session';
import { VehicleService } from '@app/core/session/tolvan/vehicle.service';
import { hasValidAutocheckReport } from '@app/vehicle/record/model/history-report';
import { AppraisalStore } from '@app/vehicle/record/store/appraisal.store';
import { appraisalOf, setUpAppraisal, user } from '@app/vehicle/record/testing/appraisal-test-bed';
import { CorvaskStateService } from '@app/vehicle/scanner/corvask-state.service';
import { of } from 'rxjs';
import { ReportRecordService } from './report-record.service';

it('sends no report without the disclaimer that is still on its way', async () => {
  setUpAppraisal([{ provide: AuthService, useExisting: RealtimeSession }]);
  // The promise is taken before the configuration is published and awaited after it. Awaited here,
  // it would hold up the very line that it waits for.
  const part = TestBed.inject(ReportRecordService).loadDealerPart();
  TestBed.inject(RealtimeSession).dealerConfigurationValue$.next({
    crConfig: { useDisclaimer: true, disclaimer: 'As seen.' },
  });
  await expect(part).resolves.toMatchObject({ disclaimer: 'As seen.' });
});

it('marks a bad history, without the words of its report', async () => {
  setUpAppraisal([{ provide: AuthService, useExisting: RealtimeSession }]);
  user.profile.autocheck_allowed = true;
  TestBed.inject(AppraisalStore).setAppraisal(appraisalOf(3));
  // With a response already in the state, loadHistories starts no fetch for the scan.
  TestBed.inject(CorvaskStateService).setState({ response: { status: 0 } });
  const data = { autocheck_valid: 1, message: 'Severe damage' };
  const report = of({ status: 0, vhrStatus: 2 as const, data });
  vi.spyOn(TestBed.inject(VehicleService), 'getAutocheck').mockReturnValue(report);
  const { autocheck } = await TestBed.inject(ReportRecordService).loadHistories();
  // The pick keeps `autocheck_valid` and drops `message`, so the report still counts as valid
  // although its words are gone.
  expect(hasValidAutocheckReport(autocheck)).toBe(true);
  expect(JSON.stringify(autocheck)).not.toContain('damage');
});
