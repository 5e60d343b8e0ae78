import { Component } from '@angular/core';
import { MatTooltip } from '@angular/material/tooltip';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import { GridControlButtonComponent } from '@app/ui/buttons/grid-control-button.component';
import { GridControlButtonBase } from './grid-control-button.base';

@Component({
  selector: 'grid-column-selectors-toggle-button',
  imports: [GridControlButtonComponent, MatTooltip, TranslatePipe],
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
