/*
 * Checks how conversions end when something changes while they wait: another vehicle is opened,
 * the server refuses, or a colleague was quicker. The tests take requests from the test bed and
 * answer them by hand, so they decide what happens between a request and its answer. `pass` lets
 * the pending work go on up to the next request.
 */
import { TestBed } from '@angular/core/testing';
import type { Appraisal } from '@app/vehicle/record/model/appraisal';
import { AppraisalDataService } from '@app/vehicle/record/opening/appraisal-data.service';
import { AppraisalStore } from '@app/vehicle/record/store/appraisal.store';
import {
  appraisalOf,
  pass,
  setUpAppraisal,
  vehicleOf,
} from '@app/vehicle/record/testing/appraisal-test-bed';
import { AppraisalConversionService } from './appraisal-conversion.service';
import { CtaErrorsService } from './cta-errors.service';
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
    // Each test begins at appraisal 1 with vehicle 100. The tests of prospects replace the
    // appraisal and keep the vehicle, from which the prices are worked out.
    store.setAppraisal(appraisalOf(1, { offerExpired: 1 }));
    store.setVehicle(vehicleOf(100));
  });

  afterEach(() => {
    vi.useRealTimers();
    vi.restoreAllMocks();
  });

  it('leaves the appraisal alone that was opened while an expired offer is refreshed', async () => {
    // With no related appraisals there is no successor to be found, so the refresh can't end as a
    // success by that way.
    vi.spyOn(store.api, 'fetchRelatedAppraisals').mockResolvedValue({ data: [] });
    const refreshed = TestBed.inject(AppraisalConversionService).refreshOffer();
    await pass();
    // The refresh now waits for its vehicle. Appraisal 2 is opened before the answer is given, so
    // the answer arrives at a store that holds another record.
    const vehicle = test.take('GET', '/100');
    void TestBed.inject(AppraisalDataService).loadAppraisalAndVehicle(2);
    store.setAppraisal(appraisalOf(2));
    vehicle.flush(vehicleOf(100));
    await pass();

    expect(await refreshed).toBeNull();
    expect(store.getAppraisal()).toEqual(appraisalOf(2));
    // The refresh has to stop right after the vehicle has arrived, before a new appraisal is
    // created.
    expect(test.pending('POST', '')).toEqual([]);
  });

  describe('of a prospect', () => {
    const prospect: Partial<Appraisal> = { gid: 100, isStartedAppraisal: 0 };
    // The returned promise settles with the conversion itself. A test that answers the PATCH by
    // hand must not await it before that, or it would wait for ever.
    const start = async () => {
      store.setAppraisal(appraisalOf(3, prospect));
      const started = TestBed.inject(AppraisalConversionService).convertProspectToAppraisal();
      await pass();
      return started;
    };

    it('tells by its name that it could not be started, and marks no other vehicle', async () => {
      const started = start();
      await pass();
      const save = test.take('PATCH', 'appraisal/3');
      expect(save.request.body).toMatchObject({ isStartedAppraisal: 1, status: 0 });
      // Opened before the refusal, so that appraisal 3 is no longer the open one: the message is
      // still due, but the mark on the action is not.
      store.setAppraisal(appraisalOf(2));
      save.flush(null, { status: 500, statusText: 'Error' });
      expect(await started).toBe(false);
      expect(test.errors).toMatchObject([{ key: 'delivery.outcome' }]);
      expect(TestBed.inject(CtaStatusService).statuses()).toEqual({});
    });

    it('ends the bonus for photos in its record, too', async () => {
      const bonus = { hasUploadedPhotoIncentive: 1, uploadedPhotoIncentive: 250 } as const;
      store.setAppraisal(appraisalOf(3, { ...prospect, ...bonus }));
      // Read after the bonus was set, as the amount to compare with. The price that is sent must
      // be lower by exactly the 250 of the bonus.
      const trade = store.getAppraisal().trade ?? 0;
      void TestBed.inject(AppraisalConversionService).convertProspectToAppraisal();
      await pass();
      expect(test.take('PATCH', 'appraisal/3').request.body.trade).toBe(trade - 250);
    });

    it('leaves it to the colleague who has started it meanwhile', async () => {
      const amara = {
        ...prospect,
        isStartedAppraisal: 1,
        user_id: 7,
        sales_person_name: 'Amara Okafor',
      } as const;
      // The store still holds the prospect as not started, while the latest record on the server
      // says that user 7 has started it.
      vi.spyOn(store.api, 'fetchLatest').mockResolvedValue(appraisalOf(3, amara));
      expect(await start()).toBe(false);
      expect(test.pending('PATCH', 'appraisal/3')).toEqual([]);
      expect(TestBed.inject(CtaErrorsService).getState().responses).toMatchObject([
        { key: 'cta.obstacle.started', params: { name: 'Amara Okafor' } },
      ]);
    });
  });
});
