/** The query keys of an invitation to look at a listing. */
export const MarketplaceInviteParam = {
  appraisalId: 'appraisal',
  listingId: 'listing',
  invite: 'invite',
  requestId: 'request',
} as const;
export type MarketplaceInviteParam =
  (typeof MarketplaceInviteParam)[keyof typeof MarketplaceInviteParam];

export interface MarketplaceInvite {
  /** Nothing when the link holds no readable address. */
  email?: string | null;
  appraisalId?: string | null;
  listingId?: string | null;
  /** The contact request that is accepted on arrival. */
  requestId?: string | null;
}
