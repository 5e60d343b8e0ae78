import { TestBed } from '@angular/core/testing';
import { RulesRouteGuard } from './rules-route.guard';
import { RuleVehicleService } from './store/rule-vehicle.service';
import { setUpRules } from './testing/rules-test-bed';

it('asks before a removed vehicle is forgotten, but not without edits', async () => {
  const rules = setUpRules();
  const guard = TestBed.inject(RulesRouteGuard);
  await rules.land('5');
  expect(await guard.canDeactivate()).toBe(true);
  expect(rules.confirmService.confirmDeactivateRoute).not.toHaveBeenCalled();

  const vehicles = TestBed.inject(RuleVehicleService);
  vehicles.selectAllVehicles(true);
  await vehicles.toggleStatusForSelectedVehiclesAsync();
  rules.answers.confirm = false;
  expect(await guard.canDeactivate()).toBe(false);
});
