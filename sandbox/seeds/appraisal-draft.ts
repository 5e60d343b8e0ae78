/*
 * Draws the common starting record of an appraisal and works out its prices. draftAppraisal
 * combines a vehicle, owner, dealership and customer with findings drawn by dice, then passes the
 * record to withPrices. That function begins from the base prices of the valuation each time, not
 * from earlier results, so it can run again after a record has changed. The smaller helpers turn a
 * trim, person or dealership into the matching fields, and photosOf gives a record its pictures.
 */
import type {
  Appraisal,
  DisclosureMap,
  Flag,
  VehicleColor,
} from '../../src/app/vehicle/record/model/appraisal.ts';
import {
  APPRAISAL_DISPOSITION,
  APPRAISAL_STATUSES,
  AppraisalOrigin,
  AppraisalType,
  MarketplaceListingStatus,
  OfferType,
  PICKUP_FEE,
} from '../../src/app/vehicle/record/model/codes.ts';
import type { Photo } from '../../src/app/vehicle/record/model/photo.ts';
import type {
  AdjustmentTable,
  VehicleValuation,
} from '../../src/app/vehicle/record/model/vehicle.ts';
import { PAINTS, type Angle } from '../core/car-picture.ts';
import { day, hoursFromNow, stamp } from '../core/dates.ts';
import type { Dice } from '../core/numbers.ts';
import type { World } from '../core/world.ts';
import { findTrim, vehicleName, type Trim } from './catalogue.ts';
import { makeCustomer } from './customers.ts';
import type { Dealer } from './dealers.ts';
import { autocheckStatus, carfaxIcon, historyOf, isBad } from './histories.ts';
import type { Person } from './people.ts';
import { SCAN_OUTCOMES, scanRecord } from './scans.ts';
import { claimAdjustment, marketOf, odometerAdjustment, valuationOf } from './vehicles.ts';
import { makeVin } from './vins.ts';

/**
 * The one record of an appraisal: the open page, the lists and the counters are all made from it.
 * Beside what the application edits it holds what only lists show.
 */
export interface StoredAppraisal extends Appraisal {
  id: number;
  dealerId: number;
  user_id: number;
  vehicle_images: Photo[];
  pushedToCrm: Flag;
  /** The customer also asked about a vehicle of the dealership. */
  voi: Flag;
  isOptin: Flag;
  isConquested: Flag;
  logistic_status: number | null;
  /**
   * Null for a vehicle without a scan, in step with obd2.
   */
  kestrin_status: 0 | 1 | 2 | null;
  sourceLogo: string | null;
}

/**
 * What the caller decides; draftAppraisal draws the rest by dice.
 */
export interface Plan {
  dealer: Dealer;
  owner: Person;
  trim: Trim;
  /** When it was created and last changed. */
  createdHoursAgo: number;
  /**
   * Should not exceed createdHoursAgo, or the record would be changed before it was made.
   */
  updatedHoursAgo: number;
}

/**
 * Without an id, which the caller adds.
 */
export type Draft = Omit<StoredAppraisal, 'id'>;

