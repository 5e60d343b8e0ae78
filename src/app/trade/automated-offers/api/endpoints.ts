/**
 * Builds the paths of the marketplace automation back end, which the API service passes on as
 * `endpoint`. Ids are inserted as they come, without encoding, so `acceptOffer(7)` gives
 * `api/marketplace/automation/selling/7/accept/`.
 */
type Id = number | string;

/**
 * Has no slash at either end; each builder adds the one that follows.
 */
const AUTOMATION = 'api/marketplace/automation';

export const MarketplaceAutomationEndpoints = {
  selling: () => `${AUTOMATION}/selling/`,
  // Ends without a slash, as do `buyingById` and `wholesaleBidDetails`, while the other paths here
  // end with one.
  sellingById: (id: Id) => `${AUTOMATION}/selling/${id}`,
  sellingFilters: () => `${AUTOMATION}/selling/filters/`,
  acceptOffer: (id: Id) => `${AUTOMATION}/selling/${id}/accept/`,
  cancelOffer: (id: Id) => `${AUTOMATION}/selling/${id}/cancel/`,
  // Completing a sale goes to the path named `verify`.
  completeSale: (id: Id) => `${AUTOMATION}/selling/${id}/verify/`,
  sellingAttractiveListPending: () => `${AUTOMATION}/selling/attractive/pending/`,
  sellingAttractiveListAccepted: () => `${AUTOMATION}/selling/attractive/accepted/`,
  buying: () => `${AUTOMATION}/buying/`,
  buyingById: (id: Id) => `${AUTOMATION}/buying/${id}`,
  buyingFilters: () => `${AUTOMATION}/buying/filters/`,
  buyingAttractiveListProcessing: () => `${AUTOMATION}/buying/attractive/processing/`,
  buyingAttractiveListComplete: () => `${AUTOMATION}/buying/attractive/complete/`,
  offerKpis: () => `${AUTOMATION}/offer_kpi/`,
  dsaDetails: (potentialId: Id) => `${AUTOMATION}/potential/${potentialId}/`,
  triggeredProspectsList: () => `${AUTOMATION}/potential/latest_offers/`,
  wholesaleInvRecords: () => `${AUTOMATION}/inventory/`,
  // The filter paths serve every kind of choice: the `param` in the query selects years, makes,
  // models, styles or dealers.
  wholesaleInvFilters: () => `${AUTOMATION}/inventory/filters/`,
  wholesaleInvAppraisalId: (inventoryId: Id) =>
    `${AUTOMATION}/inventory/${inventoryId}/appraisal_id/`,
  lastBid: (inventoryId: Id) => `${AUTOMATION}/inventory/${inventoryId}/last_bid_amount/`,
  wholesaleDirect: () => `${AUTOMATION}/direct/`,
  wholesaleBidDetails: (bidId: Id) => `${AUTOMATION}/direct/${bidId}`,
  wholesaleBidWithdraw: (bidId: Id) => `${AUTOMATION}/direct/${bidId}/withdraw/`,
};
