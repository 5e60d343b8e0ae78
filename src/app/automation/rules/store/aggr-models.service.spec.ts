/*
 * Checks how a count of models turns into a warning or an error, and when a rule may be saved.
 * Each case sets the counted models and the dealership's limit through the fakes, then asks the
 * service.
 */
import { TestBed } from '@angular/core/testing';
import { VexaService } from '@app/core/session/vexa/vexa.service';
import { RuleAudienceTarget } from '../model/codes';
import type { RuleVehicle } from '../model/rule-vehicle';
import { setUpRules, vehicleOf } from '../testing/rules-test-bed';
import { AggrModelsService } from './aggr-models.service';

describe('AggrModelsService', () => {
  function open(count: number, limit?: number) {
    const { api } = setUpRules();
    api.fetchRuleVehiclesModelCount.mockResolvedValue(count);
    const vexaService = TestBed.inject(VexaService);
    const dealer = vexaService.user?.profile.dealer;
    // The limit has to be in place before the service is asked, which reads it from the user's
    // profile at each call.
    if (dealer) dealer.product = { ...dealer.product, vehicle_rule_limit: limit };
    return { api, service: TestBed.inject(AggrModelsService) };
  }

  // With a limit of 40 the warning starts at 32, which is 80 percent, and the error at 41. A limit
  // of 0 or none falls back to the default, which the last two rows pin to 100.
  it.each([
    [31, 40, 'nothing'],
    [32, 40, 'a warning'],
    [40, 40, 'a warning'],
    [41, 40, 'an error'],
    [100, 0, 'a warning'],
    [101, undefined, 'an error'],
  ])('answers %i models of %s with %s', async (count, limit, answer) => {
    const { showWarning, showError } = await open(count, limit).service.fetchAggregateModelsData();
    expect({ showWarning, showError }).toEqual({
      showWarning: answer === 'a warning',
      showError: answer === 'an error',
    });
  });

  it('counts only for a rule that buys from consumers and is on', async () => {
    const { api, service } = open(41, 40);
    const toConsumers = { audience_target: RuleAudienceTarget.CONSUMER, enabled: true };
    expect(await service.passesValidityCheck({ ...toConsumers, enabled: false })).toBe(true);
    expect(await service.passesValidityCheck({ enabled: true })).toBe(true);
    expect(api.fetchRuleVehiclesModelCount).not.toHaveBeenCalled();
    expect(await service.passesValidityCheck(toConsumers)).toBe(false);
    // Who takes a model away is on the way back below the limit.
    const [one, two] = [[vehicleOf('a')], [vehicleOf('a'), vehicleOf('b')]];
    const rule = (vehicles: RuleVehicle[]) => ({ ...toConsumers, vehicles });
    // The count stays at 41 of 40: going from two models to one passes without it, going from one
    // to two does not.
    expect(await service.passesValidityCheck(rule(one), rule(two))).toBe(true);
    expect(await service.passesValidityCheck(rule(two), rule(one))).toBe(false);
  });
});
