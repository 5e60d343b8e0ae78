import { DealerBranding } from '@app/core/common/branding';
import type { SelectableOption } from '@app/ui/forms/action-blocks/selectable-option';
import { CtaActionValue } from './cta-action-value';

type Branding = DealerBranding | null;

const { Ombrin, Palvero } = DealerBranding;

/** Texts exist for these three; the other brands sell under the product's own name. */
const brandName = (branding: Branding | undefined): string => {
  if (branding === Ombrin) return 'Ombrin';
  return branding === Palvero ? 'Palvero' : 'Quorvane';
};

/** One action as the column offers it. */
export class CtaType implements SelectableOption<CtaActionValue> {
  static readonly ShareOnMarketplace = new CtaType(
    CtaActionValue.ShareOnMarketplace,
    'ctaShareOnMarketplaceLabel',
    'ctaShareOnMarketplaceDescription',
  );
  static readonly RemoveFromMarketplace = new CtaType(
    CtaActionValue.RemoveFromMarketplace,
    'ctaRemoveFromMarketplaceLabel',
    'ctaRemoveFromMarketplaceDescription',
  );
  static readonly ManageMarketplaceListing = new CtaType(
    CtaActionValue.ManageMarketplaceListing,
    'ctaManageMarketplaceListingLabel',
    'ctaManageMarketplaceListingDescription',
  );
  static readonly PurchaseOnMarketplace = new CtaType(
    CtaActionValue.PurchaseOnMarketplace,
    'ctaPurchaseOnMarketplaceLabel',
    'ctaPurchaseOnMarketplaceDescription',
  );
  static readonly SendCustomerRequest = new CtaType(
    CtaActionValue.SendCustomerRequest,
    'cta.types.sendCustomerRequest.label',
    'cta.types.sendCustomerRequest.description',
  );
  static readonly IncreaseOffer = new CtaType(CtaActionValue.IncreaseOffer, 'increaseOffer');
  static readonly SendToInventory = new CtaType(
    CtaActionValue.SendToInventory,
    'sendToInventory',
    'sendToInventoryDescription',
  );
  static readonly SendToCrm = new CtaType(
    CtaActionValue.SendToCrm,
    'sendToCrm',
    'sendToCrmDescription',
  );
  static readonly SendToHvms = new CtaType(
    CtaActionValue.SendToHvms,
    'sendToHvms',
    'sendToHvmsDescription',
  );
  static readonly SendToLogistics = new CtaType(
    CtaActionValue.SendToLogistics,
    'sendToLogistics',
    'sendToLogisticsDescription',
  );
  static readonly SendToSims = new CtaType(
    CtaActionValue.SendToSims,
    'ctaSendToSims',
    'ctaSendToSimsDescription',
  );
  static readonly SetDealerValue = new CtaType(CtaActionValue.SetDealerValue, 'setDealerValue');
  static readonly AcceptCurrentOffer = new CtaType(
    CtaActionValue.AcceptCurrentOffer,
    'acceptCurrentOffer',
    'acceptCurrentOfferDescription',
  );
  static readonly RefreshOffer = new CtaType(CtaActionValue.RefreshOffer, 'refreshOffer');
  static readonly RefreshOfferTavrenUser = new CtaType(
    CtaActionValue.RefreshOffer,
    'ctaRefreshOfferLabelTavren',
    'ctaRefreshOfferDescriptionTavren',
  );
  static readonly SendToIas = new CtaType(
    CtaActionValue.SendToIas,
    'ctaSendToIasLabel',
    'ctaSendToIasDescription',
  );
  static readonly SendToVauto = new CtaType(
    CtaActionValue.SendToVauto,
    'ctaSendToVautoLabel',
    'ctaSendToVautoDescription',
  );
  static readonly SendToSkelda = new CtaType(
    CtaActionValue.SendToSkelda,
    'ctaSendToSkeldaLabel',
    'ctaSendToSkeldaDescription',
  );
  static readonly RemoveFromIas = new CtaType(
    CtaActionValue.RemoveFromIas,
    'ctaRemoveFromIasLabel',
    'ctaRemoveFromIasDescription',
  );
  static readonly SendToDiaMarket = new CtaType(
    CtaActionValue.SendToDiaMarket,
    'ctaSendToDiaMarketLabel',
    'ctaSendToDiaMarketDescription',
  );
  static readonly RemoveFromDiaMarket = new CtaType(
    CtaActionValue.RemoveFromDiaMarket,
    'ctaRemoveFromDiaMarketLabel',
    'ctaRemoveFromDiaMarketDescription',
  );
  static readonly SendToSmartAuction = new CtaType(
    CtaActionValue.SendToSmartAuction,
    'sendToSmartAuction',
  );
  static readonly GenerateDealerConditionReport = new CtaType(
    CtaActionValue.GenerateDealerConditionReport,
    'ctaGenerateDealerConditionReportLabel',
    'ctaGenerateDealerConditionReportDescription',
  );
  static readonly ConvertProspectToAppraisal = new CtaType(
    CtaActionValue.ConvertProspectToAppraisal,
    'ctaConvertProspectToAppraisalLabel',
  );
  static readonly ConvertAuctionToAppraisal = new CtaType(
    CtaActionValue.ConvertAuctionToAppraisal,
    'convertToAppraisal',
  );
  static readonly MarketplaceAutomationAcceptOffer = new CtaType(
    CtaActionValue.MarketplaceAutomationAcceptOffer,
    'acceptOffer',
  );
  static readonly MarketplaceAutomationCancelOffer = new CtaType(
    CtaActionValue.MarketplaceAutomationCancelOffer,
    'ma.selling.cancelOffer',
  );
  static readonly MarketplaceAutomationCompleteSale = new CtaType(
    CtaActionValue.MarketplaceAutomationCompleteSale,
    'ctaMarketplaceAutomationCompleteSale',
  );
  static readonly MarketplaceAutomationManualBid = new CtaType(
    CtaActionValue.MarketplaceAutomationManualBid,
    'ctaMarketplaceAutomationManualBid',
    'ctaMarketplaceAutomationManualBidDescription',
  );
  static readonly MarketplaceAutomationEditBid = new CtaType(
    CtaActionValue.MarketplaceAutomationEditBid,
    'ctaMarketplaceAutomationEditBid',
  );
  static readonly MarketplaceAutomationWithdrawBid = new CtaType(
    CtaActionValue.MarketplaceAutomationWithdrawBid,
    'ctaMarketplaceAutomationWithdrawBid',
  );
  static readonly MarkAsPurchased = new CtaType(
    CtaActionValue.MarkAsPurchased,
    'cta.types.MarkAsPurchased.label',
  );
  static readonly MarkPurchasedConsumerAcceptsOffer = new CtaType(
    CtaActionValue.MarkPurchasedConsumerAcceptsOffer,
    'cta.types.MarkPurchasedConsumerAcceptsOffer.label',
  );

