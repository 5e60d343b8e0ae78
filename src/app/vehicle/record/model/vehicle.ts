import type { TrimVin } from '@app/core/platform/vin';
import type { VehicleColor } from './appraisal';

/** Readers and normalisation of a vehicle under one name: `VehicleUtils.ymmt(…)`. */
export * as VehicleUtils from './vehicle-functions';

/** One row of a checklist category's adjustment table. */
export interface AdjustmentRow {
  adjustment: number;
  /** 0: a ticked item makes the appraisal ineligible for an instant offer. */
  isOfferEligible?: 0 | 1;
}
export type AdjustmentTable = Record<string, AdjustmentRow>;

export interface DamageFault {
  fault: string;
  amount: number;
  /** 0 marks a severe fault. */
  severity?: number;
  id?: string;
  desc?: DamageFault[];
}
export type DamageTable = Record<string, DamageFault[]>;

/** Older tables hold bare amounts for interior parts. */
export type InteriorFault = DamageFault | number;
export type InteriorTable = Record<string, InteriorFault[]>;

export interface PanelAmounts {
  firstPanelAdj: number;
  secondPanelAdj: number;
  thirdPanelAdj: number;
}

export interface PairedColor {
  hexcode_ext: string;
  hexcode_int: string;
  adj: number;
}

export interface OriginalOwnerAmounts {
  isOriginalOwner: number;
  isNotOriginalOwner: number;
}

export type ConditionAmount =
  | 'airbagCurrentlyDeployed'
  | 'airbagDeployed'
  | 'atAuction'
  | 'heavyRust'
  | 'buyBack'
  | 'isFireDamage'
  | 'isFloodDamage'
  | 'livery'
  | 'prevCA'
  | 'prevUS'
  | 'odor'
  | 'lightRust'
  | 'mediumRust'
  | 'openRecalls'
  | 'prevARB'
  | 'prevRental'
  | 'salvage'
  | 'tmu'
  | 'wasStolen'
  | 'tires';

export interface ConditionAdjustments extends Partial<Record<ConditionAmount, number>> {
  colors?: VehicleColor[];
  int_colors?: VehicleColor[];
  pairedColorsAdjustment?: PairedColor[];
  origOwner?: OriginalOwnerAmounts;
  badCarfaxAdj?: number;
  frame?: number;
  flunkedShopDeduction?: number;
  panelsToRepair?: PanelAmounts | number;
  panelsRepairedWithGoodCarfax?: PanelAmounts | number;
  panelsRepairedWithBadCarfax?: PanelAmounts | number;
}

export interface VehicleOption {
  id: number | string;
  /** The option's text is its identity. */
  desc: string;
  amt: number;
  /** Fitted as the vehicle was built. */
  inc?: boolean;
  disabled?: boolean;
  /** Ids of the options that this one excludes. */
  mutex?: (number | string)[];
}

export interface TradeDeskMessage {
  id: number | string;
  amount: number;
  [field: string]: unknown;
}

export interface CommonProblem {
  description: string;
  [field: string]: unknown;
}

/** The back end's answer to a question for the history adjustment of a claim amount. */
export interface VhrAdjustment {
  adjustment: number;
}

/**
 * One trim of the vehicle catalogue with the tables that price it. The record is open: fields that
 * are not named here are carried along.
 */
export interface VehicleValuation {
  guid: number | string;
  vin?: string | null;
  year?: number | string | null;
  make?: string | null;
  model?: string | null;
  style?: string | null;
  /** The trim as the factory names it. */
  build_trim?: string | null;
  webmodel?: string | null;
  /** "T" is a truck. */
  book?: string | null;
  hasThirdRowSeat?: 0 | 1 | null;
  exportable?: 0 | 1;
  as_built?: 0 | 1 | boolean | null;
  basemiles?: number | null;
  region?: string | null;
  province?: string | null;

  trade?: number | null;
  market?: number | null;
  retail?: number | null;
  proxy?: number | null;
  projectedtrade?: number | null;
  projectedmarket?: number | null;
  vehicleBasePrice?: number | null;
  vehicleMarketBasePrice?: number | null;

  vacs?: VehicleOption[];
  includes?: string | null;

  conditionadj?: ConditionAdjustments;
  condition_ext_adjustments?: { exterioradj: DamageTable };
  condition_int_adjustments?: { interioradj: InteriorTable };
  lights_adjustments?: AdjustmentTable;
  mechanical_adjustments?: AdjustmentTable;
  aftermarket_adjustments?: AdjustmentTable;
  grade_adjustments?: Record<string, number>;
  keyfobb_adjustments?: Record<string, number>;
  trade_desk_adjustments?: TradeDeskMessage[];
  vhr_adjustments?: VhrAdjustment | null;
  /** The claim that this amount is for. */
  vhr_claim?: number | null;
  common_problems?: CommonProblem[];
  recall?: unknown[];
}

export interface VehicleTrim {
  gid: number | string;
  style: string;
  webmodel?: string | null;
  generatedVin?: TrimVin | null;
  year?: number | string;
  make?: string;
  model?: string;
  isSelected?: boolean;
}
