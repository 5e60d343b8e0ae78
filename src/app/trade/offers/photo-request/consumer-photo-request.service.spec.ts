/*
 * Checks the photo request against a faked back end, with the appraisal put straight into the
 * store. The tests start updateOfferAndSendText, let pending promises settle, and then look at
 * which requests are waiting. Answering them one at a time shows the order: the consumer's data
 * first, the text message after it. Other cases swap or edit the appraisal midway to show whose
 * data is sent.
 */
import { TestBed } from '@angular/core/testing';
import { settled } from '@app/core/testing/settled';
import { openGate } from '@app/trade/actions/engine/testing';
import { AppraisalStore } from '@app/vehicle/record/store/appraisal.store';
import { appraisalOf, setUpAppraisal } from '@app/vehicle/record/testing/appraisal-test-bed';
import { ConsumerPhotoRequestService } from './consumer-photo-request.service';

describe('ConsumerPhotoRequestService', () => {
  // The record holds the phone as a number while the form holds a string; the form below equals
  // this record once converted.
  function setUp(originOfferCode: string | null = 'C1') {
    const backEnd = setUpAppraisal();
    openGate();
    const appraisal = appraisalOf(1, { originOfferCode, phone: 6145550175, firstname: 'Ann' });
    TestBed.inject(AppraisalStore).setState({ appraisal });
    return { ...backEnd, service: TestBed.inject(ConsumerPhotoRequestService) };
  }
  const form = { phone: '6145550175', firstName: 'Ann', lastName: null };

  // Ten to twelve digits pass. The third number has nine and the fourth thirteen, and dashes are
  // not stripped.
  it.each([
    ['6145550175', true],
    ['116145550175', true],
    ['614555017', false],
    ['1116145550175', false],
    ['614-555-0175', false],
    [null, false],
  ])('phone %s is valid: %s', (phone, isValid) => {
    expect(setUp().service.isValidPhone(phone)).toBe(isValid);
  });

  it('begins with what the appraisal knows', () => {
    expect(setUp().service.buildModalConfig().data.formValue).toEqual(form);
  });

  it('sends the text only once the consumer is up to date', async () => {
    const { service, pending, take } = setUp();
    const sending = service.updateOfferAndSendText(form, false);
    await settled();
    // The offer's PATCH is still unanswered here, so the POST must not exist yet.
    expect(pending('POST', 'sms-picture-request')).toHaveLength(0);
    take('PATCH', 'offer/C1/consumer/').flush({});
    await settled();
    take('POST', 'offer/C1/sms-picture-request/').flush({});
    await expect(sending).resolves.toBeNull();
    expect(pending('PUT', 'appraisal')).toHaveLength(0);
  });

  it('changes nothing but the customer, whose offer may be taken', async () => {
    const { service, take } = setUp();
    // Not awaited, because the requests are never answered and the promise would stay pending.
    void service.updateOfferAndSendText({ ...form, lastName: 'Lee' }, true, form);
    await settled();
    const { body } = take('PATCH', 'appraisal/1').request;
    expect(Object.keys(body).sort()).toEqual(['firstname', 'lastname', 'phone']);
  });

  it('keeps what a colleague has corrected since the form was opened', async () => {
    const { service, take } = setUp();
    // Stands for an edit made after opening: the form still says 0175 at the end, the record now
    // 0199.
    TestBed.inject(AppraisalStore).setPartialAppraisal({ phone: 6145550199 });
    void service.updateOfferAndSendText({ ...form, lastName: 'Lee' }, true, form);
    await settled();
    const { body } = take('PATCH', 'offer/C1/consumer/').request;
    // The phone was not touched in the form, so the record's newer number wins; the last name was,
    // so Lee is laid over it.
    expect(body).toEqual({ cell_phone: '6145550199', first_name: 'Ann', last_name: 'Lee' });
    expect(TestBed.inject(AppraisalStore).getAppraisal().phone).toBe(6145550199);
  });

  it('never writes the customer of the next appraisal into this offer', async () => {
    const { service, pending } = setUp();
    const sending = service.updateOfferAndSendText(form, false);
    // The swap comes after C1 was read but before the method resumes from its first await, so the
    // obstacle check meets another appraisal.
    const appraisal = appraisalOf(2, { originOfferCode: 'C2', phone: 6145550199 });
    TestBed.inject(AppraisalStore).setState({ appraisal });
    await expect(sending).resolves.toBe('cta.leftTooSoon');
    expect(pending('PATCH', 'consumer/')).toHaveLength(0);
  });

  it('sends nothing when the consumer can’t be updated, or without an offer', async () => {
    const { service, pending, take } = setUp();
    const sending = service.updateOfferAndSendText(form, false);
    await settled();
    take('PATCH', 'consumer/').flush(null, { status: 400, statusText: 'Bad' });
    // The failed update rejects the whole call before the text message is reached.
    await expect(sending).rejects.toBeTruthy();
    expect(pending('POST', 'sms-picture-request')).toHaveLength(0);
    TestBed.inject(AppraisalStore).setPartialAppraisal({ originOfferCode: null });
    await expect(service.updateOfferAndSendText(form, false)).rejects.toBe('No offer code.');
  });
});
