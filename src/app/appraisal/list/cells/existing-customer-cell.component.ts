/*
 * Shows a badge on records marked as cross_shop, and a click on it starts a search in the list for
 * the same VIN. The grid service is shared with the list, so the search replaces what the cell's
 * own list shows.
 */
import { Component, computed, inject } from '@angular/core';
import { MatTooltip } from '@angular/material/tooltip';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import { BaseGridCellComponent } from '@app/ui/grid/view/table/base-grid-cell.component';
import { PropertyBoxComponent } from '@app/ui/icons/property-box.component';
import type { AppraisalRow } from '@app/vehicle/rows/row';
import { AppraisalListGridService } from '../store/appraisal-list-grid.service';

/** The vehicle was appraised before: a click lists all of its appraisals. */
@Component({
  selector: 'existing-customer-cell',
  imports: [MatTooltip, PropertyBoxComponent, TranslatePipe],
  template: `
    @if (record()?.cross_shop) {
      <property-box
        colorClass="gray"
        label="existingCustomerCell.badgeLabel"
        isClickable
        [disabled]="isDisabled()"
        [matTooltip]="'existingCustomerCell.badgeTooltip' | translate"
        (onClick)="findAll($event)"
      />
    }
  `,
})
export class ExistingCustomerCellComponent extends BaseGridCellComponent<Partial<AppraisalRow>> {
  private readonly grid = inject(AppraisalListGridService);

  /**
   * Blocks a second search during loading, and a search without a VIN to look for.
   */
  protected readonly isDisabled = computed(() => this.grid.isLoading || !this.record()?.vin);

  protected findAll(event: Event): void {
    // Keeps the click from bubbling up to the row, which may react to clicks itself.
    event.stopPropagation();
    this.grid.executeSearch(this.record()?.vin, true);
  }
}
