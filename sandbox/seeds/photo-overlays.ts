/*
 * Seeds six overlays from one table of banner texts and draws the picture of each as an SVG. A
 * stored overlay's address ends in its id, and bannerPicture draws by that same id, so the keys of
 * BANNERS tie records and pictures together.
 */
import { collection } from '../core/world.ts';

export interface StoredOverlay {
  id: number;
  dealer_id: number;
  title: string;
  notes: string;
  archived: string | null;
  image: { thum_img: string; org_img: string } | null;
}

const ARCHIVED = '2026-03-02T15:20:00Z';

/** What each one says across the photo. */
const BANNERS: Record<number, string> = {
  1: 'Certified Pre-Owned',
  2: 'Just Arrived',
  3: 'One Owner',
  4: 'Price Reduced',
  5: 'Winter Clearance',
  6: 'Grand Opening',
};

const NOTES: Record<number, string> = {
  1: 'For vehicles that passed the 150-point inspection.',
  2: 'Take it off after two weeks on the lot.',
  5: 'December to February only.',
};

/**
 * An id without an entry in NOTES gets an empty note, as 3 does. Ids above 4 start out archived,
 * here 5 and 6.
 */
export const photoOverlays = collection<StoredOverlay>('photo-overlays', ({ origin }) =>
  Object.entries(BANNERS).map(([key, title]) => {
    const id = Number(key);
    const address = `${origin}/photos/overlays/${id}.svg`;
    return {
      id,
      dealer_id: 101,
      title,
      notes: NOTES[id] ?? '',
      archived: id > 4 ? ARCHIVED : null,
      image: { thum_img: address, org_img: address },
    };
  }),
);

/**
 * Gives null for an id that has no banner.
 */
export function bannerPicture(id: number): string | null {
  const text = BANNERS[id];
  return text
    ? `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 640 480"><path d="M0 392h640v88H0z" fill="#17324d" fill-opacity=".88"/><path d="M0 384h640v8H0z" fill="#f2a33a"/><text x="320" y="448" text-anchor="middle" font-family="sans-serif" font-weight="700" font-size="40" fill="#fff">${text}</text></svg>`
    : null;
}
