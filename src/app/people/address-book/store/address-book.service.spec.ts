/*
 * Tests the address book's store and services together, with the API, dialogs, notifications,
 * navigation and VexaService replaced by stubs. Contacts and members are answered through Subjects
 * that the tests hold, so a test decides when a reply arrives and can let an older one come after
 * a newer one. Most of the cases turn on that order: late replies, loads during an edit, and a
 * page or user that has changed before the answer. Each test calls setUp first, then drives the
 * services and reads the live state.
 */
import { TestBed } from '@angular/core/testing';
import { ComponentName } from '@app/core/common/component-name';
import { Country } from '@app/core/common/country';
import { NavService } from '@app/core/navigation/nav.service';
import type { Outcome } from '@app/core/session/http/outcome';
import { VexaService } from '@app/core/session/vexa/vexa.service';
import { UserScope } from '@app/core/state/user-scope';
import type { FormState } from '@app/ui/forms/base/form-state';
import { NotificationService } from '@app/ui/notifications/notification.service';
import { EMPTY, NEVER, Subject, of } from 'rxjs';
import { AddressBookModalService } from '../dialogs/address-book-modal.service';
import { AddressBookContact, type AddressBookContactRecord } from '../model/contact';
import type { AbContactFormValue } from '../model/contact-form';
import { AddressBookGroup, type SelectedGroupMembers } from '../model/group';
import { AddressBookApiService } from './address-book-api.service';
import { AddressBookContactsService } from './address-book-contacts.service';
import { AddressBookGroupsService } from './address-book-groups.service';
import { AddressBookService } from './address-book.service';
import { AddressBookStore } from './address-book.store';

const contact = (id: number, fields: Partial<AddressBookContactRecord> = {}) =>
  AddressBookContact.toExtended({
    id,
    email: `c${id}@dealers.test`,
    first_name: `First${id}`,
    last_name: 'Last',
    account: null,
    notes: null,
    groups: [],
    ...fields,
  });
/**
 * Starts with a contact_count of 0, so any other number seen later must have come from a members
 * reply.
 */
const group = (id: number, title: string) =>
  AddressBookGroup.toExtended({ id, title, contact_count: 0 });
/**
 * The count follows from the list: membersOf(2, [contact(5)]) has a count of 1.
 */
const membersOf = (groupId: number, members: AddressBookContact[]): SelectedGroupMembers => ({
  groupId,
  members,
  count: members.length,
  countDisplay: null,
});

function setUp() {
  // One Subject for each fetchContacts call, in the order of the calls: contacts[0] answers the
  // first. Fetches made through load take a place as well.
  const contacts: Subject<AddressBookContact[]>[] = [];
  // Keyed by group id. A second fetch for the same group replaces its Subject, so a test that
  // wants to answer the first one has to keep hold of it.
  const members: Record<number, Subject<SelectedGroupMembers>> = {};
  // The outcome of each changeContact call here, so a save in these tests is always turned down.
  const refused: Outcome<unknown> = { kind: 'refused', error: null };
  const queue = <T>(list: Subject<T>[]) => {
    const reply = new Subject<T>();
    list.push(reply);
    return reply;
  };
  const api = {
    fetchContacts: vi.fn(() => queue(contacts)),
    fetchGroups: vi.fn(() => of([group(2, 'vans'), group(1, 'Auction')])),
    // The assignment is also the return value: the service subscribes to the very Subject that the
    // test finds under the id.
    fetchGroupMembersListByGroupId: (id: number) =>
      (members[id] = new Subject<SelectedGroupMembers>()),
    // NEVER neither emits nor completes, so a load of requests stays open and touches nothing.
    fetchContactRequests: () => NEVER,
    changeContact: vi.fn((_contact: object, _changes: object) => Promise.resolve(refused)),
    textOf: (_outcome: unknown, text: string) => text,
  };
  // EMPTY completes without a value, so the code behind the dialog doesn't run; the tests look
  // only at what the dialog was given.
  const modals = { editGroupMembersViaModal: vi.fn(() => EMPTY) };
  const toasts = { showSuccess: vi.fn(), showError: vi.fn() };
  // Provided as this same object, so a test can change the address or the page afterwards and the
  // services see it. As it stands, it names no record and no page.
  const nav = { routeParams: {}, queryParams: {}, componentName: () => null };
  TestBed.configureTestingModule({
    providers: [
      { provide: AddressBookApiService, useValue: api },
      { provide: AddressBookModalService, useValue: modals },
      { provide: NotificationService, useValue: toasts },
      { provide: NavService, useValue: nav },
      {
        provide: VexaService,
        useValue: {
          userDealerCountry: Country.CANADA,
          // Marks one email as the user's own, for the test that expects him to be left out of the
          // list.
          matchesUserEmail: (email: string) => email === 'me@quorvane.test',
        },
      },
    ],
  });
  // The providers have to be configured before this first inject, which creates the injector.
  const store = TestBed.inject(AddressBookStore);
  const page = TestBed.inject(AddressBookService);
  const contactsService = TestBed.inject(AddressBookContactsService);
  const groupsService = TestBed.inject(AddressBookGroupsService);
  // Fetches and answers at once. A Subject delivers synchronously, so the state can be checked on
  // the next line. at(-1) picks the Subject of the newest fetch.
  const load = (list: AddressBookContact[]) => {
    contactsService.fetchContacts();
    contacts.at(-1)?.next(list);
  };
  return {
    store,
    page,
    contactsService,
    groupsService,
    api,
    modals,
    toasts,
    nav,
    contacts,
    members,
    load,
    state: store.getState(),
  };
}

