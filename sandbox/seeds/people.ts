/*
 * Seeds the users of the sandbox, from managers with nearly everything switched on to people who
 * are archived or haven't accepted their invitation. A short list names what is special about
 * each, and the collection at the end turns an entry into a full record. Defaults come first, then
 * the entry's own fields, so an entry holds just its differences. Other seeds look people up by
 * number and by dealership, which makes both the numbers and the order of the list part of what
 * they rely on.
 */
import { MarketplaceAccess } from '../../src/app/core/common/marketplace-access.ts';
import { StartAppraisalMode, UserRoles, UserType } from '../../src/app/core/common/roles.ts';
import {
  JobTitle,
  LanguageId,
  ValuationMode,
} from '../../src/app/core/session/model/user-codes.ts';
import type { UserProfile, VexaUser } from '../../src/app/core/session/model/user.ts';
import { collection } from '../core/world.ts';

/**
 * The record keeps config as a string and leaves out the dealer, of which a person holds just the
 * number.
 */
type ProfileRecord = Omit<UserProfile, 'dealer' | 'config'> & { config: string };

/** A user as the back ends keep one. What the application gets is made by `userRecord`. */
export interface Person extends Omit<VexaUser, 'profile' | 'session_id'> {
  /**
   * The same for all the seeded users, as none of their fields replaces it.
   */
  password: string;
  /** The dealership that the user works for now, and all between which the user may switch. */
  dealer_id: number;
  /**
   * Includes the current dealership. Seeds copy the list as it stands and take its first entry for
   * dealer_id.
   */
  dealer_ids: number[];
  /** Left the dealership: keeps the record, can't log in. */
  is_archived: boolean;
  /** Has accepted the invitation. */
  is_verified: boolean;
  /**
   * Has an id of its own, 1000 above the person's in the seeds. Listings and appraisals refer to
   * people by that one, notifications by the person's.
   */
  profile: ProfileRecord;
}

/**
 * What is left out gets a default: BASIC_USER as the role, no job title and the picture prefix
 * 'w'.
 */
interface Seed {
  id: number;
  login: string;
  name: [string, string];
  isMan?: boolean;
  /**
   * The first is where the user works now, the others are open for switching. It also makes the
   * profile's rooftops, unless the profile brings its own, as that of person 1 does.
   */
  dealers: number[];
  role?: UserRoles;
  job?: JobTitle;
  /**
   * Replaces values outside the profile. A profile given here would be lost, because the record
   * sets its own afterwards.
   */
  fields?: Partial<Person>;
  /**
   * Merged one level deep: a nested value such as features or group_dealers replaces the default
   * as a whole.
   */
  profile?: Partial<ProfileRecord>;
}

const PASSWORD = 'test-drive';

/** As the profile repeats it. */
export const fullName = ({ first_name, last_name }: Person): string =>
  `${first_name} ${last_name}`.trim();

/**
 * One object shared by the seeded profiles, so changing it in place for one user would change it
 * for the others too.
 */
const SETTINGS: UserProfile['settings'] = {
  enable_vehicle_history: true,
  enable_original_owner: true,
  enable_keys: true,
  enable_color: true,
  enable_service_status: true,
  enable_common_problems: true,
  enable_condition_values: true,
  enable_prospects: true,
  enable_chat: true,
  enable_recall_notes: true,
  enable_launch_consumer_experience: true,
  enable_dealer_sending_vehicles_to_halvern: true,
  enable_account_sending_vehicles_to_halvern: true,
  enable_quorvane_reporting: true,
};

/**
 * Spread this first in a profile and put exceptions after it. A following features: {} clears all
 * four feature flags and leaves the other switches on.
 */
