/*
 * Describes the state behind the marketplace pages: the held listing, the share form with its
 * checks, the facilitators and what the user may do. create gives the starting state and takes its
 * form part from resetFormProps, so a new form and a reset one begin alike. The other helpers only
 * read the state they are given, and those about the status go through ExtendedListing, which
 * copes with a state that holds no listing.
 */
import type { Choice } from '@app/core/common/choices';
import type { AppraisalListTypeId, MarketplaceListType } from '@app/core/common/list-ids';
import type { Translatable } from '@app/core/common/translatable';
import { MarketplaceListingStatus } from '@app/vehicle/record/model/codes';
import {
  MarketplaceTitleStatusChoices,
  MarketplaceVisibilityChoices,
  type VisibilityChoice,
} from './choices';
import { ExtendedListing } from './extended-listing';
import type { Facilitator } from './listing';
import { MarketplaceShareForm, SelectedFacilitator } from './share-form';

/** Whether another live listing exists for the vehicle. */
export interface VinCheck {
  isLoading: boolean;
  hasChecked: boolean;
  /**
   * Starts as null, which keeps "not known yet" apart from a false.
   */
  hasListing: boolean | null;
}

/** Why the listing that a page is about isn't there. */
export type ListingFailure = 'failed' | 'gone';

export interface MarketplaceState {
  /** The held listing exists and isn't removed. */
  isSharedToMarketplace: boolean;
  formValid: boolean;
  formAudienceValid: boolean;
  /** A key. */
  formAudienceDisplay: string | null;
  didAgreeToTerms: boolean;
  formValue: MarketplaceShareForm;
  shareFormStepCount: number;
  errors: string[];
  /** The audiences that this user may choose. */
  shareChoices: readonly VisibilityChoice[];
  titleStatusChoices: typeof MarketplaceTitleStatusChoices.ALL;
  priceExceedsTargetAuction: boolean;
  priceExceedsMax: boolean;
  priceExplanationExceedsMaxLength: boolean;
  invitesExceedsMax: boolean;
  /** Why the share flow can't go on. */
  createValidationErrors: Translatable[];
  facilitators: Facilitator[];
  facilitatorChoices: Choice<number, string>[];
  haveFacilitatorsFailed: boolean;
  /**
   * Holds the facilitator itself, while formValue.facilitator is compared with its id;
   * facilitatorPropsNeedsPopulated tells when the two have drifted apart.
   */
  selectedFacilitator: SelectedFacilitator;
  listing: ExtendedListing | null;
  listingFailure: ListingFailure | null;
  loadingListing: boolean;
  userIsSeller: boolean;
  userIsBuyer: boolean;
  userIsAtSellersDealership: boolean;
  userCanManageListing: boolean;
  userCanRemoveListing: boolean;
  userCanRelist: boolean;
  vinCheck: VinCheck;
  /** The appraisal is shown as its marketplace listing. */
  isBuyerContext: boolean;
  previousMarketplaceListId: MarketplaceListType | null;
  previousAppraisalListId: AppraisalListTypeId | null;
  reviewListingTabVisibleMobile: boolean;
  mobileActionsTabVisible: boolean;
  /** A key. */
  mobileActionsTabLabel: string | null;
}

/**
 * The part of the state that a form reset replaces. formAudienceValid and formAudienceDisplay
 * aren't in it, so spreading a reset over a state leaves them as they were.
 */
type FormProps = Pick<
  MarketplaceState,
  | 'formValue'
  | 'formValid'
  | 'priceExceedsTargetAuction'
  | 'priceExplanationExceedsMaxLength'
  | 'priceExceedsMax'
  | 'invitesExceedsMax'
  | 'didAgreeToTerms'
>;

export const MarketplaceState = {
  // Builds a new object on each call. It may refer to MarketplaceState inside that constant's own
  // definition because the body runs later, once the constant is set.
  create: (): MarketplaceState => ({
    isSharedToMarketplace: false,
    formAudienceValid: false,
    formAudienceDisplay: 'marketplace.listingVisibilityDisplay.public',
    ...MarketplaceState.resetFormProps(null),
    shareFormStepCount: 4,
    errors: [],
    shareChoices: MarketplaceVisibilityChoices.ALL,
    titleStatusChoices: MarketplaceTitleStatusChoices.ALL,
    createValidationErrors: [],
    facilitators: [],
    facilitatorChoices: [],
    haveFacilitatorsFailed: false,
    selectedFacilitator: SelectedFacilitator.create(),
    listing: null,
    listingFailure: null,
    loadingListing: false,
    userIsSeller: false,
    userIsBuyer: false,
    userIsAtSellersDealership: false,
    userCanManageListing: false,
    userCanRemoveListing: false,
    userCanRelist: false,
    vinCheck: { isLoading: false, hasChecked: false, hasListing: null },
    isBuyerContext: false,
    previousMarketplaceListId: null,
    previousAppraisalListId: null,
    reviewListingTabVisibleMobile: false,
    mobileActionsTabVisible: false,
    mobileActionsTabLabel: null,
  }),

  // A sold or expired listing still counts; the answer is false when none is held or the held one
  // is removed.
  hasUnremovedListing: ({ listing }: MarketplaceState): boolean =>
    !!listing?.listing && !listing.isRemoved,

  // With facilitator 7 in the form and none selected it compares null with 7 and gives true; null
  // on both sides gives false. The fallback to null is needed because undefined would differ from
  // a null in the form.
  facilitatorPropsNeedsPopulated: ({ selectedFacilitator, formValue }: MarketplaceState): boolean =>
    (selectedFacilitator.facilitator?.id ?? null) !== formValue.facilitator,

  // The caller passes the read-only message text in again, since the form is made anew and would
  // otherwise lose it.
  resetFormProps: (messageBodyReadonly: string | null): FormProps => ({
    formValue: MarketplaceShareForm.create({ messageBodyReadonly }),
    formValid: false,
    priceExceedsTargetAuction: false,
    priceExplanationExceedsMaxLength: false,
    priceExceedsMax: false,
    invitesExceedsMax: false,
    didAgreeToTerms: false,
  }),

  listingStatus: ({ listing }: MarketplaceState): MarketplaceListingStatus | null =>
    ExtendedListing.status(listing),
  // Goes by the status and not by the clock, so a listing whose time ran out while its status is
  // ACTIVE still gives true. Without a listing the status is null and the answer is false.
  listingStatusIsActiveOrSold: ({ listing }: MarketplaceState): boolean =>
    ExtendedListing.status(listing) === MarketplaceListingStatus.ACTIVE ||
    ExtendedListing.hasSoldStatus(listing),
  listingStatusIsSold: ({ listing }: MarketplaceState): boolean =>
    ExtendedListing.hasSoldStatus(listing),
};
