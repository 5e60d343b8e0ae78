/*
 * Control button that switches the selection column through the store.
 */
import { Component } from '@angular/core';
import { GRID_CONTROL_BUTTON, GridControlButtonBase } from './grid-control-button.base';

@Component({
  selector: 'grid-selection-column-toggle-button',
  imports: [GRID_CONTROL_BUTTON],
  templateUrl: './grid-control-button.component.html',
})
export class GridSelectionColumnToggleButtonComponent extends GridControlButtonBase {
  readonly iconName = 'archive';
  readonly tooltip = 'grid.controls.button.selectionColumn';

  isVisible(): boolean {
    // Visibility comes from the grid's options, not from its elements as with the export or
    // refresh button, and missing options hide the button.
    return !!this.gridState().options?.controls.hasSelectionColumnMobile;
  }

  override isActive(): boolean {
    return this.elements().selectWindows.columns;
  }

  protected executeCustomClickEvent(): void {
    this.grid().toggleSelectionColumn();
  }
}
