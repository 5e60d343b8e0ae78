import { Injectable, inject } from '@angular/core';
import { BrontideService } from '@app/core/session/brontide/brontide.service';
import { BrontideEndpoints } from '@app/core/session/brontide/endpoints';
import { warnsBeforeClosing } from '@app/ui/dialogs/warn-before-closing';
import { Observable, firstValueFrom } from 'rxjs';
import { DISPOSITIONS, type InventoryItemReply } from './inventory-item';

export type ImageStatusBody = Pick<InventoryItemReply, 'image_status' | 'image_status_note'>;

const VIN_MISSING = 'vin is required';

/** Reads and saves vehicles of the dealership's inventory. */
@Injectable({ providedIn: 'root' })
export class InventoryItemApi {
  private readonly brontide = inject(BrontideService);
  private savesUnderWay = 0;

  constructor() {
    // A page loaded anew could still read what was there before.
    warnsBeforeClosing(() => this.savesUnderWay > 0);
  }

  async getInventoryItem(vin: string): Promise<InventoryItemReply> {
    if (!vin) throw VIN_MISSING;
    const endpoint = BrontideEndpoints.InventoryItem(vin);
    const item = await firstValueFrom(this.brontide.getJson<InventoryItemReply>({ endpoint }));
    return { ...item, choice_values: { ...item.choice_values, dispositions: [...DISPOSITIONS] } };
  }

  async patchInventoryItem(
    body: Partial<InventoryItemReply>,
    vin: string,
  ): Promise<InventoryItemReply> {
    if (!vin) throw VIN_MISSING;
    const endpoint = BrontideEndpoints.InventoryItem(vin);
    return this.save(this.brontide.patchJson<InventoryItemReply>({ endpoint, body }));
  }

  saveImageStatus(body: ImageStatusBody, vin: string): Promise<ImageStatusBody> {
    const endpoint = BrontideEndpoints.InventoryItemImagesStatus(vin);
    return this.save(this.brontide.postJson<ImageStatusBody>({ endpoint, body }));
  }

  private async save<Reply>(reply$: Observable<Reply>): Promise<Reply> {
    this.savesUnderWay++;
    try {
      return await firstValueFrom(reply$);
    } finally {
      this.savesUnderWay--;
    }
  }
}
