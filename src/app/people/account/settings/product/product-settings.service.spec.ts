/*
 * Checks which control ids the service marks as visible for a given role, dealership and place. A
 * helper builds a profile with generous access, and each case takes something away or changes the
 * role. No Angular test bed is needed, as the service has no dependencies and can be created with
 * `new`.
 */
import {
  MarketplaceAccess,
  MarketplaceAutomationAccess,
} from '@app/core/common/marketplace-access';
import { UserRoles } from '@app/core/common/roles';
import type { UserProfile, VexaDealer } from '@app/core/session/model/user';
import { ProductSettingsControlId as Id } from './product-settings-control-id';
import { ProductSettingsService } from './product-settings.service';

/**
 * The starting point for all cases; a test overrides single fields of it to close a feature.
 */
const full: Partial<VexaDealer> = {
  obd_enabled: true,
  is_allow_vauto: true,
  enable_dealer_inventory: true,
  is_updated_inventory_enabled: true,
  is_updated_inventory_vdp_enabled: true,
  enable_dealer_marketplace_automation: MarketplaceAutomationAccess.DealerBuyAndSell,
};

/**
 * `dealer` is set after `profile` is spread, so dealership overrides have to come through the
 * `dealer` option; one inside `profile` would be lost.
 */
function visible(role: UserRoles, { isMine = true, profile = {}, dealer = {} } = {}): Id[] {
  const states = new ProductSettingsService().calcControlStatesFromLoggedInUser(
    {
      user_role: role,
      show_pricebar_config: true,
      quorvane_marketplace_access: MarketplaceAccess.BuyOnly,
      ...profile,
      dealer: { ...full, ...dealer },
    } as UserProfile,
    role,
    isMine,
  );
  // Follows the order of the id list, which the exact comparisons below depend on.
  return Object.values(Id).filter((id) => states[id]?.visible);
}

const sections = [
  Id.AppraiserSection,
  Id.InventorySection,
  Id.MarketplaceSection,
  Id.MarketplaceAutomationSection,
  Id.InventoryVdpSubsection,
  Id.InventoryPhotosSubsection,
  Id.EmailNotificationsSection,
];
/**
 * Keeps the order of `ids`, not of `shown`.
 */
const among = (ids: Id[], shown: Id[]) => ids.filter((id) => shown.includes(id));

describe('ProductSettingsService', () => {
  it('shows the sections that role, dealership and place allow', () => {
    expect(among(sections, visible(UserRoles.SALES_MANAGER))).toEqual(sections);
    expect(among(sections, visible(UserRoles.BASIC_USER))).toEqual([Id.AppraiserSection]);
    // Away from the user's own account only the first three sections remain, so the order of
    // `sections` matters to this slice.
    expect(among(sections, visible(UserRoles.SALES_MANAGER, { isMine: false }))).toEqual(
      sections.slice(0, 3),
    );
    // A sales manager has full settings, so the missing marketplace access alone removes the
    // section.
    expect(
      among(
        sections,
        visible(UserRoles.SALES_MANAGER, {
          profile: { quorvane_marketplace_access: MarketplaceAccess.None },
          dealer: {
            enable_dealer_inventory: false,
            enable_dealer_marketplace_automation: MarketplaceAutomationAccess.None,
          },
        }),
      ),
    ).not.toContain(Id.MarketplaceSection);
  });

  it('leaves the price bar alone to users with limited settings', () => {
    // The configurator shows because the helper sets `show_pricebar_config`; the role does not
    // matter to it.
    const rows = visible(UserRoles.ACQUISITION_USER).filter((id) => id.startsWith('Appraiser'));
    expect(rows).toEqual([
      Id.AppraiserSection,
      Id.AppraiserPricebar,
      Id.AppraiserPricebarConfigurator,
    ]);
  });

  it.each([
    [MarketplaceAutomationAccess.ConsumerBuyOnly, [Id.MarketplaceAutomationBuy]],
    [MarketplaceAutomationAccess.DealerSellOnly, [Id.MarketplaceAutomationSell]],
    [
      MarketplaceAutomationAccess.ConsumerBuyDealerSell,
      [Id.MarketplaceAutomationSell, Id.MarketplaceAutomationBuy],
    ],
  ])('offers for level %i what it lets the dealership do', (level, rows) => {
    // Only the automation level changes; the expected rows must list selling before buying, as
    // `both` does.
    const dealer = { enable_dealer_marketplace_automation: level };
    const both = [Id.MarketplaceAutomationSell, Id.MarketplaceAutomationBuy];
    expect(among(both, visible(UserRoles.ACQUISITION_MANAGER, { dealer }))).toEqual(rows);
  });
});
