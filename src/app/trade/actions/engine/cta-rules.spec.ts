/*
 * Pins down which actions are offered and which may be run, by calling the rules with plain data
 * and no services. contextOf() builds a quiet starting point in which nothing is offered, and each
 * case changes just the fields it is about, so what appears in the result comes from those fields.
 * The tables for getAvailableActions and mayRun read as sentences: the first column completes the
 * test's name. Shorter tests at the end cover missing items, obstacles and the match between
 * action values and their types.
 */
import { DealerBranding } from '@app/core/common/branding';
import type { VexaUser } from '@app/core/session/model/user';
import type { Appraisal } from '@app/vehicle/record/model/appraisal';
import {
  APPRAISAL_STATUSES,
  Auction_Status,
  MarketplaceListingStatus,
} from '@app/vehicle/record/model/codes';
import type { Photo } from '@app/vehicle/record/model/photo';
import { createAuction } from '@app/vehicle/record/model/rules/builders';
import { appraisalOf, user } from '@app/vehicle/record/testing/appraisal-test-bed';
import { CtaActionValue } from './cta-action-value';
import type { CtaRuleContext } from './cta-rule-context';
import { getAvailableActions, mayRun } from './cta-rules';
import { CtaType } from './cta-type';
import { obstacleIn } from './obstacles';
import type { PageAction } from './page-actions';
import { findMissingItems } from './preconditions';

const { dealer } = user.profile;

/**
 * The dealer is nested in the profile and a plain spread would replace it whole, so its fields
 * come in separately and are merged over the fixture's own.
 */
const userWith = (profile: object, dealerFields: object = {}): VexaUser => ({
  ...user,
  profile: { ...user.profile, ...profile, dealer: { ...dealer, ...dealerFields } },
});

/**
 * The defaults hold the offers back: the vehicle counts as bought, the user is a reader, and
 * valuation_mode 2 suppresses the dealer's condition report. The dealer's name is copied from the
 * user, so the appraisal belongs to the user's own dealership. The context is spread last and
 * replaces whole values: a case that passes its own vexaUser must repeat valuation_mode 2, or the
 * report turns up in its result.
 */
const contextOf = (
  appraisal: Partial<Appraisal>,
  context: Partial<CtaRuleContext> = {},
): CtaRuleContext => ({
  appraisal: appraisalOf(1, { dealer: dealer.name, status: 0, is_acquired: 1, ...appraisal }),
  now: Date.parse('2026-03-01T12:00:00Z'),
  isIneligibleForOffer: false,
  isInventoryContext: false,
  vexaUser: userWith({ valuation_mode: 2 }),
  manualBidsState: null,
  saleState: null,
  isReadOnly: true,
  isConsumerMode: false,
  isDealerMode: true,
  isTargetTrade: false,
  isEstimateMode: false,
  inventoryPushEnabled: false,
  isSalePending: false,
  maySell: true,
  marketplacePermittedActions: {},
  listingRights: {},
  marketplaceIsBuyerContext: false,
  marketplaceIsManageListingView: false,
  ...context,
});

/**
 * Compares by value, so a failure prints names instead of whole CtaType objects.
 */
const offered = (appraisal: Partial<Appraisal>, context: Partial<CtaRuleContext> = {}) =>
  getAvailableActions(contextOf(appraisal, context)).map(({ value }) => value);

/**
 * Switches on the account and dealer flags for the sends together. Group 60 is the one that
 * sendToSims asks for, and valuation_mode is left as the fixture has it, which lets the condition
 * report through.
 */
const everything = userWith(
  { enable_ground_and_get_offer: true, send_to_vauto: true },
  {
    hvms_push: true,
    has_crm_email: true,
    ias_allow_sync: true,
    dia_allow_sync: true,
    is_allow_vauto: true,
    group: { id: 60 },
  },
);
const listed = { marketplace_status: MarketplaceListingStatus.ACTIVE };
/**
 * Both flags have to change: with isDealerMode still true the rules would take the dealer's branch
 * first.
 */
const consumer = { isDealerMode: false, isConsumerMode: true };
const bidState = (state: string) => ({ hasLoaded: true, bidObject: { state } });

