/*
 * Fetches a vehicle's values from the nada guidebook and turns them into price tables and an
 * option list. getValuation loads the saved options and the regions together, then getVehicles
 * asks for the vehicles in the selected region, and getNewVehicleValues adds the auction's mileage
 * adjustments. The order matters: the region is chosen from the regions field, and getOptions
 * reads the saved options through savedState. Options pass through the exclusion and package rules
 * before calculateNadaPrice adds them up, and the inherited getVehicleInfo joins the results. The
 * list helpers at the end let the rest treat single and repeated entries alike.
 */
import { Injectable } from '@angular/core';
import type { TolvanReply } from '@app/core/session/tolvan/tolvan.service';
import { sum } from '@app/core/utils/numbers';
import { joinNonEmpty } from '@app/core/utils/texts';
import { Observable, catchError, forkJoin, map, of, switchMap } from 'rxjs';
import { BOOKS } from '../model/books';
import { FetchStatus } from '../model/fetch-status';
import type { AdditionalValues, BookEntry, OptionRecord } from '../model/packaged-valuation';
import type {
  NadaAccessory,
  NadaAuctionMileage,
  NadaCondition,
  NadaExclusion,
  NadaRegion,
  NadaVehicle,
  OneOrMore,
} from '../model/replies';
import { type ValueCell, type ValueTables, tabulate } from '../model/value-tables';
import type { SavedOption } from './guidebook-options.service';
import type { MaterializedView } from './guidebook-valuation-base';
import { OptionBookBase, type TableTokens } from './option-book-base';

export interface NadaOptionRecord extends OptionRecord {
  AccCode: string;
  AccDesc: string;
  nadaOptionId?: number;
}

/**
 * A reply may carry an Error in place of its list, so data has to be checked for it before it is
 * used as an array.
 */
type Refusal = { Error?: unknown };

interface NadaView extends MaterializedView<NadaVehicle> {
  /**
   * Only auction prices use these. They are fetched separately, per vehicle, and travel in the
   * view until the tables are calculated.
   */
  auctionMileageAdjustments?: NadaAuctionMileage;
}

/**
 * The short form starts out as the label; the tradein market overrides it. The abbreviation serves
 * as the key into the price tables, so it has to match the keys that calculateNadaPrice returns.
 */
const entry = (label: string, value: string, abbreviation: string): BookEntry => ({
  label,
  value,
  short: label,
  abbreviation,
});

/** The slots of the price bar have the guide's own names of its markets. */
const PRICE_TYPES: Record<string, string> = {
  auction: 'Auction',
  tradein: 'TradeIn',
  loan: 'Loan',
  retail: 'Retail',
};

@Injectable({ providedIn: 'root' })
export class NadaService extends OptionBookBase<NadaVehicle, NadaOptionRecord> {
  readonly name = 'nada';
  readonly guidebookLabel = 'JD Power';
  readonly priceLogo = BOOKS.nada.logo;
  override readonly requestTimeout = 10_000;
  override readonly conditions = [
    entry('nadaRough', 'Rough', 'rough'),
    entry('average', 'Average', 'avg'),
    entry('nadaClean', 'Clean', 'clean'),
  ];
  override readonly markets = [
    entry('auction', 'Auction', 'auction'),
    { ...entry('tradeIn', 'Tradein', 'tradein'), short: 'tradein' },
    entry('loan', 'Loan', 'loan'),
    entry('retail', 'Retail', 'retail'),
  ];
  /**
   * Each value is a market and a condition joined by a dash, which getPrintInfo splits again:
   * "TradeIn-Rough" gives "TradeIn" and "Rough". Loan and retail stand alone, because their
   * amounts are the same in every condition.
   */
  override readonly marketConditions = [
    ...['Auction', 'TradeIn'].flatMap((market) =>
      ['Rough', 'Average', 'Clean'].map((condition) => ({
        label: `nada${market === 'TradeIn' ? 'Tradein' : market}${condition}`,
        value: `${market}-${condition}`,
      })),
    ),
    { label: 'loan', value: 'Loan' },
    { label: 'retail', value: 'Retail' },
  ];

  /**
   * Stays empty until getValuation has its reply. getVehicles and getSelectedArea both read it, so
   * it must be set before either runs.
   */
  private regions: readonly NadaRegion[] = [];

  /**
   * Turns only the market into the guide's spelling, so "tradein" becomes "TradeIn". A market that
   * PRICE_TYPES lacks keeps its token.
   */
  generateNadaTokens(market?: string | null, condition?: string | null): TableTokens {
    const tokens = this.tableTokens(market, condition);
    return { ...tokens, market: PRICE_TYPES[tokens.market] ?? tokens.market };
  }

