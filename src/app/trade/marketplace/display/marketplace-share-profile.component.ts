/*
 * Builds the sidebar card for the buyer or the seller of a listing out of the marketplace state
 * that the host passes in. The type picks one of two plain functions, which map the listing to the
 * same card shape. Both are given a function that marks the name if that side is the current user.
 * The card is a computed value and so follows changes of the two inputs.
 */
import { Component, computed, inject, input } from '@angular/core';
import { TranslationService } from '@app/core/translation/translation.service';
import { joinNonEmpty } from '@app/core/utils/texts';
import { CtaSidebarProfileComponent } from '@app/ui/dialogs/cta-sidebar-profile.component';
import type { SidebarProfile } from '@app/ui/dialogs/sidebar-profile';
import { Flag, flag } from '@app/ui/input-transforms';
import type { ExtendedListing } from '../model/extended-listing';
import type { MarketplaceState } from '../model/marketplace-state';
import { MarketplaceService } from '../store/marketplace.service';

/**
 * The object holds the values for run time, the type of the same name below is the union 'buyer' |
 * 'seller'; one import brings both.
 */
export const MarketplaceShareProfileType = { BUYER: 'buyer', SELLER: 'seller' } as const;
export type MarketplaceShareProfileType =
  (typeof MarketplaceShareProfileType)[keyof typeof MarketplaceShareProfileType];

/** The card of one side of the open listing. */
@Component({
  selector: 'marketplace-share-profile',
  imports: [CtaSidebarProfileComponent],
  template: `
    @if (profile(); as shown) {
      <cta-sidebar-profile
        [profile]="shown"
        [showFlowIcon]="showFlowIcon()"
        [hasPartialWidthBorder]="hasPartialWidthBorder()"
        [borderHidden]="borderHidden()"
        (photoClicked)="logState()"
      />
    }
  `,
})
export class MarketplaceShareProfileComponent {
  readonly state = input<MarketplaceState | null>();
  readonly type = input<MarketplaceShareProfileType | null>();
  readonly showFlowIcon = input<Flag>();
  readonly hasPartialWidthBorder = input<Flag>();
  readonly borderHidden = input(false, { transform: flag });

  private readonly marketplace = inject(MarketplaceService);
  private readonly translation = inject(TranslationService);

  /**
   * Null, and with it no card, when there is no state, no listing in it, or a type that is neither
   * of the two sides.
   */
  protected readonly profile = computed<SidebarProfile | null>(() => {
    const state = this.state();
    if (!state?.listing) return null;
    const { BUYER, SELLER } = MarketplaceShareProfileType;
    if (this.type() === BUYER) {
      return buyerProfile(state.listing, this.withYou(state.userIsBuyer));
    }
    return this.type() === SELLER
      ? sellerProfile(state.listing, this.withYou(state.userIsSeller))
      : null;
  });

  protected logState(): void {
    this.marketplace.logState();
  }

  /**
   * Returns a function, not a name: the two builders below choose which name to show, while the
   * translation stays here with the injected service. For the current user, 'Ann' is joined by a
   * space to the translated word; for anybody else the second part is null, so the name is the
   * only text to join.
   */
  private withYou(isCurrentUser: boolean) {
    const you = isCurrentUser ? this.translation.translate('marketplace.shareDetails.you') : null;
    return (name: string | null) => joinNonEmpty([name, you], ' ');
  }
}

type NameOf = (name: string | null) => string;

/**
 * Person, phone texts and photo come from the extended listing, the dealership's name and street
 * from the plain listing inside it.
 */
function buyerProfile(shown: ExtendedListing, nameOf: NameOf): SidebarProfile {
  const { listing } = shown;
  return {
    imageUrl: shown.buyerPhoto,
    person: {
      label: 'marketplace.shareDetails.buyer.label',
      name: nameOf(shown.buyerNameDisplay),
      email: shown.buyerEmail,
      phoneDisplay: shown.buyerPhoneDisplay,
    },
    dealership: {
      label: 'marketplace.shareDetails.dealership.label',
      name: listing.buyer_dealer_name,
      phoneDisplay: shown.buyingDealerPhoneDisplay,
      addressStreet: listing.buyer_dealer_contact_address,
      addressCityStateZip: shown.buyingDealerCityStateZip,
    },
  };
}

/**
 * Mirrors buyerProfile, with the salesperson as the person. The email is read from the nested
 * seller, which may be missing; it is then undefined and the rest of the card is still built.
 */
function sellerProfile(shown: ExtendedListing, nameOf: NameOf): SidebarProfile {
  const { listing } = shown;
  return {
    imageUrl: shown.sellerPhoto,
    person: {
      label: 'marketplace.shareDetails.seller.label',
      name: nameOf(shown.salespersonNameDisplay),
      email: listing.seller?.email,
      phoneDisplay: shown.salespersonPhoneDisplay,
    },
    dealership: {
      label: 'marketplace.shareDetails.dealership.label',
      name: listing.seller_dealer_name,
      phoneDisplay: shown.sellingDealerPhoneDisplay,
      addressStreet: listing.seller_dealer_contact_address,
      addressCityStateZip: shown.sellingDealerCityStateZip,
    },
  };
}
