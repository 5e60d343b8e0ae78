/*
 * Puts one price check through a table of appraisals. A row's fields go into both the stored
 * record and the open copy, and the row names the answer expected; the vehicle is worth 8000
 * unless the row says otherwise.
 */
import type { Appraisal } from '../model/appraisal';
import { APPRAISAL_STATUSES } from '../model/codes';
import { createDraft, hasOtherPrices } from './draft';

it.each<[string, boolean, Appraisal, number?]>([
  ['is corrected', true, {}],
  [
    'is corrected below a raise to a fixed total',
    true,
    { advanceBid: 500, user_offer_price: 9000 },
  ],
  ['stays after the purchase', false, { purchase_price: 9000 }],
  ['stays once the offer was taken', false, { status: APPRAISAL_STATUSES.GROUNDED }],
  ['stays while a raise runs whose total is not stored', false, { advanceBid: 500 }],
  ['stays while the vehicle has no value', false, {}, 0],
])('a price that the lists have otherwise %s', (_name, isWrong, fields, trade = 8000) => {
  const draft = createDraft({ id: 1, trade: 9500, ...fields });
  // Only the copy drops to 8500; `known.stored` still has 9500.
  const appraisal = { ...draft.appraisal, trade: 8500 };
  expect(hasOtherPrices({ ...draft, appraisal, vehicle: { guid: 1, trade } })).toBe(isWrong);
});
