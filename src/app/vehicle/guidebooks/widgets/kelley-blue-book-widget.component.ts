import { Component, inject } from '@angular/core';
import { type KbbOptionRecord, KbbService } from '../books/kbb.service';
import type { KbbVehicle } from '../model/replies';
import { TableWidgetBase } from './table-widget-base';
import { TABLE_WIDGET_IMPORTS } from './table-widget-imports';

@Component({
  selector: 'kelley-blue-book-widget',
  imports: TABLE_WIDGET_IMPORTS,
  templateUrl: './table-widget.component.html',
})
export class KelleyBlueBookWidgetComponent extends TableWidgetBase<KbbVehicle, KbbOptionRecord> {
  protected readonly book = inject(KbbService);
  readonly title = 'guidebook.kbb';
  readonly logo = this.book.priceLogo;
  override readonly usesZipcode = true;

  protected override getDisclaimer(): string {
    return this.book.getDisclaimer();
  }
}
