/*
 * Fetches the open rule's purchases page by page: fetchPurchases starts fetchPage in the base
 * class, search makes the request and toEntry converts a raw record.
 */
import { Injectable } from '@angular/core';
import type { QueryParams } from '@app/core/session/http/request';
import { RawRulePurchase, RulePurchase } from '../../model/log';
import { RuleHistoryService } from './rule-history.service';

/** The vehicles that were bought by the open rule. */
@Injectable({ providedIn: 'root' })
export class RulePurchasesService extends RuleHistoryService<RawRulePurchase, RulePurchase> {
  protected readonly failure = 'Error loading purchases';
  /**
   * Without "as const" these names would widen to string and no longer point to particular store
   * properties.
   */
  protected readonly fields = {
    isLoading: 'isLoadingPurchases',
    controls: 'purchasesSearchControls',
    response: 'purchasesSearchResponse',
  } as const;

  fetchPurchases(): Promise<void> {
    return this.fetchPage();
  }

  protected search(ruleId: number, query: QueryParams) {
    return this.rulesApi.fetchPurchases(ruleId, query);
  }

  protected toEntry(raw: RawRulePurchase): RulePurchase {
    return RulePurchase.fromRaw(raw);
  }
}
