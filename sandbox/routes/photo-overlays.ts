/*
 * Keeps overlay pictures per dealership: listing, adding, editing, archiving and drawing the
 * built-in ones. The routes that work on stored overlays start from `overlaysOf`, which narrows
 * them to the caller's dealership, and those that change something pass `allowManagers` first.
 * Pictures sent along are stored in `uploads`, and the overlay holds just their address.
 */
import { isManagerRole } from '../../src/app/core/common/roles.ts';
import { drawing, forbidden, notFound, refuse } from '../core/answers.ts';
import type { Call } from '../core/call.ts';
import { search } from '../core/lists.ts';
import { open, routes } from '../core/routes.ts';
import { bannerPicture, photoOverlays, type StoredOverlay } from '../seeds/photo-overlays.ts';
import { uploads } from './vehicle-photos.ts';

/** Brontide API: the dealership's library of pictures that are laid over its photos. */

const LARGEST_FILE = 5_000_000;

export default routes({
  'GET /brontide/api/inventory/image-overlays/': (call) => {
    const isArchived = call.query.get('archived') === 'true';
    // `archived` holds a date or `null`, so it is turned into a boolean before the comparison.
    // Without the parameter the unarchived overlays come.
    const listed = overlaysOf(call).filter(({ archived }) => !!archived === isArchived);
    return search(listed, call.query.get('search'), ['title', 'notes']);
  },

  'POST /brontide/api/inventory/image-overlays/': async (call) => {
    allowManagers(call);
    const image = await uploadedImage(call);
    // A new overlay needs a picture, while an edit may come without one.
    if (!image) throw refuse(400, { image: ['This field is required.'] });
    return call.world
      .use(photoOverlays)
      .add({ dealer_id: call.dealer.id, archived: null, image, ...textsOf(call) });
  },

  'PATCH /brontide/api/inventory/image-overlays/:id/': async (call) => {
    allowManagers(call);
    const overlay = overlaysOf(call).find(({ id }) => String(id) === call.params.id);
    if (!overlay) throw notFound();
    // `null` here means that no picture was sent; `Object.assign` then skips it and the stored
    // picture stays.
    const image = await uploadedImage(call);
    return Object.assign(overlay, textsOf(call), image && { image });
  },

  'POST /brontide/api/inventory/image-overlays/archive_list/': (call) =>
    move(call, new Date().toISOString()),

  'POST /brontide/api/inventory/image-overlays/unarchive_list/': (call) => move(call, null),

  'GET /photos/overlays/:id.svg': open(({ params }) => {
    const picture = bannerPicture(Number(params.id));
    if (!picture) throw notFound();
    return drawing(picture);
  }),
});

const overlaysOf = ({ world, dealer }: Call): StoredOverlay[] =>
  world.use(photoOverlays).filter(({ dealer_id }) => dealer_id === dealer.id);

function allowManagers({ dealer, user }: Call): void {
  const isManager = isManagerRole(user.profile.user_role);
  // Both conditions must hold: a manager's role and a dealership with the updated inventory
  // switched on.
  if (!isManager || !dealer.is_updated_inventory_enabled) throw forbidden();
}

function textsOf(call: Call): Pick<StoredOverlay, 'title' | 'notes'> {
  // An edit replaces both texts, so it has to repeat the title, and notes that are left out become
  // empty.
  const { title = '', notes = '' } = call.record<StoredOverlay>();
  if (!title) throw refuse(400, { title: ['This field may not be blank.'] });
  return { title, notes };
}

async function uploadedImage({ files, world, url }: Call): Promise<StoredOverlay['image']> {
  const file = files.find(({ field }) => field === 'image')?.file;
  if (!file) return null;
  // A file of exactly 5,000,000 bytes still passes. The size is checked before the content is read
  // into memory.
  if (file.size > LARGEST_FILE) throw refuse(400, { image: ['The file is too large.'] });
  const content = new Uint8Array(await file.arrayBuffer());
  // The upload gets its id from the collection, and that id forms the address. Thumbnail and
  // original share one address, as nothing is scaled down.
  const { id } = world.use(uploads).add({ type: file.type, content });
  const address = `${url.origin}/photos/uploads/${id}`;
  return { thum_img: address, org_img: address };
}

function move(call: Call, archived: string | null): StoredOverlay[] {
  allowManagers(call);
  const ids = call.body as unknown[];
  // The body is a plain list of ids, compared without conversion: `7` matches, `"7"` doesn't. Ids
  // of other dealerships are passed over, and the answer holds just the overlays that were
  // changed.
  const moved = overlaysOf(call).filter(({ id }) => ids.includes(id));
  for (const overlay of moved) overlay.archived = archived;
  return moved;
}
