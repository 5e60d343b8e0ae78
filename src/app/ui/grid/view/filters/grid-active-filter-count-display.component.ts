/*
 * Shows the word for filters with the number of active filter tags from the grid's view, either as
 * plain text or as a button. The click is only emitted, so the parent decides what opens.
 */
import { Component, computed, input, output } from '@angular/core';
import { TranslationComponent } from '@app/core/translation/translation.component';
import { flag } from '@app/ui/input-transforms';
import type { StyleRecord } from '@app/ui/ui-text';
import type { GridStore } from '../../store/grid-store';

/** How many filters are active; where it can be clicked it opens them. */
@Component({
  selector: 'grid-active-filter-count-display',
  imports: [TranslationComponent],
  template: `
    @if (isClickable()) {
      <button type="button" [style]="styles()" (click)="textClicked.emit()">
        <translation t="filters" /> {{ countDisplay() }}
      </button>
    } @else {
      <div [style]="styles()"><translation t="filters" /> {{ countDisplay() }}</div>
    }
  `,
  styles: `
    :host {
      display: block;
      font-family: var(--font-medium);
    }

    button {
      cursor: pointer;
    }
  `,
})
export class GridActiveFilterCountDisplayComponent {
  readonly grid = input.required<GridStore>();
  /**
   * Goes on the button or on the plain box, whichever is drawn.
   */
  readonly styles = input<StyleRecord | null>({});
  readonly displayCountOnZero = input(false, { transform: flag });
  readonly isClickable = input(false, { transform: flag });

  readonly textClicked = output();

  /**
   * Three tags give (3). With none the result is null, which leaves the word alone, unless
   * displayCountOnZero asks for (0).
   */
  protected readonly countDisplay = computed(() => {
    const count = this.grid().view().activeFilterTags.length;
    return count > 0 || this.displayCountOnZero() ? `(${count})` : null;
  });
}
