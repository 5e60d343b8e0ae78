/*
 * Checks driveway invitations from form value to sending: the helper's rules and conversions,
 * DrivewayStore, and the one-click button on an appraisal. DrivewayStore comes from TestBed and
 * runs its own code, while setUp supplies hand-written doubles for the API, navigation,
 * notifications and appraisal reloading. Two pieces of state outlive a test: the environment name,
 * which is put back after each one, and localStorage, which the tests that send a form through
 * DrivewayStore clear as their last step.
 */
import { TestBed } from '@angular/core/testing';
import { NavService } from '@app/core/navigation/nav.service';
import { OpenVehicleService } from '@app/core/navigation/open-vehicle';
import { environment } from '@app/core/platform/environment';
import type { Outcome } from '@app/core/session/http/outcome';
import { emptyFormState } from '@app/ui/forms/base/form-state';
import { NotificationService } from '@app/ui/notifications/notification.service';
import type { Appraisal } from '@app/vehicle/record/model/appraisal';
import { AppraisalDataService } from '@app/vehicle/record/opening/appraisal-data.service';
import { AppraisalStore } from '@app/vehicle/record/store/appraisal.store';
import { appraisalOf, setUpAppraisal, user } from '@app/vehicle/record/testing/appraisal-test-bed';
import { DrivewayApi } from './driveway-api.service';
import { DrivewayInvite, type DrivewayInviteRecord } from './driveway-invite';
import { DrivewayInviteHelper } from './driveway-invite-helper';
import { DrivewayStore } from './driveway.store';
import { ProspectDrivewayAppraisalButtonComponent } from './prospect-driveway-appraisal-button.component';

/**
 * Read while the file loads, before a test has changed the name, so that afterEach can put it
 * back.
 */
const realName = environment.envName;
/**
 * Changes the shared environment object in place, so code that imported it earlier sees the new
 * name too.
 */
const playEnvironment = (envName: string) => Object.assign(environment, { envName });
afterEach(() => playEnvironment(realName));

const customer: Appraisal = {
  id: 7,
  type: 4,
  firstname: 'Ann',
  lastname: null,
  phone: '(419) 222-1234',
  email: 'ann@home.test',
};

describe('DrivewayInviteHelper', () => {
  it('needs a name and a contact, and every contact valid', () => {
    // Each failing row breaks one rule: a phone of nine digits fails although the email is valid,
    // then come no contact, a blank name, a digit in the name, and a name of 101 characters.
    const cases: [Partial<DrivewayInvite>, boolean][] = [
      [{ first_name: 'Ann', email: 'ann@home.test' }, true],
      [{ first_name: 'Ann', cell_phone: '4192221234' }, true],
      [{ first_name: 'Ann', email: 'ann@home.test', cell_phone: '419222123' }, false],
      [{ first_name: 'Ann' }, false],
      [{ first_name: ' ', email: 'ann@home.test' }, false],
      [{ first_name: 'Ann2', email: 'ann@home.test' }, false],
      [{ first_name: 'a'.repeat(101), email: 'ann@home.test' }, false],
    ];
    for (const [invite, expected] of cases) {
      // The second argument is the failure message and tells which row of the loop failed.
      expect(DrivewayInviteHelper.isValidFormValue(invite), JSON.stringify(invite)).toBe(expected);
    }
  });

  it('shows test contacts outside production and saves the customer’s own', () => {
    playEnvironment('test');
    const invite = DrivewayInviteHelper.toDrivewayFormValue(customer) ?? DrivewayInvite.create();
    expect(invite).toMatchObject({ cell_phone: '4195551234', email: 'fake_ann@mail.test' });

    // Takes the value through an address and back. Everything in texts is a string, so the
    // appraisal in the saved value must have been turned back into the number 7.
    const query = DrivewayInviteHelper.toQueryParams(invite, '/appraisal/7');
    const texts = Object.fromEntries(
      Object.entries(query).map(([key, value]) => [key, `${value}`]),
    );
    const arrived = DrivewayInviteHelper.getInitialFormValueFromQueryParams(texts);
    // Only the email is typed over. The phone still shows the test number 4195551234, so saving
    // has to bring back the customer's own (419) 222-1234, while the typed email is kept as it is.
    const saved = DrivewayInviteHelper.getFormValueToSave({ ...arrived, email: 'typed@home.test' });
    expect(saved).toMatchObject({
      appraisal: 7,
      first_name: 'Ann',
      email: 'typed@home.test',
      cell_phone: '(419) 222-1234',
    });
    expect(saved).not.toHaveProperty('_data');

    playEnvironment('prod');
    expect(DrivewayInviteHelper.toDrivewayFormValue(customer)?.email).toBe('ann@home.test');
  });
});

