/*
 * Assembles the providers for the whole application: routing, HTTP, translation and the handling
 * of errors, which depends on the environment.
 */
import { provideHttpClient, withInterceptors } from '@angular/common/http';
import {
  ApplicationConfig,
  EnvironmentProviders,
  ErrorHandler,
  inject,
  provideAppInitializer,
  provideBrowserGlobalErrorListeners,
  Provider,
} from '@angular/core';
import { provideRouter, withRouterConfig } from '@angular/router';
import { routes } from '@app/app.routes';
import { cacheInterceptor } from '@app/session/cache/cache.interceptor';
import { NavService } from '../navigation/nav.service';
import { SessionNavigation } from '../navigation/session-navigation';
import { environment } from '../platform/environment';
import { provideTranslation } from '../translation/provide-translation';
import { AppErrorHandler } from './app-error-handler';
import { ErrorReportingHandler } from './error-reporting-handler';
import { logoutInterceptor } from './logout.interceptor';

/**
 * Interceptors run in the order of the list: a request passes logoutInterceptor before
 * cacheInterceptor, and the response comes back the other way round. With 'always', a child route
 * also sees the parameters of its parents.
 */
export const appConfig: ApplicationConfig = {
  providers: [
    provideBrowserGlobalErrorListeners(),
    provideErrorHandling(),
    provideRouter(routes, withRouterConfig({ paramsInheritanceStrategy: 'always' })),
    provideHttpClient(withInterceptors([logoutInterceptor, cacheInterceptor])),
    provideTranslation(),
    { provide: SessionNavigation, useExisting: NavService },
  ],
};

function provideErrorHandling(): (Provider | EnvironmentProviders)[] {
  // useExisting makes Angular report to the same instance that the initializer starts. With
  // useClass there would be a second one, never started.
  if (environment.sentry.enabled) {
    return [
      { provide: ErrorHandler, useExisting: ErrorReportingHandler },
      provideAppInitializer(() => inject(ErrorReportingHandler).start()),
    ];
  }
  // With an empty list Angular's own ErrorHandler stays in place.
  return environment.envName === 'desktop'
    ? [{ provide: ErrorHandler, useClass: AppErrorHandler }]
    : [];
}
