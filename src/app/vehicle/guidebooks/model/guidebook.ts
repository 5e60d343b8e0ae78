import type { Observable } from 'rxjs';
import type { BookName } from './books';
import type { FetchStatus } from './fetch-status';
import type {
  BookEntry,
  GuidebookPrintData,
  MarketCondition,
  OptionsChange,
  PackagedValuation,
  ValuedVehicle,
  VehicleInfo,
} from './packaged-valuation';

/** What screens ask of a book, whichever it is. */
export interface Guidebook<Info extends ValuedVehicle = ValuedVehicle> {
  readonly name: BookName;
  readonly conditions: readonly BookEntry[];
  readonly marketConditions: readonly MarketCondition[];
  readonly isAppraisalReadOnly: boolean;
  readonly packagedValuation: Observable<PackagedValuation<Info>>;
  readonly displayableStatii: readonly (FetchStatus | undefined)[];

  requestValues(): void;
  requestNewTrimSave(trim: string | number | null | undefined): void;
  updatePackagedViewSelectedVehicle(trim: string): void;
  updatePackagedViewAreaChange(area: string): void;

  getBookCondition(): string | null;
  getStartingCondition(): string;
  saveCondition(condition: string): void;
  getDefaultMarketObject(): BookEntry | undefined;
  /** The market's values differ by the condition of the vehicle. */
  hasConditions(market?: string | null): boolean;
  getMarketConditionDescriptor(market?: string | null, condition?: string | null): string;
  /** What a slot of the price bar shows. */
  getTotalAdjustment(market?: string | null, condition?: string | null): number;
  getDisclaimer(): string;

  hasError(): boolean;
  getPrintData(condition?: string): Observable<GuidebookPrintData>;
}

/** A book with markets, conditions and options: all but the market report of the auctions. */
export interface TableGuidebook extends Guidebook<VehicleInfo> {
  updatePackagedViewOptionsChange(change: OptionsChange): Promise<void>;
  /** The key of a text that says so, where the zip code keeps the book from answering. */
  zipcodeProblemOf(valuation: PackagedValuation | null): string | null;
}
