/*
 * Describes what a printed guidebook page needs, from the user's choices to the finished layout.
 * Both kinds of layout share the header, vehicle, dealer and notes, and differ in their
 * adjustments and additional values. Code that draws a page checks layoutType first, which tells
 * TypeScript which of the two it has.
 */
import type { LanguageId } from '@app/core/session/model/codes';
import type { MmrAdjustments } from '@app/vehicle/guidebooks/books/mmr.service';
import type { BookName, PrintValue } from '@app/vehicle/guidebooks/model/books';
import type { MmrItem } from '@app/vehicle/guidebooks/model/replies';
import type { ValueCell } from '@app/vehicle/guidebooks/model/value-tables';
import type { Appraisal } from '@app/vehicle/record/model/appraisal';

/** What the user chose to have printed. */
export interface GuidebookPrintOptions {
  selectedBook: BookName;
  /** A market and a condition, or a market alone. */
  selectedCondition: string | null;
  dealerAdjustment: number | null;
  /**
   * A Record without Partial: each print value needs an explicit yes or no.
   */
  includedValues: Readonly<Record<PrintValue, boolean>>;
  notes: string | null;
}

/**
 * Serves as a list at run time and as the source of the fields of DealerInfo, so a name added here
 * is added there too. One that Appraisal doesn't have fails to compile.
 */
export const PRINTED_CONTACTS = [
  'updated',
  'dealer',
  'dealer_address',
  'dealer_contact_phone',
  'contact_name',
  'contact_email',
  'contact_phone',
  'sales_person_name',
  'salesPersonImgUrl',
] as const satisfies (keyof Appraisal)[];

export interface DealerInfo extends Pick<Appraisal, (typeof PRINTED_CONTACTS)[number]> {
  appraisalId?: number | null;
  date?: string | null;
  /**
   * The object itself is required, so a reader can go straight to city and state, though either
   * may be missing.
   */
  location: { city?: string | null; state?: string | null };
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
  /**
   * Always a number, unlike the user's dealerAdjustment: whoever builds the layout has to settle
   * what null becomes.
   */
  dealer: number;
  valuesType: string;
  selectedArea: string;
}

/**
 * Any name may be missing, and a value may be absent even where show is true, so check both before
 * printing.
 */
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
  /**
   * The unit travels along, as the page can't ask the session for it.
   */
  adjustmentInfo: MmrAdjustments & { units: string };
  additionalValuesInfo: MmrHistory;
}

/** All of one printed page, as plain data: it is drawn in a browser of its own. */
export type GuidebookPrintLayout = StandardLayout | MmrLayout;
