/*
 * Drives the service with a back end worked by hand: each request is recorded with its path, its
 * parameters and a Subject for its reply. The tests thus decide when an answer comes, in what
 * order, and whether it fails, which is how late replies and partial failures are brought about.
 */
import { TestBed } from '@angular/core/testing';
import { TolvanService } from '@app/core/session/tolvan/tolvan.service';
import { TranslationService } from '@app/core/translation/translation.service';
import { Subject } from 'rxjs';
import { beforeEach, describe, expect, it, vi } from 'vitest';
import { DashboardPageStore } from '../dashboard-page.store';
import { ActionCenterService } from './action-center.service';
import type { ActionCenterEntry } from './data/action-center-chart';

describe('ActionCenterService', () => {
  let asked: { path: string; params: object; reply: Subject<unknown> }[];
  let service: ActionCenterService;

  beforeEach(() => {
    asked = [];
    const getRequest = (path: string, params: object) => {
      const reply = new Subject<unknown>();
      asked.push({ path, params, reply });
      return reply;
    };
    TestBed.configureTestingModule({
      providers: [
        { provide: TolvanService, useValue: { getRequest } },
        { provide: TranslationService, useValue: { translate: (key: string) => key } },
      ],
    });
    service = TestBed.inject(ActionCenterService);
    vi.spyOn(console, 'error').mockImplementation(() => undefined);
  });

  const answer = (path: string, value: unknown) => {
    // Takes the latest request, since the same path may have been asked before. Without a match
    // the destructuring throws and the test fails.
    const { reply } = asked.filter((request) => request.path.includes(path)).at(-1)!;
    reply.next(value);
    reply.complete();
  };
  // Funnel paths get an object with series and figures, the others a list of rows, as the chart
  // builders expect.
  const answerAll = (requests = [...asked]) =>
    requests.forEach(({ path, reply }) => {
      reply.next(path.includes('funnel') ? { series: {}, kpis: {} } : [{ type: path }]);
      reply.complete();
    });
  // The list derives from a BehaviorSubject, so it arrives during `subscribe` and the subscription
  // can end at once.
  const shown = () => {
    let list: ActionCenterEntry[] = [];
    service.chartList$.subscribe((value) => (list = value)).unsubscribe();
    return list;
  };

  // A count of 0 shows its item but isn't work to do, null or a missing count hides it, and an
  // unknown name is ignored.
  it.each([
    [{}, 'TODOS_NOT_PRESENT', []],
    [{ pending: 0, open: null }, 'TODOS_NOT_PRESENT', ['pending']],
    [{ pending: 0, open: 3, unknown: 9 }, 'TODOS_PRESENT', ['pending', 'open']],
  ])('reads the to-dos %j', (counts, status, visible) => {
    service.fetchTodoList();
    answer('todolist', counts);
    const { todoList = [], ...state } = service.todos$.value;
    expect(state).toEqual({ status });
    const items = todoList.flatMap((group) => group.items);
    expect(items.filter((item) => item.isVisible).map(({ name }) => name)).toEqual(visible);
  });

  it('does not take a failed request for a day without work', () => {
    service.fetchTodoList();
    asked[0]?.reply.error(new Error('down'));
    expect(service.todos$.value).toMatchObject({ hasFailed: true });
    // The second load is left unanswered: the failure has to go when the request starts, not when
    // its reply comes.
    service.fetchTodoList();
    expect(service.todos$.value).toEqual({ status: 'NOT_RETRIEVED' });
  });

  it('shows nothing of the dealership chosen before', () => {
    service.fetchTodoList();
    answer('todolist', { open: 3 });
    service.getCharts();
    // Empties the record but keeps the old requests, so that they can be answered after the
    // dealership has changed.
    const former = asked.splice(0);
    TestBed.inject(DashboardPageStore).choose({ dealer: { id: '103', label: 'Trucks' } });
    expect(service.todos$.value).toEqual({ status: 'NOT_RETRIEVED' });
    service.getCharts();
    expect(asked.every(({ params }) => 'dealerIds' in params)).toBe(true);

    // These answers reach nobody, as the change has cancelled their subscriptions. Loading
    // therefore goes on until the new requests are answered.
    answerAll(former);
    expect(service.isLoading$.value).toBe(true);
    expect(shown()).toEqual([]);
    answerAll();
    expect(service.isLoading$.value).toBe(false);
    expect(shown()).toHaveLength(3);
  });

  it('puts a line in the place of a chart that failed', () => {
    service.getCharts();
    const failed = asked.findIndex(({ path }) => path.includes('obdscans'));
    asked.splice(failed, 1)[0]?.reply.error(new Error('down'));
    answerAll();
    expect(service.isLoading$.value).toBe(false);
    expect(shown()[1]).toEqual({ error: true, chart: 'actionCenter.charts.obdUtilization.title' });
  });
});
