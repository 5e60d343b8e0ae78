import { Injectable, Type, inject } from '@angular/core';
import { DialogService } from '@app/ui/dialogs/dialog.service';
import type {
  DashboardRecord,
  ShownDashboard,
  WidgetConfig,
  WidgetRecord,
} from '../bi/dashboard-records';
import { SisenseService } from '../bi/sisense.service';
import { DashboardAddWidgetComponent } from './dialogs/dashboard-add-widget.component';
import { DashboardConfiguratorAddDashboardComponent } from './dialogs/dashboard-configurator-add-dashboard.component';
import { DashboardConfiguratorBasicConfirmComponent } from './dialogs/dashboard-configurator-basic-confirm.component';
import { DashboardShowConfigComponent } from './dialogs/dashboard-show-config.component';
import { SisenseActionsService } from './sisense-actions.service';
import { SisenseModalAction, SisenseModalConfig, SisenseModalResult } from './sisense-modal-config';

const { ADD_DASHBOARD, CLONE_DASHBOARD, DELETE_DASHBOARD, PUBLISH_DASHBOARD, COPY_DASHBOARD } =
  SisenseModalAction;
const { ADD_WIDGET, EDIT_WIDGET, DELETE_WIDGET } = SisenseModalAction;

/** Asks for what a change needs and hands the answer on to be carried out. */
@Injectable({ providedIn: 'root' })
export class SisenseModalService {
  private readonly dialogs = inject(DialogService);
  private readonly sisense = inject(SisenseService);
  private readonly actions = inject(SisenseActionsService);

  onShowAddDashboard(): void {
    void this.openDialog(DashboardConfiguratorAddDashboardComponent, {
      action: ADD_DASHBOARD,
      dialogTitle: 'addDashboard',
      lastPosition: this.sisense.dashboards.length,
      carryOut: (result) => this.handleConfirmation(result),
    });
  }

  onShowCloneDashboard({ id }: DashboardRecord): void {
    void this.openDialog(DashboardConfiguratorAddDashboardComponent, {
      action: CLONE_DASHBOARD,
      dialogTitle: 'cloneDashboard',
      dashboardId: id,
      lastPosition: this.sisense.dashboards.length,
      carryOut: (result) => this.handleConfirmation(result),
    });
  }

  onShowDeleteDashboard({ id }: DashboardRecord): void {
    void this.openDialog(DashboardConfiguratorBasicConfirmComponent, {
      action: DELETE_DASHBOARD,
      dialogTitle: 'removeDashboard',
      id,
    });
  }

  async onShowAddwidget(): Promise<void> {
    if (!(await this.actions.whenWidgetsAreThere())) return;
    void this.openDialog(DashboardAddWidgetComponent, {
      action: ADD_WIDGET,
      dialogTitle: 'addWidget',
      widgets: this.sisense.filterNotCurrentlyConfiguredWidgets().map(toChoice),
      dashboardId: this.sisense.currentDashboardConfig?.id,
      position: 1,
    });
  }

  onShowEditWidget({ id, widget, position, colspan }: WidgetConfig): void {
    void this.openDialog(DashboardAddWidgetComponent, {
      action: EDIT_WIDGET,
      dialogTitle: 'editWidget',
      widgets: this.sisense.filterCurrentlyConfiguredWidgets().map(toChoice),
      id,
      widget,
      position,
      colspan,
    });
  }

  /** Whether the user agreed. */
  onShowDeleteWidget({ id }: WidgetConfig): Promise<boolean> {
    return this.openDialog(DashboardConfiguratorBasicConfirmComponent, {
      action: DELETE_WIDGET,
      dialogTitle: 'removeWidget',
      id,
    });
  }

  onShowPublishDashboard(publishing: boolean): void {
    void this.openDialog(DashboardConfiguratorBasicConfirmComponent, {
      action: PUBLISH_DASHBOARD,
      dialogTitle: publishing ? 'publishDashboard' : 'unpublishDashboard',
      submitText: publishing ? 'publish' : 'unpublish',
      id: this.sisense.currentDashboardConfig?.id,
      publishing,
    });
  }

  onShowDashboardConfig(dashboard: ShownDashboard): void {
    void this.openDialog(DashboardShowConfigComponent, {
      action: COPY_DASHBOARD,
      dialogTitle: 'dashboardConfig',
      dashboard,
    });
  }

  setTitle(dashboard: DashboardRecord, title: string): Promise<boolean> {
    return this.actions.handleEditDashboard(dashboard, { title });
  }

  /** Whether the user confirmed; a dialog left by Escape or a click beside it counts as no. */
  async openDialog(component: Type<unknown>, data: SisenseModalConfig = {}): Promise<boolean> {
    const result = await this.dialogs.open<SisenseModalResult>(() => component, {
      maxWidth: '100vw',
      data: { buttonMinWidth: '50%', hasCancelButton: true, hasConfirmButton: true, ...data },
    });
    if (!result) return false;
    void this.handleConfirmation(result);
    return !!result.action && !result.dismiss;
  }

  /** Answers whether it went well. An answer that lacks something it needs starts nothing. */
  async handleConfirmation(result: SisenseModalResult): Promise<boolean> {
    const { action, dashboardId, id, title, widget, position, colspan, dashboard } = result;
    const { actions } = this;
    if (action === ADD_DASHBOARD && title && position) {
      return actions.handleAddDashboard(title, position);
    } else if (action === CLONE_DASHBOARD && dashboardId && title && position) {
      return actions.handleCloneDashboard(dashboardId, title, position);
    } else if (action === DELETE_DASHBOARD && id) {
      return actions.handleDeleteDashboard(id);
    } else if (action === ADD_WIDGET && dashboardId && widget && position && colspan) {
      return actions.handleAddWidget(widget, position, colspan, dashboardId);
    } else if (action === EDIT_WIDGET && id && position && colspan) {
      return actions.handleEditWidget(id, position, colspan);
    } else if (action === DELETE_WIDGET && id) {
      return actions.handleDeleteWidget(id);
    } else if (action === PUBLISH_DASHBOARD && id) {
      return actions.handlePublishDashboard(id, !!result.publishing);
    } else if (action === COPY_DASHBOARD && dashboard) {
      await actions.handleCopyToClipboard(dashboard);
    }
    return false;
  }
}

const toChoice = ({ id, title, name }: WidgetRecord) => ({ id, label: title || name });
