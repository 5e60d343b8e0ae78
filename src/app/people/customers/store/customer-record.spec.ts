/*
 * Checks three things around the customer: that the state service follows the open appraisal and
 * saves real changes only, that the origin decides which dispositions are disabled, and that
 * equity is told only with both amounts known. The first test runs on fake timers against a
 * prepared appraisal; the other two call plain functions.
 */
import { TestBed } from '@angular/core/testing';
import { AppraisalStore } from '@app/vehicle/record/store/appraisal.store';
import { appraisalOf, pass, setUpAppraisal } from '@app/vehicle/record/testing/appraisal-test-bed';
import { calculateValues, type PayoffQuote } from '../equity/payoff-quote';
import { disabledDispositions } from '../panel/disabled-dispositions';
import { CustomerInfoStateService } from './customer-info-state.service';

describe('CustomerInfoStateService', () => {
  it('follows the open appraisal, leaves nothing of the one before and saves what has changed', async () => {
    // Saving is debounced, so the test moves the clock itself with pass(600) instead of waiting.
    vi.useFakeTimers();
    const { pending } = setUpAppraisal();
    const store = TestBed.inject(AppraisalStore);
    const customer = TestBed.inject(CustomerInfoStateService);
    // Before an appraisal is set, the defaults are already in place.
    expect(customer.getState()).toMatchObject({ appraisal_status: 0, expect_transact_months: 100 });

    store.setAppraisal(
      appraisalOf(1, { firstname: 'Ann', best_time_to_contact: 1, ryear: '2024' }),
    );
    expect(customer.getState()).toMatchObject({
      firstname: 'Ann',
      best_time_to_contact_display: 'morning',
    });
    // The second appraisal has no ryear, so the '2024' of the first must give way to null.
    store.setAppraisal(appraisalOf(2, { firstname: 'Bea' }));
    expect(customer.getState()).toMatchObject({ firstname: 'Bea', ryear: null });

    // Neither value is a change: 'Bea' is set already and '' is the default last name. So no
    // request may follow.
    customer.updateCustomerInfo({ firstname: 'Bea', lastname: '' });
    await pass(600);
    expect(pending('PUT', 'quorprice/appraisal')).toEqual([]);
    customer.updateCustomerInfo({ email: 'bea@mail.test' });
    await pass(600);
    const [save] = pending('PUT', 'quorprice/appraisal');
    expect(save?.request.body).toMatchObject({ id: 2, email: 'bea@mail.test' });
    // Display texts belong to the customer's state only and must not travel to the server.
    expect(save?.request.body).not.toHaveProperty('best_time_to_contact_display');
    vi.useRealTimers();
  });
});

it('leaves the dispositions that fit where the appraisal comes from', () => {
  // Each row holds origin, source and the disabled dispositions, in the order of the enum because
  // toEqual compares positions. The source 'custom' has no entry, and 'showroom' has no effect
  // unless the origin is 'import'.
  const cases: [string | null, string | null, string[]][] = [
    ['auctions', null, ['prospect', 'disposal']],
    ['inventory', null, ['prospect', 'acquisition']],
    ['serviceLane', null, ['disposal', 'acquisition']],
    ['import', 'showroom', ['disposal', 'acquisition']],
    ['import', 'acquisition', ['prospect', 'disposal']],
    ['import', 'custom', []],
    ['startAppraisal', 'showroom', []],
    [null, null, []],
  ];
  for (const [appraisal_origin, source, expected] of cases) {
    expect(disabledDispositions({ appraisal_origin, source } as never)).toEqual(expected);
  }
});

it('tells the equity only when both of its sides are known', () => {
  const quote = (fields: Partial<PayoffQuote>): PayoffQuote => ({
    payoff: 12_000,
    date_pulled: null,
    raw_data: {},
    ...fields,
  });
  // 15,499.6 less 12,000 is 3,499.6, shown rounded as $3,500. Without a balloon in raw_data the
  // text is 'common.none'.
  expect(calculateValues(quote({}), 15_499.6)).toMatchObject({
    netEquity: '$3,500',
    grossPayoff: '$12,000',
    balloonPayment: 'common.none',
    paymentsRemaining: '0',
    lastPullDate: null,
    hasPayoffValue: true,
  });
  // A balloon of 0 is a known amount and reads $0, unlike an absent one. 10,000 less 12,000 gives
  // negative equity.
  expect(calculateValues(quote({ raw_data: { balloon: 0 } }), 10_000)).toMatchObject({
    netEquity: '-$2,000',
    balloonPayment: '$0',
  });
  expect(calculateValues(quote({}), null).netEquity).toBe('common.notAvailable');
  expect(calculateValues(quote({ payoff: null }), 9_000)).toMatchObject({
    netEquity: 'common.notAvailable',
    hasPayoffValue: false,
  });
});