/**
 * Wraps a reply as an outcome that carries data. The unknown outcome below has no reply, and the
 * tests expect that the same invitation can be sent again after it.
 */
const taken = <T>(reply: T): Outcome<T> => ({ kind: 'taken', reply });
const unknown: Outcome<DrivewayInviteRecord> = { kind: 'unknown' };

const recordOf = (id: number, fields = {}) =>
  ({ id, first_name: `Customer ${id}`, _ext: {}, ...fields }) as DrivewayInviteRecord;

/**
 * Builds new doubles for each call. The returned objects are the very ones in the providers, so a
 * test can still swap a nav method or queue a reply after the store has been injected.
 */
function setUp() {
  // Holds the resolve function of each fetch by invitation id, so a test decides when and in what
  // order the answers arrive. A second fetch of the same id replaces the first entry.
  const replies: Record<string, (record: DrivewayInviteRecord) => void> = {};
  const api = {
    fetchOne: (id: string) =>
      new Promise<DrivewayInviteRecord>((resolve) => (replies[id] = resolve)),
    fetchSentInvites: async () => [recordOf(50)],
    createOne: vi.fn(async (body: object) => taken(recordOf(50, body))),
    patchOne: vi.fn(async (_id: string, changes: object) => taken(recordOf(50, changes))),
    sendInvite: vi.fn(async ({ id }: DrivewayInviteRecord) =>
      taken(recordOf(id, { last_sent_at: '2026-05-01' })),
    ),
    textOfUnsent: () => 'not sent',
  };
  const nav = {
    url: '/appraisal/7',
    queryParams: {},
    // Gives no return address by default; the cast widens the type so that a test can assign a
    // version that returns one.
    decodedQueryParam: () => undefined as string | undefined,
    goToDrivewayInvite: vi.fn(async () => true),
    navigateByUrl: vi.fn(async () => true),
  };
  const toasts = { showError: vi.fn(), showSuccess: vi.fn() };
  const providers = [
    { provide: DrivewayApi, useValue: api },
    { provide: NavService, useValue: nav },
    { provide: NotificationService, useValue: toasts },
    {
      provide: AppraisalDataService,
      useValue: { reset: vi.fn(), reloadAppraisal: vi.fn(async () => undefined) },
    },
  ];
  return { api, nav, toasts, replies, providers };
}

