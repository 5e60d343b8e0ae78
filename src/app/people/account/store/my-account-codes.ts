/** The sections of the area; also the route parameter "routeId". */
export const MyAccountRouteId = {
  MyProfile: 'my-profile',
  DealerProfile: 'dealer-profile',
  DealerToolbox: 'dealer-toolbox',
  AcquisitionRules: 'acquisition-rules',
} as const;
/**
 * Union of the values above ('my-profile' and so on), under the same name as the constant, so one
 * import serves both as value and as type.
 */
export type MyAccountRouteId = (typeof MyAccountRouteId)[keyof typeof MyAccountRouteId];

/** The views of a section; also the route parameter "subRouteId". */
export const MyAccountSubRoute = {
  AccountDetails: 'account-details',
  AddOns: 'add-ons',
  ProductSettings: 'product-settings',
  LocationAndLanguage: 'location-and-language',
  UserPermissions: 'user-permissions',
  Pricebar: 'pricebar',
  ChangePassword: 'change-password',
  Notifications: 'notifications',
} as const;
export type MyAccountSubRoute = (typeof MyAccountSubRoute)[keyof typeof MyAccountSubRoute];

/**
 * The parameter names under which followRoute in MyAccountStateStore looks up section and view;
 * they have to match the names in the route definitions.
 */
export const MyAccountRouteParam = { routeId: 'routeId', subRouteId: 'subRouteId' } as const;

export interface MyAccountTab<Id extends string = string> {
  /**
   * Narrowed to MyAccountRouteId for the tabs of sections and to MyAccountSubRoute for the tabs of
   * views.
   */
  id: Id;
  label: string;
}

/**
 * sectionLabel('myProfile.tabLabel') gives 'myAccount.routes.myProfile.tabLabel'.
 */
const sectionLabel = (name: string) => `myAccount.routes.${name}`;
/**
 * Nests below the profile section: viewLabel('addOns') gives
 * 'myAccount.routes.myProfile.views.addOns.label'.
 */
const viewLabel = (name: string) => sectionLabel(`myProfile.views.${name}.label`);

/**
 * The label keys can't be derived from the ids: 'dealer-profile' goes with dealerProfile.tabLabel,
 * while the acquisition rules end in label.
 */
export const MyAccountRouteTab = {
  MyProfile: { id: MyAccountRouteId.MyProfile, label: sectionLabel('myProfile.tabLabel') },
  DealerProfile: {
    id: MyAccountRouteId.DealerProfile,
    label: sectionLabel('dealerProfile.tabLabel'),
  },
  DealerToolbox: {
    id: MyAccountRouteId.DealerToolbox,
    label: sectionLabel('dealerToolbox.tabLabel'),
  },
  AcquisitionRules: {
    id: MyAccountRouteId.AcquisitionRules,
    label: sectionLabel('acquisitionRules.label'),
  },
} as const;

/** The other views are opened from within these. */
export const MyProfileTab = {
  AccountDetails: { id: MyAccountSubRoute.AccountDetails, label: viewLabel('accountDetails') },
  AddOns: { id: MyAccountSubRoute.AddOns, label: viewLabel('addOns') },
  ProductSettings: { id: MyAccountSubRoute.ProductSettings, label: viewLabel('productSettings') },
  Notifications: { id: MyAccountSubRoute.Notifications, label: viewLabel('notifications') },
  LocationAndLanguage: {
    id: MyAccountSubRoute.LocationAndLanguage,
    label: viewLabel('locationLanguage'),
  },
} as const;
