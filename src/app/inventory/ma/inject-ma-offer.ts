import { Signal, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { MaOfferService } from '@app/trade/automated-offers/ma-offer.service';
import { MaOffer } from '@app/trade/automated-offers/model/ma-offer';
import { map } from 'rxjs';

/** The offer held now: the stream alone goes on with the last vehicle's after a reset. */
export function injectMaOffer(): Signal<MaOffer | null> {
  const service = inject(MaOfferService);
  const offer$ = service.offer$.pipe(map(() => service.offer));
  return toSignal(offer$, { requireSync: true });
}
