/*
 * Decides whether a user may open an address and where he goes if he may not. `mayOpen` and
 * `pageInstead` both ask `refusedRight`, which returns the first line of the table that fits the
 * address and refuses the user. A page is therefore also subject to the lines of the pages above
 * it, and the order of the lines decides which redirect wins. The small helpers turn rules about a
 * profile into the form that the table needs.
 */
import { MarketplaceListType } from '@app/core/common/list-ids';
import { isManagerRole, StartAppraisalMode, UserRoles, UserType } from '@app/core/common/roles';
import { UserPermissions } from '@app/core/common/user-permissions';
import { environment } from '@app/core/platform/environment';
import { urlPath } from '@app/core/utils/urls';
import {
  MarketplaceAutomationAccessProps as AccessProps,
  MarketplaceAutomationAccessRules as Rules,
} from './marketplace-automation-access';
import type { UserProfile, VexaUser } from './user';

interface PageRight {
  /** The page with all below it; "*" stands for any one part of the address. */
  path: string;
  /**
   * Gets the address as it came, with its query, and not the path that was matched; `isInvited`
   * depends on that.
   */
  isAllowed: (user: VexaUser, url: string) => boolean;
  /** Where users without the right go, if not to their dashboard. */
  otherwise?: string;
}

/**
 * Profile fields may be numbers or absent, so a rule can return them as they are; `byProfile`
 * turns them into a boolean, and an absent one refuses.
 */
type Rule = (profile: UserProfile) => boolean | number | null | undefined;

/**
 * Those sent here are users who only trade on the marketplace. `mayTrade` lets them in, so the
 * redirect doesn't end in another refusal.
 */
const LISTINGS = `/marketplace/listings/${MarketplaceListType.ACTIVE}`;

/**
 * The type admits undefined so that `includes` takes a role that may be absent; as undefined isn't
 * in the list, such a user is refused.
 */
const USER_MANAGERS: (UserRoles | undefined)[] = [
  UserRoles.SUPERADMIN,
  UserRoles.ACQUISITION_MANAGER,
  UserRoles.SALES_MANAGER,
  UserRoles.BDC_MANAGER,
  UserRoles.BASIC_ADMIN,
];
const CONSOLE_ADMINS: (UserRoles | undefined)[] = [UserRoles.SUPERADMIN, UserRoles.BASIC_ADMIN];

const byProfile =
  (rule: Rule) =>
  ({ profile }: VexaUser): boolean =>
    !!rule(profile);

/**
 * Puts the manager role before every rule for automation pages: for anyone else even the highest
 * level opens none of them.
 */
const byAutomation = (rule: (access: AccessProps) => boolean) =>
  byProfile(
    (profile) => isManagerRole(profile.user_role) && rule(AccessProps.fromProfile(profile)),
  );

/** Whoever only trades on the marketplace sees vehicles of others there, and no other ones. */
const exceptMarketplaceOnly: PageRight['isAllowed'] = ({ profile }, url) =>
  !UserPermissions.isMarketplaceOnlyUser(profile) || url.includes('marketplace');

/**
 * The second test lets users who only trade on the marketplace in, even when the first one finds
 * no access for them.
 */
const mayTrade = byProfile(
  (profile) =>
    !UserPermissions.hasNoMarketplaceAccess(profile) ||
    UserPermissions.isMarketplaceOnlyUser(profile),
);

/** Whoever is invited gets the right on the way. */
const isInvited = (url: string): boolean => /[?&](fromInvite|isMarketplace)=true\b/.test(url);

/**
 * Who may open which page. Menus, sidebar and guards go by it, so that an entry and its page never
 * differ. Pages without a line are everybody's; where several lines fit, all of them have to agree.
 */
