/*
 * Checks the two uses of the path walk on one shared instance, which keeps no state between calls:
 * listing leaf paths and writing a change into a record.
 */
import { DiffService } from './diff.service';

describe('DiffService', () => {
  const service = new DiffService();

  it('lists the leaf paths in the order of the keys', () => {
    const record = { a: { b: 1, c: [1, { d: 2 }] }, e: [], f: null };
    // `e` adds no path because an empty list has no items to visit, while null counts as a leaf,
    // so `f` is listed.
    expect(service.keysInRecursively(record)).toEqual(['a.b', 'a.c[0]', 'a.c[1].d', 'f']);
  });

  it('lays a change over a record and keeps the rest', () => {
    const target = { profile: { name: 'Ann', phone: '1' } };
    const result = service.updateOriginalFromChangeRecord(target, {
      profile: { phone: '2', places: [{ id: 3 }] },
    });
    expect(result).toBe(target);
    expect(target).toEqual({ profile: { name: 'Ann', phone: '2', places: [{ id: 3 }] } });
  });
});
