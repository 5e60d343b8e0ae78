export interface PhotoGalleryOptions {
  /** Without the row with title and way back. */
  navHidden: boolean;
  tagsHidden: boolean;
  /** The large picture shows only photos from elsewhere. */
  mainImageHidden: boolean;
  fullScreenSelectEnabled: boolean;
  fullScreenOnInit: boolean;
  fullScreenLocked: boolean;
  hasBackButton: boolean;
  /** Null until it is known. */
  extraImagesAvailable: boolean | null;
  readOnly: boolean | null;
  showUploadInstructions: boolean;
}

export const PhotoGalleryOptions = {
  create: (partial: Partial<PhotoGalleryOptions> = {}): PhotoGalleryOptions => ({
    navHidden: false,
    tagsHidden: false,
    mainImageHidden: false,
    fullScreenSelectEnabled: true,
    fullScreenOnInit: false,
    fullScreenLocked: false,
    hasBackButton: false,
    extraImagesAvailable: null,
    readOnly: null,
    showUploadInstructions: false,
    ...partial,
  }),
};
