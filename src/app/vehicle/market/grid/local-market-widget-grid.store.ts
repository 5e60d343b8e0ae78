/*
 * Configures the compact market list, which shows cards without header rows, bar or column
 * selectors. It uses the mobile columns on each screen size and lays its own texts and table
 * settings over the options shared by the market lists.
 */
import { Injectable, inject } from '@angular/core';
import { GridConfig } from '@app/ui/grid/model/config';
import { GridStore } from '@app/ui/grid/store/grid-store';
import { LocalMarketGridId } from './local-market-ids';
import { LocalMarketMobileColumns } from './local-market-mobile-columns';
import { localMarketOptions } from './local-market-options';

/** The cards beside an open appraisal. */
@Injectable({ providedIn: 'root' })
export class LocalMarketWidgetGridStore extends GridStore {
  private readonly columns = inject(LocalMarketMobileColumns);

  /**
   * Needs no argument, since nothing here depends on the vehicle. The photo column is defined next
   * to the card, yet the default columns name the card alone.
   */
  override buildGridConfig(): GridConfig {
    return GridConfig.create({
      id: LocalMarketGridId.WIDGET,
      columnDefinitions: [
        this.columns.photo({ width: this.defaultPhotoCellWidth }),
        this.columns.mobileRow(),
      ],
      defaultColumns: this.columns.defaultColumnsByScreenSize(),
      defaultSearchControls: { pagination: { pageSize: 50 } },
      options: localMarketOptions({
        hideSpinner: true,
        // The sentence above the cards tells how many there are.
        resultsMessages: {
          none: 'noRecordsFoundModifyLocation',
          fullSingular: ' ',
          fullPlural: ' ',
        },
        controls: { hasBar: false },
        table: {
          headerRowVisibleMobileLandscape: false,
          headerRowVisibleTablet: false,
          headerRowVisibleDesktop: false,
        },
      }),
    });
  }
}
