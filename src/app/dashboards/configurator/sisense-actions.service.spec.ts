import { HttpErrorResponse } from '@angular/common/http';
import { TestBed } from '@angular/core/testing';
import { NotificationService } from '@app/ui/notifications/notification.service';
import { beforeEach, describe, expect, it, vi } from 'vitest';
import type { DashboardRecord, ShownDashboard } from '../bi/dashboard-records';
import { SisenseService } from '../bi/sisense.service';
import { SisenseActionsService } from './sisense-actions.service';

const dashboard = (id: number, is_template = false): DashboardRecord => ({
  id,
  title: `No. ${id}`,
  position: id,
  status: 1,
  is_template,
});
const shown = (id: number): ShownDashboard => ({ ...dashboard(id), configs: [] });

describe('SisenseActionsService', () => {
  const sisense = {
    dashboards: [dashboard(1, true), dashboard(2), dashboard(3)],
    currentDashboardConfig: shown(1),
    selectedDashboardId: 1 as number | null,
    isDashboardManager: true,
    getDashboards: vi.fn(async () => undefined),
    createDashboard: vi.fn(async () => dashboard(4)),
    updateDashboard: vi.fn(async (id: number, changes: object) => ({
      ...dashboard(id),
      ...changes,
    })),
    updateDashboardBulk: vi.fn(async () => undefined),
    readWidgetConfigs: vi.fn(async (): Promise<unknown[]> => []),
    createDashboardWidgetConfigBulk: vi.fn(async () => undefined),
    createDashboardWidgetConfig: vi.fn(async () => undefined),
    getSetOfCurrentlyConfiguredWidgets: () => new Set<number>(),
  };
  const toasts = { showSuccess: vi.fn(), showError: vi.fn() };
  let actions: SisenseActionsService;

  beforeEach(() => {
    vi.clearAllMocks();
    vi.spyOn(console, 'error').mockImplementation(() => undefined);
    Object.assign(sisense, { currentDashboardConfig: shown(1), isDashboardManager: true });
    TestBed.configureTestingModule({
      providers: [
        { provide: SisenseService, useValue: sisense },
        { provide: NotificationService, useValue: toasts },
      ],
    });
    actions = TestBed.inject(SisenseActionsService);
  });

  it.each([
    ['last', 4, undefined],
    ['first', 1, [4, 1, 2, 3]],
    ['second', 2, [1, 4, 2, 3]],
  ])('adds a dashboard as the %s', async (_, position, order) => {
    await actions.handleAddDashboard('New', position);
    await vi.waitFor(() => expect(sisense.getDashboards).toHaveBeenCalledOnce());
    const positions = order?.map((id, index) => ({ id, position: index + 1 }));
    expect(sisense.updateDashboardBulk.mock.calls).toEqual(positions ? [[positions]] : []);
  });

  it('leaves the published ones in their places for somebody who is no manager', async () => {
    sisense.isDashboardManager = false;
    await actions.handleReorderDashboards(sisense.dashboards, 2, 99);
    await actions.handleReorderDashboards(sisense.dashboards, 2, 0);
    expect(sisense.updateDashboardBulk).toHaveBeenLastCalledWith([
      { id: 3, position: 1 },
      { id: 2, position: 3 },
    ]);
  });

  it('makes no copy of a dashboard that it cannot read', async () => {
    sisense.readWidgetConfigs.mockRejectedValueOnce(new Error('down'));
    await actions.handleCloneDashboard(1, 'Copy', 4);
    expect(sisense.createDashboard).not.toHaveBeenCalled();
    expect(toasts.showSuccess).not.toHaveBeenCalled();
    expect(toasts.showError).toHaveBeenCalledOnce();
  });

  it('lays a late answer over no other dashboard', async () => {
    const saving = actions.handlePublishDashboard(1, true);
    sisense.currentDashboardConfig = shown(2);
    await saving;
    expect(sisense.currentDashboardConfig).toEqual(shown(2));
  });

  it.each([
    [403, 'dashboards.changeRefused'],
    [500, 'dashboards.changeFailed'],
  ])('tells after a %s whether trying again helps', async (status, text) => {
    sisense.createDashboardWidgetConfig.mockRejectedValueOnce(new HttpErrorResponse({ status }));
    expect(await actions.handleAddWidget(7, 1, 1, 3)).toBe(false);
    expect(toasts.showError).toHaveBeenCalledWith(text);
  });
});
