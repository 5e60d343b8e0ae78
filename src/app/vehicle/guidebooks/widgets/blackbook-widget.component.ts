import { Component, inject } from '@angular/core';
import type { BlackBookOptionRecord } from '../books/black-book-base';
import { BlackbookService } from '../books/blackbook.service';
import type { BlackBookVehicle } from '../model/replies';
import { TableWidgetBase } from './table-widget-base';
import { TABLE_WIDGET_IMPORTS } from './table-widget-imports';

@Component({
  selector: 'blackbook-widget',
  imports: TABLE_WIDGET_IMPORTS,
  templateUrl: './table-widget.component.html',
})
export class BlackbookWidgetComponent extends TableWidgetBase<
  BlackBookVehicle,
  BlackBookOptionRecord
> {
  protected readonly book = inject(BlackbookService);
  readonly title = '';
  readonly logo = this.book.logo;
}
