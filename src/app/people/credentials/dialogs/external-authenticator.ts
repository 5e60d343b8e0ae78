import { Directive, computed, inject, output, signal } from '@angular/core';
import { BaseComponent } from '@app/core/base/base-component';
import { openUrl } from '@app/core/platform/open';
import { AuthService } from '@app/core/session/auth/auth.service';
import { ChangeSender } from '@app/core/session/http/change-sender';
import { textOfFailure } from '@app/core/session/http/outcome';
import { VexaService } from '@app/core/session/vexa/vexa.service';
import { NotificationService } from '@app/ui/notifications/notification.service';
import { Subscription, filter, take } from 'rxjs';

/** What differs between the providers with a login page of their own. */
export interface ExternalAccount {
  flag: 'carfax_connected' | 'monroney_connected';
  logo: string;
  /** On the back end, which links the account to the session's user. */
  loginPath: string;
  loginQa: string;
  texts: {
    connected: string;
    notConnected: string;
    signOut: string;
    goToLogin: string;
    signedOut: string;
    notSignedOut: string;
  };
}

/** Sends the logged-in user to a provider's login page, and notices when the account is linked. */
@Directive()
export abstract class ExternalAuthenticator extends BaseComponent {
  readonly onConnectionStatusChange = output<boolean>();

  protected abstract readonly account: ExternalAccount;
  protected readonly vexaService = inject(VexaService);
  private readonly authService = inject(AuthService);
  private readonly changes = inject(ChangeSender);
  private readonly notificationService = inject(NotificationService);
  private readonly isSigningOut = signal(false);
  private login: Subscription | null = null;

  protected readonly isConnected = computed(
    () => !!this.vexaService.currentUser()?.profile?.[this.account.flag],
  );

  protected abstract signOut(): Promise<{ status: string }>;

  protected handleClick(): void {
    if (this.isConnected()) void this.disconnect();
    else this.connect();
  }

  private connect(): void {
    const { baseUrl, authParams } = this.vexaService;
    const { flag, loginPath } = this.account;
    openUrl(`${baseUrl}/auth/login?${authParams}&next=${baseUrl}${loginPath}`);
    this.login?.unsubscribe();
    this.login = this.takeUntilDestroyed(this.authService.user$)
      .pipe(
        filter((user) => !!user?.profile?.[flag]),
        take(1),
      )
      .subscribe(() => this.onConnectionStatusChange.emit(true));
  }

  private async disconnect(): Promise<void> {
    if (this.isSigningOut()) return;
    const { flag, texts } = this.account;
    this.isSigningOut.set(true);
    const outcome = await this.changes.send<unknown>({
      send: async () => {
        const { status } = await this.signOut();
        if (status !== 'success') throw new Error(status);
        this.vexaService.patchProfile({ [flag]: false });
      },
      readBack: async () => !(await this.authService.reauthenticate())?.profile[flag] || null,
    });
    this.isSigningOut.set(false);
    if (outcome.kind !== 'taken') {
      this.notificationService.showError(textOfFailure(outcome, texts.notSignedOut));
      return;
    }
    this.notificationService.showSuccess(texts.signedOut);
    if (!this.destroyed$.closed) this.onConnectionStatusChange.emit(false);
  }
}