/** An open appraisal of a usual vehicle with an estimated condition. */
export function draftAppraisal(world: World, dice: Dice, plan: Plan): Draft {
  const { dealer, owner, trim } = plan;
  // The market decides several fields at once: a Canadian one means kilometres, a Canadian
  // customer and no Carfax or AutoCheck mark.
  const market = marketOf(dealer);
  const customer = makeCustomer(dice, market.isCanadian);
  const vin = makeVin(trim, dice.between(100_000, 899_999), dice.chance(80));
  const history = historyOf(vin);
  const valuation = valuationOf(trim, market, vin);
  // Spreads the reading around the usual mileage: for a base of 40,000 and a draw of 0.5 the
  // factor is 0.45 + 0.55 = 1, which gives 40,000.
  const odometer = Math.round((valuation.basemiles ?? 0) * (0.45 + dice.next() * 1.1));
  // One lookup gives both the price adjustment and the low mileage mark, so the two agree.
  const reading = odometerAdjustment(trim, market, odometer);
  const grade = dice.pick([5, 4.8, 4.5, 4.2, 4, 3.6, 3.2, 2.8, 2.2]);
  const color = dice.pick(valuation.conditionadj?.colors ?? []);
  const intColor = dice.pick(valuation.conditionadj?.int_colors ?? []);

  // The expiry counts from the creation, not from now: 168 hours less the age, which is negative
  // once an appraisal is older than a week.
  const draft: Draft = {
    type: AppraisalType.APPRAISAL,
    isStartedAppraisal: 1,
    status: APPRAISAL_STATUSES.NONE,
    appraisal_origin: AppraisalOrigin.START_APPRAISAL,
    appraisal_disposition: APPRAISAL_DISPOSITION.Prospect,
    appraisal_status: 0,
    attribution_source: null,
    source: 'showroom',
    sourceLogo: null,
    serviceLane: 0,
    archived: 0,
    appraisaldate: day(world, hoursFromNow(-plan.createdHoursAgo)),
    leaddate: day(world, hoursFromNow(-plan.createdHoursAgo)),
    updated: stamp(world, hoursFromNow(-plan.updatedHoursAgo)),
    expireDate: stamp(world, hoursFromNow(24 * 7 - plan.createdHoursAgo)),
    marketplace_status: MarketplaceListingStatus.NO_LISTING,

    vin,
    generatedVin: null,
    ...vehicleFields(trim),
    option_list: optionList(valuation),
    odometer,
    is_miles: market.isCanadian ? 0 : 1,
    odometer_adj: reading.adjustment,
    lowMileage: reading.desirable,
    keyfobb: dice.pick([1, 2, 2, 2, '3+']),
    color,
    intColor,
    grade,
    isDetailedCondition: 0,
    vehicle_images: [],

    ...ownerFields(owner),
    ...dealerFields(dealer),
    ...customer,
    consumer: { firstName: customer.firstname, lastName: customer.lastname },
    customQuestions: [],
    lostReasons: [],
    best_time_to_contact: 0,
    expect_transact_months: 100,

    hasBadVhr: isBad(history) ? 1 : 0,
    vhrClaimDamage: null,
    carfax_icon: market.isCanadian ? null : carfaxIcon(history),
    autocheck_status: market.isCanadian ? null : autocheckStatus(history),
    carproofUrl: null,
    service_status: {},
    defect_list: [],
    damagePanels: [],
    repairedPanels: [],

    logistics_order_url: null,
    logistics_widget_url: null,
    comments: '',
    private_note: '',
    recon_note: '',
    dealerNote: '',
    tags: [],

    pushedToCrm: dice.chance(25) ? 1 : 0,
    voi: dice.chance(12) ? 1 : 0,
    isOptin: dice.chance(20) ? 1 : 0,
    isConquested: 0,
    logistic_status: null,
    ...scanFields(dice),
  };
  // Priced already here, so that a case can set its own offers relative to the trade value.
  return withPrices(draft, dealer);
}

/**
 * Both fields are null or both are set. Green stands twice in the list, so it is picked twice as
 * readily as yellow or red.
 */
function scanFields(dice: Dice): Pick<Draft, 'obd2' | 'kestrin_status'> {
  if (!dice.chance(20)) return { obd2: null, kestrin_status: null };
  const color = dice.pick(['green', 'green', 'yellow', 'red'] as const);
  const id = dice.between(60_000, 76_000);
  return { obd2: scanRecord(id, color), kestrin_status: SCAN_OUTCOMES[color] };
}

/**
 * The gid is what withPrices and photosOf use to find the trim again, so it must change together
 * with the name.
 */
export const vehicleFields = (trim: Trim) => ({
  gid: trim.gid,
  guid: trim.gid,
  ...vehicleName(trim),
});

export function ownerFields({ email, profile }: Person) {
  return {
    user_id: profile.id,
    sales_person: profile.id,
    sales_person_name: profile.contact_name ?? null,
    salesPersonImgUrl: profile.profile_picture_url ?? null,
    contact_name: profile.contact_name ?? null,
    contact_phone: profile.contact_cellphone ?? null,
    contact_email: email,
    contact_cellphone_verified: profile.contact_cellphone_verified ? (1 as const) : (0 as const),
  };
}

/**
 * Parts missing from the address are dropped before joining, so no stray commas appear. A phone
 * number that Number can't read, such as one with dashes, becomes null.
 */
export function dealerFields(dealer: Dealer) {
  const { contact_address, contact_city, contact_province, contact_postal } = dealer;
  return {
    dealer: dealer.name,
    dealerId: dealer.id,
    dealeruuid: dealer.uuid,
    dealer_address: [contact_address, contact_city, contact_province, contact_postal]
      .filter(Boolean)
      .join(', '),
    dealer_email: dealer.contact_email ?? null,
    dealer_contact_phone: Number(dealer.contact_phone) || null,
    dealerInfo: {
      image: dealer.profile_picture_url ?? null,
      image_thumb: dealer.profile_picture_url ?? null,
    },
  };
}

