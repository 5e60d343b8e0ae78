/*
 * Draws a tinted bar with the disposition selector and, beside it, a lock with the message that a
 * pending sale makes the item read-only. It doesn't check that itself: the details page shows this
 * bar in place of the bare selector when the item is read-only, so the selector is there in both
 * cases.
 */
import { Component } from '@angular/core';
import { BrontideColor } from '@app/core/common/colors';
import { TranslationComponent } from '@app/core/translation/translation.component';
import { BrontIconComponent } from '@app/ui/icons/bront-icon.component';
import { InventoryDispositionSelectorComponent } from '../workflow/inventory-disposition-selector.component';

/** Says why nothing can be changed. */
@Component({
  selector: 'inventory-item-read-only-alert',
  imports: [BrontIconComponent, InventoryDispositionSelectorComponent, TranslationComponent],
  template: `
    <inventory-disposition-selector />
    <span class="message">
      <bront-icon
        name="lock"
        isCircle
        circleDiameter="15px"
        [fontSizePx]="11"
        [color]="BrontideColor.Red"
        [backgroundColor]="BrontideColor.Iron"
      />
      <translation t="inventoryItem.alert.readOnlySalePending" />
    </span>
  `,
  styles: `
    :host {
      display: flex;
      flex-wrap: wrap;
      gap: var(--space-1) var(--space-4);
      align-items: center;
      min-height: 34px;
      padding: var(--space-1) var(--space-2);
      border-radius: 4px;
      background: var(--color-blush);
    }

    .message {
      display: flex;
      gap: var(--space-1);
      align-items: center;
      font-size: var(--text-small);
    }
  `,
})
export class InventoryItemReadOnlyAlertComponent {
  /**
   * Templates can't reach imports, so the colors of the icon have to be a member of the class.
   */
  protected readonly BrontideColor = BrontideColor;
}
