/*
 * Checks what name the offered price gets on dealer and consumer reports. The translate function
 * returns its key, so the expected texts are plain keys or the dealer's name.
 */
import type { Appraisal } from '@app/vehicle/record/model/appraisal';
import { offerLabelOf } from './report-offer';

describe('offerLabelOf', () => {
  const label = (appraisal: Appraisal, key: string, type: 'dealer' | 'consumer') =>
    offerLabelOf(appraisal, key, type, (text) => text);

  // The fourth row has the own price enabled but without an amount, so the usual label stays. In
  // the last row a raised offer wins over an own price.
  it.each<[Appraisal, 'dealer' | 'consumer', string]>([
    [{}, 'dealer', 'quorvaneInstantOffer'],
    [{}, 'consumer', 'tradeInsuranceGuarantee'],
    [{ user_offer_price: 9, user_offer_price_enabled: 1, dealer: 'Harbor' }, 'consumer', 'Harbor'],
    [{ user_offer_price_enabled: 1, dealer: 'Harbor' }, 'dealer', 'quorvaneInstantOffer'],
    [{ user_offer_price: 9, user_offer_price_enabled: 1, advanceBid: 1 }, 'dealer', 'dealerOffer'],
  ])('%o on the report for the %s is called %s', (appraisal, type, expected) => {
    expect(label(appraisal, 'quorvaneInstantOffer', type)).toBe(expected);
  });
});
