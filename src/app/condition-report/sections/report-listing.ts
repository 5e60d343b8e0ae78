/** What a report shows of the marketplace listing that it was opened from. */
export interface ReportListing {
  listing: { overprice_reason?: string | null; facilitator?: { name: string } | null };
  priceDisplay: string;
  /** A key. */
  titleStatusDisplay: string;
}

export function asReportListing(listing: object | null): ReportListing | null {
  return listing && 'listing' in listing && 'priceDisplay' in listing
    ? (listing as ReportListing)
    : null;
}
