/*
 * Works out what the account pages show. Tabs, role flags, photo flags and add-on texts come from
 * the held user and dealership in fieldsThatFollow; section, view and mobile layout come from the
 * route in followRoute. MyAccountStore extends the class with loading and saving, and hands in a
 * new user or dealership through setState. The session's user in VexaService is a second source
 * beside the held one, and some getters fall back on it or read it alone.
 */
import { inject } from '@angular/core';
import { BaseStore } from '@app/core/base/base-store';
import { UserRoles, isManagerRole } from '@app/core/common/roles';
import { UserPermissions } from '@app/core/common/user-permissions';
import { NavService } from '@app/core/navigation/nav.service';
import type { UserProfile } from '@app/core/session/model/user';
import { VexaService } from '@app/core/session/vexa/vexa.service';
import { hasTaken } from '@app/core/utils/changes-since';
import { AddOnsService } from '@app/people/credentials/add-ons.service';
import type { DealerProfileRecord } from '@app/people/users/model/dealer-records';
import type { UserChange, UserManagementFullUser } from '@app/people/users/model/user-records';
import { NotificationService } from '@app/ui/notifications/notification.service';
import { ContactBrowserRowConfig } from '@app/ui/records/contact-browser-row-config';
import {
  ContactBrowserViewType,
  getMobileButtonType,
} from '@app/ui/records/contact-browser-view-type';
import { MyAccountPhotoService } from '../photo/my-account-photo.service';
import {
  MyAccountRouteId,
  MyAccountRouteParam,
  MyAccountRouteTab,
  MyAccountSubRoute,
  MyAccountTab,
  MyProfileTab,
} from './my-account-codes';
import { MyAccountState } from './my-account-state';

/** Views that are opened from within another one, which stays marked in the tabs. */
const outerViews: Partial<Record<MyAccountSubRoute, MyAccountSubRoute>> = {
  [MyAccountSubRoute.ChangePassword]: MyAccountSubRoute.AccountDetails,
  [MyAccountSubRoute.Pricebar]: MyAccountSubRoute.ProductSettings,
};

/**
 * Typed as unknown so that includes accepts a role that is null or undefined.
 */
const everyRole: readonly unknown[] = Object.values(UserRoles);

/** What the account pages show, and what follows from the held user and from the route. */
export abstract class MyAccountStateStore extends BaseStore<MyAccountState> {
  protected readonly vexaService = inject(VexaService);
  protected readonly photos = inject(MyAccountPhotoService);
  protected readonly navService = inject(NavService);
  private readonly addOns = inject(AddOnsService);
  private readonly notificationService = inject(NotificationService);

  constructor() {
    // The injected fields are assigned only after super returns, so fieldsThatFollow, which reads
    // them, must not run during this call.
    super(MyAccountState.create());
  }

  /**
   * Fields computed from user and dealer, which callers therefore don't set themselves. The tabs
   * of the profile go by user.user_role, but browserTabs and isManagerRole by profile.user_role,
   * so a change of role has to reach both places.
   */
  protected override fieldsThatFollow({ user, dealer }: MyAccountState): Partial<MyAccountState> {
    const hasValidDealerPhoto = this.photos.hasValidImage(dealer?.dealer.profile_picture_url);
    // Without a user only the flag of the dealership's photo can be told.
    if (!user) return { hasValidDealerPhoto };
    const { profile } = user;
    return {
      hasValidDealerPhoto,
      contactBrowserRowConfig: this.createContactBrowserRow(user),
      hasValidPhoto: this.photos.hasValidImage(profile.profile_picture_url),
      myProfileTabs: this.getAvailableMyProfileTabs(user.user_role),
      addOnsStatusTextLookup: this.addOns.getStatusTextLookup(
        profile,
        this.vexaService.isCarfaxConnected,
      ),
      browserTabs: this.getAvailbleBrowserTabs(user),
      isManagerRole: isManagerRole(profile.user_role),
    };
  }

  /**
   * Taken from the session and not from the held user, so that the first load has an id to ask
   * for.
   */
  get managedAccountId(): number | null | undefined {
    return this.vexaService.user?.profile.active_managed_account_id;
  }

  get userProfile(): UserProfile | null {
    return this.state.user?.profile ?? null;
  }

  get userProfileId(): number | undefined {
    return this.userProfile?.id;
  }

