import { moveItemInArray } from '@angular/cdk/drag-drop';
import { Injectable, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { copyToClipboard } from '@app/core/platform/open';
import { ChangeQueue } from '@app/core/session/http/change-queue';
import { type Change, ChangeSender, newcomer } from '@app/core/session/http/change-sender';
import { describeFailure, logError } from '@app/core/session/http/errors';
import { type Outcome, replyOf, textOfError } from '@app/core/session/http/outcome';
import { hasTaken } from '@app/core/utils/changes-since';
import { sameStill } from '@app/core/utils/still';
import { warnsBeforeClosing } from '@app/ui/dialogs/warn-before-closing';
import { NotificationService } from '@app/ui/notifications/notification.service';
import type {
  DashboardRecord,
  LastWidgetEdit,
  ShownDashboard,
  WidgetConfig,
} from '../bi/dashboard-records';
import { SisenseService } from '../bi/sisense.service';

/**
 * Carries out the changes to dashboards and their widgets, and tells the user how they went. They go
 * out one after the other, so that what the user did last also arrives last. New titles and places
 * are shown at once; the back end's word follows after the last change.
 */
@Injectable({ providedIn: 'root' })
export class SisenseActionsService {
  private readonly sisense = inject(SisenseService);
  private readonly notificationService = inject(NotificationService);
  private readonly sender = inject(ChangeSender);

  private readonly changes = new ChangeQueue();
  readonly isSaving = toSignal(this.changes.isBusy$, { requireSync: true });

  private listChanges = 0;
  private widgetChanges = 0;
  /** Changes are saved that the dashboard on the screen doesn't show yet. */
  private hasUnreadWidgets = false;

  constructor() {
    warnsBeforeClosing(this.isSaving);
  }

  // Dashboards

  handleAddDashboard(title: string, position: number): Promise<boolean> {
    return this.changeList(async () => {
      await this.handleCreateDashboard(title, position);
      this.notificationService.showSuccess('dashboardAdded');
    });
  }

  /** Rejects when it fails: its callers go on with the new record. */
  async handleCreateDashboard(title: string, position: number): Promise<DashboardRecord> {
    // A colleague's new one has another title.
    const readBack = await newcomer(async () =>
      (await this.sisense.readDashboards()).filter((one) => one.title === title),
    );
    const created = await this.inTurn({
      once: `dashboard ${title}`,
      send: () => this.sisense.createDashboard({ title, position }),
      readBack,
    });
    const others = this.sisense.dashboards.filter(({ id }) => id !== created.id);
    if (position <= others.length) {
      void this.handleReorderDashboards([...others, created], others.length, position - 1);
    }
    return created;
  }

  handleEditDashboard(
    dashboard: Pick<DashboardRecord, 'id'>,
    changes: Partial<DashboardRecord> = {},
  ): Promise<boolean> {
    const { id } = dashboard;
    this.sisense.dashboards = this.sisense.dashboards.map((one) =>
      one.id === id ? { ...one, ...changes } : one,
    );
    return this.changeDashboard(id, changes);
  }

  handleCloneDashboard(sourceId: number, title: string, position: number): Promise<boolean> {
    return this.changeList(async () => {
      const source = await this.sisense.readWidgetConfigs(sourceId);
      const { id } = await this.handleCreateDashboard(title, position);
      const widgets = source.map(({ colspan, position, status, widget }) => ({
        dashboard: id,
        colspan,
        position,
        status,
        widget,
      }));
      try {
        await this.inTurn({
          send: () => this.sisense.createDashboardWidgetConfigBulk(widgets),
          readBack: async () => allFound(await this.sisense.readWidgetConfigs(id), widgets),
        });
      } catch (error) {
        // The next try makes another copy.
        await this.saveDashboard(id, { status: 0 }).catch(logError);
        throw error;
      }
      this.notificationService.showSuccess('dashboardCloned');
    });
  }

  handleDeleteDashboard(id: number): Promise<boolean> {
    // A list that is on its way may come without it before the answer does.
    const [first] = this.sisense.dashboards;
    return this.changeList(async () => {
      await this.saveDashboard(id, { status: 0 });
      // When it is the first itself, it stays on the screen with the offer to bring it back.
      if (this.sisense.selectedDashboardId === id) {
        this.sisense.selectedDashboardId = first?.id ?? null;
      }
      this.notificationService.showSuccess('dashboardDeleted');
    });
  }

  handleReactivateDashboard(id: number): Promise<boolean> {
    return this.changeDashboard(id, { status: 1 }, 'dashboardUndeleted');
  }

  handlePublishDashboard(id: number, publish: boolean): Promise<boolean> {
    return this.changeDashboard(id, { is_template: publish }, 'dashboardPublished');
  }

  /** Moves one entry and numbers the list anew. Published ones keep their place for all others. */
  handleReorderDashboards(
    dashboards: readonly DashboardRecord[],
    from: number,
    to: number,
  ): Promise<boolean> {
    const mayMove = ({ is_template }: DashboardRecord) =>
      this.sisense.isDashboardManager || !is_template;
    const ordered = [...dashboards];
    moveItemInArray(ordered, from, to);
    const numbered = ordered.map((dashboard, index) => ({ ...dashboard, position: index + 1 }));
    this.sisense.dashboards = laidOver(this.sisense.dashboards, numbered);
    const positions = numbered.filter(mayMove).map(({ id, position }) => ({ id, position }));
    return this.changeList(() =>
      this.inTurn({
        send: () => this.sisense.updateDashboardBulk(positions),
        readBack: async () => allFound(await this.sisense.readDashboards(), positions),
      }),
    );
  }

  // Widgets on the dashboard that the change was started on

  /** Before a dialog that offers them. */
  whenWidgetsAreThere(): Promise<boolean> {
    return this.tellOutcome(() => this.sisense.whenWidgetsAreThere());
  }

  async handleAddWidget(
    widget: number,
    position: number,
    colspan: number,
    dashboard: number,
  ): Promise<boolean> {
    if (this.sisense.getSetOfCurrentlyConfiguredWidgets().has(widget)) {
      this.notificationService.showError('dashboardWidgetAlreadyExists');
      return false;
    }
    const fields = { dashboard, widget, position, colspan };
    const findPlaced = async () => {
      const configs = await this.sisense.readWidgetConfigs(dashboard);
      return configs.find((config) => config.widget === widget);
    };
    return this.changeWidgets('dashboardWidgetAdded', async () => {
      const outcome = await this.send({
        once: `widget ${widget} on ${dashboard}`,
        send: async () => {
          // A colleague may have placed it meanwhile, or an earlier press.
          if (await findPlaced()) throw { text: 'dashboardWidgetAlreadyExists' };
          return this.sisense.createDashboardWidgetConfig(fields);
        },
        readBack: findPlaced,
      });
      const { id } = replyOf(outcome);
      const hasOtherPlace = outcome.kind === 'taken' && outcome.isEarlier;
      if (hasOtherPlace) await this.saveWidget(id, { position, colspan });
    });
  }

  /** Saves the width alone: its place differs on smaller screens, and others may have moved it. */
  handleEditWidget(id: number, position: number, colspan: number): Promise<boolean> {
    return this.changeWidgets('dashboardWidgetUpdated', () => this.saveWidget(id, { colspan }), {
      id,
      position,
      colspan,
    });
  }

  handleReorderWidgets(configs: readonly WidgetConfig[], movedId?: number): Promise<boolean> {
    const readWidgets = this.readerOfShownWidgets();
    const places = configs.map(({ dashboard, id, position }, index) => ({
      dashboard,
      id,
      position: position || index + 1,
    }));
    return this.changeWidgets('dashboardUpdated', () =>
      this.inTurn({
        send: async () => {
          if (movedId) mustBeThere(movedId, await readWidgets());
          return this.sisense.updateDashboardWidgetConfigBulk(places);
        },
        readBack: async () => allFound(await readWidgets(), places),
      }),
    );
  }

  handleDeleteWidget(id: number): Promise<boolean> {
    return this.changeWidgets('dashboardWidgetUpdated', () => this.saveWidget(id, { status: 0 }));
  }

  async handleCopyToClipboard(text: string): Promise<boolean> {
    const isCopied = await copyToClipboard(text);
    if (isCopied) this.notificationService.showSuccess('dashboardConfigCopiedToClipboard');
    else this.notificationService.showError('dashboards.copyFailed');
    return isCopied;
  }

  async updateCurrentDashboardConfig(edit?: LastWidgetEdit): Promise<void> {
    const id = this.sisense.selectedDashboardId;
    if (!id) return;
    const isLastChange = sameStill(() => this.widgetChanges);
    try {
      // A colleague may have removed the dashboard since it was opened.
      const [configs, { status }] = await Promise.all([
        this.sisense.readWidgetConfigs(id),
        this.sisense.readDashboard(id),
      ]);
      if (!isLastChange()) return;
      this.hasUnreadWidgets = false;
      this.changeShown(id, { configs, status });
      if (edit) this.sisense.lastWidgetEdited = edit;
    } catch (error) {
      logError(error);
      if (!this.hasUnreadWidgets) return;
      // The change is saved, so the former widgets can't stay: the dashboard is loaded anew.
      if (this.sisense.selectedDashboardId === id) this.sisense.selectedDashboardId = id;
    }
  }

  /** Reads the dashboard after a failure, too: some of it may have arrived. */
  private async changeWidgets(
    toast: string,
    change: () => Promise<unknown>,
    edit?: LastWidgetEdit,
  ): Promise<boolean> {
    const isSameDashboard = sameStill(() => this.sisense.selectedDashboardId);
    const number = ++this.widgetChanges;
    const isSaved = await this.tellOutcome(change);
    this.hasUnreadWidgets ||= isSaved;
    if (number === this.widgetChanges && isSameDashboard()) {
      await this.updateCurrentDashboardConfig(isSaved ? edit : undefined);
    }
    if (isSaved) this.notificationService.showSuccess(toast);
    return isSaved;
  }

  private saveWidget(id: number, fields: Partial<WidgetConfig>): Promise<unknown> {
    const readWidgets = this.readerOfShownWidgets();
    const find = async () => (await readWidgets()).find((config) => config.id === id);
    return this.inTurn({
      send: async () => {
        if (fields.status !== 0) mustBeThere(id, await readWidgets());
        return this.sisense.updateDashboardWidgetConfig(id, fields);
      },
      readBack: async () => {
        const widget = await find();
        if (fields.status === 0) return widget ? null : id;
        return widget && hasTaken(widget, fields) ? widget : null;
      },
    });
  }

  /** For later, when another dashboard may be on the screen. */
  private readerOfShownWidgets(): () => Promise<WidgetConfig[]> {
    const id = this.sisense.selectedDashboardId ?? 0;
    return () => this.sisense.readWidgetConfigs(id);
  }

  private changeDashboard(
    id: number,
    changes: Partial<DashboardRecord>,
    toast?: string,
  ): Promise<boolean> {
    return this.changeList(async () => {
      this.changeShown(id, await this.saveDashboard(id, changes));
      if (toast) this.notificationService.showSuccess(toast);
    });
  }

  private saveDashboard(id: number, changes: Partial<DashboardRecord>): Promise<DashboardRecord> {
    return this.inTurn({
      send: () => this.sisense.updateDashboard(id, changes),
      readBack: async () => {
        const dashboard = await this.sisense.readDashboard(id);
        return hasTaken(dashboard, changes) ? dashboard : null;
      },
    });
  }

  /** Reads the list after a failure, too: it shows what was asked for. */
  private async changeList(change: () => Promise<unknown>): Promise<boolean> {
    const number = ++this.listChanges;
    const isSaved = await this.tellOutcome(change);
    if (number === this.listChanges) this.sisense.getDashboards().catch(logError);
    return isSaved;
  }

  /** The user may have gone on to another dashboard while the answer was under way. */
  private changeShown(id: number, fields: Partial<ShownDashboard>): void {
    const shown = this.sisense.currentDashboardConfig;
    if (shown?.id === id) this.sisense.currentDashboardConfig = { ...shown, ...fields };
  }

  /** Rejects with what `tellOutcome` tells. */
  private async inTurn<T>(change: Change<T>): Promise<T> {
    return replyOf(await this.send(change));
  }

  private send<T>(change: Change<T>): Promise<Outcome<T>> {
    return this.sender.send({ ...change, send: () => this.changes.send(change.send) });
  }

  /** Answers whether it went well. */
  private async tellOutcome(action: () => Promise<unknown>): Promise<boolean> {
    try {
      await action();
      return true;
    } catch (error) {
      this.notificationService.showError(textOf(error));
      return false;
    }
  }
}

function textOf(error: unknown): string {
  const isForbidden = describeFailure(error).status === 403;
  const refused = isForbidden ? 'dashboards.changeRefused' : 'dashboards.changeFailed';
  return textOfError(error, refused);
}

/** A colleague may have removed the widget, and then it can still be changed, but not seen. */
function mustBeThere(id: number, configs: readonly WidgetConfig[]): void {
  if (!configs.some((config) => config.id === id)) throw { text: 'dashboards.widgetRemoved' };
}

/** The records that hold these fields, unless one is missing. */
function allFound<T extends object>(
  records: readonly T[],
  wanted: readonly Partial<T>[],
): T[] | null {
  const found = wanted.flatMap((one) => records.find((record) => hasTaken(record, one)) ?? []);
  return found.length === wanted.length ? found : null;
}

/** The moved ones share out the places that they had. New ones follow at the end. */
function laidOver(
  list: readonly DashboardRecord[],
  moved: readonly DashboardRecord[],
): DashboardRecord[] {
  const isMoved = ({ id }: DashboardRecord) => moved.some((one) => one.id === id);
  const next = moved.values();
  const laid = list.map((one) => (isMoved(one) ? (next.next().value ?? one) : one));
  return [...laid, ...next];
}
