/*
 * Checks how an offer is raised through the increase form and the dealer value form, from typed
 * text to the request body. Both services work on the open appraisal and its pricing, so setUp
 * fills that store first, and tests then change it to play a colleague's raise, an expiry or a
 * move to another vehicle. A raise is started without awaiting it where its request matters:
 * settled lets it reach the back end, and take hands over the request to inspect or flush.
 */
import { TestBed } from '@angular/core/testing';
import { ComponentName } from '@app/core/common/component-name';
import { NavService } from '@app/core/navigation/nav.service';
import { settled } from '@app/core/testing/settled';
import { VexaService } from '@app/core/session/vexa/vexa.service';
import { CtaErrorsService } from '@app/trade/actions/engine/cta-errors.service';
import { openGate } from '@app/trade/actions/engine/testing';
import { NotificationService } from '@app/ui/notifications/notification.service';
import { APPRAISAL_STATUSES } from '@app/vehicle/record/model/codes';
import { createPricingState } from '@app/vehicle/record/pricing/pricing-state';
import { AppraisalStore } from '@app/vehicle/record/store/appraisal.store';
import { appraisalOf, setUpAppraisal, user } from '@app/vehicle/record/testing/appraisal-test-bed';
import { IncreaseOfferService } from './increase-offer.service';
import { SetDealerValueStateService } from './set-dealer-value-state.service';

