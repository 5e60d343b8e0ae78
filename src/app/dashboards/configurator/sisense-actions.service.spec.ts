/*
 * Tests the actions service against doubles of `SisenseService` and the notifications, while the
 * sending and queueing behind it are real. Each test calls `handle…` methods and then checks the
 * calls that went out, the toasts or the fields that the service writes back into the double.
 * Where order matters, a `Subject` or a promise that never settles holds an answer back, so that a
 * second change can start in between.
 */
import { HttpErrorResponse } from '@angular/common/http';
import { TestBed } from '@angular/core/testing';
import { UserScope } from '@app/core/state/user-scope';
import { NotificationService } from '@app/ui/notifications/notification.service';
import { Subject, firstValueFrom } from 'rxjs';
import { beforeEach, describe, expect, it, vi } from 'vitest';
import type { DashboardRecord, ShownDashboard } from '../bi/dashboard-records';
import { SisenseService } from '../bi/sisense.service';
import { SisenseActionsService } from './sisense-actions.service';

/**
 * The position equals the id, so a list of 1, 2, 3 starts out in order.
 */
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
    dashboards: [] as DashboardRecord[],
    currentDashboardConfig: shown(1),
    selectedDashboardId: 1 as number | null,
    isDashboardManager: true,
    getDashboards: vi.fn(async () => undefined),
    readDashboards: vi.fn(async () => [1, 2, 3].map((id) => dashboard(id))),
    readDashboard: vi.fn(async (id: number) => dashboard(id)),
    createDashboard: vi.fn(async () => dashboard(4)),
    updateDashboard: vi.fn(async (id: number, changes: object) => ({
      ...dashboard(id),
      ...changes,
    })),
    updateDashboardBulk: vi.fn(async (): Promise<unknown> => undefined),
    updateDashboardWidgetConfig: vi.fn(async () => undefined),
    updateDashboardWidgetConfigBulk: vi.fn(async () => undefined),
    readWidgetConfigs: vi.fn(async (): Promise<unknown[]> => []),
    createDashboardWidgetConfigBulk: vi.fn(async () => undefined),
    createDashboardWidgetConfig: vi.fn(async () => ({ id: 9 })),
    // Empty, so the service's first check for a duplicate passes and the one made right before
    // sending is put to the test.
    getSetOfCurrentlyConfiguredWidgets: () => new Set<number>(),
  };
  const toasts = { showSuccess: vi.fn(), showError: vi.fn() };
  let actions: SisenseActionsService;

  beforeEach(() => {
    // Forgets the recorded calls but keeps the default answers given above.
    vi.clearAllMocks();
    vi.spyOn(console, 'error').mockImplementation(() => undefined);
    // The service assigns to these fields, and the double is shared by all tests, so each one
    // needs them fresh.
    Object.assign(sisense, {
      dashboards: [dashboard(1, true), dashboard(2), dashboard(3)],
      currentDashboardConfig: shown(1),
      isDashboardManager: true,
    });
    TestBed.configureTestingModule({
      providers: [
        { provide: SisenseService, useValue: sisense },
        { provide: NotificationService, useValue: toasts },
      ],
    });
    actions = TestBed.inject(SisenseActionsService);
  });

  // The new record gets id 4 and joins three others. Place 4 is already the end, so no reordering
  // is sent; for place 2 it moves from index 3 to 1, which gives 1, 4, 2, 3.
  it.each([
    ['last', 4, undefined],
    ['first', 1, [4, 1, 2, 3]],
    ['second', 2, [1, 4, 2, 3]],
  ])('adds a dashboard as the %s', async (_, position, order) => {
    await actions.handleAddDashboard('New', position);
    // The reordering is started without being awaited, so the add may resolve before it is done.
    // The list is read once, after the later of the two.
    await vi.waitFor(() => expect(sisense.getDashboards).toHaveBeenCalledOnce());
    const positions = order?.map((id, index) => ({ id, position: index + 1 }));
    expect(sisense.updateDashboardBulk.mock.calls).toEqual(positions ? [[positions]] : []);
  });

  it('leaves the published ones in their places for somebody who is no manager', async () => {
    sisense.isDashboardManager = false;
    // An index past the end is clamped to the last one, so this move changes nothing. The next one
    // gives 3, 1, 2: dashboard 1 is published and left out of the call, yet it still counts as
    // place 2, so 2 gets place 3.
    await actions.handleReorderDashboards(sisense.dashboards, 2, 99);
    await actions.handleReorderDashboards(sisense.dashboards, 2, 0);
    expect(sisense.updateDashboardBulk).toHaveBeenLastCalledWith([
      { id: 3, position: 1 },
      { id: 2, position: 3 },
    ]);
  });

  it('makes no copy of a dashboard that it cannot read', async () => {
    // The source's widgets are read before anything is created, so a failure here leaves nothing
    // to clean up.
    sisense.readWidgetConfigs.mockRejectedValueOnce(new Error('down'));
    await actions.handleCloneDashboard(1, 'Copy', 4);
    expect(sisense.createDashboard).not.toHaveBeenCalled();
    expect(toasts.showSuccess).not.toHaveBeenCalled();
    expect(toasts.showError).toHaveBeenCalledOnce();
  });

  it('leaves no copy without widgets behind when these are refused', async () => {
    const refusal = new HttpErrorResponse({ status: 500 });
    sisense.createDashboardWidgetConfigBulk.mockRejectedValueOnce(refusal);
    expect(await actions.handleCloneDashboard(1, 'Copy', 4)).toBe(false);
    // The copy has id 4, and status 0 is what the service also sends to delete a dashboard.
    expect(sisense.updateDashboard.mock.calls).toEqual([[4, { status: 0 }]]);
    expect(toasts.showError).toHaveBeenCalledOnce();
  });

  it('keeps the first dashboard on offer for bringing it back, also when the list comes without it', async () => {
    // The list loses dashboard 1 before the deletion is answered. The service has noted the first
    // entry beforehand, so the selection stays on 1 instead of going to 2.
    sisense.updateDashboard.mockImplementationOnce(async (id) => {
      sisense.dashboards = [dashboard(2)];
      return dashboard(id);
    });
    await actions.handleDeleteDashboard(1);
    expect(sisense.selectedDashboardId).toBe(1);
  });

  it('keeps a second change behind the first one, and both on the screen', async () => {
    // Holds back the answer to the first call until `next` is called.
    const first = new Subject<void>();
    sisense.updateDashboardBulk.mockReturnValueOnce(firstValueFrom(first));
    const order = () => sisense.dashboards.map(({ id }) => id);
    const moving = actions.handleReorderDashboards(sisense.dashboards, 0, 2);
    expect(order()).toEqual([2, 3, 1]);
    const movingOn = actions.handleReorderDashboards(sisense.dashboards, 0, 1);
    // Starts from the order already shown: 2, 3, 1 with its first entry moved one down gives 3, 2,
    // 1.
    expect(order()).toEqual([3, 2, 1]);
    await Promise.resolve();
    expect(sisense.updateDashboardBulk).toHaveBeenCalledOnce();

    first.next();
    await moving;
    // Reading the list now could bring back an order without the second move, so only the latest
    // change reads it.
    expect(sisense.getDashboards).not.toHaveBeenCalled();
    await movingOn;
    expect(sisense.updateDashboardBulk).toHaveBeenCalledTimes(2);
    expect(sisense.getDashboards).toHaveBeenCalledOnce();
  });

  it('lets the next user save while a call of the former one hangs', async () => {
    const hangs = new Promise(() => undefined);
    sisense.updateDashboardBulk.mockReturnValueOnce(hangs);
    // Not awaited, as its answer never comes.
    void actions.handleReorderDashboards(sisense.dashboards, 0, 2);
    await Promise.resolve();
    // Ending the user's scope must free the queue; otherwise the hanging call would block the
    // publishing below.
    TestBed.inject(UserScope).end();
    expect(actions.isSaving()).toBe(false);
    expect(await actions.handlePublishDashboard(1, true)).toBe(true);
  });

  it('puts no widget back that was moved again while the dashboard was read', async () => {
    const late = new Subject<unknown[]>();
    sisense.readWidgetConfigs
      .mockReturnValueOnce(firstValueFrom(late))
      .mockResolvedValueOnce([{ id: 2 }]);
    const moving = actions.handleReorderWidgets([]);
    await vi.waitFor(() => expect(sisense.readWidgetConfigs).toHaveBeenCalledOnce());
    // Counts as a newer change as soon as it is called, so the first one's answer, arriving next,
    // is dropped.
    const movingOn = actions.handleReorderWidgets([]);
    late.next([{ id: 1 }]);
    await moving;
    expect(sisense.currentDashboardConfig.configs).toEqual([]);
    await movingOn;
    expect(sisense.currentDashboardConfig.configs).toEqual([{ id: 2 }]);
  });

  it('places no widget that a colleague has placed meanwhile', async () => {
    sisense.readWidgetConfigs.mockResolvedValueOnce([{ id: 5, widget: 7 }]);
    expect(await actions.handleAddWidget(7, 1, 1, 3)).toBe(false);
    expect(sisense.createDashboardWidgetConfig).not.toHaveBeenCalled();
    expect(toasts.showError).toHaveBeenCalledWith('dashboardWidgetAlreadyExists');
  });

  it('leaves a widget in its place while its width changes, and a removed one removed', async () => {
    // Only the first read finds widget 7; later ones get the empty default, as if a colleague had
    // removed it.
    sisense.readWidgetConfigs.mockResolvedValueOnce([{ id: 7 }]);
    await actions.handleEditWidget(7, 1, 2);
    expect(await actions.handleEditWidget(7, 1, 3)).toBe(false);
    // One call alone: the second edit stops before sending. The position passed in is not sent
    // either, just the width.
    expect(sisense.updateDashboardWidgetConfig.mock.calls).toEqual([[7, { colspan: 2 }]]);
    expect(toasts.showError).toHaveBeenCalledWith('dashboards.widgetRemoved');
    expect(await actions.handleReorderWidgets([], 7)).toBe(false);
  });

  it('shows after a change that a colleague has removed the dashboard meanwhile', async () => {
    // Reordering reads the dashboard's record along with its widgets, and the status from it
    // reaches the screen.
    sisense.readDashboard.mockResolvedValueOnce({ ...dashboard(1), status: 0 });
    await actions.handleReorderWidgets([]);
    expect(sisense.currentDashboardConfig.status).toBe(0);
  });

  it('lays a late answer over no other dashboard', async () => {
    const saving = actions.handlePublishDashboard(1, true);
    // The user moves on while the answer for dashboard 1 is under way; it is applied only if the
    // ids match.
    sisense.currentDashboardConfig = shown(2);
    await saving;
    expect(sisense.currentDashboardConfig).toEqual(shown(2));
  });

  // A 403 says that the user may not do this, so it gets a text of its own; a 500 gets the general
  // one.
  it.each([
    [403, 'dashboards.changeRefused'],
    [500, 'dashboards.changeFailed'],
  ])('tells after a %s whether trying again helps', async (status, text) => {
    sisense.createDashboardWidgetConfig.mockRejectedValueOnce(new HttpErrorResponse({ status }));
    expect(await actions.handleAddWidget(7, 1, 1, 3)).toBe(false);
    expect(toasts.showError).toHaveBeenCalledWith(text);
  });
});
