/*
 * Supplies the icon, the tooltip and the display type for the button that shows the grid as tiles;
 * clicks and the active state are handled in GridViewButtonBase.
 */
import { Component } from '@angular/core';
import { GridDisplayType } from '../../model/config';
import { GRID_CONTROL_BUTTON } from './grid-control-button.base';
import { GridViewButtonBase } from './grid-view-button.base';

@Component({
  selector: 'grid-tile-view-button',
  imports: [GRID_CONTROL_BUTTON],
  templateUrl: './grid-control-button.component.html',
})
export class GridTileViewButtonComponent extends GridViewButtonBase {
  readonly iconName = 'grid_view';
  readonly tooltip = 'grid.controls.button.tileView.tooltip';
  protected readonly displayType = GridDisplayType.TILE;
}
