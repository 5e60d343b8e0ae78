/*
 * Ties the shared table card to NadaService. Everything else comes from TableWidgetBase, where
 * usesZipcode stays false.
 */
import { Component, inject } from '@angular/core';
import { NadaService } from '../books/nada.service';
import { TableWidgetBase } from './table-widget-base';
import { TABLE_WIDGET_IMPORTS } from './table-widget-imports';

@Component({
  selector: 'nada-widget',
  imports: TABLE_WIDGET_IMPORTS,
  templateUrl: './table-widget.component.html',
})
export class NadaWidgetComponent extends TableWidgetBase {
  protected readonly book = inject(NadaService);
}
