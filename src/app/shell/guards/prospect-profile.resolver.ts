import { inject, Injectable } from '@angular/core';
import { Resolve } from '@angular/router';
import { isLocalDevelopmentHost } from '@app/core/platform/device-tests';
import { AuthService } from '@app/core/session/auth/auth.service';
import { RequestCacheService } from '@app/core/session/cache/request-cache.service';
import { logError } from '@app/core/session/http/errors';
import { VexaService } from '@app/core/session/vexa/vexa.service';

const TIME_LIMIT = 5000;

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
    // Only the look depends on it: people have to get in and out all the same.
    const profile = await Promise.race([
      this.vexaService.getProspectProfile().catch(logError),
      tooLate(),
    ]);
    this.cache.invalidate('vexa:/partner/prospect_profile');
    this.authService.domainIdentifier = profile?.identifier ?? '';
    return !!profile?.identifier;
  }
}

const tooLate = () => new Promise<void>((resolve) => setTimeout(resolve, TIME_LIMIT));