/**
 * Puts the changes over the form's values and marks the form valid and changed, as if the user had
 * typed them.
 */
const formState = (value: AbContactFormValue | null, changes: Partial<AbContactFormValue>) =>
  ({
    formValue: { ...value, ...changes },
    isValid: true,
    hasChanges: true,
  }) as FormState<AbContactFormValue>;

describe('AddressBookService', () => {
  it('lists by name without the user, and keeps the hits of the term typed last', () => {
    const { contactsService, contacts, load, state } = setUp();
    // Given out of order and with the user as contact 2: the expected ids are 1 and 3, sorted and
    // without him.
    load([contact(3), contact(1), contact(2, { email: 'me@quorvane.test' })]);
    expect(state.contacts.map(({ id }) => id)).toEqual([1, 3]);

    contactsService.fetchContacts({ search: 'an' });
    contactsService.fetchContacts({ search: 'ann' });
    // load used contacts[0], so 'an' waits in contacts[1] and 'ann' in contacts[2]. The newer is
    // answered first, and the older reply with contacts 8 and 9 must change nothing.
    contacts[2]?.next([contact(7)]);
    contacts[1]?.next([contact(8), contact(9)]);
    expect(state.contacts.map(({ id }) => id)).toEqual([7]);
    expect(state).toMatchObject({ contactsSearchTerm: 'ann', isLoadingContacts: false });
  });

  it('keeps a contact that was added while the list was on its way', () => {
    const { contactsService, contacts, load, store, state } = setUp();
    load([contact(1)]);
    contactsService.fetchContacts();
    // The list grows from 1 to 2 while the request is out. The reply with a single contact must
    // then be put aside and a new request made, which is why contacts[2] exists below.
    store.setContacts([...state.contacts, contact(2)]);
    contacts[1]?.next([contact(1)]);
    expect(state.contacts).toHaveLength(2);
    contacts[2]?.next([contact(1), contact(2), contact(3)]);
    expect(state.contacts).toHaveLength(3);
  });

  it('shows the record of the address, and a clicked one through later loads', () => {
    const { contactsService, nav, load, state } = setUp();
    nav.routeParams = { viewType: 'contacts', recordId: '2' };
    load([contact(1), contact(2), contact(3)]);
    expect(state.selectedContact?.id).toBe(2);
    // The stub's address still names record 2 after this click, so the next load shows that it
    // doesn't override a choice made since.
    contactsService.handleContactRowClick(contact(3));
    load([contact(1), contact(2), contact(3)]);
    expect(state.selectedContact?.id).toBe(3);
  });

  it('sends a refused change again, and forgets it on cancel', async () => {
    const { page, contactsService, api, toasts, load, state } = setUp();
    load([contact(1), contact(2)]);
    contactsService.setIsEditingSelectedContact(true);
    const before = state.contactFormStart;
    contactsService.setContactFormState(formState(before, { firstName: 'Zoe' }));
    // The second round shows that a refusal isn't taken for a save: the same change must be sent
    // again, not an empty one.
    for (const times of [1, 2]) {
      contactsService.saveSelectedContactChanges();
      // The refusal comes through a promise, so the message appears only after the call has
      // returned.
      await vi.waitFor(() => expect(toasts.showError).toHaveBeenCalledTimes(times));
      expect(state.isEditingSelectedContact).toBe(true);
    }
    const sent = api.changeContact.mock.calls.map(([, changes]) => changes);
    expect(sent).toEqual(Array(2).fill({ first_name: 'Zoe' }));

    page.handleAction('CancelSelectedContactChanges');
    // The typed name must not have stayed in the list after the cancel.
    expect(state.contacts[0]?.first_name).toBe('First1');
    expect(state).toMatchObject({ isEditingSelectedContact: false, contactFormState: null });
  });

  it('sends only what was changed, not the country that the form offers', () => {
    const { contactsService, api, load, state } = setUp();
    load([contact(1)]);
    contactsService.setIsEditingSelectedContact(true);
    // The contact has no account, so 'CA' comes from the user's own country. It stands in the
    // starting value and so must not count as a change.
    expect(state.contactFormStart?.dealer.countryCode).toBe('CA');
    contactsService.setContactFormState(formState(state.contactFormStart, { notes: 'Cash' }));
    contactsService.saveSelectedContactChanges();
    // No waiting is needed, as the call is made before saveSelectedContactChanges returns. Only
    // the notes may be in it.
    expect(api.changeContact).toHaveBeenCalledExactlyOnceWith(contact(1), { notes: 'Cash' });
  });

  it('keeps the contact being edited whatever a load brings', () => {
    const { contactsService, load, nav, state } = setUp();
    load([contact(1), contact(2)]);
    contactsService.setIsEditingSelectedContact(true);
    // Both reasons to move on are present: the address names contact 2, and the load below no
    // longer has contact 1. The edit must outweigh them.
    nav.routeParams = { viewType: 'contacts', recordId: '2' };
    load([contact(2)]);
    expect(state.selectedContact?.id).toBe(1);
  });

  it('never shows the members of one group under another', () => {
    const { page, groupsService, members, state } = setUp();
    // Groups are answered at once through of, so the list is there on the next line. It is sorted
    // without regard to case, and Auction, with id 1, is selected first.
    page.setSelectedView('groups');
    expect(state.groups.map(({ title }) => title)).toEqual(['Auction', 'vans']);
    groupsService.handleGroupRowClick(group(2, 'vans'));
    // The reply for group 1 arrives after group 2 was clicked and must be dropped, leaving no
    // group's members in the state.
    members[1]?.next(membersOf(1, [contact(1)]));
    expect(state.selectedGroupMembers.groupId).toBeNull();
    // Kept because the next fetch for group 2 puts a new Subject in its place. It is answered
    // last, with contact 4 as if not yet removed, and must not bring him back.
    const beforeRemoval = members[2];
    groupsService.fetchSelectedGroupMembers();
    members[2]?.next(membersOf(2, [contact(5)]));
    beforeRemoval?.next(membersOf(2, [contact(4), contact(5)]));
    expect(state.selectedGroupMembers.members.map(({ id }) => id)).toEqual([5]);
    // The second row is group 2, whose count went from 0 to the 1 of the accepted reply.
    expect(state.groups[1]?.contact_count).toBe(1);
  });

  it('offers every contact as a member, also those that a search has left out', () => {
    const { page, contactsService, groupsService, contacts, members, modals } = setUp();
    contactsService.fetchContacts({ search: 'first1' });
    contacts[0]?.next([contact(1)]);
    page.setSelectedView('groups');
    // The members haven't arrived, so this call must do nothing. Had it fetched contacts,
    // contacts[1] would belong to it and not to the second call.
    groupsService.editSelectedGroupMembers();
    members[1]?.next(membersOf(1, [contact(2)]));
    groupsService.editSelectedGroupMembers();
    // The search left only contact 1 in the list, yet the dialog must offer contact 2 as well and
    // show him as the member.
    contacts[1]?.next([contact(1), contact(2)]);
    expect(modals.editGroupMembersViaModal).toHaveBeenCalledExactlyOnceWith(
      expect.objectContaining({ groupId: 1, currentGroupMembersDict: { 1: false, 2: true } }),
    );
  });

  it('opens the choice of members only where it was asked for', () => {
    const { page, groupsService, contacts, members, modals, nav } = setUp();
    // Puts the user on the page of group 1, so that the dialog would be allowed if he stayed.
    Object.assign(nav, {
      routeParams: { viewType: 'groups', recordId: '1' },
      componentName: () => ComponentName.AddressBookPageComponent,
    });
    page.setSelectedView('groups');
    members[1]?.next(membersOf(1, []));
    groupsService.editSelectedGroupMembers();
    // He leaves the page before the contacts arrive. Group 1 is still selected, so only the check
    // of the shown page can hold the dialog back.
    nav.componentName = () => null;
    contacts[0]?.next([contact(1)]);
    expect(modals.editGroupMembersViaModal).not.toHaveBeenCalled();
  });

  it('leaves nothing to the next user', () => {
    const { store, load, state } = setUp();
    const scope = TestBed.inject(UserScope);
    scope.begin({ userId: 1, profileId: 1, dealerId: 1 });
    load([contact(1)]);
    store.setChecked('contacts', 1, true);
    // Another user begins, of the same dealer. That must empty the contacts, the selection and the
    // checked counts left by the first.
    scope.begin({ userId: 2, profileId: 2, dealerId: 1 });
    expect(state).toMatchObject({ contacts: [], selectedContact: null, isLoadingContacts: false });
    expect(state.checkedCounts.contacts).toBe(0);
  });
});
