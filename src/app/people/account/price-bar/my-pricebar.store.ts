/*
 * Extends the price bar store with a lookup of the logged-in user's profile id, undefined while no
 * user is held.
 */
import { Injectable, inject } from '@angular/core';
import { VexaService } from '@app/core/session/vexa/vexa.service';
import { PricebarStore } from './pricebar.store';

@Injectable({ providedIn: 'root' })
export class MyPricebarStore extends PricebarStore {
  private readonly vexaService = inject(VexaService);

  protected userProfileId(): number | undefined {
    return this.vexaService.user?.profile.id;
  }
}
