/*
 * Carries a dealership between its nested back-end record and the flat, nullable fields of a form.
 * fromDealer fills the form, toDealerFields goes back to the record's field names, and changesOf
 * uses both to work out what a save has to send. MyAccountStore passes changesOf a freshly fetched
 * record, so fields the user left alone follow that record and not the one the form was opened
 * with.
 */
import { changesSince } from '@app/core/utils/changes-since';
import type { DealerProfileRecord } from '@app/people/users/model/dealer-records';

/** What the form of a dealership edits; `gpa` is the guaranteed-program administrator. */
export class DealerProfileFormValue {
  name: string | null = null;
  address1: string | null = null;
  city: string | null = null;
  stateProvince: string | null = null;
  postalCode: string | null = null;
  phone: string | null = null;
  website: string | null = null;
  auction_access_id: string | null = null;
  dealer_din: string | null = null;
  /**
   * Read from the record, but toDealerFields leaves it out, so a change here never reaches a save;
   * the same goes for gpaRole.
   */
  gpaId: number | null = null;
  gpaEmail: string | null = null;
  gpaName: string | null = null;
  gpaPhone: string | null = null;
  gpaRole: string | null = null;

  static create(partial?: Partial<DealerProfileFormValue> | null): DealerProfileFormValue {
    // A null or undefined partial is skipped by Object.assign, which leaves every field null.
    return Object.assign(new DealerProfileFormValue(), partial);
  }

  static fromDealer(dealer: DealerProfileRecord | null | undefined): DealerProfileFormValue | null {
    if (!dealer) return null;
    const admin = dealer.guaranteed_program_admin;
    return DealerProfileFormValue.create({
      name: dealer.name ?? null,
      address1: dealer.contact_address ?? null,
      city: dealer.contact_city ?? null,
      stateProvince: dealer.contact_province ?? null,
      postalCode: dealer.contact_postal ?? null,
      phone: dealer.contact_phone ?? null,
      website: dealer.profile_url ?? null,
      auction_access_id: dealer.auction_access_id ?? null,
      dealer_din: dealer.dealer_din ?? null,
      gpaId: admin?.id ?? null,
      gpaEmail: admin?.email ?? null,
      gpaName: admin?.name ?? null,
      gpaPhone: admin?.phone ?? null,
      gpaRole: admin?.role ?? null,
    });
  }

  /**
   * What a save sends of the value that was made of `opened`. The administrator is one record, and the
   * country says which kind of postal code it is.
   */
  static changesOf(
    opened: DealerProfileRecord,
    value: DealerProfileFormValue,
    latest: DealerProfileRecord,
  ): Partial<DealerProfileRecord> {
    const fieldsOf = (form: DealerProfileFormValue) => ({
      country: latest.country,
      ...DealerProfileFormValue.toDealerFields(form),
    });
    // Step one finds what the user entered, measured against the record as it was when the form
    // opened.
    const entered = changesSince(DealerProfileFormValue.fromDealer(opened), value);
    // Step two lays those entries over the latest record, so a colleague's change to another field
    // isn't reverted.
    const held = DealerProfileFormValue.create(DealerProfileFormValue.fromDealer(latest));
    // Fields grouped here go out together. With only a postal code of 43604 entered, country 1 is
    // sent along; with only gpaName entered, the administrator's phone and email come from the
    // latest record.
    return changesSince(fieldsOf(held), fieldsOf({ ...held, ...entered }), [
      ['guaranteed_program_admin'],
      ['contact_postal', 'country'],
    ]);
  }

  /** In the back end's fields: the administrator's number and role are not the dealership's to change. */
  static toDealerFields(value: DealerProfileFormValue): Partial<DealerProfileRecord> {
    return {
      name: value.name ?? '',
      contact_address: value.address1,
      contact_city: value.city,
      contact_province: value.stateProvince,
      contact_postal: value.postalCode,
      contact_phone: value.phone,
      profile_url: value.website,
      auction_access_id: value.auction_access_id,
      dealer_din: value.dealer_din,
      guaranteed_program_admin: {
        name: value.gpaName,
        phone: value.gpaPhone,
        email: value.gpaEmail,
      },
    };
  }
}
