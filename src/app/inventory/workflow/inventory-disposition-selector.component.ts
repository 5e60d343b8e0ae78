/*
 * Shows the open vehicle's disposition as a select and saves a new choice. Value and choices come
 * from the item service's signal. A change goes to the workflow state first, then through the item
 * service to the back end, and in the end the workflow takes over what the item holds.
 */
import { Component, computed, inject } from '@angular/core';
import { ChoiceUtils } from '@app/core/common/choices';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import { SelectInputComponent } from '@app/ui/forms/inputs/select-input.component';
import type { InventoryDisposition } from '@app/vehicle/inventory-item/inventory-item';
import { InventoryItemService } from '@app/vehicle/inventory-item/inventory-item.service';
import { InventoryWorkflowStateService } from './inventory-workflow-state.service';

/** Says what is to become of the open vehicle. */
@Component({
  selector: 'inventory-disposition-selector',
  imports: [SelectInputComponent, TranslatePipe],
  template: `
    <span>{{ 'disposition' | translate }}</span>
    <select-input
      data-qa="disposition"
      aria-label="disposition"
      [selectStyle]="{ height: '26px' }"
      [options]="choices()"
      [value]="item()?.disposition"
      [disabled]="item()?.read_only"
      (onChange)="change($event)"
    />
  `,
  styles: `
    :host {
      display: flex;
      gap: var(--space-2);
      align-items: center;
    }

    select-input {
      width: 140px;
    }
  `,
})
export class InventoryDispositionSelectorComponent {
  private readonly itemService = inject(InventoryItemService);
  private readonly workflow = inject(InventoryWorkflowStateService);

  protected readonly item = this.itemService.item;
  protected readonly choices = computed(() =>
    ChoiceUtils.fromStrings(this.item()?.choice_values?.dispositions),
  );

  protected async change(id: string | null): Promise<void> {
    const disposition = id as InventoryDisposition | null;
    // Taken before the wait, so that it can tell afterwards whether another vehicle has been
    // opened meanwhile.
    const isSameItem = this.itemService.sameItem();
    // The count of missing steps follows the choice without waiting for the reply.
    this.workflow.setDisposition(disposition);
    await this.itemService.save({ disposition }, 'inventoryItem.notSaved');
    // Reads the item again instead of reusing the choice: if the item is back at retail after a
    // failed change to cpo, so is the workflow. With another vehicle open by now, this call has no
    // say over its disposition.
    if (isSameItem()) this.workflow.setDisposition(this.item()?.disposition ?? null);
  }
}