const PAGE_RIGHTS: PageRight[] = [
  { path: '/report', isAllowed: exceptMarketplaceOnly, otherwise: LISTINGS },
  {
    path: '/report/prospects',
    isAllowed: byProfile((profile) => profile.settings?.enable_prospects),
  },
  {
    path: '/report/offers',
    isAllowed: byProfile((profile) => profile.dealer?.product?.guaranteed),
  },
  {
    path: '/report/serviceDrive',
    isAllowed: byProfile(UserPermissions.serviceDriveEnabledForUserAndDealer),
  },
  { path: '/appraisal', isAllowed: exceptMarketplaceOnly, otherwise: LISTINGS },
  {
    path: '/appraisal/new',
    isAllowed: byProfile((profile) => profile.start_appraisal_mode !== StartAppraisalMode.NONE),
  },
  {
    path: '/appraisal/*/valuation/trade',
    isAllowed: byProfile((profile) => profile.enable_tavren_market_report),
  },
  { path: '/inventory-list', isAllowed: byProfile(hasInventory) },
  { path: '/inventory', isAllowed: byProfile(hasInventory) },
  { path: '/auctions', isAllowed: byProfile((profile) => profile.enable_auctions) },
  { path: '/marketplace/listings', isAllowed: mayTrade },
  {
    path: '/appraisal/*/marketplace',
    // An invitation replaces only the right to trade: `/appraisal/7/marketplace?fromInvite=true`
    // passes this line without it. The line for `/appraisal` fits as well and has to agree.
    isAllowed: (user, url) => mayTrade(user) || isInvited(url),
  },
  {
    path: '/marketplace-automation',
    isAllowed: byAutomation(({ accessLevel }) => !Rules.hasNoAccess(accessLevel)),
  },
  {
    path: '/marketplace-automation/dashboard',
    isAllowed: byAutomation(({ accessLevel }) => Rules.canAccessDashboardRoute(accessLevel)),
  },
  {
    path: '/marketplace-automation/rules-engine',
    isAllowed: byAutomation(({ accessLevel, userRole }) =>
      Rules.canAccessRulesEngine(accessLevel, userRole),
    ),
  },
  {
    path: '/marketplace-automation/lists/buying',
    isAllowed: byAutomation(({ accessLevel }) => Rules.canAccessBuyingList(accessLevel)),
  },
  {
    path: '/marketplace-automation/lists/selling',
    isAllowed: byAutomation(({ accessLevel }) => Rules.canAccessSellingList(accessLevel)),
  },
  {
    path: '/marketplace-automation/lists/wholesaleManualBids',
    isAllowed: byAutomation(({ accessLevel }) => Rules.canAccessManualBidsList(accessLevel)),
  },
  {
    path: '/marketplace-automation/lists/wholesaleInventorySearch',
    isAllowed: byAutomation((access) => Rules.canAccessVehicleSearch(access)),
  },
  {
    path: '/driveway',
    isAllowed: byProfile(
      (profile) =>
        UserPermissions.launchCustomerExperienceButtonPermitted(profile) &&
        profile.dealer?.enable_driveway_appraisals,
    ),
  },
  {
    path: '/reports',
    isAllowed: byProfile(
      (profile) =>
        profile.settings?.enable_quorvane_reporting &&
        !UserPermissions.isMarketplaceOnlyUser(profile),
    ),
  },
  {
    // These tell about the people of every dealership.
    path: '/reports/admin',
    // The line for `/reports` comes earlier and fits too. Whoever fails that one goes to the
    // dashboard; whoever fails only this one goes to the valuation history.
    isAllowed: (user) => isAdmin(user) || user.profile.user_type === UserType.Super_Admin,
    otherwise: '/reports/valuations/history',
  },
  { path: '/address-book', isAllowed: byProfile(UserPermissions.userCanActivateAddressBook) },
  {
    path: '/user-management',
    isAllowed: byProfile((profile) => USER_MANAGERS.includes(profile.user_role)),
  },
  {
    path: '/account/import',
    isAllowed: byProfile((profile) => profile.allow_appraisal_import_export),
  },
  {
    path: '/account/credentials/dealer-contact',
    isAllowed: byProfile((profile) => UserPermissions.canAccessDealerProfile(profile.user_role)),
  },
  {
    path: '/account/dealer-console',
    isAllowed: byProfile(
      (profile) =>
        environment.platform !== 'mobile' &&
        CONSOLE_ADMINS.includes(profile.user_role) &&
        profile.is_admin,
    ),
  },
];

export function isAdmin(user: VexaUser): boolean {
  // Looks at the list of roles, which is separate from `user_role` and `is_admin` in the profile.
  // Without a list the answer is no.
  return !!user.roles?.some((role) => role.name === 'ADMIN');
}

export function mayOpen(user: VexaUser | null | undefined, url: string): boolean {
  // Without a user nothing may be opened, not even pages that have no line in the table.
  return !!user && !refusedRight(user, url);
}

/** Where the user goes instead of a page that isn't his: null for one that he may open. */
export function pageInstead(user: VexaUser, url: string, dashboard: string): string | null {
  // The target comes from the line that refused first. For `/report/prospects` a marketplace-only
  // user is stopped by `/report` and goes to the listings, although the line for prospects names
  // no target.
  const right = refusedRight(user, url);
  return right ? (right.otherwise ?? dashboard) : null;
}

/**
 * Yields the first line that fits and refuses, or undefined when all that fit agree or none fits.
 * `/appraisal/7;tab=2/marketplace?x=1` is compared as the parts "", "appraisal", "7" and
 * "marketplace".
 */
function refusedRight(user: VexaUser, url: string): PageRight | undefined {
  // The router finds a page without what follows a ";".
  const parts = urlPath(url).replace(/;[^/]*/g, '').split('/');
  // Whole parts are compared, so `/report` doesn't fit `/reports/admin`; further parts of the
  // address are ignored, which extends a line to everything below it. The empty part before the
  // first slash counts too, so addresses have to begin with "/" as the paths do.
  return PAGE_RIGHTS.find(
    ({ path, isAllowed }) =>
      path.split('/').every((part, index) => part === '*' || part === parts[index]) &&
      !isAllowed(user, url),
  );
}

/**
 * User and dealership both need it switched on. The table above uses this function while the
 * module loads, which works because function declarations are hoisted; a `const` in this place
 * would fail then.
 */
function hasInventory(profile: UserProfile): boolean {
  return !!profile.enable_account_inventory && !!profile.dealer?.enable_dealer_inventory;
}
