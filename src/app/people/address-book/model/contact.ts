/*
 * Turns contact records and the senders of contact requests into objects that carry ready display
 * values under `_ext`. `toExtended` copies the record and passes it to the matching builder, which
 * merges the name and phone parts common to both shapes with the fields that differ. Both builders
 * return the same display type, so one row or header component can show either kind. The values
 * are computed once from the record, so a changed record has to go through `toExtended` again or
 * its texts go stale.
 */
import { countSensitiveTranslatable } from '@app/core/common/count-text';
import type { Translatable } from '@app/core/common/translatable';
import { compact } from '@app/core/utils/lists';
import {
  cityStateZipDisplay,
  joinNonEmpty,
  mobilePhoneLabel,
  phoneDisplay,
} from '@app/core/utils/texts';
import type { AddressBookContactStatus } from './codes';
import { AbContactFormUtils, type AbContactFormValue } from './contact-form';
import { countryLabel } from './country';

/** A person at another dealership, known by the e-mail address. */
export interface AddressBookContactRecord {
  id: number;
  email: string | null;
  first_name: string | null;
  last_name: string | null;
  /** The user account that the contact matches. */
  account: { photo?: string | null } | null;
  status?: AddressBookContactStatus | null;
  invited?: boolean | null;
  notes: string | null;
  groups: number[] | null;
  photo?: string | null;
  job_title?: string | null;
  contact_cellphone?: string | null;
  dealer_name?: string | null;
  dealer_contact_address?: string | null;
  dealer_contact_city?: string | null;
  dealer_contact_province?: string | null;
  dealer_contact_postal?: string | null;
  /** A `Country` id. */
  dealer_country?: number | null;
}

/**
 * Null also marks what a source doesn't have: the sender of a request brings no groups and no form
 * value.
 */
export interface AddressBookContactDisplay {
  fullNameOrEmailDisplay: string | null;
  fullName: string;
  jobTitleAndDealership: string | null;
  dealershipCityStateZip: string;
  dealerCountryDisplay: string | null;
  showInvited: boolean;
  groups: number[] | null;
  mobilePhoneDisplay: string | null;
  abContactFormValue: AbContactFormValue | null;
  photoUrl: string | null;
  mobilePhoneDisplayWithLabel: Translatable | null;
  mobilePhoneDisplayUnformattedWithLabel: Translatable | null;
}

export interface AddressBookContact extends AddressBookContactRecord {
  _ext: AddressBookContactDisplay;
}

export interface NewAddressBookContact {
  email: string | null;
  notes: string | null;
  groups: (number | string)[];
}

/** The sender of a contact request. */
export interface AddressBookSimpleContactRecord {
  first_name: string | null;
  last_name: string | null;
  email: string | null;
  photo: string | null;
  contact_phone: string | null;
  dealer: {
    dealer_name: string | null;
    dealer_contact_city: string | null;
    dealer_contact_province: string | null;
    dealer_contact_postal: string | null;
    country: number | null;
  } | null;
}

export interface AddressBookSimpleContact extends AddressBookSimpleContactRecord {
  _ext: AddressBookContactDisplay;
}

/**
 * Shares its name with the interface above. TypeScript keeps types and values apart, so one import
 * of the name gives both the shape and the builder.
 */
export const AddressBookContact = {
  // A function and not a constant: callers get their own object and `groups` array, so changes to
  // one can't show up in the next.
  _emptyFormValue: (): NewAddressBookContact => ({ email: null, notes: null, groups: [] }),

  toExtended: (contact: AddressBookContactRecord): AddressBookContact => ({
    ...contact,
    _ext: AddressBookContactDisplay.fromContact(contact),
  }),
};

export const AddressBookSimpleContact = {
  toExtended: (owner: AddressBookSimpleContactRecord): AddressBookSimpleContact => ({
    ...owner,
    _ext: AddressBookContactDisplay.fromSimpleContact(owner),
  }),
};

export const AddressBookContactDisplay = {
  // Takes the flat `dealer_*` fields of the record. A job title "Buyer" and a dealer "Buckeye
  // Nissan" give "Buyer, Buckeye Nissan".
  fromContact(contact: AddressBookContactRecord): AddressBookContactDisplay {
    return {
      ...namesOf(contact),
      ...phonesOf(contact.contact_cellphone),
      jobTitleAndDealership: joinNonEmpty([contact.job_title, contact.dealer_name], ', '),
      dealershipCityStateZip: cityStateZipDisplay(
        contact.dealer_contact_city,
        contact.dealer_contact_province,
        contact.dealer_contact_postal,
      ),
      dealerCountryDisplay: countryLabel(contact.dealer_country),
      showInvited: false,
      groups: compact(contact.groups),
      abContactFormValue: AbContactFormUtils.fromContact(contact),
      photoUrl: null,
    };
  },

  // The dealer is nested here and may be null. Optional chaining then hands undefined to the
  // helpers, just as an absent field of a contact would, and the dealership text becomes null.
  // This shape has no job title, so the dealer's name stands alone.
  fromSimpleContact(owner: AddressBookSimpleContactRecord): AddressBookContactDisplay {
    const { dealer } = owner;
    return {
      ...namesOf(owner),
      ...phonesOf(owner.contact_phone),
      jobTitleAndDealership: dealer?.dealer_name ?? null,
      dealershipCityStateZip: cityStateZipDisplay(
        dealer?.dealer_contact_city,
        dealer?.dealer_contact_province,
        dealer?.dealer_contact_postal,
      ),
      dealerCountryDisplay: countryLabel(dealer?.country),
      showInvited: false,
      groups: null,
      abContactFormValue: null,
      photoUrl: owner.photo,
    };
  },
};

/** "contact" or "contacts", to stand inside another text. */
export function contactsDisplay(count: number): Translatable | null {
  return countSensitiveTranslatable(
    'addressBook.viewType.contact.singular',
    'addressBook.viewType.contact.plural',
    count,
  );
}

function namesOf({
  first_name,
  last_name,
  email,
}: Pick<AddressBookContactRecord, 'first_name' | 'last_name' | 'email'>) {
  const fullName = joinNonEmpty([first_name, last_name], ' ');
  // Both names must be non-empty for the full name to be used. With "Ann" and no last name,
  // `fullName` is "Ann" but the display falls back to the e-mail address, and to null if that is
  // null too.
  return { fullName, fullNameOrEmailDisplay: first_name && last_name ? fullName : email };
}

/**
 * Gives the labelled number twice, once from the formatted text and once from the phone as stored.
 */
function phonesOf(phone: string | null | undefined) {
  const mobilePhoneDisplay = phoneDisplay(phone);
  return {
    mobilePhoneDisplay,
    mobilePhoneDisplayWithLabel: mobilePhoneLabel(mobilePhoneDisplay),
    mobilePhoneDisplayUnformattedWithLabel: mobilePhoneLabel(phone),
  };
}
