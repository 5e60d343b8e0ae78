import { HttpErrorResponse } from '@angular/common/http';
import { ObservableInput, TimeoutError, firstValueFrom, from, timeout } from 'rxjs';

/** Nobody waits longer for another system. */
export const PATIENCE = 30_000;

/** Without any reply, or with that of a gateway which waited in vain. */
const UNANSWERED_STATUSES: readonly number[] = [0, 502, 504];

/** The first answer. Fails when none comes in time; a request is aborted then. */
export const inTime = <T>(answer: ObservableInput<T>, patience = PATIENCE): Promise<T> =>
  firstValueFrom(from(answer).pipe(timeout(patience)));

/** Whether the call may have done its work all the same. */
export const isUnanswered = (error: unknown): boolean =>
  error instanceof TimeoutError ||
  (error instanceof HttpErrorResponse && UNANSWERED_STATUSES.includes(error.status));
