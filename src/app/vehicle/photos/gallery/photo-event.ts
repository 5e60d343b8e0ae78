import type { Photo } from '@app/vehicle/record/model/photo';

/** What happened in a gallery happened to this photo. */
export interface PhotoEvent {
  photo: Photo | null;
}

export const PhotoEvent = {
  _thumbImage: (event: PhotoEvent | null | undefined): string | null =>
    event?.photo?.thum_img ?? null,
};
