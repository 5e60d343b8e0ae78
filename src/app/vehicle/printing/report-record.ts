import type { AutocheckReport, CarfaxReport } from '@app/core/session/tolvan/vehicle.service';
import type { ExtendedListing } from '@app/trade/marketplace/model/extended-listing';
import type { CorvaskReportState } from '@app/vehicle/scanner/types';
import type { ReportOffer } from './report-offer';

/** What a report says besides its panels: the page draws it, links and documents take it along. */
export interface ReportRecord {
  disclaimer: string | null;
  logoUrl: string | null;
  /** In place of an offer, when a dealer looks at what another one sells. */
  listing: ReportListing | null;
  offer: ReportOffer | null;
  histories: ReportHistories;
}

/** On which terms the vehicle can be bought. */
export interface ReportListing extends Pick<
  ExtendedListing,
  'priceDisplay' | 'titleStatusDisplay'
> {
  listing: { overprice_reason?: string | null; facilitator?: { name: string } | null };
}

/** What the marks of the history reports show; the reports themselves stay with the dealership. */
export interface ReportHistories {
  carfax: CarfaxReport | null;
  autocheck: AutocheckReport | null;
  corvask: CorvaskReportState | null;
}

export const NO_HISTORIES: ReportHistories = { carfax: null, autocheck: null, corvask: null };

export function listingForReport({
  priceDisplay,
  titleStatusDisplay,
  listing: { overprice_reason, facilitator },
}: ExtendedListing): ReportListing {
  return {
    priceDisplay,
    titleStatusDisplay,
    listing: { overprice_reason, facilitator: facilitator && { name: facilitator.name } },
  };
}
