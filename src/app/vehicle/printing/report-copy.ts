/*
 * Reduces the live appraisal, vehicle, pricing, price bar and user to what a report may carry.
 * Most of it works by lists of allowed fields, so a new field stays out of reports until it is
 * listed here. ReportCopyService calls these functions while taking a copy, and
 * `pricebarForReport` with `awaitsBooks` again for each price bar state it waits through.
 * PrinterService uses the factory option functions once the provider has answered. The functions
 * build new objects and leave their arguments as they are, though nested values may still be
 * shared with the stores.
 */
import type { ReportType } from '@app/appraisal/condition-report/report-type';
import type { UserProfile, VexaDealer, VexaUser } from '@app/core/session/model/user';
import type { ChromeData, FactoryOption } from '@app/core/session/tolvan/vehicle.service';
import { isBookName } from '@app/vehicle/guidebooks/model/books';
import type { PricebarPrintState } from '@app/vehicle/guidebooks/price-bar/pricebar.service';
import { chosenForReport } from '@app/vehicle/guidebooks/price-bar/report-choice';
import type { PrintedMarket } from '@app/vehicle/market/store/local-market-data.service';
import {
  calculatePanelAdjustment,
  repairedTableOf,
} from '@app/vehicle/record/pricing/condition/damage';
import type { Appraisal, PanelRecord } from '@app/vehicle/record/model/appraisal';
import type { PanelAmounts, VehicleValuation } from '@app/vehicle/record/model/vehicle';
import type { AppraisalPricingState } from '@app/vehicle/record/pricing/pricing-state';
import type { ObdState } from '@app/vehicle/scanner/describe-scan';
import { omit, pick } from 'lodash-es';
import type { ReportRecord } from './report-record';
import { type ReportSections, type ShownAmount, defectsForReport } from './report-sections';

/**
 * A report as it was when it was shared or printed. Whoever has its link can read all of it, so it
 * holds what the report draws and nothing else.
 */
export interface ReportCopy {
  type: ReportType;
  record: ReportRecord;
  appraisal: Appraisal;
  vehicle: VehicleValuation;
  sections: ReportSections;
  /** For the price bar of a dealer's report. */
  pricing: Partial<AppraisalPricingState>;
  /**
   * Kept only when the target auction price is printed, otherwise null.
   */
  fullVhrAdjustment: number | null;
  /**
   * Values stand under the index of their item in `pricebarItems`; null when there was no price
   * bar state.
   */
  pricebar: PricebarPrintState | null;
  /**
   * The sender, cut down by `userForReport`.
   */
  user: VexaUser;
  /**
   * Null in a fresh copy; filled in later if the profile shows factory options, the VIN is valid
   * and the provider answers.
   */
  factoryOptions: ChromeData | null;
  /** Absent when the report leaves it out. */
  market: PrintedMarket | null;
}

/**
 * Copied into every report. Defects, panels, scan and dealer note are missing here because
 * `appraisalForReport` adds them under conditions of their own. `satisfies` makes the compiler
 * reject a name that Appraisal doesn't have.
 */
const APPRAISAL_FIELDS = [
  'id',
  'source',
  'isStartedAppraisal',
  'isUserArchived',
  'appraisaldate',
  'leaddate',
  'updated',
  'vin',
  'generatedVin',
  'vehicle_images',
  'sales_person_name',
  'contact_name',
  'contact_email',
  'contact_phone',
  'contact_cellphone_verified',
  'dealer',
  'dealer_address',
  'dealer_contact_phone',
  'hasBadVhr',
  'location',
  'auction',
] as const satisfies (keyof Appraisal)[];

/**
 * Counts of panels, copied only in detail mode.
 */
const PANEL_FIELDS = [
  'damagedPanelSliderValue',
  'repairedPanelSliderValue',
] as const satisfies (keyof Appraisal)[];

/**
 * `conditionadj` is not listed: `vehicleForReport` rebuilds it with totals, and only when amounts
 * are shown.
 */
