/*
 * Binds the shared table page to `NadaService`; `TablePageBase` does the rest, and the `BOOKS`
 * entry shows MSRP and average mileage without asking for a grade.
 */
import { Component, inject } from '@angular/core';
import { NadaService } from '../books/nada.service';
import { TablePageBase } from './table-page-base';
import { TABLE_PAGE_IMPORTS } from './table-page-imports';

@Component({
  selector: 'nada-guidebook',
  imports: TABLE_PAGE_IMPORTS,
  templateUrl: './table-page.component.html',
  styleUrl: './table-page.component.scss',
})
export class NadaGuidebookComponent extends TablePageBase {
  protected readonly book = inject(NadaService);
}
