/*
 * Shows how many photos are checked and offers to check them all, uncheck them, or work on them
 * through the overlay dropdown. The selection lives in the shared inventory item state, which the
 * gallery reads as well, so a click here shows up there without any direct link between the two.
 */
import { Component, computed, inject } from '@angular/core';
import { countSensitiveTranslatable } from '@app/core/common/count-text';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import { TextButtonComponent } from '@app/ui/buttons/text-button.component';
import { InventoryItemService } from '@app/vehicle/inventory-item/inventory-item.service';
import { InventoryPhotosOverlayDropdownComponent } from './inventory-photos-overlay-dropdown.component';

/** What can be done with several photos at once. */
@Component({
  selector: 'inventory-photos-controls',
  imports: [InventoryPhotosOverlayDropdownComponent, TextButtonComponent, TranslatePipe],
  template: `
    <span class="count" (dblclick)="itemService.logState('INV ITEM SERVICE')">
      {{ countText() | translate }}
    </span>
    <text-button
      label="selectAll"
      data-qa="inventory-photos-select-all-button"
      (onClick)="itemService.checkAllPhotos()"
    />
    <text-button
      label="common.deselectAll"
      data-qa="inventory-photos-deselect-all-button"
      [disabled]="!state().hasCheckedPhotos"
      (onClick)="itemService.setPartialState({ checkedPhotos: {} })"
    />
    <inventory-photos-overlay-dropdown />
  `,
  styles: `
    :host {
      display: flex;
      flex-wrap: wrap;
      gap: var(--space-2);
      align-items: center;
      padding: var(--space-2);
    }

    text-button {
      height: 16px;
      padding-left: var(--space-2);
      border-left: 1px solid var(--color-iron);
    }

    inventory-photos-overlay-dropdown {
      padding-left: var(--space-2);
      border-left: 1px solid var(--color-iron);
      margin-left: auto;
    }
  `,
})
export class InventoryPhotosControlsComponent {
  /**
   * Open to the template, which calls it directly. Unchecking writes an empty object, replacing
   * the whole selection instead of going through it photo by photo.
   */
  protected readonly itemService = inject(InventoryItemService);
  /**
   * Besides the selection, the template reads hasCheckedPhotos from it, which disables the button
   * for unchecking while nothing is checked.
   */
  protected readonly state = this.itemService.selectSignal((state) => state);
  /**
   * Yields something for the translate pipe instead of finished text, and is worked out again when
   * the number of checked photos changes.
   */
  protected readonly countText = computed(() =>
    countSensitiveTranslatable(
      'photosSelected.singular',
      'photosSelected.plural',
      this.state().checkedPhotosCount,
    ),
  );
}
