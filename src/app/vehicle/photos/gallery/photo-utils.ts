/*
 * Helpers that derive new photo lists and tell kinds of photo apart. They hold no state, leave the
 * lists and photos they are given unchanged, and treat a missing list as empty.
 */
import { cacheBustUrl } from '@app/core/utils/urls';
import { DAMAGE_IMAGE_TYPES, ImageType } from '@app/vehicle/record/model/image-type';
import { sameId } from '@app/vehicle/record/model/loose';
import { type Photo, withCover } from '@app/vehicle/record/model/photo';
import { sortBy } from 'lodash-es';

type Photos = readonly Photo[] | null | undefined;
type MaybePhoto = Photo | null | undefined;

/**
 * Typed as unknown so that includes also accepts the undefined type of a missing photo, which then
 * counts as no gallery photo.
 */
const GALLERY_TYPES: readonly unknown[] = [
  ImageType.APPRAISAL_GALLERY,
  ImageType.INVENTORY_GALLERY,
];

export class PhotoUtils {
  /** Another address for the same picture, so that browsers load it again. */
  static cacheBustThumbnail(photo: Photo): Photo {
    return { ...photo, thum_img: cacheBustUrl(photo.thum_img) };
  }

  static cacheBustThumbnails(photos: Photos): Photo[] {
    return (photos ?? []).map(PhotoUtils.cacheBustThumbnail);
  }

  static cacheBustThumbnailById(imageid: Photo['imageid'], photos: Photos): Photo[] {
    return (photos ?? []).map((photo) =>
      sameId(photo.imageid, imageid) ? PhotoUtils.cacheBustThumbnail(photo) : photo,
    );
  }

  /** In its place among the others, once. There is one cover. */
  static withPhoto(photos: Photos, photo: Photo): Photo[] {
    const others = (photos ?? []).filter(({ imageid }) => !sameId(imageid, photo.imageid));
    // Photos without an order_id go last, and among equals the given photo comes after the others,
    // as the sort is stable. With others at 1 and 3, a photo at 2 lands between them.
    const all = sortBy([...others, photo], ({ order_id }) => order_id ?? Infinity);
    return photo.coverImage ? withCover(all, photo.imageid) : all;
  }

  static isDamagePhoto(photo: MaybePhoto): boolean {
    return DAMAGE_IMAGE_TYPES.includes(photo?.imageType);
  }

  static isGalleryPhoto(photo: MaybePhoto): boolean {
    return GALLERY_TYPES.includes(photo?.imageType);
  }

  static hasGalleryPhotos(photos: Photos): boolean {
    return !!photos?.some(PhotoUtils.isGalleryPhoto);
  }
}
