/*
 * Stores, changes and serves the photos of appraisals. An uploaded picture goes into uploads, and
 * the photo record on the appraisal holds only its address. Turning a photo rewrites the turn
 * parameter in that address and leaves the stored bytes alone; the picture routes read turn and
 * overlay from the query and draw the result as SVG on each request. The turn is applied before
 * the overlay is laid on top.
 */
import type { Photo } from '../../src/app/vehicle/record/model/photo.ts';
import { done, drawing, file, notFound, refuse } from '../core/answers.ts';
import { appraisalOf, visibleAppraisals } from '../core/appraisal-lists.ts';
import type { Call } from '../core/call.ts';
import { ANGLES, BODIES, carPicture } from '../core/car-picture.ts';
import { open, routes } from '../core/routes.ts';
import { cell, collection, type World } from '../core/world.ts';
import type { StoredAppraisal } from '../seeds/appraisal-draft.ts';
import { bannerPicture, photoOverlays } from '../seeds/photo-overlays.ts';
import { PHOTO_TAGS } from '../seeds/photo-tags.ts';

/** Tolvan: the photos of appraisals, and the pictures themselves. */

interface Upload {
  id: number;
  type: string;
  content: Uint8Array;
}

export const uploads = collection<Upload>('uploads', () => []);

/** The number of the photo added last. */
const lastPhotoId = cell('last-photo-id', () => 9_000_000);

export default routes({
  'GET /tolvan/tags': () => done(PHOTO_TAGS),

  'POST /tolvan/postimage': async (call) => {
    const { query, world } = call;
    const { vehicle_images } = appraisalOf(call, query.get('apprid'));
    // The fields, with the awaited upload among them, are worked out before addPhoto runs, so a
    // call without a file is refused before a photo number is used up.
    const photo = addPhoto(world, vehicle_images, {
      imageType: query.get('imagetype') ?? 'gallery',
      coverImage: query.get('coverimage') === '1' ? 1 : 0,
      order_id: Number(query.get('order_id')) || 0,
      ...(await takePicture(call)),
    });
    if (photo.coverImage) makeOnlyCover(vehicle_images, photo);
    return photo;
  },

  'PUT /tolvan/updateimage/:id': (call) => {
    const { appraisal, photo } = findPhoto(call);
    return changePhoto(appraisal.vehicle_images, photo, call.record<Photo>());
  },

  'DELETE /tolvan/removeimage/:id': (call) => {
    const { appraisal, photo } = findPhoto(call);
    // findPhoto took the photo from this very list, so indexOf finds it. Splicing in place changes
    // the list that the appraisal holds.
    appraisal.vehicle_images.splice(appraisal.vehicle_images.indexOf(photo), 1);
    return done();
  },

  'POST /tolvan/clone/images': (call) => {
    const appraisal = appraisalOf(call, call.query.get('apprid'));
    const imageType = call.query.get('imagesource') || 'gallery';
    const { urls = [] } = call.record<{ urls: string[] }>();
    // An entry that is not a web address is answered with status 1 and not stored, while the
    // others still go through. The order follows the growing list: with two photos present, the
    // next ones get 2 and 3.
    return urls.map((address) =>
      /^https?:/.test(address)
        ? addPhoto(call.world, appraisal.vehicle_images, {
            imageType,
            coverImage: 0,
            order_id: appraisal.vehicle_images.length,
            ...addresses(address),
          })
        : { status: 1, org_img: address },
    );
  },

  'GET /photos/cars/:body/:color/:angle.svg': open(({ params, query, world }) => {
    // An unknown angle or body falls back to a side view or a sedan instead of failing.
    const angle = ANGLES.find((one) => one === params.angle) ?? 'side';
    const body = BODIES.find((one) => one === params.body) ?? 'sedan';
    const picture = turnedPicture(carPicture(body, params.color, angle), query.get('turn'));
    return drawing(overlaidPicture(world, picture, query.get('overlay')));
  }),

  'GET /photos/uploads/:id': open(({ params, query, world }) => {
    const upload = world.use(uploads).get(params.id);
    if (!upload) throw notFound();
    // Without a turn or an overlay the stored bytes go out under their own type. Otherwise the
    // picture is wrapped in a 640 by 480 SVG, cropped to fill it, since the helpers below work on
    // SVG text.
    if (!query.get('turn') && !query.get('overlay')) return file(upload.content, upload.type);
    const picture = `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 640 480"><image href="${inline(upload)}" width="640" height="480" preserveAspectRatio="xMidYMid slice"/></svg>`;
    const shown = turnedPicture(picture, query.get('turn'));
    return file(overlaidPicture(world, shown, query.get('overlay')), 'image/svg+xml');
  }),

  'GET /photos/logos/:name.svg': open(({ params }) => {
    // Characters such as < and & are dropped because the name is written straight into the SVG.
    // The width allows 13 units for each character left plus 16 for margins, so four characters
    // give 68.
    const name = params.name.replace(/[^\w .-]/g, '');
    return file(
      `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 ${name.length * 13 + 16} 28"><text x="8" y="20" font-family="sans-serif" font-weight="700" font-size="20" fill="#24548f">${name}</text></svg>`,
      'image/svg+xml',
    );
  }),
});

