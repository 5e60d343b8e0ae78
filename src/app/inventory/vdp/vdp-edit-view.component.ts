/*
 * Draws the edit form once the store has an initialFormValue, and follows that signal, so the form
 * goes away again when the value becomes null.
 */
import { Component, inject } from '@angular/core';
import { InventoryVdpStore } from './inventory-vdp.store';
import { VdpInventoryFormComponent } from './vdp-inventory-form.component';

@Component({
  selector: 'vdp-edit-view',
  imports: [VdpInventoryFormComponent],
  template: `
    @if (initialFormValue(); as value) {
      <vdp-inventory-form [initialFormValue]="value" />
    }
  `,
})
export class VdpEditViewComponent {
  protected readonly initialFormValue = inject(InventoryVdpStore).selectSignal(
    ({ initialFormValue }) => initialFormValue,
  );
}
