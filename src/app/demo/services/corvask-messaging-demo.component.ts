/*
 * Lists the errors and messages known to the scanner plugin as radio buttons and raises the
 * selected one on demand. The lists come from the plugin's own maps, so an entry added there shows
 * up here without a change. Each button has the plugin build a notice for the selected code and
 * emits it on the plugin's subject, so subscribers receive it with no scanner involved.
 */
import { Component, inject, signal } from '@angular/core';
import { FormsModule } from '@angular/forms';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import { PillButtonComponent } from '@app/ui/buttons/pill-button.component';
import { NotificationOutletComponent } from '@app/ui/notifications/notification-outlet.component';
import { CorvaskPluginService } from '@app/vehicle/scanner/plugin.service';
import { KestrinConnectionStatus } from '@app/vehicle/scanner/types';

/** Raises the notices of the scanner's plugin, which only phones have. */
@Component({
  selector: 'corvask-messaging-demo',
  imports: [FormsModule, NotificationOutletComponent, PillButtonComponent, TranslatePipe],
  template: `
    <notification-outlet />
    <form>
      @for (error of errors; track error.code) {
        <label>
          <input type="radio" name="error" [value]="error.code" [(ngModel)]="selectedErrorCode" />
          {{ error.category }} - {{ error.code }} - {{ error.messageKey | translate }}
        </label>
      }
      <pill-button label="Send error" (onClick)="displayError()" />
    </form>
    <form>
      @for (message of messages; track message.status) {
        <label>
          <input
            type="radio"
            name="message"
            [value]="message.status"
            [(ngModel)]="selectedMessageCode"
          />
          {{ message.status }} - {{ message.messageKey | translate }}
        </label>
      }
      <pill-button label="Send message" (onClick)="displayMessage()" />
    </form>
  `,
  styles: `
    form {
      display: grid;
      gap: var(--space-2);
      justify-items: start;
      margin-bottom: var(--space-8);
    }
  `,
})
export default class CorvaskMessagingDemoComponent {
  private readonly plugin = inject(CorvaskPluginService);

  /**
   * Turns the map into a list that the template can loop over, with each key kept as code. The
   * spread comes last, so a code property inside an entry would win over the key. The template
   * tracks by code, so the codes have to differ.
   */
  protected readonly errors = Object.entries(this.plugin.errorMap).map(([code, error]) => ({
    code,
    ...error,
  }));
  /**
   * Built in the same way, with the map's key kept as status. Object.entries gives keys as text.
   */
  protected readonly messages = Object.entries(this.plugin.messageMap).map(([status, message]) => ({
    status,
    ...message,
  }));
  /**
   * The code preselected when the page opens. The radio button whose value equals it is the one
   * checked, so it should be a key of the plugin's errorMap.
   */
  protected readonly selectedErrorCode = signal('C002');
  protected readonly selectedMessageCode = signal<KestrinConnectionStatus>(
    KestrinConnectionStatus.COMPLETED,
  );

  /**
   * The plugin may have no notice for a code; nothing is emitted then, so subscribers never
   * receive an empty value.
   */
  protected displayError(): void {
    const notice = this.plugin.errorNotice(this.selectedErrorCode());
    if (notice) this.plugin.onError.next(notice);
  }

  /**
   * Works like displayError, but with the connection status and the onMessage subject.
   */
  protected displayMessage(): void {
    const notice = this.plugin.messageNotice(this.selectedMessageCode());
    if (notice) this.plugin.onMessage.next(notice);
  }
}
