import type { RegistrationDealer, RegistrationUser } from '../model/registration';

/** What the back end takes to make an account, or to complete an invited one. */
export interface Registration {
  user: RegistrationUser & { id?: string; invitation?: string };
  dealer?: RegistrationDealer | null;
  contact_cellphone?: string | null;
}

/** An account moved from the partner edition's former service. */
export interface RegisteredAccount {
  path: string;
  active: boolean;
  user_id: number | string;
  token: string;
}

export interface NewPassword {
  password: string;
  confirm_password: string;
}

export interface PasswordChange extends NewPassword {
  current_password?: string;
}

/** Shown as the text "pw-" + name; `length` is the number in it. */
export interface PasswordRule {
  name: string;
  length?: number;
}

export interface DeviceRegistration {
  token: string;
  service: string;
  [field: string]: unknown;
}

export interface UserNotification {
  id: number | string;
  modified: string;
  [field: string]: unknown;
}
