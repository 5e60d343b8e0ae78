import { TestBed } from '@angular/core/testing';
import { AuthService } from '@app/core/session/auth/auth.service';
import { RealtimeSession } from '@app/core/session/auth/realtime-session';
import { setUpAppraisal } from '@app/vehicle/record/testing/appraisal-test-bed';
import { ReportRecordService } from './report-record.service';

it('sends no report without the disclaimer that is still on its way', async () => {
  setUpAppraisal([{ provide: AuthService, useExisting: RealtimeSession }]);
  const part = TestBed.inject(ReportRecordService).loadDealerPart();
  TestBed.inject(RealtimeSession).dealerConfigurationValue$.next({
    crConfig: { useDisclaimer: true, disclaimer: 'As seen.' },
  });
  await expect(part).resolves.toMatchObject({ disclaimer: 'As seen.' });
});
