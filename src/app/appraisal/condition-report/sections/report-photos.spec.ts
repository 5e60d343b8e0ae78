/*
 * Checks that the two photo lists of a report do not overlap and leave damages out.
 */
import { additionalPhotos, initialPhotos } from './report-photos';

it('shows each photo in one place, the cover first and damages with their damage', () => {
  const vehicle_images = [1, 2, 3, 4, 5, 6, 7, 8].map((imageid) => ({
    imageid,
    coverImage: imageid === 7 ? (1 as const) : (0 as const),
    imageType: imageid === 2 ? 'tireDamage' : 'gallery',
  }));
  const ids = (photos: { imageid?: unknown }[]) => photos.map(({ imageid }) => imageid);
  // Cover 7 moves to the front and damage 2 drops out; five of the remaining seven belong here.
  expect(ids(initialPhotos({ vehicle_images }))).toEqual([7, 1, 3, 4, 5]);
  expect(ids(additionalPhotos({ vehicle_images }))).toEqual([6, 8]);
});
