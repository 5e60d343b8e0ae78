/*
 * Checks the functions behind the auction lists with small hand-made records. The first group
 * covers sales, vehicles, run groups and the controls for similar vehicles. The second feeds
 * made-up result pages to the search for a vehicle's neighbours, with ids computed from lane and
 * run so that each expected link can be worked out by hand.
 */
import { Pager, SearchResponse } from '@app/ui/grid/model/search';
import { AuctionVehicle } from '@app/vehicle/record/model/auction-vehicle';
import { addResponse, evaluateSearchResponses } from '../appraisal/nav-evaluation';
import { AuctionSale } from './auction-sale';
import { AuctionRunGroup } from './run-group';
import { AuctionSimilarVehicleSearchControls } from './similar-vehicles';

describe('auction records', () => {
  it('dates a weekly sale by its coming day', () => {
    // Months count from 0, so 2 is March and the clock stands on a Wednesday. The coming Tuesday
    // is six days later.
    vi.useFakeTimers({ now: new Date(2026, 2, 4) });
    const sale = AuctionSale.transformOne({
      weekday: 'Tuesday',
      city: 'Dayton',
      state_province_region: 'OH',
      location_code: 'MIAM',
      auction_distance: 12.6,
    });
    // The real clock is back before the first expectation, so a failing one can't leave the fake
    // clock to later tests.
    vi.useRealTimers();
    expect(sale).toMatchObject({ sale_date: '2026-03-10', auction_id: 'MIAM' });
    expect(sale?._ext).toMatchObject({
      dayOfWeekLabel: 'Tuesday',
      dayOfWeekAbbrev: 'Tue',
      distanceDisplay: '13',
      distanceDisplayWithUnits: null,
      cityStateDistance: 'Dayton, OH',
    });
    const distance = { auction_distance: 12.6, auction_distance_units: 'mi' };
    const abroad = AuctionSale.transformOne(distance, 'km');
    expect(abroad?._ext.distanceDisplayWithUnits).toBe('20 km');
  });

  it('describes a vehicle by what is known of it', () => {
    // The first image has an empty small address and the second only a large one, so both photo
    // fields have to end at 'large.jpg'.
    const raw = {
      lane_number: '3',
      mileage: 12_345,
      condition_grade_num_decimal: 5,
      images: [{ smallUrl: '' }, { largeUrl: 'large.jpg' }],
    };
    const { _ext } = AuctionVehicle.fromRaw(raw);
    expect(AuctionVehicle.fromRaw(raw, 'km')._ext.odometerDisplayWithUnits).toBe('19,867 km');
    expect(_ext).toMatchObject({
      laneRunDisplay: '3',
      odometerDisplayWithUnits: '12,345 mi',
      gradeDisplay: '5.0',
      firstPhotoUrlSmall: 'large.jpg',
      firstPhotoUrlLarge: 'large.jpg',
      mobileFooterDisplay: '',
    });
  });

  it.each([
    [0, []],
    [50, ['1 - 50']],
    [51, ['1 - 50', '51 - 51']],
  ])('groups %i runs', (count, labels) => {
    // With 51 runs the second group holds a single run, which is both its first and its last: '51
    // - 51'.
    const runs = Array.from({ length: count }, (_, index) => String(index + 1));
    expect(AuctionRunGroup.toRunGroups(runs).map(({ label }) => label)).toEqual(labels);
  });

  it('reads back similar vehicles, whatever the text is', () => {
    const { create, parseFromString, toStringifiedJson } = AuctionSimilarVehicleSearchControls;
    expect(toStringifiedJson(create())).toBe(
      '{"type":"VIN","vinSearchTerm":null,"vinSelectedGuids":[],"ymmtSearchTerm":null,"ymmtSelectedGuids":[]}',
    );
    // Unknown keys are dropped and absent ones aren't filled in. Only text that can't be parsed
    // yields the full defaults.
    expect(parseFromString('{"type":"YMMT","other":1}')).toEqual({ type: 'YMMT' });
    expect(parseFromString('no JSON')).toEqual(create());
  });
});

describe('the neighbours of an auction vehicle', () => {
  // An id is ten times its run, so 70 stands for run 7. Nine records in pages of three give the
  // page indexes 0 to 2.
  const page = (pageIndex: number, runs: number[], total = 9): SearchResponse => ({
    pager: Pager.create({ pageIndex, pageSize: 3, recordIndex: pageIndex * 3, total }),
    records: runs.map((run) => ({ id: run * 10, run_number: String(run) })),
  });

  it('follow the order of the runs, not that of the list', () => {
    // Sorted by run the page reads 3, 7, 12, so run 7 lies between ids 30 and 120 although the
    // list puts it last.
    expect(evaluateSearchResponses([page(0, [12, 3, 7])], 70)?.links).toEqual({
      previous: 30,
      next: 120,
    });
    expect(evaluateSearchResponses([page(0, [12, 3, 7])], 99)).toBeNull();
  });

  it('follow the lanes first where a search crosses them', () => {
    // Ids are lane times 100 plus run. In order they are 140, 212, 230, 1501; compared as text,
    // lane '15' would come before lane '2'.
    const found = [
      [2, 12],
      [15, 1],
      [2, 30],
      [1, 40],
    ].map(([lane, run]) => {
      return { id: Number(lane) * 100 + Number(run), lane_number: `${lane}`, run_number: `${run}` };
    });
    const pages = [{ pager: Pager.create({ total: 4 }), records: found }];
    expect(evaluateSearchResponses(pages, 230)?.links).toEqual({ previous: 212, next: 1501 });
  });

  it('are looked for beyond the pages that are there', () => {
    // Only the middle page is there. Run 4 is its first, so the previous one lies on page 0; run 6
    // is its last, so the next lies on page 2.
    const middle = [page(1, [4, 5, 6])];
    expect(evaluateSearchResponses(middle, 40)).toMatchObject({ prevSearchRequired: true });
    expect(evaluateSearchResponses(middle, 60)).toMatchObject({
      prevSearchRequired: false,
      nextSearchRequired: true,
    });
    // Page 2 is added before page 0, yet the result is in page order. Run 9 is the last of all, so
    // nothing is left to look for after it.
    const all = addResponse(addResponse(middle, page(2, [7, 8, 9])), page(0, [1, 2, 3]));
    expect(all.map(({ pager }) => pager?.pageIndex)).toEqual([0, 1, 2]);
    expect(evaluateSearchResponses(all, 90)).toMatchObject({ nextSearchRequired: false });
    // A page index that is already held is refused, not replaced.
    expect(() => addResponse(all, page(1, [4]))).toThrow('Invalid operation');
  });
});
