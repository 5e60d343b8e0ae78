import { Injectable, inject } from '@angular/core';
import { BaseStore } from '@app/core/base/base-store';
import type { MarketplaceListType } from '@app/core/common/list-ids';
import { UserScope } from '@app/core/state/user-scope';
import type { ExtendedListing } from '@app/trade/marketplace/model/extended-listing';
import type { ListingFailure } from '@app/trade/marketplace/model/marketplace-state';
import { Subject } from 'rxjs';

export interface MarketplaceContextState {
  /** The user looks at another dealer's listing as a buyer. */
  isBuyerContext: boolean;
  /** The marketplace listing of the open appraisal. */
  listing: ExtendedListing | null;
  /** Why there is no listing where there should be one. */
  listingFailure: ListingFailure | null;
  loadingListing: boolean;
  /** The marketplace list that the user came from. */
  previousListType: MarketplaceListType | null;
  /** On small screens a tab below the appraisal's other pages leads to the listing's actions. */
  mobileActionsTabVisible: boolean;
  mobileActionsTabLabel: string | null;
}

const createContext = (): MarketplaceContextState => ({
  isBuyerContext: false,
  listing: null,
  listingFailure: null,
  loadingListing: false,
  previousListType: null,
  mobileActionsTabVisible: false,
  mobileActionsTabLabel: null,
});

/** What the appraisal must know of the marketplace. The marketplace area writes it. */
@Injectable({ providedIn: 'root' })
export class MarketplaceContext extends BaseStore<MarketplaceContextState> {
  readonly isBuyerContext = this.selectSignal(({ isBuyerContext }) => isBuyerContext);
  /** The ids of listings that were removed or bought here: their conversations are over. */
  readonly listingEnded$ = new Subject<number>();

  constructor() {
    super(createContext());
    inject(UserScope).onEnd(() => this.resetForNewUser());
  }

  setIsBuyerContext(isBuyerContext: boolean): void {
    this.setState({ isBuyerContext });
  }
}
