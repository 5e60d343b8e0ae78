/*
 * Puts a dialog before each change to a dashboard or its widgets, and passes the user's answer on
 * to the actions service. The onShow methods gather the data a dialog needs and wrap the action in
 * a carryOut callback; openDialog shows the dialog and calls that callback once an answer has come
 * back. Ids are taken before the dialog opens, so the change applies to what was selected then,
 * even if another dashboard becomes current in the meantime. The service keeps no state of its own
 * between calls.
 */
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
import type { ChosenWidget, NamedPlace, SisenseModalConfig } from './sisense-modal-config';

/** Asks for what a change needs, then has it carried out. */
@Injectable({ providedIn: 'root' })
export class SisenseModalService {
  private readonly dialogs = inject(DialogService);
  private readonly sisense = inject(SisenseService);
  private readonly actions = inject(SisenseActionsService);

  onShowAddDashboard(): void {
    this.askForPlace('addDashboard', ({ title, position }) =>
      this.actions.handleAddDashboard(title, position),
    );
  }

  onShowCloneDashboard({ id }: DashboardRecord): void {
    this.askForPlace('cloneDashboard', ({ title, position }) =>
      this.actions.handleCloneDashboard(id, title, position),
    );
  }

  onShowDeleteDashboard({ id }: DashboardRecord): void {
    void this.openDialog(DashboardConfiguratorBasicConfirmComponent, {
      dialogTitle: 'removeDashboard',
      carryOut: () => this.actions.handleDeleteDashboard(id),
    });
  }

  /**
   * Opens nothing when the widgets did not become available or no dashboard is current.
   */
  async onShowAddwidget(): Promise<void> {
    // Has to come first, because the choices below are filtered synchronously from the widgets
    // already loaded.
    if (!(await this.actions.whenWidgetsAreThere())) return;
    // Read after the wait, so that a dashboard switched to in the meantime is the one that gets
    // the widget.
    const dashboardId = this.sisense.currentDashboardConfig?.id;
    if (!dashboardId) return;
    void this.openDialog<ChosenWidget>(DashboardAddWidgetComponent, {
      dialogTitle: 'addWidget',
      widgets: this.sisense.filterNotCurrentlyConfiguredWidgets().map(toChoice),
      carryOut: ({ widget, colspan }) =>
        this.actions.handleAddWidget(widget, 1, colspan, dashboardId),
    });
  }

  /**
   * The placed widget and its width are handed over as the dialog's starting values.
   */
  onShowEditWidget({ id, widget, position, colspan }: WidgetConfig): void {
    void this.openDialog<ChosenWidget>(DashboardAddWidgetComponent, {
      dialogTitle: 'editWidget',
      widgets: this.sisense.filterCurrentlyConfiguredWidgets().map(toChoice),
      widget,
      colspan,
      // Only the width of the answer is used; the position goes back unchanged and the chosen
      // widget is ignored.
      carryOut: (chosen) => this.actions.handleEditWidget(id, position, chosen.colspan),
    });
  }

  /** Whether the user agreed. */
  onShowDeleteWidget({ id }: WidgetConfig): Promise<boolean> {
    // True means agreed, not deleted: openDialog resolves without waiting for the deletion to
    // finish.
    return this.openDialog(DashboardConfiguratorBasicConfirmComponent, {
      dialogTitle: 'removeWidget',
      carryOut: () => this.actions.handleDeleteWidget(id),
    });
  }

  onShowPublishDashboard(publishing: boolean): void {
    const id = this.sisense.currentDashboardConfig?.id;
    if (!id) return;
    void this.openDialog(DashboardConfiguratorBasicConfirmComponent, {
      dialogTitle: publishing ? 'publishDashboard' : 'unpublishDashboard',
      submitText: publishing ? 'publish' : 'unpublish',
      carryOut: () => this.actions.handlePublishDashboard(id, publishing),
    });
  }

  onShowDashboardConfig(dashboard: ShownDashboard): void {
    void this.openDialog<string>(DashboardShowConfigComponent, {
      dialogTitle: 'dashboardConfig',
      dashboard,
      carryOut: (text) => this.actions.handleCopyToClipboard(text),
    });
  }

  /**
   * Asks nothing, since the new title is already known; the result is that of the action itself.
   */
  setTitle(dashboard: DashboardRecord, title: string): Promise<boolean> {
    return this.actions.handleEditDashboard(dashboard, { title });
  }

  /** Whether the user confirmed; a dialog left by Escape or a click beside it counts as no. */
  async openDialog<Answer>(
    component: Type<unknown>,
    data: SisenseModalConfig<Answer> = {},
  ): Promise<boolean> {
    // The caller's data is spread last and so wins over the defaults: passing hasCancelButton:
    // false removes a button that is otherwise shown.
    const answer = await this.dialogs.open<Answer>(() => component, {
      maxWidth: '100vw',
      data: { buttonMinWidth: '50%', hasCancelButton: true, hasConfirmButton: true, ...data },
    });
    // Compared with undefined on purpose: an answer such as false, null or an empty string still
    // counts as confirmed and reaches carryOut.
    if (answer === undefined) return false;
    // Not awaited, so the caller learns of the user's answer before the change is done.
    void data.carryOut?.(answer);
    return true;
  }

  /** This dialog stays open until it went well. */
  private askForPlace(
    dialogTitle: string,
    carryOut: (answer: NamedPlace) => Promise<boolean>,
  ): void {
    const lastPosition = this.sisense.dashboards.length;
    void this.openDialog(DashboardConfiguratorAddDashboardComponent, {
      ...{ dialogTitle, lastPosition, carryOut },
    });
  }
}

/**
 * An empty title falls back to the name: { id: 7, title: '', name: 'Sales' } becomes { id: 7,
 * label: 'Sales' }.
 */
const toChoice = ({ id, title, name }: WidgetRecord) => ({ id, label: title || name });
