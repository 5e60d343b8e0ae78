/*
 * Reads derived values out of an appraisal, such as its VIN, cover picture, damage photos and
 * odometer unit, and accepts a missing record for these. The last two functions bring trims and
 * odometer readings into one form by making copies.
 */
import type { TrimVin } from '@app/core/platform/vin';
import { parseDate } from '@app/core/utils/dates';
import { kilometersToMiles, round } from '@app/core/utils/numbers';
import type { Appraisal } from '../appraisal';
import { DAMAGE_IMAGE_TYPES } from '../image-type';
import { isOne } from '../loose';
import type { VehicleTrim } from '../vehicle';

type MaybeAppraisal = Appraisal | null | undefined;

export const vinOrGeneratedVin = (appraisal: MaybeAppraisal): TrimVin =>
  appraisal?.vin || appraisal?.generatedVin || '';

/**
 * Only the first cover photo counts; if it has no thumbnail the result is null.
 */
export const getCoverImage = (appraisal: MaybeAppraisal): string | null =>
  appraisal?.vehicle_images?.find(({ coverImage }) => isOne(coverImage))?.thum_img ?? null;

/**
 * Photos without an id drop out, since an empty array adds nothing in `flatMap`.
 */
export const getDamagePhotoIds = (appraisal: MaybeAppraisal): (number | string)[] =>
  (appraisal?.vehicle_images ?? [])
    .filter(({ imageType }) => DAMAGE_IMAGE_TYPES.includes(imageType))
    .flatMap(({ imageid }) => imageid ?? []);

/**
 * A record without `is_miles` counts as kilometers.
 */
export function getOdometerUnitsAbbrevKey(appraisal: MaybeAppraisal): string | null {
  if (!appraisal) return null;
  return appraisal.is_miles ? 'milesAbbr' : 'kmAbbr';
}

/**
 * An empty date also gives way to the fallback.
 */
export const getExpDate = (
  date: string | Date | null | undefined,
  fallback?: string | null,
): Date | null => parseDate(date || fallback || null);

/** Ids of trims are compared as texts, whatever the back end sent. */
export const formatTrimGids = <T extends VehicleTrim[] | null | undefined>(trims: T): T =>
  (trims ? trims.map((trim) => ({ ...trim, gid: String(trim.gid) })) : trims) as T;

/** Dealers in the United States work in miles. Always a new record. */
export const inUnitOf = (appraisal: Appraisal, isUnitedStatesUser: boolean): Appraisal =>
  appraisal.is_miles === 0 && isUnitedStatesUser
    ? { ...appraisal, is_miles: 1, odometer: round(kilometersToMiles(appraisal.odometer)) }
    : { ...appraisal };
