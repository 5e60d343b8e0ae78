/*
 * Builds the set of fields that an appraisal takes over from its new dealership, without touching
 * any store. The caller decides how to apply and save them.
 */
import { toAddressDisplay } from '@app/core/session/model/codes';
import type { VexaUser } from '@app/core/session/model/user';
import type { GroupDealership } from '@app/core/session/vexa/vexa-api.service';
import { toNumberOrNull } from '@app/core/utils/numbers';
import { phoneDigits } from '@app/core/utils/texts';
import type { Appraisal } from '@app/vehicle/record/model/appraisal';
import { createAppraisal, personFields } from '@app/vehicle/record/model/rules/builders';

/** What an appraisal becomes at another dealership. Its salesperson stays; whoever moves it has it. */
export function dealershipFields(
  dealer: GroupDealership,
  user: VexaUser | null,
): Partial<Appraisal> {
  // Supplies the starting values of the dealer's acceptance and note, so what the former
  // dealership entered there doesn't move along.
  const blank = createAppraisal({}, user);
  // The person's fields come last and are left out when there is no user.
  return {
    dealer: dealer.name,
    dealerId: dealer.id,
    dealeruuid: dealer.uuid,
    dealerInfo: {
      image: dealer.profile_picture_url,
      image_thumb: dealer.profile_picture_thumb_url,
      profile_picture_id: null,
    },
    dealer_address: toAddressDisplay(dealer, ', '),
    dealer_contact_phone: toNumberOrNull(
      phoneDigits(dealer.contact_phone || dealer.contact_cellphone),
    ),
    dealerAccepted: blank.dealerAccepted,
    dealerNote: blank.dealerNote,
    dealerNoteEnabled: blank.dealerNoteEnabled,
    ...(user && personFields(user)),
  };
}
