/*
 * Shows the history icons of a sale by handing badVhr and carfaxIcon of the record to vhr-icons,
 * which is why its column needs no value path.
 */
import { Component } from '@angular/core';
import { BaseGridCellComponent } from '@app/ui/grid/view/table/base-grid-cell.component';
import { VhrIconsComponent } from '@app/vehicle/history/vhr-icons.component';
import type { TradeRecord } from './trade-record';

@Component({
  selector: 'trade-record-vhr-status',
  imports: [VhrIconsComponent],
  template: `
    <vhr-icons
      showGreenVhrWhenZero
      [badVhr]="record()?.badVhr"
      [carfaxIcon]="record()?.carfaxIcon"
    />
  `,
})
export class TradeRecordVhrStatusComponent extends BaseGridCellComponent<TradeRecord> {}