export const addresses = (address: string) => ({ org_img: address, thum_img: address });

/** The picture that comes with a call, and where it can be seen from now on. */
export async function takePicture({ files, world, url }: Call) {
  // Only the form field called "file" counts. The type sent with it is stored too, and the upload
  // route answers with it later.
  const sent = files.find(({ field }) => field === 'file')?.file;
  if (!sent) throw refuse(400, { status: 1, message: 'There is no file.' });
  const content = new Uint8Array(await sent.arrayBuffer());
  const { id } = world.use(uploads).add({ type: sent.type, content });
  return addresses(`${url.origin}/photos/uploads/${id}`);
}

/**
 * Numbers count up from the stored last one, so the first photo added gets 9000001. The given
 * fields are spread last and win over the defaults.
 */
export function addPhoto(world: World, photos: Photo[], fields: Partial<Photo>): Photo {
  const imageid = world.read(lastPhotoId) + 1;
  world.write(lastPhotoId, imageid);
  const photo: Photo = {
    imageid,
    caption: null,
    angle: 0,
    tags: [],
    has_previous_version: 0,
    ...fields,
  };
  photos.push(photo);
  return photo;
}

/** An angle turns the picture itself. */
export function changePhoto(photos: Photo[], photo: Photo, body: Partial<Photo>): Photo {
  // The addresses in the body are left out, so a caller cannot overwrite them here. The angle is a
  // step relative to the current picture: it goes into the address and is stored as 0, or the next
  // change could apply it again.
  const { angle, org_img: _full, thum_img: _small, ...fields } = body;
  Object.assign(photo, fields, { angle: 0 });
  if (angle) Object.assign(photo, addresses(turned(photo.org_img ?? '', angle)));
  if (photo.coverImage) makeOnlyCover(photos, photo);
  return photo;
}

/**
 * Looks only through appraisals the caller may see. The appraisal comes back too, because removing
 * a photo or choosing a cover needs the whole list.
 */
function findPhoto(call: Call<'id'>): { appraisal: StoredAppraisal; photo: Photo } {
  for (const appraisal of visibleAppraisals(call)) {
    const photo = appraisal.vehicle_images.find(
      ({ imageid }) => String(imageid) === call.params.id,
    );
    if (photo) return { appraisal, photo };
  }
  throw notFound('No such photo.');
}

/**
 * Compares by identity, so the cover must be the object in the list itself; a copy would leave the
 * list with no cover at all.
 */
export function makeOnlyCover(photos: Photo[], cover: Photo): void {
  for (const photo of photos) photo.coverImage = photo === cover ? 1 : 0;
}

/** 90 turns to the left. The address changes, so that nobody shows the old picture. */
function turned(address: string, angle: number): string {
  // The address must be absolute, or URL throws. A missing turn counts as 0, and adding 360 keeps
  // a step to the right from going negative: 0 and -90 give 270, then 90 more gives 0.
  const target = new URL(address);
  const turn = (Number(target.searchParams.get('turn')) + angle + 360) % 360;
  target.searchParams.set('turn', String(turn));
  return target.href;
}

function turnedPicture(picture: string, turn: string | null): string {
  // Each rotation swings the picture out of view, and the translation brings it back. For 90, the
  // corner at 640,0 lands on 0,0 of a frame 480 wide and 640 high. Any other turn, 0 included,
  // leaves the picture unchanged.
  const placing = {
    90: 'translate(0 640) rotate(-90)',
    180: 'translate(640 480) rotate(180)',
    270: 'translate(480 0) rotate(90)',
  }[Number(turn)];
  if (!placing) return picture;
  const size = turn === '180' ? '640 480' : '480 640';
  const inner = picture.replace('<svg ', '<svg width="640" height="480" ');
  return `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 ${size}"><g transform="${placing}">${inner}</g></svg>`;
}

/** The overlay stays upright, however the photo is turned. */
function overlaidPicture(world: World, picture: string, overlayId: string | null): string {
  const overlay = overlayId && overlayPicture(world, overlayId);
  if (!overlay) return picture;
  // Only the first svg tag, the outer one, gets a fixed size. A photo turned to 480 by 640 is then
  // scaled to 360 by 480 and centred, while the overlay fills the frame.
  const inner = picture.replace('<svg ', '<svg width="640" height="480" ');
  return `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 640 480">${inner}<image href="${overlay}" width="640" height="480"/></svg>`;
}

/**
 * A banner with this number wins over a stored overlay. For a stored one, the last part of its
 * image address is the upload id. Null means nothing is laid over the photo.
 */
function overlayPicture(world: World, id: string): string | null {
  const banner = bannerPicture(Number(id));
  if (banner) return inline({ type: 'image/svg+xml', content: Buffer.from(banner) });
  const address = world.use(photoOverlays).get(id)?.image?.org_img;
  const upload = world.use(uploads).get(address?.split('/').at(-1));
  return upload ? inline(upload) : null;
}

/**
 * Pictures are embedded as data because browsers load no outside files for an SVG that is shown as
 * an image.
 */
const inline = ({ type, content }: Omit<Upload, 'id'>): string =>
  `data:${type};base64,${Buffer.from(content).toString('base64')}`;
