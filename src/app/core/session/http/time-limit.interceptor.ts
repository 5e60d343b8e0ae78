import { HttpInterceptorFn } from '@angular/common/http';
import { PATIENCE } from './in-time';

/** Bytes in a millisecond, as photos and files leave a phone with a poor connection. */
const PACE = 20;

/** A call that is never answered ends like one without a connection: nothing waits for it for ever. */
export const timeLimitInterceptor: HttpInterceptorFn = (request, next) => {
  const timeout = PATIENCE + Math.ceil(sizeOfFiles(request.body) / PACE);
  return next(request.timeout ? request : request.clone({ timeout }));
};

function sizeOfFiles(body: unknown): number {
  if (!(body instanceof FormData)) return 0;
  const parts = [...body.values()];
  return parts.reduce((sum, part) => sum + (part instanceof File ? part.size : 0), 0);
}
