/*
 * Derives yes-or-no answers and single values from the held user, so that callers need not deal
 * with missing records. A subclass supplies `user`; the getters read it anew at each access and
 * keep no state, so their answers change as soon as the subclass holds another user. Most of them
 * go through `profile`, and the brand getters through hasBranding. The permission questions are
 * handed to UserPermissions together with the profile, which may be null.
 */
import { DealerBranding } from '@app/core/common/branding';
import { Country } from '@app/core/common/country';
import { UserRoles, isManagerRole } from '@app/core/common/roles';
import { UserPermissions } from '@app/core/common/user-permissions';
import { joinNonEmpty } from '@app/core/utils/texts';
import type { LocalMarketConfig, UserProfile, UserSettings, VexaUser } from '../model/user';

/** What screens ask about the current user instead of reading the profile. */
export abstract class UserFacts {
  abstract get user(): VexaUser | null;

  /**
   * Turns a missing user into null, so the getters below can chain from here without asking for
   * the user first.
   */
  protected get profile(): UserProfile | null {
    return this.user?.profile ?? null;
  }

  get userDealerCountry(): Country | undefined {
    return this.profile?.dealer?.country;
  }

  get isCanadaUser(): boolean {
    return this.userDealerCountry === Country.CANADA;
  }

  get isUnitedStatesUser(): boolean {
    return this.userDealerCountry === Country.USA;
  }

  /** A finished text: it is joined into labels. */
  get odometerUnits(): 'km' | 'mi' {
    // An unknown country gives "mi" as well, because Canada alone selects "km".
    return this.isCanadaUser ? 'km' : 'mi';
  }

  get isQuorvaneUser(): boolean {
    return this.hasBranding(DealerBranding.Quorvane);
  }

  get isPalveroUser(): boolean {
    return this.hasBranding(DealerBranding.Palvero);
  }

  get isOmbrinUser(): boolean {
    return this.hasBranding(DealerBranding.Ombrin);
  }

  get isTavrenUser(): boolean {
    return this.hasBranding(DealerBranding.Tavren);
  }

  get userDealerId(): number | undefined {
    return this.profile?.dealer?.id;
  }

  get userDealerName(): string | undefined {
    return this.profile?.dealer?.name;
  }

  get userIsPartOfAGroup(): boolean {
    return !!this.profile?.dealer?.group;
  }

  get userFirstLastName(): string {
    return joinNonEmpty([this.user?.first_name, this.user?.last_name], ' ');
  }

  userProfileId(): number | undefined {
    return this.profile?.id;
  }

  /**
   * The account is named by the profile's id, not the user's. Without a profile the key is still
   * there, with undefined as its value.
   */
  accountIdQueryParam(): { account_id: number | undefined } {
    return { account_id: this.userProfileId() };
  }

  matchesUserEmail(email: string | null | undefined): boolean {
    return !!email && email.trim().toLowerCase() === this.user?.email.toLowerCase();
  }

  get isBasicUserRole(): boolean {
    return this.profile?.user_role === UserRoles.BASIC_USER;
  }

  get isBasicAdminOrSuperAdminRole(): boolean {
    const role = this.profile?.user_role;
    return role === UserRoles.BASIC_ADMIN || role === UserRoles.SUPERADMIN;
  }

  get isManagerUser(): boolean {
    return isManagerRole(this.profile?.user_role);
  }

  get userCanBuyOnMarketplace(): boolean {
    return UserPermissions.userCanBuyOnMarketplace(this.profile);
  }

  get userCanSellOnMarketplace(): boolean {
    return UserPermissions.userCanSellOnMarketplace(this.profile);
  }

  get userCanManageMarketplaceListings(): boolean {
    // Permission to sell is not enough: a seller without a manager role gets false.
    return this.userCanSellOnMarketplace && this.isManagerUser;
  }

  userHasDashboardAccess(): boolean {
    return this.isManagerUser || !!this.profile?.dashboard_manager;
  }

  userCanActivateAddressBook(): boolean {
    return UserPermissions.userCanActivateAddressBook(this.profile);
  }

  get isCarfaxConnected(): boolean {
    return UserPermissions.isCarfaxConnected(this.profile);
  }

  get allowCarfaxLookup(): boolean {
    return this.isCarfaxConnected;
  }

  get allowCarproofLookup(): boolean {
    return !!this.profile?.carproof_allowed && !!this.profile.carproof_key;
  }

  /** Salespeople enter the customers' data themselves; only programs are kept from it. */
  get allowViewPii(): boolean {
    // The profile is asked for first, because a missing one has no role and would otherwise pass
    // as "not a program".
    return !!this.profile && this.profile.user_role !== UserRoles.API;
  }

  get hasUsernameAndPassword(): boolean {
    return !!this.user?.username && !!this.tolvanPassword;
  }

  get tolvanPassword(): string | null {
    return this.profile?.tolvan_key ?? null;
  }

  get nimbrel_or_pv_id(): number | string | null | undefined {
    return UserPermissions.nimbrelOrPvId(this.profile);
  }

  getUserSettings(): UserSettings | null {
    return this.profile?.settings ?? null;
  }

  get userWidgets(): number[] | null {
    return this.profile?.config?.widgets ?? null;
  }

  get userLocalMarketConfig(): LocalMarketConfig | undefined {
    return this.profile?.config?.localMarket;
  }

  private hasBranding(branding: DealerBranding): boolean {
    // Without a dealership the left side is undefined and matches no brand, so a logged-out
    // visitor belongs to none of them.
    return this.profile?.dealer?.branding === branding;
  }
}
