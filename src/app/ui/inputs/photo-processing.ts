import { readOrientation } from './exif-orientation';

/** A blob, a data URI or the address of a file on the device. */
export type RawPhoto = Blob | string;

export interface ProcessingOptions {
  maxWidth: number;
  imageType: string;
  quality: number;
}

/** From this size on a photo is scaled down. */
const LARGE_PHOTO_BYTES = 1_048_576;
const defaults: ProcessingOptions = { maxWidth: 1400, imageType: 'image/jpeg', quality: 0.5 };

/** Turns the photo upright and scales a large one down. Whatever is no picture stays as it is. */
export async function processPhoto(
  photo: RawPhoto,
  options: Partial<ProcessingOptions> = {},
): Promise<Blob> {
  const { maxWidth, imageType, quality } = { ...defaults, ...options };
  const original = await toBlob(photo);
  if (!original.type.startsWith('image/')) return original;

  // A large one is turned while it is scaled down: not every phone can draw it in full size.
  if (original.size < LARGE_PHOTO_BYTES) {
    const isTurned = (await readOrientation(original)) !== 1;
    const upright = isTurned ? await redraw(original, null, 'image/jpeg', 1) : original;
    if (upright.size < LARGE_PHOTO_BYTES) return upright;
  }
  return redraw(original, maxWidth, imageType, quality);
}

export function dataUriToBlob(dataUri: string): Blob {
  const comma = dataUri.indexOf(',');
  const [type = '', ...parameters] = dataUri.slice('data:'.length, comma).split(';');
  const content = dataUri.slice(comma + 1);
  if (!parameters.includes('base64')) return new Blob([decodeURIComponent(content)], { type });
  return new Blob([Uint8Array.from(atob(content), (byte) => byte.charCodeAt(0))], { type });
}

async function toBlob(photo: RawPhoto): Promise<Blob> {
  if (typeof photo !== 'string') return photo;
  if (photo.startsWith('data:')) return dataUriToBlob(photo);
  const reply = await fetch(photo);
  return new Blob([await reply.blob()], { type: 'image/jpeg' });
}

/** The browser applies the orientation that the file names while it decodes it. */
async function redraw(
  photo: Blob,
  width: number | null,
  type: string,
  quality: number,
): Promise<Blob> {
  const picture = await createImageBitmap(photo, { imageOrientation: 'from-image' });
  const canvas = document.createElement('canvas');
  canvas.width = width ?? picture.width;
  canvas.height = Math.floor((picture.height * canvas.width) / picture.width);
  canvas.getContext('2d')?.drawImage(picture, 0, 0, canvas.width, canvas.height);
  picture.close();
  return new Promise((resolve, reject) => {
    const finish = (blob: Blob | null) =>
      blob ? resolve(blob) : reject(new Error('The photo could not be written.'));
    canvas.toBlob(finish, type, quality);
  });
}
