/*
 * Supplies the icon, the tooltip and the display type for the button that shows the grid as a
 * table; clicks and the active state are handled in GridViewButtonBase.
 */
import { Component } from '@angular/core';
import { GridDisplayType } from '../../model/config';
import { GRID_CONTROL_BUTTON } from './grid-control-button.base';
import { GridViewButtonBase } from './grid-view-button.base';

@Component({
  selector: 'grid-table-view-button',
  imports: [GRID_CONTROL_BUTTON],
  templateUrl: './grid-control-button.component.html',
})
export class GridTableViewButtonComponent extends GridViewButtonBase {
  readonly iconName = 'view_list';
  readonly tooltip = 'grid.controls.button.tableView.tooltip';
  protected readonly displayType = GridDisplayType.TABLE;
}
