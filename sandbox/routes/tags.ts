/*
 * Lists a dealership's tags and puts them on its vehicles or takes them off. A tagging request
 * names an appraisal or an inventory unit, and the change goes to two places: `taggedAppraisals`
 * finds the appraisals, which hold id and name, and `changeItemTags` updates the unit, which holds
 * names only. Both read the same body, so they agree on the item.
 */
import { appraisalOf, visibleAppraisals } from '../core/appraisal-lists.ts';
import { notFound, refuse } from '../core/answers.ts';
import type { Call } from '../core/call.ts';
import { routes } from '../core/routes.ts';
import type { StoredAppraisal } from '../seeds/appraisal-draft.ts';
import { inventoryItems } from '../seeds/inventory-pricing.ts';
import { tags, type Tag } from '../seeds/tags.ts';

/** Brontide API: the marks that a dealership puts on its vehicles. */

interface Tagging {
  item_type: 'appraisalinfo' | 'inventoryitem';
  item_id: number | string;
  tags: string[];
}

export default routes({
  'GET /brontide/api/tagging/tags/': (call) => ownTags(call).map(toAnswer),

  'GET /brontide/api/tagging/tags/:name/': (call) => toAnswer(tagOf(call, call.params.name)),

  /** Takes the place of all tags that the vehicle had. */
  'POST /brontide/api/tagging/tags/tag_item/': (call) => {
    // Without `tags` the list is empty, which clears the vehicle.
    const { tags: names = [] } = call.record<Tagging>();
    // All names are looked up before anything is written, so one unknown name refuses the request
    // and the vehicle keeps its tags.
    const chosen = names.map((name) => tagOf(call, name));
    for (const appraisal of taggedAppraisals(call)) appraisal.tags = chosen.map(toMark);
    changeItemTags(call, () => names);
    return chosen.map(toAnswer);
  },

  'POST /brontide/api/tagging/tags/:name/tag_item/': (call) => {
    const tag = tagOf(call, call.params.name);
    for (const appraisal of taggedAppraisals(call)) {
      // Taking the tag out first keeps it from appearing twice; a tag that was already there moves
      // to the end.
      appraisal.tags = [...without(appraisal, tag), toMark(tag)];
    }
    // The set keeps a name at its first place, so tagging twice changes nothing here.
    changeItemTags(call, (names) => [...new Set([...names, tag.name])]);
    return toAnswer(tag);
  },

  'POST /brontide/api/tagging/tags/:name/untag_item/': (call) => {
    const tag = tagOf(call, call.params.name);
    for (const appraisal of taggedAppraisals(call)) appraisal.tags = without(appraisal, tag);
    changeItemTags(call, (names) => names.filter((name) => name !== tag.name));
    return toAnswer(tag);
  },
});

/**
 * Tags with another status count as absent, for the list as well as for `tagOf`.
 */
const ownTags = ({ world, dealer }: Call): Tag[] =>
  world.use(tags).filter((tag) => tag.dealer_id === dealer.id && tag.status === 1);

function tagOf(call: Call, name: string): Tag {
  const tag = ownTags(call).find((one) => one.name === name);
  if (!tag) throw notFound(`There is no tag "${name}".`);
  return tag;
}

const toAnswer = ({ id, name, description, status }: Tag) => ({ id, name, description, status });
const toMark = ({ id, name }: Tag) => ({ id, name });
const without = (appraisal: StoredAppraisal, { name }: Tag) =>
  (appraisal.tags ?? []).filter((one) => one.name !== name);

/** The appraisals that show the item's tags: itself, or those of the inventory unit. */
function taggedAppraisals(call: Call): StoredAppraisal[] {
  const { item_type, item_id } = call.record<Tagging>();
  if (!item_id) throw refuse(400, { item_id: ['This field is required.'] });
  if (item_type === 'appraisalinfo') return [appraisalOf(call, item_id)];
  // An id may come as a number or as text, so both sides are compared as text: 12 matches `"12"`.
  // Several appraisals can belong to one unit, and all of them are changed.
  return visibleAppraisals(call).filter((one) => String(one.inventory_item_id) === String(item_id));
}

/** The inventory keeps the names alone. */
function changeItemTags(call: Call, change: (names: string[]) => string[]): void {
  const { item_type, item_id } = call.record<Tagging>();
  // False for an appraisal and empty for an unknown unit; either way the change is skipped without
  // an error.
  const item = item_type === 'inventoryitem' && call.world.use(inventoryItems).get(item_id);
  if (item) item.tags = change(item.tags);
}
