import { Injectable, computed, inject } from '@angular/core';
import { VexaService } from '@app/core/session/vexa/vexa.service';
import { isRaised } from '../model/rules/kind';
import { AppraisalStore } from './appraisal.store';
import { MarketplaceContext } from './marketplace-context';
import { BrontideModeStateService } from './mode-state.service';

/** What whoever looks at the screen may see of the open vehicle: the one answer for all pages. */
@Injectable({ providedIn: 'root' })
export class SightService {
  private readonly user = inject(VexaService).currentUser;
  private readonly isCustomer = inject(BrontideModeStateService).isConsumerMode;
  private readonly isBuyer = inject(MarketplaceContext).isBuyerContext;
  private readonly appraisal = inject(AppraisalStore).selectSignal(({ appraisal }) => appraisal);

  /**
   * All that concerns the dealership alone: its forms, refusals, chats and rules, its notes and tags,
   * what it means to do with vehicle and customer, and what other dealers pay.
   */
  readonly ofDealing = computed(() => !this.isCustomer());

  /** Another dealership sells it, and whoever looks may buy it. */
  readonly isOthers = computed(
    () => this.isBuyer() && this.appraisal()?.dealerId !== this.user()?.profile.dealer?.id,
  );

  /** What the vehicle's owner is offered. It may be kept from him, and is no business of a buyer. */
  readonly ofOffer = computed(() => {
    if (this.isOthers()) return false;
    const appraisal = this.appraisal();
    return !this.isCustomer() || isRaised(appraisal) || !appraisal?.suppressConsumerPrice;
  });
}
