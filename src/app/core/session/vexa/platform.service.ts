/*
 * Works out from the page's address and the build's environment where the application runs, and
 * from the user which website to link to. The device and host facts are fixed at creation, while
 * websiteUrl is set again at each login.
 */
import { Injectable, inject } from '@angular/core';
import { clientPlatformId, isNativeApp } from '@app/core/platform/device-tests';
import { environment } from '@app/core/platform/environment';
import { VexaService } from './vexa.service';

/** Where the page runs, and which public website belongs to it and its user. */
@Injectable({ providedIn: 'root' })
export class PlatformService {
  readonly name = environment.platform;
  readonly native = isNativeApp();
  readonly canada = location.hostname.includes('.ca');
  readonly allowSignup = !this.native && !this.canada;
  /** Sent as "client_platform" with each call of the vehicle-data back end. */
  readonly client = clientPlatformId();
  readonly isTavren = location.origin.includes('tavren');

  private readonly vexaService = inject(VexaService);

  /**
   * Fields are set from top to bottom, so this has to stay below isTavren, canada and vexaService,
   * which getWebsiteUrl reads.
   */
  websiteUrl = this.getWebsiteUrl();
  /**
   * Compared once with the website known at creation; a later login doesn't change it.
   */
  readonly fromWebsite = !!document.referrer && document.referrer.includes(this.websiteUrl);

  constructor() {
    this.vexaService.onLogin$.subscribe(() => (this.websiteUrl = this.getWebsiteUrl()));
  }

  getWebsiteUrl(): string {
    const { tavren, ca, us } = environment.website;
    // Comes first, so a Canadian user on such a host still gets the tavren website.
    if (this.isTavren) return tavren;
    return this.canada || this.isCanadianUser() ? ca : us;
  }

  getTermsUrl(): string {
    return `${this.getWebsiteUrl()}terms-of-use/`;
  }

  private isCanadianUser(): boolean {
    return this.vexaService.isAuthenticated() && this.vexaService.isCanadaUser;
  }
}
