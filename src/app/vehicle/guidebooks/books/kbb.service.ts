/*
 * Values a vehicle with KBB in two steps: the VIN is decoded into one or more vehicles, then the
 * selected one is sent with its options, mileage and zip code to be priced. The prices are merged
 * into that vehicle, and the tables and option amounts are read from there. Option states come
 * from the saved options, which must be loaded before any request for values is built. A newly
 * entered zip code is held in `tried` until a reply shows whether the book refuses it.
 */
import { Injectable } from '@angular/core';
import type { TolvanReply } from '@app/core/session/tolvan/tolvan.service';
import { joinNonEmpty } from '@app/core/utils/texts';
import { Observable, firstValueFrom, forkJoin, map, of, switchMap } from 'rxjs';
import { BOOKS } from '../model/books';
import { FetchStatus } from '../model/fetch-status';
import type {
  AdditionalValues,
  BookEntry,
  BookInfo,
  GuidebookPrintData,
  OptionRecord,
  PackagedValuation,
} from '../model/packaged-valuation';
import type { KbbPrice, KbbValues, KbbVehicle } from '../model/replies';
import { type ValueTables, simplifyToken, tabulate } from '../model/value-tables';
import type { SavedOption } from './guidebook-options.service';
import type { MaterializedView } from './guidebook-valuation-base';
import {
  KBB_CONDITIONS,
  KBB_MARKETS,
  KBB_MARKET_CONDITIONS,
  KBB_RETAIL_TYPES,
  KBB_SALES_TYPES,
  KBB_VALUES,
  KbbError,
} from './kbb-tables';
import { OptionBookBase, type TableTokens } from './option-book-base';

export interface KbbOptionRecord extends OptionRecord {
  vehicleOptionId: number;
  /**
   * Comes from the saved option, whereas `vehicleOptionId` comes from the book's reply.
   */
  kbbOptionId?: number;
  hasRelationships: boolean;
}

type KbbView = MaterializedView<KbbVehicle>;

interface FinalConfiguration {
  finalConfiguration?: { vehicleOptionIds?: number[] };
}

/** Decodes the VIN first, then has the chosen configuration valued. */
@Injectable({ providedIn: 'root' })
export class KbbService extends OptionBookBase<KbbVehicle, KbbOptionRecord> {
  readonly name = 'kbb';
  readonly guidebookLabel = 'KBB';
  readonly priceLogo = BOOKS.kbb.logo;
  override readonly conditions = KBB_CONDITIONS;
  override readonly markets = KBB_MARKETS;
  override readonly marketConditions = KBB_MARKET_CONDITIONS;
  readonly salesTypes = KBB_SALES_TYPES;
  readonly INVALID_ZIPCODE = KbbError.INVALID_ZIPCODE;
  readonly ZIPCODE_REQUIRED = KbbError.ZIPCODE_REQUIRED;

  /** A zip code that the book hasn't taken: its field shows it, the appraisal goes back to `former`. */
  private tried: { zipcode: string; former: string[] } | null = null;

  constructor() {
    super();
    // Without this, the next appraisal would be valued with the zip code typed for the previous
    // one, because `tried` goes before the saved area.
    this.guidebookService.allGuidebookReset.subscribe(() => (this.tried = null));
  }

  /**
   * Adds the name of the value set to the tokens: `tradein` becomes `TradeIn`, `auction` becomes
   * `Auction`, and any other market counts as `Retail`.
   */
  generateKbbTokens(market?: string | null, condition?: string | null) {
    const tokens = this.tableTokens(market, condition);
    const valueSets: Record<string, string> = { tradein: 'TradeIn', auction: 'Auction' };
    return { ...tokens, valueSet: valueSets[tokens.market] ?? 'Retail' };
  }

  /**
   * Gives the translation key of the message to show, or null. A refused code goes before a
   * missing one if both are reported.
   */
  override zipcodeProblemOf(valuation: PackagedValuation | null): string | null {
    const { errors } = valuation ?? {};
    if (errors?.[this.INVALID_ZIPCODE]) return 'guidebook.zipcodeRefused';
    return errors?.[this.ZIPCODE_REQUIRED] ? 'guidebook.enterZipcode' : null;
  }

  override updatePackagedViewAreaChange(zipcode: string): void {
    const { savedArea } = this;
    // `former` is fixed at the first attempt and carried through later ones. With A saved, trying
    // B and then C still leaves A to go back to; with nothing saved it is an empty list. This is
    // worked out before the base class handles the change, so that the saved area is still the old
    // one.
    this.tried = { zipcode, former: this.tried?.former ?? (savedArea ? [savedArea] : []) };
    super.updatePackagedViewAreaChange(zipcode);
  }

  override getDisclaimer(): string {
    return this.translation.translate('kbbDisclaimer');
  }

  override getPrintInfo(pair?: string): GuidebookPrintData {
    return { ...super.getPrintInfo(pair), disclaimer: this.getDisclaimer() };
  }

