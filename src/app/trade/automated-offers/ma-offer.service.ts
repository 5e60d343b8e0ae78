/*
 * Keeps one offer in memory and serves it in place of a request. `setOfferObjectFromJson` fills
 * both the plain field and the stream, while `reset` clears just the field, so the next read goes
 * to the API. Two static lookups turn an offer's state into a view and a step number.
 */
import { Injectable, inject } from '@angular/core';
import { UserScope } from '@app/core/state/user-scope';
import { BehaviorSubject, Observable, of } from 'rxjs';
import { MarketplaceAutomationApiService } from './api/marketplace-automation-api.service';
import { MaOffer, MaOfferStates, MaSellingOfferView } from './model/ma-offer';

/**
 * States left out, such as `outbid`, have no view and give null.
 */
const VIEWS: Partial<Record<string, MaSellingOfferView>> = {
  [MaOfferStates.PENDING]: MaSellingOfferView.INVENTORY,
  [MaOfferStates.COMPLETED]: MaSellingOfferView.INVENTORY,
  [MaOfferStates.CANCELLED]: MaSellingOfferView.INVENTORY,
  [MaOfferStates.ACCEPTED]: MaSellingOfferView.APPRAISAL,
  [MaOfferStates.PROCESSING]: MaSellingOfferView.APPRAISAL,
};

/**
 * Just two states have a step; the rest, `complete` included, give null.
 */
const STEPS: Partial<Record<string, number>> = {
  [MaOfferStates.PENDING]: 1,
  [MaOfferStates.ACCEPTED]: 2,
};

/** Holds the automated offer whose vehicle is open. */
@Injectable({ providedIn: 'root' })
export class MaOfferService {
  private readonly api = inject(MarketplaceAutomationApiService);
  private readonly offers = new BehaviorSubject<MaOffer | null>(null);

  offer: MaOffer | null = null;
  /** Isn't told of a reset: read `offer` beside it. */
  readonly offer$: Observable<MaOffer | null> = this.offers.asObservable();

  constructor() {
    // The stream needs its own null here: a `BehaviorSubject` replays its last value, so later
    // subscribers would still get the former user's offer.
    inject(UserScope).onEnd(() => {
      this.reset();
      this.offers.next(null);
    });
  }

  setOfferObjectFromJson(json: object): void {
    // Set before `next`, so subscribers who read `offer` find the same object.
    this.offer = MaOffer.fromJson(json);
    this.offers.next(this.offer);
  }

  /** The held offer answers for any id: `reset` comes before another vehicle. */
  getSellingOffer(id: number | string): Observable<object> {
    return this.offer ? of(this.offer) : this.api.fetchSellerById(id);
  }

  getBuyingOffer(id: number | string): Observable<object> {
    return this.offer ? of(this.offer) : this.api.fetchBuyerById(id);
  }

  reset(): void {
    this.offer = null;
  }

  static getSellingOfferView(state: string | null | undefined): MaSellingOfferView | null {
    return VIEWS[state ?? ''] ?? null;
  }

  static getStepNumberFromState(state: string | null | undefined): number | null {
    return STEPS[state ?? ''] ?? null;
  }
}
