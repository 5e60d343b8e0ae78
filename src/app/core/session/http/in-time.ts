import { ObservableInput, firstValueFrom, from, timeout } from 'rxjs';

/** Nobody waits longer for another system. */
export const PATIENCE = 30_000;

/** The first answer of what isn't one call: those have a time limit of their own. */
export const inTime = <T>(answer: ObservableInput<T>, patience = PATIENCE): Promise<T> =>
  firstValueFrom(from(answer).pipe(timeout(patience)));
