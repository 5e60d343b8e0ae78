import { Injectable, inject } from '@angular/core';
import { GridConfig } from '@app/ui/grid/model/config';
import { GridStore } from '@app/ui/grid/store/grid-store';
import { LocalMarketCrColumns } from './local-market-cr-columns';
import { LocalMarketGridId } from './local-market-ids';
import { localMarketOptions } from './local-market-options';

/** The plain list of condition reports. */
@Injectable({ providedIn: 'root' })
export class LocalMarketCrGridStore extends GridStore {
  private readonly columns = inject(LocalMarketCrColumns);

  /** A copy of a report holds one page of listings, and is printed as soon as it is laid out. */
  override buildGridConfig({ isCopy }: { isCopy: boolean }): GridConfig {
    return GridConfig.create({
      id: LocalMarketGridId.CONDITION_REPORT,
      columnDefinitions: this.columns.all(this.defaultPhotoCellWidth),
      defaultColumns: this.columns.defaultColumnsByScreenSize(),
      columnSelectors: { dropdownTopArrowPositionFromRight: '22px' },
      defaultSearchControls: { pagination: { pageSize: 50 } },
      options: localMarketOptions({
        resultsMessages: { none: 'noRecordsFoundModifyLocation' },
        controls: { hasColumnSelectors: true, hasBar: false },
        ...(isCopy && { pagination: { isEnabled: false }, table: { isDrawnAtOnce: true } }),
      }),
    });
  }
}
