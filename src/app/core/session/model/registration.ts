import type { DealerBranding } from '@app/core/common/branding';
import type { Country } from '@app/core/common/country';

type Typed = string | null;

export interface RegistrationUser {
  first_name: Typed;
  last_name: Typed;
  email: Typed;
  contact_cellphone?: Typed;
  password: Typed;
  confirm_password: Typed;
}

export interface RegistrationDealer {
  name: Typed;
  contact_name: Typed;
  contact_email: Typed;
  contact_cellphone: Typed;
  contact_position?: string | number | null;
  contact_address?: Typed;
  contact_city?: Typed;
  contact_province?: Typed;
  contact_postal?: Typed;
  country: Country | null;
  referral_code?: string;
}

/** What a registration form fills. */
export interface RegistrationRecord {
  user: RegistrationUser;
  dealer: RegistrationDealer;
  contact_cellphone: Typed;
  contact_address: Typed;
  contact_city: Typed;
  contact_province: Typed;
  contact_postal: Typed;
}

/** The record that the back end prepared for an invited person. */
export interface Invitation {
  id: number;
  user: RegistrationUser;
  dealer?:
    | (RegistrationDealer & { main_account_id: number | string | null; branding: DealerBranding })
    | null;
  contact_cellphone: Typed;
  is_tavren_legacy?: boolean;
}
