/**
 * Ties the name of a form field to its label, its autofill hint and its input type, so that the
 * forms needn't repeat them. The table is checked against this interface with `satisfies`, which
 * keeps its exact keys; the type of the names is taken from those keys, and the lookup function
 * accepts nothing else. A new entry is therefore usable as soon as it stands in the table.
 */
interface AuthField {
  /**
   * A key such as 'signup.city', not the text itself.
   */
  label: string;
  /** What browsers and phones offer to fill in. */
  autocomplete?: string;
  type?: string;
}

/** The fields of the account forms, by name. */
export const AUTH_FIELDS = {
  account: { label: 'account' },
  available_date: { label: 'signup.request.callDate', type: 'date' },
  available_time: { label: 'signup.request.callTime' },
  code: { label: 'verificationCode', autocomplete: 'one-time-code' },
  contact_address: { label: 'signup.address', autocomplete: 'street-address' },
  contact_cellphone: { label: 'mobile', autocomplete: 'tel', type: 'tel' },
  contact_city: { label: 'signup.city', autocomplete: 'address-level2' },
  contact_email: { label: 'email', autocomplete: 'email', type: 'email' },
  contact_name: { label: 'signup.contactName', autocomplete: 'name' },
  contact_position: { label: 'signup.jobTitle' },
  contact_postal: { label: 'signup.postalCode', autocomplete: 'postal-code' },
  contact_province: { label: 'signup.state' },
  country: { label: 'signup.country' },
  dealer_name: { label: 'signup.dealershipName', autocomplete: 'organization' },
  email: { label: 'email', autocomplete: 'email', type: 'email' },
  first_name: { label: 'firstName', autocomplete: 'given-name' },
  last_name: { label: 'lastName', autocomplete: 'family-name' },
  organization_name: { label: 'signup.dealershipName', autocomplete: 'organization' },
  password: { label: 'password', autocomplete: 'current-password', type: 'password' },
  phone: { label: 'signup.request.phone', autocomplete: 'tel', type: 'tel' },
  userId: { label: 'userId', autocomplete: 'username' },
  username: { label: 'email', autocomplete: 'username', type: 'email' },
  website: { label: 'signup.request.website.label', autocomplete: 'url' },
} satisfies Record<string, AuthField>;

/**
 * A name that has no entry, such as 'zip', doesn't compile.
 */
export type AuthFieldName = keyof typeof AUTH_FIELDS;

/**
 * The return type matters: it widens the entry to the interface, so callers can read `type` and
 * `autocomplete` for any name and get undefined where the entry has none.
 */
export const authField = (name: AuthFieldName): AuthField => AUTH_FIELDS[name];
