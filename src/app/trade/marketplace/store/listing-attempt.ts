import { Injectable, inject } from '@angular/core';
import { ChangeSender } from '@app/core/session/http/change-sender';
import { logError } from '@app/core/session/http/errors';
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
    let listing: Held = null;
    const readBack = async () => {
      listing = await read();
      return listing && isDone(listing) ? { listing } : null;
    };
    const outcome = await this.changes.send<{ listing: Held }>({
      send: async () => ({ listing: await send() }),
      readBack,
    });
    if (outcome.kind === 'taken') return { isDone: true, isKnown: true, ...outcome.reply };
    if (outcome.kind === 'unknown') return { isDone: false, isKnown: false, listing };
    const found = await readBack().catch(logError);
    return { isDone: !!found, isKnown: true, listing, error: outcome.error };
  }
}
