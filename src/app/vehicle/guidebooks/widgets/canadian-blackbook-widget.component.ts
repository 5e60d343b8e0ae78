import { Component, inject } from '@angular/core';
import type { BlackBookOptionRecord } from '../books/black-book-base';
import { CanadianBlackbookService } from '../books/canadian-blackbook.service';
import type { BlackBookVehicle } from '../model/replies';
import { TableWidgetBase } from './table-widget-base';
import { TABLE_WIDGET_IMPORTS } from './table-widget-imports';

@Component({
  selector: 'canadian-blackbook-widget',
  imports: TABLE_WIDGET_IMPORTS,
  templateUrl: './table-widget.component.html',
})
export class CanadianBlackbookWidgetComponent extends TableWidgetBase<
  BlackBookVehicle,
  BlackBookOptionRecord
> {
  protected readonly book = inject(CanadianBlackbookService);
  readonly title = 'pricebar.canadian-black-book';
  readonly logo = this.book.logo;
}
