import { TestBed } from '@angular/core/testing';
import { ComponentName } from '@app/core/common/component-name';
import { NavService } from '@app/core/navigation/nav.service';
import { UserScope } from '@app/core/state/user-scope';
import { openGate } from '@app/trade/actions/engine/testing';
import { MaOfferService } from '@app/trade/automated-offers/ma-offer.service';
import { ConfirmService } from '@app/ui/dialogs/confirm.service';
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
    confirmViaModal.mockReset().mockReturnValue(of(true));
    test = setUpAppraisal([{ provide: ConfirmService, useValue: { confirmViaModal } }]);
    TestBed.inject(NavService).setState({
      componentName: ComponentName.InventoryWorkflowComponent,
    });
    offers = TestBed.inject(MaOfferService);
    sale = TestBed.inject(AutomationSaleService);
    openGate();
  });

  afterEach(() => {
    vi.useRealTimers();
    vi.restoreAllMocks();
  });

  const open = (appraisalId?: number) => {
    if (appraisalId) TestBed.inject(AppraisalStore).setAppraisal(appraisalOf(appraisalId));
    offers.setOfferObjectFromJson(PENDING);
  };
  const said = () => confirmViaModal.mock.calls.map(([{ data }]) => data.description);

  it.each([undefined, 1])('accepts once, whatever is pressed: appraisal %s', async (id) => {
    open(id);
    void sale.acceptOffer();
    void sale.acceptOffer();
    await pass();
    expect(sale.isRunning()).toBe(true);
    test.take('POST', '/selling/7/accept/').flush(ACCEPTED);
    await pass();
    expect(sale.isRunning()).toBe(false);
    expect(offers.offer?.state).toBe('accepted');
  });

  it('says why it was refused, and shows what somebody else has made of the offer', async () => {
    open(1);
    void sale.acceptOffer();
    await pass();
    const refusal = { status: 400, statusText: 'Bad Request' };
    test.take('POST', '/selling/7/accept/').flush({ error: 'Too late.' }, refusal);
    await pass();
    test.take('GET', '/selling/7/').flush({ id: 7, state: 'cancelled' });
    await pass();
    expect(said()).toEqual(['ma.selling.error.acceptOffer Too late.']);
    expect(offers.offer?.state).toBe('cancelled');
  });

  it.each([
    ['has arrived', ACCEPTED, []],
    ['may have arrived', PENDING, ['ma.selling.error.acceptOffer delivery.unanswered']],
  ])('gives up on a reply, and reads that it %s', async (_case, record, words) => {
    open(1);
    void sale.acceptOffer();
    await pass();
    test.take('POST', '/selling/7/accept/');
    await pass(30_000);
    test.take('GET', '/selling/7/').flush(record);
    await pass();
    expect(said()).toEqual(words);
    expect(offers.offer?.state).toBe(record.state);
    expect(sale.isRunning()).toBe(false);
  });

  it('sends nothing that the rules refuse, nor a sale without its report', async () => {
    open(1);
    await sale.completeSale(() => Promise.reject(new Error('No link')));
    expect(said()).toEqual(['ma.selling.error.completeSale']);
    openGate(false);
    await sale.acceptOffer();
    expect(test.pending('POST', '/selling/')).toEqual([]);
  });

  it('tells the next user nothing of what the former one has decided', async () => {
    open(1);
    void sale.acceptOffer();
    await pass();
    TestBed.inject(UserScope).begin({ userId: 2, profileId: 2, dealerId: 102 });
    const refusal = { status: 400, statusText: 'Bad Request' };
    test.take('POST', '/selling/7/accept/').flush({ error: 'Too late.' }, refusal);
    await pass();
    expect([said(), test.errors]).toEqual([[], []]);
  });
});
