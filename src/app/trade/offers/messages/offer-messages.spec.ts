/*
 * Tests the message service and its API against a faked back end. A test opens an appraisal,
 * starts a call without awaiting it, takes the pending request and answers it, and then looks at
 * the state. Where a call goes through several asynchronous steps, settled lets these run before
 * the next request is taken.
 */
import { TestBed } from '@angular/core/testing';
import { CrudOperation } from '@app/core/common/constants';
import { settled } from '@app/core/testing/settled';
import { UnsentEntriesService } from '@app/trade/actions/column/unsent-entries.service';
import { openGate } from '@app/trade/actions/engine/testing';
import { AppraisalStore } from '@app/vehicle/record/store/appraisal.store';
import { appraisalOf, setUpAppraisal } from '@app/vehicle/record/testing/appraisal-test-bed';
import { OfferMessageApiService } from './offer-message-api.service';
import { OfferMessageService } from './offer-message.service';

describe('offer messages', () => {
  function setUp(originOfferCode: string | null = 'C1') {
    const backEnd = setUpAppraisal();
    openGate();
    const open = (id: number, code: string | null) =>
      TestBed.inject(AppraisalStore).setState({
        appraisal: appraisalOf(id, { originOfferCode: code, dealeruuid: 'D1' }),
      });
    // The appraisal is opened before the service is created, so the service starts with this offer
    // code.
    open(1, originOfferCode);
    return { ...backEnd, open, service: TestBed.inject(OfferMessageService) };
  }
  // Both times are equal, so a message counts as unmodified unless fields says otherwise.
  const at = (id: number, time: string, fields = {}) => ({
    ...{ id, message: `m${id}`, created: `2026-01-01T${time}Z`, modified: `2026-01-01T${time}Z` },
    ...fields,
  });

  it('lists the newest first, without archived ones', async () => {
    const { service, take } = setUp();
    const loading = service.fetchMessages();
    const request = take('GET', 'api/quillon/offer/C1/messages/');
    expect(request.request.urlWithParams).toContain('dealer_uuid=D1');
    // Message 1 is changed a day later, yet 2 must stay ahead of it, because the order follows
    // created and not modified. Message 3 is the newest but archived, so it drops out.
    const edited = { modified: '2026-01-02T08:00:00Z' };
    request.flush([
      at(1, '08:00:00', edited),
      at(2, '08:00:10'),
      at(3, '09:00:00', { archived: true }),
    ]);
    await loading;
    const { messages } = service.getState();
    expect(messages.map(({ id, _ext }) => [id, _ext.isModified])).toEqual([
      [2, false],
      [1, true],
    ]);
  });

  it('never shows one customer the messages to another', async () => {
    const { open, service, take } = setUp();
    const loading = service.fetchMessages();
    const late = take('GET', 'offer/C1/messages/');
    // The switch has to come between request and reply; this makes the reply a late one.
    open(2, 'C2');
    late.flush([at(1, '08:00:00')]);
    await loading;
    // The reset on the change of offer ends the loading here, as the late reply changes nothing.
    expect(service.getState()).toMatchObject({ messages: [], isLoading: false });
  });

  it('sends nothing without an offer, and keeps the text when it fails', async () => {
    const { open, service, pending, take } = setUp(null);
    // No request is taken here: without a code the read fails in the validation, and loading must
    // still end.
    await service.fetchMessages();
    expect(service.getState().isLoading).toBe(false);
    service.updateFormValue({ newMessage: 'Hello' });
    await expect(service.postNewMessage()).rejects.toThrow('code is required.');
    expect(pending('POST', 'messages')).toHaveLength(0);

    open(1, 'C1');
    // Entered again, because opening C1 has reset the form.
    service.updateFormValue({ newMessage: 'Hello' });
    const posting = service.postNewMessage();
    await settled();
    // The thread is read before the message is posted, so this request must be answered first. It
    // brings in message 9.
    take('GET', 'offer/C1/messages/').flush([at(9, '08:00:00')]);
    await settled();
    expect(service.getState().messages).toHaveLength(1);
    take('POST', 'offer/C1/messages/').flush(null, { status: 500, statusText: 'Error' });
    await posting;
    expect(service.getState().formValue.newMessage).toBe('Hello');
  });

  it.each([
    [CrudOperation.READ, 'code is required. dealerUuid is required.'],
    [
      CrudOperation.UPDATE,
      'code is required. dealerUuid is required. messageId is required. messageText is required.',
    ],
  ])('names all that %s lacks', (operation, text) => {
    setUp();
    const api = TestBed.inject(OfferMessageApiService);
    // An empty code counts as missing just like a null dealer.
    expect(() => api.validateProps({ code: '', dealerUuid: null }, operation)).toThrow(text);
  });

  it('leaves alone what is entered for the next vehicle while a message is on its way', async () => {
    const { errors, open, service, take } = setUp();
    const entries = TestBed.inject(UnsentEntriesService);
    const post = async () => {
      service.updateFormValue({ newMessage: 'Hello' });
      // Not awaited, because it stays open until the test answers the POST.
      void service.postNewMessage();
      await settled();
      take('GET', 'messages/').flush([]);
      await settled();
      return take('POST', 'messages/');
    };
    const first = await post();
    open(2, 'C2');
    // Notes an entry as if the user had typed into a field, so that there is something to lose.
    entries.note({ target: document.createElement('input') } as unknown as Event);
    const second = await post();
    first.flush(at(1, '08:00:00'));
    await settled();
    // The reply for C1 must not end the loading that belongs to the message for C2.
    expect(service.getState().isLoading).toBe(true);
    open(3, 'C3');
    second.flush(null, { status: 500, statusText: 'Error' });
    await settled();
    // Neither the success for C1 nor the failure for C2 may forget the entry, since another offer
    // was open each time.
    expect(entries.isPending()).toBe(true);
    // The failure is still told, and just once, although C3 is open by then.
    expect(errors).toMatchObject([{ key: 'delivery.outcome' }]);
  });
});
