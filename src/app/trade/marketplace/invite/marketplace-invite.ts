/** An invitation to look at a listing, as its link carries it. */
export interface MarketplaceInvite {
  /** Nothing when the link holds no readable address. */
  email?: string | null;
  appraisalId?: string | null;
  listingId?: string | null;
  /** The contact request that is accepted on arrival. */
  requestId?: string | null;
}
