import { Component, computed, inject, input, output, signal } from '@angular/core';
import { BaseComponent } from '@app/core/base/base-component';
import { openUrl } from '@app/core/platform/open';
import { AuthService } from '@app/core/session/auth/auth.service';
import { ChangeSender } from '@app/core/session/http/change-sender';
import { textOfFailure } from '@app/core/session/http/outcome';
import { VexaService } from '@app/core/session/vexa/vexa.service';
import { TranslationComponent } from '@app/core/translation/translation.component';
import { PillButtonComponent } from '@app/ui/buttons/pill-button.component';
import { NotificationService } from '@app/ui/notifications/notification.service';
import { Subscription, filter, take } from 'rxjs';

/**
 * Sends the logged-in user to the service's own login page, and notices when the account is linked.
 * The back end, which links it, and the texts call the service by the same name.
 */
@Component({
  selector:
    'external-authenticator, carfax-external-authenticator, monroney-external-authenticator',
  imports: [PillButtonComponent, TranslationComponent],
  template: `
    @let texts = service() + 'ExternalAuth';
    <img alt="" [src]="'assets/images/logos/' + service() + '-logo.svg'" />
    <p>
      <translation
        [t]="texts + '.description.' + (isConnected() ? 'connected' : 'notConnected') + '.one'"
      />
    </p>
    <pill-button
      isBoxy
      flavorKey="lightBlueBg"
      [attr.data-qa]="isConnected() ? 'disconnect' : 'go-to-' + service() + '-login'"
      [label]="texts + '.button.' + (isConnected() ? 'signOut' : 'goToLogin')"
      (onClick)="handleClick()"
    />
  `,
  styleUrl: './external-authenticator.component.scss',
})
export class ExternalAuthenticatorComponent extends BaseComponent {
  readonly service = input.required<'carfax' | 'monroney'>();

  readonly onConnectionStatusChange = output<boolean>();

  private readonly vexaService = inject(VexaService);
  private readonly authService = inject(AuthService);
  private readonly changes = inject(ChangeSender);
  private readonly notificationService = inject(NotificationService);
  private readonly isSigningOut = signal(false);
  private login: Subscription | null = null;

  private readonly flag = computed(() => `${this.service()}_connected` as const);
  protected readonly isConnected = computed(
    () => !!this.vexaService.currentUser()?.profile?.[this.flag()],
  );

  protected handleClick(): void {
    if (this.isConnected()) void this.disconnect();
    else this.connect();
  }

  private connect(): void {
    const { baseUrl, authParams } = this.vexaService;
    const loginPath = `/${this.service()}/user_login?nochrome=true`;
    openUrl(`${baseUrl}/auth/login?${authParams}&next=${baseUrl}${loginPath}`);
    this.login?.unsubscribe();
    this.login = this.takeUntilDestroyed(this.authService.user$)
      .pipe(
        filter((user) => !!user?.profile?.[this.flag()]),
        take(1),
      )
      .subscribe(() => this.onConnectionStatusChange.emit(true));
  }

  private async disconnect(): Promise<void> {
    if (this.isSigningOut()) return;
    const [service, flag] = [this.service(), this.flag()];
    this.isSigningOut.set(true);
    const outcome = await this.changes.send<unknown>({
      send: async () => {
        const isCarfax = service === 'carfax';
        const { status } = await (isCarfax
          ? this.vexaService.logoutCarfax()
          : this.vexaService.logoutMonroney());
        if (status !== 'success') throw new Error(status);
        this.vexaService.patchProfile({ [flag]: false });
      },
      readBack: async () => !(await this.authService.reauthenticate())?.profile[flag] || null,
    });
    this.isSigningOut.set(false);
    if (outcome.kind !== 'taken') {
      const text = textOfFailure(outcome, `${service}DisconnectedErrormessage`);
      this.notificationService.showError(text);
      return;
    }
    this.notificationService.showSuccess(`${service}DisconnectedSuccesmessage`);
    if (!this.destroyed$.closed) this.onConnectionStatusChange.emit(false);
  }
}
