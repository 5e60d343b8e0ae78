/*
 * Describes the product and notification settings as trees of plain data, and reads a form value
 * out of a profile by walking such a tree. Each node names the control that decides its visibility
 * and, where it has one, the profile field it edits. The form draws from the same nodes, so a
 * setting added here is both shown and read without further code. Nodes hold no state and are
 * shared by all forms, hence `readonly`; what a user changes belongs in the form value.
 */
import type { Type } from '@angular/core';
import { type Choice, ChoiceUtils } from '@app/core/common/choices';
import type { NavService } from '@app/core/navigation/nav.service';
import type { UserProfile } from '@app/core/session/model/user';
import { range } from '@app/core/utils/lists';
import { getByPath, setByPath } from '@app/core/utils/records';
import {
  MarketplaceEmailChoice,
  StartAppraisalModeChoice,
  ValuationModeChoice,
} from '@app/people/users/model/setting-choices';
import { MaBuyingConfigStatusComponent } from '../automation/ma-buying-config-status.component';
import { MaSellingConfigStatusComponent } from '../automation/ma-selling-config-status.component';
import { ProductSettingsControlId as Id } from './product-settings-control-id';

/** One row of the settings, or a part of them with rows of its own. */
export interface ProductSetting {
  /** Whoever may see this control has the row. */
  id: Id;
  /** Its texts are `productSettings.NAME.label` and so on. */
  name: string;
  /** Where the profile has it; without choices it is a switch. */
  field?: string;
  /**
   * The form value holds the id of a choice, not the choice itself, as the `unset` of the
   * valuation mode shows.
   */
  choices?: readonly Choice[];
  /** What holds where the profile says nothing. */
  unset?: unknown;
  /** The control whose state the text button follows. */
  button?: Id;
  /** Where the button leads; without it the page that shows the settings knows. */
  open?: (navService: NavService) => unknown;
  /** Stands beside the title. */
  status?: Type<unknown>;
  /**
   * May be nested to any depth. Hiding this row hides them too, whatever their own states say, but
   * their fields are still read into the form value.
   */
  rows?: readonly ProductSetting[];
}

/** Those under `dealer` hold for everybody of the dealership. */
export type ProductSettingsFormValue = Partial<UserProfile>;

/**
 * Sections and rows appear in this order. Dealership fields carry the 'dealer.' prefix, and reader
 * and writer must both follow it as a path. A node may have a field as well as rows, as the
 * inventory section does with its own switch. The mail heading and the digest row inside it use
 * the same id on purpose of one shared visibility, so an id does not identify a node.
 */
