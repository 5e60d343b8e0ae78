/*
 * Control button that opens and closes the column selectors. A click changes only the store;
 * whether the button is visible or active is read back from the elements in the grid's view.
 */
import { Component } from '@angular/core';
import { GRID_CONTROL_BUTTON, GridControlButtonBase } from './grid-control-button.base';

@Component({
  selector: 'grid-column-selectors-toggle-button',
  imports: [GRID_CONTROL_BUTTON],
  templateUrl: './grid-control-button.component.html',
})
export class GridColumnSelectorsToggleButtonComponent extends GridControlButtonBase {
  readonly iconName = 'settings';
  readonly tooltip = 'grid.controls.button.columnSelector.tooltip';

  isVisible(): boolean {
    return this.elements().buttons.columnSelect;
  }

  override isActive(): boolean {
    return this.elements().selectWindows.columns;
  }

  protected executeCustomClickEvent(): void {
    this.grid().toggleColumnSelectors();
  }
}
