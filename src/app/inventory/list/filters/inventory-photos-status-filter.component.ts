/*
 * Lets the user tick several photo statuses at once. The control already emits its selection as a
 * list, so it is passed on as it is, unlike in the filters with a single choice, which wrap
 * theirs.
 */
import { Component } from '@angular/core';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import { MultiSelectCheckboxesComponent } from '@app/ui/forms/inputs/multi-select-checkboxes.component';
import { BaseGridFilterDirective } from '@app/ui/grid/filters/base-grid-filter.directive';
import { inventoryPhotoStatusChoices } from '@app/vehicle/inventory-item/inventory-photo-status';

/** Whether a vehicle's photos are complete and approved. */
@Component({
  selector: 'inventory-photos-status-filter',
  imports: [MultiSelectCheckboxesComponent, TranslatePipe],
  template: `
    <div class="label">{{ 'inventoryFilters.photoPanel.statusFilter.label' | translate }}</div>
    <multi-select-checkboxes
      maxHeight="250px"
      [choices]="choices"
      [value]="values()"
      [disabled]="gridLoading()"
      (onChange)="emitChange($event)"
    />
  `,
  styles: `
    .label {
      margin: var(--space-2) 0 var(--space-1);
      font-size: 12px;
    }
  `,
})
export class InventoryPhotosStatusFilterComponent extends BaseGridFilterDirective {
  /**
   * The shared list itself and not a copy, so it must not be changed here.
   */
  protected readonly choices = inventoryPhotoStatusChoices;
}
