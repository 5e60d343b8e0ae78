import { Component } from '@angular/core';
import { TranslationComponent } from '@app/core/translation/translation.component';
import { PillButtonComponent } from '@app/ui/buttons/pill-button.component';
import { type ExternalAccount, ExternalAuthenticator } from './external-authenticator';

@Component({
  selector: 'carfax-external-authenticator',
  imports: [PillButtonComponent, TranslationComponent],
  templateUrl: './external-authenticator.html',
  styleUrl: './external-authenticator.scss',
})
export class CarfaxExternalAuthenticatorComponent extends ExternalAuthenticator {
  protected readonly account: ExternalAccount = {
    flag: 'carfax_connected',
    logo: 'assets/images/logos/carfax-logo.svg',
    loginPath: '/carfax/user_login?nochrome=true',
    loginQa: 'go-to-carfax-login',
    texts: {
      connected: 'carfaxExternalAuth.description.connected.one',
      notConnected: 'carfaxExternalAuth.description.notConnected.one',
      signOut: 'carfaxExternalAuth.button.signOut',
      goToLogin: 'carfaxExternalAuth.button.goToLogin',
      signedOut: 'carfaxDisconnectedSuccesmessage',
      notSignedOut: 'carfaxDisconnectedErrormessage',
    },
  };

  protected signOut(): Promise<{ status: string }> {
    return this.vexaService.logoutCarfax();
  }
}
