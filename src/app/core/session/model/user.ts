import type { DealerBranding } from '@app/core/common/branding';
import type { Country } from '@app/core/common/country';
import type {
  MarketplaceAccess,
  MarketplaceAutomationAccess,
} from '@app/core/common/marketplace-access';
import type { StartAppraisalMode, UserRoles, UserType } from '@app/core/common/roles';
import type { EmailFrequency, JobTitle, LanguageId, ValuationMode } from './user-codes';

/** A switch of the back end: sent as a boolean or as 0 and 1, so test it by truth. */
export type Flag = boolean | 0 | 1;

export interface VexaUser {
  id: number;
  username: string;
  email: string;
  first_name: string;
  last_name: string;
  /** Names the node of the realtime database that exists as long as this session is the current one. */
  session_id: string;
  created?: string;
  roles?: { name: string }[];
  profile: UserProfile;
}

export interface UserProfile {
  id: number;
  uuid: string;
  user_role: UserRoles;
  user_type: UserType;
  is_admin?: Flag;
  dashboard_manager?: Flag;
  active_managed_account_id?: number | null;
  language: LanguageId;
  timezone: string | null;
  timezone_verification_dismissed?: string | null;
  timezone_verification_reminder?: string | null;
  job_title?: JobTitle | null;

  contact_name?: string | null;
  contact_phone?: string | null;
  contact_cellphone?: string | null;
  contact_postal?: string | null;
  contact_province?: string | null;
  contact_cellphone_verified?: Flag;
  contact_cellphone_verification_dismissed?: string | null;
  contact_cellphone_verification_countdown?: number;
  profile_picture_url?: string | null;
  image_thumb?: string | null;

  region?: number | null;
  regions_with_membership?: { id: number; name: string }[];
  rooftops?: { dealer_id: number; user_role: UserRoles }[];
  group_dealers?: { regions: { region_id: number; dealers: { dealer_id: number }[] }[] };

  valuation_mode: ValuationMode;
  start_appraisal_mode: StartAppraisalMode;
  quorvane_marketplace_access: MarketplaceAccess;
  marketplace_automation_digest_email_frequency?: EmailFrequency;
  new_appraisal_email_notifications?: Flag;

  show_pricebar?: Flag;
  show_pricebar_config?: Flag;
  show_scorecard?: Flag;
  show_mmr_logo_link?: Flag;
  market_view?: Flag;
  enable_widgets?: Flag;
  allow_group_appraisals?: Flag;
  allow_appraisal_import_export?: Flag;

  enable_auctions?: Flag;
  enable_inventory?: Flag;
  enable_account_inventory?: Flag;
  enable_account_send_to_vauto?: Flag;
  enable_chrome_build_data?: Flag;
  enable_consumer_requests_to_send_photos?: Flag;
  enable_tavren_market_report?: Flag;
  enable_ground_and_get_offer?: Flag;
  enable_homenet_sync?: Flag;
  enable_private_marketplace?: Flag;
  enable_wholesale_direct_offer?: Flag;
  enable_sending_vehicles_to_halvern?: Flag;
  enable_service_lane?: Flag;
  send_to_vauto?: Flag;
  bid_advancement?: Flag;
  /** Compared with 1, never sent as a boolean. */
  hvms_enabled?: 0 | 1;

  show_blackbook_valuation?: Flag;
  show_kbb_valuation?: Flag;
  show_mmr_valuation?: Flag;
  enable_nada?: Flag;
  enable_canadian_blackbook?: Flag;

  carfax_connected?: Flag;
  carfax_allowed?: Flag;
  carfax_userid?: string | null;
  carfax_password?: string | null;
  autocheck_allowed?: Flag;
  autocheck_userid?: string | null;
  autocheck_password?: string | null;
  monroney_connected?: Flag;
  monroney_allowed?: Flag;
  monroney_userid?: string | null;
  monroney_password?: string | null;
  carproof_allowed?: Flag;
  carproof_key?: string | null;
  corvask_allowed?: Flag;
  enable_corvask?: Flag;

  tolvan_key?: string | null;
  /** Compared with 1, never sent as a boolean. */
  has_quorprice_key?: 0 | 1;
  inventory_source?: number | null;
  nimbrel_dealer_id?: number | string | null;
  partner_id?: number | string | null;

