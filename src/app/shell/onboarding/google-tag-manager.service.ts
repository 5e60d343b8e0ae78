/*
 * Adds the tag manager's script at most once until tearDown, and only in production with a
 * container id configured; elsewhere both calls change nothing.
 */
import { Injectable } from '@angular/core';
import { environment } from '@app/core/platform/environment';
import { loadScript, unloadScript } from '@app/core/platform/load-script';

declare global {
  interface Window {
    dataLayer?: unknown[];
  }
}

const SCRIPT = `https://www.googletagmanager.com/gtm.js?id=${environment.tagManagerId}`;

/** The tag manager's container; production only. */
@Injectable({ providedIn: 'root' })
export class GoogleTagManagerService {
  private isSetUp = false;

  setUp(): void {
    if (environment.envName !== 'prod' || !environment.tagManagerId || this.isSetUp) return;
    this.isSetUp = true;
    // Queued before the script is requested, so the start event is already waiting in dataLayer
    // when the container first reads it.
    (window.dataLayer ??= []).push({ 'gtm.start': Date.now(), event: 'gtm.js' });
    loadScript(SCRIPT).catch(() => undefined);
  }

  tearDown(): void {
    if (this.isSetUp) unloadScript(SCRIPT);
    this.isSetUp = false;
  }
}
