/*
 * Picks what to show from its flags, in a fixed order. Loading wins over everything and shows the
 * spinner, or nothing if that is hidden; once loading is over, a list with records draws nothing
 * here. An empty list gets its own named component if there is one and nothing has failed,
 * otherwise the standard list-state with its message.
 */
import { Component, input, output } from '@angular/core';
import { ListStateComponent } from '@app/ui/display/list-state.component';
import { SimpleSpinnerComponent } from '@app/ui/display/simple-spinner.component';
import { flag, or } from '@app/ui/input-transforms';
import type { UiText } from '@app/ui/ui-text';
import { ListsDynamicRendererComponent } from './lists-dynamic-renderer.component';

/** What stands in the place of records: a spinner, or why there are none. */
@Component({
  selector: 'grid-loading-or-no-results',
  imports: [ListStateComponent, ListsDynamicRendererComponent, SimpleSpinnerComponent],
  template: `
    @if (recordsLoading()) {
      @if (!hideSpinner()) {
        <simple-spinner class="spinner" hasOverlay [diameter]="41" />
      }
    } @else if (!hasRecords()) {
      @if (!hasFailed() && customNoResultsComponentName(); as name) {
        <list-state [isFiltered]="isFiltered()" [hiddenFilters]="hiddenFilters()">
          <lists-dynamic-renderer [componentName]="name" />
        </list-state>
      } @else {
        <list-state
          [hasFailed]="hasFailed()"
          [emptyText]="noResultsMessage()"
          [filteredText]="noResultsMessage()"
          [isFiltered]="isFiltered()"
          [hiddenFilters]="hiddenFilters()"
          (retried)="retried.emit()"
        />
      }
    }
  `,
  styles: `
    :host {
      display: block;
    }

    /* Quick answers come without a flash of the spinner. */
    .spinner {
      animation: appear 150ms 250ms both;
    }

    @keyframes appear {
      from {
        opacity: 0;
      }
    }
  `,
})
export class GridLoadingOrNoResultsComponent {
  readonly recordsLoading = input(false, { transform: flag });
  /**
   * Hides only the spinner: while records load, the empty state stays away as well.
   */
  readonly hideSpinner = input(false, { transform: flag });
  readonly hasRecords = input(false, { transform: flag });
  /**
   * Outranks the custom component, since only the standard branch is given the failure and passes
   * on retried.
   */
  readonly hasFailed = input(false, { transform: flag });
  readonly isFiltered = input(false, { transform: flag });
  readonly hiddenFilters = input([], { transform: or<readonly UiText[]>([]) });
  /**
   * Serves as both the empty and the filtered text, but isn't used with a custom component.
   */
  readonly noResultsMessage = input<string | null>();
  readonly customNoResultsComponentName = input<string | null>();

  readonly retried = output();
}
