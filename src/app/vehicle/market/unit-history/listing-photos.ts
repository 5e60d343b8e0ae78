import { Photo } from '@app/vehicle/record/model/photo';

/** Photos of a listing, as the gallery shows them. */
export const toPhotos = (urls: readonly string[] | null | undefined): Photo[] =>
  (urls ?? []).map((url, index) =>
    Photo.create({ imageid: index + 1, thum_img: url, org_img: url }),
  );
