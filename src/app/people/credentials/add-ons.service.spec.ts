/*
 * Checks what the add-ons service sends to the API and shows in notifications, and which profile
 * fields make a provider count as connected. The API, the session and the notifications are stubs,
 * and every save is answered as accepted.
 */
import { TestBed } from '@angular/core/testing';
import type { UserProfile } from '@app/core/session/model/user';
import { VexaService } from '@app/core/session/vexa/vexa.service';
import { UserManagementApiService } from '@app/people/users/api/user-management-api.service';
import { NotificationService } from '@app/ui/notifications/notification.service';
import { AddOnsService } from './add-ons.service';

function setUp(country = 1) {
  // The parameter is declared so that the recorded calls are typed and the change can be read from
  // them.
  const api = { saveUser: vi.fn(async (_change: object) => ({ kind: 'taken', reply: { id: 7 } })) };
  const toasts = { showSuccess: vi.fn(), showError: vi.fn() };
  TestBed.configureTestingModule({
    providers: [
      { provide: VexaService, useValue: { user: { profile: { dealer: { country } } } } },
      { provide: UserManagementApiService, useValue: api },
      { provide: NotificationService, useValue: toasts },
    ],
  });
  return { service: TestBed.inject(AddOnsService), api, toasts };
}

/**
 * The same login is used whether the provider is switched on or off, so a blank login in the
 * result must come from the service's own mapping.
 */
const value = (isEnabled: boolean) => ({
  userId: 'me',
  password: 'secret',
  isEnabled,
  firstLastName: '',
});

describe('AddOnsService', () => {
  it('forgets the login with the consent, except where the provider keeps it', async () => {
    const { service, api, toasts } = setUp();
    await service.updateAutocheckPropsOnUser(value(false), 7);
    await service.updateCarfaxPropsOnUser(value(false), 7, false);
    await service.updateCarfaxPropsOnUser(value(true), 7, true);
    // Switching off empties the Autocheck login but leaves the Carfax one in place; the Canadian
    // variant sends the user id as its key and no password.
    expect(api.saveUser.mock.calls.map(([change]) => change)).toEqual([
      {
        id: 7,
        profile: { autocheck_allowed: false, autocheck_userid: '', autocheck_password: '' },
      },
      {
        id: 7,
        profile: { carfax_allowed: false, carfax_userid: 'me', carfax_password: 'secret' },
      },
      { id: 7, profile: { carproof_key: 'me', carproof_allowed: true } },
    ]);
    // One message per save, in order, each built from the service's name and the new state.
    expect(toasts.showSuccess.mock.calls.flat()).toEqual([
      'autocheckDisconnected',
      'carfaxDisconnected',
      'carfaxCanadaConnected',
    ]);
  });

  it('counts a provider as connected by what it needs', () => {
    // Each provider but one falls short: Autocheck has no password, and Monroney is allowed but
    // not connected. The stored Carfax login yields no status here either.
    const profile = {
      carfax_userid: 'me',
      carfax_password: 'secret',
      carfax_allowed: 1,
      autocheck_allowed: 1,
      autocheck_userid: 'me',
      monroney_allowed: 1,
      monroney_connected: 0,
      carproof_key: 'k',
      carproof_allowed: 1,
    } as UserProfile;
    // Reduces the lookup to the ids that have a text, so the translatable objects needn't be
    // compared.
    const connected = (lookup: object) =>
      Object.entries(lookup).flatMap(([id, text]) => (text ? [id] : []));
    const { service } = setUp();
    expect(connected(service.getStatusTextLookup(profile, false))).toEqual(['CarfaxCanada']);
  });
});