/** Of a vehicle with a known base price, as the open page comes to it. */
export function withPrices<T extends Appraisal>(appraisal: T, dealer: Dealer): T {
  const trim = findTrim(appraisal.gid);
  // Without a known trim there is nothing to reckon from, and the record comes back with the
  // prices it had.
  if (!trim) return appraisal;
  const market = marketOf(dealer);
  const valuation = valuationOf(trim, market);
  const { conditionadj, grade_adjustments, keyfobb_adjustments } = valuation;
  // The table is keyed by text with two decimals, so grade 4.2 is looked up as "4.20". A grade it
  // lacks counts 0.
  const gradeAdj = grade_adjustments?.[(appraisal.grade ?? 0).toFixed(2)] ?? 0;
  // Undoes the format of optionList: "Sunroof__1;Tow package__1" gives the names Sunroof and Tow
  // package.
  const chosen = new Set((appraisal.option_list ?? '').split(';').map((one) => one.split('__')[0]));
  const options = sum((valuation.vacs ?? []).map(({ desc, amt }) => (chosen.has(desc) ? amt : 0)));
  const colors = sum(colorPrices(appraisal, conditionadj));
  const { vhrClaimDamage: claim, service_status: service } = appraisal;
  // A known claim amount is priced by its size. Without one, or with 0, the flat deduction for a
  // bad history applies.
  const badHistory = claim ? claimAdjustment(trim, market, claim) : conditionadj?.badCarfaxAdj;
  // The flag decides: a claim amount without hasBadVhr changes nothing.
  const history = appraisal.hasBadVhr ? (badHistory ?? 0) : 0;
  const flunked = service?.flunkedShopDeduction ? (conditionadj?.flunkedShopDeduction ?? 0) : 0;
  // The grade and the detailed findings exclude each other, so a fault isn't charged twice. Listed
  // defects count in both cases.
  const adjustments = sum([
    ...(appraisal.isDetailedCondition ? conditionPrices(appraisal, valuation) : [gradeAdj]),
    ...(appraisal.defect_list ?? []).map(({ amt }) => amt),
    appraisal.odometer_adj,
    keyfobb_adjustments?.[String(appraisal.keyfobb)],
    colors + options + history + flunked,
  ]);
  const tradeDesk = sum((valuation.trade_desk_adjustments ?? []).map(({ amount }) => amount));
  // A price of 0 counts as missing here and gives way to the projected one. If both are missing
  // the base is 0, and the prices built on it stay 0.
  const base = valuation.trade || valuation.projectedtrade || 0;
  const auction = valuation.market || valuation.projectedmarket || 0;
  // These amounts enter the trade value only, not the original offer or the auction price.
  const extras = sum([
    appraisal.type === AppraisalType.PROSPECT && appraisal.hasUploadedPhotoIncentive
      ? appraisal.uploadedPhotoIncentive
      : 0,
    appraisal.offerType === OfferType.LIQUIDATE ? 0 : appraisal.advanceBid,
    appraisal.transportation_pickup ? -PICKUP_FEE : 0,
  ]);
  // Auction buyers take less than half of a bad history into account.
  const auctionHistory = Math.round(history * 0.45) - history;
  // The margin depends on the auction price: 25,000 gets 1,200 + 1,500 and comes to 27,700, 20,000
  // gets 2,200, and 5,000 gets 2,000.
  const retail =
    auction + (auction > 20_000 ? 1200 + auction * 0.06 : auction > 5000 ? 2200 : 2000);
  // One amount only, the first that applies. The failed inspection counts only if the vehicle is
  // neither precertified nor serviced.
  const serviced = service?.isPrecertified ? 1500 : service?.isServiced ? 700 : flunked;
  // With a base of 20,000, adjustments of -1,200, 300 from the trade desk and extras of 750, the
  // original offer is 18,800 and the trade value 19,850. Heavy deductions stop at a floor of 100,
  // or 250 at auction, but `base &&` and `auction &&` keep a missing price at 0 instead of lifting
  // it to the floor. The retail target leaves out grade, defects and keys.
  return {
    ...appraisal,
    gradeAdj,
    vehicleBasePrice: base,
    vehicleMarketBasePrice: auction,
    originalOffer: base && Math.max(100, base + adjustments),
    trade: base && Math.max(100, base + adjustments + tradeDesk + extras),
    market: auction && Math.max(250, auction + adjustments + tradeDesk + auctionHistory),
    targetRetail:
      auction &&
      Math.round(retail + sum([appraisal.odometer_adj, colors, options, history, serviced])),
  };
}

