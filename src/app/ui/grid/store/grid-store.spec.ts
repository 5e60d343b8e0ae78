/*
 * Drives a concrete store through its public calls and checks the resulting state, the searches it
 * sends out and the errors it throws. Before a test the store is opened at a width of 1200, and
 * from then on `searches` collects what `onExecutableChange$` emits. A later visit is played by
 * opening the same store again with `reopen`, so what survives comes from browser storage.
 * `testUser` and the width are shared and changeable; a test alters them before it reopens or
 * announces the screen.
 */
import { TestBed } from '@angular/core/testing';
import { UserScope } from '@app/core/state/user-scope';
import { WindowService } from '@app/core/state/window.service';
import { GridActionEvent } from '@app/ui/forms/base/actions';
import { SearchControls } from '../model/search';
import { TestGridStore, provideTestSession, resizeTo, testUser } from '../testing/test-grid';

const cars = (...ids: number[]) => ids.map((id) => ({ id, make: 'Ford' }));
/**
 * The pager names page 0 whatever page a test has turned to, so an answer built here tells the
 * store nothing new but its records and total.
 */
const page = (ids: number[], total: number) => ({
  records: cars(...ids),
  pager: { pageIndex: 0, pageSize: 50, recordIndex: 0, total },
});

describe('GridStore', () => {
  let store: TestGridStore;
  let searches: SearchControls[];

  beforeEach(() => {
    TestBed.configureTestingModule({ providers: provideTestSession() });
    vi.spyOn(console, 'log').mockImplementation(() => undefined);
    // The width has to be set before `initialize`, which reads the window to choose columns and
    // the filter window's first state.
    resizeTo(1200);
    store = TestBed.inject(TestGridStore);
    store.initialize(store.buildGridConfig());
    searches = [];
    // This stream doesn't replay, so a search is missed unless the subscription exists before the
    // change that causes it.
    store.onExecutableChange$.subscribe((controls) => searches.push(controls));
  });
  afterEach(() => vi.restoreAllMocks());

  const reopen = () => store.initialize(store.buildGridConfig());
  // Gives undefined where the state has no such filter, as after logout, and an empty list where
  // the filter exists without a value.
  const valuesOf = (id: string) => store.getState().controls.filters[id]?.values;

  it.each([
    [{ id: 'gone', values: [] }, 'Invalid filterId: "gone".'],
    [
      { id: 'kind', values: ['a', 'b'] },
      'GenericFilter type "string" may not have more than one value.',
    ],
    [{ id: 'price', values: ['5', 6] }, 'Values do not match filter type "number[]". Values: 5, 6'],
  ])('refuses the filter change %j', (change, message) => {
    // The valid change comes first on purpose of the check: `make` stays empty because the whole
    // batch is checked before a value is set.
    const valid = { id: 'make', values: ['Ford'] };
    expect(() => store.handleGenericFilterChange([valid, change])).toThrow(message);
    expect(valuesOf('make')).toEqual([]);
  });

  it('searches from the first page after a change of filter, term or sorting, not of the page', () => {
    // With 50 rows a page, page index 2 begins at record 100.
    const third = { pageIndex: 2, pageSize: 50, recordIndex: 100, total: 300 };
    for (const change of [
      () => store.handleGenericFilterChange([{ id: 'price', values: [5, null] }]),
      () => store.executeSearch('ford'),
      () => store.sortByApiSortKey('brand'),
    ]) {
      // The page is turned again before every change, since the change before it has put the list
      // back to page 0.
      store.handlePaginationEvent(third);
      expect(searches.at(-1)?.pagination).toEqual(third);
      change();
      expect(searches.at(-1)?.pagination).toMatchObject({ pageIndex: 0, recordIndex: 0 });
    }
    expect(searches.at(-1)?.sorting).toEqual([{ property: 'brand', direction: 'desc' }]);
  });

  it.each([
    [{}, []],
    [{ keepsDependentFilters: true }, ['Escape']],
  ])('with %j, a model of former years is still chosen as %j', (controls, models) => {
    store.initialize(store.buildGridConfig({ options: { controls } }));
    store.handleGenericFilterChange([
      { id: 'year', values: ['2019', '2022'] },
      { id: 'model', values: ['Escape'] },
    ]);
    // Moving the lower year from 2019 to 2020 leaves `model` out of the batch. By default the
    // dependent model is then emptied; with `keepsDependentFilters` it stays 'Escape'.
    store.handleGenericFilterChange([{ id: 'year', values: ['2020', '2022'] }]);
    expect(valuesOf('model')).toEqual(models);
  });

  it('takes no filter change while it loads, unless forced', () => {
    store.setLoading(true);
    store.handleGenericFilterChange([{ id: 'make', values: ['Ford'] }]);
    expect(valuesOf('make')).toEqual([]);
    // The second argument asks for a search, the third overrides the loading check. One search in
    // the end shows that the refused call sent none and wasn't made up for later.
    store.handleGenericFilterChange([{ id: 'make', values: ['Ford'] }], true, true);
    expect(searches).toHaveLength(1);
  });

  it('takes away one value of several, and resets a filter with its last tag', () => {
    store.handleGenericFilterChange([{ id: 'make', values: ['Ford', 'Kia'] }]);
    store.handleGenericFilterChange([{ id: 'price', values: [5, 9] }]);
    // A function, because removing a tag produces a new state and the next tag must be looked up
    // there.
    const tags = () => store.getState().activeFilterTags;
    // `make` has a tag for each value, `price` one for its whole range. Taking 'Ford' therefore
    // leaves ['Kia'], while taking '5-9' resets the price to its default [0, null].
    expect(tags().map(({ label }) => label)).toEqual(['Ford', 'Kia', '5-9']);
    for (const label of ['Ford', '5-9']) {
      const tag = tags().find((one) => one.label === label);
      if (tag) store.clearFilterValuesByTag(tag);
    }
    expect([valuesOf('make'), valuesOf('price')]).toEqual([['Kia'], [0, null]]);
    const isDefault = (values: (number | null)[]) =>
      store.isDefaultTag({ id: 'price', label: 'Price', values });
    expect([isDefault([0, null]), isDefault([5, 9])]).toEqual([true, false]);
  });

  describe('for the next visit', () => {
    it('keeps the controls of each user until the list raises its counter', () => {
      store.handleGenericFilterChange([{ id: 'make', values: ['Ford'] }]);
      reopen();
      expect(valuesOf('make')).toEqual(['Ford']);
      // User 8 finds nothing of user 7's choice, because the user id is part of the storage key.
      testUser.id = 8;
      reopen();
      expect(valuesOf('make')).toEqual([]);
      testUser.id = 7;
      // User 7's 'Ford' would come back here; the raised counter makes `initialize` discard it
      // before the controls are restored.
      store.clearControlsCounter = '2';
      reopen();
      expect(valuesOf('make')).toEqual([]);
    });

    it('knows what was looked for at each dealership', () => {
      store.handleGenericFilterChange([{ id: 'make', values: ['Ford'] }]);
      // The dealer id is in the key as well, so 102 starts empty and going back to 101 finds
      // 'Ford' again.
      testUser.profile.dealer.id = 102;
      reopen();
      expect(valuesOf('make')).toEqual([]);
      testUser.profile.dealer.id = 101;
      reopen();
      expect(valuesOf('make')).toEqual(['Ford']);
    });

    it('forgets at logout what the list says, and shows nothing of the user', () => {
      const controls = { filtersToClearOnLogout: ['make'] };
      store.initialize(store.buildGridConfig({ options: { controls } }));
      store.handleGenericFilterChange([
        { id: 'make', values: ['Ford'] },
        { id: 'price', values: [5, 9] },
      ]);
      store.receiveSearchResponse(page([1], 1));
      TestBed.inject(UserScope).end();
      // `price` is undefined rather than a default: once the visit has ended the state holds no
      // filters until the list is opened again.
      expect([store.getState().records, valuesOf('price')]).toEqual([[], undefined]);
      reopen();
      // Only `make` was named for clearing, so the price range 5 to 9 is restored for the same
      // user.
      expect([valuesOf('make'), valuesOf('price')]).toEqual([[], [5, 9]]);
    });

    it('goes on with the window’s own, and begins with the latest in a new one', () => {
      store.handleGenericFilterChange([{ id: 'make', values: ['Ford'] }]);
      // Plays another window that has stored 'Kia' under the same key; this window's session
      // storage still says 'Ford' and wins.
      const others = localStorage.getItem('carsControls7|101')?.replace('Ford', 'Kia') ?? '';
      localStorage.setItem('carsControls7|101', others);
      reopen();
      expect(valuesOf('make')).toEqual(['Ford']);
      // Reopening stored this window's 'Ford' once more, so the other window's text must be put
      // back before the session is cleared.
      localStorage.setItem('carsControls7|101', others);
      sessionStorage.clear();
      reopen();
      expect(valuesOf('make')).toEqual(['Kia']);
    });

    it('starts anew where the stored text can’t be read', () => {
      // Without this the session's copy would be used and the broken text in local storage not
      // reached.
      sessionStorage.clear();
      localStorage.setItem('carsControls7|101', '{"filters"');
      reopen();
      expect(valuesOf('price')).toEqual([0, null]);
    });
  });

  describe('columns', () => {
    const shown = () => store.getState().displayedColumns;

    it('follow the screen, and the choice made on it', () => {
      store.handleColumnChangeEvents([{ id: 'name', isActive: true }], true);
      expect(shown()).toEqual(['name']);
      resizeTo(800);
      // Resizing alone doesn't reach the store in this test; the new window state is handed over
      // by hand.
      store.handleScreenTypeChange(TestBed.inject(WindowService).getState());
      expect(shown()).toEqual(['make']);
      resizeTo(400);
      store.handleScreenTypeChange(TestBed.inject(WindowService).getState());
      expect(shown()).toEqual(['row']);
      store.toggleSelectionColumn();
      expect(shown()).toEqual(['selection_checkbox', 'row']);
      resizeTo(1300);
      reopen();
      // Back on a wide screen the choice 'name' is restored, and the checkbox column is gone
      // because opening a list starts with it off.
      expect(shown()).toEqual(['name']);
    });

    it('keep their order until it is reset', () => {
      // Two columns are displayed, yet one is moved from index 3 to 2: the indexes count hidden
      // columns too.
      store.moveColumn(3, 2);
      reopen();
      expect(shown()).toEqual(['make', 'year']);
      store.restoreDefaultColumnOrder();
      expect(shown()).toEqual(['year', 'make']);
    });

    it('refuse an unknown one', () => {
      expect(() => store.handleColumnChangeEvents([{ id: 'x', isActive: true }])).toThrow(
        'Failed to find column for x.',
      );
    });
  });

  describe('with records', () => {
    beforeEach(() => store.receiveSearchResponse(page([1, 2, 3], 120)));

    it('keeps the ticks of the rows that are still there', () => {
      store.selectAllRecords(true);
      expect(store.getState()).toMatchObject({ selectedCount: 3, allRecordsSelected: true });
      store.onRowChecked({ id: 2, isSelected: false });
      expect(store.getState()).toMatchObject({ selectedCount: 2, allRecordsSelected: false });
      // The same rows with another total keep both ticks, 1 and 3. The next page has 3 but not 1,
      // leaving one tick, and the last has neither.
      store.receiveSearchResponse(page([1, 2, 3], 121));
      expect(store.getState()).toMatchObject({ selectedCount: 2 });
      store.receiveSearchResponse(page([3, 4], 121));
      expect(store.getState()).toMatchObject({ selectedCount: 1, selectedRecords: { 3: true } });
      store.receiveSearchResponse(page([4], 121));
      expect(store.getState()).toMatchObject({ selectedCount: 0, selectedRecords: {} });
    });

    it('takes the total of a late answer, never its page', () => {
      const next = { pageIndex: 1, pageSize: 50, recordIndex: 50, total: 120 };
      store.handlePaginationEvent(next);
      store.receiveSearchResponse(page([1, 2, 3], 130));
      // The answer said page 0 and total 130; the list stays on page 1 and takes the 130.
      // `toEqual` passes over `isUncounted`, which is undefined here.
      expect(store.getState().controls.pagination).toEqual({ ...next, total: 130 });
    });

    it('goes back to the last page there is when the present one has run empty', () => {
      store.handlePaginationEvent({ pageIndex: 2, pageSize: 50, recordIndex: 100, total: 120 });
      // Turning the page has itself sent a search, which must not be counted with the one expected
      // below.
      searches.length = 0;
      store.receiveSearchResponse(page([], 70));
      // 70 records at 50 a page fill two pages, so the last index is 1 and page 2 lies beyond it.
      expect(searches.map(({ pagination }) => pagination.pageIndex)).toEqual([1]);
    });

    it('changes rows in place for the events of this grid', () => {
      // Any stream would do as the end of the subscription; this one doesn't emit during the test.
      const end$ = store.filterReset$;
      store.subscribeToCellRefreshEvents(end$, 'cars', (record, { data }) => ({
        ...record,
        make: data,
      }));
      const event: GridActionEvent = {
        gridId: 'cars',
        actionId: 'patch',
        recordIds: ['2', '99'],
        cellRefresh: true,
        data: 'Kia',
      };
      // Neither of these two events gets through: one names another grid, the other isn't a cell
      // refresh.
      store.triggerGridAction({ ...event, gridId: 'boats' });
      store.triggerGridAction({ ...event, cellRefresh: false });
      expect(store.getState().records[1]?.['make']).toBe('Ford');
      store.triggerGridAction(event);
      // The text id '2' finds the record with the number 2, and '99' matches no row and is passed
      // over.
      expect(store.getState().records.map(({ make }) => make)).toEqual(['Ford', 'Kia', 'Ford']);
    });

    it('draws one row open at a time', () => {
      store.onSwipe('left', '1');
      store.onSwipe('left', '2');
      expect(store.getState().swipeDirections).toEqual({ 2: 'left' });
    });
  });

  it('refuses to open without a user', () => {
    // The check for a user comes before the new config is set, so the opening fails as a whole.
    testUser.id = undefined as unknown as number;
    expect(reopen).toThrow('Vexa User is not set at time of grid initialization.');
  });
});
