import { HttpContext, HttpContextToken, HttpInterceptorFn } from '@angular/common/http';
import { inject } from '@angular/core';
import { UserScope } from '@app/core/state/user-scope';
import { NEVER, Observable } from 'rxjs';

export const OUTLIVES_USER = new HttpContextToken(() => false);

/**
 * For the calls that make the session, and for lists that are the same for everybody: they go on from
 * one user or dealership to the next.
 */
export const outlivesUser = () => ({ context: new HttpContext().set(OUTLIVES_USER, true) });

/**
 * Answers come to the user and the dealership that asked. A next one hears nothing of them, neither
 * a reply nor a failure; the call itself goes on to its end.
 */
export const callerInterceptor: HttpInterceptorFn = (request, next) => {
  const userScope = inject(UserScope);
  const caller = userScope.current;
  if (!caller || request.context.get(OUTLIVES_USER)) return next(request);
  if (userScope.isForgetting) return NEVER;
  const isStillThere = () => userScope.current === caller;
  return new Observable((observer) =>
    next(request).subscribe({
      next: (event) => isStillThere() && observer.next(event),
      error: (error: unknown) => isStillThere() && observer.error(error),
      complete: () => isStillThere() && observer.complete(),
    }),
  );
};