  protected getValuation(): Observable<NadaView> {
    // Both replies must be in before the vehicles are asked for. The saved options are not used
    // here by name, but getOptions later looks them up in the options service.
    return forkJoin({
      saved: this.options.load(),
      reply: this.read<TolvanReply<NadaRegion[] & Refusal>>('nada/regions'),
    }).pipe(
      switchMap(({ reply: { data } }) => {
        if (!data || data.Error) return of(this.failed());
        this.regions = data;
        return this.getVehicles();
      }),
    );
  }

  protected override getNewVehicleValues(
    vehicle: NadaVehicle,
    view: NadaView,
  ): Observable<NadaView> {
    const uid = this.trimKeyOf(vehicle);
    const mileage = this.guidebookService.convertedOdometer;
    // A failed request or a status other than 0 ends as an empty object, so the vehicle still gets
    // its values and the auction is merely left without a mileage adjustment.
    return this.read<TolvanReply<NadaAuctionMileage>>('nada/mileage', { uid, mileage }).pipe(
      map(({ status, data }) => (status === 0 ? (data ?? {}) : {})),
      catchError(() => of({})),
      map((auctionMileageAdjustments) => ({
        ...view,
        selectedVehicle: vehicle,
        auctionMileageAdjustments,
      })),
    );
  }

  /**
   * A saved area comes first, then the region that lists the dealer's state, then the first
   * region. With no regions at all the result is empty, which getVehicles sends as null.
   */
  protected getSelectedArea(): string {
    const { state } = this.guidebookService.dealerPlace;
    const ofDealer = this.regions.find(({ states }) => states.includes(state));
    return this.savedArea ?? (ofDealer ?? this.regions[0])?.code ?? '';
  }

  protected getAllMarketAndConditionPrices(
    vehicle: NadaVehicle,
    options: readonly NadaOptionRecord[],
    { auctionMileageAdjustments = {} }: NadaView,
  ): ValueTables {
    const { markets } = this;
    // toReversed makes a copy, so the tables run from clean to rough while the conditions field
    // keeps its own order.
    const conditions = this.conditions.toReversed();
    const cells = conditions.flatMap(({ abbreviation: condition }) => {
      // Prices are worked out once per condition and then spread over the markets. Loan and retail
      // do not depend on the condition, so their cells repeat the same amounts.
      const prices = this.calculateNadaPrice(
        vehicle,
        condition as NadaCondition,
        options,
        auctionMileageAdjustments,
      );
      return markets.map(({ abbreviation: market }) => ({
        market,
        condition,
        markets,
        conditions,
        cell: prices[market as keyof typeof prices],
      }));
    });
    return tabulate(cells, this.valueKeys);
  }

  /**
   * Builds one record per accessory, in the same order, which enforcePackagedOptions relies on. An
   * accessory that is included or added is selected and disabled whatever was saved; one without a
   * saved state starts unselected.
   */
  protected getOptions(vehicle: NadaVehicle): NadaOptionRecord[] {
    const accessories = accessoriesOf(vehicle);
    const records = accessories.map((accessory): NadaOptionRecord => {
      const { AccCode, AccDesc, IsIncluded, IsAdded } = accessory;
      const { isSelected = false, id: nadaOptionId } = this.savedState(AccCode);
      const isDisabled = IsIncluded || IsAdded;
      return {
        AccCode,
        AccDesc,
        nadaOptionId,
        name: AccDesc,
        isSelected: isDisabled || isSelected,
        isDisabled,
        isPackaged: false,
      };
    });
    // Exclusions change the records in place and come first, so that an option which has just lost
    // to another does not bring its package along.
    this.enforceMutuallyExclusiveOptions(vehicle, records);
    return this.enforcePackagedOptions(accessories, records);
  }

