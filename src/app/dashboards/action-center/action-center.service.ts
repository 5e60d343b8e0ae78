/*
 * Loads to-do counts and charts for the chosen dealership and publishes them through subjects.
 * Requests take the dealership from the page store when they are built. To-dos and charts have one
 * subscription each, which a new load cancels before it starts. A change of dealership or the end
 * of the user scope cancels both and empties the state, but loads nothing: whoever shows the data
 * has to ask again.
 */
import { Injectable, inject } from '@angular/core';
import { describeFailure } from '@app/core/session/http/errors';
import { TolvanService } from '@app/core/session/tolvan/tolvan.service';
import { UserScope } from '@app/core/state/user-scope';
import { TranslationService } from '@app/core/translation/translation.service';
import { BehaviorSubject, Observable, Subscription, catchError, map, merge, of, skip } from 'rxjs';
import { DashboardPageStore } from '../dashboard-page.store';
import {
  ActionCenterChart,
  ActionCenterChartId,
  ActionCenterChartOrder,
  ActionCenterEntry,
  AvailableCharts,
} from './data/action-center-chart';
import {
  FunnelReply,
  ScansReply,
  formatColumnChartInstance,
  formatDoubleBarChartInstance,
  formatTable,
} from './data/chart-builders';
import { ActionCenterChartTemplates } from './data/chart-definitions';
import { TodoCounts, TodoListState, TodoListStatus, toTodoListState } from './data/todo-groups';

const FUNNEL = 'quorprice/chart/funnel';
const CHART = 'quorprice/chart';
const Id = ActionCenterChartId;

/** The dealership's open work and its figures of the last 30 days. */
@Injectable({ providedIn: 'root' })
export class ActionCenterService {
  private readonly tolvan = inject(TolvanService);
  private readonly translation = inject(TranslationService);
  private readonly page = inject(DashboardPageStore);

  readonly todos$ = new BehaviorSubject<TodoListState>({ status: TodoListStatus.NOT_RETRIEVED });
  readonly currentDealerId$ = this.page.dealerId$;
  readonly isLoading$ = new BehaviorSubject(false);
  readonly availableCharts$ = new BehaviorSubject<AvailableCharts>({});
  /**
   * An id without an entry adds an empty list, which `flatMap` dissolves, so charts still on their
   * way leave no gap.
   */
  readonly chartList$: Observable<ActionCenterEntry[]> = this.availableCharts$.pipe(
    map((charts) => ActionCenterChartOrder.flatMap((id) => charts[id] ?? [])),
  );

  /**
   * Functions, not finished requests: a chart is asked for only when its id is in the order, and
   * with the dealership of that moment.
   */
  private readonly chartCalls: Record<ActionCenterChartId, () => Observable<ActionCenterChart>> = {
    [Id.LEADS]: () => this.getLeadsChart(),
    [Id.APPRAISALS]: () => this.getAppraisalsChart(),
    [Id.SCANS]: () => this.getScansChart(),
    [Id.ACQUISITION_WIN_RATE]: () => this.getAppraisalsBySourceTable(),
    [Id.OBD_UTILIZATION]: () => this.getObdScansBySourceTable(),
    [Id.APPRAISER_EFFICIENCY]: () => this.getAppraisalsBySalesPersonTable(),
  };

  /**
   * Already closed, so the first load can unsubscribe without asking whether there was one before.
   */
  private todoLoad = Subscription.EMPTY;
  private chartLoad = Subscription.EMPTY;

  /**
   * The first dealership id to come through is skipped; each later one resets the state.
   */
  constructor() {
    inject(UserScope).onEnd(() => this.reset());
    // Nothing stands under the name of a dealership that it doesn't belong to.
    this.currentDealerId$.pipe(skip(1)).subscribe(() => this.reset());
  }

  /** The next loads use it; null for the user's own dealership. */
  get currentDealerId(): string | null {
    return this.page.state.dealer?.id ?? null;
  }

  fetchTodoList(): void {
    this.todoLoad.unsubscribe();
    // Only a failure is cleared ahead of the reply. Counts that loaded well stay on show until the
    // new ones replace them.
    if (this.todos$.value.hasFailed) this.todos$.next({ status: TodoListStatus.NOT_RETRIEVED });
    this.todoLoad = this.getTodoList().subscribe({
      next: (counts) => this.todos$.next(toTodoListState(counts ?? {})),
      error: (error) => {
        console.error('Error getting todo list', describeFailure(error));
        // With empty counts the status alone would read as a day without work, so the flag has to
        // go along with it.
        this.todos$.next({ ...toTodoListState({}), hasFailed: true });
      },
    });
  }

