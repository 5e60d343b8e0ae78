/*
 * Draws a static row with a person icon and the translated startChat label; it has no inputs,
 * outputs or click handling of its own, and its host isn't displayed at widths up to 1023px.
 */
import { Component } from '@angular/core';
import { TranslatePipe } from '@app/shell/translation/translate.pipe';
import { BrontIconComponent } from '@app/ui/icons/bront-icon.component';

@Component({
  selector: 'actions-chat',
  imports: [BrontIconComponent, TranslatePipe],
  template: `
    <bront-icon name="person" />
    <span>{{ 'startChat' | translate }}</span>
  `,
  styles: `
    :host {
      display: flex;
      gap: var(--space-3);
      align-items: center;
      height: 65px;
      padding: 0 var(--space-4);
      border-top: 1px solid var(--color-iron);
    }

    @media (max-width: 1023px) {
      :host {
        display: none;
      }
    }
  `,
})
export class ActionsChatComponent {}
