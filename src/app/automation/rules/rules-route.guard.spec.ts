/*
 * Drives the guard's leave check on an opened rule: without edits it answers yes and no dialog is
 * asked, while after a status toggle on all vehicles the user's answer decides.
 */
import { TestBed } from '@angular/core/testing';
import { UserScope } from '@app/core/state/user-scope';
import { RulesRouteGuard } from './rules-route.guard';
import { RuleVehicleService } from './store/rule-vehicle.service';
import { setUpRules } from './testing/rules-test-bed';

it('asks before a removed vehicle is forgotten, but not without edits', async () => {
  const rules = setUpRules();
  TestBed.inject(UserScope).begin({ userId: 1, profileId: 1, dealerId: 101 });
  const guard = TestBed.inject(RulesRouteGuard);
  await rules.land('5');
  expect(await guard.canDeactivate()).toBe(true);
  expect(rules.confirmService.confirmDeactivateRoute).not.toHaveBeenCalled();

  const vehicles = TestBed.inject(RuleVehicleService);
  vehicles.selectAllVehicles(true);
  await vehicles.toggleStatusForSelectedVehiclesAsync();
  // A refusal in the dialog has to come out as false.
  rules.answers.confirm = false;
  expect(await guard.canDeactivate()).toBe(false);
});
