/*
 * Describes the data that market searches exchange: a vehicle on offer, an entry of a VIN's
 * history, and the reply to a search with its listings, facets and statistics. The interfaces
 * exist at compile time only and check nothing in a reply, so the optional and nullable fields
 * mark what a reader has to handle. The search reply also has a constant of the same name, which
 * creates an empty reply to build on.
 */
import type { GridRecord } from '@app/ui/grid/model/record';

/** One vehicle on offer, as the market data has it. Shared by all who ask: nobody changes it. */
export interface MarketCheckListing {
  id: string;
  vin: string;
  heading?: string;
  price?: number | null;
  miles?: number | null;
  dom?: number | null;
  /**
   * The search filters by this count and asks for its statistics, not by `dom`.
   */
  dom_active?: number | null;
  /** Miles from the place of the search. */
  dist?: number | null;
  exterior_color?: string | null;
  seller_type?: string | null;
  seller_name?: string | null;
  stock_no?: string | null;
  vdp_url?: string | null;
  inventory_type?: string | null;
  carfax_1_owner?: boolean;
  carfax_clean_title?: boolean;
  first_seen_at_date?: string | null;
  last_seen_at_date?: string | null;
  source?: string | null;
  build?: {
    year?: number | null;
    make?: string | null;
    model?: string | null;
    trim?: string | null;
    engine?: string | null;
  } | null;
  dealer?: {
    name?: string | null;
    city?: string | null;
    state?: string | null;
    website?: string | null;
    phone?: string | null;
  } | null;
  media?: { photo_links?: string[] | null } | null;
  extra?: { seller_comments?: string | null } | null;
  photo_url?: string | null;
}

/** What the history is asked for: one entry for each time that a VIN was on offer. */
export const VIN_HISTORY_FIELDS =
  'first_seen_at_date,last_seen_at_date,id,robot_id,dom,dom_active,crawl_id,last_price,last_miles,last_msrp,last_price_dt,last_miles_dt,last_msrp_dt,source,grouped_at,price,miles,msrp,is_duplicate,is_searchable,seller_name,seller_type,scraped_at,status_date,zip,city,state,car_seller_name,crawl_id';

/**
 * Narrower than the list of fields asked for: `msrp` or `scraped_at`, for example, must be
 * declared here before typed code can read them.
 */
export interface VinHistoryRecord {
  id: string;
  seller_type?: string | null;
  seller_name?: string | null;
  first_seen_at_date?: string | null;
  last_seen_at_date?: string | null;
  status_date?: string | null;
  source?: string | null;
  price?: number | null;
  miles?: number | null;
  dom?: number | null;
  dom_active?: number | null;
  zip?: string | null;
  city?: string | null;
  state?: string | null;
}

export interface Facet {
  item: string;
  count: number;
}

export interface MarketCheckSearchResponse {
  listings: MarketCheckListing[];
  num_found: number;
  facets: Record<string, Facet[]>;
  range_facets: Record<string, unknown>;
  /**
   * Keyed by the field names that the query lists in `stats`. A key can be missing and a median
   * can be null, so both need handling.
   */
  stats?: Record<string, { median?: number | null } | undefined>;
}

export const MarketCheckSearchResponse = {
  // The partial is spread last and wins, even where it holds an explicit undefined. The default
  // array and objects are made anew on each call, so two replies never share them.
  create: (partial: Partial<MarketCheckSearchResponse> = {}): MarketCheckSearchResponse => ({
    listings: [],
    num_found: 0,
    facets: {},
    range_facets: {},
    ...partial,
  }),
};

export interface MarketDaySupplyReply {
  mds?: number | null;
}

/**
 * Unlike in a listing, the media and their links are required here.
 */
export interface MarketCheckPhotos {
  media: { photo_links: string[] };
}

/** The rows of the local market's lists are listings. */
export const asListing = (record: GridRecord) => record as MarketCheckListing;
