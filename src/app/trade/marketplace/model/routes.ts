import type { MarketplaceListType } from '@app/core/common/list-ids';

type Id = number | string | null | undefined;

/** Addresses of the marketplace. */
export const MarketplaceRoutes = {
  ListingDetail: (appraisalId?: Id, listingId?: Id): string | null =>
    appraisalId && listingId ? `/appraisal/${appraisalId}/marketplace/${listingId}` : null,
  ListingsList: (type: MarketplaceListType): string => `marketplace/listings/${type}`,
  AutoAcceptRequest: (): string => 'marketplace/auto-accept-request',
};

/** Reads both ids from the path that `ListingDetail` makes. */
export const ListingDetailPath = /^\/appraisal\/([^/]+)\/marketplace\/([^/]+)$/;
