/*
 * Adds to the shared table page a sales type with its own column of values, a notice about the zip
 * code and the book's disclaimer. The first two are worked out anew from each valuation that the
 * base class stores.
 */
import { Component, computed, inject, signal } from '@angular/core';
import { KbbService } from '../books/kbb.service';
import { TablePageBase } from './table-page-base';
import { TABLE_PAGE_IMPORTS } from './table-page-imports';

/** Has a zip code in place of a region, and a second table for the retail values. */
@Component({
  selector: 'kelley-blue-book-guidebook',
  imports: TABLE_PAGE_IMPORTS,
  templateUrl: './kelley-blue-book-guidebook.component.html',
  styleUrl: './table-page.component.scss',
})
export class KelleyBlueBookGuidebookComponent extends TablePageBase {
  protected readonly book = inject(KbbService);
  protected readonly selectedSalesType = signal('Retail');

  protected readonly zipcodeProblem = computed(() =>
    this.book.zipcodeProblemOf(this.packagedValues()),
  );
  /**
   * The chosen type is matched by `value`, but its rows are filed under `abbreviation`. Undefined
   * until the vehicle's info has come.
   */
  protected readonly salesValues = computed(() => {
    const type = this.book.salesTypes.find(({ value }) => value === this.selectedSalesType());
    return this.info()?.allMarketAdjustedValues[type?.abbreviation ?? ''];
  });
  protected readonly disclaimer = computed(() => this.bookInfo() && this.book.getDisclaimer());
}
