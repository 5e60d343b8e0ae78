import { describeFailure } from '@app/core/session/http/errors';
import { defer, firstValueFrom, retry, throwError, timer } from 'rxjs';
import type { ExtendedListing } from '../model/extended-listing';

type Held = ExtendedListing | null;

export interface ListingAttempt {
  /** Finds its way into the console. */
  readonly failureMessage: string;
  send(): Promise<Held>;
  /** Reads the listing as the back end has it. */
  read(): Promise<Held>;
  /** Whether the listing shows that the attempt went well. */
  isDone(found: ExtendedListing): boolean;
}

export interface AttemptOutcome {
  readonly isDone: boolean;
  /** False when the reply got lost, and the listing can't be read either. */
  readonly isKnown: boolean;
  /** As it was read or answered last. */
  readonly listing: Held;
  readonly error?: unknown;
}

/** Changes a listing. A failure isn't believed before the listing itself has been read again. */
export async function attempt(work: ListingAttempt): Promise<AttemptOutcome> {
  try {
    return { isDone: true, isKnown: true, listing: await work.send() };
  } catch (error) {
    console.error(work.failureMessage, describeFailure(error));
    try {
      const listing = await readWithPatience(() => work.read());
      return { isDone: !!listing && work.isDone(listing), isKnown: true, listing, error };
    } catch (readError) {
      const isKnown = isRefusal(error) || describeFailure(readError).status === 404;
      return { isDone: false, isKnown, listing: null, error };
    }
  }
}

/** The connection that lost the reply may need a moment. */
function readWithPatience(read: () => Promise<Held>): Promise<Held> {
  const delay = (error: unknown, tries: number) =>
    isRefusal(error) ? throwError(() => error) : timer(1000 * 2 ** (tries - 1));
  return firstValueFrom(defer(read).pipe(retry({ count: 3, delay })));
}

function isRefusal(error: unknown): boolean {
  const status = describeFailure(error).status ?? 0;
  return status >= 400 && status < 500;
}
