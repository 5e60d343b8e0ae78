/*
 * Builds a fixed set of appraisals, each showing one situation under a known number. SETTINGS says
 * how a case departs from an ordinary draft, and makeCase turns that into a record: it draws a
 * draft, adds photos and an id, lays the fields of the case over it and has the result priced.
 * appraisalCases does this for all settings and then gives the three detailed appraisals one VIN.
 * Fields may read prices of the draft, but the prices that withPrices works out replace whatever a
 * case sets for them.
 */
import {
  APPRAISAL_STATUSES,
  AppraisalOrigin,
  AppraisalType,
  Auction_Status,
  MarketplaceListingStatus,
  OfferType,
} from '../../src/app/vehicle/record/model/codes.ts';
import type { VehicleValuation } from '../../src/app/vehicle/record/model/vehicle.ts';
import type { Angle } from '../core/car-picture.ts';
import { day, daysFromNow, hoursFromNow, stamp } from '../core/dates.ts';
import { Dice } from '../core/numbers.ts';
import type { World } from '../core/world.ts';
import { detailedCondition, interiorDefect, scanned, ticked } from './appraisal-conditions.ts';
import {
  draftAppraisal,
  optionList,
  photosOf,
  vehicleFields,
  withPrices,
  type Draft,
  type StoredAppraisal,
} from './appraisal-draft.ts';
import { findModel, trimsOf, type Trim } from './catalogue.ts';
import { dealers } from './dealers.ts';
import { people } from './people.ts';
import { UNITED_STATES, marketOf, valuationOf } from './vehicles.ts';
import { generatedVin, makeVin } from './vins.ts';

/**
 * Appraisals that stand for one case each, by number. All belong to Harbor Point Motors and its
 * manager unless the name says otherwise.
 */
export const CASES = {
  /** Something in every section, with photos of the damages. */
  detailed: 5001,
  /** The same vehicle, two and three years ago. */
  detailedBefore: 5002,
  detailedLongBefore: 5003,
  estimated: 5004,
  prospectWithPhotoBonus: 5005,
  tradeDeskReview: 5006,
  dealerReview: 5007,
  accepted: 5008,
  rejected: 5009,
  expired: 5010,
  /** The offer runs out 90 seconds after the start of the server. */
  expiringNow: 5011,
  /** 24 of its 48 hours are over. */
  grounded: 5012,
  archived: 5013,
  onMarketplace: 5014,
  soldOnMarketplace: 5015,
  /** Offered to invited dealers only. */
  privatelyOnMarketplace: 5050,
  expiredOnMarketplace: 5051,
  removedFromMarketplace: 5052,
  colleagues: 5016,
  withoutVin: 5017,
  inKilometres: 5018,
  raisedOfferWithDealerValue: 5019,
  raisedOffer: 5020,
  underWarranty: 5021,
  insuranceClaim: 5022,
  scanned: 5023,
  makersOffer: 5024,
  failedInspection: 5025,
  precertified: 5026,
  serviceDriveWithLoan: 5027,
  consumerEstimate: 5028,
  outsideReports: 5029,
  fromAuction: 5030,
  /** An inventory unit, bought and placed. */
  acquired: 5031,
  fromInvitation: 5032,
  projectedPrices: 5033,
  withoutPrices: 5034,
  thirdRow: 5035,
  /** Three trims fit the number, and the one chosen isn't the first. */
  severalTrims: 5036,
  oneTrim: 5037,
  oneTrimAgain: 5038,
  sisterDealership: 5040,
  canadianWithDisclosures: 5041,
  canadian: 5042,
  tavren: 5043,
  /** The offer behind it has a thread of messages to the customer. */
  leaseReturn: 5045,
  /** Photographed and described so that it can be offered to others. */
  readyToSell: 5044,
  /** A buying rule raised the offer, and the customer was told no price. */
  raisedByRule: 5046,
} as const;

/**
 * Keys SETTINGS below, so a number added to CASES without a setting fails the type check.
 */
type Case = keyof typeof CASES;

const HARBOR_POINT = 101;
const MANAGER = 1;

/**
 * What is left out gets a default in makeCase: dealership 101, its manager, a usual vehicle and an
 * age drawn by dice.
 */