describe('DrivewayStore', () => {
  it('never shows one customer’s invitation under another’s address', async () => {
    const { replies, providers } = setUp();
    setUpAppraisal(providers);
    const store = TestBed.inject(DrivewayStore);
    // Lands on 5 and then on 6 before either has answered. The replies come as 6 and then 5, so
    // the late answer for 5 must not replace record 6.
    store.onInviteEditPageLanding('5');
    store.onInviteEditPageLanding('6');
    expect(store.getState().initialFormValue).toBeNull();
    replies['6']?.(recordOf(6));
    replies['5']?.(recordOf(5));
    await Promise.resolve();
    await vi.waitFor(() => expect(store.getState().selectedRecord?.id).toBe(6));

    // The blank form has to be there at once, without a fetch, and the record of the previous
    // landing has to be gone.
    store.onInviteEditPageLanding('new');
    expect(store.getState()).toMatchObject({
      selectedRecord: null,
      initialFormValue: { first_name: null },
    });
  });

  it('creates an invitation once, and counts it as sent though the way back fails', async () => {
    const { api, nav, toasts, providers } = setUp();
    setUpAppraisal(providers);
    const store = TestBed.inject(DrivewayStore);
    const formValue = DrivewayInvite.create({ first_name: 'Ann', message: 'Hello' });
    store.onInviteEditPageLanding('new');
    // Plays the part of the form component, which is not rendered here: the store learns the typed
    // values only through this call.
    store.handleFormStateChange(emptyFormState({ formValue }));
    await store.generateLink();
    nav.decodedQueryParam = () => '/appraisal/7';
    nav.navigateByUrl.mockRejectedValue(new Error('No such page'));
    // Both calls start before either has finished, like a double click, and just one may reach the
    // API. The rejected navigation comes on top: it must neither raise an error nor hide the
    // success.
    await Promise.all([store.sendInvite(), store.sendInvite()]);

    expect(api.createOne).toHaveBeenCalledOnce();
    // The link and the sending share one record: it is created once as 50, and the later save
    // updates that id.
    expect(api.patchOne).toHaveBeenCalledExactlyOnceWith('50', expect.anything());
    expect(api.sendInvite).toHaveBeenCalledOnce();
    expect(toasts.showError).not.toHaveBeenCalled();
    expect(store.getState()).toMatchObject({ sentSuccessVisible: true, isSavingRecord: false });
    expect(DrivewayInvite.create().message).toBe('Hello');
    localStorage.clear();
  });
});

it('starts an invitation with the last message that greeted nobody by name', async () => {
  setUpAppraisal(setUp().providers);
  const store = TestBed.inject(DrivewayStore);
  const customer = { first_name: 'Zoë D.', last_name: 'Van Dyke' };
  const neutral = 'We’d like to see you soon';
  // The neutral message must go first, since it is what the others have to leave in place. ZOE
  // matches Zoë despite case and accent, Van Dyke is the last name, and D. is the second part of
  // the first name.
  for (const message of [neutral, 'HI ZOE, see you soon', 'Dear Ms. Van Dyke', 'Hi D., come by']) {
    store.onInviteEditPageLanding('new');
    const formValue = DrivewayInvite.create({ ...customer, message });
    store.handleFormStateChange(emptyFormState({ formValue }));
    await store.sendInvite();
    expect(DrivewayInvite.create().message, message).toBe(neutral);
  }
  localStorage.clear();
});

it('tells whoever has gone on that the invitation was sent, and goes on with one that was not', async () => {
  const { api, nav, toasts, providers } = setUp();
  setUpAppraisal(providers);
  const store = TestBed.inject(DrivewayStore);
  store.onInviteEditPageLanding('new');
  store.handleFormStateChange(emptyFormState({ formValue: DrivewayInvite.create() }));
  // Only the first send gets the unknown outcome; the second falls back to the double's normal
  // reply.
  api.sendInvite.mockResolvedValueOnce(unknown);
  await store.sendInvite();
  // Not awaited here, so that the user leaves the page and opens the list while the sending is
  // still under way.
  const sending = store.sendInvite();
  store.onLeaving();
  store.onListLanding();
  await sending;

  expect(api.createOne).toHaveBeenCalledOnce();
  // The second attempt updates record 50, which the first attempt had already created, instead of
  // creating another.
  expect(api.patchOne).toHaveBeenCalledExactlyOnceWith('50', expect.anything());
  expect(toasts.showSuccess).toHaveBeenCalledOnce();
  expect(nav.goToDrivewayInvite).not.toHaveBeenCalled();
  // Record 50 is both the invitation just sent and the one in the fetched list, yet it may appear
  // only once.
  await vi.waitFor(() => expect(store.getState().records.map(({ id }) => id)).toEqual([50]));
  localStorage.clear();
});

