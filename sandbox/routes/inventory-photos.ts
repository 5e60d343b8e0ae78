import type { Photo } from '../../src/app/vehicle/record/model/photo.ts';
import { forbidden, notFound } from '../core/answers.ts';
import type { Call } from '../core/call.ts';
import { askInventory } from '../core/rights.ts';
import { routes } from '../core/routes.ts';
import { photoOverlays } from '../seeds/photo-overlays.ts';
import { PHOTO_TAGS } from '../seeds/photo-tags.ts';
import { recordsOf, type Records } from './inventory.ts';
import { addPhoto, addresses, changePhoto, makeOnlyCover, takePicture } from './vehicle-photos.ts';

/** Brontide API: the photos of one vehicle of the dealership's inventory. */

export default routes({
  'GET /brontide/api/inventory/image-tags/': () => PHOTO_TAGS,

  'POST /brontide/api/inventory/items/:vin/images/': async (call) => {
    const records = changeable(call);
    const photos = records.details.inventory_images;
    const photo = addPhoto(call.world, photos, {
      imageType: 'inventoryGallery',
      coverImage: photos.length ? 0 : 1,
      order_id: photos.length + 1,
      ...(await takePicture(call)),
    });
    count(records, call);
    return photo;
  },

  'PUT /brontide/api/inventory/items/:vin/images/:id/': (call) => {
    const { inventory_images } = changeable(call).details;
    return changePhoto(inventory_images, find(inventory_images, call), call.record<Photo>());
  },

  'DELETE /brontide/api/inventory/items/:vin/images/:id/': (call) => {
    const records = changeable(call);
    const photos = records.details.inventory_images;
    const [removed] = photos.splice(photos.indexOf(find(photos, call)), 1);
    if (removed?.coverImage && photos[0]) makeOnlyCover(photos, photos[0]);
    count(records, call);
    return {};
  },

  'POST /brontide/api/inventory/items/:vin/images/apply_overlay/:overlay/': (call) => {
    const overlay = call.world.use(photoOverlays).get(call.params.overlay);
    if (overlay?.dealer_id !== call.dealer.id) throw notFound();
    return named(call).map((photo) => lay(photo, overlay.id));
  },

  'POST /brontide/api/inventory/items/:vin/images/revert_version/': (call) =>
    named(call)
      .filter((photo) => photo.has_previous_version)
      .map((photo) => lay(photo, null)),
});

function changeable(call: Call<'vin'>): Records {
  askInventory(call);
  const records = recordsOf(call);
  if (records.item.read_only) throw forbidden('A sale of this vehicle is pending.');
  return records;
}

function find(photos: Photo[], { params }: Call<'id'>): Photo {
  const photo = photos.find(({ imageid }) => String(imageid) === params.id);
  if (!photo) throw notFound();
  return photo;
}

function named(call: Call<'vin'>): Photo[] {
  const { images = [] } = call.record<{ images: unknown[] }>();
  return recordsOf(call).details.inventory_images.filter(({ imageid }) => images.includes(imageid));
}

/** The address says what lies over the photo. */
function lay(photo: Photo, overlayId: number | null): Photo {
  const address = new URL(photo.org_img ?? '');
  if (overlayId) address.searchParams.set('overlay', String(overlayId));
  else address.searchParams.delete('overlay');
  return Object.assign(photo, addresses(address.href), { has_previous_version: overlayId ? 1 : 0 });
}

const NO_PHOTOS = 1;
const NOT_ENOUGH = 2;
const TO_BE_APPROVED = 4;

function count({ item, details }: Records, { dealer }: Call): void {
  item.image_count = details.inventory_images.length;
  if (!item.image_count) item.image_status = NO_PHOTOS;
  else if (item.image_count < (dealer.dealer_inventory_min_photos ?? 0)) {
    item.image_status = NOT_ENOUGH;
  } else if (item.image_status <= NOT_ENOUGH) item.image_status = TO_BE_APPROVED;
}
