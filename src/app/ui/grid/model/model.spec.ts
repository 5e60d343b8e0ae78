/*
 * Pins down the behaviour of the grid model: paging, sorting, active and restored filters, range
 * labels, configuration checks, row swipes and weekday order. Most cases are tables of input and
 * expected result, fed to pure functions through two small builders. The error texts are part of
 * what is tested, so rewording a message means changing its row here.
 */
import { WeekdayChoices } from './date-range';
import {
  ColumnDefinition,
  ColumnProps,
  ColumnSelectorsConfig,
  DynamicFilter,
  GridConfig,
} from './config';
import { GenericFilter, GridUtils, Pager, SearchControls, SortInstruction } from './search';
import { nextSwipeDirection } from './swipe-direction';

const by = (property: string, direction: 'asc' | 'desc' = 'asc'): SortInstruction => ({
  property,
  direction,
});
/**
 * Builds a filter map whose key equals the filter's id, 'f', as lookups go by key. The list type
 * is the default; the switch cases pass 'boolean'.
 */
const filter = (values: GenericFilter['values'], type: GenericFilter['type'] = 'string[]') => ({
  f: GenericFilter.create({ id: 'f', type, values }),
});

describe('pages', () => {
  it('stops at the first and the last one', () => {
    // The expected numbers imply 50 records a page by default: 120 records fill pages 0 to 2, and
    // the last one starts at record 100.
    const last = Pager.create({ pageIndex: 2, recordIndex: 100, total: 120 });
    expect(Pager._getNextPage(last)).toEqual(last);
    expect(Pager._isLastPage(Pager.create({ total: 120 }))).toBe(false);
    expect(Pager._getPrevPage(last)).toMatchObject({ pageIndex: 1, recordIndex: 50, total: 120 });
    // Going back from the first page leaves both indexes at 0 instead of turning negative.
    expect(Pager._getPrevPage(Pager.create())).toMatchObject({ pageIndex: 0, recordIndex: 0 });
    // An exact multiple must not add an empty page: 100 records end on page index 1.
    expect(Pager._setToLastPage(Pager.create({ total: 100 })).pageIndex).toBe(1);
  });
});

describe('sorting', () => {
  // One sort property may hold several comma-separated keys, each inverted on its own, so a key
  // already marked '-' loses its mark. A null property or an empty sorting gives null rather than
  // an empty string.
  it.each([
    [[by('year', 'desc')], '-year'],
    [[by('city,state', 'desc')], '-city,-state'],
    [[by('city, -state', 'desc')], '-city,state'],
    [[by('year')], 'year'],
    [[{ property: null, direction: 'asc' } as const], null],
    [[], null],
  ])('tells the back end %j as %s', (sorting, ordering) => {
    expect(GridUtils.getDjangoSorting(sorting)).toBe(ordering);
  });

  // Choosing the current key again reverses its direction, here from descending to ascending.
  // Another key takes over the present direction, and without a current sorting the result is
  // ascending.
  it.each([
    [by('year', 'desc'), 'year', by('year')],
    [by('year'), 'make', by('make')],
    [by('year', 'desc'), 'make', by('make', 'desc')],
    [undefined, 'make', by('make')],
  ])('goes from %j with %s to %j', (current, key, next) => {
    const controls = SearchControls.create({ sorting: current ? [current] : [] });
    expect(SearchControls.getNextSortingByNextKey(key, controls)).toEqual(next);
  });
});

describe('filters', () => {
  // A switch counts as active when it is on, even if that is its default, and does not count when
  // off. List filters count when they differ from their defaults.
  it.each([
    ['a switch that is on', filter([true], 'boolean'), filter([true], 'boolean'), true],
    ['a switch that is off', filter([true], 'boolean'), filter([false], 'boolean'), false],
    ['equal values', filter(['a']), filter(['a']), false],
    ['other values', filter(['a']), filter(['b']), true],
  ])('counts %s', (_, defaults, current, isActive) => {
    expect(SearchControls.hasActiveFilters(defaults, current)).toBe(isActive);
    // Naming the filter as ignored makes it inactive in every row, including those that count
    // otherwise.
    expect(SearchControls.hasActiveFilters(defaults, current, ['f'])).toBe(false);
  });

  it('restores what the list still knows', () => {
    // Holds one entry of each stale kind: a sort key outside the valid ones and a filter, `old`,
    // that the defaults do not have.
    const persisted = {
      sorting: [by('gone')],
      searchTerm: 'ford',
      filters: { ...filter(['b']), old: GenericFilter.create({ id: 'old', type: 'string' }) },
    };
    const restore = (validSortKeys: string[], ignoredFilters: string[] = []) =>
      SearchControls.extendDefaultsFromPersistedState({
        defaults: SearchControls.create({ sorting: [by('year')], filters: filter(['a']) }),
        persisted,
        validSortKeys,
        ignoredFilters,
      });
    // 'gone' is not a valid key here, so the default sorting by year returns, while the search
    // term is kept.
    const restored = restore(['year']);
    expect(restored).toMatchObject({ sorting: [by('year')], searchTerm: 'ford' });
    // `toEqual` checks the whole map, which proves that `old` was dropped; `toMatchObject` would
    // let it pass.
    expect(restored.filters).toEqual(filter(['b']));
    // Now the persisted sort key is valid and kept, but the ignored filter `f` goes back to its
    // default ['a'].
    expect(restore(['gone'], ['f'])).toMatchObject({
      sorting: [by('gone')],
      filters: filter(['a']),
    });
  });

  // Covers both ends, one end, the text 'null' standing for an open end, and no ends at all. In
  // the last row only the missing minimum is replaced, and 20000 stays unformatted.
  it.each([
    [['2015', '2020'], null, '2015-2020'],
    [['2015', null], null, '>= 2015'],
    [['null', '2020'], null, '<= 2020'],
    [[null, null], null, null],
    [[null, 20000], { min: '$0', max: '$80,000+' }, '$0-20000'],
  ])('reads the range %j with %j as %s', (values, displays, label) => {
    expect(GridUtils.rangeLabel(values, displays)).toBe(label);
  });

  it('groups the thousands of a labelled range', () => {
    expect(GridUtils.labelledNumberRangeLabel([10000, 50000], 'Odometer')).toBe(
      'Odometer: 10,000-50,000',
    );
  });
});

