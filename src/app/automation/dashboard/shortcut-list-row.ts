/*
 * Turns a raw offer into the flat record of a short list and defines the columns for selling and
 * for buying. A column id is also a key of the row and of its highlights, so one id finds both a
 * cell and its mark.
 */
import { dollarDisplay, numberDisplay } from '@app/core/utils/numbers';
import { joinNonEmpty } from '@app/core/utils/texts';
import type { ShortcutOffer } from '@app/trade/automated-offers/api/replies';

type Column = 'vin' | 'doi' | 'odometer' | 'offer' | 'profit' | 'rule';

/** An offer as a short list shows it. */
export interface ShortcutListRow extends Record<Column, string | null> {
  details: string;
  vin: string;
  highlights: Partial<Record<Column, boolean>>;
  /** Seconds left. */
  expires: number | null;
}

export interface ShortcutListColumn {
  id: Column;
  label: string;
  isFigure: boolean;
  /** What is notable in a sale may be the opposite in a purchase. */
  hasMarks?: boolean;
}

/**
 * The name serves only the label: 'odo' gives the key ending in shortcutList.odo, while the id
 * stays 'odometer'.
 */
const column = (id: Column, name: string, isFigure = true): ShortcutListColumn => ({
  id,
  label: id === 'vin' ? 'vin' : `marketplaceAutomation.dashboard.shortcutList.${name}`,
  isFigure,
});

const vin = column('vin', 'vin', false);
const offer = column('offer', 'offer');

/**
 * The spread copies the offer column before marks are added, so the object shared with the buying
 * columns stays unmarked.
 */
export const SELLING_COLUMNS = [
  vin,
  ...[column('doi', 'doi'), offer, column('profit', 'profit')].map((figure) => ({
    ...figure,
    hasMarks: true,
  })),
];
export const BUYING_COLUMNS = [
  vin,
  column('odometer', 'odo'),
  offer,
  column('rule', 'rule', false),
];

/**
 * Missing highlights become an empty object, so a lookup by column id gives undefined instead of
 * throwing.
 */
export const toShortcutListRow = (raw: ShortcutOffer): ShortcutListRow => ({
  details: joinNonEmpty([raw.year, raw.make, raw.model, raw.style], ' '),
  vin: raw.vin,
  doi: numberDisplay(raw.inventory_days, 0),
  odometer: numberDisplay(raw.odometer, 0),
  offer: dollarDisplay(raw.offer_price, 0),
  profit: dollarDisplay(raw.profit, 0),
  rule: raw.rule?.title ?? null,
  highlights: raw.highlights ?? {},
  expires: raw.seconds_remaining,
});
