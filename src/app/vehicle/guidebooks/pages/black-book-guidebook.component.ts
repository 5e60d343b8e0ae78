import { Component, inject } from '@angular/core';
import type { BlackBookOptionRecord } from '../books/black-book-base';
import { BlackbookService } from '../books/blackbook.service';
import type { BlackBookVehicle } from '../model/replies';
import { type AdditionalLine, TablePageBase } from './table-page-base';
import { TABLE_PAGE_IMPORTS } from './table-page-imports';

@Component({
  selector: 'black-book-guidebook',
  imports: TABLE_PAGE_IMPORTS,
  templateUrl: './table-page.component.html',
  styleUrl: './table-page.component.scss',
})
export class BlackBookGuidebookComponent extends TablePageBase<
  BlackBookVehicle,
  BlackBookOptionRecord
> {
  protected readonly book = inject(BlackbookService);

  protected readonly additionalLines = (): AdditionalLine[] => {
    const values = this.info()?.additionalValues;
    return [
      { label: 'msrp', money: values?.msrp },
      { label: 'guidebook.equippedRetail', money: values?.equippedRetail },
      {
        label: 'guidebook.mileageRange',
        numbers: [values?.mileageRangeBegin, values?.mileageRangeEnd],
      },
    ];
  };
}
