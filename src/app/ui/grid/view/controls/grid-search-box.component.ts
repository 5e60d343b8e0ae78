/*
 * Shows a search field if the grid's options ask for one and sends the entered term to the store.
 * The loop over a single item is there for its tracking: a new object from visit() makes Angular
 * destroy the field and create a fresh one.
 */
import { Component, computed, input } from '@angular/core';
import { SearchInputComponent } from '@app/ui/forms/inputs/search-input.component';
import type { GridStore } from '../../store/grid-store';

/** Searches a list by a term. */
@Component({
  selector: 'grid-search-box',
  imports: [SearchInputComponent],
  template: `
    @if (state().options?.controls?.hasSearch) {
      @for (visit of [visit()]; track visit) {
        <search-input
          inputElementId="grid-search-box-input"
          [searchTerm]="state().controls.searchTerm"
          (searchExecuted)="grid().executeSearch($event, true)"
        />
      }
    }
  `,
  styles: `
    :host {
      display: block;
    }

    @media (min-width: 1024px) {
      search-input {
        width: 309px;
      }

      /* The field keeps its width when the button appears beside it. */
      search-input:has(pill-button) {
        width: 390px;
      }
    }

    @media (max-width: 854px) {
      :host {
        flex: 1;
        padding: 4px;
      }
    }
  `,
})
export class GridSearchBoxComponent {
  readonly grid = input.required<GridStore>();

  protected readonly state = computed(() => this.grid().view());
  /** Another list begins with a field of its own: what was typed for this one isn't searched there. */
  protected readonly visit = computed(() => {
    // The value isn't used; reading it makes the default controls be looked up again with each new
    // view. While they remain the same object, the field and its text stay.
    this.state();
    return this.grid().defaultSearchControls;
  });
}
