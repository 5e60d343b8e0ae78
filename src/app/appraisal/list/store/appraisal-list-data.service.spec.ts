/*
 * Checks how the data service turns the grid's controls into requests, and the replies into rows,
 * totals and messages. Each test starts with a signed-in user and the active list open over a
 * faked back end. It then changes the grid and searches, which sends one request for the rows and
 * one for their count. Tests take these by path to read their query, or answer them in a chosen
 * order to see what the response holds in between.
 */
import { TestBed } from '@angular/core/testing';
import { UserRoles } from '@app/core/common/roles';
import { VexaService } from '@app/core/session/vexa/vexa.service';
import { ScreenType, WindowState } from '@app/core/state/window-state';
import { SidebarService } from '@app/shell/sidebar/sidebar.service';
import type { FilterValue } from '@app/ui/grid/model/search';
import { AppraisalApi } from '@app/vehicle/record/api/appraisal.api';
import { AppraisalEvents } from '@app/vehicle/record/store/appraisal-events';
import { appraisalOf, setUpAppraisal, user } from '@app/vehicle/record/testing/appraisal-test-bed';
import { startOfDay } from 'date-fns';
import { NEVER } from 'rxjs';
import { AppraisalListFilter } from '../model/filters';
import { AppraisalListDataService } from './appraisal-list-data.service';
import { AppraisalListGridService } from './appraisal-list-grid.service';

/**
 * Parts of paths by which requests are found. The path for archiving begins like this one, but is
 * told apart by its method, POST.
 */
const ROWS = 'reporting/appraisals';
const COUNT = 'count/appraisals';

