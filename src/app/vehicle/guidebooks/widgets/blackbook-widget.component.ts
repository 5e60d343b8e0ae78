/*
 * Fills the shared table widget with Blackbook values: the base class and the template do the
 * work, and this class supplies the book service.
 */
import { Component, inject } from '@angular/core';
import { BlackbookService } from '../books/blackbook.service';
import { TableWidgetBase } from './table-widget-base';
import { TABLE_WIDGET_IMPORTS } from './table-widget-imports';

@Component({
  selector: 'blackbook-widget',
  imports: TABLE_WIDGET_IMPORTS,
  templateUrl: './table-widget.component.html',
})
export class BlackbookWidgetComponent extends TableWidgetBase {
  protected readonly book = inject(BlackbookService);
}