it('lets every invitation go out, also while another one gets no answer', async () => {
  const { api, providers, replies } = setUp();
  setUpAppraisal(providers);
  const store = TestBed.inject(DrivewayStore);
  // This promise never settles, so the first sending stays open to the end. That is why the call
  // below is not awaited: the test would hang.
  api.sendInvite.mockReturnValueOnce(new Promise(() => undefined));
  store.onInviteEditPageLanding('new');
  store.handleFormStateChange(emptyFormState({ formValue: DrivewayInvite.create() }));
  void store.sendInvite();
  await vi.waitFor(() => expect(api.sendInvite).toHaveBeenCalledOnce());
  expect(store.getState().isSavingRecord).toBe(true);
  store.onInviteEditPageLanding('new');
  // Landing on a new invitation frees the form, although the earlier sending is still open.
  expect(store.getState().isSavingRecord).toBe(false);
  // The record passed in has the old number ending in 0100. Resending fetches record 51 first, so
  // the number that goes out must be the corrected one ending in 0199.
  const resending = store.resendInvite(recordOf(51, { cell_phone: '6145550100' }));
  const corrected = recordOf(51, { cell_phone: '6145550199' });
  replies['51']?.(corrected);
  await resending;
  expect(api.sendInvite.mock.calls[1]).toEqual([corrected]);
  localStorage.clear();
});

it('invites the customer of a service-drive appraisal with one click, again after a failure, never after a colleague', async () => {
  // With another environment name the helper would put test contacts in place of the customer's
  // own, and the emails checked below would not match.
  playEnvironment('prod');
  const { api, toasts, providers } = setUp();
  setUpAppraisal(providers);
  user.profile.dealer.enable_driveway_appraisals = true;
  const store = TestBed.inject(AppraisalStore);
  store.setAppraisal(appraisalOf(7, customer));
  store.setPartialState({ hasLoaded: true });
  const catchUp = vi.spyOn(store, 'catchUp').mockResolvedValue();
  const fixture = TestBed.createComponent(ProspectDrivewayAppraisalButtonComponent);
  await fixture.whenStable();
  const press = () => fixture.nativeElement.querySelector('button').click();

  const isInStock = TestBed.inject(OpenVehicleService).isInventoryContext;
  isInStock.set(true);
  await fixture.whenStable();
  expect(fixture.nativeElement.querySelector('button')).toBeNull();
  isInStock.set(false);
  await fixture.whenStable();

  api.sendInvite.mockResolvedValueOnce(unknown);
  catchUp.mockImplementationOnce(async () => {
    store.setPartialAppraisal({ email: 'ann@work.test' });
  });
  press();
  press();
  await vi.waitFor(() => expect(api.sendInvite).toHaveBeenCalledOnce());
  await fixture.whenStable();
  expect(store.getState()).toMatchObject({ isLoading: false, hasLoaded: true });
  // Tries again after the unknown outcome and switches to appraisal 8 at once. The second sending
  // must still belong to appraisal 7, and reuse the invitation created for it.
  press();
  store.setAppraisal(appraisalOf(8, { ...customer, id: 8, email: 'bob@home.test' }));
  await vi.waitFor(() => expect(api.sendInvite).toHaveBeenCalledTimes(2));
  expect(api.createOne).toHaveBeenCalledExactlyOnceWith(
    expect.objectContaining({ appraisal: 7, email: 'ann@work.test' }),
  );

  await fixture.whenStable();
  // Now catching up reveals that appraisal 8 already has invitation 60, so the press must end in a
  // message, with no further invitation created.
  catchUp.mockImplementation(async () => {
    store.setAppraisal(appraisalOf(8, { ...customer, id: 8, driveway_appraisal_id: 60 }));
  });
  press();
  await vi.waitFor(() =>
    expect(toasts.showError).toHaveBeenLastCalledWith('driveway.alert.sendInvite.over'),
  );
  expect(api.createOne).toHaveBeenCalledOnce();
});