const EVERYTHING: Partial<ProfileRecord> = {
  dashboard_manager: true,
  valuation_mode: ValuationMode.Both,
  start_appraisal_mode: StartAppraisalMode.BOTH,
  quorvane_marketplace_access: MarketplaceAccess.BuyAndSell,
  new_appraisal_email_notifications: true,
  show_pricebar: true,
  show_pricebar_config: true,
  show_scorecard: true,
  show_mmr_logo_link: true,
  market_view: true,
  enable_widgets: true,
  allow_group_appraisals: true,
  allow_appraisal_import_export: true,
  enable_auctions: true,
  enable_inventory: true,
  enable_account_inventory: true,
  enable_account_send_to_vauto: true,
  send_to_vauto: true,
  enable_chrome_build_data: true,
  enable_consumer_requests_to_send_photos: true,
  enable_ground_and_get_offer: true,
  enable_homenet_sync: true,
  enable_private_marketplace: true,
  enable_wholesale_direct_offer: true,
  enable_sending_vehicles_to_halvern: true,
  enable_service_lane: true,
  bid_advancement: true,
  hvms_enabled: 1,
  show_blackbook_valuation: true,
  show_kbb_valuation: true,
  show_mmr_valuation: true,
  enable_nada: true,
  carfax_connected: true,
  carfax_allowed: true,
  autocheck_allowed: true,
  monroney_connected: true,
  monroney_allowed: true,
  corvask_allowed: true,
  enable_corvask: true,
  has_quorprice_key: 1,
  features: {
    sisense: true,
    new_dashboard_landing_page: true,
    ma_negative_rules: true,
    transportation_options: true,
  },
};

/**
 * Has to follow EVERYTHING, since it turns off some of what that turns on, such as
 * carfax_connected and enable_nada. In the other order those would stay on.
 */
const CANADIAN: Partial<ProfileRecord> = {
  carfax_connected: false,
  carproof_allowed: true,
  carproof_key: 'CP-88120',
  contact_postal: 'M5V 3K8',
  contact_province: 'ON',
  enable_canadian_blackbook: true,
  enable_nada: false,
  show_blackbook_valuation: false,
  show_kbb_valuation: false,
};

/**
 * Searches by dealership take the first match, so the order counts: person 1 stands for 101 and
 * person 20 for 102, because person 1 works at 101 now and can merely switch to 102. Numbers 1, 5,
 * 30 and 60 are named in the listings and must stay. Notifications are numbered by position, so a
 * new entry in the middle moves the numbers of those after it.
 */
