/*
 * Checks the plain functions behind the address book without a component or service: display
 * names, the changes a form sends, the sorting of requests by state and the recognition of
 * invitation links. One contact record serves as the start for the first two cases.
 */
import { partialContactOf } from '../store/partial-contact';
import { AddressBookRequestState } from './codes';
import { AddressBookContact, type AddressBookContactRecord } from './contact';
import { AbContactFormUtils, type AbContactFormValue } from './contact-form';
import { AddressBookRequests, type AddressBookRequest, hasInviteRequestParams } from './request';

/**
 * The last name is missing on purpose for the name test, and the groups are out of numeric order
 * for the comparison of group ids.
 */
const record: AddressBookContactRecord = {
  id: 1,
  email: 'ann@dealers.test',
  first_name: 'Ann',
  last_name: null,
  account: null,
  notes: null,
  groups: [7, 3],
  job_title: 'Buyer',
  dealer_name: 'Buckeye Nissan',
  dealer_contact_city: 'Columbus',
  dealer_country: 1,
};

describe('address book records', () => {
  it('names a contact in full or by the address', () => {
    const { _ext } = AddressBookContact.toExtended(record);
    expect(_ext).toMatchObject({
      fullName: 'Ann',
      fullNameOrEmailDisplay: 'ann@dealers.test',
      jobTitleAndDealership: 'Buyer, Buckeye Nissan',
      dealerCountryDisplay: 'countryChoice.unitedStates',
    });
    expect(_ext.abContactFormValue?.dealer.countryCode).toBe('US');
  });

  it('sends only what has changed in the form', () => {
    // The comparison takes two form values, so the unchanged one is built from the record once and
    // each case lays its changes over a copy.
    const before = AbContactFormUtils.fromContact(record);
    const changed = (changes: Partial<AbContactFormValue>) =>
      partialContactOf(before, { ...before, dealer: { ...before.dealer }, ...changes });
    // Group ids as text, in another order, and an empty note in place of null don't count as
    // changes.
    expect(changed({ groups: ['3', '7'], notes: '' })).toEqual({});
    // Text ids go out as numbers. The changed e-mail address is left out of the result.
    expect(changed({ groups: ['3'], phoneMobile: '614', email: 'other@dealers.test' })).toEqual({
      groups: [3],
      contact_cellphone: '614',
    });
    // Of the dealer only the altered parts are sent, and the code "CA" is turned into the id 2.
    const dealer = { ...before.dealer, city: 'Dayton', countryCode: 'CA' };
    expect(changed({ dealer })).toEqual({ dealer_contact_city: 'Dayton', dealer_country: 2 });
  });

  it('moves an answered request to the list of its new state', () => {
    const { Pending, Accepted, Rejected } = AddressBookRequestState;
    const request = (id: number, state: AddressBookRequestState) =>
      ({ id, state }) as AddressBookRequest;
    const requests = AddressBookRequests.buildState([request(1, Pending), request(2, Accepted)]);
    expect(requests).toMatchObject({ hasRequests: true, pendingCount: 1 });
    // Request 1 is found by its id and moves from pending to rejected, so the list still has
    // something to show.
    const declined = AddressBookRequests.replaceRequest(request(1, Rejected), requests);
    expect(declined).toMatchObject({ hasRequests: true, pendingCount: 0, rejectedCount: 1 });
    // Now both requests are accepted: the count is 2, but `hasRequests` turns false.
    const accepted = AddressBookRequests.replaceRequest(request(1, Accepted), declined);
    expect(accepted).toMatchObject({ hasRequests: false, acceptedCount: 2 });
  });

  it('knows the link of an invitation', () => {
    expect(hasInviteRequestParams({ request: '5', fromInvite: 'true' })).toBe(true);
    // The value is compared exactly, so a capital letter is enough to fail.
    expect(hasInviteRequestParams({ request: '5', fromInvite: 'True' })).toBe(false);
    expect(hasInviteRequestParams({ fromInvite: 'true' })).toBe(false);
  });
});
