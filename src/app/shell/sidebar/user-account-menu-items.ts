import { UserRoles } from '@app/core/common/roles';
import { UserPermissions } from '@app/core/common/user-permissions';
import { environment } from '@app/core/platform/environment';
import type { UserProfile } from '@app/core/session/model/user';

export const UserAccountMenuItem = {
  UserManagement: 'user-management',
  MyAccount: 'my-account',
  Import: 'import',
  AddressBook: 'address-book',
  DealerConsole: 'dealer-console',
  LaunchCustomerExperience: 'launch-customer-experience',
  Logout: 'logout',
} as const;
export type UserAccountMenuItem = (typeof UserAccountMenuItem)[keyof typeof UserAccountMenuItem];

export interface UserAccountMenuEntry {
  id: UserAccountMenuItem;
  label: string;
  routerLink: string | null;
}

export const USER_ACCOUNT_MENU: UserAccountMenuEntry[] = [
  { id: 'my-account', label: 'myAccount', routerLink: '/my-account/my-profile/account-details' },
  {
    id: 'user-management',
    label: 'userAccountMenu.userManagement',
    routerLink: '/user-management/users',
  },
  { id: 'address-book', label: 'userAccountMenu.addressBook', routerLink: '/address-book' },
  { id: 'import', label: 'userAccountMenu.import', routerLink: '/account/import' },
  {
    id: 'dealer-console',
    label: 'userAccountMenu.dealerConsole',
    routerLink: '/account/dealer-console',
  },
  {
    id: 'launch-customer-experience',
    label: 'userAccountMenu.launchCustomerExperience',
    routerLink: null,
  },
  { id: 'logout', label: 'userAccountMenu.logout', routerLink: null },
];

const USER_MANAGERS: (UserRoles | undefined)[] = [
  UserRoles.SUPERADMIN,
  UserRoles.ACQUISITION_MANAGER,
  UserRoles.SALES_MANAGER,
  UserRoles.BDC_MANAGER,
  UserRoles.BASIC_ADMIN,
];
const CONSOLE_ADMINS: (UserRoles | undefined)[] = [UserRoles.SUPERADMIN, UserRoles.BASIC_ADMIN];

/** The entries that the user may see; the launch needs an address of the consumer site too. */
export function visibleMenuItems(
  profile: UserProfile | null | undefined,
  hasConsumerUrl: boolean,
): Record<UserAccountMenuItem, boolean> {
  const role = profile?.user_role;
  return {
    'my-account': true,
    'user-management': USER_MANAGERS.includes(role),
    'address-book': UserPermissions.userCanActivateAddressBook(profile),
    import: !!profile?.allow_appraisal_import_export,
    'dealer-console':
      environment.platform !== 'mobile' && CONSOLE_ADMINS.includes(role) && !!profile?.is_admin,
    'launch-customer-experience':
      hasConsumerUrl && UserPermissions.launchCustomerExperienceButtonPermitted(profile),
    logout: true,
  };
}
