/*
 * Grid cell that hands a row's tag names to the shared tag display, and shows nothing without a
 * record.
 */
import { Component } from '@angular/core';
import { BaseGridCellComponent } from '@app/ui/grid/view/table/base-grid-cell.component';
import { RecordTagsDisplaysComponent } from '@app/vehicle/tags/record-tags-displays.component';
import type { InventoryListRecord } from '../inventory-list-record';

/**
 * The alias `row` is known to be set inside the block.
 */
@Component({
  selector: 'inventory-tags-cell',
  imports: [RecordTagsDisplaysComponent],
  template: `
    @if (record(); as row) {
      <record-tags-displays [tagNames]="row.tags" />
    }
  `,
})
export class InventoryTagsCellComponent extends BaseGridCellComponent<InventoryListRecord> {}
