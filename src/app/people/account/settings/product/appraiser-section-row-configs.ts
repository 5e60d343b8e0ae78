/*
 * Builds a fixed table of switch rows, each tying a control id to its text keys and to one field
 * of the profile. The order of the array is the order of display, and the same table also tells
 * which switch fields are copied into a form value.
 */
import type { UserProfile } from '@app/core/session/model/user';
import { SettingRow } from '@app/ui/choices/setting-row';
import { ProductSettingsControlId as Id } from './product-settings-control-id';

/**
 * `name` gives the text keys: 'widgets' becomes 'productSettings.widgets.label' and
 * 'productSettings.widgets.description'. `propertyPath` has to be a top-level profile field, so a
 * dotted dealer path does not compile.
 */
function row(
  id: Id,
  name: string,
  propertyPath: keyof UserProfile,
  button: Partial<SettingRow> = {},
): SettingRow {
  // `button` is spread last, so whatever it holds wins over the values before it.
  return SettingRow.create({
    id,
    label: `productSettings.${name}.label`,
    description: `productSettings.${name}.description`,
    propertyPath,
    ...button,
  });
}

/** The plain switches of the appraiser section, in their order. */
export const appraiserSectionRowConfigs: readonly SettingRow[] = [
  row(Id.AppraiserPricebar, 'showPriceBar', 'show_pricebar', {
    buttonText: 'productSettings.showPriceBar.buttonText',
    buttonId: Id.AppraiserPricebarConfigurator,
  }),
  row(Id.AppraiserScorecard, 'showScorecard', 'show_scorecard'),
  row(Id.AppraiserWidgets, 'widgets', 'enable_widgets'),
  row(Id.AppraiserIncreasedOffer, 'increasedOffer', 'bid_advancement'),
  row(Id.AppraiserLocalMarket, 'localMarket', 'market_view'),
  row(Id.AppraiserServiceDrive, 'serviceLane', 'enable_service_lane'),
  row(Id.AppraiserChromeBuildData, 'chromeBuildData', 'enable_chrome_build_data'),
  row(Id.AppraiserSendToVAuto, 'sendToVAuto', 'enable_account_send_to_vauto'),
  row(Id.AppraiserImportExport, 'importAndExport', 'allow_appraisal_import_export'),
];
