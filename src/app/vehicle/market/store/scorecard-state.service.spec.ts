/*
 * Checks the ratings of the scorecard and the service that fills it. The plain functions run
 * against tables of values at the edges of their bands. The service runs against HTTP requests
 * that a test picks up with `take` and answers when it likes, which lets late, failed and
 * overtaken replies be played through in a fixed order.
 */
import { TestBed } from '@angular/core/testing';
import { VexaService } from '@app/core/session/vexa/vexa.service';
import { AppraisalStore } from '@app/vehicle/record/store/appraisal.store';
import {
  appraisalOf,
  pass,
  setUpAppraisal,
  user,
} from '@app/vehicle/record/testing/appraisal-test-bed';
import { MarketCheckService } from './market-check.service';
import { fitOfDays, getConsumerInterestFit, getConsumerInterestString } from './scorecard-fits';
import { ScorecardStateService } from './scorecard-state.service';

// 0.745 and 1.005 lie between two bands, so they read null and no text.
it.each([
  [null, 'na', null],
  [0.5, 'veryLow', -1],
  [0.74, 'low', -1],
  [0.745, null, 1],
  [0.75, 'belowAverage', 0],
  [1, 'average', 1],
  [1.005, null, 1],
  [1.25, 'aboveAverage', 1],
  [1.99, 'high', 1],
  [2, 'veryHigh', 1],
])('a scarcity of %s reads %s', (ratio, text, fit) => {
  expect([getConsumerInterestString(ratio), getConsumerInterestFit(ratio)]).toEqual([text, fit]);
});

it('fewer days are better', () => {
  // 30 and 60 still belong to the better side; 30.5 already falls into the neutral band.
  expect([30, 30.5, 60, 61, null].map(fitOfDays)).toEqual([1, 0, 0, -1, null]);
});

describe('ScorecardStateService', () => {
  beforeEach(() => vi.useFakeTimers());
  afterEach(() => vi.useRealTimers());

  function setUp() {
    const { take } = setUpAppraisal();
    // Without `show_scorecard` the service asks for no depreciation, and the first test would have
    // no such request to answer.
    TestBed.inject(VexaService).setUser({
      ...user,
      profile: { ...user.profile, show_scorecard: true },
    });
    const store = TestBed.inject(AppraisalStore);
    const scorecard = TestBed.inject(ScorecardStateService);
    // The store is set first because the service compares replies with the appraisal that is open
    // in the store.
    const open = (id: number) => {
      store.setAppraisal(appraisalOf(id));
      scorecard.resetForAppraisalChange(store.getAppraisal());
    };
    return { take, scorecard, open };
  }

  it('never shows the figures of the vehicle before', async () => {
    const { take, scorecard, open } = setUp();
    open(1);
    take('GET', '/100/depreciation/').flush({ status: 'bad', depreciation: 1234.5 });
    take('GET', 'mds/car').flush({ mds: 61 });
    // Left unanswered, so that it is still under way when the second vehicle opens.
    const late = take('GET', 'car/active');
    await pass();
    // The monthly amount is 30 × 1234.5 = 37,035, and 61 days are just past the neutral limit of
    // 60.
    expect(scorecard.getState()).toMatchObject({
      depreciation_strings: ['$1,234.50 daily', '$37,035.00 monthly'],
      depreciation_per_day_fit: -1,
      mds_fit: -1,
    });

    open(2);
    expect(late.cancelled).toBe(true);
    take('GET', 'mds/car').flush('', { status: 500, statusText: 'Error' });
    // Without statistics for `dom_active` there is no median, which must read as unknown and not
    // as 0 days.
    take('GET', 'car/active').flush({ stats: {} });
    await pass();
    expect(scorecard.getState()).toMatchObject({
      depreciation_strings: [],
      depreciation_per_day_amount: null,
      local_dom: null,
      local_dom_scorecard_display_value: 'na',
      mds_scorecard_display_value: 'na',
    });
  });

  it('shows the figures of the place that was chosen last', async () => {
    const { take, scorecard, open } = setUp();
    open(1);
    const former = take('GET', 'mds/car');
    TestBed.inject(MarketCheckService).setControls({ radius: 25 });
    scorecard.locationChanged();
    take('GET', 'mds/car').flush({ mds: 20 });
    // The older question is answered last. Its subscription ended when the place changed, so 90
    // must not replace 20.
    former.flush({ mds: 90 });
    await pass();
    expect(scorecard.getState()).toMatchObject({ mds: 20, mds_fit: 1 });
  });
});
