/*
 * Shows a logo, a check icon and one translated line of text. The message input is a translation
 * key and stays undefined until the parent sets it.
 */
import { Component, input } from '@angular/core';
import { BrontIconComponent } from '@app/ui/icons/bront-icon.component';
import { TranslatePipe } from '../translation/translate.pipe';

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
  readonly message = input<string>();
}