const SEEDS: Seed[] = [
  {
    id: 1,
    login: 'manager',
    name: ['Dana', 'Whitfield'],
    dealers: [101, 102],
    role: UserRoles.ACQUISITION_MANAGER,
    job: JobTitle.USED_CAR_MANAGER,
    profile: {
      ...EVERYTHING,
      autocheck_userid: '5019822',
      autocheck_password: 'autocheck-secret',
      rooftops: [
        { dealer_id: 101, user_role: UserRoles.ACQUISITION_MANAGER },
        { dealer_id: 103, user_role: UserRoles.ACQUISITION_MANAGER },
      ],
      regions_with_membership: [
        { id: 3, name: 'Midwest' },
        { id: 5, name: 'Ohio Valley' },
      ],
      group_dealers: {
        regions: [
          { region_id: 3, dealers: [{ dealer_id: 101 }] },
          { region_id: 5, dealers: [{ dealer_id: 103 }] },
        ],
      },
    },
  },
  {
    id: 2,
    login: 'classic',
    name: ['Walter', 'Nyberg'],
    isMan: true,
    dealers: [101],
    role: UserRoles.ACQUISITION_MANAGER,
    job: JobTitle.GENERAL_SALES_MANAGER,
    profile: { ...EVERYTHING, features: {} },
  },
  {
    id: 3,
    login: 'sales',
    name: ['Luis', 'Ortega'],
    isMan: true,
    dealers: [101],
    role: UserRoles.BASIC_USER,
    job: JobTitle.SALES_PERSON,
    profile: {
      quorvane_marketplace_access: MarketplaceAccess.None,
      start_appraisal_mode: StartAppraisalMode.DEALER,
    },
  },
  {
    id: 4,
    login: 'admin',
    name: ['Ingrid', 'Soto'],
    dealers: [101],
    role: UserRoles.BASIC_ADMIN,
    job: JobTitle.IT_ADMIN,
    fields: { roles: [{ name: 'ADMIN' }] },
    profile: { ...EVERYTHING, is_admin: true, user_type: UserType.Super_Admin },
  },
  {
    id: 5,
    login: 'buyer',
    name: ['Theo', 'Marchetti'],
    isMan: true,
    dealers: [101],
    role: UserRoles.ACQUISITION_USER,
    job: JobTitle.BUYER,
    profile: {
      ...EVERYTHING,
      features: {},
      quorvane_marketplace_access: MarketplaceAccess.BuyOnly,
    },
  },
  {
    id: 6,
    login: 'bdc',
    name: ['Amara', 'Nwosu'],
    dealers: [101],
    role: UserRoles.BDC_MANAGER,
    job: JobTitle.BDC_MANAGER,
    profile: { ...EVERYTHING, features: {} },
  },
  {
    id: 7,
    login: 'unnamed',
    name: ['Robin', ''],
    isMan: true,
    dealers: [101],
    job: JobTitle.SALES_ASSOCIATE,
  },
  {
    id: 8,
    login: 'unverified',
    name: ['Jonah', 'Keller'],
    isMan: true,
    dealers: [101],
    job: JobTitle.SALES_PERSON,
    profile: { contact_cellphone_verified: false, contact_cellphone_verification_countdown: 3 },
  },
  {
    id: 9,
    login: 'traveller',
    name: ['Kai', 'Lindholm'],
    isMan: true,
    dealers: [101],
    job: JobTitle.SALES_PERSON,
    profile: { timezone: 'Pacific/Auckland' },
  },
  {
    id: 20,
    login: 'canada',
    name: ['Priya', 'Raman'],
    dealers: [102],
    role: UserRoles.ACQUISITION_MANAGER,
    job: JobTitle.GENERAL_MANAGER,
    profile: { ...EVERYTHING, ...CANADIAN, language: LanguageId.ENGLISH_CANADIAN },
  },
  {
    id: 21,
    login: 'francais',
    name: ['Élise', 'Gagnon'],
    dealers: [102],
    role: UserRoles.SALES_MANAGER,
    job: JobTitle.SALES_MANAGER,
    profile: { ...EVERYTHING, ...CANADIAN, language: LanguageId.FRENCH },
  },
  {
    id: 30,
    login: 'trucks',
    name: ['Owen', 'Pratt'],
    isMan: true,
    dealers: [103],
    role: UserRoles.ACQUISITION_MANAGER,
    job: JobTitle.GENERAL_MANAGER,
    profile: EVERYTHING,
  },
  {
    id: 40,
    login: 'tavren',
    name: ['Carla', 'Jimenez'],
    dealers: [104],
    role: UserRoles.ACQUISITION_MANAGER,
    job: JobTitle.OWNER,
    profile: { ...EVERYTHING, features: {}, enable_tavren_market_report: true },
  },
  {
    id: 50,
    login: 'newdealer',
    name: ['Fiona', 'Grant'],
    dealers: [105],
    role: UserRoles.ACQUISITION_MANAGER,
    job: JobTitle.DEALER_PRINCIPAL,
    profile: { user_type: UserType.Dealer_Admin },
  },
  {
    id: 60,
    login: 'single',
    name: ['Henry', 'Osei'],
    isMan: true,
    dealers: [106],
    role: UserRoles.SALES_MANAGER,
    job: JobTitle.SALES_MANAGER,
    profile: { ...EVERYTHING, features: {} },
  },
  {
    id: 61,
    login: 'leasing',
    name: ['Noor', 'Haddad'],
    dealers: [107],
    role: UserRoles.ACQUISITION_MANAGER,
    job: JobTitle.GENERAL_MANAGER,
    profile: { ...EVERYTHING, features: {} },
  },
  {
    id: 10,
    login: 'appraiser',
    name: ['Naomi', 'Castellano'],
    dealers: [101],
    role: UserRoles.ACQUISITION_USER,
    job: JobTitle.BUYER,
    profile: { ...EVERYTHING, features: {}, valuation_mode: ValuationMode.Dealer },
  },
  {
    id: 11,
    login: 'greeter',
    name: ['Caleb', 'Stone'],
    isMan: true,
    dealers: [101],
    job: JobTitle.SALES_PERSON,
    profile: {
      ...EVERYTHING,
      features: {},
      valuation_mode: ValuationMode.Consumer,
      start_appraisal_mode: StartAppraisalMode.CONSUMER,
    },
  },
  ...['Hugo Ferrante', 'Yasmin Qureshi', 'Peter Lindgren', 'Tessa Boyd', 'Ravi Menon'].map(
    (name, index): Seed => {
      // The defaults satisfy the type of the split and give an empty last name if there is just
      // one word.
      const [first = '', last = ''] = name.split(' ');
      // Takes the numbers 12 to 16, right up to the entry with 17, so a sixth name would collide
      // with it. The first name becomes the login and must therefore be unique. Pictures
      // alternate, starting with 'm'.
      return {
        id: 12 + index,
        login: first.toLowerCase(),
        name: [first, last],
        isMan: index % 2 === 0,
        dealers: [101],
        job: JobTitle.SALES_ASSOCIATE,
      };
    },
  ),
  {
    id: 17,
    login: 'former',
    name: ['Gordon', 'Pike'],
    isMan: true,
    dealers: [101],
    job: JobTitle.SALES_PERSON,
    fields: { is_archived: true },
  },
  {
    id: 18,
    login: 'invited',
    name: ['Lena', 'Voss'],
    dealers: [101],
    job: JobTitle.FINANCE_MANAGER,
    fields: { is_verified: false },
  },
  {
    id: 70,
    login: 'palvero',
    name: ['Mei', 'Tanaka'],
    dealers: [205],
    role: UserRoles.ACQUISITION_MANAGER,
    job: JobTitle.OWNER,
    profile: { ...EVERYTHING, features: {} },
  },
  {
    id: 71,
    login: 'ombrin',
    name: ['Ruth', 'Dvorak'],
    dealers: [206],
    role: UserRoles.ACQUISITION_MANAGER,
    job: JobTitle.OWNER,
    profile: { ...EVERYTHING, features: {} },
  },
];

