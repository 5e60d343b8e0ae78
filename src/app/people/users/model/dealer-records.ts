/*
 * Pairs a dealership's record with the texts made from it, so that they are worked out in one
 * place. A changed record goes through `fromDealer` again as a whole, which keeps record and texts
 * in step.
 */
import { toAddressDisplay } from '@app/core/session/model/codes';
import type { DealerContact, ProgramAdministrator, VexaDealer } from '@app/core/session/model/user';
import { phoneDisplay } from '@app/core/utils/texts';

/** What a dealership says about itself, and who looks after it. */
export interface DealerProfileRecord extends Pick<
  VexaDealer,
  | 'id'
  | 'name'
  | 'country'
  | 'contact_email'
  | 'contact_phone'
  | 'contact_address'
  | 'contact_city'
  | 'contact_province'
  | 'contact_postal'
  | 'profile_url'
  | 'profile_picture_url'
  | 'dealer_din'
  | 'auction_access_id'
> {
  group?: { id: number; name: string } | null;
  account_owner?: string | null;
  guaranteed_program_admin?: ProgramAdministrator | null;
  sales_person?: DealerContact | null;
  customer_service_manager?: DealerContact | null;
  district_service_manager?: DealerContact | null;
}

/** The record of a dealership with its texts for display. */
export interface ExtendedDealer {
  dealer: DealerProfileRecord;
  _ext: {
    nameOrEmail: string | null;
    phoneDisplay: string | null;
    addressDisplay: string;
  };
}

/**
 * Shares its name with the interface: types and values are apart in TypeScript, so one import
 * brings both.
 */
export const ExtendedDealer = {
  // The `||` passes over an empty name as well as null; with no e-mail either, `nameOrEmail` is
  // null.
  fromDealer: (dealer: DealerProfileRecord): ExtendedDealer => ({
    dealer,
    _ext: {
      nameOrEmail: dealer.name || dealer.contact_email || null,
      phoneDisplay: phoneDisplay(dealer.contact_phone),
      addressDisplay: toAddressDisplay(dealer),
    },
  }),

  // Fields of the partial win, even those present as undefined. Without a dealership the result is
  // null.
  updateFromPartial: (
    extended: ExtendedDealer | null | undefined,
    partial: Partial<DealerProfileRecord>,
  ): ExtendedDealer | null =>
    extended ? ExtendedDealer.fromDealer({ ...extended.dealer, ...partial }) : null,
};
