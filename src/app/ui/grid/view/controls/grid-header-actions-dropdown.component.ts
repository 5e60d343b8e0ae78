/*
 * Offers export and refresh as entries of a header menu, as far as the grid's elements allow them,
 * and runs the chosen one on the store. With neither allowed the list is empty, and the menu then
 * draws no icon.
 */
import { Component, computed, input } from '@angular/core';
import { GridActionId, GridActions } from '@app/ui/forms/base/actions';
import type { GridStore } from '../../store/grid-store';
import { HeaderMenuChoice, HeaderMenuComponent } from './header-menu.component';

/** Export and refresh, from a list's header. */
@Component({
  selector: 'grid-header-actions-dropdown',
  imports: [HeaderMenuComponent],
  template: `
    <header-menu
      icon="more_horiz"
      label="grid.actions.label"
      qa="grid-header-actions-dropdown-trigger"
      padding="0px 10px"
      [choices]="choices()"
      (chosen)="run($event)"
    />
  `,
})
export class GridHeaderActionsDropdownComponent {
  readonly grid = input.required<GridStore>();

  protected readonly choices = computed(() => {
    const { buttons } = this.grid().view().elements;
    return [
      ...(buttons.export ? [GridActions.Export] : []),
      ...(buttons.refresh ? [GridActions.Refresh] : []),
    ];
  });

  protected run({ id }: HeaderMenuChoice): void {
    if (id === GridActionId.Export) void this.grid().startExport();
    // Export ends here too, after it was started above, so only refresh gets to the calls below.
    if (id !== GridActionId.Refresh) return;
    // The same two calls in the same order as in GridRefreshButtonComponent; a change to one
    // belongs in the other.
    this.grid().triggerExecution();
    this.grid().refetchTriggered$.next();
  }
}
