import { Translatable, type TranslatableParams } from '@app/core/common/translatable';
import type { CtaTexts } from '@app/trade/actions/engine/cta-loading.service';
import { MarketplaceErrorCode } from './codes';

const errorKeys: Record<string, string> = {
  [MarketplaceErrorCode.ObdDisabled]: 'marketplace.errors.obdDisabled',
  [MarketplaceErrorCode.InactiveObdDevice]: 'marketplace.errors.inactiveObdScan',
};

const reasons: Record<string, string> = {
  ...errorKeys,
  [MarketplaceErrorCode.ListingExistsForVin]: 'marketplace.errors.listingExistsForVin.description',
};

/** What a refused purchase can be for, most telling first. */
export const MarketplacePurchaseErrorCodes: readonly MarketplaceErrorCode[] = [
  MarketplaceErrorCode.ListingAlreadySold,
  MarketplaceErrorCode.ListingRemoved,
];

/** The text for a code; other codes are texts of their own. */
export function marketplaceErrorKey(
  code: string | null | undefined,
  fallback: string | null = null,
): string | null {
  return code ? (errorKeys[code] ?? code) : fallback;
}

export const MarketplaceError = {
  /** A refusal carries its codes as a list in the body of the reply. */
  hasCode(code: string, failure: unknown): boolean {
    const codes = (failure as { error?: unknown } | null)?.error;
    return Array.isArray(codes) && codes.includes(code);
  },

  /** Why a listing was refused, where its user can do something about it. */
  reasonIn(failure: unknown): Translatable | null {
    const code = Object.keys(reasons).find((each) => MarketplaceError.hasCode(each, failure));
    return code ? new Translatable(reasons[code] ?? code) : null;
  },
};

type Action = 'purchaseOnMarketplace' | 'removeFromMarketplace' | 'shareOnMarketplace';

/** What the user reads of an action that failed. */
export function failureTexts(
  action: Action,
  reason: string,
  params: TranslatableParams = {},
): CtaTexts {
  const key = `cta.types.${action}.error.${reason}`;
  return {
    text: new Translatable(`${key}.text`, params),
    description: new Translatable(`${key}.description`, params),
  };
}
