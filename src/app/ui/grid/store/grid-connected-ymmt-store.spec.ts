/*
 * Tests how year, make and model choices follow the filters of a grid, with a stubbed catalogue in
 * place of the vehicle service. The grid and the vehicle store come from one injector, so both
 * work on the same filters. Tests change a filter on the grid, wait until pending work has
 * settled, and then compare what is chosen in the grid with what the vehicle store offers.
 * Searches are observed through the grid's own stream.
 */
import { Injectable, inject } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { ChoiceUtils } from '@app/core/common/choices';
import { TolvanService } from '@app/core/session/tolvan/tolvan.service';
import { settled } from '@app/core/testing/settled';
import { TestGridStore, provideTestSession, resizeTo } from '../testing/test-grid';
import { BaseGridConnectedYmmtStore } from './grid-connected-ymmt-store';

@Injectable({ providedIn: 'root' })
class TestVehicles extends BaseGridConnectedYmmtStore {
  protected readonly gridStore = inject(TestGridStore);
}

describe('year, make and model of a list', () => {
  let grid: TestGridStore;
  let vehicles: TestVehicles;
  let searches: number;
  // Listed from new to old, so the expected range of 2012 to 2022 shows that the ends are found by
  // value and not by position.
  const years = ['2022', '2020', '2015', '2012'];
  const catalogue = {
    fetchYearChoices: async () => ChoiceUtils.fromStrings(years),
    fetchMakeChoices: vi.fn(async ({ min }: { min: string }) =>
      ChoiceUtils.fromStrings<string>(min === '2020' ? ['Kia'] : ['Ford', 'Kia']),
    ),
    fetchModelChoices: vi.fn(async (_years: unknown, makes: string[]) =>
      ChoiceUtils.fromStrings(makes.map((make) => `${make} 1`)),
    ),
    fetchTrimChoices: async () => [],
  };

  beforeEach(() => {
    TestBed.configureTestingModule({
      providers: [provideTestSession(), { provide: TolvanService, useValue: catalogue }],
    });
    // Keeps messages out of the test output, such as the one the grid logs when it turns down a
    // filter change while loading.
    vi.spyOn(console, 'log').mockImplementation(() => undefined);
    resizeTo(1200);
    grid = TestBed.inject(TestGridStore);
    vehicles = TestBed.inject(TestVehicles);
    searches = 0;
    grid.onExecutableChange$.subscribe(() => searches++);
  });
  afterEach(() => vi.restoreAllMocks());

  // Waiting here lets the fetches that a change sets off finish before anything is compared.
  const choose = async (id: string, ...values: string[]) => {
    grid.handleGenericFilterChange([{ id, values }]);
    await settled();
  };
  const open = async () => {
    grid.initialize(grid.buildGridConfig());
    vehicles.init();
    await settled();
  };
  const chosen = () =>
    ['year', 'make', 'model'].map((id) => grid.getState().controls.filters[id]?.values);
  const offered = () =>
    [vehicles.makes(), vehicles.models()].map((list) => list.map(({ id }) => id));

  it('rests at all years on offer, which count as no filter', async () => {
    await open();
    expect(chosen()).toEqual([['2012', '2022'], [], []]);
    expect(grid.getState()).toMatchObject({ hasActiveFilters: false, activeFilterTags: [] });
    // Filling in the full range of years on arrival must not start a search.
    expect(searches).toBe(0);
    const years: unknown[] = [];
    grid.onExecutableChange$.subscribe(({ filters }) => years.push(filters['year']?.values));
    await choose('make', 'Ford');
    await choose('year', '2015', '2020');
    // The list was opened before this subscription, so the first entry belongs to the search for
    // Ford. It carries no years although the filter holds 2012 to 2022, because the full range is
    // sent as no filter.
    expect(years, 'searched for').toEqual([[], ['2015', '2020']]);
    // There is no tag for Ford any more, as the change of years has cleared the make.
    expect(grid.getState().activeFilterTags.map(({ label }) => label)).toEqual(['2015-2020']);
    grid.resetFiltersToDefaultsByIds(['year']);
    expect(chosen()[0]).toEqual(['2012', '2022']);
    await choose('year', '2015', '2020');
    // Clearing passes no values at all, yet the years must end at the full range just as they do
    // after a reset.
    grid.clearFiltersValues(['year']);
    expect(chosen()[0]).toEqual(['2012', '2022']);
  });

  it('leaves the filters and the page of the last visit alone when the years come', async () => {
    grid.initialize(grid.buildGridConfig());
    grid.handleGenericFilterChange([
      // So all years are stored.
      { id: 'year', values: [] },
      { id: 'make', values: ['Ford'] },
      { id: 'model', values: ['Ford 1'] },
    ]);
    // The second page is set before the years arrive. A filter change normally goes back to the
    // first page, so this shows that filling in the years does not count as one.
    grid.handlePaginationEvent({ pageIndex: 1, pageSize: 50, recordIndex: 50, total: 120 });
    vehicles.init();
    await settled();
    expect(chosen()).toEqual([['2012', '2022'], ['Ford'], ['Ford 1']]);
    expect(offered()).toEqual([['Ford', 'Kia'], ['Ford 1']]);
    expect(grid.getState().controls.pagination).toMatchObject({ pageIndex: 1, recordIndex: 50 });
  });

  it('clears what depends on a changed choice and offers what fits it', async () => {
    await open();
    await choose('make', 'Ford');
    await choose('model', 'Ford 1');
    expect(offered()).toEqual([['Ford', 'Kia'], ['Ford 1']]);
    await choose('make', 'Kia');
    expect(chosen()).toEqual([['2012', '2022'], ['Kia'], []]);
    // Kia is still on offer from 2020 on, but a change of years clears the make regardless. With
    // no make chosen, no models are offered either.
    await choose('year', '2020', '2022');
    expect(chosen()).toEqual([['2020', '2022'], [], []]);
    expect(offered()).toEqual([['Kia'], []]);
  });

  it('keeps the choices of the last visit, also with years missing in between', async () => {
    grid.initialize(grid.buildGridConfig());
    grid.handleGenericFilterChange([
      { id: 'year', values: ['2012', '2015'] },
      { id: 'make', values: ['Ford'] },
    ]);
    // Initializes the same grid a second time, which stands for coming back to the list. The range
    // 2012 to 2015 has to survive although 2013 and 2014 are not among the years on offer.
    await open();
    expect(chosen()).toEqual([['2012', '2015'], ['Ford'], []]);
    expect(offered()).toEqual([['Ford', 'Kia'], ['Ford 1']]);
  });

  it('ends with the makes of the newest years, however slowly the older ones come', async () => {
    await open();
    let answer = (): void => undefined;
    // Only the next call hangs, the one for 2012 to 2015; the call for 2020 to 2022 gets the usual
    // stub and is answered at once.
    catalogue.fetchMakeChoices.mockImplementationOnce(
      () =>
        new Promise(
          (resolve) => (answer = () => resolve(ChoiceUtils.fromStrings<string>(['Old']))),
        ),
    );
    await choose('year', '2012', '2015');
    await choose('year', '2020', '2022');
    // The older answer arrives last and must not replace the makes of the newer years.
    answer();
    await settled();
    expect(offered()[0]).toEqual(['Kia']);
  });
});
