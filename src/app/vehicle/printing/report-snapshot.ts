/*
 * Defines what a shared or printed report holds and cuts the larger records down to it. The
 * appraisal, vehicle, pricing and user each have a function that copies named fields into a new
 * object, so a field that nobody lists stays out. Some parts are taken whole: the pricing of a
 * dealer's report, the profile's settings and the condition report configuration. The copies are
 * shallow, so nested objects are still shared with the record they came from.
 */
import type { DealerCrConfig } from '@app/appraisal/condition-report/cr-data.service';
import type { ReportType } from '@app/appraisal/condition-report/report-type';
import type { UserProfile, VexaDealer, VexaUser } from '@app/core/session/model/user';
import type {
  AutocheckReport,
  CarfaxReport,
  ChromeData,
} from '@app/core/session/tolvan/vehicle.service';
import type { PricebarPrintState } from '@app/vehicle/guidebooks/price-bar/pricebar.service';
import { chosenForReport } from '@app/vehicle/guidebooks/price-bar/report-choice';
import type { PrintedMarket } from '@app/vehicle/market/store/local-market-data.service';
import type { Appraisal } from '@app/vehicle/record/model/appraisal';
import type { VehicleValuation } from '@app/vehicle/record/model/vehicle';
import type { AppraisalPricingState } from '@app/vehicle/record/pricing/pricing-state';
import type { CorvaskReportState } from '@app/vehicle/scanner/types';

/**
 * A report as it was when it was shared or printed. Whoever has its link can read all of it, so it
 * holds what this flavour of the report draws and nothing else.
 */
export interface ReportSnapshot {
  type: ReportType;
  appraisal: Appraisal;
  vehicle: VehicleValuation;
  pricing: Partial<AppraisalPricingState>;
  fullVhrAdjustment: number | null;
  user: VexaUser;
  dealerConfig: Partial<DealerCrConfig>;
  pricebar: PricebarPrintState | null;
  histories: ReportHistories;
  factoryOptions: ChromeData | null;
  /** Absent when the report leaves it out. */
  market: PrintedMarket | null;
}

/** What the marks of the history reports show; the reports themselves stay with the dealership. */
export interface ReportHistories {
  carfax: CarfaxReport | null;
  autocheck: AutocheckReport | null;
  corvask: CorvaskReportState | null;
}

/**
 * Only what is named here gets into a report, apart from the note and the dealer value that
 * `appraisalForReport` adds under conditions. `satisfies` rejects a name that `Appraisal` doesn't
 * have, and `as const` keeps the exact names, from which `pick` derives its type. A field that
 * `Appraisal` newly requires therefore fails to compile until it is listed.
 */
const APPRAISAL_FIELDS = [
  'id',
  'type',
  'status',
  'source',
  'isStartedAppraisal',
  'isUserArchived',
  'appraisaldate',
  'leaddate',
  'updated',
  'vin',
  'generatedVin',
  'gid',
  'guid',
  'year',
  'make',
  'model',
  'style',
  'option_list',
  'odometer',
  'is_miles',
  'odometer_adj',
  'lowMileage',
  'keyfobb',
  'color',
  'intColor',
  'grade',
  'gradeAdj',
  'isDetailedCondition',
  'vehicle_images',
  'sales_person_name',
  'contact_name',
  'contact_email',
  'contact_phone',
  'contact_cellphone_verified',
  'dealer',
  'dealer_address',
  'dealer_contact_phone',
  'advanceBid',
  'advancedBidExpireDate',
  'hasMechanicalIssues2',
  'hasLightsAdjustment2',
  'hasAfterMarketAdj2',
  'hasDisclosuresAdj2',
  'defect_list',
  'damagePanels',
  'repairedPanels',
  'damagedPanelSliderValue',
  'repairedPanelSliderValue',
  'frontLeftAxleTire',
  'frontRightAxleTire',
  'rearLeftAxleTire',
  'rearRightAxleTire',
  'hasBadVhr',
  'vhrClaimDamage',
  'vhrAdjustment',
  'service_status',
  'obd2',
  'lastScanDate',
  'location',
  'auction',
] as const satisfies (keyof Appraisal)[];

