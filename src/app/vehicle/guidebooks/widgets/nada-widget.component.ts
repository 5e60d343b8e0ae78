import { Component, inject } from '@angular/core';
import { type NadaOptionRecord, NadaService } from '../books/nada.service';
import type { NadaVehicle } from '../model/replies';
import { TableWidgetBase } from './table-widget-base';
import { TABLE_WIDGET_IMPORTS } from './table-widget-imports';

@Component({
  selector: 'nada-widget',
  imports: TABLE_WIDGET_IMPORTS,
  templateUrl: './table-widget.component.html',
})
export class NadaWidgetComponent extends TableWidgetBase<NadaVehicle, NadaOptionRecord> {
  protected readonly book = inject(NadaService);
  readonly title = '';
  readonly logo = this.book.priceLogo;
}
