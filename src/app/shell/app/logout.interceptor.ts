import { HttpErrorResponse, HttpInterceptorFn } from '@angular/common/http';
import { inject, Injector } from '@angular/core';
import { SessionExpiredReason } from '@app/core/session/auth/auth-types';
import { AuthService } from '@app/core/session/auth/auth.service';
import { VexaService } from '@app/core/session/vexa/vexa.service';
import { catchError, throwError } from 'rxjs';

/** Ends the session once a back end says that it is gone. The caller gets the failure as usual. */
export const logoutInterceptor: HttpInterceptorFn = (request, next) => {
  const injector = inject(Injector);
  const vexaService = inject(VexaService);
  const currentSession = () =>
    vexaService.isAuthenticated() ? vexaService.user?.session_id : null;
  const session = currentSession();

  return next(request).pipe(
    catchError((error: unknown) => {
      // A late failure of an earlier session must not end the present one.
      if (session && session === currentSession() && isSessionLoss(request.url, error)) {
        // Asked for only here: the service itself needs the HTTP client.
        const authService = injector.get(AuthService);
        // Otherwise a page is telling the user already why it has ended.
        if (!authService.sessionExpiredReason) authService.logout(SessionExpiredReason.TIMEOUT);
      }
      return throwError(() => error);
    }),
  );
};

function isSessionLoss(url: string, error: unknown): boolean {
  const body = error instanceof HttpErrorResponse ? error.error : null;
  return (
    body?.code === 'token_expired' ||
    (url.includes('api/auth/pricebar') && body?.status_code === 500)
  );
}