const VEHICLE_FIELDS = [
  'guid',
  'year',
  'make',
  'model',
  'style',
  'book',
  'hasThirdRowSeat',
  'exportable',
] as const satisfies (keyof VehicleValuation)[];

/** What the dealership's own values in the price bar are drawn from. */
const PRICING_FIELDS: Partial<Record<string, (keyof AppraisalPricingState)[]>> = {
  'target-trade': [
    'manualDealerValue',
    'pricebarTargetTradeTranslationString',
    'targetTradeTranslationString',
  ],
  'target-auction': ['targetAuction', 'targetAuctionNoVhr', 'targetAuctionTranslationsString'],
  retail: ['targetRetail'],
};

/**
 * Settings, config and dealer are nested and get reduced separately in `userForReport`.
 */
const PROFILE_FIELDS = [
  'language',
  'show_pricebar',
  'enable_chrome_build_data',
] as const satisfies (keyof UserProfile)[];

const SETTINGS = [
  'enable_vehicle_history',
  'enable_original_owner',
  'enable_color',
  'enable_keys',
  'enable_service_status',
  'enable_common_problems',
] as const satisfies (keyof UserProfile['settings'])[];

const DEALER_FIELDS = [
  'name',
  'country',
  'branding',
  'obd_enabled',
  'require_obd_scan_in_appraisals',
] as const satisfies (keyof VexaDealer)[];

/** No report draws them. */
const SCAN_AMOUNTS = ['diagnostics', 'issue_count', 'value_deduct'] as const;

export function appraisalForReport(
  appraisal: Appraisal,
  { isDetail, scan, shown }: { isDetail: boolean; scan: ObdState | null; shown: ShownAmount },
): Appraisal {
  const { dealerNote, dealerNoteEnabled, defect_list = [], obd2, lastScanDate } = appraisal;
  // Each panel is copied before its amount goes through `shown`, so the panels in the store keep
  // theirs. A missing list becomes an empty one.
  const panels = (records: PanelRecord[] | null | undefined) =>
    records?.map((panel) => ({ ...panel, amount: shown(panel.amount) })) ?? [];
  // Spreading false, null or another falsy value adds nothing, so a part that is left out has no
  // keys at all. A disabled dealer note, for example, is not in the copy even though it still has
  // text in the appraisal. The scan's message is replaced by the translation key that the scanner
  // state holds.
  return {
    ...pick(appraisal, APPRAISAL_FIELDS),
    defect_list: defectsForReport(defect_list, shown),
    ...(isDetail && {
      ...pick(appraisal, PANEL_FIELDS),
      damagePanels: panels(appraisal.damagePanels),
      repairedPanels: panels(appraisal.repairedPanels),
    }),
    ...(scan && {
      obd2: obd2 && { ...omit(obd2, SCAN_AMOUNTS), message: scan.translationKey },
      lastScanDate,
    }),
    ...(dealerNoteEnabled && { dealerNote, dealerNoteEnabled }),
  };
}

/** Panels that were only counted have one amount for all of them. */
export function vehicleForReport(
  vehicle: VehicleValuation,
  appraisal: Appraisal,
  showsAmounts: boolean,
): VehicleValuation {
  const { damagedPanelSliderValue, repairedPanelSliderValue } = appraisal;
  // The name of the table in `conditionadj` that applies to repaired panels; it serves both to
  // read the amounts and to write the total.
  const repaired = repairedTableOf(appraisal);
  const amounts = vehicle.conditionadj;
  return {
    ...pick(vehicle, VEHICLE_FIELDS),
    ...(showsAmounts && {
      conditionadj: {
        panelsToRepair: totalOf(damagedPanelSliderValue, amounts?.panelsToRepair),
        [repaired]: totalOf(repairedPanelSliderValue, amounts?.[repaired]),
      },
    }),
  };
}

