/*
 * Turns the logged-in user's profile and role, plus the place where the settings are shown, into a
 * map from control id to visible and disabled. It is a pure calculation without state, so callers
 * can run it again whenever an input changes. Forms look ids up in the map and treat a missing
 * entry as hidden.
 */
import { Injectable } from '@angular/core';
import { UserRoles, isManagerRole } from '@app/core/common/roles';
import { UserPermissions } from '@app/core/common/user-permissions';
import { MarketplaceAutomationAccessRules as AutomationRules } from '@app/core/session/model/marketplace-automation-access';
import type { UserProfile } from '@app/core/session/model/user';
import type { ControlState } from '@app/ui/choices/boolean-setting-row.component';
import type { ProductSettingsControlId } from './product-settings-control-id';

/** A control without an entry is hidden. */
export type ProductSettingsControlStates = Partial<Record<ProductSettingsControlId, ControlState>>;

/**
 * The excluded id gets no entry and so stays hidden. Each other id must have a rule below, or the
 * record does not compile.
 */
type ComputedId = Exclude<ProductSettingsControlId, 'AppraiserCommonProblems'>;

/**
 * Roles named here lose most settings; a role that is not listed counts as full.
 */
const LIMITED_ROLES: readonly UserRoles[] = [UserRoles.BASIC_USER, UserRoles.ACQUISITION_USER];

/** Which settings are shown goes by the person who is logged in, whoever's settings they are. */
@Injectable({ providedIn: 'root' })
export class ProductSettingsService {
  calcControlStatesFromLoggedInUser(
    profile: UserProfile | null | undefined,
    role: UserRoles | null | undefined,
    isMyAccountModule: boolean,
  ): ProductSettingsControlStates {
    // Nothing is shown until both profile and role are known.
    if (!profile || !role) return {};
    const { dealer } = profile;
    const automation = dealer?.enable_dealer_marketplace_automation;
    const isFull = !LIMITED_ROLES.includes(role);
    // Comes from the profile and not from the role, so a limited user may have the configurator as
    // well.
    const canConfigurePricebar = !!profile.show_pricebar_config;

    // Each rule speaks for its own control only. `InventoryPhotosMinimum` is true even where its
    // part is hidden, and the form has to drop it along with the parent. Rules with
    // `isMyAccountModule` are false when settings are shown elsewhere: the OBD row needs the own
    // account, a full role and `obd_enabled` all at once.
    const visible: Record<ComputedId, boolean> = {
      AppraiserSection: true,
      AppraiserValuationMode: isFull,
      AppraiserStartAppraisalButtons: isFull,
      AppraiserPricebar: true,
      AppraiserPricebarConfigurator: canConfigurePricebar,
      AppraiserScorecard: isFull,
      AppraiserWidgets: isFull,
      AppraiserIncreasedOffer: isFull,
      AppraiserLocalMarket: isFull,
      AppraiserServiceDrive: isFull,
      AppraiserChromeBuildData: false,
      AppraiserImportExport: isFull,
      AppraiserRequireObd: isMyAccountModule && isFull && !!dealer?.obd_enabled,
      AppraiserSendToVAuto: isFull && !!dealer?.is_allow_vauto,
      InventorySection: isFull && !!dealer?.enable_dealer_inventory,
      InventoryAccessMode: false,
      InventoryVdpSubsection: isMyAccountModule && UserPermissions.vdpAllowed(profile),
      InventoryVdpTemplates: true,
      InventoryPhotosSubsection:
        isMyAccountModule && UserPermissions.photoOverlayManagerAllowed(profile),
      InventoryPhotosOverlaysManager: true,
      InventoryPhotosMinimum: true,
      MarketplaceSection: isFull && !UserPermissions.hasNoMarketplaceAccess(profile),
      MarketplacePrivateMarketplace: isFull,
      MarketplaceAutomationSection:
        isMyAccountModule &&
        AutomationRules.hasBuyOrSellAccess(automation) &&
        AutomationRules.canAccessMarketplaceAutomationMyAccountSection(role),
      MarketplaceAutomationSell: AutomationRules.productSettingsSellFieldVisible(automation),
      MarketplaceAutomationBuy: AutomationRules.productSettingsBuyFieldVisible(automation),
      MarketplaceAutomationEmail: true,
      EmailNotificationsSection: isMyAccountModule && isManagerRole(role),
      NewAppraisalEmailNotifications: true,
    };
    // Here each control is enabled; visibility is the only thing that differs.
    const states = Object.entries(visible).map(([id, isVisible]) => [
      id,
      { visible: isVisible, disabled: false },
    ]);
    // The configurator entry must follow the spread, since the later key wins. Without the
    // permission it is both hidden and disabled, so a button that looks only at `disabled` is
    // blocked too.
    return {
      ...Object.fromEntries(states),
      AppraiserPricebarConfigurator: {
        visible: canConfigurePricebar,
        disabled: !canConfigurePricebar,
      },
    };
  }
}
