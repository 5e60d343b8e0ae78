import { Component, computed, input, output } from '@angular/core';
import { TranslationComponent } from '@app/core/translation/translation.component';
import { TextButtonComponent } from '../buttons/text-button.component';
import { BrontIconComponent } from '../icons/bront-icon.component';
import { flag, flagOr, or } from '../input-transforms';
import { UiText } from '../ui-text';
import { CircularSpinnerComponent } from './circular-spinner.component';

const NOTHING_FOUND = 'noMatchingRecordsFound';

/**
 * Says what stands in the place of a list's or a panel's records: they are loading, couldn't be
 * loaded, there are none, or none with the present filters. It goes before the records and takes no
 * room once they are there; only a failed reload then still says so.
 *
 *     <list-state
 *       emptyText="keys.none"
 *       [isEmpty]="!keys().length"
 *       [isLoading]="isLoading()"
 *       [hasFailed]="hasFailed()"
 *       [isFiltered]="!!searchTerm()"
 *       (retried)="load()"
 *     />
 *
 * What is placed inside stands for `emptyText`.
 */
@Component({
  selector: 'list-state',
  imports: [
    BrontIconComponent,
    CircularSpinnerComponent,
    TextButtonComponent,
    TranslationComponent,
  ],
  template: `
    @switch (state()) {
      @case ('loading') {
        <circular-spinner class="spinner" [diameter]="spinnerDiameter()" />
      }
      @case ('failed') {
        <div class="message" role="alert">
          <bront-icon class="failed" name="error_outline" [fontSizePx]="20" />
          <translation [t]="failedText()" />
          <text-button
            height="28px"
            fontSize="12px"
            label="ui.tryAgain"
            (onClick)="retried.emit()"
          />
        </div>
      }
      @case ('none') {
        <div class="message" role="status">
          @if (isFiltered()) {
            <bront-icon name="filter_list" [fontSizePx]="20" />
          }
          <ng-content>
            <translation [t]="isFiltered() ? filteredText() : emptyText()" />
          </ng-content>
          @if (hiddenFilters().length) {
            <span class="filters">
              <translation t="ui.filtersApplyToo" />
              @for (filter of hiddenFilters(); track $index) {
                <translation class="filter" [t]="filter" />
              }
            </span>
          }
        </div>
      }
    }
  `,
  styles: `
    :host {
      display: grid;
      place-items: center;
      min-height: 96px;
      padding: var(--space-4);
      color: var(--color-dark-grey);
      font-size: 12px;
      line-height: 18px;
      text-align: center;
    }

    :host(.over-records) {
      min-height: 0;
    }

    :host(.gone) {
      display: none;
    }

    .spinner {
      color: var(--color-gray-chateau);
    }

    .message {
      display: flex;
      flex-flow: row wrap;
      align-items: center;
      justify-content: center;
      gap: var(--space-1) var(--space-2);
    }

    .failed {
      color: var(--color-red);
    }

    .filters {
      flex-basis: 100%;
    }

    .filters > :first-child {
      margin-right: var(--space-1);
    }

    .filter {
      font-family: var(--font-medium);

      &:not(:last-child)::after {
        content: ', ';
      }
    }
  `,
  host: {
    '[class.gone]': '!state()',
    '[class.over-records]': '!isEmpty()',
    '[attr.aria-busy]': 'isLoading() || null',
  },
})
export class ListStateComponent {
  /** Whether there is no record to show. */
  readonly isEmpty = input(true, { transform: flagOr(true) });
  readonly isLoading = input(false, { transform: flag });
  readonly hasFailed = input(false, { transform: flag });
  /** Whether a search or a filter narrows the list. */
  readonly isFiltered = input(false, { transform: flag });
  /** Those that hold although the user doesn't see them. */
  readonly hiddenFilters = input([], { transform: or<readonly UiText[]>([]) });
  readonly emptyText = input(NOTHING_FOUND, { transform: or<UiText>(NOTHING_FOUND) });
  readonly filteredText = input(NOTHING_FOUND, { transform: or<UiText>(NOTHING_FOUND) });
  readonly failedText = input('ui.listNotLoaded', { transform: or<UiText>('ui.listNotLoaded') });
  readonly spinnerDiameter = input(30, { transform: or(30) });

  readonly retried = output();

  protected readonly state = computed(() => {
    if (this.isLoading()) return this.isEmpty() ? 'loading' : null;
    if (this.hasFailed()) return 'failed';
    return this.isEmpty() ? 'none' : null;
  });
}
