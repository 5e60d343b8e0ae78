/*
 * Tests the store and the archiving service together, with real instances of both and stubs for
 * navigation, requests, dialogs and notifications. Most cases are about timing: an answer arrives
 * after the person has changed the tab, the route or the selection, and must not disturb what is
 * shown now. To get there, tests hold a promise open, change the situation, and only then let it
 * resolve. The rest checks which user opens after a load, what is sent on saving and who stays in
 * the list after archiving.
 */
import { TestBed } from '@angular/core/testing';
import { NavService } from '@app/core/navigation/nav.service';
import type { Outcome } from '@app/core/session/http/outcome';
import { VexaService } from '@app/core/session/vexa/vexa.service';
import { settled } from '@app/core/testing/settled';
import { AddOnsService } from '@app/people/credentials/add-ons.service';
import { UserManagementApiService } from '@app/people/users/api/user-management-api.service';
import { UserManagementModalService } from '@app/people/users/dialogs/user-management-modal.service';
import { UserManagementListType } from '@app/people/users/model/codes';
import {
  type ListedUserRecord,
  type ManagedUserRecord,
  UserManagementFullUser,
  UserManagementUser,
} from '@app/people/users/model/user-records';
import { NotificationService } from '@app/ui/notifications/notification.service';
import { BehaviorSubject, of } from 'rxjs';
import { UserArchivingService } from './user-archiving.service';
import { UserManagementService } from './user-management.service';
import { UserPhotoService } from './user-photo.service';

/**
 * Names and addresses carry the id, so a mixed-up user shows in the failure message.
 */
const person = (id: number) => ({
  first_name: `User${id}`,
  last_name: null,
  email: `u${id}@a.test`,
});
const common = (id: number) => ({ id, user_role: 6, job_title: null, shared_group_dealers: [] });
/**
 * Account and profile ids are 100 above the user id: user 2 has 102. Code that takes one for the
 * other can't pass by chance.
 */
const listed = (id: number) =>
  UserManagementUser.toExtended(
    {
      ...common(id),
      archived: false,
      is_active: true,
      account: { id: 100 + id, verified: true, user: person(id) },
      profile: {},
    } as ListedUserRecord,
    'me@a.test',
  );
/**
 * `fields` is spread last and replaces whole defaults: passing a `profile` drops the id set here.
 */
const full = (id: number, fields: Partial<ManagedUserRecord> = {}) =>
  UserManagementFullUser.toExtended(
    { ...common(id), user: person(id), profile: { id: 100 + id }, ...fields } as ManagedUserRecord,
    'me@a.test',
  );

/**
 * Success with an empty reply: the store gets no fields back and has to rely on the change it
 * sent.
 */
const taken: Outcome<unknown> = { kind: 'taken', reply: {} };

/**
 * Builds fresh stubs for each test. The defaults describe the smooth course, with three listed
 * users, accepted requests and dialogs answered yes, and a test overrides only what it is about.
 */
