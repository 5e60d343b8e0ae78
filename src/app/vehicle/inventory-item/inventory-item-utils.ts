/*
 * Small conversions for inventory vehicles: another cover photo, number fields that were emptied,
 * and the labels of the cylinder choices.
 */
import type { Choice } from '@app/core/common/choices';
import { type Photo, withCover } from '@app/vehicle/record/model/photo';
import { InventoryItem } from './inventory-item';

const MEASURES = ['weight', 'city_mpg', 'highway_mpg'] as const;
export const COSTS = ['cost', 'recon_fee', 'transportation_fee', 'soft_pack_fee'] as const;

export const InventoryItemUtils = {
  setCoverPhoto(item: InventoryItem, imageId: Photo['imageid']): InventoryItem {
    const photos = item.inventory_images;
    // Builds a new vehicle and leaves the one passed in as it was. Without photos there is nothing
    // to mark.
    return InventoryItem.fromJson({
      ...item,
      inventory_images: photos && withCover(photos, imageId),
    });
  },

  /** What a number field was cleared to: no measure, but no cost is 0. */
  convertEmptyStringFields<Item extends Partial<InventoryItem>>(item: Item): Item {
    // Writes into the given item and returns that same object; 0, null and absent fields stay as
    // they are.
    for (const field of MEASURES) if (item[field] === '') item[field] = null;
    for (const field of COSTS) if (item[field] === '') item[field] = 0;
    return item;
  },

  createCylindersChoices(
    cylinders: readonly (number | string)[] | null | undefined,
  ): Choice<number | string>[] {
    return (cylinders ?? []).map((id) => ({ id, label: Number(id) === 0 ? 'EV' : String(id) }));
  },
};
