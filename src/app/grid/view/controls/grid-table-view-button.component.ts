/*
 * Offers the switch to the table display of a list. The inherited grid state decides whether the
 * button is of use and whether it is the active one, and a click only passes the wanted type to
 * the grid, so the button keeps no state of its own.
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
  selector: 'grid-table-view-button',
  imports: [GridControlButtonComponent, MatTooltip, TranslatePipe],
  templateUrl: './grid-control-button.component.html',
})
export class GridTableViewButtonComponent extends GridControlButtonBase {
  readonly iconName = 'view_list';
  readonly tooltip = 'grid.controls.button.tableView.tooltip';
  override readonly inactiveColor = BrontideColor.GrayChateau;

  isVisible(): boolean {
    // A list with one display type has nothing to switch between.
    return GridState.hasMultipleDisplayTypes(this.gridState());
  }

  override isActive(): boolean {
    return this.gridState().displayType === GridDisplayType.TABLE;
  }

  protected executeCustomClickEvent(): void {
    // The active mark follows once the grid's state holds TABLE.
    this.grid().setDisplayType(GridDisplayType.TABLE);
  }
}
