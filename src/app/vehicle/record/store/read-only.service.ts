/*
 * Keeps a single flag, locked or open, in step with the marketplace state, the held appraisal and
 * the signed-in user. It starts locked, and `init` joins the three streams that recalculate it.
 * The rule sits in `calcIsReadOnly`, so the question about the trade desk applies it to current
 * values without waiting for the streams.
 */
import { Injectable, inject } from '@angular/core';
import { BaseStore } from '@app/core/base/base-store';
import type { UserProfile } from '@app/core/session/model/user';
import { VexaService } from '@app/core/session/vexa/vexa.service';
import { combineLatest } from 'rxjs';
import type { Appraisal } from '../model/appraisal';
import { AppraisalStore } from './appraisal.store';
import { MarketplaceContext, type MarketplaceContextState } from './marketplace-context';
import { isReadOnly, userCanModify } from '../model/rules/access';
import { isExpired } from '../model/rules/kind';

export interface ReadOnlyState {
  isReadOnly: boolean;
}

/** Whether the user may change the open appraisal. Nobody may until the rules have run. */
@Injectable({ providedIn: 'root' })
export class AppraisalReadOnlyService extends BaseStore<ReadOnlyState> {
  private readonly appraisalStore = inject(AppraisalStore);
  private readonly vexaService = inject(VexaService);
  private readonly marketplace = inject(MarketplaceContext);

  readonly isReadOnly = this.selectSignal(({ isReadOnly }) => isReadOnly);

  constructor() {
    super({ isReadOnly: true });
  }

  override init(): void {
    // A second call would otherwise add another subscription that writes the same state.
    if (this.didInit) return;
    // Nothing comes through until each of the three has emitted once, so the initial `true` stands
    // until then.
    const inputs$ = combineLatest([
      this.marketplace.state$,
      this.appraisalStore.appraisal$,
      this.vexaService.user$,
    ]);
    this.takeUntilDestroyed(inputs$).subscribe(([marketplace, appraisal, user]) => {
      const next = this.calcIsReadOnly(appraisal, user?.profile, marketplace);
      if (next !== this.state.isReadOnly) this.setState({ isReadOnly: next });
    });
    super.init();
  }

  /**
   * Whoever looks after an appraisal may ask the trade desk about it. The first question brings its
   * offer code and may close it, so until then it has to be open to changes and still running.
   */
  mayAskTradeDesk(appraisal: Appraisal | null | undefined): boolean {
    const profile = this.vexaService.user?.profile;
    const marketplace = this.marketplace.getState();
    // Buyers are turned away here because the marketplace lock ignores them while a listing loads,
    // and an offer code would outweigh that lock below.
    if (marketplace.isBuyerContext || !userCanModify(appraisal, profile)) return false;
    const isClosed = this.calcIsReadOnly(appraisal, profile, marketplace) || isExpired(appraisal);
    // An expired appraisal with an offer code still gives true; without the code it gives false.
    return !!appraisal?.offerCode || !isClosed;
  }

  calcIsReadOnly(
    appraisal: Appraisal | null | undefined,
    profile: UserProfile | null | undefined,
    marketplace: MarketplaceContextState | null | undefined,
  ): boolean {
    return isReadOnly(appraisal, profile) || isLockedByMarketplace(marketplace);
  }

  debugCalculation(): void {
    const profile = this.vexaService.user?.profile;
    const appraisal = this.appraisalStore.getState().appraisal;
    console.log('nextValue', this.calcIsReadOnly(appraisal, profile, this.marketplace.getState()));
  }
}

/**
 * While the listing loads this gives false, even for a buyer or a listing already marked as sold.
 */
const isLockedByMarketplace = (marketplace: MarketplaceContextState | null | undefined): boolean =>
  !!marketplace &&
  !marketplace.loadingListing &&
  (marketplace.isBuyerContext || !!marketplace.listing?.isSold);
