import type { Appraisal } from '@app/vehicle/record/model/appraisal';
import { DAMAGE_IMAGE_TYPES } from '@app/vehicle/record/model/image-type';
import type { Photo } from '@app/vehicle/record/model/photo';

/** So many photos stand at the top of a printed report; the others follow at its end. */
const INITIAL_PHOTOS = 5;

/** All photos, the cover first. */
export function photosInOrder(appraisal: Appraisal | null): Photo[] {
  const photos = appraisal?.vehicle_images ?? [];
  const cover = photos.find(({ coverImage }) => coverImage === 1);
  return cover ? [cover, ...photos.filter((photo) => photo !== cover)] : [...photos];
}

/** Photos of damages stand with their damage. */
const withoutDamages = (appraisal: Appraisal | null): Photo[] =>
  photosInOrder(appraisal).filter(({ imageType }) => !DAMAGE_IMAGE_TYPES.includes(imageType));

export const initialPhotos = (appraisal: Appraisal | null): Photo[] =>
  withoutDamages(appraisal).slice(0, INITIAL_PHOTOS);

export const additionalPhotos = (appraisal: Appraisal | null): Photo[] =>
  withoutDamages(appraisal).slice(INITIAL_PHOTOS);
