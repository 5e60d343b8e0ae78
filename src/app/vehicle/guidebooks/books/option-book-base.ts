/*
 * Holds what guidebooks with markets, conditions and options have in common: reading totals,
 * saving option changes and preparing a printout. A subclass supplies the options, the price
 * tables and the labels, and getVehicleInfo combines them into the vehicle info that the public
 * methods read back from packagedValuation. Markets and conditions arrive in various spellings, so
 * lookups go through tableTokens first to get the keys of the tables. A change of options is
 * compared with the saved state, extended by withFollowers, saved, and then followed by a new
 * valuation.
 */
import { inject } from '@angular/core';
import { logError } from '@app/core/session/http/errors';
import { textOfError } from '@app/core/session/http/outcome';
import { NotificationService } from '@app/ui/notifications/notification.service';
import { sameId } from '@app/vehicle/record/model/loose';
import { BOOKS } from '../model/books';
import type {
  AdditionalValues,
  BookEntry,
  GuidebookPrintData,
  OptionRecord,
  OptionsChange,
  PackagedValuation,
  VehicleInfo,
} from '../model/packaged-valuation';
import {
  type ValueCell,
  type ValueKey,
  type ValueTables,
  simplifyToken,
} from '../model/value-tables';
import {
  GuidebookOptionsService,
  type OptionBook,
  type SavedOption,
} from './guidebook-options.service';
import { GuidebookValuationBase, type MaterializedView } from './guidebook-valuation-base';

/** A book with markets, conditions and options: all but the market report of the auctions. */
export abstract class OptionBookBase<
  Vehicle extends object,
  Option extends OptionRecord,
