/*
 * Turns a price point from the server into the flat row that the grid shows. Raw fields that are
 * absent become null, and some values get a display text beside the raw one, such as '$9,000'
 * beside 9000. Columns and cell components read the fields by these names.
 */
import { EMPTY_VALUE_DASHES } from '@app/core/common/constants';
import { shortDateDisplay } from '@app/core/utils/dates';
import { type DistanceUnit, dollarDisplay, numberWithUnits } from '@app/core/utils/numbers';
import type { PricePoint } from '../model/replies';

export interface TradeRecord {
  year: number | null;
  make: string | null;
  model: string | null;
  style: string | null;
  engine: string | null;
  odometer: number | null;
  odometerDisplay: string | null;
  date: string | null;
  exteriorColor: string | null;
  value: number | null;
  valueDisplay: string | null;
  rawOptions: string | null;
  options: string[];
  optionsDisplay: string | null;
  conditionValue: number | null;
  carfaxIcon: string | null;
  /**
   * 1 as soon as vhr_damage is above zero; a missing figure counts as zero.
   */
  badVhr: 0 | 1;
}

export function createTradeRecord(point: PricePoint, unit: DistanceUnit): TradeRecord {
  // 'Navigation , Towing' becomes ['Navigation', 'Towing']. Without options the list holds one
  // empty string, and the joined text is empty.
  const options = (point.options ?? '').split(',').map((name) => name.trim());
  return {
    year: point.year ?? null,
    make: point.make ?? null,
    model: point.model ?? null,
    style: point.body ?? null,
    engine: point.engtype ?? null,
    odometer: point.mileage ?? null,
    odometerDisplay: numberWithUnits(point.mileage, ` ${unit}`) || EMPTY_VALUE_DASHES,
    date: shortDateDisplay(point.date),
    exteriorColor: point.color ?? null,
    value: point.market ?? null,
    valueDisplay: dollarDisplay(point.market),
    rawOptions: point.options ?? null,
    options,
    optionsDisplay: options.join(', '),
    conditionValue: point.vhr_damage ?? null,
    carfaxIcon: point.carfax_icon ?? null,
    badVhr: (point.vhr_damage ?? 0) > 0 ? 1 : 0,
  };
}
