/*
 * Maps an appraisal and a few facts about its viewer to the single status line to display.
 * `statusBlock` tests the cases in a fixed order and the first match wins; the small functions
 * below it build the blocks that need more than a title. Nothing is stored or changed, so the same
 * facts give the same choice of block.
 */
import { Translatable } from '@app/core/common/translatable';
import type { UserProfile } from '@app/core/session/model/user';
import { dateDisplay, dateTimeDisplay } from '@app/core/utils/dates';
import { dollarDisplay } from '@app/core/utils/numbers';
import { nestedKey } from '@app/core/utils/texts';
import type { IconName } from '@app/ui/icons/icon-names';
import { customCurrency } from '@app/ui/inputs/currency';
import type { Appraisal } from '@app/vehicle/record/model/appraisal';
import { getConsumerOfferTranslationKey } from '@app/vehicle/record/model/branding';
import { APPRAISAL_STATUSES } from '@app/vehicle/record/model/codes';
import { isArchived, isOffer, isRaised, raiseOf } from '@app/vehicle/record/model/rules/kind';

export interface StatusFacts {
  appraisal: Appraisal | null;
  hasPricing: boolean;
  isConsumerMode: boolean;
  /** What the inventory consultant added to the offer or took from it. */
  tradeDeskPrice: number;
  profile: UserProfile | null | undefined;
}

export interface StatusBlock {
  look: 'plain' | 'increase-offer' | 'offer-pending';
  icon?: IconName;
  title?: Translatable;
  /** Stands behind the title or the subtitle as it is. */
  titleValue?: string | null;
  /**
   * A bare translation key, unlike the title, which is a `Translatable` and can carry parameters.
   */
  subtitle?: string;
  subtitleValue?: string | null;
}

/** Where the appraisal's offer stands, in one line; null when there is nothing to say. */
export function statusBlock(facts: StatusFacts): StatusBlock | null {
  const { appraisal, profile } = facts;
  if (!appraisal) return null;
  // Has to come before the offer check: an archived appraisal in trade desk review would otherwise
  // be shown as a pending offer.
  if (isArchived(appraisal)) {
    return { look: 'plain', title: new Translatable('offerArchived') };
  }
  if (isOffer(appraisal)) return pendingOffer(facts);
  // A missing status counts as NONE, so such an appraisal can still show a raise or the hint to
  // ask a consultant.
  switch (appraisal.status ?? APPRAISAL_STATUSES.NONE) {
    case APPRAISAL_STATUSES.NONE:
      return facts.hasPricing ? increasedOffer(appraisal) : consultantNeeded(facts);
    // The expiry time stands without a subtitle key beside it, so whoever draws the block must
    // handle a value on its own.
    case APPRAISAL_STATUSES.EXPIRED:
      return {
        look: 'plain',
        title: new Translatable('appraisalExpired'),
        subtitleValue: dateTimeDisplay(appraisal.expireDate),
      };
    case APPRAISAL_STATUSES.ACCEPTED:
      return { look: 'plain', title: offerText('consumerOfferAccepted', profile) };
    default:
      return null;
  }
}

function consultantNeeded({ isConsumerMode, profile }: StatusFacts): StatusBlock | null {
  // Without a profile this is false, and the result is null.
  const canAsk = !isConsumerMode && !!profile?.settings.enable_chat;
  return canAsk ? { look: 'plain', subtitle: 'contactInventoryConsultant' } : null;
}

function increasedOffer(appraisal: Appraisal): StatusBlock | null {
  if (!isRaised(appraisal)) return null;
  const { advancedBidExpireDate } = appraisal;
  // The validity line is added only when there is an expiry date; spreading an empty value adds no
  // keys, so subtitle and value appear together or not at all.
  return {
    look: 'increase-offer',
    icon: 'publish',
    title: new Translatable('offerIncreasedBy'),
    titleValue: dollarDisplay(raiseOf(appraisal), 0),
    ...(advancedBidExpireDate && {
      subtitle: 'validUntil',
      subtitleValue: dateDisplay(advancedBidExpireDate),
    }),
  };
}

function pendingOffer({ tradeDeskPrice, profile }: StatusFacts): StatusBlock {
  // The sign picks the wording: -1250 gives 'consultantDecreasedOffer' with '-$1,250', 500 gives
  // 'consultantIncreasedOffer' with '+$500', and 0 adds neither key.
  return {
    look: 'offer-pending',
    icon: 'monetization_on',
    title: offerText('consumerOfferPending', profile),
    ...(tradeDeskPrice !== 0 && {
      subtitle: tradeDeskPrice < 0 ? 'consultantDecreasedOffer' : 'consultantIncreasedOffer',
      subtitleValue: customCurrency(tradeDeskPrice),
    }),
  };
}

/** Each brand has a name of its own for its offer. */
function offerText(key: string, profile: UserProfile | null | undefined): Translatable {
  // The brand's offer name is itself a translation key, so it goes in as a nested key and not as
  // finished text. Without a profile the branding passed on is undefined.
  const offer = getConsumerOfferTranslationKey(profile?.dealer.branding);
  return new Translatable(key, { consumerOfferString: nestedKey(offer) });
}
