/*
 * Maps the credentials paths to a few shared components. What differs between the services travels
 * as route data, which the component reads from its route, so another service of a known kind
 * needs only an entry here.
 */
import { Route, Routes } from '@angular/router';
import { ComponentName } from '@app/core/common/component-name';
import { type KeyAccount, KeyAccountFormComponent } from './key-account-form.component';
import { MyDealerContactComponent } from './my-dealer-contact.component';
import { MyServiceAccountComponent, type ServiceAccount } from './my-service-account.component';

/**
 * The parameter's type checks the data here, as Angular's own route data is loosely typed.
 */
const service = (path: string, data: ServiceAccount): Route => ({
  path,
  component: MyServiceAccountComponent,
  data,
});

/**
 * Consent and connection share one path, so for this account agreeing and being connected are the
 * same stored value.
 */
const carfaxCanada: KeyAccount = {
  name: ComponentName.MyCarfaxCanadaComponent,
  texts: 'carfaxCanada',
  logo: 'assets/images/logos/carfax-canada-logo.svg',
  description: 'enterYourCarfaxCanadaCredentials',
  label: 'dealerKey',
  placeholder: 'dealerKey',
  keyPath: 'profile.carproof_key',
  allowedPath: 'profile.carproof_allowed',
  connectedPath: 'profile.carproof_allowed',
  // Connecting with 'K1' sends that key and true; disconnecting sends an empty key and false.
  changesFor: (carproof_key, carproof_allowed) => ({ profile: { carproof_key, carproof_allowed } }),
};

/** The key of the scanner service belongs to the dealership, the consent to the user. */
const corvask: KeyAccount = {
  name: null,
  texts: 'corvask',
  heading: 'corvaskTitle',
  description: 'enterYourCorvaskApiKey',
  label: 'corvaskAPIkey',
  placeholder: 'corvaskAPIKeyPlacholder',
  keyPath: 'profile.dealer.corvask_apikey',
  allowedPath: 'profile.corvask_allowed',
  connectedPath: 'profile.enable_corvask',
  // The consent is sent only when connecting. Spreading false adds nothing, so a disconnect leaves
  // corvask_allowed out of the request instead of setting it to false.
  changesFor: (corvask_apikey, enable_corvask) => ({
    profile: {
      enable_corvask,
      ...(enable_corvask && { corvask_allowed: true }),
      dealer: { corvask_apikey },
    },
  }),
};

/**
 * An empty path is a prefix of every address, so the redirect needs the full match to leave the
 * other entries reachable.
 */
export const credentialsRoutes: Routes = [
  { path: '', pathMatch: 'full', redirectTo: '/my-account/my-profile/add-ons' },
  service('autocheck', { name: ComponentName.MyAutocheckComponent, service: 'Autocheck' }),
  service('carfax', { name: ComponentName.MyCarfaxComponent, service: 'Carfax' }),
  service('monroney', {
    name: ComponentName.MyMonroneyComponent,
    service: 'Monroney',
    heading: 'monroneyTitle',
  }),
  { path: 'carfax-canada', component: KeyAccountFormComponent, data: carfaxCanada },
  { path: 'corvask', component: KeyAccountFormComponent, data: corvask },
  { path: 'dealer-contact', component: MyDealerContactComponent },
];
