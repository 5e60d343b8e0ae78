/**
 * Measures rendered elements, either as a whole or as the sum of their direct children, looked up
 * by tag, class or id. Lookups take the first match, and an element that isn't there counts as 0,
 * so callers need no check of their own. Children whose tags are listed here are left out of the
 * sums. The names must be lower case, as the tag of each child is lowered before the comparison.
 */
const NOT_COUNTED = ['router-outlet', 'modal', 'notification-outlet'];

export function firstElementHeightByTag(tagName: string): number {
  return heightOf(document.getElementsByTagName(tagName)[0]);
}

/** The sum over the first element of each class. */
export function firstElementHeightsByClass(classNames: readonly string[]): number {
  return total(classNames, (name) => heightOf(document.getElementsByClassName(name)[0]));
}

export function childrenHeightByTag(tagName: string): number {
  return childrenHeight(document.getElementsByTagName(tagName)[0]);
}

export function childrenHeightByTags(tagNames: readonly string[]): number {
  return total(tagNames, childrenHeightByTag);
}

export function childrenHeightById(id: string): number {
  return childrenHeight(document.getElementById(id));
}

export function childrenHeightByIds(ids: readonly string[]): number {
  return total(ids, childrenHeightById);
}

/**
 * A repeated name gives one entry here, whereas the summing variant adds its height each time.
 */
export function childrenHeightsByTagMap(tagNames: readonly string[]): Record<string, number> {
  return Object.fromEntries(tagNames.map((name) => [name, childrenHeightByTag(name)]));
}

export function childrenHeightsByIdMap(ids: readonly string[]): Record<string, number> {
  return Object.fromEntries(ids.map((id) => [id, childrenHeightById(id)]));
}

export function childrenHeight(element?: Element | null): number {
  const counted = [...(element?.children ?? [])].filter(
    (child) => !NOT_COUNTED.includes(child.tagName.toLowerCase()),
  );
  return total(counted, heightOf);
}

export function heightOf(element?: Element | null): number {
  // The height includes padding and borders but not margins. Elements without `offsetHeight`, such
  // as SVG ones, count as 0.
  return (element as HTMLElement | undefined | null)?.offsetHeight ?? 0;
}

function total<T>(items: readonly T[], height: (item: T) => number): number {
  return items.reduce((sum, item) => sum + height(item), 0);
}
