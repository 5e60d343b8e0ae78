/*
 * Shows the purchases of the open rule as a paged table with sortable headers. The response, the
 * sorting and the loading flag are read from the rules store as signals, while the service fetches
 * through fetchList and reports whether that failed. Paging, sorting and retrying in the template
 * call turnTo, sortBy and fetch from the base class. The rows are redrawn when the store's
 * purchasesSearchResponse changes, so nothing here holds a copy of the records.
 */
import { Component, inject } from '@angular/core';
import { DateInFormPipe } from '@app/ui/display/date-in-form.pipe';
import { GenericHeaderCellComponent } from '@app/ui/grid/view/table/generic-header-cell.component';
import { RulePurchasesSortKey } from '../../model/codes';
import { PaginatedListContainerComponent } from './paginated-list-container.component';
import { RuleHistoryViewBase } from './rule-history-view.base';
import { RulePurchasesService } from './rule-purchases.service';

@Component({
  selector: 'rule-purchases-view',
  imports: [DateInFormPipe, GenericHeaderCellComponent, PaginatedListContainerComponent],
  template: `
    <paginated-list-container
      [pager]="response().pager"
      emptyText="rulesEngine.purchases.none"
      [isLoading]="isLoading()"
      [hasFailed]="service.hasFailed()"
      (retried)="fetch()"
      (onPageChange)="turnTo($event)"
    >
      <div tableHeader class="row">
        @for (column of columns; track column.key) {
          <generic-header-cell
            isSortable
            [label]="column.label"
            [isSorted]="sorting()?.property === column.key"
            [sortingDirection]="column.hasDirection ? sorting()?.direction : null"
            (onSortChange)="sortBy(column.key)"
          />
        }
      </div>
      <div tableBody>
        @for (purchase of response().records; track purchase.id) {
          <div class="row" data-qa="rule-purchase">
            <span class="date">{{
              purchase.offer_verified_time | dateInForm: 'yyyy-MM-dd h:mm a'
            }}</span>
            <div>
              <span class="line">{{ purchase._ext.yearMakeModel }}</span>
              <span class="line minor">{{ purchase.style }}</span>
            </div>
            <span class="one-line" [title]="purchase.seller_dealer__name">
              {{ purchase.seller_dealer__name }}
            </span>
          </div>
        }
      </div>
    </paginated-list-container>
  `,
  styleUrl: './rule-history-view.scss',
  styles: `
    :host {
      --history-columns: 150px 1fr 170px;
    }

    /* The seller stands under the vehicle there. */
    @media (max-width: 479px) {
      :host {
        --history-columns: 150px 1fr;
      }

      .row > :last-child {
        grid-column: 2;
        padding-top: 0;
      }
    }
  `,
})
export class RulePurchasesViewComponent extends RuleHistoryViewBase {
  protected readonly service = inject(RulePurchasesService);

  /**
   * A key has to equal the property of the stored sorting for its header to be marked as sorted.
   * The vehicle column has hasDirection false, so its header gets null as direction even while the
   * list is sorted by it.
   */
  protected readonly columns = [
    { key: RulePurchasesSortKey.DATE, label: 'common.date', hasDirection: true },
    { key: RulePurchasesSortKey.VEHICLE, label: 'common.vehicle', hasDirection: false },
    { key: RulePurchasesSortKey.USER, label: 'common.from', hasDirection: true },
  ];
  protected readonly response = this.rulesStore.selectSignal(
    (state) => state.purchasesSearchResponse,
  );
  /**
   * Just the first sorting counts. When the list of sortings is empty this is undefined, and no
   * header is marked.
   */
  protected readonly sorting = this.rulesStore.selectSignal(
    (state) => state.purchasesSearchControls.sorting[0],
  );
  /**
   * The same flag that RulePurchasesService names in its fields.
   */
  protected readonly isLoading = this.rulesStore.selectSignal((state) => state.isLoadingPurchases);

  /**
   * The way in which this view fills the base class: the promise carries no records, as those
   * arrive through the store.
   */
  protected fetchList(): Promise<void> {
    return this.service.fetchPurchases();
  }
}