describe('getAvailableActions', () => {
  it('offers a full list in its order', () => {
    // Each line opens something that the defaults close: a user who may edit gets getOffer and
    // sendToInventory, the latter also needing inventoryPushEnabled. The share action comes from
    // the marketplace's permissions, not from the appraisal.
    const context = {
      vexaUser: everything,
      isReadOnly: false,
      inventoryPushEnabled: true,
      marketplacePermittedActions: { shareOnMarketplace: true },
    };
    // toEqual also checks the order, which is the point here. is_acquired 0 adds MarkAsPurchased
    // at the end, and status 0 is what lets getOffer lead the list.
    expect(offered({ is_acquired: 0 }, context)).toEqual([
      'getOffer',
      'sendToInventory',
      'sendToCrm',
      'sendToHvms',
      'sendToSims',
      'sendToIas',
      'sendToVauto',
      'sendToDiaMarket',
      'shareOnMarketplace',
      'generateDealerConditionReport',
      'MarkAsPurchased',
    ]);
  });

  // The clock of contextOf stands at 12:00, so an offer that ends at 12:01 can be accepted and one
  // that ended at 11:59 can't. Several rows switch on more than they expect back, to show that a
  // branch shuts the rest out: a manual bid hides the ordinary actions, and the view of the own
  // listing keeps its one action although sharing is permitted too. With isDealerMode null and
  // isConsumerMode false neither branch is taken, so even a user with every flag gets an empty
  // list.
  it.each<[string, Partial<Appraisal>, Partial<CtaRuleContext>, string[]]>([
    ['nothing once archived', { archived: 1, manual_bid_id: 7 }, {}, []],
    [
      'sharing alone in stock, also once its appraisal is archived',
      { archived: 1 },
      { isInventoryContext: true },
      ['shareOnMarketplace'],
    ],
    [
      'nothing in stock until its appraisal is there',
      { id: null },
      { isInventoryContext: true },
      [],
    ],
    ['nothing in stock to who may not sell', {}, { isInventoryContext: true, maySell: false }, []],
    [
      'nothing in stock whose appraisal belongs to another dealership',
      { dealer: 'Northfield Trucks' },
      { isInventoryContext: true },
      [],
    ],
    ['nothing in stock that is on sale there already', listed, { isInventoryContext: true }, []],
    [
      'nothing in stock that another dealer has bought',
      { marketplace_status: MarketplaceListingStatus.SOLD },
      { isInventoryContext: true },
      [],
    ],
    [
      'an offer to accept while it stands',
      { status: 14, expireDate: '2026-03-01T12:01:00Z' },
      {},
      ['acceptCurrentOffer'],
    ],
    ['no offer that has run out', { status: 14, expireDate: '2026-03-01T11:59:00Z' }, {}, []],
    ['no offer to accept for what a dealer may buy', { status: 14, ...listed }, {}, []],
    [
      'an offer to ask for where the last one never came',
      { status: 12, offerCode: 'Q1' },
      {
        isReadOnly: false,
        vexaUser: userWith({ valuation_mode: 2, enable_ground_and_get_offer: 1 }),
      },
      ['getOffer'],
    ],
    ['nothing until the bid is known', { manual_bid_id: 7 }, {}, []],
    [
      'a pending bid to change or withdraw',
      { manual_bid_id: 7 },
      { manualBidsState: bidState('pending') },
      ['marketplaceAutomationEditBid', 'marketplaceAutomationWithdrawBid'],
    ],
    [
      'a lost bid to raise',
      { manual_bid_id: 7 },
      { manualBidsState: bidState('outbid') },
      ['marketplaceAutomationEditBid'],
    ],
    [
      'no bid before a customer',
      { manual_bid_id: 7 },
      { ...consumer, manualBidsState: bidState('pending') },
      [],
    ],
    [
      'an expired offer to refresh, and no sends',
      { status: 10 },
      { vexaUser: userWith({ valuation_mode: 2 }, { ias_allow_sync: true, hvms_push: true }) },
      ['refreshOffer'],
    ],
    [
      'vAuto beside customers without the dealership’s switch',
      { isStartedAppraisal: 0, purchase_price: 1 },
      { ...consumer, vexaUser: userWith({ send_to_vauto: true }) },
      ['sendToVauto'],
    ],
    [
      'no vAuto to dealers without that switch',
      {},
      { vexaUser: userWith({ send_to_vauto: true, valuation_mode: 2 }) },
      [],
    ],
    [
      'the marketplace’s actions to who may not change the appraisal',
      { user_id: 9, dealer: 'Elsewhere' },
      { marketplacePermittedActions: { purchaseOnMarketplace: true }, vexaUser: everything },
      ['purchaseOnMarketplace'],
    ],
    [
      'the listing’s own action in its view',
      {},
      {
        vexaUser: everything,
        marketplaceIsManageListingView: true,
        marketplacePermittedActions: { removeFromnMarketplace: true, shareOnMarketplace: true },
      },
      ['removeFromnMarketplace'],
    ],
    ['nothing before the mode is known', {}, { isDealerMode: null, vexaUser: everything }, []],
  ])('offers %s', (_case, appraisal, context, expected) => {
    expect(offered(appraisal, context)).toEqual(expected);
  });

  it('offers transport only while it is known that there is no order', () => {
    // Both switches are needed, one for the dealer and one for the account. With them on, the
    // widget's address alone decides the two expectations below.
    const settings = {
      enable_dealer_sending_vehicles_to_halvern: true,
      enable_account_sending_vehicles_to_halvern: true,
    };
    const context = { vexaUser: userWith({ settings, valuation_mode: 2 }) };
    expect(offered({ logistics_widget_url: null }, context)).toEqual(['sendToLogistics']);
    // Undefined means that the answer hasn't come, and offering transport then could lead to a
    // second order. A loose comparison with null in the rule would make this line fail.
    expect(offered({ logistics_widget_url: undefined }, context)).toEqual([]);
  });
});

