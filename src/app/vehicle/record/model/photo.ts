import { sameId } from './loose';

/** A stored photo as the vehicle-data back end keeps it. */
export interface Photo {
  /** The turn that the next update applies: 90 is to the left, 0 none. */
  angle?: number | null;
  caption?: string | null;
  coverImage?: 0 | 1 | null;
  /** An `ImageType`, or the key of the condition item that the photo belongs to. */
  imageType?: string | null;
  imageid?: number | string | null;
  org_img?: string | null;
  tags?: (number | string)[];
  thum_img?: string | null;
  has_previous_version?: 0 | 1 | boolean | null;
  order_id?: number | null;
}

export const photosOfType = (
  photos: readonly Photo[] | null | undefined,
  type: Photo['imageType'],
): Photo[] => (photos ?? []).filter(({ imageType }) => imageType === type);

/** The photos with this one as their cover, or with none when it isn't among them. */
export const withCover = (
  photos: readonly Photo[] | null | undefined,
  imageid: Photo['imageid'],
): Photo[] =>
  (photos ?? []).map((photo) => ({
    ...photo,
    coverImage: sameId(photo.imageid, imageid) ? 1 : 0,
  }));

export const Photo = {
  create: (partial: Partial<Photo> = {}): Photo => ({
    angle: null,
    caption: null,
    coverImage: null,
    imageType: null,
    imageid: null,
    org_img: null,
    tags: [],
    thum_img: null,
    has_previous_version: null,
    ...partial,
  }),
};
