import type { LanguageId } from '@app/core/session/model/codes';
import type { MmrAdjustments } from '@app/vehicle/guidebooks/books/mmr.service';
import type { BookName, PrintValue } from '@app/vehicle/guidebooks/model/books';
import type { MmrItem } from '@app/vehicle/guidebooks/model/replies';
import type { ValueCell } from '@app/vehicle/guidebooks/model/value-tables';

/** What the user chose to have printed. */
export interface GuidebookPrintOptions {
  selectedBook: BookName;
  /** A market and a condition, or a market alone. */
  selectedCondition: string | null;
  dealerAdjustment: number | null;
  includedValues: Readonly<Record<PrintValue, boolean>>;
  notes: string | null;
}

export interface DealerInfo {
  appraisalId?: number | null;
  date?: string | null;
  updated?: string | null;
  location: { city?: string | null; state?: string | null };
  dealer?: string | null;
  dealer_address?: string | null;
  dealer_contact_phone?: string | number | null;
  contact_name?: string | null;
  contact_email?: string | null;
  contact_phone?: string | null;
  sales_person_name?: string | null;
  salesPersonImgUrl?: string | null;
}

export interface VehicleToPrint {
  bookYmm: string;
  bookTrim: string;
  vin?: string | null;
  odometer?: number | null;
  odometerUnits: string;
  coverImageUrl?: string | null;
}

export interface StandardAdjustments extends ValueCell {
  dealer: number;
  valuesType: string;
  selectedArea: string;
}

export type PrintedValues = Partial<Record<string, { show: boolean; value?: number }>>;

export interface MmrHistory {
  historicalAverages?: MmrItem['historicalAverages'];
  projectedAverage?: number;
  estimates?: { retailEstimate?: number; retailLow?: number; retailHigh?: number };
}

interface CommonLayout {
  headerInfo: { logo?: string; name: string };
  vehicleInfo: VehicleToPrint;
  dealerInfo: DealerInfo;
  notes: string | null;
  disclaimer?: string;
  /** The page is drawn where nobody is logged in. */
  language?: LanguageId;
}

interface StandardLayout extends CommonLayout {
  layoutType: 'standard';
  adjustmentInfo: StandardAdjustments;
  standardEquipment: string[];
  selectedOptions: { show: boolean; options: { name: string; amount: number }[] };
  additionalValuesInfo: PrintedValues;
}

interface MmrLayout extends CommonLayout {
  layoutType: 'mmr';
  adjustmentInfo: MmrAdjustments & { units: string };
  additionalValuesInfo: MmrHistory;
}

/** All of one printed page, as plain data: it is drawn in a browser of its own. */
export type GuidebookPrintLayout = StandardLayout | MmrLayout;
