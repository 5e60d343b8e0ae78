import { Component, OnDestroy, computed, inject, signal } from '@angular/core';
import { takeUntilDestroyed, toSignal } from '@angular/core/rxjs-interop';
import { TranslationService } from '@app/core/translation/translation.service';
import { SidebarService } from '@app/shell/sidebar/sidebar.service';
import { TextButtonComponent } from '@app/ui/buttons/text-button.component';
import { BrontIconComponent } from '@app/ui/icons/bront-icon.component';
import { Subject, debounceTime, filter, groupBy, mergeMap } from 'rxjs';
import type { DashboardRecord } from '../bi/dashboard-records';
import { SisenseService } from '../bi/sisense.service';
import {
  DashboardConfiguratorListComponent,
  DashboardMove,
  DashboardTitle,
} from './dashboard-configurator-list.component';
import { DashboardConfiguratorNonEditableListItemComponent } from './dashboard-configurator-non-editable-list-item.component';
import { SisenseActionsService } from './sisense-actions.service';
import { SisenseModalService } from './sisense-modal.service';

const TYPING_PAUSE = 300;

/** Lists what the dashboard page can show, and lets users arrange their dashboards. */
@Component({
  selector: 'dashboard-configurator',
  imports: [
    BrontIconComponent,
    DashboardConfiguratorListComponent,
    DashboardConfiguratorNonEditableListItemComponent,
    TextButtonComponent,
  ],
  templateUrl: './dashboard-configurator.component.html',
  styles: `
    .toolbar {
      display: flex;
      justify-content: flex-end;
      gap: var(--space-3);
      padding: 0 var(--space-3) var(--space-2);
      color: var(--color-dark-grey);
    }
  `,
})
export class DashboardConfiguratorComponent implements OnDestroy {
  private readonly sisense = inject(SisenseService);
  private readonly actions = inject(SisenseActionsService);
  private readonly sidebar = inject(SidebarService);
  protected readonly dialogs = inject(SisenseModalService);

  protected readonly actionCenterConfig = {
    title: inject(TranslationService).translate('actionCenter.title'),
  };
  protected readonly isDashboardsAllowed = this.sisense.isSisenseEnabled;
  protected readonly isEditing = signal(false);

  private readonly user = toSignal(this.sisense.user$);
  protected readonly isDashboardManager = computed(() => !!this.user()?.profile?.dashboard_manager);
  protected readonly selectedDashboardId = toSignal(this.sisense.selectedDashboardId$, {
    initialValue: null,
  });
  private readonly dashboards = toSignal(this.sisense.dashboards$, { initialValue: [] });
  protected readonly standardDashboards = computed(() =>
    this.dashboards().filter((dashboard) => dashboard.is_template),
  );
  protected readonly userDashboards = computed(() =>
    this.dashboards().filter((dashboard) => !dashboard.is_template),
  );

  private readonly titles = new Subject<DashboardTitle>();

  constructor() {
    this.sidebar.state$
      .pipe(
        filter(({ secondaryNavVisible }) => secondaryNavVisible),
        takeUntilDestroyed(),
      )
      .subscribe(() => this.isEditing.set(false));
    // Each dashboard waits for its own pause: a title typed next door must not replace it.
    this.titles
      .pipe(
        groupBy(({ dashboard }) => dashboard.id),
        mergeMap((titlesOfOne) => titlesOfOne.pipe(debounceTime(TYPING_PAUSE))),
      )
      .subscribe(({ dashboard, title }) => this.dialogs.setTitle(dashboard, title));
  }

  /** What was typed last is still saved. */
  ngOnDestroy(): void {
    this.titles.complete();
  }

  protected handleActionCenterSelect(): void {
    this.sisense.selectedDashboardId = null;
    this.sidebar.closeSecondaryNavIfNotDesktop();
  }

  protected onSelect({ id }: DashboardRecord): void {
    this.sisense.selectedDashboardId = id;
    this.sidebar.closeSecondaryNavIfNotDesktop();
  }

  protected handleSetTitle(title: DashboardTitle): void {
    this.titles.next(title);
  }

  protected handleReorder({ dashboards, previousIndex, currentIndex }: DashboardMove): void {
    void this.actions.handleReorderDashboards(dashboards, previousIndex, currentIndex);
  }
}