  /** A choice takes out what it excludes, and takes along what comes in its package. */
  protected override withFollowers(
    vehicle: NadaVehicle,
    records: readonly NadaOptionRecord[],
    changes: readonly NadaOptionRecord[],
  ): Promise<readonly NadaOptionRecord[]> {
    // Compares by identity. The changes are taken from the same records array, so a changed record
    // is the very same object in both.
    const isChanged = (record: NadaOptionRecord) => changes.includes(record);
    // Only options switched on exclude others; switching one off gives nothing back.
    const chosen = new Set(
      changes.filter(({ isSelected }) => isSelected).map(({ AccCode }) => AccCode),
    );
    // Exclusion works both ways. For the pair cloth and leather, choosing cloth excludes leather
    // and choosing leather excludes cloth.
    const excluded = new Set(
      exclusionsOf(vehicle).flatMap(({ AccCode, AccMultExclCode }) => [
        ...(chosen.has(AccCode) ? [AccMultExclCode] : []),
        ...(chosen.has(AccMultExclCode) ? [AccCode] : []),
      ]),
    );
    // Only what is really selected has to be switched off. Disabled records belong to the vehicle
    // and stay, and the changes themselves are already settled.
    const dropped = records
      .filter((each) => excluded.has(each.AccCode) && each.isSelected && !each.isDisabled)
      .filter((each) => !isChanged(each))
      .map((each) => ({ ...each, isSelected: false }));
    const packageOf = new Map(
      accessoriesOf(vehicle).map(({ AccCode, PackageCode }) => [AccCode, PackageCode]),
    );
    // Members of a package follow their leader in both directions: they are selected and marked as
    // packaged when it goes on, and lose both when it goes off.
    const packaged = records.flatMap((each) => {
      const leader = changes.find(({ AccCode }) => AccCode === packageOf.get(each.AccCode));
      return leader && !isChanged(each)
        ? [{ ...each, isSelected: leader.isSelected, isPackaged: leader.isSelected }]
        : [];
    });
    return Promise.resolve([...changes, ...dropped, ...packaged]);
  }

  protected codeOf({ AccCode }: NadaOptionRecord): string {
    return AccCode;
  }

  /**
   * isDisabled is not saved, because getOptions derives it from the accessory each time.
   */
  protected toSavedOption(option: NadaOptionRecord): SavedOption {
    const { AccDesc, AccCode, isSelected, isPackaged } = option;
    return { AccDesc, AccCode, isSelected, isPackaged };
  }

  /**
   * The guide's average mileage serves as the base mileage too.
   */
  protected additionalValuesOf(vehicle: NadaVehicle): AdditionalValues {
    const { Msrp: msrp, AverageMileage: avgMileage } = vehicle.getVehicleAndValueByUidResult;
    return { msrp, avgMileage, baseMileage: avgMileage };
  }

  protected standardEquipmentOf(vehicle: NadaVehicle): readonly string[] {
    return vehicle.getVehicleAndValueByUidResult.StandardEquipment;
  }

  /**
   * Identifies the vehicle among the trims, and is also the uid with which its mileage adjustments
   * are requested.
   */
  protected trimKeyOf(vehicle: NadaVehicle): string {
    return String(vehicle.getVehicleAndValueByUidResult.Uid);
  }

  protected trimLabelOf(vehicle: NadaVehicle): string {
    return vehicle.getVehicleAndValueByUidResult.Body;
  }

  protected ymmOf(vehicle: NadaVehicle): string {
    const { Year, Make, Series } = vehicle.getVehicleAndValueByUidResult;
    return joinNonEmpty([Year, Make, Series], ' ');
  }

  /**
   * Gives 0 for the auction, whose price takes no options, as well as for an unknown market, an
   * unknown accessory or a missing amount. An accessory with a TradeIn of 100 gives 100 for the
   * token "tradein".
   */
  protected amountOf(
    { AccCode }: NadaOptionRecord,
    vehicle: NadaVehicle,
    { market }: TableTokens,
  ): number {
    const accessory = accessoriesOf(vehicle).find((each) => each.AccCode === AccCode);
    const type = PRICE_TYPES[market] as 'TradeIn' | 'Loan' | 'Retail' | 'Auction' | undefined;
    return (type && type !== 'Auction' && accessory?.[type]) || 0;
  }

  private getVehicles(): Observable<NadaView> {
    const { convertedOdometer: mileage, gid, vin } = this.guidebookService;
    const areas = this.regions.map(({ code, name }) => ({ value: code, label: name }));
    const params = { vin: vin || null, mileage, gid, region: this.getSelectedArea() || null };
    return this.read<TolvanReply<NadaVehicle[] & Refusal>>('nada/valuations', params).pipe(
      switchMap(({ status, data }) => {
        const vehicle = data && !data.Error && this.getSelectedVehicle(data);
        // The regions go along even when the valuation fails, so the view still has its areas.
        if (status !== 0 || !vehicle) return of({ ...this.failed(), areas });
        const view = { status: FetchStatus.COMPLETE, config: data, areas };
        return this.getNewVehicleValues(vehicle, view);
      }),
    );
  }