describe('configuration', () => {
  // The rows are deliberately incomplete, hence `Partial` and the cast below. A string given to
  // `toThrow` has to appear within the message, not equal it.
  it.each<[Partial<ColumnProps>, string]>([
    [{}, 'id is required'],
    [
      { id: 'a', dataType: 'image', valuePath: 'a' },
      'isSortable must be false for dataType "image".',
    ],
    [{ id: 'a', dataType: 'component' }, "componentName is required when dataType is 'component'"],
    [{ id: 'a', dataType: 'string' }, 'at least one of valuePath and getValue are required'],
    [{ id: 'a', isSortable: true }, 'sortable column declared without a sort key'],
  ])('refuses the column %j', (column, message) => {
    expect(() => ColumnDefinition.create(column as ColumnProps)).toThrow(message);
  });

  it('reads a value by function, by field or by path', () => {
    const record = { vin: 'V', vehicle: { make: 'Ford' } };
    const read = (column: Partial<ColumnProps>) =>
      ColumnDefinition._value(ColumnDefinition.create({ id: 'a', ...column }), record);
    // A string in `getValue` names a field of the record, whereas `valuePath` may reach into
    // nested objects with dots.
    expect(read({ getValue: 'vin' })).toBe('V');
    expect(read({ getValue: ({ vehicle }) => vehicle.make + '!' })).toBe('Ford!');
    expect(read({ valuePath: 'vehicle.make' })).toBe('Ford');
  });

  // `columns` may be one flat list or a list of lists, and the `special` group adds to the width.
  // Without any columns the width is null.
  it.each([
    [{ standard: { columns: ['a', 'b'] } }, '220px'],
    [{ standard: { columns: [['a'], ['b'], ['c']] }, special: { columns: ['d'] } }, '527px'],
    [{}, null],
  ])('sizes the column chooser of %j', (props, width) => {
    expect(ColumnSelectorsConfig.create(props).dropdownWidth).toBe(width);
  });

  it('completes a filter and refuses a tag that lacks its text', () => {
    const props = { id: 'f', type: 'string', componentName: 'C' } as const;
    // `toMatchObject` compares only the listed members, so the other defaults may change without
    // failing this test.
    expect(DynamicFilter.create(props)).toMatchObject({
      componentProps: { filterId: 'f', filterType: 'string' },
      tagDisplay: { type: 'None' },
    });
    expect(() =>
      DynamicFilter.create({ ...props, tagDisplay: { type: 'ShowTextIfTrue' } }),
    ).toThrow(
      "Invalid DynamicFilter props for f.  If tagDisplay.type == 'ShowTextIfTrue', tagDisplay.customProps.textToShowIfTrue must be defined.",
    );
  });

  it('needs an id', () => {
    expect(() => GridConfig.create({ id: '' })).toThrow('props.id is required.');
  });
});

// A swipe against an open side only closes it, giving null; a second swipe is needed to open the
// other side. Swiping toward the side already open changes nothing, and a disabled swipe leaves a
// closed row closed.
it.each([
  [null, 'left', true, 'left'],
  [null, 'left', false, null],
  ['left', 'right', true, null],
  ['left', 'left', true, 'left'],
  ['right', 'left', true, null],
] as const)('draws a row from %s by a swipe %s (on: %s) to %s', (current, swipe, isOn, next) => {
  const enabled = { swipeLeftEnabled: isOn, swipeRightEnabled: isOn };
  expect(nextSwipeDirection(current, swipe, enabled)).toBe(next);
});

it('starts the week on any day', () => {
  // Six is the highest start allowed. Saturday moves to the front with its id 6, which shows that
  // ids travel with the days and are not renumbered.
  expect(WeekdayChoices.getAll(6).map(({ id }) => id)).toEqual([6, 0, 1, 2, 3, 4, 5]);
  expect(() => WeekdayChoices.getAll(7)).toThrow('Invalid startingDay.  Must be 0-6');
});
