import { HttpErrorResponse } from '@angular/common/http';
import { describeFailure } from '@app/core/session/http/errors';

/** Why the back end has refused, in its own words if it gave any. */
export function failureText(error: unknown, otherwise: string): string {
  const detail = error instanceof HttpErrorResponse && describeFailure(error).detail;
  return detail || otherwise;
}
