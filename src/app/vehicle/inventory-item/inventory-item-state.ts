/*
 * Describes what is held for an open vehicle and works out what follows from its photo selection.
 * The counts and flags are derived from checkedPhotos and the images of invItem by photoFlags, so
 * they are no source of their own.
 */
import type { Photo } from '@app/vehicle/record/model/photo';
import type { InventoryItem } from './inventory-item';

export interface InventoryItemState {
  invItem: InventoryItem | null;
  selectedPhoto: Photo | null;
  /** By image id. An unchecked photo may keep an entry. */
  checkedPhotos: Record<string, boolean>;
  hasCheckedPhotos: boolean;
  checkedPhotosCount: number;
  hasRevertablePhotosChecked: boolean;
  hasOriginalPhotosChecked: boolean;
  selectedOverlayId: number | null;
}

export const InventoryItemState = {
  create: (partial: Partial<InventoryItemState> = {}): InventoryItemState => ({
    invItem: null,
    selectedPhoto: null,
    checkedPhotos: {},
    hasCheckedPhotos: false,
    checkedPhotosCount: 0,
    hasRevertablePhotosChecked: false,
    hasOriginalPhotosChecked: false,
    selectedOverlayId: null,
    ...partial,
  }),
};

export function checkedPhotos({ checkedPhotos, invItem }: InventoryItemState): Photo[] {
  // Goes through the images rather than the record, so a leftover id without a photo counts for
  // nothing. With { 11: true, 12: false } photo 11 alone is returned; without a vehicle the list
  // is empty.
  return (invItem?.inventory_images ?? []).filter(({ imageid }) => checkedPhotos[String(imageid)]);
}

/** What the photo controls ask about the checked photos. */
export function photoFlags(state: InventoryItemState) {
  const photos = checkedPhotos(state);
  return {
    checkedPhotosCount: photos.length,
    hasCheckedPhotos: photos.length > 0,
    hasRevertablePhotosChecked: photos.some((photo) => !!photo.has_previous_version),
    hasOriginalPhotosChecked: photos.some((photo) => !photo.has_previous_version),
  };
}
