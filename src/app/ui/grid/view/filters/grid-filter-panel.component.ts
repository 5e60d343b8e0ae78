/*
 * Draws one panel: a title row, an optional inline filter that shows even when the panel is
 * closed, and the filters that open below. The panel keeps no state of its own. Clicks on the
 * title, the arrow or the clear button are emitted, the parent changes the store, and the new
 * state comes back through isExpanded and hasChanges.
 */
import { Component, computed, input, output } from '@angular/core';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import { TranslationComponent } from '@app/core/translation/translation.component';
import { ExpansionTogglerComponent } from '@app/ui/icons/expansion-toggler.component';
import { flag } from '@app/ui/input-transforms';
import type { FilterPanel } from '../../model/config';
import { GridClearButtonComponent } from './grid-clear-button.component';
import { GridFilterComponent } from './grid-filter.component';

/** Filters under a title that opens and closes them. */
@Component({
  selector: 'grid-filter-panel',
  imports: [
    ExpansionTogglerComponent,
    GridClearButtonComponent,
    GridFilterComponent,
    TranslatePipe,
    TranslationComponent,
  ],
  template: `
    @let shown = panel();
    @if (shown.title) {
      <div class="top" [class.highlighted]="highlightWhenExpanded() && isOpen()">
        @if (shown.isExpandable) {
          <button
            type="button"
            class="title"
            [attr.aria-expanded]="isOpen()"
            (click)="topRowClicked.emit()"
          >
            <translation [t]="shown.title" />
          </button>
        } @else {
          <span class="title"><translation [t]="shown.title" /></span>
        }
        @if (shown.hasClearButton && hasChanges()) {
          <grid-clear-button [disabled]="gridLoading()" (onClick)="onClear.emit()" />
        }
        @if (shown.isExpandable) {
          <expansion-toggler [isExpanded]="isOpen()" (onToggle)="onExpansionToggle.emit()" />
        }
      </div>
    }
    @if (shown.inlineFilter; as filter) {
      <grid-filter [filter]="filter" />
    }
    @if (isOpen()) {
      <div class="filters" role="group" [attr.aria-label]="(shown.title | translate) || null">
        @for (filter of shown.filters; track filter.id) {
          <grid-filter [filter]="filter" />
        }
      </div>
    }
  `,
  styles: `
    :host {
      display: block;
      padding: 0 var(--space-3);
      border-top: 1px solid var(--color-athens-gray);
    }

    .top {
      display: flex;
      align-items: center;
      gap: var(--space-2);
      min-height: 36px;
    }

    .title {
      flex: 1;
      min-height: 36px;
      font-family: var(--font-medium);
      line-height: 36px;
    }

    @media (pointer: coarse) {
      .top {
        gap: var(--space-3);
      }

      .title {
        min-height: 40px;
        line-height: 40px;
      }
    }

    button.title {
      cursor: pointer;
    }

    .highlighted {
      color: var(--color-blue);
    }

    .filters {
      padding: var(--space-1) 0;
    }

    /* No gap, which filters that show nothing would take as well. */
    .filters > grid-filter {
      margin-bottom: var(--space-2);
    }
  `,
})
export class GridFilterPanelComponent {
  /**
   * A panel without a title gets no top row, and with it neither arrow nor clear button, so the
   * user cannot open it from here.
   */
  readonly panel = input.required<FilterPanel>();
  /** Callers bind it: whether others close is decided by who toggles. */
  readonly autoCloseOthersOnSelect = input(false, { transform: flag });
  /**
   * Colours the title row while the panel is open, which includes panels that cannot be closed.
   */
  readonly highlightWhenExpanded = input(false, { transform: flag });
  /**
   * Disables the clear button; opening and closing stay possible during a search.
   */
  readonly gridLoading = input(false, { transform: flag });
  readonly isExpanded = input(false, { transform: flag });
  /** Some filter of the panel differs from its default. */
  readonly hasChanges = input(true, { transform: flag });

  /**
   * Can fire only when the panel has a clear button and hasChanges holds, since the button is not
   * drawn otherwise.
   */
  readonly onClear = output();
  /**
   * Comes from the title, which is a button just for expandable panels. It is separate from the
   * arrow's output so that the parent can treat the two differently: the section lets the title
   * close other panels, the arrow not.
   */
  readonly topRowClicked = output();
  readonly onExpansionToggle = output();

  /**
   * A panel that is not expandable is open whatever isExpanded says, as it offers nothing to open
   * it with.
   */
  protected readonly isOpen = computed(() => this.isExpanded() || !this.panel().isExpandable);
}
