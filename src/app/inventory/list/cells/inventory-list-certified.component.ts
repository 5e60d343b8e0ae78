/*
 * Grid cell with a check icon for a certified vehicle, empty for others and while there is no
 * record.
 */
import { Component } from '@angular/core';
import { BaseGridCellComponent } from '@app/ui/grid/view/table/base-grid-cell.component';
import { BrontIconComponent } from '@app/ui/icons/bront-icon.component';
import type { InventoryListRecord } from '../inventory-list-record';

/**
 * The class needs no body: `record` comes from the base, which the type argument ties to the
 * inventory's rows.
 */
@Component({
  selector: 'inventory-list-certified',
  imports: [BrontIconComponent],
  template: `
    @if (record()?.certified) {
      <bront-icon name="check_circle" color="#007a4d" label="certified" [fontSizePx]="16" />
    }
  `,
  styles: `
    :host {
      display: flex;
      justify-content: center;
    }
  `,
})
export class InventoryListCertifiedComponent extends BaseGridCellComponent<InventoryListRecord> {}
