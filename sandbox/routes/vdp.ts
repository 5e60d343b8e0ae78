/*
 * Keeps a dealership's text templates and custom options for its vehicles, and fills the templates
 * with a vehicle's data. Handlers reach stored records through templatesOf and optionsOf, which
 * keep to the caller's dealer, so a record of another dealer counts as not found. Template changes
 * first pass allowManagers, then textsOf checks what was sent, and only then is anything stored.
 * Archiving and unarchiving both run through move.
 */
import { isManagerRole } from '../../src/app/core/common/roles.ts';
import { forbidden, notFound, refuse } from '../core/answers.ts';
import type { Call } from '../core/call.ts';
import { search } from '../core/lists.ts';
import { routes } from '../core/routes.ts';
import {
  customOptions,
  VARIABLES,
  vdpTemplates,
  type CustomOption,
  type VdpTemplate,
} from '../seeds/vdp.ts';
import { recordsOf, toAnswer } from './inventory.ts';

/** Brontide API: what the dealership writes about its vehicles. */

export default routes({
  'GET /brontide/api/inventory/vdp-templates/': (call) => {
    // Only the exact text "true" asks for archived templates; any other value, or none, lists
    // those without an archive time.
    const isArchived = call.query.get('archived') === 'true';
    const listed = templatesOf(call).filter(({ archived }) => !!archived === isArchived);
    return search(listed, call.query.get('search'), ['title', 'template']);
  },

  'POST /brontide/api/inventory/vdp-templates/': (call) => {
    allowManagers(call);
    return call.world
      .use(vdpTemplates)
      .add({ dealer_id: call.dealer.id, archived: null, ...textsOf(call) });
  },

  'PATCH /brontide/api/inventory/vdp-templates/:id/': (call) => {
    allowManagers(call);
    const template = templatesOf(call).find(({ id }) => String(id) === call.params.id);
    if (!template) throw notFound();
    // textsOf throws before the assignment starts, so a refused change leaves the template as it
    // was. Both texts must be sent, even to change one.
    return Object.assign(template, textsOf(call));
  },

  'POST /brontide/api/inventory/vdp-templates/archive_list/': (call) =>
    move(call, new Date().toISOString()),

  'POST /brontide/api/inventory/vdp-templates/unarchive_list/': (call) => move(call, null),

  'GET /brontide/api/inventory/vdp-template-variables/': () =>
    Object.entries(VARIABLES).map(([variable, name]) => ({ variable, name })),

  'GET /brontide/api/inventory/items/:vin/render_vdp/': (call) => {
    const item: Record<string, unknown> = {
      ...toAnswer(call, recordsOf(call)),
      dealer_name: call.dealer.name,
    };
    const texts = ['template1', 'template2'].flatMap((key) => {
      const id = call.query.get(key);
      if (!id) return [];
      const template = templatesOf(call).find((one) => String(one.id) === id);
      if (!template) throw notFound('No such template.');
      // The replacement is a function, so a dollar sign in a value is not read as a pattern. A
      // name the item lacks becomes empty text, and braces with spaces inside stay as written.
      return template.template.replace(/\{\{(\w+)\}\}/g, (_, name: string) => spell(item[name]));
    });
    return { vdp_description: texts.join('\n\n') };
  },

  'GET /brontide/api/inventory/vdp-options/': (call) => optionsOf(call),

  'POST /brontide/api/inventory/vdp-options/': (call) => {
    const { name = '' } = call.record<CustomOption>();
    if (!name.trim()) throw refuse(400, { name: ['This field may not be blank.'] });
    return call.world.use(customOptions).add({
      dealer_id: call.dealer.id,
      name,
      type: 'custom',
      featured: false,
      archived: null,
    });
  },

  'PATCH /brontide/api/inventory/vdp-options/:id/': (call) => {
    const option = optionsOf(call).find(({ id }) => String(id) === call.params.id);
    if (!option) throw notFound();
    // Just these three fields are taken from the body. For archived, null clears the time while
    // leaving it out changes nothing; an empty name is ignored.
    const { name, featured, archived } = call.record<CustomOption>();
    if (name) option.name = name;
    if (featured !== undefined) option.featured = !!featured;
    if (archived !== undefined) option.archived = archived;
    return option;
  },
});

const templatesOf = ({ world, dealer }: Call): VdpTemplate[] =>
  world.use(vdpTemplates).filter(({ dealer_id }) => dealer_id === dealer.id);

const optionsOf = ({ world, dealer }: Call): CustomOption[] =>
  world.use(customOptions).filter(({ dealer_id }) => dealer_id === dealer.id);

/**
 * 45210 becomes "45,210", but 2021 stays "2021", so a year gets no comma. Null and undefined give
 * empty text.
 */
const spell = (value: unknown): string =>
  typeof value === 'number' && value > 9999 ? value.toLocaleString('en-US') : String(value ?? '');

function allowManagers({ dealer, user }: Call): void {
  const isManager = isManagerRole(user.profile.user_role);
  if (!isManager || !dealer.is_updated_inventory_vdp_enabled) throw forbidden();
}

/**
 * A title of 100 characters passes and one of 101 is refused. Missing fields default to empty text
 * and fail the same checks.
 */
function textsOf(call: Call): Pick<VdpTemplate, 'title' | 'template'> {
  const { title = '', template = '' } = call.record<VdpTemplate>();
  if (!title || title.length > 100) throw refuse(400, { title: ['This title is not valid.'] });
  if (!template) throw refuse(400, { template: ['This field may not be blank.'] });
  return { title, template };
}

/**
 * The body must be a list of ids, matched strictly by type as well as value. Ids that match no
 * template of this dealer are skipped, and the answer holds just the templates that moved.
 */
function move(call: Call, archived: string | null): VdpTemplate[] {
  allowManagers(call);
  const ids = call.body as unknown[];
  const moved = templatesOf(call).filter(({ id }) => ids.includes(id));
  for (const template of moved) template.archived = archived;
  return moved;
}
