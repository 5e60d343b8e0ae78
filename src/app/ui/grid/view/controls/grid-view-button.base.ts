/*
 * Lets one value, the subclass's displayType, decide both what a click sets in the store and when
 * the button counts as active. Visibility doesn't depend on that value, so the table and tile
 * buttons of a grid appear together.
 */
import { Directive } from '@angular/core';
import { BrontideColor } from '@app/core/common/colors';
import type { GridDisplayType } from '../../model/config';
import { GridState } from '../../store/grid-state';
import { GridControlButtonBase } from './grid-control-button.base';

/** Base of the buttons that each show the grid in one of its displays. */
@Directive()
export abstract class GridViewButtonBase extends GridControlButtonBase {
  protected abstract readonly displayType: GridDisplayType;
  override readonly inactiveColor = BrontideColor.GrayChateau;

  isVisible(): boolean {
    return GridState.hasMultipleDisplayTypes(this.gridState());
  }

  override isActive(): boolean {
    return this.gridState().displayType === this.displayType;
  }

  protected executeCustomClickEvent(): void {
    this.grid().setDisplayType(this.displayType);
  }
}
