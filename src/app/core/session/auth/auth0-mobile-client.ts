/*
 * Connects a phone to the provider at two points: initialize passes on opening addresses for as
 * long as the app runs, and logout leaves for the provider's logout page. Password login is
 * inherited.
 */
import { Injectable, inject } from '@angular/core';
import { DeviceService } from '@app/core/platform/device.service';
import { environment } from '@app/core/platform/environment';
import { nativeShell } from '@app/core/platform/native-shell';
import { redirectTo } from '@app/core/platform/open';
import { UrlService } from '@app/core/platform/url.service';
import { IdentityClient } from './identity-client';
import './phone-identity';

@Injectable({ providedIn: 'root' })
export class Auth0MobileClient extends IdentityClient {
  private readonly urlService = inject(UrlService);
  private readonly deviceService = inject(DeviceService);

  /** Hands the addresses that open the app to the provider's client: one of them ends a login. */
  async initialize(): Promise<void> {
    await this.deviceService.onReady();
    this.urlService.url.subscribe((address) => {
      // Empty emissions are skipped, and a shell without an identity client drops the address.
      if (address) nativeShell().identity?.onRedirectUri(address.url);
    });
  }

  logout(): void {
    const { clientID, domain, packageIdentifier } = environment.auth0;
    // The return address is itself a URL, so encoding keeps it one parameter: its :// becomes
    // %3A%2F%2F.
    const query = new URLSearchParams({
      client_id: clientID,
      returnTo: `${packageIdentifier}://${domain}/cordova/${packageIdentifier}/callback`,
    });
    redirectTo(`https://${domain}/v2/logout?${query}`, true);
  }
}
