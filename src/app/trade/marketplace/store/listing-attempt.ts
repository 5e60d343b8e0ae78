import { Injectable, inject } from '@angular/core';
import { ChangeSender } from '@app/core/session/http/change-sender';
import { isUnanswered, logError } from '@app/core/session/http/errors';
import type { ExtendedListing } from '../model/extended-listing';

type Held = ExtendedListing | null;

export interface ListingAttempt {
  send(): Promise<Held>;
  /** Reads the listing as the back end has it. */
  read(): Promise<Held>;
  /** Whether the listing shows that the attempt went well. */
  isDone(found: ExtendedListing): boolean;
}

export interface AttemptOutcome {
  readonly isDone: boolean;
  /** False after a lost reply, unless it is done by now: a slow back end may still carry it out. */
  readonly isKnown: boolean;
  /** As it was read or answered last. */
  readonly listing: Held;
  readonly error?: unknown;
}

/** Changes listings. What was refused shows how the listing stands by now. */
@Injectable({ providedIn: 'root' })
export class ListingAttempts {
  private readonly changes = inject(ChangeSender);

  async make({ send, read, isDone }: ListingAttempt): Promise<AttemptOutcome> {
    const outcome = await this.changes.send<{ listing: Held }>({
      send: async () => ({ listing: await send() }),
      readBack: async () => {
        const listing = await read();
        return listing && isDone(listing) ? { listing } : null;
      },
    });
    if (outcome.kind === 'taken') {
      return { isDone: true, isKnown: true, listing: outcome.reply.listing };
    }
    if (outcome.kind === 'unknown') return { isDone: false, isKnown: false, listing: null };
    const listing = await read().catch((error: unknown) => {
      logError(error);
      return null;
    });
    const { error } = outcome;
    const isDoneByNow = !!listing && isDone(listing);
    return { isDone: isDoneByNow, isKnown: isDoneByNow || !isUnanswered(error), listing, error };
  }
}
