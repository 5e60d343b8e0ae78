/*
 * Binds the shared table page to `BlackbookService`; waiting, tables and options come from
 * `TablePageBase`, and the `BOOKS` entry adds a mileage range and the question for the grade.
 */
import { Component, inject } from '@angular/core';
import { BlackbookService } from '../books/blackbook.service';
import { TablePageBase } from './table-page-base';
import { TABLE_PAGE_IMPORTS } from './table-page-imports';

@Component({
  selector: 'black-book-guidebook',
  imports: TABLE_PAGE_IMPORTS,
  templateUrl: './table-page.component.html',
  styleUrl: './table-page.component.scss',
})
export class BlackBookGuidebookComponent extends TablePageBase {
  protected readonly book = inject(BlackbookService);
}
