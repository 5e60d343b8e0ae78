/*
 * Shows the appraisal linked to the inventory item, at first for reading only. The edit button
 * lifts that mode and then disappears, since it is drawn only while the mode lasts, and it is
 * disabled for a read-only item.
 */
import { Component, inject, signal } from '@angular/core';
import { PillButtonComponent } from '@app/ui/buttons/pill-button.component';
import { InventoryItemService } from '@app/vehicle/inventory-item/inventory-item.service';
import { LinkedAppraisalComponent } from './linked-appraisal.component';

/** The appraisal with which the vehicle was bought, first to be read, then to be changed. */
@Component({
  selector: 'inventory-workflow-condition-report',
  imports: [LinkedAppraisalComponent, PillButtonComponent],
  template: `
    @if (appraisalId && forceViewMode()) {
      <div class="edit">
        <pill-button
          label="common.edit"
          flavorKey="cancel"
          isBoxy
          minWidth="61px"
          height="26px"
          [disabled]="isReadOnly()"
          (onClick)="editAppraisal()"
        />
      </div>
    }
    <appraisal [id]="appraisalId" [forceViewMode]="forceViewMode()" />
  `,
  styles: `
    :host {
      display: block;
    }

    .edit {
      display: flex;
      justify-content: flex-end;
      padding: var(--space-2) var(--space-4);
    }
  `,
})
export class InventoryWorkflowConditionReportComponent {
  private readonly itemService = inject(InventoryItemService);

  /**
   * Read once at creation. Without an id there is no edit button.
   */
  protected readonly appraisalId = this.itemService.getInventoryItem()?.appraisal_id;
  protected readonly isReadOnly = this.itemService.isReadOnly;
  /**
   * Nothing here sets it back to true, so editing lasts as long as this component does.
   */
  protected readonly forceViewMode = signal(true);

  protected editAppraisal(): void {
    this.forceViewMode.set(false);
  }
}
