import { ErrorHandler, Injectable, inject } from '@angular/core';
import { environment } from '@app/core/platform/environment';
import { AuthService } from '@app/core/session/auth/auth.service';
import { logError } from '@app/core/session/http/errors';
import { VexaApiService } from '@app/core/session/vexa/vexa-api.service';
import {
  BehaviorSubject,
  Observable,
  ReplaySubject,
  distinctUntilChanged,
  firstValueFrom,
  map,
} from 'rxjs';
import {
  BiApplication,
  BiDashboard,
  BiWidget,
  connectToBiHost,
  restrictDimension,
} from './bi-host';
import type {
  DashboardRecord,
  LastWidgetEdit,
  ShownDashboard,
  WidgetConfig,
  WidgetRecord,
} from './dashboard-records';

const DEALER_DIMENSION = '[dealer.dealer_id]';
const DASHBOARDS = 'api/dashboard/dashboards/';
const CONFIGS = 'api/dashboard/configs/';
const WIDGETS = 'api/dashboard/widgets/';

type Positions = readonly { readonly id: number; readonly position: number }[];

/**
 * Everything behind the embedded BI dashboards: their records, the one on the screen, the connection
 * to the host that draws them, and the dealership whose figures they show.
 *
 * `reset` replaces the streams: read them when subscribing, don't keep them.
 */
@Injectable({ providedIn: 'root' })
export class SisenseService {
  readonly hostname = environment.biHost;

  private readonly authService = inject(AuthService);
  private readonly vexa = inject(VexaApiService);
  private readonly errorHandler = inject(ErrorHandler);

  readonly user$ = this.authService.user$;

  private streams = this.createStreams();
  private readonly preloadedSubject = new BehaviorSubject(false);
  readonly preloaded$ = this.preloadedSubject.asObservable();

  private api: BiApplication | null = null;
  private readonly sisenseDashboards = new Map<string, Promise<BiDashboard>>();
  private catalogue: Promise<readonly WidgetRecord[]> | null = null;
  /** Overlapping loads: only the newest may publish. */
  private listLoad = 0;
  private shownLoad = 0;

  constructor() {
    // After a switch the former dealership's figures must not come back.
    this.user$
      .pipe(
        map(() => this.ownDealerId()),
        distinctUntilChanged(),
      )
      .subscribe((dealerId) => {
        this.resetSisenseDashboards();
        this.currentDealerId = dealerId;
      });
  }

  get isSisenseEnabled(): boolean {
    return this.authService.sisenseDashboardEnabled;
  }

  get isDashboardManager(): boolean {
    return !!this.authService.user?.profile?.dashboard_manager;
  }

  // State

  /** True once connected to the host, false when that failed. */
  get ready(): Observable<boolean> {
    return this.streams.ready;
  }

  get dashboards$(): Observable<readonly DashboardRecord[]> {
    return this.streams.dashboards;
  }

  get dashboards(): readonly DashboardRecord[] {
    return this.streams.dashboards.value;
  }

  get widgets$(): Observable<readonly WidgetRecord[]> {
    return this.streams.widgets;
  }

  get currentDashboardConfig$(): Observable<ShownDashboard | null> {
    return this.streams.shown;
  }

  get currentDashboardConfig(): ShownDashboard | null {
    return this.streams.shown.value;
  }

  set currentDashboardConfig(dashboard: ShownDashboard | null) {
    this.streams.shown.next(dashboard);
  }

  /** Empty for the action center. Setting the same id again shows the dashboard anew. */
  get selectedDashboardId$(): Observable<number | null> {
    return this.streams.selectedId;
  }

  get selectedDashboardId(): number | null {
    return this.streams.selectedId.value;
  }

  set selectedDashboardId(id: number | null) {
    this.streams.selectedId.next(id);
  }

  get lastWidgetEdited$(): Observable<LastWidgetEdit> {
    return this.streams.lastEdit;
  }

  get lastWidgetEdited(): LastWidgetEdit {
    return this.streams.lastEdit.value;
  }

  set lastWidgetEdited(edit: LastWidgetEdit) {
    this.streams.lastEdit.next(edit);
  }

  get currentDealerId$(): Observable<string | null> {
    return this.streams.dealerId;
  }

