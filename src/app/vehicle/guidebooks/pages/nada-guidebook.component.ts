import { Component, inject } from '@angular/core';
import { type NadaOptionRecord, NadaService } from '../books/nada.service';
import type { NadaVehicle } from '../model/replies';
import { type AdditionalLine, TablePageBase } from './table-page-base';
import { TABLE_PAGE_IMPORTS } from './table-page-imports';

@Component({
  selector: 'nada-guidebook',
  imports: TABLE_PAGE_IMPORTS,
  templateUrl: './table-page.component.html',
  styleUrl: './table-page.component.scss',
})
export class NadaGuidebookComponent extends TablePageBase<NadaVehicle, NadaOptionRecord> {
  protected readonly book = inject(NadaService);

  protected readonly additionalLines = (): AdditionalLine[] => {
    const values = this.info()?.additionalValues;
    return [
      { label: 'msrp', money: values?.msrp },
      { label: 'guidebook.averageMileage', numbers: [values?.avgMileage] },
    ];
  };
}
