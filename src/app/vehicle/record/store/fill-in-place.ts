import { isPlainObject } from 'lodash-es';

/**
 * Gives `held` the content of `fresh` and answers it. Lists and records that exist on both sides
 * stay the same objects, so that an editor which holds one goes on editing the open appraisal.
 */
export function fillInPlace<T>(held: unknown, fresh: T): T {
  if (Array.isArray(held) && Array.isArray(fresh)) {
    const items = fresh.map((item, index) => fillInPlace(held[index], item));
    held.splice(0, held.length, ...items);
    return held as T;
  }
  if (isFields(held) && isFields(fresh)) {
    for (const key of Object.keys(held)) if (!(key in fresh)) delete held[key];
    for (const [key, value] of Object.entries(fresh)) held[key] = fillInPlace(held[key], value);
    return held as T;
  }
  return fresh;
}

const isFields = (value: unknown): value is Record<string, unknown> => isPlainObject(value);
