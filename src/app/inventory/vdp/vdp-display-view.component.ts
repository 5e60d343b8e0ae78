/*
 * Shows the vehicle's page for reading, with a button that leads to editing. The item comes from
 * the item service, while the preview's content and the busy flags come from the page's store.
 * Pressing the button just sets isEditMode in that store. Nothing is drawn without an item, and
 * the preview waits until the store has previewProps.
 */
import { Component, computed, inject } from '@angular/core';
import { PillButtonComponent } from '@app/ui/buttons/pill-button.component';
import { InventoryItemService } from '@app/vehicle/inventory-item/inventory-item.service';
import { InventoryVdpStore } from './inventory-vdp.store';
import { VdpPreviewComponent } from './vdp-preview.component';

@Component({
  selector: 'vdp-display-view',
  imports: [PillButtonComponent, VdpPreviewComponent],
  template: `
    @if (item(); as item) {
      <div class="buttons">
        <pill-button
          label="common.edit"
          flavorKey="cancel"
          isBoxy
          minWidth="61px"
          height="26px"
          data-qa="inventory-vdp-edit-mode-toggle-button"
          [disabled]="isBusy() || item.read_only"
          (onClick)="store.setPartialState({ isEditMode: true })"
        />
      </div>
      @if (state().previewProps; as props) {
        <vdp-preview [props]="props" />
      }
    }
  `,
  styles: `
    :host {
      display: block;
      padding: var(--space-3) var(--space-4) var(--space-6);
    }

    .buttons {
      display: flex;
      justify-content: flex-end;
    }

    @media (max-width: 767px) {
      :host {
        padding: var(--space-3);
      }
    }
  `,
})
export class VdpDisplayViewComponent {
  protected readonly store = inject(InventoryVdpStore);
  protected readonly state = this.store.selectSignal((state) => state);
  protected readonly item = inject(InventoryItemService).item;
  /**
   * Disables the edit button while custom options load or a save runs; in the template a read_only
   * item disables it too.
   */
  protected readonly isBusy = computed(
    () => this.state().isLoadingCustomOptions || this.state().isSavingInventoryItem,
  );
}
