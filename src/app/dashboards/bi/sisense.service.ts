import { Injectable, inject } from '@angular/core';
import { AuthService } from '@app/core/session/auth/auth.service';
import { logError } from '@app/core/session/http/errors';
import { sameStill } from '@app/core/utils/still';
import {
  BehaviorSubject,
  MonoTypeOperatorFunction,
  Subject,
  distinctUntilChanged,
  map,
  merge,
  skip,
  takeUntil,
} from 'rxjs';
import { DashboardPageStore } from '../dashboard-page.store';
import { BiConnectionService } from './bi-connection.service';
import { BiDashboard, BiWidget, restrictDimension } from './bi-host';
import { DashboardCalls } from './dashboard-calls';
import type {
  DashboardRecord,
  LastWidgetEdit,
  ShownDashboard,
  WidgetRecord,
} from './dashboard-records';

/**
 * Everything behind the embedded BI dashboards: their records, the widgets that can be placed on
 * them, and what the host draws. What is on the screen stands in `DashboardPageStore`.
 */
@Injectable({ providedIn: 'root' })
export class SisenseService extends DashboardCalls {
  private readonly authService = inject(AuthService);
  private readonly page = inject(DashboardPageStore);
  private readonly host = inject(BiConnectionService);

  readonly hostname = this.host.hostname;
  readonly user$ = this.authService.user$;

  private readonly dashboardList = new BehaviorSubject<readonly DashboardRecord[]>([]);
  private readonly widgetList = new BehaviorSubject<readonly WidgetRecord[]>([]);
  private readonly lastEdit = new BehaviorSubject<LastWidgetEdit>({});
  private readonly preloadedSubject = new BehaviorSubject(false);
  private readonly visitEnd = new Subject<void>();

  /** True once connected to the host, false when that failed. */
  readonly ready = this.host.ready$.pipe(this.untilVisitEnds());
  readonly dashboards$ = this.dashboardList.pipe(this.untilVisitEnds());
  readonly widgets$ = this.widgetList.pipe(this.untilVisitEnds());
  readonly lastWidgetEdited$ = this.lastEdit.pipe(this.untilVisitEnds());
  readonly preloaded$ = this.preloadedSubject.asObservable();
  readonly currentDashboardConfig$ = this.page
    .select$(({ dashboard }) => dashboard)
    .pipe(this.untilVisitEnds());
  /** Empty for the action center. Emits at each choice: the dashboard then has to be loaded. */
  readonly selectedDashboardId$ = this.page.dashboardId$.pipe(this.untilVisitEnds());
  readonly currentDealerId$ = merge(this.page.dealerId$, this.user$).pipe(
    map(() => this.currentDealerId),
    distinctUntilChanged(),
    this.untilVisitEnds(),
  );

  private catalogue: Promise<void> | null = null;
  /** Overlapping loads: only the newest may publish. */
  private listLoad = 0;

  get isSisenseEnabled(): boolean {
    return this.authService.sisenseDashboardEnabled;
  }

  get isDashboardManager(): boolean {
    return !!this.authService.user?.profile?.dashboard_manager;
  }

  get dashboards(): readonly DashboardRecord[] {
    return this.dashboardList.value;
  }

  /** Shows a change that is still to be saved. A list asked for before it doesn't count any more. */
  set dashboards(records: readonly DashboardRecord[]) {
    this.listLoad++;
    this.dashboardList.next(records);
  }

  get currentDashboardConfig(): ShownDashboard | null {
    return this.page.state.dashboard;
  }

  set currentDashboardConfig(dashboard: ShownDashboard | null) {
    this.page.setState({ dashboard });
  }

  get selectedDashboardId(): number | null {
    return this.page.state.dashboardId;
  }

  /** Setting the same id again shows the dashboard anew. */
  set selectedDashboardId(dashboardId: number | null) {
    this.page.choose({ dashboardId });
  }

  get lastWidgetEdited(): LastWidgetEdit {
    return this.lastEdit.value;
  }

  set lastWidgetEdited(edit: LastWidgetEdit) {
    this.lastEdit.next(edit);
  }

  /** The one chosen on the page, or else the user's own; null without a user. */
  get currentDealerId(): string | null {
    const own = this.authService.user?.profile?.dealer?.id;
    return this.page.state.dealer?.id ?? (own ? String(own) : null);
  }

  /** Nothing is loaded ahead once a dashboard has been on the screen. */
  get preloaded(): boolean {
    return this.preloadedSubject.value;
  }

  set preloaded(isPreloaded: boolean) {
    this.preloadedSubject.next(isPreloaded);
  }

  // A visit to the page