function setUp({ route = {} as Record<string, string> } = {}) {
  // The route object is used as it is, not copied, so a test can move to another user by changing
  // its own `route`.
  const nav = {
    url: '/user-management/users',
    routeParams: route,
    queryParams: {},
    state$: new BehaviorSubject({}),
    goToUserManagementView: vi.fn(() => Promise.resolve(true)),
    goToUserManagementLanding: vi.fn(() => Promise.resolve(true)),
  };
  // changesOf and setArtificialApiProps are the real methods, borrowed from the prototype. The
  // payload expected in the save test is therefore computed by production code and not by a stub.
  const api = {
    fetchUsers: vi.fn((_archived: boolean, _term: string | null) =>
      Promise.resolve([listed(1), listed(2), listed(3)]),
    ),
    getUser: vi.fn((id: number) => Promise.resolve(full(id))),
    saveUser: vi.fn(() => Promise.resolve(taken)),
    archiveUser: vi.fn(() => Promise.resolve(taken)),
    fetchGroupDealerChoices: vi.fn(() => Promise.resolve([])),
    archiveUsers: vi.fn(() => Promise.resolve<Outcome<unknown>[]>([taken, taken])),
    changesOf: UserManagementApiService.prototype.changesOf,
    setArtificialApiProps: UserManagementApiService.prototype.setArtificialApiProps,
  };
  // `of(true)` answers at once, within the call, so no dialog needs to be driven.
  const modals = {
    confirmArchiveMany: vi.fn(() => of(true)),
    confirmArchiveUser: vi.fn(() => of(true)),
    createUserViaModal: vi.fn(() => of(null)),
    showKestrinModuleOwnerAlertModal: vi.fn(() => of(true)),
    openKestrinDevicesModal: vi.fn(),
  };
  const toasts = { showSuccess: vi.fn(), showError: vi.fn() };
  // The stubs have to be registered before the first inject, since the store picks up its
  // dependencies when it is created.
  TestBed.configureTestingModule({
    providers: [
      { provide: NavService, useValue: nav },
      { provide: UserManagementApiService, useValue: api },
      { provide: UserManagementModalService, useValue: modals },
      { provide: NotificationService, useValue: toasts },
      { provide: VexaService, useValue: { user: null, isCarfaxConnected: false } },
      { provide: AddOnsService, useValue: { getStatusTextLookup: () => ({}) } },
      { provide: UserPhotoService, useValue: { hasValidImage: () => false } },
    ],
  });
  return {
    store: TestBed.inject(UserManagementService),
    archiving: TestBed.inject(UserArchivingService),
    nav,
    api,
    modals,
    toasts,
  };
}

