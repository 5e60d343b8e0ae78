import { toNumbers } from '@app/core/utils/lists';
import { diffObjects } from '@app/core/utils/records';
import type { AddressBookContactRecord } from '../model/contact';
import type { AbContactFormDiff, AbDealerFormValue } from '../model/contact-form';
import { countryIdFromCode } from '../model/country';

type Changes = Partial<AddressBookContactRecord>;

const FIELDS = {
  firstName: 'first_name',
  lastName: 'last_name',
  notes: 'notes',
  title: 'job_title',
  phoneMobile: 'contact_cellphone',
} as const;

const DEALER_FIELDS = {
  name: 'dealer_name',
  address1: 'dealer_contact_address',
  city: 'dealer_contact_city',
  stateProvince: 'dealer_contact_province',
  postalCode: 'dealer_contact_postal',
  countryCode: 'dealer_country',
} as const;

/** What the back end has to change. The e-mail address is fixed. */
export function partialContactOf({ values }: AbContactFormDiff): Changes {
  const changes: Record<string, unknown> = {};
  for (const [field, name] of Object.entries(FIELDS)) {
    const change = values[field as keyof typeof FIELDS];
    if (change) changes[name] = change.newValue;
  }
  if (values.groups) changes['groups'] = toNumbers(values.groups.newValue as unknown[]);
  return { ...changes, ...dealerChanges(values.dealer) };
}

function dealerChanges(change: AbContactFormDiff['values']['dealer']): Changes {
  const fields = diffObjects(change?.oldValue as object, change?.newValue as object);
  return Object.fromEntries(
    fields.map(({ name, newValue }) => [
      DEALER_FIELDS[name as keyof AbDealerFormValue],
      name === 'countryCode' ? countryIdFromCode(newValue as string | null) : newValue,
    ]),
  );
}
