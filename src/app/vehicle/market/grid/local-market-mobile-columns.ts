/*
 * Reduces the market columns to a single card column, with no column selectors to choose from.
 */
import { Injectable } from '@angular/core';
import { BaseLocalMarketColumns } from './base-local-market-columns';
import { LocalMarketColumnId as Id } from './local-market-ids';

/** The widget shows one card for each vehicle, on every screen. */
@Injectable({ providedIn: 'root' })
export class LocalMarketMobileColumns extends BaseLocalMarketColumns {
  override standardColumnSelectors(): string[][] {
    return [[], [], []];
  }

  override specialColumnSelectors(): string[][] {
    return [[]];
  }

  override defaultColumnsByScreenSize() {
    // Builds a new array for each screen size, so that changing one can't alter the others.
    const cards = () => [Id.MOBILE_ROW];
    return { desktop: cards(), tablet: cards(), mobile: cards() };
  }
}
