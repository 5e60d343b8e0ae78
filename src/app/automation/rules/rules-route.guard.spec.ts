import { TestBed } from '@angular/core/testing';
import { RulesRouteGuard } from './rules-route.guard';
import { setUpRules } from './testing/rules-test-bed';

it('asks before a removed vehicle is forgotten, but not without edits', async () => {
  const rules = setUpRules();
  const guard = TestBed.inject(RulesRouteGuard);
  await rules.land('5');
  expect(await guard.canDeactivate()).toBe(true);
  expect(rules.confirmService.confirmDeactivateRoute).not.toHaveBeenCalled();

  rules.store.setState({ inMemoryRemovedExistingVehicles: rules.store.getState().vehicles });
  rules.answers.confirm = false;
  expect(await guard.canDeactivate()).toBe(false);
});
