/*
 * Ties the codes of several user settings to the translation keys of their labels, as lists of
 * options. Each class names its options as static fields and gathers them in `ALL`, which takes
 * the place of the inherited list. The order within `ALL` is that of the list, not of the codes.
 */
import { type Choice, ChoiceUtils } from '@app/core/common/choices';
import { MarketplaceAccess } from '@app/core/common/marketplace-access';
import { StartAppraisalMode } from '@app/core/common/roles';
import { EmailFrequency, ValuationMode } from '@app/core/session/model/user-codes';

/**
 * Gives a translation key, not a text: 'valuationMode.both' becomes
 * 'userManagement.choices.valuationMode.both'.
 */
const label = (name: string) => `userManagement.choices.${name}`;

export class ValuationModeChoice extends ChoiceUtils {
  static readonly Both = { id: ValuationMode.Both, label: label('valuationMode.both') };
  static readonly Dealer = { id: ValuationMode.Dealer, label: label('valuationMode.dealer') };
  static readonly Consumer = { id: ValuationMode.Consumer, label: label('valuationMode.consumer') };
  /**
   * Static fields are set from top to bottom and `this` is the class here, so the list has to come
   * after the options it names.
   */
  static override readonly ALL: Choice[] = [this.Both, this.Dealer, this.Consumer];
}

export class StartAppraisalModeChoice extends ChoiceUtils {
  static readonly Both = { id: StartAppraisalMode.BOTH, label: label('appraisalTypes.both') };
  static readonly Dealer = { id: StartAppraisalMode.DEALER, label: label('appraisalTypes.dealer') };
  static readonly Consumer = {
    id: StartAppraisalMode.CONSUMER,
    label: label('appraisalTypes.consumer'),
  };
  static readonly None = { id: StartAppraisalMode.NONE, label: label('appraisalTypes.none') };
  /**
   * Unlike the valuation modes, this list also offers `None`.
   */
  static override readonly ALL: Choice[] = [this.Both, this.Dealer, this.Consumer, this.None];
}

/** Selling without buying can't be chosen. */
export class MarketplaceAccessChoice extends ChoiceUtils {
  static readonly None = { id: MarketplaceAccess.None, label: label('marketplaceAccess.none') };
  static readonly BuyOnly = {
    id: MarketplaceAccess.BuyOnly,
    label: label('marketplaceAccess.buyOnly'),
  };
  static readonly BuyAndSell = {
    id: MarketplaceAccess.BuyAndSell,
    label: label('marketplaceAccess.buyAndSell'),
  };
  /**
   * An option declared above but left out here would have a code and a label, yet not be in the
   * list.
   */
  static override readonly ALL: Choice[] = [this.None, this.BuyOnly, this.BuyAndSell];
}

export class MarketplaceEmailChoice extends ChoiceUtils {
  static readonly None = { id: EmailFrequency.None, label: label('marketplaceEmail.none') };
  static readonly Daily = { id: EmailFrequency.Daily, label: label('marketplaceEmail.daily') };
  static readonly Weekly = { id: EmailFrequency.Weekly, label: label('marketplaceEmail.weekly') };
  static override readonly ALL: Choice[] = [this.None, this.Daily, this.Weekly];
}