  /** The host's page that signs the browser in. */
  async setUpAuth(): Promise<string> {
    const url = await this.readSessionPage();
    if (!url?.startsWith(`${this.hostname}/`)) throw new Error('Not a page of the BI host');
    return url;
  }

  /** Answers as soon as the connection is under way; `ready` says how it went. */
  async setUp(): Promise<void> {
    void this.host.connect();
  }

  /** The next visit signs in and connects again. */
  tearDown(): void {
    this.host.disconnect();
  }

  /** The next visit begins with the action center of the user's own dealership. */
  reset(): void {
    this.visitEnd.next();
    this.listLoad++;
    this.catalogue = null;
    this.dashboardList.next([]);
    this.widgetList.next([]);
    this.lastEdit.next({});
    this.resetSisenseDashboards();
    this.page.reset();
  }

  // Dashboards

  async getDashboards(): Promise<void> {
    const load = ++this.listLoad;
    this.page.setState({ list: 'loading' });
    try {
      const records = await this.readDashboards();
      if (load !== this.listLoad) return;
      this.dashboardList.next(records);
      this.page.setState({ list: 'loaded' });
    } catch (error) {
      if (load === this.listLoad) this.page.setState({ list: 'failed' });
      throw error;
    }
  }

  /** Publishes the chosen dashboard, a removed one too: it can be brought back. */
  async loadSelectedDashboard(): Promise<void> {
    const id = this.selectedDashboardId;
    if (!id) return;
    const isSameChoice = sameStill(() => this.page.state.choiceNumber);
    // While a call hangs, browsers hold back the next one to the same address.
    const nextChoice$ = this.page.dashboardId$.pipe(skip(1));
    try {
      const [record, configs] = await Promise.all([
        this.readDashboard(id, nextChoice$),
        this.readWidgetConfigs(id, nextChoice$),
      ]);
      if (isSameChoice()) this.currentDashboardConfig = { ...record, configs };
    } catch (error) {
      if (!isSameChoice()) return;
      logError(error);
      this.page.setState({ hasFailed: true });
    }
  }

  // The catalogue of widgets

  getDashboardWidgets(): Promise<void> {
    const loading = this.readWidgets().then((widgets) => {
      if (this.catalogue === loading) this.widgetList.next(widgets);
    });
    this.catalogue = loading;
    loading.catch(() => {
      if (this.catalogue === loading) this.catalogue = null;
    });
    return loading;
  }

  /** Asks again when the last load failed. */
  whenWidgetsAreThere(): Promise<void> {
    return this.catalogue ?? this.getDashboardWidgets();
  }

  /** Waits for the catalogue. */
  async getWidget(id: number): Promise<WidgetRecord> {
    await this.whenWidgetsAreThere();
    const widget = this.widgetList.value.find((record) => record.id === id);
    if (!widget) throw new Error(`There is no widget ${id}`);
    return widget;
  }

  getSetOfCurrentlyConfiguredWidgets(): Set<number> {
    return new Set(this.currentDashboardConfig?.configs.map(({ widget }) => widget));
  }

  filterNotCurrentlyConfiguredWidgets(): WidgetRecord[] {
    const placed = this.getSetOfCurrentlyConfiguredWidgets();
    return this.widgetList.value.filter(({ id }) => !placed.has(id));
  }

  filterCurrentlyConfiguredWidgets(): WidgetRecord[] {
    const placed = this.getSetOfCurrentlyConfiguredWidgets();
    return this.widgetList.value.filter(({ id }) => placed.has(id));
  }

  // What the host draws

  async getSisenseDashboard(id: string): Promise<BiDashboard> {
    return this.host.getDashboard(id, this.currentDealerId ?? '');
  }

  setUpDashboardParams(
    dimension: string,
    members: readonly string[],
    dashboard: BiDashboard,
  ): void {
    restrictDimension(dimension, members, dashboard);
  }

  resetSisenseDashboards(): void {
    this.host.forgetDashboards();
  }

  /** Undefined for a picture. */
  async setUpWidget(widget: WidgetRecord): Promise<BiWidget | undefined> {
    const { sisense_id: id, sisense_dashboard_id: dashboardId } = widget;
    if (!id || !dashboardId) return undefined;
    const found = (await this.getSisenseDashboard(dashboardId)).widgets.get(id);
    if (!found) throw new Error(`The BI host has no widget ${id}`);
    return found;
  }

  getSisenseWidget(widget: WidgetRecord): Promise<BiWidget | undefined> {
    return this.setUpWidget(widget);
  }

  private untilVisitEnds<T>(): MonoTypeOperatorFunction<T> {
    return (source) => source.pipe(takeUntil(this.visitEnd));
  }
}
