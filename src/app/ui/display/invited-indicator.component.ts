/*
 * Shows a small outlined tag with the translated word for an invited contact. It has no inputs and
 * decides nothing, so the holder renders it only where it applies. The box is fixed at 52 by 14
 * pixels, which limits how long a translation can be.
 */
import { Component } from '@angular/core';
import { TranslationComponent } from '@app/core/translation/translation.component';

@Component({
  selector: 'invited-indicator',
  imports: [TranslationComponent],
  template: `
    <div class="invited-indicator">
      <translation t="addressBook.contactList.indicators.invited" />
    </div>
  `,
  styles: `
    :host {
      display: inline-block;
    }

    .invited-indicator {
      width: 52px;
      height: 14px;
      margin: 4px 0;
      border: 1px solid var(--color-gray);
      border-radius: 3px;
      color: var(--color-gray);
      font-size: 8px;
      line-height: 12px;
      text-align: center;
      text-transform: uppercase;
    }
  `,
})
export class InvitedIndicatorComponent {}
