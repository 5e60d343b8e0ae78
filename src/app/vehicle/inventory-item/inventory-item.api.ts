/*
 * Reads and patches single vehicles and keeps each read behind the saves of the same vin. Both
 * kinds of save take one private path, which queues the request under the vin and, if its answer
 * is lost, reads the vehicle to see whether the change arrived. The queue also tells whether
 * anything is being saved, which the warning before closing and the wait of allSaved depend on.
 */
import { Injectable, inject } from '@angular/core';
import { BrontideService } from '@app/core/session/brontide/brontide.service';
import { BrontideEndpoints } from '@app/core/session/brontide/endpoints';
import { ChangeQueue } from '@app/core/session/http/change-queue';
import { ChangeSender } from '@app/core/session/http/change-sender';
import type { Outcome } from '@app/core/session/http/outcome';
import { hasTaken } from '@app/core/utils/changes-since';
import { warnsBeforeClosing } from '@app/ui/dialogs/warn-before-closing';
import {
  EMPTY,
  type Observable,
  concat,
  firstValueFrom,
  ignoreElements,
  skipWhile,
  take,
  timeout,
} from 'rxjs';
import { DISPOSITIONS, type InventoryItemReply } from './inventory-item';

export type ImageStatusBody = Pick<InventoryItemReply, 'image_status' | 'image_status_note'>;

const VIN_MISSING = 'vin is required';
/** A list isn't held back by a save that hangs. */
const PATIENCE = 5_000;

/** Reads and saves vehicles of the dealership's inventory. */
@Injectable({ providedIn: 'root' })
export class InventoryItemApi {
  private readonly brontide = inject(BrontideService);
  private readonly sender = inject(ChangeSender);
  private readonly saves = new ChangeQueue();
  readonly isSaving$ = this.saves.isBusy$;

  constructor() {
    // A page loaded anew could still read what was there before.
    warnsBeforeClosing(() => this.isSaving$.value);
  }

  /** For whoever reads many vehicles: completes when those that are being saved have been. */
  allSaved(): Observable<never> {
    // No value gets past ignoreElements, so the limit for the first one is in effect a limit for
    // completing: after 5 seconds EMPTY ends the wait without an error.
    return this.isSaving$.pipe(
      skipWhile((isSaving) => isSaving),
      take(1),
      ignoreElements(),
      timeout({ first: PATIENCE, with: () => EMPTY }),
    );
  }

  async getInventoryItem(vin: string): Promise<InventoryItemReply> {
    // In an async method this is a rejection, and its reason is the plain string, not an Error.
    if (!vin) throw VIN_MISSING;
    const endpoint = BrontideEndpoints.InventoryItem(vin);
    const item$ = this.brontide.getJson<InventoryItemReply>({ endpoint });
    // The read is subscribed to only once the saves of this vin are through, so its answer
    // includes them. That part must emit nothing itself, as firstValueFrom takes the first value.
    const item = await firstValueFrom(concat(this.saves.answered(vin), item$));
    return { ...item, choice_values: { ...item.choice_values, dispositions: [...DISPOSITIONS] } };
  }

  async patchInventoryItem(
    body: Partial<InventoryItemReply>,
    vin: string,
  ): Promise<Outcome<InventoryItemReply>> {
    if (!vin) throw VIN_MISSING;
    const endpoint = BrontideEndpoints.InventoryItem(vin);
    return this.save(vin, body, () =>
      this.brontide.patchJson<InventoryItemReply>({ endpoint, body }),
    );
  }

  saveImageStatus(body: ImageStatusBody, vin: string): Promise<Outcome<ImageStatusBody>> {
    const endpoint = BrontideEndpoints.InventoryItemImagesStatus(vin);
    return this.save(vin, body, () => this.brontide.postJson<ImageStatusBody>({ endpoint, body }));
  }

  /** When the answer is lost, the vehicle itself tells whether it has what was sent. */
  private save<T extends object>(
    vin: string,
    body: Partial<T>,
    send: () => Observable<T>,
  ): Promise<Outcome<T | InventoryItemReply>> {
    return this.sender.send<T | InventoryItemReply>({
      // The queue gets the function, not a running request, so a later save can wait for its turn.
      send: () => this.saves.send(send, vin),
      readBack: async () => {
        const item = await this.getInventoryItem(vin);
        return hasTaken(item, body) ? item : null;
      },
    });
  }
}
