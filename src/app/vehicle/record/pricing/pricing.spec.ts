/*
 * Checks the price calculations by their results, from the instant offer through target trade,
 * retail and dealer value to the label of the trade price. Tables of cases call single functions
 * of `PricingUtils`, while one block runs the whole recalculation to see the prices agree. Small
 * builders supply defaults, so a row names just what it varies.
 */
import { DealerBranding } from '@app/core/common/branding';
import { Country } from '@app/core/common/country';
import type { UserProfile } from '@app/core/session/model/user';
import type { Appraisal } from '../model/appraisal';
import type { VehicleValuation } from '../model/vehicle';
import { createAdjustments } from './pricing-state';
import { PricingUtils } from './pricing-utils';

const VIN = '1HGCM82633A004352';

const vehicleOf = (prices: Partial<VehicleValuation>): VehicleValuation => ({ guid: 1, ...prices });

/**
 * The spread is shallow: `{ product: {} }` replaces the whole product and so takes `guaranteed`
 * away, while `{ country }` leaves the branding and the product in place.
 */
const profileOf = (dealer: object): UserProfile =>
  ({
    dealer: {
      branding: DealerBranding.Quorvane,
      country: Country.USA,
      product: { guaranteed: true },
      ...dealer,
    },
  }) as UserProfile;

const textOfDay = (daysFromToday: number): string => {
  // Local date parts, since `toISOString` gives the UTC day, which can differ from the local one
  // near midnight. `setDate` carries over month ends: the 1st minus one day is the last of the
  // month before.
  const day = new Date();
  day.setDate(day.getDate() + daysFromToday);
  return `${day.getFullYear()}-${pad(day.getMonth() + 1)}-${pad(day.getDate())}`;
};
const pad = (value: number): string => String(value).padStart(2, '0');

