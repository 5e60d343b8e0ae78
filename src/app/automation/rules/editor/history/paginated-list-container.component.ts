/*
 * Lays out a fixed head, a scrolling body and paging controls around rows that the parent
 * projects. It fetches nothing: page changes and retries go out as events, and the parent answers
 * with new inputs. The list state sits beside the projected rows and doesn't replace them, so rows
 * already there stay while a page loads or fails.
 */
import { Component, input, output } from '@angular/core';
import { ListStateComponent } from '@app/ui/display/list-state.component';
import type { Pager } from '@app/ui/grid/model/search';
import { PagingControlsComponent } from '@app/ui/grid/view/controls/paging-controls.component';
import { flag, flagOr } from '@app/ui/input-transforms';

/** A list whose rows scroll between its head and its pages. */
@Component({
  selector: 'paginated-list-container',
  imports: [ListStateComponent, PagingControlsComponent],
  template: `
    <div class="head"><ng-content select="[tableHeader]" /></div>
    <div class="body">
      <list-state
        [emptyText]="emptyText()"
        [isEmpty]="!pager()?.total"
        [isLoading]="isLoading()"
        [hasFailed]="hasFailed()"
        (retried)="retried.emit()"
      />
      <ng-content select="[tableBody]" />
    </div>
    @if (showPagination() && pager()?.total && pager(); as pager) {
      <paging-controls
        firstLastButtonsEnabled
        [pageSizeSelectionEnabled]="false"
        [pager]="pager"
        [recordCount]="pager.total"
        [isLoading]="isLoading()"
        (onChange)="onPageChange.emit($event)"
      />
    }
  `,
  styles: `
    :host {
      display: flex;
      flex-direction: column;
      height: 100%;
    }

    .head {
      flex: none;
      border-bottom: 1px solid var(--color-iron);
    }

    .body {
      flex: 1;
      overflow: hidden auto;
      min-height: 0;
    }

    paging-controls {
      flex: none;
      border-top: 1px solid var(--color-iron);
    }
  `,
})
export class PaginatedListContainerComponent {
  /**
   * Null, undefined and a total of 0 all mark the list as empty and leave the paging controls out.
   */
  readonly pager = input<Pager | null>();
  readonly isLoading = input(false, { transform: flag });
  readonly hasFailed = input(false, { transform: flag });
  readonly emptyText = input<string>();
  /**
   * Can only take the controls away; a list without a total has none even when this is true.
   */
  readonly showPagination = input(true, { transform: flagOr(true) });

  /**
   * Carries the pager being asked for. The controls keep showing the input until the parent passes
   * another.
   */
  readonly onPageChange = output<Pager>();
  readonly retried = output();
}
