/*
 * Tests the generic grid through a small host component, a test store and a data service whose
 * searches are answered by hand. Opening the list sends a search, which stays pending in the
 * service's asked list until answer or an error settles it. Between the steps the tests wait for
 * timers, so that effects and redraws have run before anything is checked.
 */
import { Component, Injectable, inject } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideGrid } from '../../list/component-dictionary';
import { GenericFilter, SearchControls, SearchResponse } from '../../model/search';
import {
  TestDataService,
  TestGridStore,
  provideTestSession,
  resizeTo,
} from '../../testing/test-grid';
import { GenericGridComponent } from './generic-grid.component';

/** Searches for one thing at a time, as some lists do. */
@Injectable({ providedIn: 'root' })
class PatientDataService extends TestDataService {
  /**
   * A search asked for during another is dropped, not queued, so the grid itself has to catch up
   * once the answer is in.
   */
  override search(controls: SearchControls): void {
    if (!this.isLoading) super.search(controls);
  }
}

@Component({
  imports: [GenericGridComponent],
  template: `<generic-grid [gridConfig]="config" (onRecordsUpdated)="updates.push($event)" />`,
  providers: [provideGrid({ store: TestGridStore, dataService: PatientDataService })],
})
class ListComponent {
  readonly store = inject(TestGridStore);
  /**
   * The fixed height and its buffer are what the test of the drawn rows calculates with.
   */
  config = this.store.buildGridConfig({
    options: { table: { heightCalc: { fixedHeight: 600, defaultBuffer: 39 } } },
  });
  readonly updates: SearchResponse[] = [];
}

