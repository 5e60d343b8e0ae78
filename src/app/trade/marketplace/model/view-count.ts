import { isSingular } from '@app/core/common/count-text';
import { Translatable } from '@app/core/common/translatable';

/** `key` has one text for a single view and one for all other numbers. */
export function viewCountText(key: string, views: number | null | undefined): Translatable {
  const viewCount = views ?? 0;
  return new Translatable(`${key}.${isSingular(viewCount) ? 'singular' : 'plural'}`, { viewCount });
}
