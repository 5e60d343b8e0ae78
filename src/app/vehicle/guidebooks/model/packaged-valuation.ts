import type { MaskedSelectOption } from '@app/ui/choices/masked-select.component';
import type { BookId } from '@app/vehicle/record/model/appraisal';
import type { FetchStatus } from './fetch-status';
import type { ValueCell, ValueKey, ValueRows, ValueTables } from './value-tables';

/** A condition or market of a book: names as text keys, and the token of its values in the tables. */
export interface BookEntry {
  label: string;
  /** The book's own word, saved on the appraisal for a condition. */
  value: string;
  short: string;
  abbreviation: string;
}

export interface MarketCondition {
  label: string;
  value: string;
  key?: string;
}

/** What a valuation was made for. */
export interface AppraisalInfo {
  appraisalId: number | null | undefined;
  vin: string;
  gid: number | string | null | undefined;
  odometer: number | null | undefined;
}

export interface BookInfo {
  conditions: readonly BookEntry[];
  markets: readonly BookEntry[];
  formattedConditions: MaskedSelectOption[];
  formattedMarkets: MaskedSelectOption[];
  selectedArea: string;
  formattedAreas: MaskedSelectOption[];
  salesTypes?: readonly BookEntry[];
  salesTypesMap?: Record<string, readonly BookEntry[]>;
  formattedSalesTypes?: MaskedSelectOption[];
  formattedGrades?: MaskedSelectOption[];
}

/** An item of a vehicle that its value depends on. Books add their own codes. */
export interface OptionRecord {
  name: string;
  isSelected: boolean;
  /** The book includes it: it can't be changed. */
  isDisabled: boolean;
  /** It comes and goes with a package. */
  isPackaged: boolean;
}

/** What the editor of the options reports: all of them as they are now, and the one changed last. */
export interface OptionsChange {
  options: readonly OptionRecord[];
  lastChange: OptionRecord;
}

export interface AdditionalValues {
  msrp?: number;
  equippedRetail?: number;
  loanValue?: number;
  baseMileage?: number;
  mileageRangeBegin?: number;
  mileageRangeEnd?: number;
  avgMileage?: number;
}

/** What every book tells of the vehicle that it values. */
export interface ValuedVehicle<Vehicle = object> {
  allVehicles: readonly Vehicle[];
  selectedVehicle: Vehicle;
  trims: MaskedSelectOption[];
  selectedTrim: string | number;
}

export interface VehicleInfo<
  Vehicle = object,
  Option extends OptionRecord = OptionRecord,
> extends ValuedVehicle<Vehicle> {
  allAdjustedValues: ValueTables;
  allMarketAdjustedValues: Record<string, ValueRows>;
  allConditionAdjustedValues: Record<string, ValueRows>;
  availableAndSelectedOptions: Option[];
  standardEquipment: string | readonly string[];
  additionalValues: AdditionalValues;
  valueKeys: readonly ValueKey[];
  messages?: readonly string[];
}

export interface TriggerValues {
  mileage: number | null | undefined;
  color: string | null | undefined;
  grade: number | null | undefined;
}

/** Everything that screens show of one book; empty while no appraisal is open. */
export interface PackagedValuation<Info extends ValuedVehicle = VehicleInfo> {
  book?: string;
  id?: BookId;
  status?: FetchStatus;
  /** No answer came, in place of a refusal: the next request asks again. */
  hasFailed?: boolean;
  appraisalInfo?: AppraisalInfo;
  bookInfo?: BookInfo;
  vehicleInfo?: Info;
  /** Why the book refused, where there is no vehicle. */
  messages?: readonly string[];
  errors?: Readonly<Record<string, true>>;
  triggerValues?: TriggerValues;
}

/** What one printed page shows of a book. */
export interface GuidebookPrintData {
  selectedVehicle: unknown;
  normalizedYmmt: { bookYmm: string; bookTrim: string };
  selectedOptions: { name: string; amount: number }[];
  adjustedValues: ValueCell | object;
  additionalValues: object;
  selectedArea: string;
  headerValues?: { label: string; value: number | null };
  disclaimer?: string;
}
