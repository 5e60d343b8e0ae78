/*
 * Gives access to the prices that the appraisal store holds, and keeps no copy of its own. Reads
 * and writes both go to that store, so `state$` and `getState` have the same source. It can also
 * log the current state for diagnosis.
 */
import { Injectable, inject } from '@angular/core';
import { BaseStateService } from '@app/core/base/base-service';
import { VexaService } from '@app/core/session/vexa/vexa.service';
import { isPlainObject } from 'lodash-es';
import { DisclosuresStore } from '../condition/disclosures.store';
import { AppraisalStore } from '../store/appraisal.store';
import { isTargetTradeLabel } from '../pricing/price-labels';
import type { AppraisalPricingState } from '../pricing/pricing-state';

const SECRET = /key|password|token|session/i;

/** The prices of the open appraisal, which its store holds. */
@Injectable({ providedIn: 'root' })
export class AppraisalPricingStateService extends BaseStateService {
  private readonly appraisalStore = inject(AppraisalStore);
  private readonly disclosuresStore = inject(DisclosuresStore);
  private readonly vexaService = inject(VexaService);

  readonly state$ = this.appraisalStore.pricing$;

  override init(): void {
    // Repeated calls do nothing once the base class has been set up.
    if (!this.didInit) super.init();
  }

  getState(): AppraisalPricingState {
    return this.appraisalStore.getState().pricing;
  }

  setState(partial: Partial<AppraisalPricingState>): void {
    const pricing = { ...this.getState(), ...partial };
    // Derived from the merged label, so an `isTargetTrade` in `partial` is overwritten and can't
    // contradict the text.
    const isTargetTrade = isTargetTradeLabel(pricing.targetTradeTranslationString);
    this.appraisalStore.setPricing({ ...pricing, isTargetTrade });
  }

  logState(): void {
    const appraisalState = this.appraisalStore.getState();
    console.log({
      user: withoutSecrets(this.vexaService.user),
      appraisalState,
      disclosuresState: this.disclosuresStore.getState(),
      userOfferPrice: appraisalState.appraisal?.user_offer_price,
    });
  }
}

function withoutSecrets(value: unknown): unknown {
  if (!isPlainObject(value)) return value;
  // Filtering comes before the descent, so a matching name drops its whole branch: `{ session: {
  // id: 1 }, name: 'x' }` becomes `{ name: 'x' }`. The result is a new object; the user held by
  // the service keeps its fields.
  return Object.fromEntries(
    Object.entries(value as object)
      .filter(([name]) => !SECRET.test(name))
      .map(([name, field]) => [name, withoutSecrets(field)]),
  );
}
