/*
 * Turns a contact with its snake-case fields into the nested value that a form edits, and builds a
 * two-line preview from such a value. The two steps are separate: `fromContact` leaves both
 * preview lines null, and `getPreview` works them out from the names, the dealer and the title.
 */
import { compact } from '@app/core/utils/lists';
import { joinNonEmpty } from '@app/core/utils/texts';
import type { ContactPreview } from '@app/ui/records/contact-form-value';
import type { AddressBookContact } from './contact';
import { countryCodeFromId } from './country';

export interface AbDealerFormValue {
  name: string | null;
  address1: string | null;
  city: string | null;
  stateProvince: string | null;
  postalCode: string | null;
  /** Two letters, unlike the id of the country that the contact holds. */
  countryCode: string | null;
}

export interface AbContactFormValue {
  firstName: string | null;
  lastName: string | null;
  email: string | null;
  groups: (number | string)[];
  title: string | null;
  company: string | null;
  notes: string | null;
  phoneMobile: string | null;
  dealer: AbDealerFormValue;
  _preview: ContactPreview | null;
}

/**
 * Without `_ext`, so a contact can be converted before that part of it exists.
 */
type ContactFields = Omit<AddressBookContact, '_ext'>;

export const AbContactFormUtils = {
  // `dealer_name` fills both `company` and `dealer.name`, so the two start out equal. `?? null`
  // replaces only null and undefined; an empty string is kept as it is.
  fromContact(contact: ContactFields): AbContactFormValue {
    return {
      firstName: contact.first_name,
      lastName: contact.last_name,
      email: contact.email,
      groups: compact(contact.groups),
      title: contact.job_title ?? null,
      company: contact.dealer_name ?? null,
      notes: contact.notes,
      phoneMobile: contact.contact_cellphone ?? null,
      dealer: {
        name: contact.dealer_name ?? null,
        address1: contact.dealer_contact_address ?? null,
        city: contact.dealer_contact_city ?? null,
        stateProvince: contact.dealer_contact_province ?? null,
        postalCode: contact.dealer_contact_postal ?? null,
        countryCode: countryCodeFromId(contact.dealer_country),
      },
      _preview: { lineOne: null, lineTwo: null },
    };
  },

  getPreview(value: Partial<AbContactFormValue> | null | undefined): ContactPreview | null {
    if (!value) return null;
    // 'Ann' and 'Lee' give 'Ann Lee' on line one; dealer 'North' and title 'Buyer' give 'North,
    // Buyer' on line two. A partial value may lack the dealer, hence `dealer?.name`.
    return {
      lineOne: joinNonEmpty([value.firstName, value.lastName], ' '),
      lineTwo: joinNonEmpty([value.dealer?.name, value.title], ', '),
    };
  },
};
