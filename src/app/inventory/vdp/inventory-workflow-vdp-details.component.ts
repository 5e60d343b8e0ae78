/*
 * Switches between the editing and the display view of the vehicle's page by the store's
 * isEditMode, which the store can also turn on by itself when unsaved work is found.
 */
import { Component, inject } from '@angular/core';
import { InventoryVdpStore } from './inventory-vdp.store';
import { VdpDisplayViewComponent } from './vdp-display-view.component';
import { VdpEditViewComponent } from './vdp-edit-view.component';

/** The step in which the dealership writes the vehicle's page for its website. */
@Component({
  selector: 'inventory-workflow-vdp-details',
  imports: [VdpDisplayViewComponent, VdpEditViewComponent],
  template: `
    @if (isEditMode()) {
      <vdp-edit-view />
    } @else {
      <vdp-display-view />
    }
  `,
})
export class InventoryWorkflowVdpDetailsComponent {
  private readonly store = inject(InventoryVdpStore);
  protected readonly isEditMode = this.store.selectSignal(({ isEditMode }) => isEditMode);

  constructor() {
    // Has an effect only the first time. The options are fetched at each visit, and unsaved edits
    // to them survive that.
    this.store.init();
    void this.store.fetchCustomOptions();
  }
}
