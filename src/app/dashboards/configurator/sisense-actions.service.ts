import { Injectable, inject } from '@angular/core';
import { copyToClipboard } from '@app/core/platform/open';
import { logError } from '@app/core/session/http/errors';
import { NotificationService } from '@app/ui/notifications/notification.service';
import type {
  DashboardRecord,
  LastWidgetEdit,
  ShownDashboard,
  WidgetConfig,
} from '../bi/dashboard-records';
import { SisenseService } from '../bi/sisense.service';

/** Carries out the changes to dashboards and their widgets, and tells the user how they went. */
@Injectable({ providedIn: 'root' })
export class SisenseActionsService {
  private readonly sisense = inject(SisenseService);
  private readonly notificationService = inject(NotificationService);

  // Dashboards

  handleAddDashboard(title: string, position: number): Promise<void> {
    return this.attempt(async () => {
      await this.handleCreateDashboard(title, position);
      this.notificationService.showSuccess('dashboardAdded');
    });
  }

  /** Rejects when it fails: its callers go on with the new record. */
  async handleCreateDashboard(title: string, position: number): Promise<DashboardRecord> {
    const created = await this.sisense.createDashboard({ title, position });
    const others = this.sisense.dashboards.filter(({ id }) => id !== created.id);
    if (position > others.length) this.reloadList();
    else void this.handleReorderDashboards([...others, created], others.length, position - 1);
    return created;
  }

  handleEditDashboard(
    dashboard: Pick<DashboardRecord, 'id'>,
    changes: Partial<DashboardRecord> = {},
  ): Promise<void> {
    return this.changeDashboard(dashboard.id, changes);
  }

  handleCloneDashboard(sourceId: number, title: string, position: number): Promise<void> {
    return this.attempt(async () => {
      const source = await this.sisense.readWidgetConfigs(sourceId);
      const { id } = await this.handleCreateDashboard(title, position);
      await this.sisense.createDashboardWidgetConfigBulk(
        source.map(({ colspan, position, status, widget }) => ({
          dashboard: id,
          colspan,
          position,
          status,
          widget,
        })),
      );
      this.notificationService.showSuccess('dashboardCloned');
    });
  }

  handleDeleteDashboard(id: number): Promise<void> {
    return this.attempt(async () => {
      await this.sisense.updateDashboard(id, { status: 0 });
      const [first] = this.sisense.dashboards;
      this.reloadList();
      // When it is the first itself, it stays on the screen with the offer to bring it back.
      if (this.isShown(id)) this.sisense.selectedDashboardId = first?.id ?? null;
      this.notificationService.showSuccess('dashboardDeleted');
    });
  }

  handleReactivateDashboard(id: number): Promise<void> {
    return this.changeDashboard(id, { status: 1 }, 'dashboardUndeleted');
  }

  handlePublishDashboard(id: number, publish: boolean): Promise<void> {
    return this.changeDashboard(id, { is_template: publish }, 'dashboardPublished');
  }

  /** Moves one entry and numbers the list anew. Published ones keep their place for all others. */
  handleReorderDashboards(
    dashboards: readonly DashboardRecord[],
    from: number,
    to: number,
  ): Promise<void> {
    return this.attempt(async () => {
      const mayMove = ({ is_template }: DashboardRecord) =>
        this.sisense.isDashboardManager || !is_template;
      const numbered = moved(dashboards, from, to).map((dashboard, index) => ({
        ...dashboard,
        position: index + 1,
      }));
      await this.sisense.updateDashboardBulk(
        numbered.filter(mayMove).map(({ id, position }) => ({ id, position })),
      );
      this.reloadList();
    });
  }

  // Widgets of the dashboard on the screen

  handleAddWidget(widget: number, position: number, colspan: number): Promise<void> {
    return this.attempt(async () => {
      if (this.sisense.getSetOfCurrentlyConfiguredWidgets().has(widget)) {
        this.notificationService.showError('dashboardWidgetAlreadyExists');
        return;
      }
      const dashboard = this.sisense.selectedDashboardId ?? undefined;
      await this.sisense.createDashboardWidgetConfig({ dashboard, widget, position, colspan });
      await this.updateCurrentDashboardConfig();
      this.notificationService.showSuccess('dashboardWidgetAdded');
    });
  }

  handleEditWidget(id: number, position: number, colspan: number): Promise<void> {
    return this.attempt(async () => {
      await this.sisense.updateDashboardWidgetConfig(id, { position, colspan });
      await this.updateCurrentDashboardConfig({ id, position, colspan });
      this.notificationService.showSuccess('dashboardWidgetUpdated');
    });
  }

  handleReorderWidgets(configs: readonly WidgetConfig[]): Promise<void> {
    return this.attempt(async () => {
      const dashboard = this.sisense.selectedDashboardId ?? undefined;
      await this.sisense.updateDashboardWidgetConfigBulk(
        configs.map(({ id, position }, index) => ({
          dashboard,
          id,
          position: position || index + 1,
        })),
      );
      await this.updateCurrentDashboardConfig();
      this.notificationService.showSuccess('dashboardUpdated');
    });
  }

  handleDeleteWidget(id: number): Promise<void> {
    return this.attempt(async () => {
      await this.sisense.updateDashboardWidgetConfig(id, { status: 0 });
      await this.updateCurrentDashboardConfig();
      this.notificationService.showSuccess('dashboardWidgetUpdated');
    });
  }

  async handleCopyToClipboard(text: string): Promise<void> {
    if (await copyToClipboard(text)) {
      this.notificationService.showSuccess('dashboardConfigCopiedToClipboard');
    } else {
      this.notificationService.showError('dashboards.copyFailed');
    }
  }

  async updateCurrentDashboardConfig(edit?: LastWidgetEdit): Promise<void> {
    const id = this.sisense.selectedDashboardId;
    if (!id) return;
    const configs = await this.sisense.readWidgetConfigs(id);
    this.changeShown(id, { configs });
    if (edit) this.sisense.lastWidgetEdited = edit;
  }

  private changeDashboard(
    id: number,
    changes: Partial<DashboardRecord>,
    toast?: string,
  ): Promise<void> {
    return this.attempt(async () => {
      this.changeShown(id, await this.sisense.updateDashboard(id, changes));
      this.reloadList();
      if (toast) this.notificationService.showSuccess(toast);
    });
  }

  /** The user may have gone on to another dashboard while the answer was under way. */
  private changeShown(id: number, fields: Partial<ShownDashboard>): void {
    const shown = this.sisense.currentDashboardConfig;
    if (shown?.id === id) this.sisense.currentDashboardConfig = { ...shown, ...fields };
  }

  private isShown(id: number): boolean {
    return this.sisense.currentDashboardConfig?.id === id;
  }

  private reloadList(): void {
    this.sisense.getDashboards().catch(logError);
  }

  private async attempt(action: () => Promise<void>): Promise<void> {
    try {
      await action();
    } catch (error) {
      logError(error);
      this.notificationService.showError('dashboards.changeFailed');
    }
  }
}

/** A copy with one entry moved. Places beyond the ends count as the ends. */
function moved<T>(list: readonly T[], from: number, to: number): T[] {
  const within = (index: number) => Math.max(0, Math.min(index, list.length - 1));
  const copy = [...list];
  copy.splice(within(to), 0, ...copy.splice(within(from), 1));
  return copy;
}
