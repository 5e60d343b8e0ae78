/*
 * Builds the dealership records in three id ranges: 101 to 107 and 201 to 208 are written out by
 * hand, and those from 301 on are generated from a list of names. They pass through one local
 * builder that merges defaults, address, shared contacts and per-dealer overrides, in that order.
 * The generated ones take their city, country and area code from the shared list of places. Other
 * seeds refer to dealers by these numbers, 101 above all, so the ids must stay stable.
 */
import { DealerBranding } from '../../src/app/core/common/branding.ts';
import { Country } from '../../src/app/core/common/country.ts';
import { MarketplaceAutomationAccess } from '../../src/app/core/common/marketplace-access.ts';
import type { VexaDealer } from '../../src/app/core/session/model/user.ts';
import { collection } from '../core/world.ts';
import { PLACES } from './places.ts';

export type Dealer = VexaDealer & { account_owner?: string };

/**
 * The same group object is put into several dealers by reference, so changing it through one
 * record while building would change it for the others as well.
 */
const NORTHFIELD = { id: 7, name: 'Northfield Auto Group' };
const GREAT_LAKES = { id: 60, name: 'Great Lakes Motor Group' };

/** Further names for searches and markets; each stands in the next place of the list. */
const OTHERS = [
  'Hilltop Subaru',
  'Buckeye Nissan',
  'Three Rivers Jeep',
  'Foster & Sons Used Cars',
  'Ridgeway Hyundai',
  'Capitol City Lexus',
  'Erie Shore Mazda',
  'Blue Ash Volkswagen',
  'Twin Oaks GMC',
  'Speedway Kia',
  'Bluegrass Acura',
  'Steel City Ram',
  'Liberty Bell Audi',
  'Motor City Cadillac',
  'Grand River Buick',
  'Lakefront BMW',
  'Arch City Volvo',
  'Kanawha Valley Ford',
  'Music Row Mercedes-Benz',
  'Delta Chrysler',
  'Peachtree Land Rover',
  'Queen City Honda',
  'Niagara Toyota',
  'Back Bay Motors',
  'Lone Star Trucks',
  'Mile High Autos',
  'Copper State Cars',
  'Pacific Coast Imports',
  'Rainier Motors',
  'Harbourfront Honda',
  'Credit Valley Toyota',
  'Steeltown Ford',
  'Rideau Auto',
  'Ambassador Chrysler',
  'Automobiles Saint-Laurent',
  'Red River Hyundai',
  'Bow River Trucks',
  'Burrard Motors',
];

/**
 * Default contacts that the builder spreads into the record before the dealer's own fields. Dealer
 * 101 adds a district_service_manager next to them without replacing either one.
 */
const QUORVANE_CONTACTS = {
  sales_person: {
    name: 'Grace Lindqvist',
    phone: '6145550170',
    email: 'grace.lindqvist@quorvane.test',
  },
  customer_service_manager: {
    name: 'Marcus Bell',
    phone: '6145550171',
    email: 'marcus.bell@quorvane.test',
  },
};

/**
 * The wide set of features shared by dealers 101, 102 and 103. It has to be spread first in their
 * overrides, since later keys win: dealer 103 thereby lowers vehicle_rule_limit from 500 to 25. A
 * flag added here reaches those three only.
 */
const EVERYTHING: Partial<Dealer> = {
  obd_enabled: true,
  enable_sisense: true,
  enable_dealer_marketplace_automation: MarketplaceAutomationAccess.ConsumerBuyDealerBuyAndSell,
  is_marketplace_automation_buying_active: true,
  enable_dealer_inventory: true,
  is_updated_inventory_enabled: true,
  is_updated_inventory_vdp_enabled: true,
  is_updated_inventory_pricing_enabled: true,
  dealer_inventory_min_photos: 8,
  enable_import_retail_images_to_appraisal: true,
  enable_service_drive: true,
  enable_driveway_appraisals: true,
  allow_chrome: true,
  is_allow_vauto: true,
  has_crm_email: true,
  ias_allow_sync: true,
  dia_allow_sync: true,
  hvms_push: true,
  smartauction_dealer_id: 'SA-40112',
  product: { guaranteed: true, vehicle_rule_limit: 500 },
};

