/*
 * Describes what the overlay form edits and converts it both ways: from a record on opening, to
 * multipart form data on saving. The type and the constant share one name, so a single import
 * brings both.
 */
import type { PhotoOverlay } from './photo-overlay';

export interface PhotoOverlayFormValue {
  title: string | null;
  notes: string | null;
  /** Holds a newly chosen file. */
  imageFormData: FormData | null;
  savedPhotoUrl: string | null;
}

export const PhotoOverlayFormValue = {
  // `partial` is spread last, so its values replace the nulls.
  create: (partial: Partial<PhotoOverlayFormValue> = {}): PhotoOverlayFormValue => ({
    title: null,
    notes: null,
    imageFormData: null,
    savedPhotoUrl: null,
    ...partial,
  }),

  createFromRecord: ({ title, notes, image }: PhotoOverlay): PhotoOverlayFormValue =>
    PhotoOverlayFormValue.create({ title, notes, savedPhotoUrl: image?.org_img ?? null }),

  /** Without a new file the back end keeps the one it has. */
  toFormData({ title, notes, imageFormData }: PhotoOverlayFormValue): FormData {
    const body = new FormData();
    // The chosen file sits under 'file' but is sent as 'image'.
    const image = imageFormData?.get('file');
    if (image) body.append('image', image);
    // Null has to become an empty string, since FormData would send the text "null".
    body.append('title', title ?? '');
    body.append('notes', notes ?? '');
    return body;
  },
};
