/*
 * Runs the sale service against a fake backend and checks what it sends, which offer ends up held
 * and what the user is told. Each case starts a decision without awaiting it, since it can finish
 * only after the test has answered its requests one by one. The order is fixed: first the look at
 * the current offer, then the decision, then perhaps another read. Only the confirm dialog is
 * replaced by a mock, through which the error texts are read.
 */
import { TestBed } from '@angular/core/testing';
import { ComponentName } from '@app/core/common/component-name';
import { NavService } from '@app/core/navigation/nav.service';
import { CtaErrorsService } from '@app/trade/actions/engine/cta-errors.service';
import { openGate } from '@app/trade/actions/engine/testing';
import { MaOfferService } from '@app/trade/automated-offers/ma-offer.service';
import { ConfirmService } from '@app/ui/dialogs/confirm.service';
import type { Photo } from '@app/vehicle/record/model/photo';
import { AppraisalStore } from '@app/vehicle/record/store/appraisal.store';
import { appraisalOf, pass, setUpAppraisal } from '@app/vehicle/record/testing/appraisal-test-bed';
import { of } from 'rxjs';
import { AutomationSaleService } from './automation-sale.service';

const PENDING = { id: 7, state: 'pending' };
const ACCEPTED = { id: 7, state: 'accepted' };

describe('AutomationSaleService', () => {
  const confirmViaModal = vi.fn();
  let test: ReturnType<typeof setUpAppraisal>;
  let sale: AutomationSaleService;
  let offers: MaOfferService;

  beforeEach(() => {
    vi.useFakeTimers();
    vi.spyOn(console, 'error').mockImplementation(() => undefined);
    // The mock is made once for the whole suite, so its calls have to be cleared, or an earlier
    // dialog would turn up in a later case. The reset drops the return value too, which is why it
    // is set again.
    confirmViaModal.mockReset().mockReturnValue(of(true));
    test = setUpAppraisal([{ provide: ConfirmService, useValue: { confirmViaModal } }]);
    // An inventory page has to be showing, or the service would report failures as notifications
    // and no dialog would be recorded.
    TestBed.inject(NavService).setState({
      componentName: ComponentName.InventoryWorkflowComponent,
    });
    offers = TestBed.inject(MaOfferService);
    sale = TestBed.inject(AutomationSaleService);
    // Opened for each case anew, because the last one closes it.
    openGate();
  });

  // Real timers and the original console come back, so that nothing leaks into other suites.
  afterEach(() => {
    vi.useRealTimers();
    vi.restoreAllMocks();
  });

  /** What it is by now is read before anything is decided about it. */
  const answerLook = async (offer: object = PENDING) => {
    // The pause before lets the service get as far as its request, the one after lets it act on
    // the reply.
    await pass();
    test.take('GET', '/selling/7/').flush(offer);
    await pass();
  };
  // Without an id no appraisal is set, which covers an offer for a vehicle that nobody has
  // appraised.
  const open = (appraisalId?: number) => {
    if (appraisalId) {
      // Eleven photos with the ids 0 to 10.
      const vehicle_images = Array.from({ length: 11 }, (_, imageid) => ({ imageid }) as Photo);
      const inspected = { odometer: 40_000, isDetailedCondition: 1, vehicle_images } as const;
      TestBed.inject(AppraisalStore).setAppraisal(appraisalOf(appraisalId, inspected));
    }
    offers.setOfferObjectFromJson(PENDING);
  };
  // The texts of the dialogs so far, in order. An empty list proves that none was opened.
  const said = () => confirmViaModal.mock.calls.map(([{ data }]) => data.description);

  // Both presses come before the first look is answered. One look and one request are enough to
  // end the run, so the second press has added none.
  it.each([undefined, 1])('accepts once, whatever is pressed: appraisal %s', async (id) => {
    open(id);
    void sale.acceptOffer();
    void sale.acceptOffer();
    await answerLook();
    expect(sale.isRunning()).toBe(true);
    test.take('POST', '/selling/7/accept/').flush(ACCEPTED);
    await pass();
    expect(sale.isRunning()).toBe(false);
    expect(offers.offer?.state).toBe('accepted');
  });

  // After a refusal the service reads the offer again. Cancelled isn't where accepting leads, so
  // the refusal is shown with its reason; accepted is, so no dialog appears. The held offer takes
  // the new state in both cases.
  it.each([
    ['cancelled', ['ma.selling.error.acceptOffer Too late.']],
    ['accepted', []],
  ])('when refused, shows that somebody else has %s the offer', async (state, words) => {
    open(1);
    void sale.acceptOffer();
    await answerLook();
    const refusal = { status: 400, statusText: 'Bad Request' };
    test.take('POST', '/selling/7/accept/').flush({ error: 'Too late.' }, refusal);
    await pass();
    test.take('GET', '/selling/7/').flush({ id: 7, state });
    await pass();
    expect(said()).toEqual(words);
    expect(offers.offer?.state).toBe(state);
  });

  // The price falls from 31,300 to 28,300 between the press and the look, so the decision no
  // longer fits what the user saw.
  it('asks anew once the buyer pays another price, and keeps what was chosen', async () => {
    const trim = { pricing_guidebook_trim: 'Sport' };
    offers.setOfferObjectFromJson({ ...PENDING, offer_price: 31_300, offer_price_info: trim });
    void sale.acceptOffer();
    await answerLook({ ...PENDING, offer_price: 28_300, offer_price_info: {} });
    expect(test.pending('POST', '/selling/')).toEqual([]);
    // The new price is held, yet the chosen trim survives although the reply brings none.
    expect(offers.offer).toMatchObject({ offer_price: 28_300, offer_price_info: trim });
    expect(TestBed.inject(CtaErrorsService).getState().responses).toMatchObject([
      { key: 'cta.amountChanged', params: { now: '$28,300', before: '$31,300' } },
    ]);
  });

  it.each([
    ['has arrived', ACCEPTED, []],
    ['hasn’t yet', PENDING, ['outcome.unknown']],
  ])('after a lost reply, reads that it %s', async (_case, record, words) => {
    open(1);
    void sale.acceptOffer();
    await answerLook();
    // A progress event stands for a broken connection: there is no status, so nobody knows whether
    // the request was carried out.
    test.take('POST', '/selling/7/accept/').error(new ProgressEvent('error'));
    await pass();
    // The second read settles it. An accepted offer counts as success without a word, a pending
    // one leaves the outcome unknown.
    test.take('GET', '/selling/7/').flush(record);
    await pass();
    expect(said()).toEqual(words);
    expect(offers.offer?.state).toBe(record.state);
    expect(sale.isRunning()).toBe(false);
  });

  it('sends nothing that the rules refuse, nor a sale without its report', async () => {
    open(1);
    // The report fails before anything is sent, so no request to complete the sale goes out.
    void sale.completeSale(() => Promise.reject(new Error('No link')));
    await answerLook();
    // The second look is the read that follows a failure, to see whether the sale has gone through
    // in another way.
    await answerLook();
    expect(said()).toEqual(['ma.selling.error.completeSale']);
    // With the gate closed the offer is still looked at, but nothing is posted.
    openGate(false);
    void sale.acceptOffer();
    await answerLook();
    expect(test.pending('POST', '/selling/')).toEqual([]);
  });
});