> extends GuidebookValuationBase<Vehicle, VehicleInfo<Vehicle, Option>> {
  /**
   * Names the amounts in each cell of the tables. A subclass that includes "region" here also gets
   * that amount in its printout.
   */
  readonly valueKeys: readonly ValueKey[] = ['base', 'options', 'mileage', 'total'];

  protected readonly options = inject(GuidebookOptionsService);
  private readonly notificationService = inject(NotificationService);

  getTotalAdjustment(market?: string | null, condition?: string | null): number {
    const { vehicleInfo } = this.packagedValuation.value;
    if (!vehicleInfo) return 0;
    const { market: marketToken, condition: conditionToken } = this.tableTokens(market, condition);
    // The equipped retail price has no column in the tables; it comes with the additional values.
    if (marketToken === 'equipretail') return vehicleInfo.additionalValues.equippedRetail ?? 0;
    const total = vehicleInfo.allMarketAdjustedValues[marketToken]?.total ?? {};
    // A condition that the market lacks, or none at all, falls back to the starting condition and
    // finally to 0. A total of 0 that is really in the table stands, since only missing values
    // fall through.
    return (
      total[conditionToken] ??
      total[this.tableTokens(market, this.getStartingCondition()).condition] ??
      0
    );
  }

  override hasConditions(market?: string | null): boolean {
    return BOOKS[this.name].conditionMarkets.includes(this.tableTokens(market).market);
  }

  /**
   * A missing market or condition is left out together with its dash.
   */
  override getMarketConditionDescriptor(market?: string | null, condition?: string | null): string {
    return [this.wordFor(this.marketWords, market), this.wordFor(this.conditionWords, condition)]
      .filter(Boolean)
      .join(' - ');
  }

  /**
   * Reports no problem unless a subclass overrides it.
   */
  zipcodeProblemOf(_valuation: PackagedValuation | null): string | null {
    return null;
  }

  /** All that differ from what is saved count: of several quick clicks, only the last one is named. */
  async updatePackagedViewOptionsChange({ options, lastChange }: OptionsChange): Promise<void> {
    const vehicle = this.view?.selectedVehicle;
    // Without a vehicle there is nothing to compare with, and a read-only appraisal must not be
    // written to.
    if (!vehicle || this.isAppraisalReadOnly) return;
    const { name, isSelected } = lastChange;
    // The options may still show the state before the click, so the last change is applied by name
    // before anything is compared.
    const records = (options as readonly Option[]).map((record) =>
      record.name === name ? { ...record, isSelected } : record,
    );
    // getOptions builds the list anew from the saved state, so an earlier click that is not saved
    // yet still shows up as a difference.
    const before = new Map(
      this.getOptions(vehicle).map((option) => [this.codeOf(option), option.isSelected]),
    );
    const changes = records.filter(
      (record) => record.isSelected !== before.get(this.codeOf(record)),
    );
    // Left as a promise on purpose: save is called at once, with the options to follow. Waiting
    // here first would let the user move to another appraisal before the save begins.
    const all = this.withFollowers(vehicle, records, changes).then((changed) =>
      changed.map((option) => this.toSavedOption(option, vehicle)),
    );
    // A failed save is logged and shown, and the promise then resolves, so the valuation that
    // follows is not stopped by it.
    const saving = this.options.save(this.identifier as OptionBook, all).catch((error: unknown) => {
      logError(error);
      this.notificationService.showError(textOfError(error, 'guidebook.optionNotSaved'));
    });
    await this.revalueAfter(saving);
  }

  /**
   * Takes a pair such as "TradeIn-Average"; without one, the book's first market condition is
   * used. Everything after the first dash belongs to the condition, so a condition may contain
   * dashes itself.
   */
  getPrintInfo(pair = this.marketConditions[0]?.value ?? ''): GuidebookPrintData {
    const { vehicleInfo, bookInfo } = this.packagedValuation.value;
    const [market = '', ...condition] = pair.split('-');
    const tokens = this.tableTokens(market, condition.join('-'));
    const vehicle = vehicleInfo?.selectedVehicle;
    const chosen = vehicleInfo?.availableAndSelectedOptions.filter((each) => each.isSelected) ?? [];
    const area = bookInfo?.formattedAreas.find(({ value }) => value === bookInfo.selectedArea);
    return {
      selectedVehicle: vehicle,
      normalizedYmmt: vehicle
        ? { bookYmm: this.ymmOf(vehicle), bookTrim: this.trimLabelOf(vehicle) }
        : { bookYmm: '', bookTrim: '' },
      selectedOptions: chosen.map((option) => ({
        name: option.name,
        // What the vehicle comes with is in its base value.
        amount: vehicle && !option.isDisabled ? this.amountOf(option, vehicle, tokens) : 0,
      })),
      adjustedValues: this.cellOf(tokens),
      additionalValues: vehicleInfo?.additionalValues ?? {},
      selectedArea: String(area?.label ?? bookInfo?.selectedArea ?? ''),
    };
  }

  /**
   * Used only for wording. A subclass can override this and conditionWords to describe its prices
   * differently without touching the table keys, which come from markets and conditions.
   */
  protected get marketWords(): readonly BookEntry[] {
    return this.markets;
  }

  protected get conditionWords(): readonly BookEntry[] {
    return this.conditions;
  }

  /** The vehicle's options, as they are saved or as the vehicle comes. */
  protected abstract getOptions(vehicle: Vehicle): Option[];
  /**
   * Must give the same code for an option before and after a change, since it is the key by which
   * the two are compared.
   */
  protected abstract codeOf(option: Option): string | number;
  protected abstract toSavedOption(option: Option, vehicle: Vehicle): SavedOption;
  protected abstract getAllMarketAndConditionPrices(
    vehicle: Vehicle,
    options: readonly Option[],
    view: MaterializedView<Vehicle>,
  ): ValueTables;
  protected abstract additionalValuesOf(vehicle: Vehicle): AdditionalValues;
  protected abstract standardEquipmentOf(vehicle: Vehicle): string | readonly string[];
  protected abstract ymmOf(vehicle: Vehicle): string;
  protected abstract amountOf(option: Option, vehicle: Vehicle, tokens: TableTokens): number;

  /** What other options do when these change, beginning with the changes themselves. */
  protected withFollowers(
    _vehicle: Vehicle,
    _records: readonly Option[],
    changes: readonly Option[],
  ): Promise<readonly Option[]> {
    // By default an option affects no other. Whatever an override returns is saved as a whole, so
    // it has to contain the changes too.
    return Promise.resolve(changes);
  }

  protected getVehicleInfo(
    vehicle: Vehicle,
    view: MaterializedView<Vehicle>,
  ): VehicleInfo<Vehicle, Option> {
    // The options come first because the prices include the selected ones.
    const options = this.getOptions(vehicle);
    const tables = this.getAllMarketAndConditionPrices(vehicle, options, view);
    return {
      allVehicles: view.config,
      selectedVehicle: vehicle,
      trims: this.getTrims(view.config),
      selectedTrim: this.trimKeyOf(vehicle),
      allAdjustedValues: tables,
      allMarketAdjustedValues: tables.market,
      allConditionAdjustedValues: tables.condition,
      availableAndSelectedOptions: options,
      standardEquipment: this.standardEquipmentOf(vehicle),
      additionalValues: this.additionalValuesOf(vehicle),
      valueKeys: this.valueKeys,
      messages: view.messages,
    };
  }

  protected tableTokens(market?: string | null, condition?: string | null): TableTokens {
    return {
      market: this.tokenOf(this.markets, market),
      condition: this.tokenOf(this.conditions, condition),
    };
  }

  /**
   * isSelected is undefined where nothing was saved, which leaves the default to the subclass; the
   * id belongs to the saved record.
   */
  protected savedState(code: unknown): { isSelected: boolean | undefined; id?: number } {
    const book = this.identifier as OptionBook;
    return { isSelected: this.options.isSelected(book, code), id: this.options.idOf(book, code) };
  }

  /**
   * A word that matches no entry is still simplified and used as a key, so tokens outside the
   * lists, such as "equipretail", remain usable.
   */
  private tokenOf(entries: readonly BookEntry[], word?: string | null): string {
    return findEntry(entries, word)?.abbreviation ?? simplifyToken(word);
  }

  /** Words that the book's tables lack are shown as the price bar has them. */
  private wordFor(entries: readonly BookEntry[], word?: string | null): string {
    const entry = findEntry(entries, word);
    return entry ? this.translation.translate(entry.label) : (word ?? '');
  }

  private cellOf({ market, condition }: TableTokens): ValueCell {
    const rows = this.packagedValuation.value.vehicleInfo?.allMarketAdjustedValues[market];
    // Without a condition the first column of the market is used. Amounts that are missing count
    // as 0, so a printout gets a full cell even before there are values.
    const column = condition || rows?.order[0]?.abbreviation || '';
    const amount = (key: ValueKey) => rows?.[key]?.[column] ?? 0;
    return {
      base: amount('base'),
      options: amount('options'),
      mileage: amount('mileage'),
      ...(this.valueKeys.includes('region') && { region: amount('region') }),
      total: amount('total'),
    };
  }
}

export interface TableTokens {
  market: string;
  condition: string;
}

/**
 * Keys and values are in simplified form, because findEntry looks them up after simplifying the
 * word.
 */
const SYNONYMS: Readonly<Record<string, string>> = { extraclean: 'xclean' };

/**
 * Matches an entry by its value or its abbreviation, so "Average" and "avg" both find the entry
 * for average.
 */
function findEntry(entries: readonly BookEntry[], word?: string | null): BookEntry | undefined {
  const simple = simplifyToken(word);
  const wanted = SYNONYMS[simple] ?? simple;
  return entries.find(
    ({ value, abbreviation }) => simplifyToken(value) === wanted || sameId(abbreviation, wanted),
  );
}
