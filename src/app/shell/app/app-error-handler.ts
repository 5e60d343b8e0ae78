import { ErrorHandler, Injectable, Injector, inject } from '@angular/core';
import { NavigationEnd, NavigationError, NavigationStart, Router } from '@angular/router';
import { environment } from '@app/core/platform/environment';
import { withoutAddress } from '@app/core/session/http/errors';
import { NotificationService } from '@app/ui/notifications/notification.service';
import { filter, Subscription } from 'rxjs';

export interface PastNavigation {
  url: string;
  /** Milliseconds since 1970. */
  time: number;
}

/** The last one is the framework's word for a piece of a page that loads after it. */
const MISSING_CODE =
  /Loading chunk .+ failed|dynamically imported module|Importing a module script failed|NG0750/;

/**
 * What happens to every error. Where reports are switched on, their client gets it too: that is
 * large and loads after the first paint, so what happens until then is kept for it.
 */
@Injectable({ providedIn: 'root' })
export class AppErrorHandler extends ErrorHandler {
  private readonly injector = inject(Injector);
  private readonly keptErrors: unknown[] = [];
  private readonly keptNavigations: PastNavigation[] = [];
  private client: ErrorHandler | null = null;
  /** The page that the user wanted when its code was missing. */
  private failedUrl: string | null = null;

  override handleError(error: unknown): void {
    const message = String((error as { message?: unknown } | null)?.message ?? '');
    if (message.includes('ExpressionChangedAfterItHasBeenCheckedError')) return;
    if (MISSING_CODE.test(message)) {
      // After a release the files of an open page are gone.
      if (environment.platform !== 'mobile' && this.openAnew()) return;
      this.injector.get(NotificationService).showError('pageNotLoaded');
    }
    if (this.client) return this.client.handleError(error);
    super.handleError(withoutAddress(error));
    if (environment.sentry.enabled) this.keptErrors.push(error);
  }

  start(): void {
    const { events } = this.injector.get(Router);
    events.subscribe((event) => {
      if (event instanceof NavigationStart) this.failedUrl = null;
      if (event instanceof NavigationError) this.failedUrl = event.url;
    });
    if (!environment.sentry.enabled) return;
    const navigations = events
      .pipe(filter((event) => event instanceof NavigationEnd))
      .subscribe(({ urlAfterRedirects: url }) =>
        this.keptNavigations.push({ url, time: Date.now() }),
      );
    requestAnimationFrame(() => setTimeout(() => void this.loadClient(navigations)));
  }

  /**
   * Once for each address and visit: code that stays missing would load the page for ever. Without
   * a connection the browser would show a page of its own, so that waits until it's back.
   */
  private openAnew(): boolean {
    const url = this.failedUrl ?? location.pathname + location.search;
    const key = `reloaded ${url}`;
    if (sessionStorage.getItem(key)) return false;
    const open = () => {
      sessionStorage.setItem(key, 'true');
      location.assign(url);
    };
    if (navigator.onLine) open();
    else addEventListener('online', open, { once: true });
    return true;
  }

  private async loadClient(navigations: Subscription): Promise<void> {
    const { createReportingClient } = await import('./error-reporting-client');
    navigations.unsubscribe();
    this.client = createReportingClient(this.injector, this.keptNavigations);
    for (const error of this.keptErrors.splice(0)) this.client.handleError(error);
  }
}
