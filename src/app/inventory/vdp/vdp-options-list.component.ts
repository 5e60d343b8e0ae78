/*
 * Draws a list of options as rows and sends what happens in them straight to the store. Whether a
 * row is checked or starred is looked up by the option's name in the store's records, not read
 * from the option, so two lists with the same name agree. Renaming and archiving pass the option's
 * id on. Rows are tracked by position, so a row is reused for whatever option comes to stand
 * there.
 */
import { Component, computed, inject, input } from '@angular/core';
import { flag, flagOr, or } from '@app/ui/input-transforms';
import { InventoryVdpStore } from './inventory-vdp.store';
import type { VdpOption } from './vdp-option';
import { VdpOptionChoiceComponent } from './vdp-option-choice.component';
import { isOn } from './vdp-option-lists';

@Component({
  selector: 'vdp-options-list',
  imports: [VdpOptionChoiceComponent],
  template: `
    @for (option of options(); track $index) {
      <vdp-option-choice
        hasClickableText
        [text]="option.name"
        [allDisabled]="isBusy()"
        [isChecked]="isOn(state().checkedOptionsByName, option.name)"
        [isFavorited]="isOn(state().featuredOptionsByName, option.name)"
        [wrapText]="wrapText()"
        [canEdit]="canEdit()"
        [canDelete]="canDelete()"
        (onChecked)="store.setChecked(option.name, $event)"
        (onFavorited)="store.setFeatured(option.name, $event)"
        (textClicked)="store.toggleChecked(option.name)"
        (onDelete)="store.setCustomOptionArchived(option.id, option.name)"
        (onNameChanged)="store.setCustomOptionName(option.id, $event)"
      />
    }
  `,
  styles: `
    :host {
      display: block;
    }

    vdp-option-choice {
      break-inside: avoid;
    }

    :host(.columns) {
      columns: 260px 3;
      column-gap: var(--space-6);
    }
  `,
  host: { '[class.columns]': 'wrapColumns()' },
})
export class VdpOptionsListComponent {
  readonly options = input([], { transform: or<readonly VdpOption[]>([]) });
  /**
   * On unless a parent turns it off. The host then gets the class that lays the rows out in up to
   * three columns.
   */
  readonly wrapColumns = input(true, { transform: flagOr(true) });
  readonly wrapText = input(false, { transform: flag });
  readonly canEdit = input(false, { transform: flag });
  readonly canDelete = input(false, { transform: flag });

  protected readonly store = inject(InventoryVdpStore);
  protected readonly state = this.store.selectSignal((state) => state);
  /**
   * Disables the rows as a whole, so that choices don't change under a running save or while
   * custom options load.
   */
  protected readonly isBusy = computed(
    () => this.state().isSavingInventoryItem || this.state().isLoadingCustomOptions,
  );
  protected readonly isOn = isOn;
}
