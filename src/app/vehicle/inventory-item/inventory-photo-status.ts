/*
 * Numbers the states of a vehicle's photos and offers the same five states as choices, whose ids
 * are the numbers written as strings, so an id must be converted before it is compared with a
 * status.
 */
import type { Choice } from '@app/core/common/choices';

export const InventoryPhotoStatus = {
  NO_PHOTOS: 1,
  NOT_ENOUGH_PHOTOS: 2,
  /** A reshoot was asked for. */
  NEED_PHOTOS_ACTION: 3,
  NEED_PHOTOS_APPROVAL: 4,
  PHOTOS_APPROVED: 5,
} as const;
export type InventoryPhotoStatus = (typeof InventoryPhotoStatus)[keyof typeof InventoryPhotoStatus];

/**
 * For example, PHOTOS_APPROVED with 'photosApproved' gives the id '5' and the label
 * 'inventoryPhotos.statusChoice.photosApproved'.
 */
const choice = (id: InventoryPhotoStatus, name: string): Choice<string> => ({
  id: String(id),
  label: `inventoryPhotos.statusChoice.${name}`,
});

export const inventoryPhotoStatusChoices: Choice<string>[] = [
  choice(InventoryPhotoStatus.NO_PHOTOS, 'noPhotos'),
  choice(InventoryPhotoStatus.NOT_ENOUGH_PHOTOS, 'notEnoughPhotos'),
  choice(InventoryPhotoStatus.NEED_PHOTOS_ACTION, 'needPhotosAction'),
  choice(InventoryPhotoStatus.NEED_PHOTOS_APPROVAL, 'needsPhotosApproval'),
  choice(InventoryPhotoStatus.PHOTOS_APPROVED, 'photosApproved'),
];
