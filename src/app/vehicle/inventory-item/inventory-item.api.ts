import { Injectable, inject } from '@angular/core';
import { BrontideService } from '@app/core/session/brontide/brontide.service';
import { BrontideEndpoints } from '@app/core/session/brontide/endpoints';
import { ChangeQueue } from '@app/core/session/http/change-queue';
import { UserScope } from '@app/core/state/user-scope';
import { answerWhileSame } from '@app/core/utils/still';
import { warnsBeforeClosing } from '@app/ui/dialogs/warn-before-closing';
import { type Observable, concat, firstValueFrom } from 'rxjs';
import { DISPOSITIONS, type InventoryItemReply } from './inventory-item';

export type ImageStatusBody = Pick<InventoryItemReply, 'image_status' | 'image_status_note'>;

const VIN_MISSING = 'vin is required';

/** Reads and saves vehicles of the dealership's inventory. */
@Injectable({ providedIn: 'root' })
export class InventoryItemApi {
  private readonly brontide = inject(BrontideService);
  private readonly userScope = inject(UserScope);
  private readonly saves = new ChangeQueue();
  readonly isSaving$ = this.saves.isBusy$;

  constructor() {
    // A page loaded anew could still read what was there before.
    warnsBeforeClosing(() => this.isSaving$.value);
  }

  async getInventoryItem(vin: string): Promise<InventoryItemReply> {
    if (!vin) throw VIN_MISSING;
    const endpoint = BrontideEndpoints.InventoryItem(vin);
    const item$ = this.brontide.getJson<InventoryItemReply>({ endpoint });
    const item = await firstValueFrom(concat(this.saves.answered(vin), item$));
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

  /** A next user hears nothing of it. */
  private save<T>(vin: string, send: () => Observable<T>): Promise<T> {
    return answerWhileSame(this.saves.send(send, vin), () => this.userScope.current);
  }
}
