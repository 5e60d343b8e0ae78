import type { Photo } from '../../src/app/appraisal/record/photo.ts';
import { appraisalOf, visibleAppraisals } from '../core/appraisal-lists.ts';
import { done, drawing, file, notFound, refuse } from '../core/answers.ts';
import type { Call } from '../core/call.ts';
import { ANGLES, BODIES, carPicture } from '../core/car-picture.ts';
import { open, routes } from '../core/routes.ts';
import { cell, collection, type World } from '../core/world.ts';
import type { StoredAppraisal } from '../seeds/appraisal-draft.ts';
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
    const { query, world, url } = call;
    const appraisal = appraisalOf(call, query.get('apprid'));
    const sent = call.files.find(({ field }) => field === 'file')?.file;
    if (!sent) throw refuse(400, { status: 1, message: 'There is no file.' });
    const content = new Uint8Array(await sent.arrayBuffer());
    const { id } = world.use(uploads).add({ type: sent.type, content });
    const photo = addPhoto(world, appraisal, {
      imageType: query.get('imagetype') ?? 'gallery',
      coverImage: query.get('coverimage') === '1' ? 1 : 0,
      order_id: Number(query.get('order_id')) || 0,
      ...addresses(`${url.origin}/photos/uploads/${id}`),
    });
    if (photo.coverImage) makeOnlyCover(appraisal, photo);
    return photo;
  },

  'PUT /tolvan/updateimage/:id': (call) => {
    const { appraisal, photo } = findPhoto(call);
    const { angle, org_img: _full, thum_img: _small, ...fields } = call.record<Photo>();
    Object.assign(photo, fields, { angle: 0 });
    if (angle) Object.assign(photo, addresses(turned(photo.org_img ?? '', angle)));
    if (photo.coverImage) makeOnlyCover(appraisal, photo);
    return photo;
  },

  'DELETE /tolvan/removeimage/:id': (call) => {
    const { appraisal, photo } = findPhoto(call);
    appraisal.vehicle_images.splice(appraisal.vehicle_images.indexOf(photo), 1);
    return done();
  },

  'POST /tolvan/clone/images': (call) => {
    const appraisal = appraisalOf(call, call.query.get('apprid'));
    const imageType = call.query.get('imagesource') || 'gallery';
    const { urls = [] } = call.record<{ urls: string[] }>();
    return urls.map((address) =>
      /^https?:/.test(address)
        ? addPhoto(call.world, appraisal, {
            imageType,
            coverImage: 0,
            order_id: appraisal.vehicle_images.length,
            ...addresses(address),
          })
        : { status: 1, org_img: address },
    );
  },

  'GET /photos/cars/:body/:color/:angle.svg': open(({ params, query }) => {
    const angle = ANGLES.find((one) => one === params.angle) ?? 'side';
    const body = BODIES.find((one) => one === params.body) ?? 'sedan';
    const picture = carPicture(body, params.color, angle);
    return drawing(turnedPicture(picture, query.get('turn')));
  }),

  'GET /photos/uploads/:id': open(({ params, query, world }) => {
    const upload = world.use(uploads).get(params.id);
    if (!upload) throw notFound();
    if (!query.get('turn')) return file(upload.content, upload.type);
    const data = `data:${upload.type};base64,${Buffer.from(upload.content).toString('base64')}`;
    const picture = `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 640 480"><image href="${data}" width="640" height="480" preserveAspectRatio="xMidYMid slice"/></svg>`;
    return file(turnedPicture(picture, query.get('turn')), 'image/svg+xml');
  }),

  'GET /photos/logos/:name.svg': open(({ params }) => {
    const name = params.name.replace(/[^\w .-]/g, '');
    return file(
      `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 ${name.length * 13 + 16} 28"><text x="8" y="20" font-family="sans-serif" font-weight="700" font-size="20" fill="#24548f">${name}</text></svg>`,
      'image/svg+xml',
    );
  }),
});

const addresses = (address: string) => ({ org_img: address, thum_img: address });

function addPhoto(world: World, appraisal: StoredAppraisal, fields: Partial<Photo>): Photo {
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
  appraisal.vehicle_images.push(photo);
  return photo;
}

function findPhoto(call: Call<'id'>): { appraisal: StoredAppraisal; photo: Photo } {
  for (const appraisal of visibleAppraisals(call)) {
    const photo = appraisal.vehicle_images.find(
      ({ imageid }) => String(imageid) === call.params.id,
    );
    if (photo) return { appraisal, photo };
  }
  throw notFound('No such photo.');
}

function makeOnlyCover({ vehicle_images }: StoredAppraisal, cover: Photo): void {
  for (const photo of vehicle_images) photo.coverImage = photo === cover ? 1 : 0;
}

/** 90 turns to the left. The address changes, so that nobody shows the old picture. */
function turned(address: string, angle: number): string {
  const target = new URL(address);
  const turn = (Number(target.searchParams.get('turn')) + angle + 360) % 360;
  target.searchParams.set('turn', String(turn));
  return target.href;
}

function turnedPicture(picture: string, turn: string | null): string {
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
