/*
 * Lists the entries of the user account menu in a fixed order and decides for each whether a given
 * user sees it. Entries with a link depend on the right to open that page, so menu and page rights
 * cannot drift apart. Entries without a link stand for actions, which are told apart by their id.
 */
import { UserPermissions } from '@app/core/common/user-permissions';
import { mayOpen } from '@app/core/session/model/page-rights';
import type { VexaUser } from '@app/core/session/model/user';

export const UserAccountMenuItem = {
  UserManagement: 'user-management',
  MyAccount: 'my-account',
  Import: 'import',
  AddressBook: 'address-book',
  DealerConsole: 'dealer-console',
  LaunchCustomerExperience: 'launch-customer-experience',
  Logout: 'logout',
} as const;
/**
 * The union of the id strings above; a new key there widens it by itself.
 */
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

/** The entries that the user may see; the launch needs an address of the consumer site too. */
export function isVisible(
  { id, routerLink }: UserAccountMenuEntry,
  user: VexaUser | null,
  hasConsumerUrl: boolean,
): boolean {
  // Has to be checked first: this entry has no link, so the rule below would show it to everyone.
  if (id === UserAccountMenuItem.LaunchCustomerExperience) {
    return hasConsumerUrl && UserPermissions.launchCustomerExperienceButtonPermitted(user?.profile);
  }
  // Logout has no link and is therefore shown even when the user is null.
  return !routerLink || mayOpen(user, routerLink);
}
