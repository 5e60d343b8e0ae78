/*
 * Offers the back end's dashboard endpoints as promises, for a subclass to build on. Reads share
 * one private method that can be ended early by an observable, while writes go straight to
 * VexaApiService. Widget configurations are put into a uniform shape and order as they are read,
 * so callers needn't handle missing widths or sort them. Failures reject the promise, except in
 * the one method meant for the preloader.
 */
import { inject } from '@angular/core';
import { logError } from '@app/core/session/http/errors';
import { VexaApiService } from '@app/core/session/vexa/vexa-api.service';
import { NEVER, Observable, firstValueFrom, takeUntil } from 'rxjs';
import type { DashboardRecord, WidgetConfig, WidgetRecord } from './dashboard-records';

const DASHBOARDS = 'api/dashboard/dashboards/';
const CONFIGS = 'api/dashboard/configs/';
const WIDGETS = 'api/dashboard/widgets/';

/**
 * New positions by dashboard id, so that a reordering takes one call rather than one for each
 * dashboard.
 */
type Positions = readonly { readonly id: number; readonly position: number }[];

/** The calls to the back end that keeps dashboards and the widgets on them. */
export abstract class DashboardCalls {
  private readonly vexa = inject(VexaApiService);

  /** The BI host's page that signs the browser in. */
  protected async readSessionPage(): Promise<string> {
    return (await this.get<{ url: string }>('api/dashboard/session/')).url;
  }

  readDashboards(): Promise<DashboardRecord[]> {
    return this.get(DASHBOARDS);
  }

  readDashboard(id: number, until$?: Observable<unknown>): Promise<DashboardRecord> {
    return this.get(`${DASHBOARDS}${id}/`, {}, until$);
  }

  protected readWidgets(): Promise<WidgetRecord[]> {
    return this.get(WIDGETS);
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

  // Widgets on a dashboard

  /** For the preloader: a dashboard that can't be read has no widgets. */
  async getDashboardWidgetConfig(dashboardId: number): Promise<WidgetConfig[]> {
    try {
      // The await matters: if the promise were returned as it is, a rejection would bypass the
      // catch and reach the caller.
      return await this.readWidgetConfigs(dashboardId);
    } catch (error) {
      // The error goes no further than the log, so a caller can't tell a failed read from an empty
      // dashboard.
      logError(error);
      return [];
    }
  }

  /** For all who must not take a failure for an empty dashboard. */
  async readWidgetConfigs(
    dashboardId: number,
    until$?: Observable<unknown>,
  ): Promise<WidgetConfig[]> {
    const queryParams = { dashboard_id: dashboardId, status: 1, widget__status: 1 };
    const reply = await this.get<WidgetConfig[]>(CONFIGS, queryParams, until$);
    // A reply that isn't a list, such as null, counts as no widgets. A failed call has already
    // thrown by now.
    if (!Array.isArray(reply)) return [];
    // A colspan of 0, null or undefined becomes 1, and rowspan is 1 whatever was sent. The sort
    // works on the new array from map, so the reply keeps its order: positions 5, 1, 3 come out as
    // 1, 3, 5.
    return reply
      .map((config) => ({ ...config, colspan: config.colspan || 1, rowspan: 1 as const }))
      .sort((a, b) => a.position - b.position);
  }

  createDashboardWidgetConfig(body: Partial<WidgetConfig>): Promise<WidgetConfig> {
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

  private get<T>(
    endpoint: string,
    queryParams: Record<string, number> = {},
    until$: Observable<unknown> = NEVER,
  ): Promise<T> {
    // If until$ emits before the reply, the stream ends without a value and firstValueFrom rejects
    // with an EmptyError. Callers that pass until$ must therefore expect a rejection when they
    // cancel. The default NEVER doesn't emit, so such a read runs until it is answered or fails.
    return firstValueFrom(this.vexa.getJson<T>({ endpoint, queryParams }).pipe(takeUntil(until$)));
  }
}
