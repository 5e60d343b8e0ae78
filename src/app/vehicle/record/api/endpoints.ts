/**
 * Builds the relative paths for the appraisal's requests. Fixed paths are plain texts, and those
 * with values are functions that pass them through `segment`. The model in `trims` is the
 * exception, as it arrives encoded already.
 */
type Id = number | string;

/**
 * Keeps a value within its own part of the path: "A/B" becomes "A%2FB" instead of adding a level.
 * Encoding twice would do harm, as "%20" would turn into "%2520".
 */
const segment = (value: Id): string => encodeURIComponent(value);

/** Paths of the vehicle-data back end that only the appraisal uses. This file imports nothing. */
export const AppraisalEndpoints = {
  create: 'quorprice/appraisal',
  relatedAppraisals: (vin: string) => `api/brontide/reporting/appraisals/related/${segment(vin)}`,
  appraisalsByVin: (vinOrOfferCode: string) =>
    `api/brontide/reporting/appraisals/search/${segment(vinOrOfferCode)}`,
  archive: 'reporting/appraisals/archive',
  expire: 'reporting/appraisals/expire',
  copyImages: 'clone/images',

  makes: (year: Id) => `makesByYear/${segment(year)}`,
  models: (year: Id, make: string) => `models/${segment(year)}/${segment(make)}`,
  /** The model comes encoded from the address of the page. */
  trims: (year: Id, make: string, encodedModel: string) =>
    `styles/${segment(year)}/${segment(make)}/${encodedModel}`,
  trimsOfVehicle: (gid: Id) => `vehicletrims/${segment(gid)}`,

  crm: (id: Id) => `getDataAsADFFormat/${segment(id)}`,
  sims: (id: Id) => `sims/${segment(id)}`,
  ias: (id: Id) => `ias/${segment(id)}`,
  vauto: 'vauto/create/appraisal',
  diaMarket: (id: Id) => `diamarket/${segment(id)}`,
  hvms: (id: Id) => `pushtohvms/${segment(id)}`,
  logisticsOrder: 'logistics/order',
  pickupLocations: 'logistics/locations',
  tradeDeskVehicle: (id: Id) => `tradedesk/vehicle/${segment(id)}`,
  tradeDeskAcceptance: 'tradedesk/acceptoffer',
} as const;
