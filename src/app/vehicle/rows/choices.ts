/*
 * Turns the origins of an appraisal and the known lead sources into choices with an id and a
 * translation key. Both classes fill the static `ALL` that they override from `ChoiceUtils`, once,
 * when the module loads. The order of the constants above them is therefore the order of the
 * choices.
 */
import { Choice, ChoiceUtils } from '@app/core/common/choices';
import { AppraisalOrigin } from '@app/vehicle/record/model/codes';

const originLabel = (id: AppraisalOrigin) => `appraisalOrigin.${id}.label`;

/**
 * An origin missing here is missing from `ALL`, and `labelOf` then gives null for it.
 */
const originsOnOffer: readonly AppraisalOrigin[] = [
  AppraisalOrigin.START_APPRAISAL,
  AppraisalOrigin.START_CONSUMER_APPRAISAL,
  AppraisalOrigin.SERVICE_LANE,
  AppraisalOrigin.QUILLON,
  AppraisalOrigin.AUCTIONS,
  AppraisalOrigin.LUMBRA,
  AppraisalOrigin.IMPORT,
  AppraisalOrigin.INVENTORY,
  AppraisalOrigin.REFRESH,
];

/** How an appraisal was begun. */
export class AppraisalOriginChoice extends ChoiceUtils {
  static override ALL: Choice[] = originsOnOffer.map((id) => ({ id, label: originLabel(id) }));

  /** Also of the origin that no filter offers. */
  static labelOf(id: string | null | undefined): string | null {
    // This origin isn't in `ALL`, so the search below wouldn't find it. That search reads
    // `this.ALL`, which is why the method must be called on the class and not passed around by
    // itself.
    if (id === AppraisalOrigin.MARKETPLACE_AUTOMATION) return 'marketplace';
    return this.ALL.find((choice) => choice.id === id)?.label ?? null;
  }
}

/** The lead sources that every dealership may choose, and the last part of each label's key. */
const sources: Record<string, string> = {
  AAA: 'aaa',
  'Quorvane Appraiser': 'quorvaneAppraiser',
  acv: 'acv',
  adesa: 'adesa',
  AFG: 'afg',
  ALGol: 'algol',
  auction: 'auction',
  auction_source: 'auctionSource',
  auctionedge: 'auctionEdge',
  autoremarketers: 'autoRemarketers',
  autotrader: 'autoTrader',
  backlotcars: 'backlotCars',
  cargurus: 'cargurus',
  carmax: 'carmax',
  caroffer: 'carOffer',
  'Dealer Website': 'dealerWebsite',
  dealercenter: 'dealerCenter',
  ebay: 'ebay',
  eblock: 'eblock',
  edgepipeline: 'edgePipeline',
  facebook: 'facebook',
  flexCafe: 'flexCafe',
  ias: 'ias',
  manheim: 'manheim',
  marketplaceAutomation: 'marketplaceAutomation',
  ove: 'ove',
  'Private Seller': 'privateSeller',
  service: 'service',
  serviceLane: 'serviceLane',
  'service drive': 'serviceLane',
  'tolvan appraisal': 'tolvanAppraisal',
  showroom: 'showroom',
  smartauction: 'smartAuction',
  ombrin_api: 'ombrinApi',
  'ombrin.ca': 'ombrinDotCa',
  traderev: 'tradeRev',
  traderrev: 'tradeRev',
  palvero: 'palvero',
  'palvero.com': 'palveroDotCom',
  van: 'van',
  vauto: 'vauto',
  velocicast: 'velocicast',
};

export class SourceFilterChoice extends ChoiceUtils {
  /**
   * Two ids may share a label: 'traderev' and 'traderrev' both get 'sourceFilterChoice.tradeRev'.
   * They remain separate choices, so labels can't serve as keys.
   */
  static override ALL: Choice<string, string>[] = Object.entries(sources).map(([id, name]) => ({
    id,
    label: `sourceFilterChoice.${name}`,
  }));
}
