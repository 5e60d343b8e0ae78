/*
 * Shows the tags of a list row in a table cell. The row comes from the base cell, and nothing is
 * drawn until there is one.
 */
import { Component } from '@angular/core';
import { RecordTagsDisplaysComponent } from '@app/forms/tags/record-tags-displays.component';
import { BaseGridCellComponent } from '@app/grid/view/table/base-grid-cell.component';
import type { InventoryListRecord } from '../list/inventory-list-record';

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