  features?: UserFeatures;
  config: UserConfig;
  settings: UserSettings;
  dealer: VexaDealer;
}

export interface UserFeatures {
  sisense?: Flag;
  new_dashboard_landing_page?: Flag;
  ma_negative_rules?: Flag;
  transportation_options?: Flag;
}

export interface VexaDealer {
  id: number;
  uuid: string;
  name: string;
  country: Country;
  branding: DealerBranding;
  group?: { id: number; name: string } | null;

  contact_name?: string | null;
  contact_position?: string | number | null;
  contact_phone?: string | null;
  contact_cellphone?: string | null;
  contact_email?: string | null;
  contact_address?: string | null;
  contact_city?: string | null;
  contact_province?: string | null;
  contact_postal?: string | null;
  profile_picture_url?: string | null;
  sales_person?: DealerContact | null;
  customer_service_manager?: DealerContact | null;
  /** The contact fields still wait for the dealership's administrator. */
  pending_completion?: Flag;

  single_session?: Flag;
  obd_enabled?: Flag;
  require_obd_scan_in_appraisals?: Flag;
  require_attribution_in_appraisals?: Flag;
  enable_sisense?: Flag;
  enable_dealer_marketplace_automation?: MarketplaceAutomationAccess | null;
  is_marketplace_automation_buying_active?: Flag;
  enable_dealer_inventory?: Flag;
  is_updated_inventory_enabled?: Flag;
  is_updated_inventory_vdp_enabled?: Flag;
  is_updated_inventory_pricing_enabled?: Flag;
  dealer_inventory_min_photos?: number;
  enable_import_retail_images_to_appraisal?: Flag;
  enable_lease_company?: Flag;
  enable_service_drive?: Flag;
  enable_driveway_appraisals?: Flag;
  allow_chrome?: Flag;
  is_allow_vauto?: Flag;
  has_crm_email?: Flag;
  ias_allow_sync?: Flag;
  dia_allow_sync?: Flag;
  hvms_push?: Flag;
  smartauction_dealer_id?: string | null;
  corvask_apikey?: string | null;
  product?: DealerProduct;

  profile_url?: string | null;
  dealer_din?: string | null;
  auction_access_id?: string | null;
  guaranteed_program_admin?: ProgramAdministrator | null;
  district_service_manager?: DealerContact | null;
}

export interface DealerContact {
  name: string;
  phone: string;
  email: string;
}

export interface ProgramAdministrator {
  id?: number;
  name: string | null;
  email: string | null;
  phone: string | null;
  role?: string | null;
}

export interface DealerProduct {
  guaranteed?: Flag;
  vehicle_rule_limit?: number;
  marketplace_only?: Flag;
}

/** What the user last chose on several screens; the back end keeps it as JSON text. */
export interface UserConfig {
  cr: {
    dealerValue: number | null;
    options: {
      commonProblems: boolean;
      itemizedAdjustmentValues: boolean;
      localMarket: boolean;
      factoryOptions: boolean;
      obdDtcInformation: boolean;
      showFactoryOptionsCheckbox: boolean;
      hideMissingOptions: boolean;
    };
    pricebar: Record<string, boolean>;
  };
  localMarket: LocalMarketConfig;
  widgets: number[] | null;
}

export interface LocalMarketConfig {
  location?: { latitude: number; longitude: number; name?: string } | null;
  radius?: number;
  /** "US", "CA" or "ALL". */
  country?: string;
  /** Where it was chosen: whoever changes to another dealership begins around that one. */
  dealerId?: number;
}

export interface UserSettings {
  enable_vehicle_history?: boolean;
  enable_original_owner?: boolean;
  enable_keys?: boolean;
  enable_color?: boolean;
  enable_service_status?: boolean;
  enable_common_problems?: boolean;
  enable_condition_values?: boolean;
  enable_prospects?: boolean;
  enable_chat?: boolean;
  enable_recall_notes?: boolean;
  enable_launch_consumer_experience?: boolean;
  enable_dealer_sending_vehicles_to_halvern?: boolean;
  enable_account_sending_vehicles_to_halvern?: boolean;
  enable_quorvane_reporting?: boolean;
}

/** The site on which a visitor without an account opened the application. */
export interface ProspectProfile {
  identifier: string;
  organization: string;
  contact_phone: string;
  country: Country;
}

export class FullUserModel {}
export class UserListModel {}