  private calculateNadaPrice(
    vehicle: NadaVehicle,
    condition: NadaCondition,
    options: readonly NadaOptionRecord[],
    auctionMileage: NadaAuctionMileage,
  ): Record<'auction' | 'tradein' | 'loan' | 'retail', ValueCell> {
    const values = vehicle.getVehicleAndValueByUidResult;
    const reading = this.guidebookService.convertedOdometer ?? 0;
    // Takes the last row that starts at or below the reading, which requires rows in ascending
    // order. With rows from 0, 10,000 and 20,000, a reading of 15,000 takes the second. No
    // matching row means no adjustment.
    const mileage = values.MileageTable.findLast(({ From }) => From <= reading)?.Adjustment ?? 0;
    const chosen = new Set(
      // What the vehicle comes with is in its base value.
      options.filter((each) => each.isSelected && !each.isDisabled).map((each) => each.AccCode),
    );
    const accessories = accessoriesOf(vehicle).filter(({ AccCode }) => chosen.has(AccCode));
    // Adds the chosen accessories at this market's own price. A base of 9,000 with 100 of options
    // and 300 for mileage totals 9,400.
    const cell = (base: number, type: 'TradeIn' | 'Loan' | 'Retail'): ValueCell => {
      const added = sum(accessories.map((accessory) => accessory[type]));
      return { base, options: added, mileage, total: base + added + mileage };
    };
    const auction = values.Auction[condition];
    // The auction has its own adjustment per condition and does not use the mileage table. A
    // missing one counts as 0.
    const auctionAdjustment = auctionMileage[condition] ?? 0;
    return {
      auction: {
        base: auction,
        options: 0,
        mileage: auctionAdjustment,
        total: auction + auctionAdjustment,
      },
      tradein: cell(values.TradeIn[condition], 'TradeIn'),
      loan: cell(values.Loan, 'Loan'),
      retail: cell(values.Retail, 'Retail'),
    };
  }

  /**
   * Changes the records in place, pair by pair, so a later pair sees what an earlier one decided.
   * Pairs of which one side is not among the records are skipped.
   */
  private enforceMutuallyExclusiveOptions(
    vehicle: NadaVehicle,
    records: readonly NadaOptionRecord[],
  ): void {
    const isIncluded = ({ isSelected, isDisabled }: OptionRecord) => isSelected && isDisabled;
    for (const { AccCode, AccMultExclCode } of exclusionsOf(vehicle)) {
      const first = records.find((each) => each.AccCode === AccCode);
      const second = records.find((each) => each.AccCode === AccMultExclCode);
      if (!first || !second) continue;
      if (isIncluded(first) !== isIncluded(second)) {
        // What the vehicle comes with is never given up: the other one can't be had.
        const other = isIncluded(first) ? second : first;
        Object.assign(other, { isSelected: false, isDisabled: true });
      } else if (first.isSelected && second.isSelected) {
        // When both were merely chosen, the first of the pair yields and can still be picked
        // again.
        Object.assign(first, { isSelected: false, isDisabled: false });
      }
    }
  }

  private enforcePackagedOptions(
    accessories: readonly NadaAccessory[],
    records: NadaOptionRecord[],
  ): NadaOptionRecord[] {
    // Taken before any package is applied, so an option selected only through its package does not
    // select further ones.
    const selected = new Set(
      records.filter(({ isSelected }) => isSelected).map(({ AccCode }) => AccCode),
    );
    return records.map((record, index) => {
      // Pairs records with accessories by position, so both lists must have the same order and
      // length.
      const { PackageCode } = accessories[index] ?? {};
      return PackageCode && selected.has(PackageCode)
        ? { ...record, isSelected: true, isPackaged: true }
        : record;
    });
  }
}

/**
 * The guide gives a lone entry as a bare object instead of a list of one. Nothing at all becomes
 * an empty list, so callers can loop without checking.
 */
const listOf = <T>(value: OneOrMore<T> | undefined): T[] =>
  value ? (Array.isArray(value) ? value : [value]) : [];

const accessoriesOf = ({ getAccessoriesResult }: NadaVehicle): NadaAccessory[] =>
  listOf(getAccessoriesResult?.Accessory_Struc);

const exclusionsOf = ({ getExclusiveAccessoriesResult }: NadaVehicle): NadaExclusion[] =>
  listOf(getExclusiveAccessoriesResult?.AccessoryMultExcl_Struc);
