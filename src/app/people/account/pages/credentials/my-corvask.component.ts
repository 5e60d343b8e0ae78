import { Component } from '@angular/core';
import { type KeyAccount, KeyAccountFormComponent } from './key-account-form.component';

/** The key of the scanner service belongs to the dealership, the consent to the user. */
@Component({
  selector: 'my-corvask',
  imports: [KeyAccountFormComponent],
  template: `<key-account-form [account]="account" />`,
})
export class MyCorvaskComponent {
  protected readonly account: KeyAccount = {
    logo: null,
    heading: 'corvaskTitle',
    description: 'enterYourCorvaskApiKey',
    label: 'corvaskAPIkey',
    placeholder: 'corvaskAPIKeyPlacholder',
    terms: 'corvaskTerms',
    keyPath: 'profile.dealer.corvask_apikey',
    allowedPath: 'profile.corvask_allowed',
    connectedPath: 'profile.enable_corvask',
    texts: {
      connected: 'corvaskConnected',
      disconnected: 'corvaskDisconnected',
      couldNotSave: 'corvaskCouldNotSave',
    },
    changesFor: (corvask_apikey, enable_corvask) => ({
      profile: {
        enable_corvask,
        ...(enable_corvask && { corvask_allowed: true }),
        dealer: { corvask_apikey },
      },
    }),
  };
}
