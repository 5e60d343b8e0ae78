import { Component } from '@angular/core';
import { MatTooltip } from '@angular/material/tooltip';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import { GridControlButtonComponent } from '@app/ui/buttons/grid-control-button.component';
import { GridControlButtonBase } from './grid-control-button.base';

@Component({
  selector: 'grid-refresh-button',
  imports: [GridControlButtonComponent, MatTooltip, TranslatePipe],
  templateUrl: './grid-control-button.component.html',
})
export class GridRefreshButtonComponent extends GridControlButtonBase {
  readonly iconName = 'refresh';
  readonly tooltip = 'grid.controls.button.refresh.tooltip';

  isVisible(): boolean {
    return this.elements().buttons.refresh;
  }

  protected executeCustomClickEvent(): void {
    this.grid().triggerExecution();
    this.grid().refetchTriggered$.next();
  }
}
