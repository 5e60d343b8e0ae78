/*
 * Tells whether a rule may be saved under the dealership's model limit, and builds the figures
 * that the pages show about it. The count comes from the back end at each request and the limit
 * from the user's profile; nothing is cached here.
 */
import { Injectable, inject } from '@angular/core';
import type { Translatable } from '@app/core/common/translatable';
import { logAndReject } from '@app/core/session/http/errors';
import { VexaService } from '@app/core/session/vexa/vexa.service';
import { RulesApi } from '../api/rules.api';
import { AggregateModels } from '../model/aggregate-models';
import { RuleAudienceTarget } from '../model/codes';
import type { Rule } from '../model/rule';
import { DEFAULT_VEHICLE_RULE_LIMIT } from '../model/settings';

type CheckedRule = Pick<Partial<Rule>, 'audience_target' | 'enabled' | 'vehicles'>;

/** Compares the models that rules for consumers hold with what the dealership's product allows. */
@Injectable({ providedIn: 'root' })
export class AggrModelsService {
  private readonly rulesApi = inject(RulesApi);
  private readonly vexaService = inject(VexaService);

  async fetchAggregateModelsData(): Promise<AggregateModels> {
    try {
      const count = await this.rulesApi.fetchRuleVehiclesModelCount();
      return AggregateModels.create(count, this.getAllowedCount());
    } catch (error) {
      return logAndReject({ error, message: 'Failed to fetch model count' });
    }
  }

  /** The back end refused a save, whatever the count was when it was last asked for. */
  onAboveLimitErrorReceived(consumedCount: number): AggregateModels {
    // The count is passed in by the caller, so no request is made.
    return AggregateModels.create(consumedCount, this.getAllowedCount(), true);
  }

  getAllowedCount(): number {
    const limit = this.vexaService.user?.profile.dealer?.product?.vehicle_rule_limit;
    // A limit of 0 counts as not set and gives way to the default, just like a missing one.
    return limit || DEFAULT_VEHICLE_RULE_LIMIT;
  }

  exceedsWarningThreshold(count: number, allowedCount: number): boolean {
    return AggregateModels.exceedsWarning(count, allowedCount);
  }

  /** Above the limit, a rule can still be saved with fewer models than `former` has. */
  async passesValidityCheck(
    rule: CheckedRule | null | undefined,
    former: CheckedRule | null = null,
  ): Promise<boolean> {
    if (!rule) return false;
    if (!buysFromConsumers(rule)) return true;
    // Has to be strictly fewer: a rule that keeps its three models goes on to the count, one that
    // drops to two passes without a request.
    if (former && buysFromConsumers(former) && modelsIn(rule) < modelsIn(former)) return true;
    return !(await this.fetchAggregateModelsData()).isAboveAllowedLimit;
  }

  getErrorNotification(): Translatable {
    return AggregateModels.errorNotification(this.getAllowedCount());
  }
}

const buysFromConsumers = ({ audience_target, enabled }: CheckedRule): boolean =>
  audience_target === RuleAudienceTarget.CONSUMER && !!enabled;

/**
 * Vehicles of the same make and model count once, so two entries for a Ford Escape and one for a
 * Honda Civic make 2. A rule without a vehicle list has 0.
 */
const modelsIn = ({ vehicles = [] }: CheckedRule): number =>
  new Set(vehicles.map(({ make, model }) => `${make} ${model}`)).size;
