import { Injectable } from '@angular/core';
import type { QueryParams } from '@app/core/session/http/request';
import { RawRulePurchase, RulePurchase } from '../../model/log';
import type { RulesState } from '../../store/rules-state';
import { RuleHistory, RuleHistoryService } from './rule-history.service';

/** The vehicles that were bought by the open rule. */
@Injectable({ providedIn: 'root' })
export class RulePurchasesService extends RuleHistoryService<RawRulePurchase, RulePurchase> {
  protected readonly failure = 'Error loading purchases';

  fetchPurchases(): Promise<void> {
    return this.fetchPage();
  }

  protected search(ruleId: number, query: QueryParams) {
    return this.rulesApi.fetchPurchases(ruleId, query);
  }

  protected toEntry(raw: RawRulePurchase): RulePurchase {
    return RulePurchase.fromRaw(raw);
  }

  protected read(state: RulesState): RuleHistory<RulePurchase> {
    return {
      isLoading: state.isLoadingPurchases,
      controls: state.purchasesSearchControls,
      response: state.purchasesSearchResponse,
    };
  }

  protected write(history: Partial<RuleHistory<RulePurchase>>): Partial<RulesState> {
    const { isLoading, controls, response } = history;
    return {
      ...(isLoading !== undefined && { isLoadingPurchases: isLoading }),
      ...(controls && { purchasesSearchControls: controls }),
      ...(response && { purchasesSearchResponse: response }),
    };
  }
}