/**
 * The order of the spreads matters. The entry's fields follow the general defaults, so they can
 * archive a user or set roles, and the entry's profile follows the profile defaults. A user
 * without a profile entry ends up with the basic role, no marketplace access and both ways of
 * starting an appraisal.
 */
export const people = collection<Person>('people', (world) =>
  SEEDS.map(
    ({ id, login, isMan, name: [first_name, last_name], dealers, role, job, fields, profile }) => {
      // Serves as username and address alike. Logins are in lower case, which the search for an
      // invited address depends on.
      const email = `${login}@quorvane.test`;
      // The prefix and the person's number form the file name: person 5 has m5.svg, person 6 has
      // w6.svg. The same picture is used in full and as the thumbnail.
      const picture = `${world.origin}/photos/people/${isMan ? 'm' : 'w'}${id}.svg`;
      // Adding 1000 keeps the last part at four digits: person 5 has 6145551005. It is unique as
      // long as the ids are, and serves as both phone and cellphone.
      const cellphone = `614555${String(1000 + id)}`;
      return {
        id,
        username: email,
        email,
        password: PASSWORD,
        first_name,
        last_name,
        created: '2021-03-15T14:00:00Z',
        roles: [],
        dealer_id: dealers[0] ?? 0,
        dealer_ids: dealers,
        is_archived: false,
        is_verified: true,
        ...fields,
        profile: {
          // Never the user's own number, so that a mix-up of the two shows.
          id: 1000 + id,
          uuid: `u0000000-0000-4000-8000-${String(id).padStart(12, '0')}`,
          user_role: role ?? UserRoles.BASIC_USER,
          user_type: UserType.Dealer_User,
          active_managed_account_id: 5000 + id,
          language: LanguageId.ENGLISH,
          timezone: world.timezone,
          timezone_verification_dismissed: null,
          timezone_verification_reminder: null,
          job_title: job ?? null,
          contact_name: `${first_name} ${last_name}`.trim(),
          contact_phone: cellphone,
          contact_cellphone: cellphone,
          contact_postal: '43212',
          contact_province: 'OH',
          contact_cellphone_verified: true,
          contact_cellphone_verification_dismissed: null,
          contact_cellphone_verification_countdown: 3,
          profile_picture_url: picture,
          image_thumb: picture,
          region: 3,
          regions_with_membership: [{ id: 3, name: 'Midwest' }],
          rooftops: dealers.map((dealer_id) => ({
            dealer_id,
            user_role: role ?? UserRoles.BASIC_USER,
          })),
          group_dealers: { regions: [] },
          valuation_mode: ValuationMode.Both,
          start_appraisal_mode: StartAppraisalMode.BOTH,
          quorvane_marketplace_access: MarketplaceAccess.None,
          marketplace_automation_digest_email_frequency: null,
          tolvan_key: `key-${login}`,
          has_quorprice_key: 0,
          hvms_enabled: 0,
          inventory_source: 1,
          nimbrel_dealer_id: 70000 + (dealers[0] ?? 0),
          partner_id: null,
          features: {},
          settings: SETTINGS,
          config: '',
          ...profile,
        },
      };
    },
  ),
);
