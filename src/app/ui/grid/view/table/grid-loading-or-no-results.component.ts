import { Component, input, output } from '@angular/core';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import { TextButtonComponent } from '@app/ui/buttons/text-button.component';
import { SimpleSpinnerComponent } from '@app/ui/display/simple-spinner.component';
import { flag } from '@app/ui/input-transforms';
import { ListsDynamicRendererComponent } from './lists-dynamic-renderer.component';
import { NoResultsIndicatorComponent } from './no-results-indicator.component';

/** What stands in the place of records: a spinner, or why there are none. */
@Component({
  selector: 'grid-loading-or-no-results',
  imports: [
    ListsDynamicRendererComponent,
    NoResultsIndicatorComponent,
    SimpleSpinnerComponent,
    TextButtonComponent,
    TranslatePipe,
  ],
  template: `
    @if (recordsLoading()) {
      @if (!hideSpinner()) {
        <simple-spinner class="spinner" hasOverlay [diameter]="41" />
      }
    } @else if (!hasRecords()) {
      @if (customNoResultsComponentName(); as name) {
        <lists-dynamic-renderer [componentName]="name" />
      } @else if (hasFailed()) {
        <div class="failure" role="alert">
          {{ 'grid.loadFailed' | translate }}
          <text-button label="grid.tryAgain" fontSize="12px" (onClick)="retried.emit()" />
        </div>
      } @else {
        <no-results-indicator role="status" [label]="noResultsMessage()" />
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

    .failure {
      display: flex;
      align-items: center;
      justify-content: center;
      gap: var(--space-2);
      padding: 25px;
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
  readonly hideSpinner = input(false, { transform: flag });
  readonly hasRecords = input(false, { transform: flag });
  readonly hasFailed = input(false, { transform: flag });
  readonly noResultsMessage = input<string | null>();
  readonly customNoResultsComponentName = input<string | null>();

  readonly retried = output();
}
