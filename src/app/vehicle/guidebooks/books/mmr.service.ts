/*
 * Fetches the auction report for the open appraisal and shapes it into prices, estimates and a
 * history. Odometer, colour, grade and region all go into a single request, and the reply is a
 * list of items, one of which is selected by its trim. Choices such as the grade are stored first
 * and read back when the request is built. Colour counts as an input of the valuation: a change of
 * it triggers a new request, and a stored valuation made for another colour is treated as
 * outdated.
 */
import { Injectable } from '@angular/core';
import type { TolvanReply } from '@app/core/session/tolvan/tolvan.service';
import { numberDisplay } from '@app/core/utils/numbers';
import type { MaskedSelectOption } from '@app/ui/choices/masked-select.component';
import { Observable, map } from 'rxjs';
import { BOOKS } from '../model/books';
import { FetchStatus } from '../model/fetch-status';
import type {
  AppraisalInfo,
  BookInfo,
  GuidebookPrintData,
  PackagedValuation,
  TriggerValues,
  ValuedVehicle,
} from '../model/packaged-valuation';
import type { MmrItem } from '../model/replies';
import { GuidebookValuationBase, type MaterializedView } from './guidebook-valuation-base';
import { AUCTION_COLORS, HISTORY_PERIODS, MMR_REGIONS, mmrGrades } from './mmr-tables';

type Amount = number | undefined;

/**
 * Every amount may be undefined, since each is read from a part of the reply that can be absent.
 * The retail range appears twice, as `retailLow` and `retailHigh` and as `estimatedLow` and
 * `estimatedHigh`, with the same numbers.
 */
export interface MmrAdjustments {
  averageGrade: Amount;
  formattedAverageGrade: string | null;
  averageOdometer: Amount;
  projectedAverage: Amount;
  lowRange: Amount;
  highRange: Amount;
  basePrice: Amount;
  adjustedMmr: Amount;
  retailEstimate: Amount;
  retailLow: Amount;
  retailHigh: Amount;
  estimatedLow: Amount;
  estimatedHigh: Amount;
  baseAndAdjustedValues: { label: string; value: Amount }[];
  estimatedRetailValue: { label: string; value: Amount }[];
  trim: string | undefined;
}

/**
 * One row of the history, with its values keyed by the abbreviations in `HISTORY_PERIODS`. The
 * flag is true for the mileage and false for the prices.
 */
export interface HistoryRow {
  isNumberRow: boolean;
  values: Record<string, number | null | undefined>;
}

export interface MmrVehicleInfo extends ValuedVehicle<MmrItem> {
  allAdjustedValues: MmrAdjustments;
  valueKeys: readonly ['mileage', 'value'];
  historicalValues: { mileage: HistoryRow; value: HistoryRow; order: typeof HISTORY_PERIODS };
  historyTitle: 'historicAverage';
}

/** The auctions' market report. It has no conditions, but follows the colour. */
@Injectable({ providedIn: 'root' })
export class MmrService extends GuidebookValuationBase<MmrItem, MmrVehicleInfo> {
  readonly name = 'mmr';
  readonly guidebookLabel = 'MMR';
  readonly priceLogo = BOOKS.mmr.logo;
  readonly valueKeys = ['mileage', 'value'] as const;

  constructor() {
    super();
    this.guidebookService.colorChange.subscribe(() => {
      // A change of colour reaches this service even when the book isn't in use, so `isAllowable`
      // decides whether to ask.
      if (this.isAllowable()) this.requestValues();
    });
  }

  /**
   * Gives the adjusted wholesale average itself, not its difference from the base price, and 0 as
   * long as there is no valuation.
   */
  getTotalAdjustment(): number {
    const item = this.packagedValuation.value.vehicleInfo?.selectedVehicle;
    return item?.adjustedPricing?.wholesale?.average ?? 0;
  }

  updatePackagedViewGradeChange(grade: number | string): void {
    // The grade has to be stored before the fetch, because `getValuation` takes it from the saved
    // choice. It is a number of tenths.
    this.guidebookService.saveChoice('mmr', { grade: Number(grade) });
    this.fetchPackagedValuation();
  }

