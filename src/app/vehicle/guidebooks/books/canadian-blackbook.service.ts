/*
 * Sets up the Canadian edition, with provinces as areas and its own order of markets and value
 * rows. Unlike the other edition it adjusts the base by a percentage for the region.
 */
import { Injectable } from '@angular/core';
import { BOOKS } from '../model/books';
import type { BlackBookVehicle } from '../model/replies';
import type { ValueKey } from '../model/value-tables';
import { BlackBookBase, RETAIL, TRADE_IN, WHOLESALE } from './black-book-base';

@Injectable({ providedIn: 'root' })
export class CanadianBlackbookService extends BlackBookBase {
  readonly name = 'canadian-black-book';
  readonly guidebookLabel = 'Blackbook Canada';
  readonly logo = BOOKS['canadian-black-book'].logo;
  override readonly markets = [RETAIL, TRADE_IN, WHOLESALE];
  override readonly valueKeys: readonly ValueKey[] = [
    'base',
    'options',
    'mileage',
    'region',
    'total',
  ];
  protected readonly areaPath = 'blackbook/provinces';
  protected readonly valuationPath = 'blackbook/valuations/canada';

  protected override calculateRegionalAdjustment(
    { region_percent = 0 }: BlackBookVehicle,
    base: number,
  ): number {
    // Rounds to whole units: 20000 at -3 percent gives -600. A missing percentage counts as 0.
    return Math.round((base * region_percent) / 100);
  }
}