  /** Null for the user's own dealership. */
  get currentDealerId(): string | null {
    return this.streams.dealerId.value;
  }

  set currentDealerId(id: string | null) {
    this.streams.dealerId.next(id);
  }

  /** Nothing is loaded ahead once a dashboard has been on the screen. */
  get preloaded(): boolean {
    return this.preloadedSubject.value;
  }

  set preloaded(isPreloaded: boolean) {
    this.preloadedSubject.next(isPreloaded);
  }

  // The connection

  /** The host's page that signs the browser in. */
  async setUpAuth(): Promise<string> {
    const { url } = await firstValueFrom(
      this.vexa.getJson<{ url: string }>({ endpoint: 'api/dashboard/session/' }),
    );
    if (!url?.startsWith(`${this.hostname}/`)) throw new Error('Not a page of the BI host');
    return url;
  }

  /** Answers as soon as the connection is under way; `ready` says how it went. */
  async setUp(): Promise<void> {
    const { streams } = this;
    connectToBiHost(this.hostname).then(
      (api) => {
        if (streams !== this.streams) return;
        this.api = api;
        streams.ready.next(true);
      },
      (error) => {
        if (streams !== this.streams) return;
        streams.ready.next(false);
        this.errorHandler.handleError(error);
      },
    );
  }

  /** The next visit signs in and connects again. */
  tearDown(): void {
    this.api = null;
  }

  reset(): void {
    for (const stream of Object.values(this.streams)) stream.complete();
    this.resetSisenseDashboards();
    this.catalogue = null;
    this.streams = this.createStreams();
  }

  // Dashboards

  async getDashboards(): Promise<void> {
    const load = ++this.listLoad;
    const { dashboards } = this.streams;
    const records = await firstValueFrom(
      this.vexa.getJson<DashboardRecord[]>({ endpoint: DASHBOARDS }),
    );
    if (load === this.listLoad) dashboards.next(records);
  }

  createDashboard(fields: { title: string; position: number }): Promise<DashboardRecord> {
    return firstValueFrom(this.vexa.postJson({ endpoint: DASHBOARDS, body: fields }));
  }

  updateDashboard(id: number, body: Partial<DashboardRecord>): Promise<DashboardRecord> {
    return firstValueFrom(this.vexa.patchJson({ endpoint: `${DASHBOARDS}${id}/`, body }));
  }

  updateDashboardBulk(body: Positions): Promise<unknown> {
    return firstValueFrom(this.vexa.patchJson({ endpoint: `${DASHBOARDS}bulk/`, body }));
  }

  /** Publishes the chosen dashboard, a removed one too: it can be brought back. */
  async loadSelectedDashboard(): Promise<void> {
    const id = this.selectedDashboardId;
    if (!id) return;
    const load = ++this.shownLoad;
    const { streams } = this;
    const [record, configs] = await Promise.all([
      firstValueFrom(this.vexa.getJson<DashboardRecord>({ endpoint: `${DASHBOARDS}${id}/` })),
      this.getDashboardWidgetConfig(id),
    ]);
    if (load !== this.shownLoad || streams.selectedId.value !== id) return;
    streams.shown.next({ ...record, configs });
  }

  // Widgets on a dashboard

  /** For the screen: a dashboard that can't be read has no widgets. */
  async getDashboardWidgetConfig(dashboardId: number): Promise<WidgetConfig[]> {
    try {
      return await this.readWidgetConfigs(dashboardId);
    } catch (error) {
      logError(error);
      return [];
    }
  }

  /** For copies and changes, which must not take a failure for an empty dashboard. */
  async readWidgetConfigs(dashboardId: number): Promise<WidgetConfig[]> {
    const queryParams = { dashboard_id: dashboardId, status: 1, widget__status: 1 };
    const reply = await firstValueFrom(
      this.vexa.getJson<WidgetConfig[]>({ endpoint: CONFIGS, queryParams }),
    );
    if (!Array.isArray(reply)) return [];
    return reply
      .map((config) => ({ ...config, colspan: config.colspan || 1, rowspan: 1 as const }))
      .sort((a, b) => a.position - b.position);
  }

  createDashboardWidgetConfig(body: Partial<WidgetConfig>): Promise<unknown> {
    return firstValueFrom(this.vexa.postJson({ endpoint: CONFIGS, body }));
  }

