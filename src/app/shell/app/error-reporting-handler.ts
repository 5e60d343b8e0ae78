/*
 * Passes errors on to a reporting client that is loaded on demand, and buffers them until it is
 * there. Calling start begins recording finished navigations and schedules the load; once loaded,
 * the client receives the recorded navigations first and then the buffered errors in their
 * original order. Without start, errors are only logged and kept.
 */
import { ErrorHandler, inject, Injectable, Injector } from '@angular/core';
import { NavigationEnd, Router } from '@angular/router';
import { withoutAddress } from '@app/core/session/http/errors';
import { filter, Subscription } from 'rxjs';

export interface PastNavigation {
  url: string;
  /** Milliseconds since 1970. */
  time: number;
}

/**
 * Hands errors to the reporting client. The client is large and loads after the first paint; what
 * happens until then is kept for it.
 */
@Injectable({ providedIn: 'root' })
export class ErrorReportingHandler implements ErrorHandler {
  private readonly injector = inject(Injector);
  private readonly keptErrors: unknown[] = [];
  private readonly keptNavigations: PastNavigation[] = [];
  private client: ErrorHandler | null = null;

  handleError(error: unknown): void {
    if (this.client) {
      this.client.handleError(error);
      return;
    }
    console.error(withoutAddress(error));
    this.keptErrors.push(error);
  }

  start(): void {
    const navigations = this.keepNavigations();
    // The timeout queued from within the frame callback fires after that frame has been handled,
    // so loading does not delay it.
    requestAnimationFrame(() => setTimeout(() => void this.loadClient(navigations)));
  }

  private keepNavigations(): Subscription {
    return this.injector
      .get(Router)
      .events.pipe(filter((event) => event instanceof NavigationEnd))
      .subscribe(({ urlAfterRedirects: url }) =>
        this.keptNavigations.push({ url, time: Date.now() }),
      );
  }

  private async loadClient(navigations: Subscription): Promise<void> {
    const { createReportingClient } = await import('./error-reporting-client');
    navigations.unsubscribe();
    this.client = createReportingClient(this.injector, this.keptNavigations);
    // Taking everything out with splice empties the buffer, so no error is replayed twice.
    for (const error of this.keptErrors.splice(0)) {
      this.client.handleError(error);
    }
  }
}
