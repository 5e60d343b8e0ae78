/*
 * Covers the list helpers at their edges: ranges that can't be counted, indexes outside the list,
 * and duplicates in comparisons.
 */
import { arraysMatch, chunk, moveItem, range, replaceAt, swapItems } from './lists';

describe('lists', () => {
  it('counts ranges with both ends', () => {
    expect([range(1, 3), range(1, 2, 0.5), range(3, 1), range(1, NaN), range(1, 2, 0)]).toEqual([
      [1, 2, 3],
      [1, 1.5, 2],
      [],
      [],
      [],
    ]);
  });

  it('replaces, moves and swaps, and leaves the list whole when an index is not in it', () => {
    const list = ['a', 'b', 'c'];
    expect(replaceAt('x', 1, list)).toEqual(['a', 'x', 'c']);
    expect(replaceAt('x', -1, list)).toEqual(['a', 'b', 'c', 'x']);
    // From here on the same list is changed in place, so each step starts from the result of the
    // one before. The last two calls name indexes outside the list and must change nothing.
    moveItem(list, 0, 2);
    expect(list).toEqual(['b', 'c', 'a']);
    swapItems(list, 0, 2);
    swapItems(list, 0, 3);
    moveItem(list, 5, 0);
    expect(list).toEqual(['a', 'c', 'b']);
  });

  it('cuts into pieces and compares', () => {
    expect(chunk([1, 2, 3], 2)).toEqual([[1, 2], [3]]);
    expect(arraysMatch([1, 1, 2], [2, 1, 1], { ignoreSorting: true })).toBe(true);
    expect(arraysMatch([1, 1, 2], [1, 2, 2], { ignoreSorting: true })).toBe(false);
    expect(arraysMatch([1, 2], [2, 1])).toBe(false);
  });
});
