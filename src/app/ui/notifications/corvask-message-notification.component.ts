/*
 * Shows one translated line beside a check icon. It has neither a close button nor an output, so
 * whoever places it must also take it away.
 */
import { Component, input } from '@angular/core';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import { BrontIconComponent } from '../icons/bront-icon.component';

/** Progress that the OBD scanner's plugin reports. */
@Component({
  selector: 'corvask-message-notification',
  imports: [BrontIconComponent, TranslatePipe],
  template: `
    <img src="assets/images/corvask/kestrin-logo.svg" alt="Kestrin" />
    <bront-icon name="check" [fontSizePx]="20" />
    <p>{{ message() | translate }}</p>
  `,
  styleUrl: './corvask-notification.scss',
})
export class CorvaskMessageNotificationComponent {
  /**
   * Taken as a translation key.
   */
  readonly message = input<string>();
}
