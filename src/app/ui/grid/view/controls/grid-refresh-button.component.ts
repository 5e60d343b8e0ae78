/*
 * Control button that runs the store's execution again and then notifies the subscribers of
 * refetchTriggered$, the same pair of calls that the refresh entry of the header menu makes.
 */
import { Component } from '@angular/core';
import { GRID_CONTROL_BUTTON, GridControlButtonBase } from './grid-control-button.base';

@Component({
  selector: 'grid-refresh-button',
  imports: [GRID_CONTROL_BUTTON],
  templateUrl: './grid-control-button.component.html',
})
export class GridRefreshButtonComponent extends GridControlButtonBase {
  readonly iconName = 'refresh';
  readonly tooltip = 'grid.controls.button.refresh.tooltip';

  isVisible(): boolean {
    return this.elements().buttons.refresh;
  }

  protected executeCustomClickEvent(): void {
    this.grid().triggerExecution();
    this.grid().refetchTriggered$.next();
  }
}
