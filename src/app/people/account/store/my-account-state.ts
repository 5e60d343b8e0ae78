/*
 * Shape and starting values of the state behind the account pages. Some fields are set by loads,
 * saves and the route, others are derived from user and dealer by fieldsThatFollow in
 * MyAccountStateStore. The interface and the constant share a name, so MyAccountState is both the
 * type and the holder of create.
 */
import type { Choice } from '@app/core/common/choices';
import type { AddOnsStatusTextLookup } from '@app/people/credentials/add-ons.service';
import type { ExtendedDealer } from '@app/people/users/model/dealer-records';
import type { UserManagementFullUser } from '@app/people/users/model/user-records';
import { HeaderButtonType } from '@app/ui/display/header-button-type';
import type { ContactBrowserRowConfig } from '@app/ui/records/contact-browser-row-config';
import { ContactBrowserViewType } from '@app/ui/records/contact-browser-view-type';
import type { MyAccountRouteId, MyAccountSubRoute, MyAccountTab } from './my-account-codes';

export interface MyAccountState {
  currentMobileView: ContactBrowserViewType;
  mobileHeaderLeftButtonType: HeaderButtonType;
  routeId: MyAccountRouteId | null;
  subRouteId: MyAccountSubRoute | null;
  /**
   * The tab to mark, which can differ from subRouteId: for 'pricebar' it is 'product-settings'.
   */
  selectedSubRouteTab: MyAccountSubRoute | null;
  user: UserManagementFullUser | null;
  dealer: ExtendedDealer | null;
  /**
   * Derived from the user's role; null as long as no user has been held.
   */
  isManagerRole: boolean | null;
  contactBrowserRowConfig: ContactBrowserRowConfig | null;
  browserTabs: readonly MyAccountTab<MyAccountRouteId>[];
  myProfileTabs: readonly MyAccountTab<MyAccountSubRoute>[] | null;
  /** The dealerships between which the user can switch. */
  dealerChoices: readonly Choice<number>[] | null;
  /**
   * Also true while saveUser or switchDealer is at work, not just during a load.
   */
  isLoadingUser: boolean;
  /** From the press of "Save" until the form closes, or the refusal is told. */
  isSavingUser: boolean;
  isSavingPhoto: boolean;
  isSavingDealerPhoto: boolean;
  hasValidPhoto: boolean;
  hasValidDealerPhoto: boolean;
  isEditingUser: boolean;
  /**
   * handleFormSubmit does nothing while this is false.
   */
  hasFormChanges: boolean;
  hasDealerFormChanges: boolean;
  isEditingDealer: boolean;
  /**
   * Tells a list still being fetched from one that came back empty.
   */
  isLoadingDealerChoices: boolean;
  /**
   * Set while the dealership is being saved, and blocks a second submit in that time.
   */
  isLoadingDealer: boolean;
  /** The last load of the user, or of the dealership, failed. */
  didLoadingFail: boolean;
  addOnsStatusTextLookup: AddOnsStatusTextLookup;
}

export const MyAccountState = {
  // The partial is spread last and so wins over the defaults, even where it holds an explicit
  // undefined.
  create: (partial: Partial<MyAccountState> = {}): MyAccountState => ({
    currentMobileView: ContactBrowserViewType.Browser,
    mobileHeaderLeftButtonType: HeaderButtonType.MENU,
    routeId: null,
    subRouteId: null,
    selectedSubRouteTab: null,
    user: null,
    dealer: null,
    isManagerRole: null,
    contactBrowserRowConfig: null,
    browserTabs: [],
    myProfileTabs: null,
    dealerChoices: null,
    isLoadingUser: false,
    isSavingUser: false,
    isSavingPhoto: false,
    isSavingDealerPhoto: false,
    hasValidPhoto: false,
    hasValidDealerPhoto: false,
    isEditingUser: false,
    hasFormChanges: false,
    hasDealerFormChanges: false,
    isEditingDealer: false,
    isLoadingDealerChoices: false,
    isLoadingDealer: false,
    didLoadingFail: false,
    addOnsStatusTextLookup: { Carfax: null, CarfaxCanada: null, Autocheck: null, Monroney: null },
    ...partial,
  }),
};
