import { TestBed } from '@angular/core/testing';
import { AppraisalDataService } from '@app/vehicle/record/opening/appraisal-data.service';
import { AppraisalStore } from '@app/vehicle/record/store/appraisal.store';
import {
  appraisalOf,
  pass,
  setUpAppraisal,
  vehicleOf,
} from '@app/vehicle/record/testing/appraisal-test-bed';
import { AppraisalConversionService } from './appraisal-conversion.service';
import { CtaStatusService } from './cta-status.service';

describe('AppraisalConversionService', () => {
  let test: ReturnType<typeof setUpAppraisal>;
  let store: AppraisalStore;

  beforeEach(() => {
    vi.useFakeTimers();
    vi.spyOn(console, 'error').mockImplementation(() => undefined);
    test = setUpAppraisal();
    store = TestBed.inject(AppraisalStore);
    store.init();
    store.setAppraisal(appraisalOf(1, { offerExpired: 1 }));
    store.setVehicle(vehicleOf(100));
  });

  afterEach(() => {
    vi.useRealTimers();
    vi.restoreAllMocks();
  });

  it('leaves the appraisal alone that was opened while an expired offer is refreshed', async () => {
    const refreshed = TestBed.inject(AppraisalConversionService).refreshOffer();
    await pass();
    const vehicle = test.take('GET', '/100');
    void TestBed.inject(AppraisalDataService).loadAppraisalAndVehicle(2);
    store.setAppraisal(appraisalOf(2));
    vehicle.flush(vehicleOf(100));
    await pass();

    expect(await refreshed).toBeNull();
    expect(store.getAppraisal()).toEqual(appraisalOf(2));
    expect(test.pending('POST', '')).toEqual([]);
  });

  it('tells by its name that a prospect could not be started, and marks no other vehicle', async () => {
    const started = TestBed.inject(AppraisalConversionService).convertProspectToAppraisal();
    await pass();
    const save = test.take('PUT', 'appraisal/1');
    store.setAppraisal(appraisalOf(2));
    save.flush(null, { status: 500, statusText: 'Error' });
    expect(await started).toBe(false);
    expect(test.errors).toMatchObject([{ key: 'delivery.outcome' }]);
    expect(TestBed.inject(CtaStatusService).getState().statuses).toEqual({});
  });
});
