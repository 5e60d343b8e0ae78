import type { PhotoOverlayFormValue } from './photo-overlay-form-value';

/** A picture that the dealership lays over the photos of its vehicles. */
export interface PhotoOverlay {
  id: number;
  title: string;
  notes: string | null;
  /** Since when; null while it is in use. */
  archived: string | null;
  image: { thum_img: string; org_img: string } | null;
}

export const PHOTO_OVERLAYS_PATH = 'template-builder/overlay-manager';

export const PhotoOverlayFormField = {
  IMAGE_FORM_DATA: 'imageFormData',
  SAVED_PHOTO_URL: 'savedPhotoUrl',
  TITLE: 'title',
  NOTES: 'notes',
} as const satisfies Record<string, keyof PhotoOverlayFormValue>;
