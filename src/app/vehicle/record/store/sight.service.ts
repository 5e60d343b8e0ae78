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

  /**
   * What the vehicle's owner is offered. It may be kept from him, and is no business of another
   * dealership that looks at the listing.
   */
  readonly ofOffer = computed(() => {
    const { suppressConsumerPrice, dealerId } = this.appraisal() ?? {};
    if (this.isBuyer() && dealerId !== this.user()?.profile.dealer?.id) return false;
    return !this.isCustomer() || isRaised(this.appraisal()) || !suppressConsumerPrice;
  });
}
