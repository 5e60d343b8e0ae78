import { TestBed } from '@angular/core/testing';
import { AppraisalCreateService } from '@app/vehicle/record/opening/appraisal-create.service';
import { AppraisalDataService } from '@app/vehicle/record/opening/appraisal-data.service';
import { AppraisalStore, LOAD_SUPERSEDED } from '@app/vehicle/record/store/appraisal.store';
import {
  appraisalOf,
  setUpAppraisal,
  vehicleOf,
} from '@app/vehicle/record/testing/appraisal-test-bed';
import type { VehicleValuation } from '@app/vehicle/record/model/vehicle';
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
    const told = vi.fn();
    service.appraisalCreated$.subscribe(told);
    expect(await service.generateAppraisalFromAuctionRecord(record)).toBe(7);
    expect(store.getAppraisal().id).toBe(5);
    expect(told).toHaveBeenCalledWith({ ...record, appraisal: expect.objectContaining({ id: 7 }) });
  });

  it('makes none for a vehicle that was left while its mileage was looked up', async () => {
    const generateNewAppraisal = vi.fn();
    const lookupOdometerAdjustment = async () => {
      void TestBed.inject(AppraisalDataService).loadAppraisalAndVehicle(5);
      return {};
    };
    const useValue = { generateNewAppraisal, lookupOdometerAdjustment };
    setUpAppraisal([{ provide: AppraisalCreateService, useValue }]);
    vi.spyOn(TestBed.inject(AppraisalDataService), 'newVinAppraisalSetup').mockResolvedValue(
      vehicleOf(700),
    );
    const record = { id: 1, ph_guid: '700', vin: appraisalOf(7).vin, mileage: 41_000 };
    const service = TestBed.inject(AuctionRecordAppraisalService);
    await expect(service.generateAppraisalFromAuctionRecord(record)).rejects.toBe(LOAD_SUPERSEDED);
    expect(generateNewAppraisal).not.toHaveBeenCalled();
  });

  it('finds the colour of a vehicle also where there is but one blue', () => {
    setUpAppraisal();
    const service = TestBed.inject(AuctionRecordAppraisalService);
    const pick = (...names: string[]) => {
      const colors = names.map((color, id) => ({ id, color, hexcode: null, adj: 0 }));
      const vehicle = { ...vehicleOf(700), conditionadj: { colors } };
      return service.getColorObject('Blue', vehicle as unknown as VehicleValuation)?.color;
    };
    expect(pick('Blue', 'Dark Blue')).toBe('Dark Blue');
    expect(pick('Red', 'Blue')).toBe('Blue');
  });
});