  /** Only what stands here can report progress. */
  static readonly ALL: readonly CtaType[] = [
    CtaType.ShareOnMarketplace,
    CtaType.RemoveFromMarketplace,
    CtaType.ManageMarketplaceListing,
    CtaType.PurchaseOnMarketplace,
    CtaType.SendCustomerRequest,
    CtaType.IncreaseOffer,
    CtaType.SendToInventory,
    CtaType.SendToCrm,
    CtaType.SendToHvms,
    CtaType.SendToLogistics,
    CtaType.SendToSims,
    CtaType.SetDealerValue,
    CtaType.AcceptCurrentOffer,
    CtaType.RefreshOffer,
    CtaType.GetOffer(),
    CtaType.SendToIas,
    CtaType.SendToVauto,
    CtaType.SendToSkelda,
    CtaType.RemoveFromIas,
    CtaType.SendToDiaMarket,
    CtaType.RemoveFromDiaMarket,
    CtaType.SendToSmartAuction,
    CtaType.GenerateDealerConditionReport,
    CtaType.GenerateAppraisalReport(),
    CtaType.ConvertProspectToAppraisal,
    CtaType.ConvertAuctionToAppraisal,
    CtaType.MarketplaceAutomationAcceptOffer,
    CtaType.MarketplaceAutomationCancelOffer,
    CtaType.MarketplaceAutomationCompleteSale,
    CtaType.MarketplaceAutomationManualBid,
    CtaType.MarketplaceAutomationEditBid,
    CtaType.MarketplaceAutomationWithdrawBid,
    CtaType.MarkAsPurchased,
    CtaType.MarkPurchasedConsumerAcceptsOffer,
  ];

  static readonly allValues: readonly CtaActionValue[] = CtaType.ALL.map(({ value }) => value);

  private constructor(
    readonly value: CtaActionValue,
    readonly label: string,
    readonly description?: string,
  ) {}

  static GetOffer(branding?: Branding): CtaType {
    const name = brandName(branding);
    return new CtaType(
      CtaActionValue.GetOffer,
      `ctaGetOfferLabel${name}`,
      `ctaGetOfferDescription${name}`,
    );
  }

  static GenerateAppraisalReport(branding?: Branding, isTargetTrade?: boolean | null): CtaType {
    const subject = isTargetTrade ? 'TargetTrade' : brandName(branding);
    return new CtaType(
      CtaActionValue.GenerateAppraisalReport,
      'ctaGenerateAppraisalReportLabel',
      `ctaGenerateAppraisalReportDescription${subject}`,
    );
  }
}
