import { Component } from '@angular/core';
import { MatTooltip } from '@angular/material/tooltip';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import { GridControlButtonComponent } from '@app/ui/buttons/grid-control-button.component';
import { GridDisplayType } from '../../model/config';
import { GridViewButtonBase } from './grid-view-button.base';

@Component({
  selector: 'grid-tile-view-button',
  imports: [GridControlButtonComponent, MatTooltip, TranslatePipe],
  templateUrl: './grid-control-button.component.html',
})
export class GridTileViewButtonComponent extends GridViewButtonBase {
  readonly iconName = 'grid_view';
  readonly tooltip = 'grid.controls.button.tileView.tooltip';
  protected readonly displayType = GridDisplayType.TILE;
}