interface Setting {
  dealer?: number;
  owner?: number;
  /**
   * The level is the position, counted from 0, in the list of trims of that model and year.
   */
  vehicle?: [make: string, model: string, yearsOld: number, level: number];
  createdHoursAgo?: number;
  /**
   * Receives the draft with its photos and first prices. The result is spread over it, so a nested
   * object such as consumer is replaced as a whole.
   */
  fields?: (world: World, draft: Draft, valuation: VehicleValuation) => Partial<Draft>;
}

/**
 * The first angle becomes the cover photo.
 */
const ANGLES: Angle[] = ['side', 'front', 'rear', 'interior', 'dashboard'];

const JEEP: Setting['vehicle'] = ['Jeep', 'Wrangler', 4, 2];

/**
 * The three detailed entries must stay first and in this order, because appraisalCases copies the
 * VIN of the first entry to the next two.
 */
const SETTINGS: Record<Case, Setting> = {
  detailed: { vehicle: JEEP, fields: detailedCondition },
  detailedBefore: {
    vehicle: JEEP,
    createdHoursAgo: 24 * 365 * 2,
    fields: () => ({ status: APPRAISAL_STATUSES.EXPIRED, odometer: 31_400 }),
  },
  detailedLongBefore: {
    vehicle: JEEP,
    createdHoursAgo: 24 * 365 * 3,
    // The customer gave only a first name on this visit. Both places that hold the name have to
    // say so.
    fields: () => ({
      status: APPRAISAL_STATUSES.EXPIRED,
      odometer: 18_050,
      lastname: null,
      consumer: { firstName: 'Marisol', lastName: null },
    }),
  },
  estimated: { fields: () => ({ grade: 4.2 }) },
  prospectWithPhotoBonus: {
    // The type from PROSPECT matters for the price: withPrices counts the photo incentive for
    // prospects only. Here 250 and the advance bid of 500 add 750 to the trade value.
    fields: () => ({
      ...PROSPECT,
      uploadedPhotoIncentive: 250,
      hasUploadedPhotoIncentive: 1,
      advanceBid: 500,
    }),
  },
  tradeDeskReview: {
    // Replaces the expiry of the draft, a week after creation, with one 30 hours from now.
    fields: (world) => ({
      status: APPRAISAL_STATUSES.TRADE_DESK_REVIEW,
      dealerAccepted: 1,
      offerCode: 'Q204417',
      expireDate: stamp(world, hoursFromNow(30)),
    }),
  },
  dealerReview: {
    // The expiry comes from raisedOffer, five days from now.
    fields: (world) => ({
      status: APPRAISAL_STATUSES.DEALER_REVIEW,
      offerCode: 'Q204418',
      ...raisedOffer(world),
    }),
  },
  accepted: {
    fields: () => ({
      status: APPRAISAL_STATUSES.ACCEPTED,
      offerCode: 'Q204419',
      offer_accepted: 1,
    }),
  },
  rejected: { fields: () => ({ status: APPRAISAL_STATUSES.REJECTED, offerCode: 'Q204420' }) },
  expired: {
    createdHoursAgo: 24 * 20,
    // At 480 hours old, the expiry a week after creation already lies 312 hours, or 13 days, in
    // the past.
    fields: () => ({ status: APPRAISAL_STATUSES.EXPIRED, offerExpired: 1 }),
  },
  expiringNow: {
    // A fortieth of an hour is 3,600 / 40 = 90 seconds.
    fields: (world) => ({
      status: APPRAISAL_STATUSES.DEALER_REVIEW,
      offerCode: 'Q204421',
      expireDate: stamp(world, hoursFromNow(1 / 40)),
    }),
  },
  grounded: {
    // With LIQUIDATE, withPrices would leave out an advance bid, and the pickup takes PICKUP_FEE
    // off the trade value.
    fields: () => ({
      status: APPRAISAL_STATUSES.GROUNDED,
      vehicleGrounded: 1,
      vehicle_grounded: hoursFromNow(-24).toISOString(),
      offerType: OfferType.LIQUIDATE,
      transportation_pickup: 1,
    }),
  },
  archived: { createdHoursAgo: 24 * 90, fields: () => ({ archived: 1 }) },
  onMarketplace: { fields: () => ({ marketplace_status: MarketplaceListingStatus.ACTIVE }) },
  soldOnMarketplace: {
    createdHoursAgo: 24 * 12,
    fields: () => ({ marketplace_status: MarketplaceListingStatus.SOLD }),
  },
  privatelyOnMarketplace: {
    // Same status as onMarketplace; no field of the record itself marks the listing as private.
    fields: () => ({ marketplace_status: MarketplaceListingStatus.ACTIVE }),
  },
  expiredOnMarketplace: {
    createdHoursAgo: 24 * 9,
    // Nine days are 216 hours, so the appraisal's own expiry, 168 hours after creation, passed two
    // days ago.
    fields: () => ({ marketplace_status: MarketplaceListingStatus.EXPIRED }),
  },
  removedFromMarketplace: {
    createdHoursAgo: 24 * 6,
    fields: () => ({ marketplace_status: MarketplaceListingStatus.REMOVED }),
  },
  colleagues: { owner: 3 },
  withoutVin: { fields: withoutVin },
  inKilometres: { fields: () => ({ is_miles: 0, odometer: 84_300 }) },
  raisedOfferWithDealerValue: {
    // With a draft trade value of 20,000 the dealer's value is 21,500. The advance bid of 1,500
    // brings the final trade value to the same amount, since the draft was priced without one.
    fields: (world, draft) => ({
      ...raisedOffer(world),
      user_offer_price: (draft.trade ?? 0) + 1_500,
      user_offer_price_enabled: 1,
    }),
  },
  raisedOffer: { fields: raisedOffer },
  underWarranty: { fields: () => ({ service_status: { underWarranty: 1, extendedWarranty: 1 } }) },
  insuranceClaim: { fields: () => ({ hasBadVhr: 1, vhrClaimDamage: 4_200 }) },
  scanned: { fields: scanned },
  makersOffer: {
    // Both offers are set relative to the trade value of the draft: for 20,000 the maker offers
    // 20,900, and the initial offer was 19,350.
    fields: (world, draft) => ({
      oemName: 'Toyota',
      oemGtpPrice: (draft.trade ?? 0) + 900,
      oemExpiration: day(world, daysFromNow(14)),
      initial_offer_price: (draft.trade ?? 0) - 650,
    }),
  },
  failedInspection: {
    // The flag makes withPrices apply the flunkedShopDeduction of the valuation; the reason is
    // only text.
    fields: () => ({
      service_status: {
        flunkedShopDeduction: 1,
        reasonFlunkedShop: 'Front brakes and both tie rods',
      },
    }),
  },
  precertified: { fields: () => ({ service_status: { isPrecertified: 1 } }) },
  serviceDriveWithLoan: {
    fields: (world) => ({
      type: AppraisalType.SERVICE_DRIVE,
      serviceLane: 1,
      appraisal_origin: AppraisalOrigin.SERVICE_LANE,
      source: 'serviceLane',
      service_date: stamp(world, hoursFromNow(20)),
      service_order_number: 'RO-31187',
      service_reason: 'Brake inspection',
      makingpaymenttype: 'loan',
      makingPaymentLoanAmountRemaining: null,
    }),
  },
  consumerEstimate: {
    // The range lies evenly around the draft's trade value, so 20,000 gives 19,200 to 20,800. The
    // report address repeats the number of this case by hand. The transmission fault doesn't
    // change the price, as the condition isn't a detailed one.
    fields: (world, draft) => ({
      appraisal_origin: AppraisalOrigin.QUILLON,
      consumerReportUrl: `${world.origin}/outside/offer-report?id=5028`,
      pricingType: 'ranged',
      low_offer: (draft.trade ?? 0) - 800,
      high_offer: (draft.trade ?? 0) + 800,
      originOfferCode: 'C771204',
      makingpaymenttype: 'loan',
      customQuestions: [
        { question: 'Do you have both keys?', answer: 'Yes' },
        { question: 'Would you like to be picked up?' },
      ],
      hasMechanicalIssues2: [{ transmission: ticked('Slips when it is cold') }],
    }),
  },
  outsideReports: {
    fields: (world) => ({
      hvms_report_url: `${world.origin}/outside/hvms-report`,
      logistics_order_url: `${world.origin}/outside/transport-order`,
      logistics_widget_url: `${world.origin}/outside/transport-widget`,
    }),
  },
  fromAuction: { fields: fromAuction },
  acquired: {
    // The purchase price is 200 above the trade value of the draft.
    fields: (_world, draft) => ({
      is_acquired: 1,
      purchase_price: (draft.trade ?? 0) + 200,
      inventory_item_id: 1,
      tags: [
        { id: 1, name: 'Offsite' },
        { id: 2, name: 'Favorite' },
        // No longer among the dealership's tags.
        { id: 90, name: 'Spring sale' },
      ],
    }),
  },
  fromInvitation: { fields: () => ({ ...PROSPECT, driveway_appraisal_id: 41 }) },
  projectedPrices: { vehicle: ['Volvo', 'EX60', 0, 1] },
  withoutPrices: { vehicle: ['Fisker', 'Ocean', 3, 0] },
  thirdRow: {
    vehicle: ['Kia', 'Telluride', 3, 2],
    // Needs the valuation, because the amount of the defect is looked up there under the part
    // name. A name missing from the table would give an amount of 0.
    fields: (_world, _draft, valuation) => ({
      isDetailedCondition: 1,
      defect_list: [interiorDefect(valuation, '3rd seat std', 'int_third-row-seat', 'tear')],
    }),
  },
  severalTrims: {
    vehicle: ['Toyota', 'RAV4', 6, 1],
    // The VIN is made from the same make, model, age and level as the vehicle above. Change both
    // together, or the number will belong to another vehicle than the record.
    fields: () => ({ vin: makeVin(trimOf('Toyota', 'RAV4', 6, 1), 555_010, false) }),
  },
  oneTrim: {
    createdHoursAgo: 2,
    // Shares its VIN with oneTrimAgain, so one vehicle has been appraised twice, 2 hours and 200
    // days ago. As the VIN is fixed, the model year is fixed too instead of being counted back
    // from today.
    fields: () => ({ vin: '1ZZAB1CD4KA100002', ...vehicleOf('Honda', 'Accord', 2019, 2) }),
  },
  oneTrimAgain: {
    createdHoursAgo: 24 * 200,
    fields: () => ({ vin: '1ZZAB1CD4KA100002', ...vehicleOf('Honda', 'Accord', 2019, 2) }),
  },
  sisterDealership: { dealer: 103, owner: 30, vehicle: ['Ford', 'F-150', 2, 2] },
  canadianWithDisclosures: {
    dealer: 102,
    owner: 20,
    fields: (world) => ({ carproofUrl: `${world.origin}/outside/carfax-canada/5041` }),
  },
  canadian: { dealer: 102, owner: 20 },
  tavren: { dealer: 104, owner: 40 },
  leaseReturn: {
    dealer: 107,
    owner: 61,
    fields: () => ({ appraisal_origin: AppraisalOrigin.QUILLON, originOfferCode: 'C771205' }),
  },
  readyToSell: {
    // Eleven photos, numbered 504400 to 504410, take the place of the five that makeCase added.
    fields: (world, draft) => ({
      isDetailedCondition: 1,
      vehicle_images: photosOf(world, draft, [...ANGLES, 'wheel', ...ANGLES], 504_400),
    }),
  },
  raisedByRule: { fields: () => ({ ma_offer_potential_id: 3, suppressConsumerPrice: 1 }) },
};

