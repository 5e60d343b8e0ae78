/*
 * Cuts a user profile down to the fields the product settings edit and returns them as a new
 * object for the form to work on. The two field unions fix what may be in it, and the shared row
 * table supplies the plain switches.
 */
import type { UserProfile, VexaDealer } from '@app/core/session/model/user';
import { deepClone } from '@app/core/utils/records';
import { SettingRow } from '@app/ui/choices/setting-row';
import { appraiserSectionRowConfigs } from './appraiser-section-row-configs';

/**
 * `Pick` accepts only keys of the profile, so a misspelt field here fails to compile.
 */
type OwnField =
  | 'show_pricebar'
  | 'show_scorecard'
  | 'enable_widgets'
  | 'bid_advancement'
  | 'market_view'
  | 'enable_service_lane'
  | 'enable_chrome_build_data'
  | 'enable_account_send_to_vauto'
  | 'allow_appraisal_import_export'
  | 'valuation_mode'
  | 'start_appraisal_mode'
  | 'enable_account_inventory'
  | 'inventory_source'
  | 'enable_private_marketplace'
  | 'marketplace_automation_digest_email_frequency';

type DealerField =
  | 'id'
  | 'is_marketplace_automation_buying_active'
  | 'dealer_inventory_min_photos'
  | 'require_obd_scan_in_appraisals';

/** The product settings of a user; those under `dealer` hold for everybody of the dealership. */
export type ProductSettingsFormValue = Partial<Pick<UserProfile, OwnField>> & {
  dealer?: Partial<Pick<VexaDealer, DealerField>>;
};

export function productSettingsFormValue(
  profile: UserProfile | null | undefined,
): ProductSettingsFormValue {
  // No profile gives an object without `dealer`, which is why readers go through `dealer?.`.
  if (!profile) return {};
  const { dealer } = profile;
  // `dealer` is built anew even if the profile has none; its switches are then undefined. A
  // missing photo minimum becomes 0 and a missing digest frequency null, while a stored 0 stays as
  // it is.
  return deepClone({
    ...SettingRow.getValuesDict(appraiserSectionRowConfigs, profile),
    valuation_mode: profile.valuation_mode,
    start_appraisal_mode: profile.start_appraisal_mode,
    enable_account_inventory: profile.enable_account_inventory,
    inventory_source: profile.inventory_source,
    enable_private_marketplace: profile.enable_private_marketplace,
    marketplace_automation_digest_email_frequency:
      profile.marketplace_automation_digest_email_frequency ?? null,
    dealer: {
      id: dealer?.id,
      is_marketplace_automation_buying_active: dealer?.is_marketplace_automation_buying_active,
      dealer_inventory_min_photos: dealer?.dealer_inventory_min_photos ?? 0,
      require_obd_scan_in_appraisals: dealer?.require_obd_scan_in_appraisals,
    },
  });
}