export const PRODUCT_SETTINGS: readonly ProductSetting[] = [
  {
    id: Id.AppraiserSection,
    name: 'appraiserSection',
    rows: [
      {
        id: Id.AppraiserValuationMode,
        name: 'appraiserValuationMode',
        field: 'valuation_mode',
        choices: ValuationModeChoice.ALL,
        unset: ValuationModeChoice.Consumer.id,
      },
      {
        id: Id.AppraiserStartAppraisalButtons,
        name: 'startAppraisalMode',
        field: 'start_appraisal_mode',
        choices: StartAppraisalModeChoice.ALL,
      },
      {
        id: Id.AppraiserPricebar,
        name: 'showPriceBar',
        field: 'show_pricebar',
        button: Id.AppraiserPricebarConfigurator,
      },
      { id: Id.AppraiserScorecard, name: 'showScorecard', field: 'show_scorecard' },
      { id: Id.AppraiserWidgets, name: 'widgets', field: 'enable_widgets' },
      { id: Id.AppraiserIncreasedOffer, name: 'increasedOffer', field: 'bid_advancement' },
      { id: Id.AppraiserLocalMarket, name: 'localMarket', field: 'market_view' },
      { id: Id.AppraiserServiceDrive, name: 'serviceLane', field: 'enable_service_lane' },
      {
        id: Id.AppraiserChromeBuildData,
        name: 'chromeBuildData',
        field: 'enable_chrome_build_data',
      },
      { id: Id.AppraiserSendToVAuto, name: 'sendToVAuto', field: 'enable_account_send_to_vauto' },
      {
        id: Id.AppraiserImportExport,
        name: 'importAndExport',
        field: 'allow_appraisal_import_export',
      },
      {
        id: Id.AppraiserRequireObd,
        name: 'requireObd',
        field: 'dealer.require_obd_scan_in_appraisals',
      },
    ],
  },
  {
    id: Id.InventorySection,
    name: 'inventorySection',
    field: 'enable_account_inventory',
    rows: [
      {
        id: Id.InventoryPhotosSubsection,
        name: 'photosSection',
        rows: [
          {
            id: Id.InventoryPhotosOverlaysManager,
            name: 'photosOverlayManager',
            button: Id.InventoryPhotosOverlaysManager,
            // Takes the service as an argument because this table is built when the module loads,
            // where nothing can be injected; the form passes its own instance.
            open: (navService) => navService.goToPhotoOverlayManager(),
          },
          {
            id: Id.InventoryPhotosMinimum,
            name: 'inventoryPhotosMinimum',
            field: 'dealer.dealer_inventory_min_photos',
            choices: ChoiceUtils.fromNumbers(range(0, 50)),
            unset: 0,
          },
        ],
      },
      {
        id: Id.InventoryVdpSubsection,
        name: 'vdpSection',
        rows: [
          {
            id: Id.InventoryVdpTemplates,
            name: 'vdp',
            button: Id.InventoryVdpTemplates,
            // Called by the form on a button press; with `open` present no click event is emitted.
            open: (navService) => navService.goToVdpTemplates(),
          },
        ],
      },
    ],
  },
  {
    id: Id.MarketplaceSection,
    name: 'marketplaceSection',
    rows: [
      {
        id: Id.MarketplacePrivateMarketplace,
        name: 'privateMarketplace',
        field: 'enable_private_marketplace',
      },
    ],
  },
  {
    id: Id.MarketplaceAutomationSection,
    name: 'marketplaceAutomationSection',
    rows: [
      {
        id: Id.MarketplaceAutomationSell,
        name: 'marketplaceAutomationSell',
        status: MaSellingConfigStatusComponent,
      },
      {
        id: Id.MarketplaceAutomationBuy,
        name: 'marketplaceAutomationBuy',
        field: 'dealer.is_marketplace_automation_buying_active',
        status: MaBuyingConfigStatusComponent,
      },
      {
        id: Id.MarketplaceAutomationEmail,
        name: 'marketplaceAutomationEmail',
        rows: [
          {
            id: Id.MarketplaceAutomationEmail,
            name: 'marketplaceAutomationDigest',
            field: 'marketplace_automation_digest_email_frequency',
            choices: MarketplaceEmailChoice.ALL,
            unset: null,
          },
        ],
      },
    ],
  },
];

/**
 * A separate tree, so its field is missing from a form value read with the default settings; pass
 * this list to have it read.
 */
export const NOTIFICATION_SETTINGS: readonly ProductSetting[] = [
  {
    id: Id.EmailNotificationsSection,
    name: 'emailNotificationsSection',
    rows: [
      {
        id: Id.NewAppraisalEmailNotifications,
        name: 'newAppraisalEmailNotifications',
        field: 'new_appraisal_email_notifications',
      },
    ],
  },
];

/** What the profile says about these settings. */
export function productSettingsFormValue(
  profile: UserProfile | null | undefined,
  settings = PRODUCT_SETTINGS,
): ProductSettingsFormValue {
  // Starts as a new object, and stays empty if there is no profile; defaults from `unset` are not
  // filled in then.
  const value: ProductSettingsFormValue = {};
  // Calls itself for nested rows, so it needs a name. Control states play no part: hidden settings
  // are read as well.
  const read = ({ field, unset, rows }: ProductSetting) => {
    // `??` replaces only null and undefined, so a stored `false` or 0 survives. A profile without
    // a photo minimum gives 0, one without a valuation mode gives the id of `Consumer`, and a
    // field without `unset` comes out undefined. Headings have no field and are passed over, but
    // their rows are still visited.
    if (field) setByPath(value, field, getByPath(profile, field) ?? unset);
    rows?.forEach(read);
  };
  if (profile) settings.forEach(read);
  return value;
}
