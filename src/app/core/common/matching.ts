/**
 * Compares texts under options that loosen an otherwise exact comparison. Both sides go through
 * the same preparation, then are tested for equality or, with allowPartial, for one containing the
 * other. A value that isn't a text matches nothing.
 */
export interface StringMatchOptions {
  ignoreCase?: boolean;
  allowTrim?: boolean;
  allowPartial?: boolean;
  matchEachWordIfMultiWord?: boolean;
}

export const StringMatcher = {
  isMatch(a: unknown, b: unknown, options: StringMatchOptions = {}): boolean {
    if (typeof a !== 'string' || typeof b !== 'string') return false;
    const [left, right] = [prepare(a, options), prepare(b, options)];
    if (!options.allowPartial) return left === right;
    // Works in both directions: "LX" matches "LX Sport" and the reverse.
    return left.includes(right) || right.includes(left);
  },

  matchesAny(
    value: unknown,
    list: readonly unknown[] | null | undefined,
    options: StringMatchOptions = {},
  ): boolean {
    const words = options.matchEachWordIfMultiWord ? wordsOf(value) : [];
    if (words.length > 1) {
      // Different words may match different items. The recursion ends because a single word takes
      // the path below.
      return words.every((word) => StringMatcher.matchesAny(word, list, options));
    }
    return !!list?.some((item) => StringMatcher.isMatch(value, item, options));
  },
};

function prepare(text: string, { ignoreCase, allowTrim }: StringMatchOptions): string {
  const cased = ignoreCase ? text.toLowerCase() : text;
  return allowTrim ? cased.trim() : cased;
}

function wordsOf(value: unknown): string[] {
  return typeof value === 'string' ? value.split(/\s+/).filter(Boolean) : [];
}
