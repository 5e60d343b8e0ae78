import { UserRoles } from '@app/core/common/roles';
import type { UserProfile } from './user';
import { VexaUserSerializerService } from './user-serializer';

const market = { radius: 50 };

function configOf(config: unknown, user_role: UserRoles = UserRoles.SALES_MANAGER) {
  const profile = { config, user_role } as unknown as UserProfile;
  return new VexaUserSerializerService().deserializeProfile(profile).config;
}

it('lays what was saved over the defaults, at every depth', () => {
  const { cr, localMarket, widgets } = configOf('{"cr":{"options":{"localMarket":true}}}');
  expect(cr.options).toMatchObject({ localMarket: true, factoryOptions: true });
  expect(Object.values(cr.pricebar)).toEqual(Array(8).fill(true));
  expect([localMarket, widgets]).toEqual([{}, null]);
});

it('reads parts that were saved as texts of their own', () => {
  const config = { widgets: '["notes"]', localMarket: JSON.stringify(market) };
  expect(configOf(JSON.stringify(config))).toMatchObject({
    widgets: ['notes'],
    localMarket: market,
  });
});

it('never lets a basic user reuse a saved market search', () => {
  const config = JSON.stringify({ localMarket: market });
  expect(configOf(config, UserRoles.BASIC_USER).localMarket).toEqual({});
});

it.each(['', '{"cr":', null])('takes the defaults for %j, fresh for each user', (saved) => {
  const first = configOf(saved);
  expect(first.cr.options.commonProblems).toBe(true);
  first.cr.options.commonProblems = false;
  expect(configOf(saved).cr.options.commonProblems).toBe(true);
});