  getSelectedStateLabel(code: string): string {
    // A code from the other country's list isn't found and shows as national: `SE` has no entry
    // among the Canadian regions.
    const known = this.regions.find(({ value }) => value === code) ?? this.regions[0];
    return this.translation.translate(String(known?.label ?? ''));
  }

  override getDisclaimer(): string {
    return this.translation.translate('mmrDisclaimer');
  }

  /**
   * Can be called before a valuation has arrived: texts are then empty, the header value is null
   * and the adjusted values are an empty object.
   */
  getPrintInfo(): GuidebookPrintData {
    const { vehicleInfo, bookInfo } = this.packagedValuation.value;
    const { year, make, model, trim } = vehicleInfo?.selectedVehicle.description ?? {};
    const values = vehicleInfo?.allAdjustedValues;
    return {
      selectedVehicle: vehicleInfo?.selectedVehicle,
      normalizedYmmt: {
        bookYmm: [year, make, model].map((part) => part ?? '').join(' '),
        bookTrim: trim ?? '',
      },
      selectedOptions: [],
      adjustedValues: values ?? {},
      selectedArea: this.getSelectedStateLabel(bookInfo?.selectedArea ?? ''),
      headerValues: { label: 'adjustedMmr', value: values?.adjustedMmr ?? null },
      additionalValues: {
        historicalAverages: vehicleInfo?.selectedVehicle.historicalAverages,
        projectedAverage: values?.projectedAverage,
        estimates: {
          retailEstimate: values?.retailEstimate,
          retailLow: values?.retailLow,
          retailHigh: values?.retailHigh,
        },
      },
      disclaimer: this.getDisclaimer(),
    };
  }

  protected getValuation(): Observable<MaterializedView<MmrItem>> {
    const { convertedOdometer, gid, color, mmrGrade, isCanada, vin } = this.guidebookService;
    // A colour that isn't in `AUCTION_COLORS` is sent as null. The grade is padded to two digits,
    // so 5 tenths goes out as `05` and 35 as `35`; a grade of 0 is sent as `00`, and only a
    // missing one as null.
    const params = {
      odometer: convertedOdometer,
      gid,
      color: (color && AUCTION_COLORS[color]) ?? null,
      region: this.getSelectedArea(),
      country: isCanada ? 'CA' : null,
      include: 'retail,forecast,historical',
      vin: vin || null,
      grade: mmrGrade === null ? null : String(mmrGrade).padStart(2, '0'),
    };
    return this.read<TolvanReply<{ items?: MmrItem[] }>>('mmr/valuations', params).pipe(
      map(({ status, data }) => {
        if (status !== 0) return this.failed();
        const config = data?.items ?? [];
        const selectedVehicle = this.getSelectedVehicle(config);
        return { status: FetchStatus.COMPLETE, config, selectedVehicle, areas: [] };
      }),
    );
  }

  protected override getSelectedVehicle(items: readonly MmrItem[]): MmrItem | undefined {
    const { savedTrim } = this;
    // The saved trim can be absent from a new reply. Then the item marked as the best match is
    // taken; if none is marked, or if the trim is still there or was never saved, the base class
    // decides.
    const isGone = savedTrim !== null && !items.some((item) => this.trimKeyOf(item) === savedTrim);
    const best = isGone ? items.find(({ bestMatch }) => bestMatch) : undefined;
    return best ?? super.getSelectedVehicle(items);
  }

  protected override isNewAppraisal(
    info: AppraisalInfo | undefined,
    { triggerValues }: Pick<PackagedValuation<MmrVehicleInfo>, 'triggerValues'>,
  ): boolean {
    // After an error there are none: it is asked again each time.
    const isSameColor = triggerValues?.color === this.guidebookService.color;
    // The same vehicle in another colour needs a new valuation, which the comparison of id, gid,
    // odometer and VIN wouldn't notice.
    return super.isNewAppraisal(info, {}) || !triggerValues || !isSameColor;
  }