  /** Those that are shown, each as it comes. Nothing of an earlier load gets in between. */
  getCharts(): void {
    this.chartLoad.unsubscribe();
    this.isLoading$.next(true);
    // Emptied before the calls are subscribed to; done afterwards, it would wipe out a reply that
    // came at once.
    this.availableCharts$.next({});
    const charts = ActionCenterChartOrder.map((id) => this.chart(id, this.chartCalls[id]()));
    // No error handler is given, since each chart turns its own failure into an entry. The merge
    // completes after the last chart, failed ones included, and that ends the loading.
    this.chartLoad = merge(...charts).subscribe({
      // Each entry holds a single id, so spreading it over the current record leaves the charts
      // that came earlier in place. The new object is what makes `chartList$` emit again.
      next: (entry) => this.availableCharts$.next({ ...this.availableCharts$.value, ...entry }),
      complete: () => this.isLoading$.next(false),
    });
  }

  getTodoList(): Observable<TodoCounts | null> {
    return this.get('quorprice/todolist/all');
  }

  getLeadsChart(): Observable<ActionCenterChart> {
    return this.get<FunnelReply>(`${FUNNEL}/lead`).pipe(
      map((reply) => formatColumnChartInstance(Id.LEADS, reply, this.translate)),
    );
  }

  getAppraisalsChart(): Observable<ActionCenterChart> {
    return this.get<FunnelReply>(`${FUNNEL}/appraisal`).pipe(
      map((reply) => formatColumnChartInstance(Id.APPRAISALS, reply, this.translate)),
    );
  }

  getScansChart(): Observable<ActionCenterChart> {
    return this.get<ScansReply>(`${FUNNEL}/obd`).pipe(
      map((reply) => formatDoubleBarChartInstance(reply, this.translate)),
    );
  }

  getAppraisalsBySourceTable(): Observable<ActionCenterChart> {
    return this.get(`${CHART}/appraisals/bysource`).pipe(
      map((rows) => formatTable(Id.ACQUISITION_WIN_RATE, rows)),
    );
  }

  getObdScansBySourceTable(): Observable<ActionCenterChart> {
    return this.get(`${CHART}/obdscans/bysource`).pipe(
      map((rows) => formatTable(Id.OBD_UTILIZATION, rows)),
    );
  }

  getAppraisalsBySalesPersonTable(): Observable<ActionCenterChart> {
    return this.get(`${CHART}/appraisals/bysalesperson`).pipe(
      map((rows) => formatTable(Id.APPRAISER_EFFICIENCY, rows)),
    );
  }

  createDealerIdParam(): { dealerIds?: string } {
    // Without a chosen dealership the parameter is left out altogether, not sent as null.
    return this.currentDealerId ? { dealerIds: this.currentDealerId } : {};
  }

  /**
   * An arrow field, because the chart builders receive it as a bare function; a method would lose
   * its `this` there.
   */
  private readonly translate = (key: string) => this.translation.translate(key);

  private get<T>(path: string): Observable<T> {
    return this.tolvan.getRequest<T>(path, this.createDealerIdParam());
  }

  /** A chart that fails says so in its place and leaves the others alone. */
  private chart(
    id: ActionCenterChartId,
    model: Observable<ActionCenterChart>,
  ): Observable<AvailableCharts> {
    return model.pipe(
      catchError((error) => {
        console.error(`Error getting the chart "${id}"`, describeFailure(error));
        const chart = this.translate(ActionCenterChartTemplates[id].title);
        // The replacement still passes through the `map` below, so it lands under the chart's own
        // id, and then completes like a normal reply.
        return of({ error: true as const, chart });
      }),
      map((entry) => ({ [id]: entry })),
    );
  }

  private reset(): void {
    // Cancelling comes first, so that no late reply writes the former dealership's data back into
    // the cleared state.
    this.todoLoad.unsubscribe();
    this.chartLoad.unsubscribe();
    this.todos$.next({ status: TodoListStatus.NOT_RETRIEVED });
    this.availableCharts$.next({});
    // Has to be set here, as unsubscribing doesn't run the `complete` handler that otherwise ends
    // the loading.
    this.isLoading$.next(false);
  }
}