/**
 * The field names are those of the dealer record, so that an address can be spread straight into
 * it.
 */
interface Address {
  contact_address: string;
  contact_city: string;
  contact_province: string;
  contact_postal: string;
  contact_phone: string;
}

/** The dealerships whose people log in, then those that they trade with. */
export const dealers = collection<Dealer>('dealers', (world) => {
  // The spread of fields comes last and is shallow: an override of product replaces the whole
  // object, so it must name both guaranteed and vehicle_rule_limit. The uuid ends in the id padded
  // to twelve digits, 000000000101 for dealer 101. The email turns each run of characters other
  // than a to z into one hyphen, so Foster & Sons Used Cars becomes
  // hello@foster-sons-used-cars.test. Dealer 105 overrides that email with an empty one, as it
  // would otherwise get an address from its name.
  const dealer = (
    id: number,
    name: string,
    contact: string,
    place: Address,
    fields: Partial<Dealer> = {},
  ): Dealer => ({
    id,
    uuid: `d0000000-0000-4000-8000-${String(id).padStart(12, '0')}`,
    name,
    country: Country.USA,
    branding: DealerBranding.Quorvane,
    group: null,
    contact_name: contact,
    contact_position: null,
    contact_cellphone: place.contact_phone,
    contact_email: `hello@${name.toLowerCase().replace(/[^a-z]+/g, '-')}.test`,
    ...place,
    ...QUORVANE_CONTACTS,
    // Shown in a disc: the mark alone, without the name beside it.
    profile_picture_url: `${world.origin}/photos/dealers/${id}.svg#svgView(viewBox(-2,-2,68,68))`,
    single_session: false,
    product: { guaranteed: false, vehicle_rule_limit: 100 },
    ...fields,
  });
  // Turns five strings in a row into named fields. They share one type, so the compiler can't
  // notice two that are swapped; the order is street, city, province, postal code, phone.
  const at = (
    contact_address: string,
    contact_city: string,
    contact_province: string,
    contact_postal: string,
    contact_phone: string,
  ): Address => ({
    contact_address,
    contact_city,
    contact_province,
    contact_postal,
    contact_phone,
  });

  // Dealers 104 to 107 each vary one situation: another branding without marketplace automation, a
  // pending completion with blank contact details, a single session, and a lease company. The 200
  // range mostly keeps the defaults and differs in place, country, branding and group.
  return [
    dealer(
      101,
      'Harbor Point Motors',
      'Dana Whitfield',
      at('2200 Olentangy River Rd', 'Columbus', 'OH', '43212', '6145550100'),
      {
        ...EVERYTHING,
        group: NORTHFIELD,
        profile_url: 'https://harbor-point.test',
        corvask_apikey: 'ks-live-7c41',
        dealer_din: 'DIN-20114',
        auction_access_id: '5009112',
        account_owner: 'Northfield Holdings',
        guaranteed_program_admin: {
          id: 31,
          name: 'Celia Navarro',
          email: 'celia.navarro@harbor-point.test',
          phone: '6145550119',
          role: 'administrator',
        },
        district_service_manager: {
          name: 'Ivo Petrov',
          phone: '6145550172',
          email: 'ivo.petrov@quorvane.test',
        },
      },
    ),
    dealer(
      102,
      'Lakeshore Auto Toronto',
      'Priya Raman',
      at('640 Lake Shore Blvd W', 'Toronto', 'ON', 'M5V 3K8', '4165550110'),
      {
        ...EVERYTHING,
        country: Country.CANADA,
        group: NORTHFIELD,
      },
    ),
    dealer(
      103,
      'Northfield Trucks',
      'Owen Pratt',
      at('815 Frantz Rd', 'Dublin', 'OH', '43017', '6145550130'),
      {
        ...EVERYTHING,
        group: NORTHFIELD,
        require_attribution_in_appraisals: true,
        require_obd_scan_in_appraisals: true,
        product: { guaranteed: true, vehicle_rule_limit: 25 },
      },
    ),
    dealer(
      104,
      'Summit Pre-Owned',
      'Carla Jimenez',
      at('1900 Federal Blvd', 'Denver', 'CO', '80204', '3035550140'),
      {
        branding: DealerBranding.Tavren,
        enable_dealer_marketplace_automation: MarketplaceAutomationAccess.None,
      },
    ),
    dealer(105, 'Maple Street Cars', '', at('', '', '', '', ''), {
      pending_completion: true,
      contact_email: '',
    }),
    dealer(
      106,
      'Union Square Auto',
      'Henry Osei',
      at('41 Union Ave', 'Memphis', 'TN', '38103', '9015550160'),
      {
        single_session: true,
      },
    ),
    dealer(
      107,
      'Cedar Leasing',
      'Noor Haddad',
      at('310 Superior Ave E', 'Cleveland', 'OH', '44114', '2165550107'),
      {
        enable_lease_company: true,
      },
    ),

    dealer(
      201,
      'Bayview Chevrolet',
      'Nora Feldman',
      at('5501 Bayview Dr', 'Toledo', 'OH', '43611', '4195550201'),
    ),
    dealer(
      202,
      'Cedar Hill Honda',
      'Tom Akers',
      at('77 Cedar Hill Pkwy', 'Dayton', 'OH', '45402', '9375550202'),
    ),
    dealer(
      203,
      'Prairie Ford',
      'June Halloran',
      at('3300 N Meridian St', 'Indianapolis', 'IN', '46208', '3175550203'),
    ),
    dealer(
      204,
      'Riverbend Toyota',
      'Sam Okafor',
      at('980 Riverside Dr', 'Louisville', 'KY', '40202', '5025550204'),
    ),
    dealer(
      205,
      'Keystone Imports',
      'Mei Tanaka',
      at('1212 Liberty Ave', 'Pittsburgh', 'PA', '15222', '4125550205'),
      {
        branding: DealerBranding.Palvero,
        group: GREAT_LAKES,
      },
    ),
    dealer(
      206,
      'Gateway Auto Exchange',
      'Ruth Dvorak',
      at('400 Market St', 'St. Louis', 'MO', '63102', '3145550206'),
      {
        branding: DealerBranding.Ombrin,
        group: GREAT_LAKES,
      },
    ),
    dealer(
      207,
      'Mont-Royal Automobiles',
      'Luc Bouchard',
      at('1450 Rue Sherbrooke O', 'Montréal', 'QC', 'H3G 1K4', '5145550207'),
      {
        country: Country.CANADA,
      },
    ),
    dealer(
      208,
      'Prairie Sky Motors',
      'Anita Kowalchuk',
      at('210 Portage Ave', 'Winnipeg', 'MB', 'R3C 0B9', '2045550208'),
      {
        country: Country.CANADA,
      },
    ),

    ...OTHERS.map((name, index) => {
      // The first three places are skipped, so index 0 gets the fourth. When the list of names
      // outruns the places, the rest share the first place instead of failing.
      const place = PLACES[index + 3] ?? PLACES[0];
      // Reached only if the list of places is empty; it also narrows the type, so that the lines
      // below can read the place's fields.
      if (!place) throw new Error('There is no place for a dealership.');
      // Index 0 ends in 5550100 and index 37 in 5550137. The last part keeps its three digits for
      // any index below 900.
      const phone = `${place.areaCode}5550${100 + index}`;
      // Spreads the house numbers out: 120, 157, 194 and so on, so dealers that share a city still
      // differ in street address.
      const street = `${120 + index * 37} Commerce Dr`;
      // The id follows the position in the list, so new names belong at the end; one put earlier
      // would move the ids behind it. The remainder is 0 for every fourth name, starting with the
      // first, so 301, 305 and 309 join the Great Lakes group and those between have none.
      return dealer(
        301 + index,
        name,
        'Sales Desk',
        at(street, place.city, place.state, place.postal, phone),
        { country: place.country, group: index % 4 ? null : GREAT_LAKES },
      );
    }),
  ];
});
