import { compact } from '@app/core/utils/lists';
import type { InventoryItemReply } from '@app/vehicle/inventory-item/inventory-item';
import { keyBy, mapValues } from 'lodash-es';
import type { VdpOption } from './vdp-option';
import { oncePerName } from './vdp-option-lists';

/** What is written about a vehicle for the dealership's website. */
export interface WebsitePage {
  vdp_description: string | null;
  /** By name, which tells them apart. Null for one that was taken away. */
  options: Record<string, VdpOption | null>;
}

export const pageOf = (item: InventoryItemReply | null): WebsitePage => ({
  vdp_description: item?.vdp_description ?? null,
  options: keyBy(oncePerName(item?.options).map(chosen), 'name'),
});

/** As the vehicle keeps it. */
export const chosen = (option: VdpOption): VdpOption => ({
  ...option,
  archived: option.archived || null,
  featured: !!option.featured,
});

/** One that somebody else has taken away has lost its name. */
export const optionsOf = ({ options }: WebsitePage): VdpOption[] =>
  compact(Object.values(options)).filter(({ name }) => name);

/** What a save sends of a page: the options go out whole, with what others have chosen by now. */
export function withOptions(latest: WebsitePage, now: WebsitePage, changed: object): VdpOption[] {
  const own = mapValues(changed, (_, name) => now.options[name] ?? null);
  return optionsOf({ ...latest, options: { ...latest.options, ...own } });
}
