/*
 * Turns a lender's quote and the target trade value into the texts that the payoff table shows.
 * `calculateValues` does this in one pass without keeping anything, and `money` gives every amount
 * its format or a translation key in its place. Only the net equity is calculated here; the net
 * payoff is taken from the quote as it is.
 */
import { Translatable } from '@app/core/common/translatable';
import { dateDisplay } from '@app/core/utils/dates';
import { dollarDisplay, round } from '@app/core/utils/numbers';

/** What the lender says about the loan on a vehicle. */
export interface PayoffQuote {
  payoff: number | null;
  date_pulled: string | null;
  raw_data: {
    nextPaymentDate?: string | null;
    nextPayment?: number | null;
    paymentsRemaining?: number | null;
    balloon?: number | null;
    netPayoff?: number | null;
    instructions?: string | null;
  };
}

/** The quote as it is shown: finished texts and keys. */
export interface EquityPayoffValues {
  /**
   * Either a formatted amount or a key such as `common.notAvailable`, so whoever shows it must be
   * able to translate it.
   */
  tradeValue: string;
  grossPayoff: string;
  netEquity: string;
  netPayoff: string;
  nextPaymentDate: string | null;
  nextPaymentAmount: string;
  paymentsRemaining: string;
  balloonPayment: string;
  payoffInstructions: string;
  lastPullDate: Translatable | null;
  /**
   * False for a payoff of 0 as well as for none.
   */
  hasPayoffValue: boolean;
}

const NONE = 'common.none';

export function calculateValues(
  { payoff, date_pulled, raw_data: details }: PayoffQuote,
  targetTrade: number | null | undefined,
): EquityPayoffValues {
  // Compared with null so that 0 still counts as an amount: a trade value of 0 against a payoff of
  // 5000 gives an equity of -5000. Equity below zero is kept as it is.
  const hasEquity = targetTrade != null && payoff != null;
  return {
    tradeValue: money(targetTrade),
    grossPayoff: money(payoff),
    netEquity: money(hasEquity ? round(targetTrade - payoff) : null),
    netPayoff: money(details.netPayoff),
    nextPaymentDate: dateDisplay(details.nextPaymentDate),
    nextPaymentAmount: money(details.nextPayment),
    paymentsRemaining: String(details.paymentsRemaining || 0),
    balloonPayment: money(details.balloon, NONE),
    payoffInstructions: details.instructions || NONE,
    lastPullDate: date_pulled
      ? new Translatable('customerAppraisalEquity.lastPulledDate', {
          date: dateDisplay(date_pulled),
        })
      : null,
    hasPayoffValue: !!payoff,
  };
}

function money(amount: number | null | undefined, fallback = 'common.notAvailable'): string {
  // The fallback steps in for null or undefined alone; any text that `dollarDisplay` returns is
  // kept.
  return dollarDisplay(amount) ?? fallback;
}
