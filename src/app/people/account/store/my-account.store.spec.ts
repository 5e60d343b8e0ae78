import { TestBed } from '@angular/core/testing';
import { UserRoles } from '@app/core/common/roles';
import { NavService } from '@app/core/navigation/nav.service';
import { AuthService } from '@app/core/session/auth/auth.service';
import type { Outcome } from '@app/core/session/http/outcome';
import type { VexaUser } from '@app/core/session/model/user';
import { VexaApiService } from '@app/core/session/vexa/vexa-api.service';
import { VexaService } from '@app/core/session/vexa/vexa.service';
import { UserScope } from '@app/core/state/user-scope';
import { UserManagementApiService } from '@app/people/users/api/user-management-api.service';
import { type DealerProfileRecord, ExtendedDealer } from '@app/people/users/model/dealer-records';
import {
  type ManagedUserRecord,
  UserManagementFullUser,
} from '@app/people/users/model/user-records';
import { NotificationService } from '@app/ui/notifications/notification.service';
import { BehaviorSubject, NEVER, of } from 'rxjs';
import { DealerProfileFormValue } from './dealer-profile-form-value';
import { MyAccountStore } from './my-account.store';

/**
 * Shared by the session's user and the held account, so both start out equal. Country 1 and 8
 * minimum photos are the values the dealership tests measure changes against.
 */
const profile = {
  id: 1001,
  active_managed_account_id: 5001,
  contact_cellphone: '6145550100',
  profile_picture_url: 'https://pictures.test/1.png',
  dealer: { id: 101, country: 1, dealer_inventory_min_photos: 8 },
};
/**
 * Puts the role both on the account and in its profile, since the store derives tabs from one and
 * flags from the other. Without an argument the user has no role.
 */
const accountOf = (user_role?: UserRoles, names = {}) =>
  UserManagementFullUser.toExtended(
    {
      id: 5001,
      user_role,
      shared_group_dealers: [],
      user: { first_name: 'Dana', last_name: 'Whitfield', email: 'dana@cars.test', ...names },
      profile: { ...profile, user_role },
    } as unknown as ManagedUserRecord,
    'dana@cars.test',
  );

function setUp(role?: UserRoles) {
  const user$ = new BehaviorSubject<VexaUser | null>({ id: 1, profile } as unknown as VexaUser);
  // onLogin$ never emits, so no reload starts from a login and the counted calls come from the
  // test itself.
  const vexa = {
    user$,
    onLogin$: NEVER,
    // A getter, so that it keeps giving the current value of user$.
    get user() {
      return user$.value;
    },
    patchProfile: vi.fn(),
    patchDealer: vi.fn(),
    userDealerCountry: 2,
  };
  // Every save is taken unless a test overrides it. fetchDealer answers with the dealership the
  // store holds, as if nobody else had changed it; the closure reads store only when called, after
  // it has been assigned below.
  const api = {
    getUser: vi.fn(async () => accountOf(role)),
    fetchDealer: vi.fn(async () => store.getState().dealer),
    saveUser: vi.fn(async (): Promise<Outcome<unknown>> => ({ kind: 'taken', reply: {} })),
    saveDealer: vi.fn(async (): Promise<Outcome<unknown>> => ({ kind: 'taken', reply: {} })),
    changesOf: UserManagementApiService.prototype.changesOf,
    setArtificialApiProps: UserManagementApiService.prototype.setArtificialApiProps,
  };
  // The expectation inside goToVerifyCellPhone checks the order: editing must already be over at
  // the moment of navigation.
  const nav = {
    routeParams: {},
    routeParams$: of({}),
    goToVerifyCellPhone: vi.fn(() => expect(store.getState().isEditingUser).toBe(false)),
  };
  const toasts = { showSuccess: vi.fn(), showError: vi.fn() };
  TestBed.configureTestingModule({
    providers: [
      { provide: VexaService, useValue: vexa },
      { provide: VexaApiService, useValue: {} },
      { provide: AuthService, useValue: {} },
      { provide: UserManagementApiService, useValue: api },
      { provide: NavService, useValue: nav },
      { provide: NotificationService, useValue: toasts },
    ],
  });
  const store: MyAccountStore = TestBed.inject(MyAccountStore);
  // Set directly and not through reloadUser, so getUser has not been called when a test starts.
  store.setState({ user: accountOf(role) });
  return { store, api, nav, toasts, vexa };
}

/**
 * The new value is 0, which must count as a change although it is falsy.
 */
const dealerChange = { id: 5001, profile: { dealer: { dealer_inventory_min_photos: 0 } } };

