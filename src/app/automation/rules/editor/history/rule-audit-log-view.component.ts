/*
 * Shows the open rule's audit log as a sortable, paged list with date, author and changes. The
 * rows, controls and loading flag come from the rules' state, while the failure flag comes from
 * the service. Sorting, paging and retrying go through the base class, which hands them to the
 * service and swallows rejections, because the list displays the failure itself.
 */
import { Component, inject } from '@angular/core';
import { TranslationComponent } from '@app/core/translation/translation.component';
import { DateInFormPipe } from '@app/ui/display/date-in-form.pipe';
import { GenericHeaderCellComponent } from '@app/ui/grid/view/table/generic-header-cell.component';
import { LogEntrySortKey } from '../../model/codes';
import { PaginatedListContainerComponent } from './paginated-list-container.component';
import { RuleHistoryViewBase } from './rule-history-view.base';
import { RulesAuditService } from './rules-audit.service';

/**
 * The column widths are a custom property, so the head and the rows share them. Up to 479 px the
 * changes drop to a line of their own and lose their heading.
 */
@Component({
  selector: 'rule-audit-log-view',
  imports: [
    DateInFormPipe,
    GenericHeaderCellComponent,
    PaginatedListContainerComponent,
    TranslationComponent,
  ],
  template: `
    <paginated-list-container
      [pager]="controls().pagination"
      emptyText="rulesEngine.auditLog.none"
      [isLoading]="isLoading()"
      [hasFailed]="service.hasFailed()"
      (retried)="fetch()"
      (onPageChange)="turnTo($event)"
      (dblclick)="log('logEntries', entries())"
    >
      <div tableHeader class="row">
        <generic-header-cell
          label="rulesEngine.auditLog.columns.date"
          isSortable
          [isSorted]="controls().sorting[0]?.property === SortKey.CREATED"
          [sortingDirection]="controls().sorting[0]?.direction"
          (onSortChange)="sortBy(SortKey.CREATED)"
        />
        <generic-header-cell label="rulesEngine.auditLog.columns.user" />
        <generic-header-cell class="changes-head" label="rulesEngine.auditLog.columns.action" />
      </div>
      <div tableBody>
        @for (entry of entries(); track entry.id) {
          <div class="row" data-qa="rule-log-entry">
            <span class="date">{{ entry.modified | dateInForm: 'yyyy-MM-dd h:mm a' }}</span>
            <span class="one-line" [title]="entry._ext.authorFirstLast">
              {{ entry._ext.authorFirstLast }}
            </span>
            <div class="changes">
              @for (change of entry._ext.changeDisplays; track $index) {
                <translation class="line" [t]="change" />
              }
            </div>
          </div>
        }
      </div>
    </paginated-list-container>
  `,
  styleUrl: './rule-history-view.scss',
  styles: `
    :host {
      --history-columns: 150px 120px 1fr;
    }

    /* No room for a third column. */
    @media (max-width: 479px) {
      :host {
        --history-columns: 150px 1fr;
      }

      .changes {
        grid-column: 1 / -1;
        padding-top: 0;
      }

      .changes-head {
        display: none;
      }
    }
  `,
})
export class RuleAuditLogViewComponent extends RuleHistoryViewBase {
  /**
   * The base class declares this abstract and first uses it in ngOnInit, because a subclass field
   * isn't set yet while the base constructor runs.
   */
  protected readonly service = inject(RulesAuditService);

  protected readonly SortKey = LogEntrySortKey;
  /**
   * The header reads the first sort instruction only, and an empty sorting leaves the date column
   * unmarked.
   */
  protected readonly controls = this.rulesStore.selectSignal(
    (state) => state.auditLogSearchControls,
  );
  /**
   * Rows are tracked by entry id, so entries that remain after a refetch keep their elements.
   */
  protected readonly entries = this.rulesStore.selectSignal(
    (state) => state.logEntriesSearchResponse.records,
  );
  protected readonly isLoading = this.rulesStore.selectSignal((state) => state.isLoadingAuditLog);

  /**
   * The base call has to stay: it reverts unsaved edits and fetches once a rule is selected. The
   * trigger adds the fetches after that.
   */
  override ngOnInit(): void {
    super.ngOnInit();
    this.takeUntilDestroyed(this.service.auditLogFetchTrigger$).subscribe(() => this.fetch());
  }

  /**
   * Returns the promise so that the base class can catch its rejection; dropping it would leave
   * the rejection unhandled.
   */
  protected fetchList(): Promise<void> {
    return this.service.fetchAuditLog();
  }
}
