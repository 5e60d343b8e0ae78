/*
 * Gives a page with one grid its data service, store and translations, and mirrors some of the
 * service's state in plain fields. `recordsLoading` follows the service only once
 * `subscribeToRecordsLoading` has been called, and `searchResponse` changes through
 * `onRecordsUpdated`.
 */
import { Directive, inject } from '@angular/core';
import { BaseComponent } from '@app/core/base/base-component';
import { TranslationService } from '@app/core/translation/translation.service';
import { GridHeightCalcSelectors } from '../model/config';
import { SearchResponse } from '../model/search';
import { GridStore } from '../store/grid-store';
import { BaseListDataService } from './base-list-data-service';

/** Base of the pages that place one grid, whose services they name with `provideGrid`. */
@Directive()
export abstract class BaseListComponent<
  Store extends GridStore = GridStore,
  Service extends BaseListDataService = BaseListDataService,
> extends BaseComponent {
  /**
   * The cast is unchecked: `Service` must fit the class that the page's providers put behind
   * `BaseListDataService`.
   */
  protected readonly dataService = inject(BaseListDataService) as Service;
  protected readonly gridStore = inject(GridStore) as Store;
  protected readonly translateService = inject(TranslationService);
  protected readonly GridHeightCalcSelectors = GridHeightCalcSelectors;
  protected readonly defaultPhotoCellWidth = '51px';

  recordsLoading = false;
  didInit = false;
  searchResponse: SearchResponse | null = null;

  subscribeToRecordsLoading(): void {
    this.takeUntilDestroyed(this.skipOne(this.dataService.loading$)).subscribe((isLoading) => {
      this.recordsLoading = isLoading;
      this.redraw();
    });
  }

  onRecordsUpdated(response: SearchResponse): void {
    this.searchResponse = response;
  }

  translate(key: string): string {
    return this.translateService.translate(key);
  }

  /** Empties the list; the next visit starts without records too. */
  clearDataServiceRecords(): void {
    // Two emissions, and their order counts: subscribers get a blank response first, then null,
    // which is the value that stays for whoever subscribes later.
    this.dataService.setSearchResponse(SearchResponse.create());
    this.dataService.clearRecords();
  }
}