describe('PricingUtils', () => {
  // The floor of 100 counts both before and after the trade desk: 1000 - 5000 is lifted to 100,
  // and 300 more makes 400, where one floor at the end would leave 100. A base price of 0 gets no
  // floor, so its offer stays 0 even with 900 for colours.
  it.each([
    {
      why: 'trade desk amounts come last',
      trade: 10_000,
      colors: -1500,
      tradeDesk: -500,
      offer: 8000,
    },
    { why: 'never below 100', trade: 1000, colors: -5000, tradeDesk: 0, offer: 100 },
    { why: 'the floor holds after the trade desk too', trade: 1000, tradeDesk: -950, offer: 100 },
    {
      why: 'a floored offer still takes the trade desk',
      trade: 1000,
      colors: -5000,
      tradeDesk: 300,
      offer: 400,
    },
    { why: 'without a price no offer', trade: 0, projectedtrade: 5, colors: 900, offer: 0 },
    { why: 'cents stay exact', trade: 10_000.1, colors: -2000.2, offer: 7999.9 },
    {
      why: 'only projected prices',
      trade: 0,
      market: 0,
      projectedtrade: 6000,
      projectedmarket: 7000,
      colors: -500,
      offer: 5500,
    },
    {
      why: 'the trade desk prices what the tables do not',
      deskPrice: 8000,
      tradeDesk: 300,
      offer: 8300,
    },
    { why: 'no price at all', tradeDesk: 300, offer: 0 },
  ])('instant offer: $why', ({ offer, colors = 0, tradeDesk = 0, deskPrice, ...prices }) => {
    // The rest of the row becomes the vehicle, so `why` must be taken out or it would sit among
    // the prices.
    const { why: _, ...vehicle } = prices;
    const result = PricingUtils.calcInstantOffer({
      vehicle: vehicleOf(vehicle),
      adjustments: createAdjustments({ colors, tradeDesk }),
      tradeDeskVehicleBasePrice: deskPrice,
    });
    expect(result).toBe(offer);
  });

  it('adds the photo bonus to the offer of a prospect alone', () => {
    const offerOf = (isProspect: boolean) =>
      PricingUtils.calcInstantOffer({
        vehicle: vehicleOf({ trade: 5000 }),
        adjustments: createAdjustments(),
        uploadedPhotoIncentive: 150,
        hasUploadedPhotoIncentive: 1,
        isProspect,
      });
    expect([offerOf(true), offerOf(false)]).toEqual([5150, 5000]);
  });

  // A pickup costs 350: 8000 + 500 - 350 = 8150. With "liquidate" the advance bid of 500 doesn't
  // count, which leaves 7650.
  it.each([
    { offerType: null, trade: 8150 },
    { offerType: 'liquidate' as const, trade: 7650 },
  ])('target trade with offer type $offerType', ({ offerType, trade }) => {
    const result = PricingUtils.calculateTargetTradePrice({
      instantOfferPrice: 8000,
      advanceBid: 500,
      offerType,
      hasChosenInstantOfferWithVehiclePickup: 1,
    });
    expect(result).toBe(trade);
  });

  // The markup is 2000 at a base of 5000, 2200 from 5001 to 20,000 and 3000 at 30,000. The minimum
  // of 250 replaces a result below zero, not a small one: 1000 + 2000 - 3010 = -10 becomes 250,
  // but with -2880 the 120 stays. A base of 0 gives 0, a negative or absent one null.
  it.each([
    { base: 5000, retail: 7000 },
    { base: 5001, retail: 7201 },
    { base: 20_000, retail: 22_200 },
    { base: 30_000, retail: 33_000 },
    { base: 0, retail: 0 },
    { base: -5, retail: null },
    { base: null, retail: null },
    { base: 1000, colorsAdjustment: -3010, retail: 250 },
    { base: 1000, colorsAdjustment: -2880, retail: 120 },
    { base: 5000, isPrecertified: 1, isServiced: 1, retail: 8500 },
    { base: 5000, isServiced: 1, hasFlunkedShopDeduction: 1, retail: 7700 },
    { base: 5000, hasFlunkedShopDeduction: 1, flunkedShopDeductionAdjustment: -400, retail: 6600 },
  ])('retail of $base is $retail', ({ base, retail, ...props }) => {
    const result = PricingUtils.calculateTargetRetailPrice({
      vehicleBaseTargetAuctionPrice: base,
      ...props,
    });
    expect(result).toBe(retail);
  });

  // The expiry day itself still counts. An expired or undated bid, a price of 0 or a potential
  // offer's id each lead back to the 8000 passed in.
  it.each([
    { expires: textOfDay(0), price: 9000, value: 9000 },
    { expires: textOfDay(-1), price: 9000, value: 8000 },
    { expires: null, price: 9000, value: 8000 },
    { expires: textOfDay(3), price: 0, value: 8000 },
    { expires: textOfDay(3), price: 9000, offer: 5, value: 8000 },
  ])('a dealer value of $price until $expires gives $value', ({ expires, price, offer, value }) => {
    const appraisal: Appraisal = {
      user_offer_price: price,
      advancedBidExpireDate: expires,
      ma_offer_potential_id: offer,
    };
    expect(PricingUtils.getManualDealerValue(appraisal, 8000)).toBe(value);
  });

  describe('all prices of an appraisal', () => {
    const vehicle = vehicleOf({ trade: 10_000, market: 12_000 });

    it('leaves most of a bad history out of the auction price', () => {
      const prices = PricingUtils.rerunPricingCalculations(
        { hasBadVhr: 1 },
        vehicle,
        createAdjustments({ vehicleHistory: -1000, disclosures: -300 }),
        profileOf({}),
        -1000,
        -200,
      );
      // The sections sum to -1300, so the offer is 10,000 - 1300 = 8700, or 8800 with -200 in
      // place of -300 for disclosures. The auction price gives the 1000 for history back and takes
      // 450 instead. Retail starts from 12,000 + 2200 and loses the history amount but not the
      // disclosures.
      expect(prices).toMatchObject({
        instantOffer: 8700,
        instantOfferWithoutManualDisclosureAdjustments: 8800,
        originalOffer: 8700,
        targetAuction: 12_000 - 1300 + 1000 - 450,
        targetAuctionNoVhr: 12_000 - 1300 + 1000,
        targetRetail: 14_200 - 1000,
        basePriceDisplay: '$10,000',
        isTargetTrade: true,
      });
    });

    it('shows an offer of nothing as money while a pickup fee is due', () => {
      const prices = PricingUtils.rerunPricingCalculations(
        { transportation_pickup: 1 },
        vehicleOf({}),
        createAdjustments(),
        null,
        null,
        null,
      );
      // Without a base price the offer is 0, and the fee makes the target trade 0 - 350. That
      // isn't zero, so the offer is shown as "$0" rather than "na", while the trade price is
      // lifted to 100.
      expect(prices).toMatchObject({
        targetTrade: -350,
        tradePrice: 100,
        instantOfferDisplay: '$0',
        basePriceDisplay: 'na',
        targetTradeTranslationString: null,
      });
    });

    it('needs an appraisal and a vehicle', () => {
      const run = (appraisal: Appraisal | null, held: VehicleValuation | null) =>
        PricingUtils.rerunPricingCalculations(
          appraisal,
          held,
          createAdjustments(),
          null,
          null,
          null,
        );
      expect([run(null, vehicle), run({}, null)]).toEqual([undefined, undefined]);
    });
  });

  // The first row meets the conditions for the instant offer label; the others change one thing
  // each to lose it.
  it.each([
    { dealer: {}, label: 'consumerOffer.instantOffer' },
    { dealer: { branding: DealerBranding.Palvero }, label: 'palveroCashOffer' },
    { dealer: { branding: DealerBranding.Tavren }, label: 'tavrenTradeIn' },
    { dealer: { product: {} }, label: 'targetTrade' },
    { dealer: { country: Country.CANADA }, label: 'targetTrade' },
    { dealer: {}, appraisal: { vin: '' }, label: 'targetTrade' },
    { dealer: {}, appraisal: { pricingType: 'ranged' as const }, label: 'targetTrade' },
    { dealer: {}, appraisal: { hasManualDisclosureAdjustment: 1 as const }, label: 'targetTrade' },
    {
      dealer: {},
      vehicle: { trade: 0, market: 0, projectedtrade: 1, projectedmarket: 1 },
      label: 'projectedTargetTrade',
    },
  ])('labels the trade price $label', ({ dealer, appraisal, vehicle, label }) => {
    const result = PricingUtils.getTargetTradeTranslationString(
      vehicleOf(vehicle ?? { trade: 1, market: 1 }),
      { vin: VIN, ...appraisal },
      profileOf(dealer),
    );
    expect(result).toBe(label);
  });
});
