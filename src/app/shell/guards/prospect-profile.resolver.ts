import { inject, Injectable } from '@angular/core';
import { Resolve } from '@angular/router';
import { isLocalDevelopmentHost } from '@app/core/platform/device-tests';
import { AuthService } from '@app/core/session/auth/auth.service';
import { RequestCacheService } from '@app/core/session/cache/request-cache.service';
import { VexaService } from '@app/core/session/vexa/vexa.service';

/** Learns from the back end whether the site belongs to a partner, before its pages are drawn. */
@Injectable({ providedIn: 'root' })
export class ProspectProfileResolver implements Resolve<boolean> {
  private readonly authService = inject(AuthService);
  private readonly vexaService = inject(VexaService);
  private readonly cache = inject(RequestCacheService);

  async resolve(): Promise<boolean> {
    if (isLocalDevelopmentHost()) {
      return true;
    }
    this.authService.domainIdentifier = '';
    const { identifier } = await this.vexaService.getProspectProfile();
    this.cache.invalidate('vexa:/partner/prospect_profile');
    this.authService.domainIdentifier = identifier;
    return !!identifier;
  }
}
