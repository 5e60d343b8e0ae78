/*
 * Drives ServerPagedReport with a fake back end whose replies are sent by hand, so a test decides
 * when a page arrives or fails. setUp records the requests in order; answer replies to the latest
 * one, and pages lists the page numbers asked for. The cases cover scrolling, a new sort and
 * failed requests.
 */
import { Subject } from 'rxjs';
import type { ReportParams, ReportReply } from './report-records';
import type { ReportRow } from './report-rows';
import { ServerPagedReport } from './server-paged-report';

function setUp(recordsFiltered: number) {
  const requests: { params: ReportParams; reply: Subject<ReportReply<ReportRow>> }[] = [];
  const report = new ServerPagedReport(
    (params) => {
      const reply = new Subject<ReportReply<ReportRow>>();
      requests.push({ params, reply });
      return reply;
    },
    'testReport',
    'updated',
  );
  const answer = (fields = {}) => {
    const request = requests.at(-1);
    // Row ids equal their place in the whole list. With 120 records, page 2 starts at 100 and
    // holds min(50, 120 - 100) = 20 rows; past the end the length stays at 0.
    const first = (request?.params.page ?? 0) * 50;
    const length = Math.max(0, Math.min(50, recordsFiltered - first));
    const data = Array.from({ length }, (_, index) => ({ id: first + index }));
    request?.reply.next({ data, recordsFiltered, ...fields });
  };
  const pages = () => requests.map(({ params }) => params.page);
  return { report, requests, answer, pages };
}

describe('ServerPagedReport', () => {
  it('loads as far as the user has scrolled, in order and never beyond the end', () => {
    const { report, answer, pages } = setUp(120);
    // No total is known yet, so the last page works out as -1 and nothing is requested.
    report.fetchPage({ first: 30, last: 45 }, { offset: 2 });
    report.getServerData();
    answer({ total: [{ won: 3 }] });
    expect(report.extras()).toEqual({ total: [{ won: 3 }] });
    report.fetchPage({ first: 0, last: 60 }, { offset: 0 });
    expect(pages()).toEqual([0]);

    // The End key.
    report.fetchPage({ first: 105, last: 120 }, { offset: 7 });
    // The second call finds page 1 under way and sends nothing. Its reply then starts page 2, as
    // the wanted page is min(floor(120 / 50) + 1, 2) = 2.
    report.fetchPage({ first: 105, last: 120 }, { offset: 7 });
    expect(pages()).toEqual([0, 1]);
    answer();
    answer();
    expect(pages()).toEqual([0, 1, 2]);
    expect(report.getRows().map(({ id }) => id)).toEqual(Array.from({ length: 120 }, (_, i) => i));
  });

  it('drops what was asked for before a new sort', () => {
    const { report, requests, answer } = setUp(200);
    report.getServerData();
    answer();
    report.fetchPage({ first: 30, last: 45 }, { offset: 2 });
    report.sortBy({ sort_col: 'make', sort_dir: 0 });
    expect(requests.at(-1)?.params).toMatchObject({ sort_col: 'make', sort_dir: 0, page: 0 });
    // This late reply to page 1 must not reach the rows: the sort has unsubscribed from it.
    requests[1]?.reply.next({ data: [{ id: 99 }], recordsFiltered: 200 });
    expect(report.getRows()).toEqual([]);
    answer();
    expect(report.getRows()).toHaveLength(50);
  });

  it('asks again for a page that failed', () => {
    const { report, requests, pages } = setUp(200);
    report.getServerData();
    requests[0]?.reply.error(new Error('down'));
    expect([report.isLoading(), report.didFail()]).toEqual([false, true]);
    report.getServerData();
    requests[1]?.reply.next({ data: [], recordsFiltered: 200 });
    report.fetchPage({ first: 30, last: 45 }, { offset: 2 });
    requests[2]?.reply.error(new Error('down'));
    expect(report.didPageFail()).toBe(true);
    // The failure left params.page at 0, so page 1 is requested again.
    report.fetchNextPage();
    expect(report.didPageFail()).toBe(false);
    expect(pages()).toEqual([0, 0, 1, 1]);
  });
});
