import { Translatable } from '@app/core/common/translatable';

/** `key` has one text for a single view and one for all other numbers. */
export function viewCountText(key: string, views: number | null | undefined): Translatable {
  const viewCount = views ?? 0;
  return new Translatable(`${key}.${viewCount === 1 ? 'singular' : 'plural'}`, { viewCount });
}
