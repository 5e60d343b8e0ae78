/*
 * Carries out the search of a list: a subclass fetches a page and turns each raw entry into a row,
 * and this class joins rows and pager into the response. It also decides what a failed search does
 * to the rows on screen.
 */
import { inject } from '@angular/core';
import { NavService } from '@app/core/navigation/nav.service';
import type { PagedReply } from '@app/core/session/brontide/brontide.service';
import { describeFailure } from '@app/core/session/http/errors';
import { VexaService } from '@app/core/session/vexa/vexa.service';
import { SidebarService } from '@app/shell/sidebar/sidebar.service';
import { MarketplaceAutomationApiService } from '@app/trade/automated-offers/api/marketplace-automation-api.service';
import { BaseListDataService } from '@app/ui/grid/list/base-list-data-service';
import { GridRecord } from '@app/ui/grid/model/record';
import { SearchControls, SearchResponse } from '@app/ui/grid/model/search';
import { NotificationService } from '@app/ui/notifications/notification.service';

/** Base of the lists' searches: a list says what it asks for and makes its rows. */
export abstract class BaseMaListDataService<Raw> extends BaseListDataService {
  protected readonly api = inject(MarketplaceAutomationApiService);
  protected readonly navService = inject(NavService);
  protected readonly sidebarService = inject(SidebarService);
  protected readonly vexaService = inject(VexaService);
  protected readonly notificationService = inject(NotificationService);

  protected abstract fetchPage(controls: SearchControls): Promise<PagedReply<Raw>>;
  protected abstract toRow(raw: Raw): GridRecord;

  /**
   * A rejected fetchPage or an exception in toRow rejects this promise too; nothing is caught
   * here.
   */
  protected override async fetchRecords(controls: SearchControls): Promise<SearchResponse> {
    const { count, results } = await this.fetchPage(controls);
    // The pager is derived from the requested pagination and the count in the reply, not from the
    // number of rows received.
    return {
      records: results.map((raw) => this.toRow(raw)),
      pager: this.updatePagination(controls.pagination, count),
    };
  }

  /** Rows that are there stay. */
  protected override fail(error: unknown): void {
    // Without a response, or with an empty one, there are no rows to keep, so the base class
    // handles the failure.
    if (!this.searchResponse$.value?.records.length) return super.fail(error);
    console.error(this.failureMessage, describeFailure(error));
    // This path bypasses the base handler, so the loading state has to be ended here.
    this.setLoading(false);
    this.notificationService.showError('ui.listNotLoaded');
  }
}
