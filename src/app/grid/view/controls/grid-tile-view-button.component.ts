/*
 * Offers the switch to the tile display of a list, as the counterpart of the table button with the
 * same template and base. Both compare the one displayType of the grid's state with their own
 * type, so at most one of the two is active at a time.
 */
import { Component } from '@angular/core';
import { MatTooltip } from '@angular/material/tooltip';
import { TranslatePipe } from '@app/shell/translation/translate.pipe';
import { GridControlButtonComponent } from '@app/ui/buttons/grid-control-button.component';
import { BrontideColor } from '@app/shell/common/colors';
import { GridDisplayType } from '../../model/config';
import { GridState } from '../../store/grid-state';
import { GridControlButtonBase } from './grid-control-button.base';

@Component({
  selector: 'grid-tile-view-button',
  imports: [GridControlButtonComponent, MatTooltip, TranslatePipe],
  templateUrl: './grid-control-button.component.html',
})
export class GridTileViewButtonComponent extends GridControlButtonBase {
  readonly iconName = 'grid_view';
  readonly tooltip = 'grid.controls.button.tileView.tooltip';
  override readonly inactiveColor = BrontideColor.GrayChateau;

  isVisible(): boolean {
    return GridState.hasMultipleDisplayTypes(this.gridState());
  }

  override isActive(): boolean {
    // Read from the state and not remembered from the click, so a change of display made elsewhere
    // shows here too.
    return this.gridState().displayType === GridDisplayType.TILE;
  }

  protected executeCustomClickEvent(): void {
    this.grid().setDisplayType(GridDisplayType.TILE);
  }
}
