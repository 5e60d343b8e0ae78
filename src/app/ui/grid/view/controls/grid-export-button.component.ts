/*
 * Control button that starts the store's export, offered where the grid's elements include it.
 */
import { Component } from '@angular/core';
import { GRID_CONTROL_BUTTON, GridControlButtonBase } from './grid-control-button.base';

@Component({
  selector: 'grid-export-button',
  imports: [GRID_CONTROL_BUTTON],
  templateUrl: './grid-control-button.component.html',
})
export class GridExportButtonComponent extends GridControlButtonBase {
  readonly iconName = 'vertical_align_bottom';
  readonly tooltip = 'grid.controls.button.export.tooltip';

  isVisible(): boolean {
    return this.elements().buttons.export;
  }

  override isBlocked(): boolean {
    // Replaces the base's test, so disabled() is asked again. A total of 0 or a missing one blocks
    // the button; a total of 1 frees it.
    return this.disabled() || !(this.gridState().controls.pagination.total > 0);
  }

  protected executeCustomClickEvent(): void {
    void this.grid().startExport();
  }
}
