import { Component } from '@angular/core';
import { MatTooltip } from '@angular/material/tooltip';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import { GridControlButtonComponent } from '@app/ui/buttons/grid-control-button.component';
import { GridControlButtonBase } from './grid-control-button.base';

@Component({
  selector: 'grid-selection-column-toggle-button',
  imports: [GridControlButtonComponent, MatTooltip, TranslatePipe],
  templateUrl: './grid-control-button.component.html',
})
export class GridSelectionColumnToggleButtonComponent extends GridControlButtonBase {
  readonly iconName = 'archive';
  readonly tooltip = 'grid.controls.button.selectionColumn';

  isVisible(): boolean {
    return !!this.gridState().options?.controls.hasSelectionColumnMobile;
  }

  override isActive(): boolean {
    return this.elements().selectWindows.columns;
  }

  protected executeCustomClickEvent(): void {
    this.grid().toggleSelectionColumn();
  }
}