/**
 * Declared after SETTINGS, which works because it is read only inside `fields` functions, and
 * these run when the cases are made. Spread directly into an entry, it would throw while the
 * module loads.
 */
const PROSPECT: Partial<Draft> = {
  type: AppraisalType.PROSPECT,
  isStartedAppraisal: 0,
  appraisal_origin: AppraisalOrigin.QUILLON,
};

export function appraisalCases(world: World): StoredAppraisal[] {
  const made = Object.entries(SETTINGS).map(([name, setting]) =>
    makeCase(world, CASES[name as Case], setting),
  );
  const [first, ...olderOnes] = made;
  // The three are one vehicle at different times. Setting the VIN after pricing leaves the prices
  // right, because withPrices goes by the gid and doesn't read the VIN.
  for (const older of olderOnes.slice(0, 2)) older.vin = first?.vin;
  return made;
}

/**
 * The order counts: the photos must be in the record before `fields` runs, since detailedCondition
 * extends them, and withPrices comes last so that it sees the changes of the case.
 */
function makeCase(world: World, id: number, setting: Setting): StoredAppraisal {
  const dealer = world.use(dealers).get(setting.dealer ?? HARBOR_POINT);
  const owner = world.use(people).get(setting.owner ?? MANAGER);
  // Stops the seeding at once when a setting names an unknown dealership or person.
  if (!dealer || !owner) throw new Error(`Appraisal ${id} has no dealership or no owner.`);
  // Each case has dice of its own, started with its number, instead of sharing one set with the
  // other cases.
  const dice = new Dice(id);
  const trim = trimOf(...(setting.vehicle ?? dice.pick(USUAL)));
  // By default at most 90 hours old, so at least 78 of the 168 hours until expiry remain.
  const createdHoursAgo = setting.createdHoursAgo ?? dice.between(3, 90);
  // Keeps the last change after the creation: made 90 hours ago means changed 54 hours ago.
  const updatedHoursAgo = createdHoursAgo * 0.6;
  const draft = draftAppraisal(world, dice, {
    dealer,
    owner,
    trim,
    createdHoursAgo,
    updatedHoursAgo,
  });
  const valuation = valuationOf(trim, marketOf(dealer), draft.vin);
  const photos = photosOf(world, draft, ANGLES, id * 100);
  const record = { ...draft, vehicle_images: photos, id, report_id: id + 500_000 };
  return withPrices({ ...record, ...setting.fields?.(world, record, valuation) }, dealer);
}

