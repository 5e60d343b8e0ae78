import { ListingVisibility } from '../model/codes';
import type { MarketplaceShareForm } from '../model/share-form';

/** A share form as the back end takes it. */
export interface ListingRequest {
  appraisal: number;
  visibility: ListingVisibility | null;
  offer_price: number | null;
  overprice_reason: string | null;
  facilitator: number | null;
  title_status: number;
  /** The invitation to a private listing. */
  message: {
    subject: string | null;
    recipients: string[];
    body_user: string | null;
    body_readonly: string | null;
  };
}

export const toListingRequest = (form: MarketplaceShareForm, appraisal: number): ListingRequest => {
  // What was entered for them stays in the form when the seller turns to another audience.
  const isForInvited = form.shareWith === ListingVisibility.PRIVATE;
  return {
    appraisal,
    visibility: form.shareWith,
    offer_price: form.price,
    overprice_reason: form.priceExplanation,
    facilitator: form.facilitator,
    title_status: form.titleStatus,
    message: {
      subject: form.messageSubject,
      recipients: isForInvited ? form.messageRecipients : [],
      body_user: isForInvited ? form.messageBodyUser : null,
      body_readonly: form.messageBodyReadonly,
    },
  };
};
