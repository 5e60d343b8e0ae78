/*
 * Checks the market list's filters, choices and columns through the real services of a test bed.
 * The cases cover the tags for days on the market, the filters kept for a vehicle, the order and
 * labels of choices, and the unit of odometer readings.
 */
import { computed } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { ColumnDefinition } from '@app/ui/grid/model/config';
import type { FilterValue } from '@app/ui/grid/model/search';
import { setUpAppraisal } from '@app/vehicle/record/testing/appraisal-test-bed';
import { MarketCheckService } from '../store/market-check.service';
import { LocalMarketColumns } from './local-market-columns';
import { LocalMarketFilterChoiceService } from './local-market-filter-choice.service';
import { LocalMarketFilterFactory } from './local-market-filter-factory';
import { LocalMarketGridStore } from './local-market-grid.store';

beforeEach(() => {
  // Emptied before the services are set up, so that nothing stored by one test reaches the next.
  localStorage.clear();
  setUpAppraisal();
});

// The last row shows that one narrowed bound is enough for a tag, even with the other at its
// default.
it.each<[FilterValue[], string[]]>([
  [['0', '5000'], []],
  [['15', '5000'], ['dom: 15 - 120+']],
  [['0', '45'], ['dom: 0 - 45']],
])('the days %j have the tags %j', (values, tags) => {
  const filter = TestBed.inject(LocalMarketFilterFactory).domFilter();
  const shown = filter.tagDisplay.getCustomDisplays?.(filter, values, {});
  expect(shown?.map(({ label }) => label)).toEqual(tags);
});

it('remembers filters for the same vehicle only', () => {
  const store = TestBed.inject(LocalMarketGridStore);
  const open = (vin: string) => {
    store.initialize(store.buildGridConfig({ vin }));
    return store.getState().controls.filters['trim']?.values;
  };
  open('A');
  store.handleGenericFilterChange([{ id: 'trim', values: ['Sport'] }]);
  // The array is evaluated from left to right: reopening "A" brings "Sport" back, then "B" starts
  // empty.
  expect([open('A'), open('B')]).toEqual([['Sport'], []]);
});

it('offers what the market has', () => {
  const choices = TestBed.inject(LocalMarketFilterChoiceService);
  choices.buildOptionsChoices({
    facets: {
      drivetrain: [{ item: 'AWD', count: 3 }],
      body_type: [
        { item: 'SUV', count: 2 },
        { item: 'Sedan', count: 7 },
      ],
    },
  });
  choices.buildYearChoices('2020');
  const { options, years } = choices.getState();
  // The facets go in with drivetrain first, so the expected order proves the sorting by field
  // name.
  expect(options.map(({ label }) => label)).toEqual([
    'Body Type: SUV (2)',
    'Body Type: Sedan (7)',
    'Drivetrain: AWD (3)',
  ]);
  expect(years.map(({ id }) => id)).toEqual(['2019', '2021']);
});

it('shows readings in the unit of the search, also in rows drawn before', () => {
  const column = TestBed.inject(LocalMarketColumns).odometer();
  // One computed is read twice on purpose. It keeps its first result unless the column reads the
  // country reactively, so a plain read would still give "10,000 mi" the second time. In
  // kilometers 10,000 miles are 16,093.44, shown as 16,093.
  const shown = computed(() => ColumnDefinition._value(column, { miles: 10_000 }));
  const searchedIn = (country: 'US' | 'CA') => {
    TestBed.inject(MarketCheckService).setControls({ country });
    return shown();
  };
  expect([searchedIn('US'), searchedIn('CA')]).toEqual(['10,000 mi', '16,093 km']);
});