/**
 * For settings without a vehicle. Each entry must exist in the catalogue, or vehicleTrim throws
 * when the dice pick it.
 */
const USUAL: NonNullable<Setting['vehicle']>[] = [
  ['Honda', 'CR-V', 5, 1],
  ['Toyota', 'Camry', 4, 1],
  ['Chevrolet', 'Silverado 1500', 3, 1],
  ['Subaru', 'Outback', 6, 2],
  ['BMW', '3 Series', 5, 1],
  ['Land Rover', 'Discovery Sport', 4, 1],
  ['Tesla', 'Model 3', 3, 1],
  ['Mazda', 'CX-5', 7, 2],
];

function trimOf(make: string, model: string, yearsOld: number, level: number): Trim {
  return vehicleTrim(make, model, new Date().getFullYear() - yearsOld, level);
}

/**
 * A model that is no longer built is taken from its last year: asked for 2022 with a lastYear of
 * 2020, it gives the 2020 trim. A level that the year lacks throws instead of leaving a case
 * without a vehicle.
 */
function vehicleTrim(make: string, model: string, year: number, level: number): Trim {
  const found = findModel(make, model);
  const trim = found && trimsOf(found, Math.min(year, found.lastYear))[level];
  if (!trim) throw new Error(`The catalogue has no ${year} ${make} ${model} of level ${level}.`);
  return trim;
}

