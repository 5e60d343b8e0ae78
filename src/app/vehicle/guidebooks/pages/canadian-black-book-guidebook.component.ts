/*
 * Binds the shared table page to `CanadianBlackbookService`; all behaviour comes from
 * `TablePageBase`, while the `BOOKS` entry limits the lines to MSRP and equipped retail and asks
 * for the grade.
 */
import { Component, inject } from '@angular/core';
import { CanadianBlackbookService } from '../books/canadian-blackbook.service';
import { TablePageBase } from './table-page-base';
import { TABLE_PAGE_IMPORTS } from './table-page-imports';

@Component({
  selector: 'canadian-black-book-guidebook',
  imports: TABLE_PAGE_IMPORTS,
  templateUrl: './table-page.component.html',
  styleUrl: './table-page.component.scss',
})
export class CanadianBlackBookGuidebookComponent extends TablePageBase {
  protected readonly book = inject(CanadianBlackbookService);
}
