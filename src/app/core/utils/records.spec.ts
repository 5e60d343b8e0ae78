/*
 * Covers merging, lenient reading and the comparison of records. The merge tests guard the
 * defaults against being changed, and the diff tests show which fields are listed as opposed to
 * which are counted.
 */
import { diffObjects, mergeDefaults, omitKeys, parseJson, withoutNilValues } from './records';

describe('records', () => {
  it('merges over the defaults at every depth and leaves them alone', () => {
    // Records merge key by key, but a list replaces the default list whole, and a null default
    // survives when nothing is saved for it.
    const defaults = { options: { prices: true, market: false }, order: ['a', 'b'], widgets: null };
    const saved = { options: { market: true }, order: ['c'] };
    const merged = mergeDefaults({}, defaults, saved);
    expect(merged).toEqual({
      options: { prices: true, market: true },
      order: ['c'],
      widgets: null,
    });
    expect(defaults.options.market).toBe(false);
    expect(mergeDefaults({}, defaults, null)).toEqual(defaults);
  });

  it('reads what it can', () => {
    expect(parseJson('{"a":1}')).toEqual({ a: 1 });
    expect([parseJson('{'), parseJson(null, 5)]).toEqual([null, 5]);
    expect(withoutNilValues({ a: 0, b: null, c: undefined, d: '' })).toEqual({ a: 0, d: '' });
    // Object keys are texts, so the number 3 has to match the key "3".
    expect(omitKeys({ 3: 'a', 4: 'b', c: 'd' }, [3, 'c'])).toEqual({ 4: 'b' });
  });
});

describe('diffObjects', () => {
  it('finds the changed fields', () => {
    const diff = diffObjects({ a: 1, b: 2, c: 3 }, { a: '1', b: 3 });
    // Spreading leaves the attached methods behind, so only the changes are compared. The 1 and
    // "1" of `a` count as equal, and the missing `c` isn't reported without `includeUndefined`.
    expect([...diff]).toEqual([{ name: 'b', oldValue: 2, newValue: 3 }]);
    expect([diff.count(), diff.didChange(), diff.asObject()]).toEqual([1, true, { b: 3 }]);
    expect(diffObjects({ a: 1 }, {}, { includeUndefined: true }).didChange()).toBe(true);
  });

  it('reports preserved fields without counting them, and skips ignored ones', () => {
    const diff = diffObjects(
      { id: 1, x: 1, _preview: 1 },
      { id: 1, x: 1, _preview: 2 },
      { preserved: ['id'], ignored: (name) => name.startsWith('_') },
    );
    // The list has one entry, the preserved `id`, yet the count is 0.
    expect([diff.length, diff.count(), diff.asObject()]).toEqual([1, 0, { id: 1 }]);
  });

  it('goes down into records', () => {
    const before = { email: 'a', profile: { phone: '1', name: 'Ann' }, dealer: { id: 1 } };
    const after = { email: 'a', profile: { phone: '2', name: 'Ann' }, dealer: { id: 1 } };
    const diff = diffObjects(before, after, { nested: true });
    expect(diff.asObject()).toEqual({ profile: { phone: '2' } });
    // The changed profile and the phone within it count one each; `dealer`, a different object
    // with the same content, adds nothing.
    expect(diff.count()).toBe(2);
  });
});