  protected getValuation(): Observable<KbbView> {
    const { vin } = this.guidebookService;
    // The book knows vehicles by their VIN alone.
    if (!vin) return of(this.failed());
    // The VIN becomes one segment of the path, so characters such as a slash have to be encoded.
    const path = `idws/vehicle/vin/id/${encodeURIComponent(vin)}`;
    // Both run side by side, and the next step waits for both. The result of `saved` isn't used by
    // name, but `getOptions` reads the saved states right afterwards and would otherwise fall back
    // on the book's defaults.
    return forkJoin({
      saved: this.options.load(),
      reply: this.read<TolvanReply<{ vinResults?: KbbVehicle[]; errors?: unknown }>>(path),
    }).pipe(
      switchMap(({ reply: { status, data } }) => {
        const config = data?.vinResults ?? [];
        const vehicle = this.getSelectedVehicle(config);
        // An error in the reply and a VIN that yields no vehicle end alike in a failed view, and
        // no values are asked for.
        if (status !== 0 || data?.errors || !vehicle) return of(this.failed());
        // The status is provisional: `fetchKbbVehicleValues` replaces it once the values arrive.
        const view: KbbView = { status: FetchStatus.FETCHING, config, areas: [] };
        return this.fetchKbbVehicleValues(vehicle, view);
      }),
    );
  }

  /**
   * The vehicle was already decoded, so choosing another one needs just the second request.
   */
  protected override getNewVehicleValues(vehicle: KbbVehicle, view: KbbView): Observable<KbbView> {
    return this.fetchKbbVehicleValues(vehicle, view);
  }

  /**
   * A code under trial goes first, even after a refusal, then the saved one, then the
   * dealership's.
   */
  protected getSelectedArea(): string {
    return this.tried?.zipcode ?? this.savedArea ?? this.guidebookService.dealerPlace.postalCode;
  }

  protected override getBookInfo(view: KbbView): BookInfo {
    return {
      ...super.getBookInfo(view),
      salesTypes: this.salesTypes,
      salesTypesMap: { retail: KBB_RETAIL_TYPES },
      formattedSalesTypes: this.salesTypes.map(({ value, label }) => this.choice(value, label)),
    };
  }

  /**
   * The retail words are recognised as tokens here although `markets` leaves them out;
   * `conditionWords` does the same for the retail prices.
   */
  protected override get marketWords(): readonly BookEntry[] {
    return [...KBB_MARKETS, ...KBB_SALES_TYPES];
  }

  protected override get conditionWords(): readonly BookEntry[] {
    return [...KBB_CONDITIONS, ...KBB_RETAIL_TYPES];
  }

  /**
   * Turns the flat list of prices into tables by way of `KBB_VALUES`: the price whose key is
   * `tradeinvaluegood` lands under market `tradein` and condition `good`. A price that the reply
   * lacks fills its cell with zeros.
   */
  protected getAllMarketAndConditionPrices(vehicle: KbbVehicle): ValueTables {
    const cells = KBB_VALUES.map(({ key, ...place }) => {
      const price = priceOf(vehicle, key);
      const cell = {
        base: price?.baseValue ?? 0,
        options: price?.optionValue ?? 0,
        mileage: price?.mileageValue ?? 0,
        total: price?.configuredValue ?? 0,
      };
      return { ...place, cell };
    });
    return tabulate(cells, this.valueKeys);
  }

  protected getOptions({ vehicleOptions }: KbbVehicle): KbbOptionRecord[] {
    return vehicleOptions.map((option) => {
      const { vehicleOptionId, optionName: name, hasRelationships } = option;
      // The saved state wins over the book's default, and because of `??` a saved false counts
      // too: a typical option that the user removed stays removed.
      const saved = this.savedState(vehicleOptionId);
      return {
        name,
        vehicleOptionId,
        hasRelationships,
        kbbOptionId: saved.id,
        isSelected: saved.isSelected ?? (option.isVinDecoded || option.isTypical),
        isDisabled: false,
        isPackaged: false,
      };
    });
  }

  /** Some options require others or exclude them: the book answers with the whole configuration. */
  protected override async withFollowers(
    vehicle: KbbVehicle,
    records: readonly KbbOptionRecord[],
    changes: readonly KbbOptionRecord[],
  ): Promise<readonly KbbOptionRecord[]> {
    const related = changes.filter(({ hasRelationships }) => hasRelationships);
    // Changes without relationships can't pull in other options, so the request is spared.
    if (!related.length) return changes;
    const requested = records.filter((each) => each.isSelected).map((each) => each.vehicleOptionId);
    // The actions are numbered from 1 in the order of the changes, next to the list of options
    // that are selected in `records`.
    const body = {
      vehicleId: vehicle.vehicleId,
      vehicleOptionIds: requested,
      action: related.map(({ vehicleOptionId, isSelected }, index) => ({
        Sequence: index + 1,
        VehicleOptionId: vehicleOptionId,
        Action: isSelected ? 'selected' : 'deselected',
      })),
    };
    const { status, data } = await firstValueFrom(
      this.post<TolvanReply<FinalConfiguration>>('idws/vehicle/configuration', body),
    );
    // Rejects the promise, so no half-applied set of options is returned to the caller.
    if (status !== 0) throw new Error('The configuration was refused');
    const final = new Set(data?.finalConfiguration?.vehicleOptionIds);
    // Each option whose state differs from the book's answer is flipped. With 1 selected and 2
    // not, an answer of just 2 gives two followers: 1 deselected and 2 selected.
    const followers = records
      .filter((each) => each.isSelected !== final.has(each.vehicleOptionId))
      .map((each) => ({ ...each, isSelected: !each.isSelected }));
    return [...changes, ...followers];
  }