describe('AppraisalListDataService', () => {
  let setup: ReturnType<typeof setUpAppraisal>;
  let grid: AppraisalListGridService;
  let service: AppraisalListDataService;

  beforeEach(() => {
    // Keeps what one test stores from reaching the next.
    localStorage.clear();
    setup = setUpAppraisal([{ provide: SidebarService, useValue: { slideOut: () => null } }]);
    TestBed.inject(VexaService).setUser({ ...user, username: 'dana' });
    grid = TestBed.inject(AppraisalListGridService);
    service = TestBed.inject(AppraisalListDataService);
    // The helper is declared further down, which works because this callback runs only after the
    // whole describe body has.
    openList('active');
  });
  // Gives back console.error, which the tests of failing counts silence.
  afterEach(() => vi.restoreAllMocks());

  const openList = (listType: string) =>
    grid.initialize(grid.buildGridConfig({ listType, parentTagName: 'body' }));
  // The question is read anew on each call, so a search sees the filters and the term set just
  // before it.
  const search = () => service.search(grid.question);
  const queryOf = (path: string) => setup.take('GET', path).request.url;
  const paramsOf = (url: string) => Object.fromEntries(new URL(url).searchParams);
  const rowsShown = () => service.searchResponse$.value?.records.map(({ id }) => id);

  // Each row holds a filter's id, its values and the query to expect, where undefined means that
  // the parameter must be missing. Lumbra is inverted: the filter's false is sent as true. One
  // source can stand for several spellings, so traderev goes out as three names but ebay as one. A
  // disposition that is a number, such as '3', goes into appraisalStatus, and the others into
  // appraisalDisposition.
  it.each<[string, FilterValue[], Record<string, string | undefined>]>([
    ['lumbra', [false], { lumbra: 'true' }],
    ['lumbra', [true], { lumbra: 'false' }],
    ['attributionSource', ['traderev'], { attributionSource: 'traderev,traderrev,TradeRev' }],
    ['attributionSource', ['serviceLane'], { attributionSource: 'service drive,serviceLane' }],
    ['attributionSource', ['ebay'], { attributionSource: 'ebay' }],
    ['disposition', ['prospect', '3'], { appraisalDisposition: 'prospect', appraisalStatus: '3' }],
    [
      'disposition',
      ['acquisition'],
      { appraisalDisposition: 'acquisition', appraisalStatus: undefined },
    ],
    ['salesAssociate', [12], { salesPersonId: '12' }],
    ['make', ['Ford', 'Land Rover'], { make: 'Ford,Land Rover' }],
    ['year', ['2015', '2020'], { yearMin: '2015', yearMax: '2020' }],
    ['mileage', [10_000, null], { odometerMin: '10000', odometerMax: undefined }],
    ['origin', ['import', 'auctions'], { origin: 'import,auctions' }],
    ['tags', [], { tags: undefined }],
    ['age', ['THIS_MONTH', 'created'], { timeSelect: 'THIS_MONTH', dateColumn: 'appraisal_date' }],
  ])('sends the filter %s %j as the back end knows it', (id, values, expected) => {
    grid.handleGenericFilterChange([{ id, values }]);
    search();
    const sent = paramsOf(queryOf(ROWS));
    // Parameters that must be missing are left out of this match; the loop after it checks them
    // too, as a missing one reads as undefined.
    expect(sent).toMatchObject(withoutAbsent(expected));
    for (const [name, value] of Object.entries(expected)) expect(sent[name]).toBe(value);
    // The count has to carry the very same query as the rows, or the total would belong to a
    // different selection.
    expect(paramsOf(queryOf(COUNT))).toEqual(sent);
  });

  it('limits the years only where the user does', () => {
    // The choices run from 2012 to 2026. A range over all of them limits nothing, so neither end
    // is sent; 2012 to 2019 sends both ends, although 2012 is also the lowest choice.
    grid.setYearChoices(['2026', '2019', '2012'].map((id) => ({ id, label: id })));
    const sentFor = (values: string[]) => {
      grid.handleGenericFilterChange([{ id: AppraisalListFilter.YEAR, values }]);
      search();
      const { yearMin, yearMax } = paramsOf(queryOf(ROWS));
      return [yearMin, yearMax];
    };
    expect(sentFor(['2012', '2026'])).toEqual([undefined, undefined]);
    expect(sentFor(['2012', '2019'])).toEqual(['2012', '2019']);
  });

  it('sends a week from its first day to Saturday night', () => {
    // Months count from 0, so this is Wednesday, 11 November 2026, at 15:00. The range starts at
    // midnight of that same day, not on the Sunday before, and ends on Saturday the 14th at
    // 23:59:59.
    const values = ['week', 'updated', new Date(2026, 10, 11, 15).toISOString()];
    grid.handleGenericFilterChange([{ id: AppraisalListFilter.AGE, values }]);
    search();
    const { date_from, date_to } = paramsOf(queryOf(ROWS));
    expect(new Date(date_from ?? '')).toEqual(startOfDay(new Date(2026, 10, 11)));
    expect(new Date(date_to ?? '')).toEqual(new Date(2026, 10, 14, 23, 59, 59));
  });

  it('looks in all lists for a term, however old the appraisal, and then in the open one again', () => {
    const sent = (term: string | null) => {
      grid.executeSearch(term);
      search();
      const { listType, timeSelect } = paramsOf(queryOf(ROWS));
      return [listType, timeSelect, service.title$.value];
    };
    // The default period is dropped for a term, so that older appraisals are found too. Clearing
    // the term brings back the list, its period and its title.
    expect(sent('50% & more')).toEqual(['all', undefined, 'searchTitle']);
    expect(sent(null)).toEqual(['active', 'LAST_30_DAYS', 'appraisals']);
    const choose = (...values: string[]) =>
      grid.handleGenericFilterChange([{ id: AppraisalListFilter.AGE, values }]);
    // A period that the user picks is kept when a term is searched.
    choose('THIS_MONTH', 'updated');
    expect(sent('ford')).toEqual(['all', 'THIS_MONTH', 'searchTitle']);
    // The default value, when picked during a search, counts as a choice as well: it is sent here,
    // although the first term went out without it.
    choose('LAST_30_DAYS', 'updated');
    search();
    expect(paramsOf(queryOf(ROWS))['timeSelect']).toBe('LAST_30_DAYS');
  });

  it('asks on phones for what the row shows, and for whole columns in a file', () => {
    // On a phone the request names the mobile row and the few fields that it shows. The export is
    // built from the same controls with the screen still mobile, and yet asks for columns such as
    // year and odometer.
    grid.handleScreenTypeChange(WindowState.create({ screenType: ScreenType.MOBILE }));
    search();
    expect(paramsOf(queryOf(ROWS))['columns']).toBe(
      'mobile_row,dealer_location,dealership,source,history',
    );
    const { columns } = service.buildQueryParamsForExport(grid.getState().controls);
    expect(columns?.split(',')).toEqual(expect.arrayContaining(['year', 'odometer', 'value']));
  });

  it('lets a list be exported while another one is opened', async () => {
    // Not awaited, so the export stands waiting for its count while the other list opens and
    // searches.
    const exported = service.exportList(grid.question);
    openList('archived');
    search();
    const title = service.title$.value;
    // The export asked first, so the first pending count is its own; the answer of 2 lets it go on
    // to the POST.
    const [count] = setup.pending('GET', COUNT);
    count?.flush({ recordsFiltered: 2 });
    await vi.waitFor(() => setup.take('POST', 'export').flush({}));
    await exported;
    // The end of the export must not put back the title of the list that it was started from.
    expect(service.title$.value).toBe(title);
  });

  it('shows the rows without waiting for their number, and keeps them when it can’t be had', () => {
    vi.spyOn(console, 'error').mockImplementation(() => undefined);
    search();
    // Only the rows are answered. That alone ends the loading, and the single row gives a
    // provisional total of 1.
    setup.take('GET', ROWS).flush({ data: [{ id: 1 }] });
    expect([rowsShown(), service.isLoading]).toEqual([[1], false]);
    expect(service.searchResponse$.value?.pager?.total).toBe(1);
    setup.take('GET', COUNT).flush(null, { status: 500, statusText: 'Error' });
    expect(rowsShown()).toEqual([1]);
    // A count that fails is not a search that fails: the response carries no error code and keeps
    // its rows and total.
    expect(service.searchResponse$.value?.httpCode).toBeUndefined();
    expect(service.searchResponse$.value?.pager?.total).toBe(1);
  });

  it('leaves the way to the next page open when a full page can’t be counted', () => {
    vi.spyOn(console, 'error').mockImplementation(() => undefined);
    // Pairs of the total known before and the total expected. A full first page of 2 rows may have
    // more behind it, so the total becomes at least 3, one more than is shown, which keeps the
    // next page within reach. A known total of 5 is already higher and stays.
    for (const [known, expected] of [
      [0, 3],
      [5, 5],
    ]) {
      const pagination = { pageIndex: 0, pageSize: 2, recordIndex: 0, total: known ?? 0 };
      service.search({ ...grid.getState().controls, pagination });
      setup.take('GET', ROWS).flush({ data: [{ id: 1 }, { id: 2 }] });
      setup.take('GET', COUNT).flush(null, { status: 500, statusText: 'Error' });
      const pager = service.searchResponse$.value?.pager;
      expect(pager).toMatchObject({ total: expected, isUncounted: true });
    }
  });

  it('leaves out the replies to a search that another one has replaced', () => {
    search();
    // Both are taken before the second search, so that their cancelling can be seen afterwards.
    const [rows, count] = [setup.take('GET', ROWS), setup.take('GET', COUNT)];
    search();
    expect([rows.cancelled, count.cancelled]).toEqual([true, true]);
    // The count arrives before the rows this time; its 70 must survive until they come.
    setup.take('GET', COUNT).flush({ recordsFiltered: 70 });
    setup.take('GET', ROWS).flush({ data: [{ id: 2 }] });
    expect(rowsShown()).toEqual([2]);
    expect(service.searchResponse$.value?.pager?.total).toBe(70);
  });

  it('shows what is saved only after its appraisal was left for the list', () => {
    const events = TestBed.inject(AppraisalEvents);
    // NEVER as the signal to stop keeps the subscriptions alive for the whole test.
    service.subscribeToGridActions(NEVER, 'list');
    search();
    setup.take('GET', ROWS).flush({ data: [{ id: 1 }] });
    setup.take('GET', COUNT).flush({ recordsFiltered: 1 });
    // Appraisal 2 isn't among the rows shown, so its save leads to no new search.
    events.saved$.next(2);
    expect(setup.pending('GET', ROWS)).toHaveLength(0);
    // Appraisal 1 is shown, so the list is read again.
    events.saved$.next(1);
    const rows = setup.take('GET', ROWS);
    // What is being read may be older than this save.
    events.saved$.next(2);
    // While rows are being read, even the save of one that isn't shown cancels the request and
    // sends another.
    expect([rows.cancelled, setup.pending('GET', ROWS).length]).toEqual([true, 1]);
  });

  it('tells of archived appraisals, searches again and counts again', async () => {
    search();
    setup.take('GET', ROWS).flush({ data: [] });
    setup.take('GET', COUNT).flush({ recordsFiltered: 0 });
    // An empty selection comes first and the same selection is sent twice, around a single request
    // that is taken below.
    service.archiveSelectedAppraisals([]);
    service.archiveSelectedAppraisals(['17', '18']);
    service.archiveSelectedAppraisals(['17', '18']);
    const request = await vi.waitFor(() => setup.take('POST', 'reporting/appraisals/archive'));
    // Ids are strings in the selection but numbers in the request.
    expect(request.request.body).toEqual({ ids: [17, 18] });
    request.flush({ status: 0 });
    await vi.waitFor(() => expect(setup.pending('GET', ROWS)).toHaveLength(1));
    // Archiving changes how many appraisals the lists hold, so the dashboard's numbers are fetched
    // along with the rows.
    expect(setup.pending('GET', 'dashboard')).toHaveLength(1);
  });

  it('leaves in its place what was given to a colleague since the list came', async () => {
    const profile = { ...user.profile, user_role: UserRoles.BASIC_USER };
    TestBed.inject(VexaService).setUser({ ...user, profile });
    // For this role the latest state of each selected appraisal decides, not the row in the list.
    // Here 17 comes back with user_id 1 and 18 with 2, so only 17 is archived and a message tells
    // of the rest.
    vi.mocked(TestBed.inject(AppraisalApi).fetchLatest).mockImplementation((id) =>
      Promise.resolve(appraisalOf(Number(id), { user_id: id === 17 ? 1 : 2 })),
    );
    service.archiveSelectedAppraisals(['17', '18']);
    const request = await vi.waitFor(() => setup.take('POST', 'reporting/appraisals/archive'));
    expect(request.request.body).toEqual({ ids: [17] });
    expect(setup.errors).toEqual(['appraisalList.ofColleagues']);
  });

  it('exports what the list shows, with the term as it was typed', async () => {
    grid.executeSearch('50% & more');
    // The service starts to listen for confirmed exports here, so this has to come before the
    // confirmation is sent.
    service.init();
    grid.exportConfirmed$.next(grid.getState().controls);
    // The count is answered first because its number goes into the export's body as list_size.
    setup.take('GET', COUNT).flush({ recordsFiltered: 132 });
    const { body } = (await vi.waitFor(() => setup.take('POST', 'api/appraisals/export/'))).request;
    expect(body).toMatchObject({ account_id: 1, list_size: 132 });
    // The term contains % and &, which must arrive in the body as typed and not encoded as in a
    // URL.
    expect(body.list_parameters).toMatchObject({ search: '50% & more', listType: 'all' });
    // No start of a page is sent, since the export covers the whole list.
    expect(body.list_parameters).not.toHaveProperty('start');
  });

  it('offers each lead source once, by the name that the user reads', async () => {
    const choices = service.fetchSourceChoices();
    // The reply mixes a new name, a null, a number and ebay, which must end up among the choices
    // only once.
    setup.take('GET', 'api/appraisal/search/lists').flush(['Midwest Auto', null, 'ebay', 7]);
    const ids = (await choices).map(({ id }) => id);
    expect(ids).toContain('Midwest Auto');
    expect(ids.filter((id) => id === 'ebay')).toHaveLength(1);
    expect(ids).toContain('serviceLane');
    // Spellings such as 'service drive' are sent along when serviceLane is chosen, so they are no
    // choices of their own.
    for (const hidden of ['tolvan appraisal', 'service drive', 'traderrev']) {
      expect(ids).not.toContain(hidden);
    }
  });
});

/**
 * Returns a new object and leaves the given one whole, because the caller still loops over the
 * names that must be missing.
 */
function withoutAbsent(fields: Record<string, string | undefined>) {
  return Object.fromEntries(Object.entries(fields).filter(([, value]) => value !== undefined));
}