describe('mayRun', () => {
  // An action that getAvailableActions doesn't return for any of these rows, so a true result for
  // it has to come from the page rules.
  const SELL = CtaActionValue.MarketplaceAutomationAcceptOffer;
  const owner = userWith({ valuation_mode: 2, bid_advancement: true });
  // Changes the user as well as the dealership, so that neither ties the appraisal to the person
  // asking.
  const colleague = { user_id: 9, dealer: 'Elsewhere' };
  const atAuction = { auction: { ...createAuction(), status: Auction_Status.AUCTION } };
  const mayEdit = { isReadOnly: false };
  const taken = { status: APPRAISAL_STATUSES.ACCEPTED };
  // An action may run because the list offers it or because its page rule agrees, and the rows
  // cover both ways. An archived appraisal has an empty list, so "an archived offer to be made
  // anew" can pass by the page rule alone. A pending sale blocks accepting an offer and relisting,
  // but not completing the sale: with saleState 'accepted' and isSalePending true that one must
  // stay possible, or a sale under way could never be finished.
  it.each<
    [string, CtaActionValue | PageAction, Partial<Appraisal>, Partial<CtaRuleContext>, boolean]
  >([
    ['what the list offers', 'MarkAsPurchased', { is_acquired: 0 }, {}, true],
    ['nothing that it does not', 'sendToIas', {}, {}, false],
    ['SmartAuction to who may edit', 'sendToSmartAuction', {}, { isReadOnly: false }, true],
    ['SmartAuction to nobody else', 'sendToSmartAuction', {}, {}, false],
    ['a raise to who may edit', 'increaseOffer', { is_acquired: 0 }, { isReadOnly: false }, true],
    ['no raise once bought', 'increaseOffer', { is_acquired: 1 }, { isReadOnly: false }, false],
    [
      'no dealer value once sold on the marketplace',
      'setDealerValue',
      { marketplace_status: MarketplaceListingStatus.SOLD },
      {},
      false,
    ],
    [
      'no raise of a taken offer',
      'increaseOffer',
      { is_acquired: 0, status: 15 },
      { isReadOnly: false },
      false,
    ],
    ['the seller of a pending offer', SELL, { archived: 1 }, { saleState: 'pending' }, true],
    ['nobody to sell what a dealer may buy', SELL, listed, { saleState: 'pending' }, false],
    ['nobody to sell what an instant offer took', SELL, taken, { saleState: 'pending' }, false],
    ['nobody to relist that', 'relist', taken, { listingRights: { relist: true } }, false],
    ['nobody to accept twice', SELL, {}, { saleState: 'accepted' }, false],
    [
      'nobody to sell what a dealer has bought',
      SELL,
      { marketplace_status: MarketplaceListingStatus.SOLD },
      { saleState: 'pending' },
      false,
    ],
    [
      'nobody to complete a sale after a dealer has bought it',
      'marketplaceAutomationCompleteSale',
      { marketplace_status: MarketplaceListingStatus.SOLD },
      { saleState: 'accepted' },
      false,
    ],
    [
      'a sale under way to be completed',
      'marketplaceAutomationCompleteSale',
      {},
      { saleState: 'accepted', isSalePending: true },
      true,
    ],
    ['no second sale beside it', SELL, {}, { saleState: 'pending', isSalePending: true }, false],
    [
      'no relisting beside it',
      'relist',
      {},
      { listingRights: { relist: true }, isSalePending: true },
      false,
    ],
    ['a dealer value on a prospect', 'setDealerValue', { isStartedAppraisal: 0 }, consumer, true],
    ['a prospect to be started', 'convertProspectToAppraisal', { isStartedAppraisal: 0 }, {}, true],
    [
      'nobody to start an archived one',
      'convertProspectToAppraisal',
      { isStartedAppraisal: 0, archived: 1 },
      {},
      false,
    ],
    ['nobody to start it twice', 'convertProspectToAppraisal', {}, {}, false],
    ['an archived offer to be made anew', 'refreshOffer', { archived: 1, status: 10 }, {}, true],
    ['none in stock', 'refreshOffer', { status: 10 }, { isInventoryContext: true }, false],
    ["none of a colleague's", 'refreshOffer', { status: 10, ...colleague }, {}, false],
    [
      'no archived one that is under review',
      'refreshOffer',
      { archived: 1, status: 13 },
      {},
      false,
    ],
    ['a vehicle out of its auction', 'convertAuctionToAppraisal', atAuction, mayEdit, true],
    ['no reader to take it', 'convertAuctionToAppraisal', atAuction, {}, false],
    ['nobody to move a prospect', 'changeDealership', {}, {}, false],
    ['a prospect to be assigned', 'assign', { isStartedAppraisal: 0 }, {}, true],
    ['no expired one', 'assign', { isStartedAppraisal: 0, status: 10 }, {}, false],
    [
      'the listing to decide on the rest',
      'inviteDealers',
      {},
      { listingRights: { inviteDealers: true } },
      true,
    ],
    ['none to others', 'setDealerValue', { isStartedAppraisal: 0, ...colleague }, consumer, false],
  ])('allows %s', (_case, value, appraisal, context, expected) => {
    // The owner stands before the spread, so a row may still bring its own user.
    expect(mayRun(value, contextOf(appraisal, { vexaUser: owner, ...context }))).toBe(expected);
  });
});

