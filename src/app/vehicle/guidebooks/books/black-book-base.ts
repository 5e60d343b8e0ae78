/*
 * Turns a Black Book reply into the tables, options and labels that the general option book works
 * with. `getValuation` loads saved options, areas and vehicles together. Prices are then worked
 * out per market and condition from base, region, chosen options and mileage. Subclasses supply
 * the paths and markets and may add a regional adjustment.
 */
import type { TolvanReply } from '@app/core/session/tolvan/tolvan.service';
import { sum } from '@app/core/utils/numbers';
import { joinNonEmpty } from '@app/core/utils/texts';
import type { MaskedSelectOption } from '@app/ui/choices/masked-select.component';
import { Observable, forkJoin, map } from 'rxjs';
import { FetchStatus } from '../model/fetch-status';
import type { AdditionalValues, BookEntry, OptionRecord } from '../model/packaged-valuation';
import type { Area, BlackBookVehicle, ConditionToken, MarketToken } from '../model/replies';
import { type ValueCell, type ValueTables, tabulate } from '../model/value-tables';
import type { SavedOption } from './guidebook-options.service';
import type { MaterializedView } from './guidebook-valuation-base';
import { OptionBookBase, type TableTokens } from './option-book-base';

/**
 * `amounts` holds one amount per condition, the same for all markets. `bbOptionId` is missing as
 * long as no saved entry exists for the option.
 */
export interface BlackBookOptionRecord extends OptionRecord {
  uoc: string;
  bbOptionId?: number;
  amounts: Partial<Record<ConditionToken, number>>;
}

/**
 * The abbreviations of markets and conditions are parts of field names in the reply: 'tradein' and
 * 'avg' lead to `base_tradein_avg` and `mileage_tradein_avg`. Changing one would make the price
 * lookup find nothing and count 0.
 */
export const TRADE_IN: BookEntry = {
  label: 'tradeIn',
  value: 'Tradein',
  short: 'tradein',
  abbreviation: 'tradein',
};
export const WHOLESALE: BookEntry = {
  label: 'wholesale',
  value: 'Wholesale',
  short: 'whlsle',
  abbreviation: 'whole',
};
export const RETAIL: BookEntry = {
  label: 'retail',
  value: 'Retail',
  short: 'retail',
  abbreviation: 'retail',
};

/**
 * Runs from the worst condition to the best. The tables turn this order round. The abbreviations
 * are also the keys of an option's `amounts`.
 */
const CONDITIONS: readonly BookEntry[] = [
  { label: 'bbRough', value: 'Rough', short: 'bbRough', abbreviation: 'rough' },
  { label: 'bbAverage', value: 'Average', short: 'bbAverageShort', abbreviation: 'avg' },
  { label: 'bbClean', value: 'Clean', short: 'bbClean', abbreviation: 'clean' },
  { label: 'bbXclean', value: 'X-Clean', short: 'bbXclean', abbreviation: 'xclean' },
];

/**
 * Three markets by four conditions make twelve entries, grouped by market. Retail with XClean
 * becomes the label 'bbRetailXclean' and the value 'Retail-XClean'.
 */
const MARKET_CONDITIONS = ['Retail', 'Tradein', 'Wholesale'].flatMap((market) =>
  ['Rough', 'Average', 'Clean', 'XClean'].map((condition) => ({
    label: `bb${market}${condition === 'XClean' ? 'Xclean' : condition}`,
    value: `${market}-${condition}`,
  })),
);

/** The two editions of the Black Book, which differ in their areas and in what these are worth. */
export abstract class BlackBookBase extends OptionBookBase<
  BlackBookVehicle,
  BlackBookOptionRecord