describe('raising an offer', () => {
  function setUp() {
    const backEnd = setUpAppraisal();
    openGate();
    const appraisals = TestBed.inject(AppraisalStore);
    // Two figures matter below: 20,000 is the offer that a raise is added to and compared with,
    // and 19,000 is the floor that a new total has to exceed.
    appraisals.setState({
      appraisal: appraisalOf(1, { advanceBid: 1_000, email: 'ann@mail.test' }),
      pricing: createPricingState({ instantOffer: 19_000, targetTrade: 20_000 }),
    });
    return {
      ...backEnd,
      appraisals,
      increase: TestBed.inject(IncreaseOfferService),
      dealerValue: TestBed.inject(SetDealerValueStateService),
    };
  }

  it.each([
    ['1500', '5', true, true],
    ['1500', '5', false, false],
    ['', '5', true, false],
    ['1500', '0', true, false],
  ])('by %s for %s days, agreed: %s, is complete: %s', (amount, days, agreeToTerms, isValid) => {
    const { increase } = setUp();
    increase.onAmountChanged(amount);
    increase.onDaysChanged(days);
    increase.setPartialState({ agreeToTerms });
    expect(increase.getState().pricingFormValid).toBe(isValid);
    // The total is worked out even for an incomplete form: 1500 gives 21,500, and empty text
    // counts as 0, which leaves 20,000.
    expect(increase.getState().updatedOffer).toBe(20_000 + Number(amount));
  });

  it('says that the offer has run out while its form is open', () => {
    const { appraisals, increase } = setUp();
    // Calling openGate again yields the mock, and restoring it puts the real check back, so the
    // obstacle below depends on the user's profile and the appraisal's status.
    openGate().mockRestore();
    const profile = { ...user.profile, bid_advancement: true };
    TestBed.inject(VexaService).setUser({ ...user, profile });
    expect(increase.obstacle()).toBeNull();
    appraisals.setPartialAppraisal({ status: APPRAISAL_STATUSES.EXPIRED });
    expect(increase.obstacle()).toMatchObject({ key: 'cta.obstacle.offerExpired' });
  });

  it('keeps nothing for the next customer', () => {
    const { appraisals, increase } = setUp();
    increase.setPartialState({ agreeToTerms: true, emailMessage: 'Dear Ann' });
    // A change within the same appraisal must leave the typed text alone; opening appraisal 2 is
    // what empties the form.
    appraisals.setPartialAppraisal({ odometer: 5 });
    expect(increase.getState().emailMessage).toBe('Dear Ann');
    appraisals.setState({ appraisal: appraisalOf(2) });
    expect(increase.getState()).toMatchObject({ agreeToTerms: false, emailMessage: '' });
  });

  it('writes to the customer whose offer it raises, or to nobody', async () => {
    const { appraisals, errors, increase, pending, take } = setUp();
    void increase.increaseOffer(21_000);
    // Runs while the raise is still pending, so vehicle 2 is open by the time the request would be
    // made. Nothing may be posted then, neither for appraisal 1 nor with the second customer's
    // address.
    appraisals.setState({ appraisal: appraisalOf(2, { email: 'bob@mail.test' }) });
    await settled();
    expect(pending('POST', 'appraisal/bid/')).toEqual([]);
    expect(errors).toMatchObject([{ params: { outcome: { key: 'cta.leftTooSoon' } } }]);

    appraisals.setState({ appraisal: appraisalOf(1, { email: 'ann@mail.test' }) });
    void increase.increaseOffer(21_000);
    await settled();
    const { body } = take('POST', 'appraisal/bid/1').request;
    expect(body).toMatchObject({ offer: 21_000, email: 'ann@mail.test' });
    // The part that the dealer is shown and can't change goes with it.
    expect(body.message).toMatch(/increaseOfferMessage1\n\nincreaseOffer.inspection.before/);
  });

  it('is told of on a list, too, and entered anew the next time', async () => {
    const { increase, take } = setUp();
    increase.setPartialState({ agreeToTerms: true, amount: 1_000 });
    const toast = vi.spyOn(TestBed.inject(NotificationService), 'showSuccess');
    void increase.increaseOffer(21_000);
    await settled();
    const pages = TestBed.inject(NavService);
    const list = { ...pages.getState(), componentName: ComponentName.AppraisalReportComponent };
    vi.spyOn(pages, 'getState').mockReturnValue(list);
    take('POST', 'appraisal/bid/1').flush({ status: 0 });
    await settled();
    expect(toast).toHaveBeenCalledOnce();
    expect(increase.getState().pricingFormValid).toBe(false);
  });

  it('asks anew once a colleague has raised it, and lowers it then', async () => {
    const { appraisals, increase, pending, take } = setUp();
    const raisedTo = (targetTrade: number) => {
      // Plays the re-reading of the record that comes before a raise is sent: for one call it
      // brings in the colleague's offer.
      vi.spyOn(appraisals, 'catchUp').mockImplementationOnce(async () => {
        appraisals.setState({ pricing: createPricingState({ instantOffer: 19_000, targetTrade }) });
      });
    };
    const responses = () => TestBed.inject(CtaErrorsService).getState().responses;
    // 20,300 was a raise over 20,000 but lies below 20,800, so the first call sends nothing and
    // reports both amounts.
    raisedTo(20_800);
    expect(await increase.increaseOffer(20_300)).toBe(false);
    const amounts = { now: '$20,800', before: '$20,000' };
    expect(responses()).toMatchObject([{ key: 'cta.amountChanged', params: amounts }]);
    // 19,000 is not above the instant offer, so it is refused for its size, and that message takes
    // the place of the former one.
    expect(await increase.increaseOffer(19_000)).toBe(false);
    expect(responses()).toMatchObject([{ key: 'setDealerValue.error.valueLowerThanCurrent' }]);
    expect(pending('POST', 'appraisal/bid/1')).toEqual([]);
    // The same 20,300 goes out now, though it is below 20,800, because the first call has already
    // told the user of that offer.
    void increase.increaseOffer(20_300);
    await settled();
    expect(take('POST', 'appraisal/bid/1').request.body).toMatchObject({ offer: 20_300 });
  });

  // A value has to exceed the instant offer of 19,000, so 19,001 just passes. NaN days slip past
  // the null fallback and fail the whole-number test instead.
  it.each([
    [19_000, 5, false],
    [19_001, 5, true],
    [19_001, Number.NaN, false],
    [null, 5, false],
  ])('a dealer value of %s for %s days may go out: %s', (value, days, isAllowed) => {
    const { dealerValue } = setUp();
    // Has to precede the values, since it clears the agreement and the days and reloads the value.
    dealerValue.initialize();
    dealerValue.setState({ isValidEmail: true, didAgreeToTerms: true, dealerValue: value });
    dealerValue.setBidExpirationDays(days);
    expect(dealerValue.getState().allowPlaceOffer).toBe(isAllowed);
  });

  it('asks before it lowers what a colleague has offered since the form was opened', async () => {
    const { appraisals, dealerValue, pending } = setUp();
    const form = { isValidEmail: true, didAgreeToTerms: true, dealerValue: 20_300 };
    // Remembers 20,000 as the offer that the user has seen; the raise to 20,800 comes after it.
    dealerValue.initialize();
    dealerValue.setState({ ...form, bidExpirationDays: 5 });
    const raised = createPricingState({ instantOffer: 19_000, targetTrade: 20_800 });
    appraisals.setState({ pricing: raised });
    // A press that couldn't be checked has told him nothing.
    vi.spyOn(appraisals, 'catchUp').mockRejectedValueOnce(new Error('No answer.'));
    // 20,300 is below 20,800, so the agreed amount stays the 20,000 seen at opening. The first
    // press fails before the comparison and leaves that as it is; the second finds 20,800, reports
    // the change and remembers it, so the third may be posted.
    await dealerValue.placeBid();
    await dealerValue.placeBid();
    const { responses } = TestBed.inject(CtaErrorsService).getState();
    const amounts = { now: '$20,800', before: '$20,000' };
    expect(responses).toMatchObject([{ key: 'cta.amountChanged', params: amounts }]);
    void dealerValue.placeBid();
    await settled();
    expect(pending('POST', 'appraisal/bid/1')).toHaveLength(1);
  });

  it('keeps the total that the customer was told, once it was accepted', async () => {
    const { appraisals, dealerValue, take } = setUp();
    const form = { isValidEmail: true, didAgreeToTerms: true, bidExpirationDays: 5 };
    const place = async (reply: object) => {
      // No initialize is needed here: 22,000 is not below the offer of 20,000, so the last seen
      // offer plays no part.
      dealerValue.setState({ ...form, dealerValue: 22_000 });
      const placing = dealerValue.placeBid();
      await settled();
      const request = take('POST', 'appraisal/bid/1');
      expect(request.request.body).toMatchObject({ offer: 22_000, days: 5 });
      request.flush(reply);
      return placing;
    };
    await place({ status: 1, data: 'Too much.' });
    expect(appraisals.getAppraisal().user_offer_price).toBeUndefined();

    // Not awaited: the first settled lets place reach its flush, the second lets the reply be
    // dealt with.
    void place({ status: 0 });
    await settled();
    await settled();
    expect(appraisals.getAppraisal().user_offer_price).toBe(22_000);
  });

  it.each([
    ['stores the total', 0, []],
    ['says that the total couldn’t be stored', 1, ['errorSavingAppraisal']],
  ])('%s of a raise whose vehicle was left', async (_name, status, said) => {
    const { appraisals, errors, increase, take } = setUp();
    void increase.increaseOffer(21_000);
    await settled();
    // The vehicle is left between request and reply, so the accepted total goes to appraisal 1 by
    // a request of its own instead of into the open record.
    appraisals.setState({ appraisal: appraisalOf(2) });
    take('POST', 'appraisal/bid/1').flush({ status: 0 });
    await settled();
    const stored = take('PATCH', 'quorprice/appraisal/1');
    expect(stored.request.body).toEqual({ user_offer_price: 21_000 });
    stored.flush({ status });
    await settled();
    expect(errors.map((error) => Object(error).params.outcome.key)).toEqual(said);
  });
});