it.each([
  [DealerBranding.Quorvane, ['cta.requiredItems.detailedCondition']],
  [DealerBranding.Tavren, []],
])('edition %s may ask for an offer for an estimate, or lacks %o', (branding, missing) => {
  // Eleven photos and the odometer reading keep those two off the list of missing items. What
  // remains is the detailed condition, which one edition demands and the other doesn't.
  const vehicle_images = Array.from({ length: 11 }, (_, imageid) => ({ imageid }) as Photo);
  const estimate = appraisalOf(1, { odometer: 40_000, isDetailedCondition: 0, vehicle_images });
  const { errors } = findMissingItems(CtaActionValue.GetOffer, estimate, branding);
  expect(errors.map(({ key }) => key)).toEqual(missing);
});

// The order of the errors counts here. The appraisal has no photos and is archived, and the
// archive must be named first; mileage and detailed condition are filled in so that they add
// nothing.
it('a sale that lacks something begins with taking the appraisal out of the archive', () => {
  const appraisal = appraisalOf(1, { archived: 1, odometer: 40_000, isDetailedCondition: 1 });
  const { errors } = findMissingItems(CtaActionValue.ShareOnMarketplace, appraisal);
  expect(errors.map(({ key }) => key)).toEqual(['cta.requiredItems.unarchive', 'uploadPhotos']);
});

it.each<[string, Partial<Appraisal>, string]>([
  ['archived', { archived: 1 }, 'archived'],
  ['started', { auction: { ...createAuction(), status: Auction_Status.APPRAISAL } }, 'started'],
])('says of a vehicle from an auction that it is %s', (_case, fields, text) => {
  const auction = { ...createAuction(), status: Auction_Status.AUCTION };
  // The fields are spread after the auction: the second case thereby replaces its status with
  // APPRAISAL, while the first keeps AUCTION and only adds the archive flag.
  const appraisal = appraisalOf(1, { isStartedAppraisal: 1, auction, ...fields });
  const obstacle = obstacleIn(CtaActionValue.ConvertAuctionToAppraisal, appraisal);
  // Looks at the key alone, so the obstacle may carry further fields without breaking this.
  expect(obstacle).toMatchObject({ key: `cta.obstacle.${text}` });
});

it('every action can report progress', () => {
  // Sorted, since the two lists needn't share an order, and copied first because sort() would
  // rearrange the shared array. A value added to the enum without a CtaType fails here, and so
  // does one that is listed twice.
  expect([...CtaType.allValues].sort()).toEqual(Object.values(CtaActionValue).sort());
});