describe('UserManagementService', () => {
  // `opens` stands for a user reached by navigation, `selects` for one already on the route, where
  // no navigation may happen. `lands` marks the only case that goes to the landing page: a route
  // naming a user while the list is empty.
  it.each([
    { name: 'no route opens the first user', users: [1, 2], opens: 1 },
    { name: 'a listed user stays', users: [1, 2], route: '2', selects: 2 },
    {
      name: 'a user who is not listed gives way to the first',
      users: [1, 2],
      route: '9',
      opens: 1,
    },
    { name: 'nobody left leads to the landing page', users: [], route: '9', lands: true },
    { name: 'an empty list without a route stays', users: [] },
  ])('after a load, $name', async ({ users, route, opens, selects, lands }) => {
    const { store, nav, api } = setUp({ route: route ? { userId: route } : {} });
    api.fetchUsers.mockResolvedValue(users.map(listed));
    await store.fetchUsers();
    // With neither `opens` nor `selects` this expects undefined, which means that nobody is
    // selected.
    expect(store.getState().selectedUser?.id).toBe(opens ?? selects);
    // Only the first argument of each call is compared, the user id. An empty array also proves
    // that there was no call at all.
    expect(nav.goToUserManagementView.mock.calls.map(([id]: unknown[]) => id)).toEqual(
      opens ? [opens] : [],
    );
    expect(nav.goToUserManagementLanding).toHaveBeenCalledTimes(lands ? 1 : 0);
  });

  it('shows the list that was asked for last, whichever reply comes last', async () => {
    const { store, api } = setUp();
    // The placeholder is replaced at once, as a promise runs its executor immediately. Calling
    // answerFirst later settles the first load.
    let answerFirst = (_users: UserManagementUser[]) => {};
    api.fetchUsers.mockReturnValueOnce(new Promise((resolve) => (answerFirst = resolve)));
    // Not awaited: this load has to stay open while the archive tab is loaded and finished.
    const first = store.fetchUsers();
    api.fetchUsers.mockResolvedValueOnce([listed(8)]);
    await store.setSelectedTabAndSearch(UserManagementListType.Archived);
    // The older reply, with user 1, comes in last. The list must still hold user 8 from the newer
    // one.
    answerFirst([listed(1)]);
    await first;
    expect(store.getState().users.map(({ id }) => id)).toEqual([8]);
  });

  it('never holds the details of one user under the route of another', async () => {
    const { store, nav, api } = setUp({ route: { userId: '1' } });
    await store.fetchFullUser();
    // User 1 is loaded by now. The route moves to user 2, whose request fails, and the state must
    // be left with null and not with the details of user 1.
    nav.routeParams = { userId: '2' };
    api.getUser.mockRejectedValueOnce(new Error('down'));
    await store.fetchFullUser();
    expect(store.getState().selectedUserFull).toBeNull();
  });

  it('saves what was changed of a user, and shows the new name everywhere', async () => {
    const { store, api } = setUp({ route: { userId: '2' } });
    // Both copies of user 2 have to be loaded, as the test compares the name in the list with the
    // one in the full record.
    await Promise.all([store.fetchUsers(), store.fetchFullUser()]);
    store.setIsEditing(true);
    // Starts from the initial value of the form and changes three fields, so the payload can show
    // that untouched ones are left out.
    const formValue = {
      ...full(2)._ext.initialFormValue,
      firstName: 'Ann',
      phone: '6145550100',
      role: 4 as const,
    };
    store.handleFormEvent({ formValue, hasChanges: true, isValid: true });
    store.handleAction('SaveSelectedUserChanges');
    // handleAction gives back no promise to wait for, so the test waits until pending work has
    // settled.
    await settled();
    // Only the differences are sent: the role goes from 6 to 4, while the unchanged last name and
    // email are absent. Name and phone appear twice, under `account` as in the lists and under
    // `user` and `profile` as in the single record.
    expect(api.saveUser).toHaveBeenCalledExactlyOnceWith({
      id: 2,
      user_role: 4,
      account: { contact_cellphone: '6145550100', user: { first_name: 'Ann' } },
      user: { first_name: 'Ann' },
      profile: { contact_cellphone: '6145550100' },
    });
    // User 2 is the second of the three listed, hence index 1.
    const { users, selectedUserFull, isEditingSelectedUser } = store.getState();
    expect(isEditingSelectedUser).toBe(false);
    expect([users[1]?._ext.fullNameOrEmail, selectedUserFull?._ext.fullNameOrEmail]).toEqual([
      'Ann',
      'Ann',
    ]);
  });

  it('shows the phone number that a colleague has changed before the save', async () => {
    const { store, api } = setUp({ route: { userId: '2' } });
    await Promise.all([store.fetchUsers(), store.fetchFullUser()]);
    // The reply carries a phone number that the own change, the role alone, doesn't mention. It
    // has to reach both copies, formatted anew: 6145550199 is shown as (614) 555-0199.
    const reply = { profile: { contact_cellphone: '6145550199' } };
    api.saveUser.mockResolvedValue({ kind: 'taken', reply });
    await store.patchSelectedUser({ user_role: 4 });
    const { users, selectedUserFull } = store.getState();
    for (const shown of [users[1], selectedUserFull]) {
      expect(shown?._ext.cellPhoneDisplay).toBe('(614) 555-0199');
    }
  });

  it('archives the checked users only, and opens another when the one shown has gone', async () => {
    const { store, archiving, nav, api, modals } = setUp({ route: { userId: '1' } });
    await store.fetchUsers();
    store.setChecked(1, true);
    store.setChecked(2, true);
    // User 3 is checked and unchecked again, leaving false under that key. The count of 2 and the
    // ids [1, 2] below show that such an entry isn't taken for a check.
    store.setChecked(3, true);
    store.setChecked(3, false);
    // While users are checked, a click on a row must not open that user.
    store.handleUserRowClick(listed(3));
    expect(nav.goToUserManagementView).not.toHaveBeenCalled();
    archiving.archiveCheckedUsers();
    await settled();
    expect(modals.confirmArchiveMany).toHaveBeenCalledWith(2);
    expect(api.archiveUsers).toHaveBeenCalledWith([1, 2]);
    expect(store.getState().users.map(({ id }) => id)).toEqual([3]);
    // The route showed user 1, who is archived now; user 3 is the only one left to open.
    expect(nav.goToUserManagementView).toHaveBeenCalledWith(
      3,
      'account-details',
      expect.anything(),
      true,
    );
  });

  it('keeps those alone in the list, and checked, who could not be archived', async () => {
    const { store, archiving, api, toasts } = setUp({ route: { userId: '3' } });
    await store.fetchUsers();
    store.setChecked(1, true);
    store.setChecked(2, true);
    // The outcomes follow the order of the checked ids: 1 is archived, 2 is refused.
    api.archiveUsers.mockResolvedValue([taken, { kind: 'refused', error: null }]);
    let answer = (_older: UserManagementUser[]) => {};
    // The first queued reply stays open until after the archiving; the second serves a load begun
    // later and no longer contains user 1.
    api.fetchUsers.mockReturnValueOnce(new Promise((resolve) => (answer = resolve)));
    api.fetchUsers.mockResolvedValueOnce([listed(2), listed(3)]);
    void store.fetchUsers();
    archiving.archiveCheckedUsers();
    await settled();
    // This older reply still lists user 1. It must not bring back somebody who has been archived
    // in the meantime.
    answer([listed(1), listed(2), listed(3)]);
    await settled();
    expect(store.getState().users.map(({ id }) => id)).toEqual([2, 3]);
    // User 2 stays checked, so the attempt can be repeated without choosing again.
    expect(store.checkedIds()).toEqual([2]);
    expect(toasts.showError).toHaveBeenCalledWith('userManagement.alert.archive.error');
  });

  it('asks about nobody who is no longer shown', async () => {
    const route = { userId: '1' };
    const { store, archiving, nav, modals } = setUp({ route });
    await store.fetchUsers();
    // Not awaited, so the device check is still under way when the route changes to user 2. The
    // question about user 1 must then be left out.
    const archived = archiving.archiveSelectedUser();
    route.userId = '2';
    await archived;
    const added = store.openCreateUserModal();
    // The same for adding a user: the page is left while openCreateUserModal is still waiting, so
    // its dialog must not open elsewhere.
    nav.url = '/inventory-list';
    await added;
    expect(modals.confirmArchiveUser).not.toHaveBeenCalled();
    expect(modals.createUserViaModal).not.toHaveBeenCalled();
  });

  it('leaves the list to whoever has gone on to another user', async () => {
    const route = { userId: '1' };
    const { store, archiving, api } = setUp({ route });
    await store.fetchUsers();
    let answer = (_reply: typeof taken) => {};
    // The request is held open to leave time for choosing another user.
    api.archiveUser.mockReturnValue(new Promise((resolve) => (answer = resolve)));
    const archived = archiving.archiveSelectedUser();
    // The device check and the question come before the request. Selecting user 2 earlier would
    // test a different moment.
    await vi.waitFor(() => expect(api.archiveUser).toHaveBeenCalled());
    store.setState({ selectedUser: listed(2) });
    answer(taken);
    await archived;
    // Had user 1 still been selected, the tab would have switched to the archive. Here both the
    // tab and user 2 must stay.
    expect(store.getState()).toMatchObject({ selectedListTab: 'active', selectedUser: { id: 2 } });
  });

  it('never archives the owner of a scanner', async () => {
    const { store, archiving, api, modals } = setUp({ route: { userId: '1' } });
    await store.fetchUsers();
    // The dialogs all answer yes here, so the only thing that can prevent the request is the
    // device itself.
    api.getUser.mockResolvedValue(full(1, { has_obd_device: true }));
    await archiving.archiveSelectedUser();
    expect(modals.openKestrinDevicesModal).toHaveBeenCalled();
    expect(api.archiveUser).not.toHaveBeenCalled();
  });
});
