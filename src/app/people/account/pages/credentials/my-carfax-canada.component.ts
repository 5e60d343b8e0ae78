import { Component } from '@angular/core';
import { ComponentName } from '@app/core/common/component-name';
import { BasePageComponent } from '@app/core/navigation/base-page';
import { type KeyAccount, KeyAccountFormComponent } from './key-account-form.component';

@Component({
  selector: 'my-carfax-canada',
  imports: [KeyAccountFormComponent],
  template: `<key-account-form [account]="account" />`,
})
export class MyCarfaxCanadaComponent extends BasePageComponent {
  protected readonly account: KeyAccount = {
    logo: 'assets/images/logos/carfax-canada-logo.svg',
    heading: null,
    description: 'enterYourCarfaxCanadaCredentials',
    label: 'dealerKey',
    placeholder: 'dealerKey',
    terms: 'carfaxCanadaTerms',
    keyPath: 'profile.carproof_key',
    allowedPath: 'profile.carproof_allowed',
    connectedPath: 'profile.carproof_allowed',
    texts: {
      connected: 'carfaxCanadaConnected',
      disconnected: 'carfaxCanadaDisconnected',
      couldNotSave: 'carfaxCanadaCouldNotSave',
    },
    changesFor: (carproof_key, carproof_allowed) => ({
      profile: { carproof_key, carproof_allowed },
    }),
  };

  constructor() {
    super(ComponentName.MyCarfaxCanadaComponent);
  }
}
