/*
 * Shows a translated title and description beside a close button, with the alert role so that
 * screen readers announce it. The button only emits: the box stays until whoever placed it takes
 * it away.
 */
import { Component, input, output } from '@angular/core';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import { BrontIconComponent } from '../icons/bront-icon.component';

/** A failure that the OBD scanner's plugin reports. */
@Component({
  selector: 'corvask-error-notification',
  imports: [BrontIconComponent, TranslatePipe],
  template: `
    <img src="assets/images/corvask/kestrin-logo.svg" alt="Kestrin" />
    <div>
      <strong>{{ title() | translate }}</strong>
      <p>{{ description() | translate }}</p>
    </div>
    <button type="button" [attr.aria-label]="'close' | translate" (click)="onClose.emit()">
      <bront-icon name="close" [fontSizePx]="20" />
    </button>
  `,
  styleUrl: './corvask-notification.scss',
  host: { class: 'error', role: 'alert' },
})
export class CorvaskErrorNotificationComponent {
  /**
   * A translation key, as is the description; either may be left unset.
   */
  readonly title = input<string>();
  readonly description = input<string>();
  readonly onClose = output<void>();
}
