/*
 * Shows a search, the dealership's active options, which can be edited and deleted, and the
 * catalogue options with one button to select or deselect them all. It keeps nothing itself:
 * lists, label and disabled state come from InventoryVdpStore. The button calls selectAll there,
 * which picks its direction by the same allChromeOptionsAreChecked that picks the label here.
 * Without catalogue options their whole part is left out.
 */
import { Component, inject } from '@angular/core';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import { TextButtonComponent } from '@app/ui/buttons/text-button.component';
import { InventoryVdpStore } from './inventory-vdp.store';
import { VdpOptionSearchComponent } from './vdp-option-search.component';
import { VdpOptionsListComponent } from './vdp-options-list.component';

/** The options of the vehicle's page: those of its catalogue, then the dealership's own. */
@Component({
  selector: 'inventory-vdp-options',
  imports: [TextButtonComponent, TranslatePipe, VdpOptionSearchComponent, VdpOptionsListComponent],
  template: `
    <h3>{{ 'inventoryVdp.options.sectionLabel' | translate }}</h3>
    <vdp-option-search />
    <h4>{{ 'inventoryVdp.options.custom' | translate }}</h4>
    @if (state().activeCustomOptions.length) {
      <vdp-options-list canEdit canDelete [options]="state().activeCustomOptions" />
    } @else {
      <p>{{ 'inventoryVdp.options.noCustom' | translate }}</p>
    }
    @if (state().chromeOptions.length) {
      <h4>
        {{ 'inventoryVdp.options.vehicle' | translate }}
        <text-button
          [label]="state().allChromeOptionsAreChecked ? 'common.deselectAll' : 'selectAll'"
          [disabled]="state().isSavingInventoryItem || state().isLoadingCustomOptions"
          (onClick)="store.selectAll()"
        />
      </h4>
      <vdp-options-list [options]="state().chromeOptions" />
    }
  `,
  styles: `
    :host {
      display: block;
      padding-top: var(--space-4);
    }

    h3 {
      margin-bottom: var(--space-1);
      font: var(--text-large) / 20px var(--font-medium);
    }

    h4 {
      display: flex;
      gap: var(--space-3);
      align-items: center;
      margin: var(--space-4) 0 var(--space-1);
      font: var(--text-normal) / 16px var(--font-medium);
    }

    p {
      color: var(--color-gray);
    }
  `,
})
export class InventoryVdpOptionsComponent {
  protected readonly store = inject(InventoryVdpStore);
  /**
   * The template reads it all from this one signal. The button is disabled during a save and while
   * the dealership's options load; selectAll itself refuses only during a save, so the second half
   * of that rule is kept by the template.
   */
  protected readonly state = this.store.selectSignal((state) => state);
}
