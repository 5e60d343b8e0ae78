/*
 * Builds the catalogue of actions, each a `CtaActionValue` with the keys of its label and
 * description. `described` and `bare` both go through `typesOf` and differ only in whether a
 * description key is made. Two actions depend on more than their name, so they are functions that
 * make a new object at each call, while the others are constants. `ALL` holds both of them without
 * a brand; match its entries by `value`, not by label or identity.
 */
import { DealerBranding } from '@app/core/common/branding';
import type { SelectableOption } from '@app/ui/forms/action-blocks/selectable-option';
import { CtaActionValue } from './cta-action-value';

/**
 * The names of the constants, not their values. `types` must cover each of them but the two it
 * excludes, so a name newly added to `CtaActionValue` doesn't compile until it has its texts here.
 */
type Name = keyof typeof CtaActionValue;
type Branding = DealerBranding | null;

/** One action as the column offers it: its texts are keys. */
export interface CtaType extends SelectableOption<CtaActionValue> {
  /**
   * A text key like the label, undefined for actions made by `bare`.
   */
  readonly description?: string;
}

const bare = <Key extends Name>(labels: Record<Key, string>): Record<Key, CtaType> =>
  typesOf(labels, () => undefined);

/** The key of the description follows from that of the label. */
const described = <Key extends Name>(labels: Record<Key, string>): Record<Key, CtaType> =>
  typesOf(labels, (label) =>
    label.includes('Label') ? label.replace('Label', 'Description') : `${label}Description`,
  );

/**
 * Looks up the value by the name on the left, so a label can change without touching what
 * identifies the action.
 */
function typesOf<Key extends Name>(
  labels: Record<Key, string>,
  describe: (label: string) => string | undefined,
): Record<Key, CtaType> {
  // `Object.entries` widens the keys to string; the assertion restores the names that the
  // signature guarantees.
  const types = (Object.entries(labels) as [Key, string][]).map(([name, label]) => [
    name,
    { value: CtaActionValue[name], label, description: describe(label) },
  ]);
  // The compiler doesn't check the shape of these entries against the return type, so a change to
  // the object above needs care.
  return Object.fromEntries(types);
}

/** Those whose texts are the same for everybody. */
const types: Record<Exclude<Name, 'GetOffer' | 'GenerateAppraisalReport'>, CtaType> = {
  ...described({
    ShareOnMarketplace: 'ctaShareOnMarketplaceLabel',
    RemoveFromMarketplace: 'ctaRemoveFromMarketplaceLabel',
    ManageMarketplaceListing: 'ctaManageMarketplaceListingLabel',
    PurchaseOnMarketplace: 'ctaPurchaseOnMarketplaceLabel',
    SendToInventory: 'sendToInventory',
    SendToCrm: 'sendToCrm',
    SendToHvms: 'sendToHvms',
    SendToLogistics: 'sendToLogistics',
    SendToSims: 'ctaSendToSims',
    AcceptCurrentOffer: 'acceptCurrentOffer',
    SendToIas: 'ctaSendToIasLabel',
    SendToVauto: 'ctaSendToVautoLabel',
    SendToSkelda: 'ctaSendToSkeldaLabel',
    RemoveFromIas: 'ctaRemoveFromIasLabel',
    SendToDiaMarket: 'ctaSendToDiaMarketLabel',
    RemoveFromDiaMarket: 'ctaRemoveFromDiaMarketLabel',
    GenerateDealerConditionReport: 'ctaGenerateDealerConditionReportLabel',
    MarketplaceAutomationManualBid: 'ctaMarketplaceAutomationManualBid',
  }),
  ...bare({
    IncreaseOffer: 'increaseOffer',
    SetDealerValue: 'setDealerValue',
    RefreshOffer: 'refreshOffer',
    SendToSmartAuction: 'sendToSmartAuction',
    ConvertProspectToAppraisal: 'ctaConvertProspectToAppraisalLabel',
    ConvertAuctionToAppraisal: 'convertToAppraisal',
    MarketplaceAutomationAcceptOffer: 'acceptOffer',
    MarketplaceAutomationCancelOffer: 'ma.selling.cancelOffer',
    MarketplaceAutomationCompleteSale: 'ctaMarketplaceAutomationCompleteSale',
    MarketplaceAutomationEditBid: 'ctaMarketplaceAutomationEditBid',
    MarketplaceAutomationWithdrawBid: 'ctaMarketplaceAutomationWithdrawBid',
    MarkAsPurchased: 'cta.types.MarkAsPurchased.label',
    MarkPurchasedConsumerAcceptsOffer: 'cta.types.MarkPurchasedConsumerAcceptsOffer.label',
  }),
  SendCustomerRequest: {
    value: CtaActionValue.SendCustomerRequest,
    label: 'cta.types.sendCustomerRequest.label',
    description: 'cta.types.sendCustomerRequest.description',
  },
};

/** Texts exist for these three; the other brands sell under the product's own name. */
function brandName(branding: Branding | undefined): string {
  if (branding === DealerBranding.Ombrin) return 'Ombrin';
  // Null, undefined and any further brand end here. The result becomes the tail of a text key, so
  // its spelling must match the keys.
  return branding === DealerBranding.Palvero ? 'Palvero' : 'Quorvane';
}

/**
 * Only the "Label" inside the key is replaced and the brand stays at the end: Ombrin gives
 * `ctaGetOfferLabelOmbrin` and `ctaGetOfferDescriptionOmbrin`.
 */
const GetOffer = (branding?: Branding): CtaType =>
  described({ GetOffer: `ctaGetOfferLabel${brandName(branding)}` }).GetOffer;

/**
 * A target trade takes precedence over the brand, and only the description varies.
 */
const GenerateAppraisalReport = (branding?: Branding, isTargetTrade?: boolean | null): CtaType => ({
  value: CtaActionValue.GenerateAppraisalReport,
  label: 'ctaGenerateAppraisalReportLabel',
  description: `ctaGenerateAppraisalReportDescription${isTargetTrade ? 'TargetTrade' : brandName(branding)}`,
});

/** Only what stands here can report progress. */
const ALL: readonly CtaType[] = [...Object.values(types), GetOffer(), GenerateAppraisalReport()];

/**
 * `RefreshOfferTavrenUser` has the value of `RefreshOffer` with other texts. It isn't in `ALL`,
 * but `allValues` covers it through that shared value.
 */
export const CtaType = {
  ...types,
  GetOffer,
  GenerateAppraisalReport,
  RefreshOfferTavrenUser: described({ RefreshOffer: 'ctaRefreshOfferLabelTavren' }).RefreshOffer,
  ALL,
  allValues: ALL.map(({ value }) => value),
};
