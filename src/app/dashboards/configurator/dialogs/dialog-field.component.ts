/*
 * Sets a translated caption above the projected control. Screen readers skip the caption, so the
 * control needs an `aria-label` of its own.
 */
import { Component, input } from '@angular/core';
import { TranslatePipe } from '@app/core/translation/translate.pipe';

/** A control of a dialog under its name. */
@Component({
  selector: 'dialog-field',
  imports: [TranslatePipe],
  template: `
    <span aria-hidden="true">{{ label() | translate }}</span>
    <ng-content />
  `,
  styles: `
    :host {
      display: flex;
      flex-direction: column;
      gap: var(--space-1);
    }

    span {
      color: var(--color-dark-grey);
      font-size: var(--text-small);
    }
  `,
})
export class DialogFieldComponent {
  readonly label = input.required<string>();
}
