/*
 * Ties the shared table card to KbbService and turns on the zip code handling that TableWidgetBase
 * leaves off.
 */
import { Component, computed, inject } from '@angular/core';
import { KbbService } from '../books/kbb.service';
import { TableWidgetBase } from './table-widget-base';
import { TABLE_WIDGET_IMPORTS } from './table-widget-imports';

@Component({
  selector: 'kelley-blue-book-widget',
  imports: TABLE_WIDGET_IMPORTS,
  templateUrl: './table-widget.component.html',
})
export class KelleyBlueBookWidgetComponent extends TableWidgetBase {
  protected readonly book = inject(KbbService);
  override readonly usesZipcode = true;
  /**
   * Replaces the base's constant null, so needsZipcode also becomes true for a problem that the
   * service reports.
   */
  protected override readonly zipcodeProblem = computed(() =>
    this.book.zipcodeProblemOf(this.valuation()),
  );
}
