/** What the back end answers for the guidebooks. */

export type ConditionToken = 'rough' | 'avg' | 'clean' | 'xclean';
export type MarketToken = 'tradein' | 'whole' | 'retail';

type BlackBookAmounts = Partial<
  Record<`${'base' | 'mileage'}_${MarketToken}_${ConditionToken}`, number | null>
>;

export interface BlackBookVehicle extends BlackBookAmounts {
  /** Names the trim within the reply. */
  uvc: string;
  model_year: number;
  make: string;
  model: string;
  style: string;
  options: BlackBookOption[];
  standard_equipment: string[];
  msrp: number;
  equipped_retail: number;
  loan_value?: number;
  mileage_range_begin: number;
  mileage_range_end: number;
  /** Canada: what the province adds to a base value, in percent. */
  region_percent?: number;
}

export interface BlackBookOption {
  uoc: string;
  name: string;
  /** The vehicle has it from the factory. */
  included: 0 | 1;
  amounts: Partial<Record<ConditionToken, number>>;
}

export interface Area {
  code: string;
  name: string;
}

export interface KbbVehicle {
  vehicleId: number;
  yearName: string;
  makeName: string;
  modelName: string;
  trimName: string;
  standardEquipment: string;
  vehicleOptions: KbbOption[];
  prices?: KbbPrice[];
  baseMileage?: number;
}

export interface KbbOption {
  vehicleOptionId: number;
  optionName: string;
  /** Others may have to come or go with it. */
  hasRelationships: boolean;
  isVinDecoded: boolean;
  isTypical: boolean;
}

export interface KbbPrice {
  priceTypeDisplay: string;
  baseValue: number;
  optionValue: number;
  mileageValue: number;
  configuredValue: number;
  /** What each chosen option adds, by its id. */
  optionAmounts: Record<string, number>;
}

export interface KbbValues {
  prices?: KbbPrice[];
  baseMileage?: number;
  errors?: { code: string; message: string }[];
}

export interface NadaRegion extends Area {
  states: string[];
}

export interface NadaVehicle {
  getVehicleAndValueByUidResult: {
    Uid: number;
    Year: number;
    Make: string;
    Series: string;
    Body: string;
    Msrp: number;
    AverageMileage: number;
    TradeIn: Record<NadaCondition, number>;
    Auction: Record<NadaCondition, number>;
    Loan: number;
    Retail: number;
    /** What a reading from this one on is worth, rising. */
    MileageTable: { From: number; Adjustment: number }[];
    StandardEquipment: string[];
  };
  getAccessoriesResult?: { Accessory_Struc?: OneOrMore<NadaAccessory> };
  getExclusiveAccessoriesResult?: { AccessoryMultExcl_Struc?: OneOrMore<NadaExclusion> };
}

export type NadaCondition = 'rough' | 'avg' | 'clean';
/** A single entry comes without its list. */
export type OneOrMore<T> = T | T[] | null;

export interface NadaAccessory {
  AccCode: string;
  AccDesc: string;
  IsIncluded: boolean;
  IsAdded: boolean;
  TradeIn: number;
  Loan: number;
  Retail: number;
  /** The accessory that brings this one along. */
  PackageCode?: string;
}

export interface NadaExclusion {
  AccCode: string;
  AccMultExclCode: string;
}

export interface NadaAuctionMileage {
  rough?: number;
  avg?: number;
  clean?: number;
}

export interface MmrRange {
  below?: number;
  above?: number;
  average?: number;
}

export interface MmrAverage {
  odometer: number | null;
  price: number | null;
}

export interface MmrItem {
  description?: { year?: number; make?: string; model?: string; trim?: string };
  wholesale?: MmrRange;
  retail?: MmrRange;
  forecast?: { nextMonth?: { wholesale?: number } };
  averageOdometer?: number;
  /** In tenths. */
  averageGrade?: number;
  adjustedPricing?: { wholesale?: { average?: number } };
  historicalAverages?: Partial<Record<'last30Days' | 'lastSixMonths' | 'lastYear', MmrAverage>>;
  bestMatch?: boolean;
}

/** What a vehicle of a trim was last sold for. */
export interface PricePoint {
  date?: string | null;
  year?: number | null;
  make?: string | null;
  model?: string | null;
  body?: string | null;
  engtype?: string | null;
  color?: string | null;
  mileage?: number | null;
  /** Names separated by commas. */
  options?: string | null;
  vhr_damage?: number | null;
  market?: number | null;
  carfax_icon?: string | null;
}

export interface PricePoints {
  vehicles?: PricePoint[];
  averagePrice?: number;
}
