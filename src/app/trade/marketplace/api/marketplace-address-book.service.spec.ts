/*
 * Exercises the address book service against a stubbed API whose observables answer at once, so
 * each test can read the state right after a call. setUp loads three contacts and one group, then
 * follows recipientEmails$ to record who would be invited. The tests cover merging, breaking up a
 * group, failed loading, the limit and the choices for an existing listing.
 */
import { TestBed } from '@angular/core/testing';
import {
  AddressBookContact,
  type AddressBookContactRecord,
} from '@app/people/address-book/model/contact';
import { AddressBookGroup } from '@app/people/address-book/model/group';
import { AddressBookApiService } from '@app/people/address-book/store/address-book-api.service';
import { AddressBookChoiceType } from '@app/ui/forms/inputs/address-book-choice-type';
import { Observable, of, throwError } from 'rxjs';
import type { RecipientChoice } from '../model/recipients';
import { MarketplaceAddressBookService } from './marketplace-address-book.service';

const { CONTACT, GROUP, NEW_EMAIL } = AddressBookChoiceType;

/**
 * The id is the length of the name, so ann and ben share id 3. The service matches people by
 * email, which is why this does no harm here.
 */
const contact = (name: string, groups: number[] = []) =>
  AddressBookContact.toExtended({
    id: name.length,
    email: `${name}@dealers.test`,
    first_name: name,
    groups,
  } as AddressBookContactRecord);
const choice = (choiceType: AddressBookChoiceType, id: string | number): RecipientChoice => ({
  id,
  label: String(id),
  data: { choiceType, tagDisplay: String(id), recordId: null },
});

describe('MarketplaceAddressBookService', () => {
  function setUp() {
    const contacts = [contact('ann', [7]), contact('ben', [7]), contact('cleo')];
    // The tests keep a reference to this object and replace fetchContacts on it. The explicit
    // return type lets an observable that fails take its place.
    const api = {
      fetchContacts: (): Observable<AddressBookContact[]> => of(contacts),
      fetchGroups: () =>
        of([AddressBookGroup.toExtended({ id: 7, title: 'Vans', contact_count: 2 })]),
    };
    TestBed.configureTestingModule({
      providers: [{ provide: AddressBookApiService, useValue: api }],
    });
    const service = TestBed.inject(MarketplaceAddressBookService);
    service.fetchCombinedContactsAndGroups();
    let names: string[] = [];
    service.recipientEmails$.subscribe((emails) => {
      // Only the dealers domain is cut off, so an address from elsewhere shows up in full in the
      // expectations.
      names = emails.map((email) => email.replace('@dealers.test', ''));
    });
    // names is handed out as a function because the variable is reassigned with each emission;
    // returning the array itself would freeze the first one.
    return { service, api, names: () => names };
  }

  it('brings groups, contacts and typed addresses together, each person once', () => {
    const { service, names } = setUp();
    expect(service.getState().isAtMaxRecipients).toBe(false);
    service.handleCombinedSelections([
      choice(GROUP, 7),
      choice(CONTACT, 'ann@dealers.test'),
      choice(NEW_EMAIL, 'Cleo@dealers.test'),
      choice(NEW_EMAIL, 'new@else.test'),
    ]);
    // ann comes from the group and by name but counts once. The typed Cleo matches the contact
    // cleo regardless of case, so the contact's own spelling is used. The order is group members,
    // contacts, then typed addresses.
    expect(names()).toEqual(['ann', 'ben', 'cleo', 'new@else.test']);
    // The typed stranger stays although this call leaves it out, because earlier new addresses are
    // carried over. cleo goes, since she had become a selected contact and that list is replaced.
    service.handleCombinedSelections([choice(GROUP, 7)]);
    expect(names()).toEqual(['ann', 'ben', 'new@else.test']);
  });

  it('takes one member out of a group and keeps the others', () => {
    const { service, names } = setUp();
    service.handleCombinedSelections([choice(GROUP, 7), choice(CONTACT, 'ann@dealers.test')]);
    service.removeChoiceFromSelections({ id: 'ann@dealers.test' });
    expect(names()).toEqual(['ben']);
    // Group 7 is no longer selected as a whole; ben is now a contact chosen by name.
    expect(service.getState().selectedGroupIds).toEqual([]);
  });

  it('tells that the contacts are missing until they could be loaded', () => {
    const { service, api } = setUp();
    const { fetchContacts } = api;
    vi.spyOn(console, 'error').mockReturnValue();
    api.fetchContacts = () => throwError(() => new Error('offline'));
    service.fetchCombinedContactsAndGroups();
    expect(service.getState().hasFailed).toBe(true);
    api.fetchContacts = fetchContacts;
    service.fetchCombinedContactsAndGroups();
    expect(service.getState().hasFailed).toBe(false);
  });

  it('says when nobody else can be invited', () => {
    const { service } = setUp();
    // The limit is reached at 50 people. slice(1) leaves 49, one below it; the full list then adds
    // only the address with id 0, because the other 49 are already kept.
    const typed = Array.from({ length: 50 }, (_, id) => choice(NEW_EMAIL, `${id}@else.test`));
    service.handleCombinedSelections(typed.slice(1));
    expect(service.getState().isAtMaxRecipients).toBe(false);
    service.handleCombinedSelections(typed);
    expect(service.getState().isAtMaxRecipients).toBe(true);
    service.clearSelectionsAndRecipients();
    expect(service.getState()).toMatchObject({ isAtMaxRecipients: false, combinedRecipients: [] });
  });

  it('offers for a listing only who is not invited yet', () => {
    const { service } = setUp();
    service.setListingEmailsAndRecalcChoices(['ANN@dealers.test']);
    const { allContactChoices, listingContactChoices } = service.getState();
    // The invited address differs from ann's only in case, so she drops out of the listing's
    // choices but stays among all contacts.
    expect([allContactChoices.length, listingContactChoices.length]).toEqual([3, 2]);
  });
});