/**
 * Replaces identity and options together, since the options drawn for the usual vehicle wouldn't
 * fit another trim. The options are those of the United States market.
 */
function vehicleOf(...vehicle: Parameters<typeof vehicleTrim>): Partial<Draft> {
  const trim = vehicleTrim(...vehicle);
  return { ...vehicleFields(trim), option_list: optionList(valuationOf(trim, UNITED_STATES)) };
}

/**
 * The bid ends two days before the offer does. withPrices adds the 1,500 to the trade value, but
 * not to the original offer.
 */
function raisedOffer(world: World): Partial<Draft> {
  return {
    advanceBid: 1_500,
    advancedBidExpireDate: stamp(world, daysFromNow(3)),
    expireDate: stamp(world, daysFromNow(5)),
  };
}

/**
 * The history marks go with the VIN, and a number generated from the gid stands in the field of
 * its own.
 */
function withoutVin(_world: World, { gid }: Draft): Partial<Draft> {
  return {
    vin: null,
    generatedVin: generatedVin(gid ?? '', CASES.withoutVin),
    carfax_icon: null,
    autocheck_status: null,
  };
}

function fromAuction(world: World): Partial<Draft> {
  return {
    appraisal_origin: AppraisalOrigin.AUCTIONS,
    source: 'auction',
    auction: {
      id: 880_412,
      name: 'Ohio Valley Auto Auction',
      address: '4700 Groveport Rd',
      city: 'Obetz',
      state: 'OH',
      postal_code: '43207',
      date: day(world, daysFromNow(2)),
      lane: '14',
      run: '117',
      source: 'manheim',
      status: Auction_Status.AUCTION,
    },
  };
}
