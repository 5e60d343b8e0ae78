import { Injectable, inject } from '@angular/core';
import { CanActivate, GuardResult } from '@angular/router';
import { GeneralCacheService } from '@app/core/platform/general-cache.service';
import { NativeHostCache, hostCache } from './host-cache';
import { RequestCacheService } from './request-cache.service';

const POLL_INTERVAL = 300;

/** Holds a navigation until the phone shell has handed over its preloaded cache. */
@Injectable({ providedIn: 'root' })
export class CacheGuard implements CanActivate {
  private readonly requestCache = inject(RequestCacheService);
  private readonly generalCache = inject(GeneralCacheService);

  async canActivate(): Promise<GuardResult> {
    if (!this.generalCache.loaded) await this.waitForCache();
    return true;
  }

  async waitForCache(): Promise<void> {
    let delivered = hostCache();
    while (!delivered) {
      await new Promise((resolve) => setTimeout(resolve, POLL_INTERVAL));
      delivered = hostCache();
    }
    this.takeIn(delivered);
  }

  private takeIn(delivered: NativeHostCache): void {
    if (delivered.request) {
      this.requestCache.import(delivered.request);
      delete delivered.request;
    }
    this.generalCache.import(delivered);
  }
}
