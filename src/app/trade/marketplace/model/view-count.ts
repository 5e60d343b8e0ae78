import { isSingular } from '@app/core/common/count-text';
import { Translatable } from '@app/core/common/translatable';
import { numberDisplay } from '@app/core/utils/numbers';

/** `key` has one text for a single view and one for all other numbers. */
export function viewCountText(key: string, views: number | null | undefined): Translatable {
  const count = views ?? 0;
  const form = isSingular(count) ? 'singular' : 'plural';
  return new Translatable(`${key}.${form}`, { viewCount: numberDisplay(count) });
}
