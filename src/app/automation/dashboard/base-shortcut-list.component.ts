import { Directive, inject, signal } from '@angular/core';
import { BaseComponent } from '@app/core/base/base-component';
import { MarketplaceAutomationListId } from '@app/core/common/list-ids';
import { NavService } from '@app/core/navigation/nav.service';
import { describeFailure } from '@app/core/session/http/errors';
import { InventoryResetService } from '@app/inventory/workflow/inventory-reset.service';
import { Observable } from 'rxjs';
import { ALL_OFFERS } from '../lists/list-query';

export type ShortcutListType = 'SELLERS' | 'BUYERS' | 'PROSPECTS';

/** The lists of offers that the short ones are taken from. */
const SOURCES: Partial<Record<ShortcutListType, MarketplaceAutomationListId>> = {
  SELLERS: MarketplaceAutomationListId.SELLING,
  BUYERS: MarketplaceAutomationListId.BUYING,
};

/** Base of the dashboard's short lists. Each is fetched once for a visit. */
@Directive()
export abstract class BaseShortcutListComponent<Raw, Row> extends BaseComponent {
  protected abstract readonly listType: ShortcutListType;

  protected readonly list = signal<Row[]>([]);
  protected readonly loading = signal(false);
  protected readonly hasFailed = signal(false);

  protected readonly navService = inject(NavService);
  private readonly inventoryReset = inject(InventoryResetService);

  /** Loads the list once more. */
  protected retry = (): void => undefined;

  protected load(replies$: Observable<Raw[]>, toRow: (raw: Raw) => Row): void {
    this.retry = () => this.load(replies$, toRow);
    this.hasFailed.set(false);
    this.loading.set(true);
    this.takeUntilDestroyed(replies$).subscribe({
      next: (records) => {
        this.list.set(records.map(toRow));
        this.loading.set(false);
      },
      error: (error) => {
        console.error('Error fetching a list of the automation dashboard', describeFailure(error));
        this.hasFailed.set(true);
        this.loading.set(false);
      },
    });
  }

  /** Offers open by VIN, prospects by the id of their appraisal. */
  protected handleRowClick(id: string | number): void {
    this.inventoryReset.reset();
    const open = {
      SELLERS: () => this.navService.goToMASellingInventoryDetailFromDashboard(String(id)),
      BUYERS: () => this.navService.goToMABuyingInventoryDetailFromDashboard(String(id)),
      PROSPECTS: () => this.navService.goToAppraisalDetail(id),
    };
    void open[this.listType]();
  }

  protected get source(): MarketplaceAutomationListId | undefined {
    return SOURCES[this.listType];
  }

  protected handleSourceClick(): void {
    if (this.source) void this.navService.goToMarketplaceAutomationList(this.source, ALL_OFFERS);
  }
}
