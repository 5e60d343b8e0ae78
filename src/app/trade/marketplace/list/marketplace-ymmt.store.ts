/*
 * Supplies the vehicle filters with their choices and ties them to the marketplace grid, working
 * out the years locally.
 */
import { Injectable, inject } from '@angular/core';
import { range } from '@app/core/utils/lists';
import type { YmmtChoice } from '@app/ui/grid/model/vehicle-filters';
import { BaseGridConnectedYmmtStore } from '@app/ui/grid/store/grid-connected-ymmt-store';
import { MarketplaceListGridService } from './marketplace-list-grid.service';

const FIRST_YEAR = 1981;

/** The vehicles that the listings can be narrowed to. */
@Injectable({ providedIn: 'root' })
export class MarketplaceYmmtStore extends BaseGridConnectedYmmtStore {
  protected readonly gridStore = inject(MarketplaceListGridService);

  /**
   * Makes no request despite its name. The years are counted from 1981 with next year as the
   * bound, then reversed to put the newest first.
   */
  override async fetchYearsFromApi(): Promise<YmmtChoice[]> {
    const years = range(FIRST_YEAR, new Date().getFullYear() + 1).map(String);
    return years.reverse().map((year) => ({ id: year, label: year }));
  }
}
