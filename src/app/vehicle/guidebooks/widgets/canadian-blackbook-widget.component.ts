/*
 * Fills the shared table widget with Canadian Blackbook values; layout and behaviour come from the
 * base class and the template, which the Blackbook widget uses too.
 */
import { Component, inject } from '@angular/core';
import { CanadianBlackbookService } from '../books/canadian-blackbook.service';
import { TableWidgetBase } from './table-widget-base';
import { TABLE_WIDGET_IMPORTS } from './table-widget-imports';

@Component({
  selector: 'canadian-blackbook-widget',
  imports: TABLE_WIDGET_IMPORTS,
  templateUrl: './table-widget.component.html',
})
export class CanadianBlackbookWidgetComponent extends TableWidgetBase {
  protected readonly book = inject(CanadianBlackbookService);
}
