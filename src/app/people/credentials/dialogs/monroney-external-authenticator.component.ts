import { Component } from '@angular/core';
import { TranslationComponent } from '@app/core/translation/translation.component';
import { PillButtonComponent } from '@app/ui/buttons/pill-button.component';
import { type ExternalAccount, ExternalAuthenticator } from './external-authenticator';

@Component({
  selector: 'monroney-external-authenticator',
  imports: [PillButtonComponent, TranslationComponent],
  templateUrl: './external-authenticator.html',
  styleUrl: './external-authenticator.scss',
})
export class MonroneyExternalAuthenticatorComponent extends ExternalAuthenticator {
  protected readonly account: ExternalAccount = {
    flag: 'monroney_connected',
    logo: 'assets/images/logos/monroney-logo.svg',
    loginPath: '/monroney/user_login?nochrome=true',
    loginQa: 'go-to-monroney-login',
    texts: {
      connected: 'monroneyExternalAuth.description.connected.one',
      notConnected: 'monroneyExternalAuth.description.notConnected.one',
      signOut: 'monroneyExternalAuth.button.signOut',
      goToLogin: 'monroneyExternalAuth.button.goToLogin',
      signedOut: 'monroneyDisconnectedSuccesmessage',
      notSignedOut: 'monroneyDisconnectedErrormessage',
    },
  };

  protected signOut(): Promise<{ status: string }> {
    return this.vexaService.logoutMonroney();
  }
}
