/**
 * Builds the marketplace's request paths, each ending in a slash. Ids and VINs are URI-encoded, so
 * a slash inside one cannot start another path segment. Paths for one listing share a helper that
 * appends the action if there is one: id 5 with remove gives api/marketplace/listing/5/remove/.
 */
type Id = number | string;

const LISTING = 'api/marketplace/listing/';

const ofListing = (id: Id, action = ''): string =>
  `${LISTING}${encodeURIComponent(id)}/${action && `${action}/`}`;

/** Paths of the Brontide API. Replies below "appraisal" are kept for ten minutes. */
export const MarketplaceEndpoints = {
  Listing: () => LISTING,
  StateTotals: () => `${LISTING}totals/`,
  ListingById: (id: Id) => ofListing(id),
  MostRecentByAppraisal: (appraisalId: Id) =>
    `${LISTING}appraisal/${encodeURIComponent(appraisalId)}/`,
  ActiveByVin: (vin: string) => `${LISTING}vin/${encodeURIComponent(vin)}/`,
  Validate: () => `${LISTING}validate/`,
  Remove: (id: Id) => ofListing(id, 'remove'),
  Purchase: (id: Id) => ofListing(id, 'purchase'),
  Relist: (id: Id) => ofListing(id, 'relist'),
  Members: (id: Id) => ofListing(id, 'members'),
  Facilitators: () => 'api/marketplace/facilitator/',
};
