/*
 * Supplies the text and description shown while an action runs and once it has succeeded. Tables
 * map an action, or for a requested offer the status that came back, to two translation keys, and
 * build() turns these into Translatable objects with the parameters filled in. An action that a
 * table doesn't know gets null for both, so callers receive the same shape either way.
 */
import { Translatable, TranslatableParams } from '@app/core/common/translatable';
import { dateDisplay } from '@app/core/utils/dates';
import { dollarDisplay } from '@app/core/utils/numbers';
import { APPRAISAL_STATUSES } from '@app/vehicle/record/model/codes';
import { CtaActionValue } from './cta-action-value';
import type { CtaTexts } from './cta-loading.service';

type Keys = readonly [text: string, description: string];
type TextTable = Partial<Record<CtaActionValue, Keys>>;

/**
 * pair('ctaSendToCrmLoading') gives 'ctaSendToCrmLoadingText' and
 * 'ctaSendToCrmLoadingDescription'. Keys that don't follow this pattern are written out in the
 * tables.
 */
const pair = (stem: string): Keys => [`${stem}Text`, `${stem}Description`];

/**
 * Shared by both ways to mark a purchase while they run; their success texts differ.
 */
const purchaseLoading: Keys = [
  'cta.types.MarkAsPurchased.loading.text',
  'cta.types.MarkAsPurchased.loading.description',
];

const loadingKeys: TextTable = {
  [CtaActionValue.AcceptCurrentOffer]: pair('ctaAcceptCurrentOfferLoading'),
  [CtaActionValue.SendToSims]: pair('ctaSendToSimsLoading'),
  [CtaActionValue.SendToCrm]: pair('ctaSendToCrmLoading'),
  [CtaActionValue.SendToIas]: pair('ctaSendToIasLoading'),
  [CtaActionValue.SendToVauto]: [
    'ctaSendToVautoLoadingText',
    'ctaSendToVautoLoadingTextDescription',
  ],
  [CtaActionValue.RemoveFromIas]: pair('ctaRemoveFromIasLoading'),
  [CtaActionValue.SendToDiaMarket]: pair('ctaSendToDiaMarketLoading'),
  [CtaActionValue.RemoveFromDiaMarket]: pair('ctaRemoveFromDiaMarketLoading'),
  [CtaActionValue.SendToHvms]: pair('ctaSendToHvmsLoading'),
  [CtaActionValue.IncreaseOffer]: pair('ctaIncreaseOfferLoading'),
  [CtaActionValue.GetOffer]: pair('ctaGetOfferLoading'),
  [CtaActionValue.ShareOnMarketplace]: pair('ctaShareOnMarketplaceLoading'),
  [CtaActionValue.RemoveFromMarketplace]: pair('ctaRemoveFromMarketplaceLoading'),
  [CtaActionValue.PurchaseOnMarketplace]: pair('ctaPurchaseOnMarketplaceLoading'),
  [CtaActionValue.SendToLogistics]: pair('ctaSendToLogisticsLoading'),
  [CtaActionValue.MarkAsPurchased]: purchaseLoading,
  [CtaActionValue.MarkPurchasedConsumerAcceptsOffer]: purchaseLoading,
};

/**
 * GetOffer has no entry, since its outcome depends on the status that the appraisal received:
 * getOfferSuccessTexts looks that up instead. The keys for SendToSims are written out because the
 * first has no "Text" at its end, which pair() would add.
 */
const successKeys: TextTable = {
  [CtaActionValue.AcceptCurrentOffer]: pair('ctaAcceptCurrentOfferSuccess'),
  [CtaActionValue.SendToSims]: ['ctaSendToSimsSuccess', 'ctaSendToSimsSuccessDescription'],
  [CtaActionValue.SendToCrm]: pair('ctaSendToCrmSuccess'),
  [CtaActionValue.SendToIas]: ['ctaSendToIasSucessText', 'ctaSendToIasSuccessDescription'],
  [CtaActionValue.SendToVauto]: ['ctaSendToVautoSucessText', 'ctaSendToVautoSuccessDescription'],
  [CtaActionValue.RemoveFromIas]: pair('ctaRemoveFromIasSuccess'),
  [CtaActionValue.SendToDiaMarket]: [
    'ctaSendToDiaMarketSucessText',
    'ctaSendToDiaMarketSuccessDescription',
  ],
  [CtaActionValue.RemoveFromDiaMarket]: pair('ctaRemoveFromDiaMarketSuccess'),
  [CtaActionValue.IncreaseOffer]: pair('ctaIncreaseOfferSuccess'),
  [CtaActionValue.SendToHvms]: pair('ctaSendToHvmsSuccess'),
  [CtaActionValue.ShareOnMarketplace]: pair('ctaShareOnMarketplaceSuccess'),
  [CtaActionValue.RemoveFromMarketplace]: pair('ctaRemoveFromMarketplaceSuccess'),
  [CtaActionValue.PurchaseOnMarketplace]: pair('ctaPurchaseOnMarketplaceSuccess'),
  [CtaActionValue.SendToLogistics]: pair('ctaSendToLogisticsSuccess'),
  [CtaActionValue.MarkAsPurchased]: [
    'cta.types.MarkAsPurchased.success.text',
    'cta.types.MarkAsPurchased.success.description',
  ],
  [CtaActionValue.MarkPurchasedConsumerAcceptsOffer]: [
    'cta.types.MarkPurchasedConsumerAcceptsOffer.success.text',
    'cta.types.MarkPurchasedConsumerAcceptsOffer.success.description',
  ],
};

/**
 * Any other status finds no keys here, and the texts are then null.
 */
const getOfferKeys: Partial<Record<number, Keys>> = {
  [APPRAISAL_STATUSES.TRADE_DESK_REVIEW]: pair('ctaGetOfferSubmittedSuccess'),
  [APPRAISAL_STATUSES.ACCEPTED]: pair('ctaGetOfferAcceptedSuccess'),
};

export const loadingTexts = (value: CtaActionValue, params: TranslatableParams): CtaTexts =>
  build(loadingKeys[value], params);

export const successTexts = (value: CtaActionValue, params: TranslatableParams): CtaTexts =>
  build(successKeys[value], params);

/**
 * A missing status can't serve as an index, so -1 takes its place in the lookup. The amount is
 * formatted before it goes into the text, so the translation receives a finished string.
 */
export const getOfferSuccessTexts = (
  status: number | null | undefined,
  offerTitle: string | Translatable,
  amount: number | null,
): CtaTexts => build(getOfferKeys[status ?? -1], { offerTitle, amount: dollarDisplay(amount) });

function build(keys: Keys | undefined, given: TranslatableParams): CtaTexts {
  // Both fields are present even without keys, so a caller can read them without checking the
  // result first.
  if (!keys) return { text: null, description: null };
  // The date is today's at the moment of the call. What the caller gives is spread after it, so a
  // date among those parameters wins.
  const params = { date: dateDisplay(new Date()), ...given };
  const [text, description] = keys;
  return {
    text: new Translatable(text, params),
    description: new Translatable(description, params),
  };
}
