/*
 * Tests the name given to the offer price and the division of the photos, both as plain functions
 * on small appraisals.
 */
import type { Appraisal } from '@app/vehicle/record/model/appraisal';
import { offerLabelOf } from './offer-texts';
import { additionalPhotos, initialPhotos } from './report-photos';

describe('offerLabelOf', () => {
  // The translation returns its key, so the rows below can expect keys.
  const label = (appraisal: Appraisal, key: string, type: 'dealer' | 'consumer') =>
    offerLabelOf(appraisal, key, type, (text) => text);

  // The last row has both a price of its own and an expiry date: the date is looked at first, so
  // dealerOffer wins.
  it.each<[Appraisal, 'dealer' | 'consumer', string]>([
    [{}, 'dealer', 'quorvaneInstantOffer'],
    [{}, 'consumer', 'tradeInsuranceGuarantee'],
    [{ user_offer_price_enabled: 1, dealer: 'Harbor' }, 'consumer', 'Harbor'],
    [{ user_offer_price_enabled: 1, advancedBidExpireDate: '2026-01-02' }, 'dealer', 'dealerOffer'],
  ])('%o on the report for the %s is called %s', (appraisal, type, expected) => {
    expect(label(appraisal, 'quorvaneInstantOffer', type)).toBe(expected);
  });
});

it('shows each photo in one place, the cover first and damages with their damage', () => {
  const vehicle_images = [1, 2, 3, 4, 5, 6, 7, 8].map((imageid) => ({
    imageid,
    coverImage: imageid === 7 ? (1 as const) : (0 as const),
    imageType: imageid === 2 ? 'tireDamage' : 'gallery',
  }));
  const ids = (photos: { imageid?: unknown }[]) => photos.map(({ imageid }) => imageid);
  // Without damage 2 the order is 7, 1, 3, 4, 5, 6, 8, cut after the fifth.
  expect(ids(initialPhotos({ vehicle_images }))).toEqual([7, 1, 3, 4, 5]);
  expect(ids(additionalPhotos({ vehicle_images }))).toEqual([6, 8]);
});
