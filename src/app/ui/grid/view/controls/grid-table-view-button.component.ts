import { Component } from '@angular/core';
import { MatTooltip } from '@angular/material/tooltip';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import { GridControlButtonComponent } from '@app/ui/buttons/grid-control-button.component';
import { GridDisplayType } from '../../model/config';
import { GridViewButtonBase } from './grid-view-button.base';

@Component({
  selector: 'grid-table-view-button',
  imports: [GridControlButtonComponent, MatTooltip, TranslatePipe],
  templateUrl: './grid-control-button.component.html',
})
export class GridTableViewButtonComponent extends GridViewButtonBase {
  readonly iconName = 'view_list';
  readonly tooltip = 'grid.controls.button.tableView.tooltip';
  protected readonly displayType = GridDisplayType.TABLE;
}
