import { toQueryString } from '@app/core/utils/urls';
import type { InventoryTypes } from '@app/vehicle/record/model/codes';
import { QueryParams } from '../http/request';

type Id = string | number;

/** A year, make, model and trim, under the names that appraisals and inventory items share. */
interface VehicleKind {
  readonly year?: Id | null;
  readonly make?: string | null;
  readonly model?: string | null;
  readonly style?: string | null;
}

interface OfferedVehicle extends VehicleKind {
  readonly vin?: string | null;
  readonly gid?: Id | null;
  readonly odometer?: Id | null;
  readonly price?: Id | null;
  readonly color?: string | null;
}

const SOLD: InventoryTypes = 1;

/** Paths that several areas share, relative to the API's base URL. */
export class BrontideEndpoints {
  static InventoryItem(vinOrId: Id): string {
    return path`api/inventory/items/${vinOrId}`;
  }

  static InventoryItemImagesStatus(vinOrId: Id): string {
    return path`api/inventory/items/${vinOrId}/images/status/`;
  }

  static InventoryList(status: string): string {
    return withParams('api/inventory/items/', { status, limit: 50 });
  }

  static InventoryImages(vinOrId: Id): string {
    return path`api/inventory/items/${vinOrId}/images/`;
  }

  static InventoryImageTags(): string {
    return 'api/inventory/image-tags/';
  }

  static ImportInventory(): string {
    return 'api/inventory/items/import_csv/';
  }

  static InventoryPerformance(vin: string, gid: Id, type: InventoryTypes): string {
    const isSold = type === SOLD;
    return withParams(path`api/inventory/items/guid/${gid}/performance/`, {
      status: isSold ? 'sold' : 'current',
      exclude_vin: vin,
      cutoff_days: isSold ? 180 : null,
    });
  }

  static DomData(
    dealerId: Id,
    xqDealer: Id,
    status: string,
    source: Id,
    vehicle?: VehicleKind | null,
  ): string {
    return withParams(path`api/nimbrel-dealer/${dealerId}/inventory/plot/days-in-inventory/`, {
      status,
      xq_dealer: xqDealer,
      source,
      ...(vehicle && kindParams(vehicle)),
    });
  }

  static InventoryMakes(dealerId: Id, xqDealer: Id, status: string, source: Id): string {
    return withParams(path`api/nimbrel-dealer/${dealerId}/inventory/make-options/`, {
      status,
      xq_dealer: xqDealer,
      source,
    });
  }

  static DealerDomOverTime(
    dealerId: Id,
    xqDealer: Id,
    trendStart: string,
    trendStop: string,
    source: Id,
  ): string {
    return withParams(
      path`api/nimbrel-dealer/${dealerId}/inventory/plot/days-in-inventory/trend/`,
      { trend_start: trendStart, trend_stop: trendStop, xq_dealer: xqDealer, source },
    );
  }

  static MdsData(dealerId: Id, xqDealer: Id, source: Id): string {
    return withParams(path`api/nimbrel-dealer/${dealerId}/inventory/plot/market-day-supply/`, {
      status: 'current',
      xq_dealer: xqDealer,
      source,
    });
  }

  static PriceToMarketData(dealerId: Id, xqDealer: Id, source: Id): string {
    return withParams(path`api/nimbrel-dealer/${dealerId}/inventory/plot/price-to-market/`, {
      status: 'current',
      xq_dealer: xqDealer,
      source,
    });
  }

  static RecommendedSell(
    dealerId: Id,
    xqDealer: Id,
    count: number | undefined,
    source: Id,
  ): string {
    return withParams(path`api/nimbrel-dealer/${dealerId}/inventory/recommend-sell/`, {
      xq_dealer: xqDealer,
      count: count ?? 10,
      status: 'current',
      source,
    });
  }

  static RecommendedBuyers(
    vehicle: OfferedVehicle,
    postalCode: string,
    radius: Id,
    includeNewCarDealers: boolean,
    sortColumn: string,
    sortDirection: string,
  ): string {
    return withParams(path`api/nimbrel-dealer/recommend-buyer/${vehicle.vin ?? ''}/`, {
      postal_code: postalCode,
      radius,
      is_new_car_dealer: includeNewCarDealers ? '' : false,
      count: 50,
      sort_col: sortColumn,
      sort_dir: sortDirection,
      ...kindParams(vehicle),
      guid: vehicle.gid,
      mileage: vehicle.odometer,
      price: vehicle.price,
      color: vehicle.color,
    });
  }

  static AuctionsPush(): string {
    return 'auctions/smartauction/push/';
  }

  static AuctionsRemove(): string {
    return 'auctions/smartauction/remove/';
  }

  static AuctionsInspection(): string {
    return 'auctions/smartauction/inspection/';
  }

  static ScorecardScarcity(dealerId: Id, gid: Id): string {
    return path`scorecard/${dealerId}/${gid}/`;
  }

  static ScorecardDeprecation(gid: Id): string {
    return path`scorecard/${gid}/depreciation/`;
  }

  static ImportAppraisals(): string {
    return 'appraisals/upload/';
  }

  static AppraisalExport(): string {
    return 'api/appraisals/export/';
  }

  static AppraisalVinPricing(vin: string, gid: Id): string {
    return path`/api/vehicles/${gid}/${vin}/pricing-test/`;
  }

  static AppraisalYmmtPricing(gid: Id): string {
    return path`/api/vehicles/${gid}/pricing-test/`;
  }

  static QuillonPayoffQuote(offerCode: string): string {
    return path`api/quillon/offer/${offerCode}/payoff-quote/`;
  }

  static QuillonPayoffQuoteRefresh(offerCode: string): string {
    return path`api/quillon/offer/${offerCode}/payoff-quote/refresh/`;
  }

  static LocalMarketListRecords(): string {
    return 'api/vehicles/local-market/';
  }

  static LocalMarketPricingData(): string {
    return 'api/vehicles/local-market/pricing/';
  }

  static CommonLog(): string {
    return 'api/common/log/';
  }
}

function path(texts: TemplateStringsArray, ...segments: Id[]): string {
  return String.raw({ raw: texts }, ...segments.map((segment) => encodeURIComponent(segment)));
}

function withParams(endpoint: string, params: QueryParams): string {
  return `${endpoint}?${toQueryString(params, true)}`;
}

function kindParams({ year, make, model, style }: VehicleKind): QueryParams {
  return { year, make, model, trim: style };
}
