/*
 * Holds the settings of the marketplace's confirm dialogs, mostly as text keys; notice supplies
 * the common shape with a single confirm button.
 */
import { Translatable } from '@app/core/common/translatable';
import type { ConfirmCancelModalConfig } from '@app/ui/dialogs/confirm-modal-config';

const notice = (key: string): ConfirmCancelModalConfig => ({
  title: `${key}.title`,
  description: `${key}.description`,
  confirmLabel: `${key}.confirmLabel`,
  hasConfirmButton: true,
  hasCancelButton: false,
});

/**
 * ConfirmSendInvites sets its cancel button after spreading notice, because the later value has to
 * replace the false that notice brings.
 */
export const MarketplaceDialogs = {
  ListingExistsForVin: notice('marketplace.errors.listingExistsForVin'),
  CantRemoveAlreadySold: notice('marketplace.errors.cantRemoveAlreadySold'),
  ConfirmSendInvites: {
    ...notice('marketplace.manageListing.invites.confirmAdd'),
    cancelLabel: 'marketplace.manageListing.invites.confirmAdd.cancelLabel',
    hasCancelButton: true,
  },
  // A function, since the title needs ymmt filled in.
  ConfirmRemoveListing: (ymmt: string): ConfirmCancelModalConfig => ({
    title: new Translatable('marketplace.manageListing.confirmRemove.title', { ymmt }),
    hasConfirmButton: true,
    hasCancelButton: true,
  }),
};
