import { TestBed } from '@angular/core/testing';
import { AppraisalCreateService } from '@app/vehicle/record/opening/appraisal-create.service';
import { AppraisalDataService } from '@app/vehicle/record/opening/appraisal-data.service';
import { AppraisalStore } from '@app/vehicle/record/store/appraisal.store';
import {
  appraisalOf,
  setUpAppraisal,
  vehicleOf,
} from '@app/vehicle/record/testing/appraisal-test-bed';
import { AuctionRecordAppraisalService } from './auction-record-appraisal.service';

describe('AuctionRecordAppraisalService', () => {
  it('leaves alone what was opened while the new appraisal was being saved', async () => {
    const created = appraisalOf(7);
    const generateNewAppraisal = () => {
      store.setAppraisal(appraisalOf(5));
      return Promise.resolve({ saveResponse: { status: 0 }, appraisal: created });
    };
    setUpAppraisal([{ provide: AppraisalCreateService, useValue: { generateNewAppraisal } }]);
    const store = TestBed.inject(AppraisalStore);
    vi.spyOn(TestBed.inject(AppraisalDataService), 'newVinAppraisalSetup').mockResolvedValue(
      vehicleOf(700),
    );
    const record = { id: 1, ph_guid: '700', vin: created.vin };
    const service = TestBed.inject(AuctionRecordAppraisalService);
    expect(await service.generateAppraisalFromAuctionRecord(record)).toBe(7);
    expect(store.getAppraisal().id).toBe(5);
    expect(record).toMatchObject({ appraisal: { id: 7 } });
  });
});
