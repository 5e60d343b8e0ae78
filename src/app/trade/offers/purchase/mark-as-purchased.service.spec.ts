/*
 * Runs markAsPurchased once with a reply that accepts the purchase and once with one that refuses
 * it. Both cases send the same request and then compare the record, the loading state, the
 * action's status and the price left in the form.
 */
import { TestBed } from '@angular/core/testing';
import { CtaActionValue } from '@app/trade/actions/engine/cta-action-value';
import { CtaLoadingService } from '@app/trade/actions/engine/cta-loading.service';
import { CtaStatusService } from '@app/trade/actions/engine/cta-status.service';
import { openGate } from '@app/trade/actions/engine/testing';
import { PrinterService } from '@app/vehicle/printing/printer.service';
import { AppraisalStore } from '@app/vehicle/record/store/appraisal.store';
import { appraisalOf, pass, setUpAppraisal } from '@app/vehicle/record/testing/appraisal-test-bed';
import { MarkAsPurchasedService } from './mark-as-purchased.service';

describe('MarkAsPurchasedService', () => {
  beforeEach(() => {
    vi.useFakeTimers();
    vi.spyOn(console, 'error').mockImplementation(() => undefined);
  });

  afterEach(() => {
    vi.useRealTimers();
    vi.restoreAllMocks();
  });

  it.each([
    [
      'a saved purchase',
      { status: 0 },
      { purchase_price: 12_500.5, is_acquired: 1 },
      { showSuccess: true },
      null,
      null,
    ],
    [
      'of a refused one only what was entered',
      { status: 1 },
      { purchase_price: null, is_acquired: 0 },
      { showSuccess: false },
      'error',
      12_500.5,
    ],
  ])('keeps %s', async (_, reply, fields, progress, status, entered) => {
    const test = setUpAppraisal([{ provide: PrinterService, useValue: {} }]);
    // Only MarkAsPurchased is allowed, so the service picks that type over the one for an accepted
    // consumer offer, and the status is looked up under it.
    openGate().mockImplementation((value) => value === CtaActionValue.MarkAsPurchased);
    const store = TestBed.inject(AppraisalStore);
    // Starts as not bought, so the refused case can show that the record ends with these values.
    store.setAppraisal(appraisalOf(1, { purchase_price: null, is_acquired: 0 }));
    void TestBed.inject(MarkAsPurchasedService).markAsPurchased(12_500.5);
    await pass();
    const request = test.take('PATCH', '/quorprice/appraisal/1');
    expect(request.request.body).toMatchObject({ purchase_price: 12_500.5, is_acquired: 1 });
    request.flush(reply);
    await pass();
    expect(store.getAppraisal()).toMatchObject(fields);
    expect(TestBed.inject(CtaLoadingService).getState()).toMatchObject(progress);
    const statuses = TestBed.inject(CtaStatusService).statuses();
    expect(statuses.MarkAsPurchased ?? null).toBe(status);
    // The test never fills the price itself, so 12500.5 can only have been put there by the
    // service when it reopened the form.
    expect(TestBed.inject(MarkAsPurchasedService).price()).toBe(entered);
  });
});
