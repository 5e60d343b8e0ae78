import { provideHttpClient, withInterceptors } from '@angular/common/http';
import {
  ApplicationConfig,
  ErrorHandler,
  inject,
  provideAppInitializer,
  provideBrowserGlobalErrorListeners,
} from '@angular/core';
import { REMOVE_STYLES_ON_COMPONENT_DESTROY } from '@angular/platform-browser';
import { provideRouter, withRouterConfig } from '@angular/router';
import { NavService } from '@app/core/navigation/nav.service';
import { AuthService } from '@app/core/session/auth/auth.service';
import { SessionNavigation } from '@app/core/session/auth/session-navigation';
import { cacheInterceptor } from '@app/core/session/cache/cache.interceptor';
import { callerInterceptor } from '@app/core/session/http/caller.interceptor';
import { timeLimitInterceptor } from '@app/core/session/http/time-limit.interceptor';
import { provideTranslation } from '@app/core/translation/provide-translation';
import { AppErrorHandler } from '@app/shell/app/app-error-handler';
import { logoutInterceptor } from '@app/shell/app/logout.interceptor';
import { askToRepeat } from '@app/ui/dialogs/ask-to-repeat';
import { routes } from './app.routes';

export const appConfig: ApplicationConfig = {
  providers: [
    provideBrowserGlobalErrorListeners(),
    // Each style sheet that comes or goes has the browser look through the whole page.
    { provide: REMOVE_STYLES_ON_COMPONENT_DESTROY, useValue: false },
    { provide: ErrorHandler, useExisting: AppErrorHandler },
    provideAppInitializer(() => inject(AppErrorHandler).start()),
    // The router numbers an entry of the history once its page is there. One that was left before then
    // needs a number, too: else its address stays when somebody goes back to it and isn't let go.
    provideAppInitializer(() => {
      if (!history.state) history.replaceState({ ɵrouterPageId: 0 }, '');
    }),
    provideRouter(
      routes,
      withRouterConfig({
        paramsInheritanceStrategy: 'always',
        // Whoever goes back and then stays after all finds the history as it was.
        canceledNavigationResolution: 'computed',
      }),
    ),
    provideHttpClient(
      withInterceptors([
        callerInterceptor,
        logoutInterceptor,
        cacheInterceptor,
        timeLimitInterceptor,
      ]),
    ),
    askToRepeat,
    // A kept session is taken up while the texts are on their way.
    provideAppInitializer(() => inject(AuthService).initialize()),
    provideTranslation(),
    { provide: SessionNavigation, useExisting: NavService },
  ],
};
