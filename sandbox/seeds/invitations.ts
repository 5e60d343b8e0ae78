import { DealerBranding } from '../../src/app/core/common/branding.ts';
import { Country } from '../../src/app/core/common/country.ts';
import type { Invitation } from '../../src/app/core/session/model/registration.ts';
import { collection } from '../core/world.ts';

/** A prepared account that waits for its person. The link holds the id of the user and the token. */
export interface PreparedAccount {
  id: string;
  user_id: string;
  /** The dealership that the person joins; none yet for the main account of a new one. */
  dealer_id: number | null;
  /** The account that a colleague has prepared. */
  person_id?: number;
  is_used: boolean;
  record: Invitation;
}

const user = (first_name: string, last_name: string, email: string) => ({
  first_name,
  last_name,
  email,
  password: null,
  confirm_password: null,
});

const dealership = (name: string, mainAccount: number | string, branding: DealerBranding) => ({
  name,
  main_account_id: mainAccount,
  branding,
  country: Country.USA,
  contact_name: null,
  contact_email: null,
  contact_cellphone: null,
  contact_province: 'OH',
});

export const invitations = collection<PreparedAccount>('invitations', () => [
  {
    id: 'employee',
    user_id: '901',
    dealer_id: 101,
    is_used: false,
    record: {
      id: 901,
      user: user('Nora', 'Feldt', 'nora.feldt@quorvane.test'),
      dealer: null,
      contact_cellphone: null,
    },
  },
  {
    id: 'dealership',
    user_id: '902',
    dealer_id: null,
    is_used: false,
    record: {
      id: 902,
      user: user('Samuel', 'Adeyemi', 'samuel.adeyemi@quorvane.test'),
      // Some records hold this id as text.
      dealer: dealership('Riverside Autos', '902', DealerBranding.Quorvane),
      contact_cellphone: null,
    },
  },
  {
    id: 'moved',
    user_id: '903',
    dealer_id: null,
    is_used: false,
    record: {
      id: 903,
      user: user('Lena', 'Brandt', 'lbrandt'),
      dealer: dealership('T-4410', 903, DealerBranding.Tavren),
      contact_cellphone: null,
      is_tavren_legacy: true,
    },
  },
]);

/** Accounts of the partner edition's former service. */
export const formerAccounts = collection('former-accounts', () => [
  { id: 'lbrandt', password: 'old-secret', account: '4410', active: false, invitation: 'moved' },
  { id: 'cjimenez', password: 'old-secret', account: '4411', active: true, invitation: 'moved' },
]);