  createDashboardWidgetConfigBulk(body: readonly Partial<WidgetConfig>[]): Promise<unknown> {
    return firstValueFrom(this.vexa.postJson({ endpoint: `${CONFIGS}bulk/`, body }));
  }

  updateDashboardWidgetConfig(id: number, body: Partial<WidgetConfig>): Promise<unknown> {
    return firstValueFrom(this.vexa.patchJson({ endpoint: `${CONFIGS}${id}/`, body }));
  }

  updateDashboardWidgetConfigBulk(body: readonly Partial<WidgetConfig>[]): Promise<unknown> {
    return firstValueFrom(this.vexa.patchJson({ endpoint: `${CONFIGS}bulk/`, body }));
  }

  // The catalogue of widgets

  async getDashboardWidgets(): Promise<void> {
    const { widgets } = this.streams;
    const loading = firstValueFrom(this.vexa.getJson<WidgetRecord[]>({ endpoint: WIDGETS }));
    this.catalogue = loading;
    try {
      widgets.next(await loading);
    } catch (error) {
      // The next widget asks again.
      if (this.catalogue === loading) this.catalogue = null;
      throw error;
    }
  }

  /** Waits for the catalogue. */
  async getWidget(id: number): Promise<WidgetRecord> {
    if (!this.catalogue) void this.getDashboardWidgets().catch(logError);
    const widget = (await this.catalogue)?.find((record) => record.id === id);
    if (!widget) throw new Error(`There is no widget ${id}`);
    return widget;
  }

  getSetOfCurrentlyConfiguredWidgets(): Set<number> {
    return new Set(this.currentDashboardConfig?.configs.map(({ widget }) => widget));
  }

  filterNotCurrentlyConfiguredWidgets(): WidgetRecord[] {
    const placed = this.getSetOfCurrentlyConfiguredWidgets();
    return this.streams.widgets.value.filter(({ id }) => !placed.has(id));
  }

  filterCurrentlyConfiguredWidgets(): WidgetRecord[] {
    const placed = this.getSetOfCurrentlyConfiguredWidgets();
    return this.streams.widgets.value.filter(({ id }) => placed.has(id));
  }

  // What the host draws

  /** Each is loaded once and handed out only with the dealership's filter on it. */
  getSisenseDashboard(id: string): Promise<BiDashboard> {
    const known = this.sisenseDashboards.get(id);
    if (known) return known;
    const loading = this.loadSisenseDashboard(id);
    this.sisenseDashboards.set(id, loading);
    loading.catch(() => {
      if (this.sisenseDashboards.get(id) === loading) this.sisenseDashboards.delete(id);
    });
    return loading;
  }

  setUpDashboardParams(
    dimension: string,
    members: readonly string[],
    dashboard: BiDashboard,
  ): void {
    restrictDimension(dimension, members, dashboard);
  }

  resetSisenseDashboards(): void {
    this.sisenseDashboards.clear();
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

  private async loadSisenseDashboard(id: string): Promise<BiDashboard> {
    const isConnected = await firstValueFrom(this.ready);
    if (!isConnected || !this.api) throw new Error('Not connected to the BI host');
    const dashboard = await this.api.dashboards.load(id);
    const dealerId = this.currentDealerId || this.ownDealerId();
    // Without a member the host would show the figures of every dealership.
    if (!dealerId) throw new Error('No dealership to show');
    this.setUpDashboardParams(DEALER_DIMENSION, [dealerId], dashboard);
    return dashboard;
  }

  private ownDealerId(): string | null {
    const id = this.authService.user?.profile?.dealer?.id;
    return id ? String(id) : null;
  }

  private createStreams() {
    return {
      ready: new ReplaySubject<boolean>(1),
      dashboards: new BehaviorSubject<readonly DashboardRecord[]>([]),
      shown: new BehaviorSubject<ShownDashboard | null>(null),
      selectedId: new BehaviorSubject<number | null>(null),
      widgets: new BehaviorSubject<readonly WidgetRecord[]>([]),
      lastEdit: new BehaviorSubject<LastWidgetEdit>({}),
      dealerId: new BehaviorSubject<string | null>(this.ownDealerId()),
    };
  }
}