/**
 * Works out the amount for the whole count and puts it on the first panel, with zero for the
 * others. If the calculation gives 450 for three panels, the report holds 450, 0 and 0, and not
 * the amounts per panel it came from.
 */
const totalOf = (count: number | null | undefined, amounts: PanelAmounts | number | undefined) => ({
  firstPanelAdj: calculatePanelAdjustment([], count, amounts),
  secondPanelAdj: 0,
  thirdPanelAdj: 0,
});

export function pricingForReport(
  pricing: AppraisalPricingState,
  chosen: Readonly<Record<string, boolean>>,
): Partial<AppraisalPricingState> {
  // Collects the fields behind each chosen price. `{ retail: true, 'target-trade': false }` gives
  // just `targetRetail`; an empty choice gives an empty object.
  const fields = Object.entries(PRICING_FIELDS).flatMap(([name, keys = []]) =>
    chosen[name] ? keys : [],
  );
  return pick(pricing, fields);
}

export function pricebarForReport(
  state: PricebarPrintState | null,
  chosen: Readonly<Record<string, boolean>>,
): PricebarPrintState | null {
  if (!state) return null;
  // Items and their values are paired by index before the unchosen ones drop out, because
  // afterwards the old positions no longer match.
  const slots = state.pricebarItems.flatMap((item, index) =>
    chosen[item.name] ? { item, values: state[index] } : [],
  );
  // Numbers the remaining slots from zero. If the second of three items is dropped, the third
  // moves from 2 to 1, both as key and in its own `index`. An item without values yet gets an
  // object with only `index`, which `awaitsBooks` still counts as waiting.
  const values = slots.map((slot, index) => [index, { ...slot.values, index }]);
  return { ...Object.fromEntries(values), pricebarItems: slots.map(({ item }) => item) };
}

/** Whether a book has told neither its value nor that it has none. */
export function awaitsBooks(state: PricebarPrintState | null): boolean {
  // The presence of the key `book` counts, not its value: `{ book: null }` is an answer, `{}` is
  // not. Items that aren't books never keep a report waiting, and neither does a null state.
  const isBook = (name: string) => isBookName(name) || name === 'tavren-market-report';
  return !!state?.pricebarItems.some(
    ({ name }, index) => isBook(name) && !('book' in (state[index] ?? {})),
  );
}

/** Where the user isn't asked, they show. */
export function showsFactoryOptions(profile: UserProfile | undefined): boolean {
  const options = profile?.config.cr.options;
  // Only an offered checkbox that isn't ticked leaves them out. With `showFactoryOptionsCheckbox`
  // off, `factoryOptions` is ignored and the profile's build data flag decides alone.
  const isLeftOut = !!options?.showFactoryOptionsCheckbox && !options.factoryOptions;
  return !!profile?.enable_chrome_build_data && !isLeftOut;
}

export function factoryOptionsForReport({ data }: ChromeData): ChromeData {
  const { factoryOption, standard } = data?.VehicleDescription ?? {};
  // A field may hold one option, a list or nothing; wrapping and flattening turns all three into a
  // list. Only the description of each option is kept.
  const names = (options: FactoryOption | FactoryOption[] | undefined) =>
    [options ?? []].flat().map(({ description }) => ({ description }));
  return {
    data: {
      VehicleDescription: { factoryOption: names(factoryOption), standard: names(standard) },
    },
  };
}

/** Enough of the sender to draw the report as they see it, and nothing that opens a session. */
export function userForReport({ profile }: VexaUser): VexaUser {
  // The cast at the end hides that other profile fields are absent. Anything drawn in a report
  // that reads a further field needs it added to the lists above.
  const { config, dealer, settings } = profile;
  return {
    id: 0,
    profile: {
      ...pick(profile, PROFILE_FIELDS),
      settings: pick(settings, SETTINGS),
      config: { cr: { options: config.cr.options, pricebar: chosenForReport(profile) } },
      dealer: pick(dealer, DEALER_FIELDS),
    },
  } as VexaUser;
}
