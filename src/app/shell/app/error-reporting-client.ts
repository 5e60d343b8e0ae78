import { HttpErrorResponse } from '@angular/common/http';
import { ErrorHandler, Injector } from '@angular/core';
import { environment } from '@app/core/platform/environment';
import { describeFailure, failureKind } from '@app/core/session/http/errors';
import {
  addBreadcrumb,
  browserTracingIntegration,
  createErrorHandler,
  init,
  TraceService,
} from '@sentry/angular';
import { withPatterns } from './address-patterns';
import { PastNavigation } from './app-error-handler';

const IGNORED = 'IGNORE';

export function createReportingClient(
  injector: Injector,
  pastNavigations: PastNavigation[],
): ErrorHandler {
  init({
    dsn: environment.sentry.dsn,
    environment: environment.envName,
    release: environment.VERSION,
    tracesSampleRate: 0.1,
    // Addresses of requests carry credentials.
    integrations: [
      browserTracingIntegration({
        traceFetch: false,
        traceXHR: false,
        ignoreResourceSpans: ['resource.iframe', 'resource.img'],
      }),
    ],
    // The error handler reports these too, without their address.
    beforeSend: (event, { originalException }) =>
      originalException instanceof HttpErrorResponse ? null : withPatterns(event),
    beforeSendTransaction: (event) => withPatterns(event),
    beforeBreadcrumb: (crumb) =>
      crumb.category === 'xhr' || crumb.category === 'fetch' ? null : withPatterns(crumb),
    ignoreErrors: [/^IGNORE$/],
  });
  for (const { url, time } of pastNavigations) {
    addBreadcrumb({ category: 'navigation', data: { to: url }, timestamp: time / 1000 });
  }
  injector.get(TraceService);
  return createErrorHandler({ showDialog: false, extractor: extractError });
}

/** Refusals of back ends and network failures are no faults of the application. */
export function extractError(error: unknown, extract: (error: unknown) => unknown): unknown {
  // The browser uses this one for a lost connection, but also for most mistakes in the code.
  const isFault = failureKind(error) === 'trouble' || error instanceof TypeError;
  if (isFault) return error instanceof HttpErrorResponse ? titleOf(error) : extract(error);
  console.error(describeFailure(error));
  return IGNORED;
}

function titleOf(failure: HttpErrorResponse): string {
  const { status, path } = describeFailure(failure);
  return `The back end failed with ${status}: ${path}`;
}