const VEHICLE_FIELDS = [
  'guid',
  'vin',
  'year',
  'make',
  'model',
  'style',
  'book',
  'hasThirdRowSeat',
  'exportable',
  'basemiles',
  'vacs',
  'includes',
  'conditionadj',
  'condition_ext_adjustments',
  'condition_int_adjustments',
  'lights_adjustments',
  'mechanical_adjustments',
  'aftermarket_adjustments',
  'grade_adjustments',
  'keyfobb_adjustments',
  'vhr_adjustments',
  'common_problems',
] as const satisfies (keyof VehicleValuation)[];

/** What the offer on a customer's report is made of. */
const OFFER_FIELDS = [
  'instantOffer',
  'originalOffer',
  'targetTrade',
  'targetTradeOrDealerOffer',
  'targetTradeTranslationString',
] as const satisfies (keyof AppraisalPricingState)[];

/**
 * `config` and `dealer` aren't listed because `userForReport` cuts them down separately.
 * `ReportRecordService` reads the price bar, Carfax and Autocheck flags from a user's profile.
 */
const PROFILE_FIELDS = [
  'language',
  'show_pricebar',
  'enable_chrome_build_data',
  'carfax_connected',
  'autocheck_allowed',
  'settings',
] as const satisfies (keyof UserProfile)[];

/**
 * Country and branding are more than decoration: `ReportRecordService` goes by them to decide
 * whether there are marks and whether the scan is among them.
 */
const DEALER_FIELDS = [
  'name',
  'country',
  'branding',
  'profile_picture_url',
  'obd_enabled',
] as const satisfies (keyof VexaDealer)[];

/**
 * Unlike the `pick` of lodash, it creates each requested key even if the record lacks it: from {
 * a: 1 }, the keys a and b give { a: 1, b: undefined }. This shows in `Object.keys` and in
 * spreads, where the undefined overwrites an earlier value.
 */
export function pick<T extends object, K extends keyof T>(record: T, keys: readonly K[]) {
  return Object.fromEntries(keys.map((key) => [key, record[key]])) as Pick<T, K>;
}

export function appraisalForReport(appraisal: Appraisal): Appraisal {
  const { dealerNote, dealerNoteEnabled, user_offer_price, user_offer_price_enabled } = appraisal;
  // An advance bid shows the dealer value even if its own switch is off. If neither is set, both
  // the price and its switch are left out; spreading false adds no keys.
  const showsDealerValue = !!user_offer_price_enabled || !!appraisal.advanceBid;
  return {
    ...pick(appraisal, APPRAISAL_FIELDS),
    ...(dealerNoteEnabled && { dealerNote, dealerNoteEnabled }),
    ...(showsDealerValue && { user_offer_price, user_offer_price_enabled }),
  };
}

export const vehicleForReport = (vehicle: VehicleValuation): VehicleValuation =>
  pick(vehicle, VEHICLE_FIELDS);

/** A customer's report says what is offered, not what the dealership expects to make of it. */
export function pricingForReport(
  pricing: AppraisalPricingState,
  type: ReportType,
  showsPrices: boolean,
): Partial<AppraisalPricingState> {
  // Comes before the type is looked at, so a dealer's report without prices is empty too.
  if (!showsPrices) return {};
  // A dealer's report gets the whole pricing state as a copy; any other type gets only the offer
  // fields.
  return type === 'dealer' ? { ...pricing } : pick(pricing, OFFER_FIELDS);
}

/** Enough of the sender to draw the report as they see it, and nothing that opens a session. */
export function userForReport({ profile }: VexaUser): VexaUser {
  // The price bar choice is worked out from the full profile and written over the one in `cr`,
  // since the reduced profile may lack what it depends on. The id is 0 instead of the sender's.
  // The cast hides that most of the user is gone: code that draws a report and reads a profile
  // field not listed above gets undefined, without a word from the compiler.
  const { config, dealer } = profile;
  const cr = { ...config.cr, pricebar: chosenForReport(profile) };
  return {
    id: 0,
    profile: {
      ...pick(profile, PROFILE_FIELDS),
      config: { cr },
      dealer: pick(dealer, DEALER_FIELDS),
    },
  } as VexaUser;
}
