import { isSameFieldValue } from '@app/core/utils/changes-since';
import type { InventoryItemReply } from '@app/vehicle/inventory-item/inventory-item';
import type { VdpOption } from './vdp-option';
import { oncePerName } from './vdp-option-lists';

/** What is written about a vehicle for the dealership's website. */
export interface WebsitePage {
  vdp_description: string | null;
  options: VdpOption[];
}

export const pageOf = (item: InventoryItemReply | null): WebsitePage => ({
  vdp_description: item?.vdp_description ?? null,
  options: oncePerName(item?.options),
});

/** The fields in which a page differs, for a save. */
export function pageChanges(opened: WebsitePage, now: WebsitePage): Partial<WebsitePage> {
  const { added, removed } = optionChanges(opened.options, now.options);
  const { vdp_description, options } = now;
  return {
    ...((vdp_description ?? '') !== (opened.vdp_description ?? '') && { vdp_description }),
    ...(added.length + removed.length > 0 && { options }),
  };
}

/** The page as somebody else has left it, with what was changed here since it was opened. */
export function joinPages(latest: WebsitePage, opened: WebsitePage, now: WebsitePage): WebsitePage {
  const { added, removed } = optionChanges(opened.options, now.options);
  const isChanged = ({ name }: VdpOption) =>
    [...added, ...removed].some((one) => one.name === name);
  return {
    ...latest,
    ...pageChanges(opened, now),
    options: [...latest.options.filter((option) => !isChanged(option)), ...added],
  };
}

/** What the user can change about an option. */
export const editedPart = ({ name, archived, featured }: VdpOption) => ({
  name,
  archived: archived || null,
  featured: !!featured,
});

function optionChanges(before: readonly VdpOption[], now: readonly VdpOption[]) {
  const isIn = (list: readonly VdpOption[], { name }: VdpOption) =>
    list.some((one) => one.name === name);
  const isSame = (option: VdpOption) =>
    before.some((former) => isSameFieldValue(editedPart(former), editedPart(option)));
  return {
    added: now.filter((option) => !isSame(option)),
    removed: before.filter((option) => !isIn(now, option)),
  };
}