  /**
   * The colour kept here is what `isNewAppraisal` compares later. Without it, a vehicle with a
   * known colour would look changed at each check.
   */
  protected override getTriggerValues(): TriggerValues {
    const { odometer: mileage, color, mmrGrade: grade } = this.guidebookService;
    return { mileage, color, grade };
  }

  /**
   * The areas come from the fixed regions of the user's country, not from the reply, and the empty
   * lists stand for the conditions and markets that this book lacks.
   */
  protected override getBookInfo(): BookInfo {
    return {
      conditions: [],
      markets: [],
      formattedConditions: [],
      formattedMarkets: [],
      selectedArea: this.getSelectedArea(),
      formattedAreas: this.regions.map(({ value, label }) => this.choice(value, label)),
      formattedGrades: mmrGrades(),
    };
  }

  /**
   * An item without a trim has an empty key. It would be a blank line in the list, so it is
   * dropped there, though it remains in `allVehicles`.
   */
  protected override getTrims(items: readonly MmrItem[]): MaskedSelectOption[] {
    return super.getTrims(items).filter(({ value }) => value !== '');
  }

  protected getVehicleInfo(item: MmrItem, { config }: MaterializedView<MmrItem>): MmrVehicleInfo {
    return {
      allVehicles: config,
      selectedVehicle: item,
      trims: this.getTrims(config),
      selectedTrim: this.trimKeyOf(item),
      allAdjustedValues: getAllAdjustments(item),
      valueKeys: this.valueKeys,
      historicalValues: {
        mileage: { isNumberRow: true, values: historyOf(item, 'odometer') },
        value: { isNumberRow: false, values: historyOf(item, 'price') },
        order: HISTORY_PERIODS,
      },
      historyTitle: 'historicAverage',
    };
  }

  protected getSelectedArea(): string {
    // `NA` is the national region in both countries, so the default holds for either list.
    return this.savedArea ?? 'NA';
  }

  /**
   * The name of the trim serves as both key and label, so two items with the same trim can't be
   * told apart by key.
   */
  protected trimKeyOf({ description }: MmrItem): string {
    return description?.trim ?? '';
  }

  protected trimLabelOf(item: MmrItem): string {
    return this.trimKeyOf(item);
  }

  private get regions() {
    return this.guidebookService.isCanada ? MMR_REGIONS.canada : MMR_REGIONS.unitedStates;
  }
}

/**
 * Picks one field out of each period's averages. A period missing from the reply keeps its key
 * with an undefined value, so the row always has the same columns.
 */
const historyOf = ({ historicalAverages }: MmrItem, field: 'odometer' | 'price') =>
  Object.fromEntries(
    HISTORY_PERIODS.map(({ abbreviation }) => [
      abbreviation,
      historicalAverages?.[abbreviation]?.[field],
    ]),
  );

/**
 * Flattens the nested reply into the amounts shown. The average grade comes in tenths and is cut,
 * not rounded: 37.6 becomes 37 and is shown as 3.7. An undefined grade has null as its text.
 */
function getAllAdjustments(item: MmrItem): MmrAdjustments {
  const { averageGrade, averageOdometer, wholesale, retail } = item;
  const basePrice = wholesale?.average;
  const adjustedMmr = item.adjustedPricing?.wholesale?.average;
  return {
    averageGrade,
    formattedAverageGrade:
      averageGrade === undefined ? null : numberDisplay(Math.trunc(averageGrade) / 10, 1),
    averageOdometer,
    projectedAverage: item.forecast?.nextMonth?.wholesale,
    lowRange: wholesale?.below,
    highRange: wholesale?.above,
    basePrice,
    adjustedMmr,
    retailEstimate: retail?.average,
    retailLow: retail?.below,
    retailHigh: retail?.above,
    estimatedLow: retail?.below,
    estimatedHigh: retail?.above,
    baseAndAdjustedValues: [
      { label: 'basePrice', value: basePrice },
      { label: 'adjustedMmr', value: adjustedMmr },
    ],
    estimatedRetailValue: [{ label: 'estimatedRetailValue', value: retail?.average }],
    trim: item.description?.trim,
  };
}
