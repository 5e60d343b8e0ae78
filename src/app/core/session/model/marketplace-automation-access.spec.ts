/*
 * Runs each listed rule over the same nine levels and compares those that pass with an exact list,
 * so a level too many fails as well as one too few.
 */
import { UserRoles } from '@app/core/common/roles';
import { MarketplaceAutomationAccessRules as Rules } from './marketplace-automation-access';

const MANAGER = UserRoles.ACQUISITION_MANAGER;
/**
 * `never` fits every parameter type, which lets the table pass plain numbers where the rules want
 * the enum.
 */
const search = (accessLevel: never) =>
  Rules.canAccessVehicleSearch({
    accessLevel,
    wholesaleDirectOfferEnabled: true,
    userRole: MANAGER,
  });

describe('the access rules of marketplace automation', () => {
  // Level 16 shows how the rules differ: it has buy access, but neither the buying list nor the
  // rules engine.
  it.each<[string, (level: never) => boolean, number[]]>([
    ['hasNoAccess', (level) => Rules.hasNoAccess(level), [0, 10]],
    ['hasBuyAccess', (level) => Rules.hasBuyAccess(level), [12, 14, 16, 18, 20, 30]],
    ['hasSellAccess', (level) => Rules.hasSellAccess(level), [16, 18, 25, 30]],
    ['dashboard', (level) => Rules.canAccessDashboardRoute(level), [14, 16, 18, 20, 25, 30]],
    ['rules', (level) => Rules.canAccessRulesEngine(level, MANAGER), [12, 14, 18, 20, 30]],
    ['rules of a salesperson', (level) => Rules.canAccessRulesEngine(level, 6), []],
    ['vehicle search', search, [14, 18, 20, 25, 30]],
    ['selling list', (level) => Rules.canAccessSellingList(level), [16, 18, 25, 30]],
    ['buying list', (level) => Rules.canAccessBuyingList(level), [14, 18, 20, 30]],
    ['manual bids', (level) => Rules.canAccessManualBidsList(level), [14, 18, 20, 30]],
  ])('%s', (_name, isAllowed, levels) => {
    const all = [0, 10, 12, 14, 16, 18, 20, 25, 30];
    // Filtering keeps the order of `all`, so the expected levels have to be ascending.
    expect(all.filter((level) => isAllowed(level as never))).toEqual(levels);
  });
});
