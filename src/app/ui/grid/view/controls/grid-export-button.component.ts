import { Component } from '@angular/core';
import { MatTooltip } from '@angular/material/tooltip';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import { GridControlButtonComponent } from '@app/ui/buttons/grid-control-button.component';
import { GridControlButtonBase } from './grid-control-button.base';

@Component({
  selector: 'grid-export-button',
  imports: [GridControlButtonComponent, MatTooltip, TranslatePipe],
  templateUrl: './grid-control-button.component.html',
})
export class GridExportButtonComponent extends GridControlButtonBase {
  readonly iconName = 'vertical_align_bottom';
  readonly tooltip = 'grid.controls.button.export.tooltip';

  isVisible(): boolean {
    return this.elements().buttons.export;
  }

  override isBlocked(): boolean {
    return this.disabled() || !(this.gridState().controls.pagination.total > 0);
  }

  protected executeCustomClickEvent(): void {
    void this.grid().startExport();
  }
}
