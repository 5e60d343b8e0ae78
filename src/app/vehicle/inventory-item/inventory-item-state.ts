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

const checkedIds = ({ checkedPhotos }: InventoryItemState): string[] =>
  Object.keys(checkedPhotos).filter((id) => checkedPhotos[id]);

export function checkedPhotos(state: InventoryItemState): Photo[] {
  const ids = checkedIds(state);
  return (state.invItem?.inventory_images ?? []).filter(({ imageid }) =>
    ids.includes(String(imageid)),
  );
}

/** What the photo controls ask about the checked photos. */
export function photoFlags(state: InventoryItemState) {
  const count = checkedIds(state).length;
  const photos = checkedPhotos(state);
  return {
    checkedPhotosCount: count,
    hasCheckedPhotos: count > 0,
    hasRevertablePhotosChecked: photos.some((photo) => !!photo.has_previous_version),
    hasOriginalPhotosChecked: photos.some((photo) => !photo.has_previous_version),
  };
}