describe('MyAccountStore', () => {
  it('derives tabs and flags from the user', () => {
    const { store } = setUp(UserRoles.API);
    expect(store.getState()).toMatchObject({ isManagerRole: true, hasValidPhoto: true });
    expect(store.getState().myProfileTabs).toHaveLength(5);
    // The same store gets a user without a role, which shows that the tabs are derived again and
    // that add-ons and product settings go.
    store.setState({ user: accountOf() });
    expect(store.getState().myProfileTabs?.map(({ id }) => id)).toEqual([
      'account-details',
      'notifications',
      'location-and-language',
    ]);
  });

  // The last number is how often the dealership is to be saved: once for a real change by a
  // permitted role, not at all without the permission, and not at all when country 1 equals the
  // held country.
  it.each([
    [UserRoles.ACQUISITION_MANAGER, dealerChange, 1],
    [UserRoles.SALES_MANAGER, dealerChange, 0],
    [UserRoles.ACQUISITION_MANAGER, { id: 5001, profile: { dealer: { country: 1 } } }, 0],
  ])('saves a changed dealership with the user for role %i', async (role, change, saves) => {
    const { store, api } = setUp(role);
    await store.saveUser(change);
    expect(api.saveDealer).toHaveBeenCalledTimes(saves);
    // The user's save receives the whole change in each case, its dealership part included.
    expect(api.saveUser).toHaveBeenCalledExactlyOnceWith(change);
  });

  it('reads the user anew when only one of both saves went well', async () => {
    const { store, api, toasts, vexa } = setUp(UserRoles.ACQUISITION_MANAGER);
    // The user's own save is still taken, so the two outcomes disagree.
    api.saveDealer.mockResolvedValue({ kind: 'refused', error: null });
    expect(await store.saveUser(dealerChange)).toBeNull();
    expect(api.getUser).toHaveBeenCalledOnce();
    // The held value stays 8, since a change is laid over the user only after both saves were
    // taken.
    expect(store.userProfile?.dealer.dealer_inventory_min_photos).toBe(8);
    expect(toasts.showError).toHaveBeenCalledOnce();
    expect(vexa.patchProfile).not.toHaveBeenCalled();
  });

  it('ends the editing before it leads a changed cell phone to its verification', async () => {
    const { store, nav } = setUp(UserRoles.BASIC_USER);
    // Without this the check inside goToVerifyCellPhone would pass on the initial false.
    store.setState({ isEditingUser: true });
    // A changed name leaves the phone number equal, so no verification follows and the editing
    // goes on.
    await store.saveUser({ id: 5001, user: { first_name: 'Danae' } });
    expect(nav.goToVerifyCellPhone).not.toHaveBeenCalled();
    await store.saveUser({ id: 5001, profile: { contact_cellphone: '6145550188' } });
    expect(nav.goToVerifyCellPhone).toHaveBeenCalledOnce();
    // Both saves show in the derived texts, so the second change was laid over the result of the
    // first.
    expect(store.getState().user?._ext).toMatchObject({
      fullNameOrEmail: 'Danae Whitfield',
      cellPhoneDisplay: '(614) 555-0188',
    });
  });

  it('drops replies that come after the user has changed', async () => {
    const { store } = setUp(UserRoles.BASIC_USER);
    // Neither call is awaited here, so both replies are still on their way when the user changes.
    const reload = store.reloadUser();
    const save = store.saveUser({ id: 5001, user: { first_name: 'Danae' } });
    TestBed.inject(UserScope).begin({ userId: 1, profileId: 1, dealerId: 1 });
    // The other user id ends the first scope; the store is reset and the late replies find no user
    // to change.
    TestBed.inject(UserScope).begin({ userId: 2, profileId: 2, dealerId: 1 });
    await Promise.all([reload, save]);
    expect(store.getState()).toMatchObject({ user: null, isLoadingUser: false });
  });

  it('sends what was changed of the dealership, its program administrator as held by now', async () => {
    const { store, api } = setUp(UserRoles.ACQUISITION_MANAGER);
    const admin = { id: 4, role: 'x', name: 'Lee', phone: '1', email: null };
    const record = { id: 101, country: 1, name: 'Cars', contact_city: 'Toledo' };
    const dealer = { ...record, guaranteed_program_admin: admin } as unknown as DealerProfileRecord;
    store.setState({ dealer: ExtendedDealer.fromDealer(dealer) });
    // Made once and used for both submits, like a form that was opened before either of them.
    const opened = DealerProfileFormValue.fromDealer(dealer);
    const submit = async (changes: Partial<DealerProfileFormValue>) => {
      // handleDealerFormSubmit returns early without this flag.
      store.setDealerFormHasChanges(true);
      await store.handleDealerFormSubmit({ ...opened, ...changes } as DealerProfileFormValue);
    };
    await submit({ postalCode: '43604' });
    // A colleague's new phone number, known to the back end but not to the store.
    const ofColleague = { ...dealer, guaranteed_program_admin: { ...admin, phone: '2' } };
    api.fetchDealer.mockResolvedValue(ExtendedDealer.fromDealer(ofColleague));
    // The store holds 43604 since the first submit, so repeating it is no new entry and only the
    // name counts.
    await submit({ postalCode: '43604', gpaName: 'Kim' });
    // The first call carries the country along with the postal code. The second sends the
    // administrator as a whole, with the colleague's phone '2' and not the '1' the form was opened
    // with.
    expect(api.saveDealer.mock.calls).toEqual([
      [{ id: 101, country: 1, contact_postal: '43604' }],
      [{ id: 101, guaranteed_program_admin: { name: 'Kim', phone: '2', email: null } }],
    ]);
  });
});
