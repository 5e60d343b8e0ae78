/*
 * Tests how an appraisal changes hands and how runs and places are written. The service tests put
 * an appraisal in the store, open the gate for actions, start a move or an assignment and then
 * look at the PATCH request that results. Replies are given by hand, so a test can look at the
 * store both before and after the server has answered.
 */
import { TestBed } from '@angular/core/testing';
import { NavService } from '@app/core/navigation/nav.service';
import { settled } from '@app/core/testing/settled';
import { openGate } from '@app/trade/actions/engine/testing';
import { AppraisalStore } from '@app/vehicle/record/store/appraisal.store';
import { appraisalOf, setUpAppraisal, user } from '@app/vehicle/record/testing/appraisal-test-bed';
import { vi } from 'vitest';
import { AssignmentService } from './assignment.service';
import { dealershipFields } from './dealership-change';
import { placeOfAppraisal, zeroPaddedNumber } from './place';

/**
 * The gaps are deliberate: an empty phone makes the cell phone count, and the missing city and
 * postal code must leave no stray commas in the address.
 */
const dealership = {
  id: 7,
  name: 'Northfield Trucks',
  uuid: 'n-7',
  contact_address: '1 Main St',
  contact_city: null,
  contact_province: 'OH',
  contact_postal: '',
  contact_phone: '',
  contact_cellphone: '(614) 555-0100 ext 12',
  profile_picture_url: 'a.png',
  profile_picture_thumb_url: 'b.png',
};

describe('the dealer block', () => {
  it('moves an appraisal to another dealership, to whoever moves it', () => {
    // The phone comes from "(614) 555-0100 ext 12": the extension is dropped and the rest becomes
    // the number 6145550100.
    expect(dealershipFields(dealership, user)).toMatchObject({
      dealer: 'Northfield Trucks',
      dealerId: 7,
      dealeruuid: 'n-7',
      dealer_address: '1 Main St, OH',
      dealer_contact_phone: 6145550100,
      sales_person: 1,
      sales_person_name: 'Dana Whitfield',
      contact_name: 'Dana Whitfield',
      contact_email: 'dana@quorvane.test',
      dealerNote: null,
    });
  });

  // The appraisal starts in Ohio with an adjustment of 275. Postal code 43017 stays in the
  // country, so the field is missing from the request; M5V 3K8 is Canadian, so null is sent.
  it.each([
    { contact_postal: '43017', odometer_adj: undefined },
    { contact_postal: 'M5V 3K8', odometer_adj: null },
  ])('keeps the worth of the mileage within the country: $contact_postal', async (row) => {
    const test = setUpAppraisal();
    openGate();
    const fields = { dealer_address: 'Columbus, OH, 43212', odometer_adj: 275 };
    TestBed.inject(AppraisalStore).setAppraisal(appraisalOf(1, fields));
    const { contact_postal, odometer_adj } = row;
    // Not awaited, because the promise waits for a reply that this test doesn't give. settled lets
    // it get as far as the request.
    void TestBed.inject(AssignmentService).moveTo({ ...dealership, contact_postal }, 1);
    await settled();
    const { body } = test.take('PATCH', 'quorprice/appraisal/1').request;
    expect(body.odometer_adj).toBe(odometer_adj);
  });

  it('writes runs and places', () => {
    // Numbers shorter than three digits are filled up, and longer ones are left whole.
    expect([7, 42, 123, 1234].map((run) => zeroPaddedNumber(run))).toEqual([
      '007',
      '042',
      '123',
      '1234',
    ]);
    const placeOf = (location: object) => placeOfAppraisal(appraisalOf(1, { location }));
    expect(placeOf({ city: 'Columbus' })).toEqual({ text: 'Columbus', mapUrl: null });
    expect(placeOf({ lat: 40, lon: -83 })?.mapUrl).toMatch(/\/maps\?q=40,-83$/);
  });

  // The number is isStartedAppraisal. The two cases take different branches in the service, yet
  // both must end in the same request.
  it.each([
    ['an appraisal', 1],
    ['a prospect', 0],
  ] as const)(
    'stores a colleague as owner of %s, although that closes it',
    async (_, isStarted) => {
      const test = setUpAppraisal();
      const pages = TestBed.inject(NavService);
      vi.spyOn(pages, 'goToAppraisalDetailWithPreservedBackUrl').mockResolvedValue(true);
      openGate();
      const store = TestBed.inject(AppraisalStore);
      const fields = { contact_phone: '6145551002', isStartedAppraisal: isStarted };
      store.setAppraisal(appraisalOf(1, fields));
      void TestBed.inject(AssignmentService).assign({ id: 7, name: 'Amara Okafor' });
      await settled();
      const request = test.take('PATCH', 'quorprice/appraisal/1');
      // The null matters: the new owner has no phone, and the former owner's 6145551002 must not
      // remain.
      const owner = { user_id: 7, sales_person_name: 'Amara Okafor', contact_phone: null };
      expect(request.request.body).toMatchObject(owner);
      // Until the reply arrives the store still names the former owner. The new one appears there
      // after the flush.
      expect(store.getAppraisal().user_id).toBe(1);
      request.flush({ status: 0 });
      await settled();
      expect(store.getAppraisal()).toMatchObject(owner);
    },
  );

  it('takes an appraisal from nobody who has got it meanwhile', async () => {
    const test = setUpAppraisal();
    openGate();
    const store = TestBed.inject(AppraisalStore);
    store.setAppraisal(appraisalOf(1));
    // Lets a colleague take the appraisal while assign is waiting. The owner noted at the start
    // then differs from the one found afterwards, and no request may go out.
    vi.spyOn(store, 'catchUp').mockImplementation(async () => {
      store.setPartialAppraisal({ user_id: 3, sales_person_name: 'Luis Ortega' });
    });
    await TestBed.inject(AssignmentService).assign({ id: 7, name: 'Amara Okafor' });
    expect(test.pending('PATCH', 'quorprice/appraisal/1')).toEqual([]);
  });
});
