/*
 * Offers the action center and the available dashboards for selection and passes changes to them
 * on to services. Dashboards, user and selection arrive as streams from SisenseService and are
 * turned into signals, from which the two lists and the manager flag are computed. Selecting
 * writes the id back to that service, so the highlight follows the shared selection and not a
 * local copy. Edit mode is the only state kept here.
 */
import { Component, computed, inject, signal } from '@angular/core';
import { takeUntilDestroyed, toSignal } from '@angular/core/rxjs-interop';
import { logError } from '@app/core/session/http/errors';
import { TranslationService } from '@app/core/translation/translation.service';
import { SidebarService } from '@app/shell/sidebar/sidebar.service';
import { TextButtonComponent } from '@app/ui/buttons/text-button.component';
import { ListStateComponent } from '@app/ui/display/list-state.component';
import { SimpleSpinnerComponent } from '@app/ui/display/simple-spinner.component';
import { BrontIconComponent } from '@app/ui/icons/bront-icon.component';
import { filter } from 'rxjs';
import type { DashboardRecord } from '../bi/dashboard-records';
import { SisenseService } from '../bi/sisense.service';
import { DashboardPageStore } from '../dashboard-page.store';
import {
  DashboardConfiguratorListComponent,
  DashboardMove,
  DashboardTitle,
} from './dashboard-configurator-list.component';
import { DashboardConfiguratorNonEditableListItemComponent } from './dashboard-configurator-non-editable-list-item.component';
import { SisenseActionsService } from './sisense-actions.service';
import { SisenseModalService } from './sisense-modal.service';

/** Lists what the dashboard page can show, and lets users arrange their dashboards. */
@Component({
  selector: 'dashboard-configurator',
  imports: [
    BrontIconComponent,
    DashboardConfiguratorListComponent,
    DashboardConfiguratorNonEditableListItemComponent,
    ListStateComponent,
    SimpleSpinnerComponent,
    TextButtonComponent,
  ],
  templateUrl: './dashboard-configurator.component.html',
  styles: `
    .toolbar {
      display: flex;
      align-items: center;
      justify-content: flex-end;
      gap: var(--space-3);
      padding: 0 var(--space-3) var(--space-2);
      color: var(--color-dark-grey);
    }

    @media (pointer: coarse) {
      .toolbar {
        gap: 22px;
        min-height: 40px;
        padding-bottom: 0;
      }
    }
  `,
})
export class DashboardConfiguratorComponent {
  private readonly sisense = inject(SisenseService);
  protected readonly actions = inject(SisenseActionsService);
  private readonly sidebar = inject(SidebarService);
  protected readonly dialogs = inject(SisenseModalService);

  /**
   * Has just a title, which is all the plain list item needs to show an entry.
   */
  protected readonly actionCenterConfig = {
    title: inject(TranslationService).translate('actionCenter.title'),
  };
  protected readonly isDashboardsAllowed = this.sisense.isSisenseEnabled;
  protected readonly isEditing = signal(false);

  private readonly user = toSignal(this.sisense.user$);
  /**
   * False until a user has arrived, so manager rights do not show up early.
   */
  protected readonly isDashboardManager = computed(() => !!this.user()?.profile?.dashboard_manager);
  protected readonly selectedDashboardId = toSignal(this.sisense.selectedDashboardId$, {
    initialValue: null,
  });
  private readonly dashboards = toSignal(this.sisense.dashboards$, { initialValue: [] });
  protected readonly hasDashboards = computed(() => this.dashboards().length > 0);
  /**
   * Taken from the page store, apart from the dashboards themselves, which come from
   * SisenseService.
   */
  protected readonly list = inject(DashboardPageStore).selectSignal(({ list }) => list);
  /**
   * With userDashboards this splits the list by is_template, so a dashboard lands in exactly one
   * of the two and keeps its relative order.
   */
  protected readonly standardDashboards = computed(() =>
    this.dashboards().filter((dashboard) => dashboard.is_template),
  );
  protected readonly userDashboards = computed(() =>
    this.dashboards().filter((dashboard) => !dashboard.is_template),
  );

  /**
   * Leaves edit mode each time the secondary navigation becomes visible, so it opens ready for
   * picking. Changes to hidden are filtered out. takeUntilDestroyed() has no argument and
   * therefore needs the constructor's injection context.
   */
  constructor() {
    this.sidebar
      .select$(({ secondaryNavVisible }) => secondaryNavVisible)
      .pipe(filter(Boolean), takeUntilDestroyed())
      .subscribe(() => this.isEditing.set(false));
  }

  protected handleActionCenterSelect(): void {
    // Null stands for the action center, as it is no dashboard and has no id.
    this.sisense.selectedDashboardId = null;
    this.sidebar.closeSecondaryNavIfNotDesktop();
  }

  protected onSelect({ id }: DashboardRecord): void {
    // The highlight changes only when selectedDashboardId$ emits the new id.
    this.sisense.selectedDashboardId = id;
    this.sidebar.closeSecondaryNavIfNotDesktop();
  }

  protected handleSetTitle({ dashboard, title }: DashboardTitle): void {
    void this.dialogs.setTitle(dashboard, title);
  }

  /**
   * A failure is logged and swallowed, so the returned promise resolves either way and a caller
   * waiting on it can finish.
   */
  protected reload(): Promise<void> {
    return this.sisense.getDashboards().catch(logError);
  }

  /**
   * The indexes refer to the list that was sent along, which may be only part of all dashboards,
   * so it is handed on with them.
   */
  protected handleReorder({ dashboards, previousIndex, currentIndex }: DashboardMove): void {
    void this.actions.handleReorderDashboards(dashboards, previousIndex, currentIndex);
  }
}