  protected codeOf({ vehicleOptionId }: KbbOptionRecord): number {
    return vehicleOptionId;
  }

  /**
   * The capitalised names are those of the saved record, so they are set by renaming in the
   * destructuring.
   */
  protected toSavedOption(option: KbbOptionRecord, { vehicleId }: KbbVehicle): SavedOption {
    const { name: DisplayName, isSelected: IsSelected, vehicleOptionId: VehicleOptionId } = option;
    return { vehicleId, DisplayName, IsSelected, VehicleOptionId };
  }

  protected additionalValuesOf({ baseMileage }: KbbVehicle): AdditionalValues {
    return { baseMileage };
  }

  protected standardEquipmentOf({ standardEquipment }: KbbVehicle): string {
    return standardEquipment;
  }

  protected trimKeyOf({ vehicleId }: KbbVehicle): number {
    return vehicleId;
  }

  protected trimLabelOf({ trimName }: KbbVehicle): string {
    return trimName;
  }

  protected ymmOf({ yearName, makeName, modelName }: KbbVehicle): string {
    return joinNonEmpty([yearName, makeName, modelName], ' ');
  }

  /**
   * Finds the price for the market and condition, then the share this option has in it. An option
   * without an amount counts as 0.
   */
  protected amountOf(
    { vehicleOptionId }: KbbOptionRecord,
    vehicle: KbbVehicle,
    { market, condition }: TableTokens,
  ): number {
    const place = KBB_VALUES.find((each) => each.market === market && each.condition === condition);
    return priceOf(vehicle, place?.key)?.optionAmounts[vehicleOptionId] ?? 0;
  }

  /**
   * On a refusal `tried` stays, and the former area is written back to the appraisal. Any other
   * outcome drops `tried`, after which the saved area counts again.
   */
  private settleZipcode(isRefused: boolean): void {
    const { tried } = this;
    if (!isRefused) this.tried = null;
    else if (tried) this.guidebookService.saveChoice(this.identifier, { area: tried.former });
  }

  private fetchKbbVehicleValues(vehicle: KbbVehicle, view: KbbView): Observable<KbbView> {
    // The selection is rebuilt from the saved states, so a changed option must be recorded there
    // before this runs.
    const chosen = this.getOptions(vehicle).filter(({ isSelected }) => isSelected);
    const body = {
      configuration: {
        vehicleId: vehicle.vehicleId,
        vehicleOptionIds: chosen.map(({ vehicleOptionId }) => vehicleOptionId),
      },
      mileage: this.guidebookService.convertedOdometer,
      zipCode: this.getSelectedArea(),
    };
    return this.post<TolvanReply<KbbValues>>('idws/vehicle/values', body).pipe(
      map(({ status, data }): KbbView => {
        // The errors are split off so that they don't end up among the fields of the vehicle
        // below.
        const { errors, ...values } = data ?? {};
        // A missing vehicle id is no message for the user, so it is left out of the texts and
        // codes; the status still becomes an error, as that looks at the unfiltered list.
        const shown = (errors ?? []).filter(({ code }) => code !== KbbError.VEHICLEID_REQUIRED);
        // Settled before the view is handed on, so that whoever then reads the selected area gets
        // the outcome of this reply.
        this.settleZipcode(shown.some(({ code }) => code === KbbError.INVALID_ZIPCODE));
        // Values from the reply replace fields of the same name on the vehicle. The error codes
        // become keys set to true, the form in which `zipcodeProblemOf` looks them up.
        return {
          ...view,
          status: status !== 0 || errors ? FetchStatus.ERROR : FetchStatus.COMPLETE,
          selectedVehicle: { ...vehicle, ...values },
          messages: shown.map(({ message }) => message),
          errors: Object.fromEntries(shown.map(({ code }) => [code, true as const])),
        };
      }),
    );
  }
}

/**
 * The displayed name of the price type is simplified before the comparison, so the keys in the
 * tables must be written in that simplified form.
 */
const priceOf = ({ prices }: KbbVehicle, key: string | undefined): KbbPrice | undefined =>
  prices?.find(({ priceTypeDisplay }) => simplifyToken(priceTypeDisplay) === key);