  /**
   * The held user's dealership comes first; the session's country stands in while there is none.
   */
  get userDealerCountry(): number | undefined {
    return this.userProfile?.dealer?.country ?? this.vexaService.userDealerCountry;
  }

  /**
   * Goes by the held profile, whereas the add-on texts above ask the session; a missing flag
   * counts as not connected.
   */
  get isCarfaxConnected(): boolean {
    return !!this.userProfile?.carfax_connected;
  }

  // Editing

  setIsEditingUser(isEditingUser: boolean): void {
    this.setState({ isEditingUser });
  }

  setIsEditingDealer(isEditingDealer: boolean): void {
    this.setState({ isEditingDealer });
  }

  setDealerFormHasChanges(hasDealerFormChanges: boolean): void {
    this.setState({ hasDealerFormChanges });
  }

  /**
   * Drops all marks of unfinished editing at once, for the user's form and the dealership's.
   */
  onNavigateAwayFromMyAccount(): void {
    this.setState({
      isEditingUser: false,
      isEditingDealer: false,
      hasFormChanges: false,
      hasDealerFormChanges: false,
    });
  }

  notifySuccess(key: string): void {
    this.notificationService.showSuccess(key);
  }

  notifyError(key: string): void {
    this.notificationService.showError(key);
  }

  getAvailableMyProfileTabs(
    role: UserRoles | null | undefined,
  ): readonly MyAccountTab<MyAccountSubRoute>[] {
    const { AccountDetails, AddOns, ProductSettings, Notifications, LocationAndLanguage } =
      MyProfileTab;
    // Add-ons and product settings need a known role. A user with one gets five tabs, a user
    // without gets three.
    const settings = everyRole.includes(role) ? [AddOns, ProductSettings] : [];
    return [AccountDetails, ...settings, Notifications, LocationAndLanguage];
  }

  /**
   * Offers the dealership's section by permission; the toolbox and the acquisition rules aren't
   * among these tabs.
   */
  getAvailbleBrowserTabs(user: UserManagementFullUser): readonly MyAccountTab<MyAccountRouteId>[] {
    const { MyProfile, DealerProfile } = MyAccountRouteTab;
    return UserPermissions.canAccessDealerProfile(user.profile.user_role)
      ? [MyProfile, DealerProfile]
      : [MyProfile];
  }

  createContactBrowserRow({
    user,
    profile,
  }: UserManagementFullUser): ContactBrowserRowConfig | null {
    return ContactBrowserRowConfig.createFromVexaUser({ ...user, profile });
  }

  /**
   * True if the change holds a dealership value that differs from the held one. With 8 minimum
   * photos held, a change to 0 counts; with country 1 held, sending country 1 again doesn't.
   */
  dealerChanged(partial: UserChange): boolean {
    return !hasTaken(this.userProfile?.dealer ?? {}, dealerPartOf(partial));
  }

  /**
   * Reads the current parameters itself, so it can also be called when the route hasn't moved, as
   * after a reset. The casts check nothing: an unknown parameter lands in the state as it is.
   */
  protected followRoute(): void {
    const { routeParams } = this.navService;
    const routeId = (routeParams[MyAccountRouteParam.routeId] ?? null) as MyAccountRouteId | null;
    const subRouteId = (routeParams[MyAccountRouteParam.subRouteId] ??
      null) as MyAccountSubRoute | null;
    // For 'change-password' this is 'account-details': that tab stays marked and the phone layout
    // shows the detail view. For 'add-ons' it is undefined, so the view is its own tab.
    const outerView = subRouteId && outerViews[subRouteId];
    const tabId = outerView ?? subRouteId;
    // A view without a tab, such as 'user-permissions', leaves selectedSubRouteTab null.
    const isTab = Object.values(MyProfileTab).some(({ id }) => id === tabId);
    const currentMobileView = outerView
      ? ContactBrowserViewType.Detail
      : ContactBrowserViewType.Browser;
    this.setState({
      routeId,
      subRouteId,
      selectedSubRouteTab: isTab ? tabId : null,
      currentMobileView,
      mobileHeaderLeftButtonType: getMobileButtonType(false, currentMobileView),
    });
  }
}

/**
 * The cast reaches a dealer part that the type of UserChange doesn't offer in this form. An absent
 * part becomes an empty object, so callers can compare and spread it unchecked.
 */
export function dealerPartOf({ profile }: UserChange): Partial<DealerProfileRecord> {
  return (profile as { dealer?: Partial<DealerProfileRecord> } | undefined)?.dealer ?? {};
}