describe('generic-grid', () => {
  let service: PatientDataService;
  let store: TestGridStore;
  let make: string;

  beforeEach(() => {
    // Set anew each time, because one test changes it.
    make = 'Make';
    TestBed.configureTestingModule({ providers: provideTestSession() });
    vi.spyOn(console, 'log').mockImplementation(() => undefined);
    // An EventTarget, so that listeners can be added and removed; no media query matches.
    vi.stubGlobal('matchMedia', () => Object.assign(new EventTarget(), { matches: false }));
    resizeTo(1200);
    service = TestBed.inject(PatientDataService);
    store = TestBed.inject(TestGridStore);
  });
  afterEach(() => {
    // The stubbed global and the spies are undone separately: this call covers matchMedia, the
    // next one the console.
    vi.unstubAllGlobals();
    vi.restoreAllMocks();
  });

  // Even 0 ms lets pending promises finish first, as a timer runs after them.
  const settle = (ms = 0) => new Promise((resolve) => setTimeout(resolve, ms));
  const open = () => {
    const fixture = TestBed.createComponent(ListComponent);
    fixture.autoDetectChanges();
    return { fixture, element: fixture.nativeElement as HTMLElement };
  };
  // Answers the latest search with one record per id and a pager made from that search's own
  // pagination. The text of each record follows the current make, so changing it changes what the
  // rows say.
  const answer = (...ids: number[]) => {
    const { controls, answer } = service.asked.at(-1) ?? {};
    const pager = controls && service.updatePagination(controls.pagination, ids.length);
    answer?.next({ records: ids.map((id) => ({ id, make: `${make} ${id}` })), pager });
  };
  // The search term of each search that got through, in order; dropped ones are missing.
  const terms = () => service.asked.map(({ controls }) => controls.searchTerm);

  it('ends with what the newest controls ask for, in one more search', async () => {
    open();
    for (const term of ['a', 'b', 'c']) {
      store.executeSearch(term);
      // Waiting after each term makes the grid notice all three while the first search still runs.
      await settle();
    }
    expect(terms()).toEqual([null]);
    answer(1);
    await settle();
    // The first answer frees the service, and one search for the newest term follows; a and b are
    // skipped.
    expect(terms()).toEqual([null, 'c']);
    answer(2);
    await settle();
    // The second answer fits the current controls, so nothing more is asked.
    expect(terms()).toEqual([null, 'c']);
    expect(store.getState().records.map(({ id }) => id)).toEqual([2]);
  });

  it('searches no further when the changes have been taken back', async () => {
    open();
    store.executeSearch('a');
    await settle();
    // Back to the term of the pending search, whose answer therefore still fits.
    store.executeSearch(null);
    await settle();
    answer(1);
    await settle();
    expect(terms()).toEqual([null]);
  });

  it('shows the rows of the same search at once, those of another never', async () => {
    const first = open();
    answer(1);
    first.fixture.destroy();
    const { fixture } = open();
    // Checked before the second answer, so the row must come from the first visit.
    expect(store.getState().records).toHaveLength(1);
    answer(1);
    fixture.destroy();
    // Changed while no list is open; the rows held belong to the former term and must not appear.
    store.executeSearch('other');
    open();
    expect(store.getState().records).toHaveLength(0);
  });

  it('goes back to its place, also in a list that empties itself before each search', async () => {
    // The position is stored before the list opens, as if left by an earlier visit.
    store.setScrollTop(240);
    const search = service.search.bind(service);
    // Empties the records right after each search starts. The stored position has to survive the
    // moment in which the table has no rows.
    service.search = (controls) => {
      search(controls);
      service.setSearchResponse({ records: [] });
    };
    const { element } = open();
    const table = await vi.waitUntil(() => element.querySelector('#genericTableContainer'));
    answer(1, 2);
    await settle();
    expect(table.scrollTop).toBe(240);
  });

  it('leaves the focus on a row that is read again, which is drawn anew only if it says something else', async () => {
    const { element } = open();
    const row = () => element.querySelector<HTMLElement>('[data-id="2"]');
    answer(1, 2);
    const former = await vi.waitUntil(row);
    former.focus();
    service.search(SearchControls.create());
    // The same records in another order: the element must be kept and moved, not drawn anew.
    answer(2, 1);
    await settle();
    expect(document.activeElement).toBe(former);

    // Now record 2 reads Ford 2 instead of Make 2, so its row is replaced and the focus has to
    // pass to the new element.
    make = 'Ford';
    service.search(SearchControls.create());
    answer(2, 1);
    await vi.waitUntil(() => !former.isConnected);
    await settle();
    expect(document.activeElement).toBe(row());
  });

  it('searches first with preselected values', () => {
    const make = GenericFilter.create({
      id: 'make',
      type: 'string[]',
      values: ['Kia'],
      preselectedValues: ['Ford'],
    });
    // Bound beforehand, because the property is overwritten next and the replacement calls the
    // original.
    const buildGridConfig = store.buildGridConfig.bind(store);
    store.buildGridConfig = (props) =>
      buildGridConfig({ ...props, defaultSearchControls: { filters: { make } } });
    open();
    // Ford comes from the preselected values, which go before Kia in the ordinary ones.
    expect(service.asked[0]?.controls.filters['make']?.values).toEqual(['Ford']);
  });

  it('draws the rows, sorts by a head and says what is sorted', async () => {
    const { element } = open();
    answer(1, 2);
    const table = () => element.querySelector<HTMLElement>('#genericTableContainer');
    // The fixed height of 600 less the buffer of 39.
    await vi.waitFor(() => expect(table()?.style.height).toBe('561px'));
    const texts = [...element.querySelectorAll('[role=gridcell]')].map((cell) =>
      cell.textContent.trim(),
    );
    // Each row has two cells, the first without text.
    expect(texts).toEqual(['', 'Make 1', '', 'Make 2']);
    const head = element.querySelector<HTMLElement>('[data-column=make]');
    expect(head?.getAttribute('aria-sort')).toBe('ascending');
    head?.querySelector('button')?.click();
    await settle();
    // The column is called make, but the search sorts by brand. The head was ascending, so one
    // click turns it to descending.
    expect(service.asked.at(-1)?.controls.sorting).toEqual([
      { property: 'brand', direction: 'desc' },
    ]);
  });

  it('says that a search has failed, and tries again', async () => {
    // Silences the console for the failure that is provoked here.
    vi.spyOn(console, 'error').mockImplementation(() => undefined);
    const { element } = open();
    service.asked[0]?.answer.error(new Error('down'));
    const again = () => element.querySelector<HTMLElement>('grid-loading-or-no-results button');
    await vi.waitFor(() => expect(again()).not.toBeNull());
    // A failure must not look like a search that found nothing.
    expect(element.querySelector('no-results-indicator')).toBeNull();
    again()?.click();
    await settle();
    // The failed search and the one the button started.
    expect(service.asked).toHaveLength(2);
  });
});