/**
 * Missing amounts count as 0, so callers can pass on table lookups that found nothing.
 */
const sum = (amounts: readonly (number | null | undefined)[]): number =>
  amounts.reduce<number>((total, amount) => total + (amount ?? 0), 0);

/**
 * A price for the pair of colours replaces that of the exterior colour alone; the interior colour
 * is still added.
 */
function colorPrices(
  { color, intColor }: Appraisal,
  tables: VehicleValuation['conditionadj'],
): (number | null | undefined)[] {
  const pair = tables?.pairedColorsAdjustment?.find(
    ({ hexcode_ext, hexcode_int }) =>
      hexcode_ext === color?.hexcode && hexcode_int === intColor?.hexcode,
  );
  return [
    pair ? pair.adj : tables?.colors?.find(({ id }) => id === color?.id)?.adj,
    tables?.int_colors?.find(({ id }) => id === intColor?.id)?.adj,
  ];
}

/** What the items found by a detailed look take off, besides the listed damages. */
function conditionPrices(
  appraisal: Appraisal,
  { conditionadj, ...valuation }: VehicleValuation,
): (number | null | undefined)[] {
  // Reads only the first map of a list. An amount entered by hand goes before the table, even if
  // it is 0, and entries that aren't ticked count 0.
  const ticked = (lists: readonly DisclosureMap[] | null | undefined, table?: AdjustmentTable) =>
    Object.entries(lists?.[0] ?? {}).map(([key, { value, details }]) =>
      value === 1 ? (details?.amount ?? table?.[key]?.adjustment) : 0,
    );
  const { frontLeftAxleTire, frontRightAxleTire, rearLeftAxleTire, rearRightAxleTire } = appraisal;
  const tires = [frontLeftAxleTire, frontRightAxleTire, rearLeftAxleTire, rearRightAxleTire];
  // Amounts of damaged panels are entered as positive costs and so change sign here, while the
  // other amounts are added as they stand. Tires cost per step: 1, 1, 0 and 2 steps at -100 each
  // come to -400.
  return [
    ...ticked(appraisal.hasLightsAdjustment2, valuation.lights_adjustments),
    ...ticked(appraisal.hasMechanicalIssues2, valuation.mechanical_adjustments),
    ...ticked(appraisal.hasAfterMarketAdj2, valuation.aftermarket_adjustments),
    ...ticked(appraisal.hasDisclosuresAdj2, {
      origOwner: { adjustment: conditionadj?.origOwner?.isOriginalOwner ?? 0 },
      prevRental: { adjustment: conditionadj?.prevRental ?? 0 },
    }),
    ...tires.map((steps) => (steps ?? 0) * (conditionadj?.tires ?? 0)),
    ...(appraisal.damagePanels ?? []).map(({ amount }) => -(amount ?? 0)),
  ];
}

/**
 * Lists the included options only. A name containing ";" or "__" would not survive the splitting
 * in withPrices.
 */
export const optionList = ({ vacs }: VehicleValuation): string =>
  (vacs ?? [])
    .filter(({ inc }) => inc)
    .map(({ desc }) => `${desc}__1`)
    .join(';');

/** Photos that belong to a record: drawn, one for each angle, the first of them the cover. */
export function photosOf(
  world: World,
  appraisal: Appraisal,
  angles: readonly Angle[],
  firstId: number,
  imageType = 'gallery',
): Photo[] {
  const body = findTrim(appraisal.gid)?.model.body ?? 'sedan';
  const paint = paintOf(appraisal.color);
  return angles.map((angle, index) => {
    // The drawing depends on body, paint and angle alone, so photos that agree in these share an
    // address and differ by imageid.
    const address = `${world.origin}/photos/cars/${body}/${paint}/${angle}.svg`;
    return {
      imageid: firstId + index,
      imageType,
      coverImage: index === 0 && imageType === 'gallery' ? 1 : 0,
      org_img: address,
      thum_img: address,
      caption: null,
      angle: 0,
      tags: [],
      order_id: index,
      has_previous_version: 0,
    };
  });
}

/**
 * A colour that PAINTS doesn't list is drawn in silver, so the address always names a paint.
 */
function paintOf(color: VehicleColor | null | undefined): string {
  const name = color?.color?.toLowerCase() ?? '';
  return name in PAINTS ? name : 'silver';
}
