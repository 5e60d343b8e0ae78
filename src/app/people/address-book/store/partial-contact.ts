import { toNumbers } from '@app/core/utils/lists';
import { changesSince } from '@app/core/utils/changes-since';
import type { AddressBookContactRecord } from '../model/contact';
import type { AbContactFormValue } from '../model/contact-form';
import { countryIdFromCode } from '../model/country';

type Fields = Partial<AddressBookContactRecord>;

/** What the back end has to change. The e-mail address is fixed. */
export function partialContactOf(opened: AbContactFormValue, now: AbContactFormValue): Fields {
  return changesSince(fieldsOf(opened), fieldsOf(now));
}

function fieldsOf({ dealer, groups, ...person }: AbContactFormValue): Fields {
  return {
    first_name: person.firstName,
    last_name: person.lastName,
    notes: person.notes,
    job_title: person.title,
    contact_cellphone: person.phoneMobile,
    // The form gives the ids as texts, in the order of the clicks.
    groups: toNumbers(groups).sort((a, b) => a - b),
    dealer_name: dealer.name,
    dealer_contact_address: dealer.address1,
    dealer_contact_city: dealer.city,
    dealer_contact_province: dealer.stateProvince,
    dealer_contact_postal: dealer.postalCode,
    dealer_country: countryIdFromCode(dealer.countryCode),
  };
}
