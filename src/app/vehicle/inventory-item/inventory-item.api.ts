import { Injectable, inject } from '@angular/core';
import { BrontideService } from '@app/core/session/brontide/brontide.service';
import { BrontideEndpoints } from '@app/core/session/brontide/endpoints';
import { UserScope } from '@app/core/state/user-scope';
import { sameStill } from '@app/core/utils/still';
import { warnsBeforeClosing } from '@app/ui/dialogs/warn-before-closing';
import { BehaviorSubject, type Observable, firstValueFrom, timeout } from 'rxjs';
import { DISPOSITIONS, type InventoryItemReply } from './inventory-item';

export type ImageStatusBody = Pick<InventoryItemReply, 'image_status' | 'image_status_note'>;

const VIN_MISSING = 'vin is required';
/** A save that hangs must not hold back the next ones, nor the vehicle's page. */
const PATIENCE = 30_000;
const ignored = (): void => undefined;

/** Reads and saves vehicles of the dealership's inventory. */
@Injectable({ providedIn: 'root' })
export class InventoryItemApi {
  private readonly brontide = inject(BrontideService);
  private readonly userScope = inject(UserScope);

  /** By vehicle: settled once all of its saves so far have been answered. */
  private readonly saves = new Map<string, Promise<void>>();
  readonly isSaving$ = new BehaviorSubject(false);

  constructor() {
    // A page loaded anew could still read what was there before.
    warnsBeforeClosing(() => this.isSaving$.value);
  }

  async getInventoryItem(vin: string): Promise<InventoryItemReply> {
    if (!vin) throw VIN_MISSING;
    const endpoint = BrontideEndpoints.InventoryItem(vin);
    const saves = this.saves.get(vin);
    if (saves) await saves;
    const item = await firstValueFrom(this.brontide.getJson<InventoryItemReply>({ endpoint }));
    return { ...item, choice_values: { ...item.choice_values, dispositions: [...DISPOSITIONS] } };
  }

  async patchInventoryItem(
    body: Partial<InventoryItemReply>,
    vin: string,
  ): Promise<InventoryItemReply> {
    if (!vin) throw VIN_MISSING;
    const endpoint = BrontideEndpoints.InventoryItem(vin);
    return this.save(vin, () => this.brontide.patchJson<InventoryItemReply>({ endpoint, body }));
  }

  saveImageStatus(body: ImageStatusBody, vin: string): Promise<ImageStatusBody> {
    const endpoint = BrontideEndpoints.InventoryItemImagesStatus(vin);
    return this.save(vin, () => this.brontide.postJson<ImageStatusBody>({ endpoint, body }));
  }

  /** One after another, or an older choice could arrive last and stay. */
  private save<Reply>(vin: string, send: () => Observable<Reply>): Promise<Reply> {
    const isSameUser = sameStill(() => this.userScope.current);
    const ask = () => firstValueFrom(send().pipe(timeout(PATIENCE)));
    const before = this.saves.get(vin);
    const reply = before
      ? before.then(() => {
          if (!isSameUser()) throw new Error('The user has gone before the save.');
          return ask();
        })
      : ask();
    const answered = reply.then(ignored, ignored).then(() => {
      if (this.saves.get(vin) === answered) this.saves.delete(vin);
      this.isSaving$.next(this.saves.size > 0);
    });
    this.saves.set(vin, answered);
    this.isSaving$.next(true);
    return reply;
  }
}