> {
  override readonly conditions = CONDITIONS;
  override readonly marketConditions = MARKET_CONDITIONS;

  protected abstract readonly areaPath: string;
  protected abstract readonly valuationPath: string;

  generateBlackbookTokens(market?: string | null, condition?: string | null): TableTokens {
    return this.tableTokens(market, condition);
  }

  /**
   * Adds up one cell. With base 10000, region 0, chosen options of 500 and mileage -800 the total
   * is 9700. Amounts that the reply lacks count as 0.
   */
  getBlackbookMarketAndConditionPrice(
    market: MarketToken,
    condition: ConditionToken,
    vehicle: BlackBookVehicle,
    options: readonly BlackBookOptionRecord[],
  ): ValueCell {
    const base = vehicle[`base_${market}_${condition}`] ?? 0;
    const region = this.calculateRegionalAdjustment(vehicle, base);
    const regional = base + region;
    // Without a value for this market and condition the options mustn't make up a price by
    // themselves, so the whole cell is 0.
    if (!regional) return { base, region, options: 0, mileage: 0, total: 0 };
    const chosen = sum(
      options.filter((option) => option.isSelected).map(({ amounts }) => amounts[condition] ?? 0),
    );
    const price = regional + chosen;
    // A high reading never costs more than the vehicle is worth.
    const mileage = Math.max(vehicle[`mileage_${market}_${condition}`] ?? 0, -price);
    return { base, region, options: chosen, mileage, total: price + mileage };
  }

  /**
   * No adjustment unless an edition overrides this. The result is an amount to add to the base,
   * not a percentage.
   */
  protected calculateRegionalAdjustment(_vehicle: BlackBookVehicle, _base: number): number {
    return 0;
  }

  /**
   * The area the user saved wins. The dealer's state stands in only when that is null or
   * undefined.
   */
  protected getSelectedArea(): string {
    return this.savedArea ?? this.guidebookService.dealerPlace.state;
  }

  protected getValuation(): Observable<MaterializedView<BlackBookVehicle>> {
    const { convertedOdometer: mileage, gid, vin } = this.guidebookService;
    const params = { mileage, gid, vin: vin || null, state: this.getSelectedArea() || null };
    // Waits for all three and fails if one of them fails. `saved` isn't used in the result, but
    // the options must be loaded before `getOptions` asks for their saved state.
    return forkJoin({
      saved: this.options.load(),
      areas: this.getAreas(),
      reply: this.read<TolvanReply<BlackBookVehicle[]>>(this.valuationPath, params),
    }).pipe(
      map(({ areas, reply }) => {
        // A refused valuation still carries the areas, so the choice of an area isn't lost with
        // it.
        if (reply.status !== 0) return { ...this.failed(), areas };
        const config = reply.data ?? [];
        const selectedVehicle = this.getSelectedVehicle(config);
        return { status: FetchStatus.COMPLETE, config, selectedVehicle, areas };
      }),
    );
  }

  protected getAllMarketAndConditionPrices(
    vehicle: BlackBookVehicle,
    options: readonly BlackBookOptionRecord[],
  ): ValueTables {
    const { markets } = this;
    // Puts the best condition first. `toReversed` copies, which leaves the shared constant in its
    // order.
    const conditions = this.conditions.toReversed();
    const cells = markets.flatMap(({ abbreviation: market }) =>
      conditions.map(({ abbreviation: condition }) => ({
        market,
        condition,
        markets,
        conditions,
        cell: this.getBlackbookMarketAndConditionPrice(
          market as MarketToken,
          condition as ConditionToken,
          vehicle,
          options,
        ),
      })),
    );
    return tabulate(cells, this.valueKeys);
  }

  protected getOptions({ options }: BlackBookVehicle): BlackBookOptionRecord[] {
    return options.map(({ uoc, name, included, amounts }) => {
      // The default applies only when nothing is saved. An option with `included` 1 starts out
      // selected, but a saved false keeps it deselected.
      const { isSelected = included === 1, id: bbOptionId } = this.savedState(uoc);
      return { uoc, name, amounts, bbOptionId, isSelected, isDisabled: false, isPackaged: false };
    });
  }

  protected codeOf({ uoc }: BlackBookOptionRecord): string {
    return uoc;
  }

  /**
   * The names must match those the options service looks up for this book, 'uoc' and 'isSelected'.
   * The id is left out, as that service finds it by the code.
   */
  protected toSavedOption({ name, uoc, isSelected }: BlackBookOptionRecord): SavedOption {
    return { name, uoc, isSelected };
  }

  protected additionalValuesOf(vehicle: BlackBookVehicle): AdditionalValues {
    return {
      msrp: vehicle.msrp,
      equippedRetail: vehicle.equipped_retail,
      loanValue: vehicle.loan_value,
      mileageRangeBegin: vehicle.mileage_range_begin,
      mileageRangeEnd: vehicle.mileage_range_end,
    };
  }

  protected standardEquipmentOf(vehicle: BlackBookVehicle): readonly string[] {
    return vehicle.standard_equipment;
  }

  protected trimKeyOf({ uvc }: BlackBookVehicle): string {
    return uvc;
  }

  protected trimLabelOf({ style }: BlackBookVehicle): string {
    return style;
  }

  protected ymmOf({ model_year, make, model }: BlackBookVehicle): string {
    return joinNonEmpty([model_year, make, model], ' ');
  }

  /**
   * Only the condition counts, in line with the price calculation. An option without an amount for
   * it adds 0.
   */
  protected amountOf({ amounts }: BlackBookOptionRecord, _: object, tokens: TableTokens): number {
    return amounts[tokens.condition as ConditionToken] ?? 0;
  }

  /**
   * A reply without data gives an empty list, so missing areas alone don't make the valuation
   * fail.
   */
  private getAreas(): Observable<MaskedSelectOption[]> {
    return this.read<TolvanReply<Area[]>>(this.areaPath).pipe(
      map(({ data = [] }) => data.map(({ code, name }) => ({ value: code, label: name }))),
    );
  }
}
