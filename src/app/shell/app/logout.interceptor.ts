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
  const endSession = () => {
    // A late failure of an earlier session must not end the present one.
    if (!session || session !== currentSession()) return;
    // Asked for only here: the service itself needs the HTTP client.
    injector.get(AuthService).logout(SessionExpiredReason.TIMEOUT);
  };

  return next(request).pipe(
    catchError((error: unknown) => {
      const body = error instanceof HttpErrorResponse ? error.error : null;
      if (body?.code === 'token_expired') endSession();
      if (session && error instanceof HttpErrorResponse && error.status === 403) {
        void import('@app/signed-in').then(({ LostRights }) =>
          injector.get(LostRights).noteRefusal(),
        );
      }
      // The price bars fail like this without a session, but also for reasons of their own.
      const isDoubtful = request.url.includes('api/auth/pricebar') && body?.status_code === 500;
      if (session && isDoubtful) {
        vexaService.getSessionStatus().then(
          (isAlive) => isAlive || endSession(),
          () => undefined,
        );
      }
      return throwError(() => error);
    }),
  );
};
