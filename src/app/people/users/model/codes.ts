import { GridActionList } from '@app/ui/forms/base/actions';

export const UserManagementListType = { Active: 'active', Archived: 'archived' } as const;
export type UserManagementListType =
  (typeof UserManagementListType)[keyof typeof UserManagementListType];

export const UserManagementListTabs = Object.values(UserManagementListType).map((id) => ({
  id,
  label: id,
}));

export const UserDetailView = {
  AccountDetails: 'account-details',
  Integrations: 'integrations',
  Settings: 'settings',
  AddOns: 'add-ons',
  ProductSettings: 'product-settings',
  LocationAndLanguage: 'location-and-language',
  Pricebar: 'pricebar',
} as const;
export type UserDetailView = (typeof UserDetailView)[keyof typeof UserDetailView];

export interface DetailViewTab {
  id: UserDetailView;
  label: string;
}

const tab = (id: UserDetailView, name: string): DetailViewTab => ({
  id,
  label: `userManagement.detailViews.${name}.label`,
});

/** The price bar opens from the product settings and has no tab of its own. */
export const UserDetailViewTab = {
  AccountDetails: tab(UserDetailView.AccountDetails, 'accountDetails'),
  AddOns: tab(UserDetailView.AddOns, 'addOns'),
  ProductSettings: tab(UserDetailView.ProductSettings, 'productSettings'),
  LocationAndLanguage: tab(UserDetailView.LocationAndLanguage, 'LocationAndLanguage'),
};

export const UserManagementRouteParam = { userId: 'userId', viewId: 'viewId' } as const;

export const UserManagementActionId = {
  SaveSelectedUserChanges: 'SaveSelectedUserChanges',
  CancelSelectedUserChanges: 'CancelSelectedUserChanges',
} as const;

export class UserManagementActions extends GridActionList {
  static readonly SaveSelectedUserChanges = {
    id: UserManagementActionId.SaveSelectedUserChanges,
    label: 'common.update',
  };
  static readonly CancelSelectedUserChanges = {
    id: UserManagementActionId.CancelSelectedUserChanges,
    label: 'common.cancel',
  };
}

/** Where a user record keeps the fields of the location and language form. */
export const UserProfileField = {
  language: 'user.language',
  timezone: 'profile.timezone',
  stateProvince: 'profile.contact_province',
  zipcode: 'profile.contact_postal',
  dealerCountry: 'profile.dealer.country',
} as const;
