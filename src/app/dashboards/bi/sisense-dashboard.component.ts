/*
 * Draws the page's current dashboard as a grid in which widgets can be dragged to another cell or
 * laid over the whole window. Each chosen id starts a load in the service; the result comes back
 * through `currentDashboardConfig$` into `show()`, and the layout and the drop cells are derived
 * from it and from the number of columns. A drop changes the layout first and saves afterwards,
 * going back if that fails. Enlarging and leaving must stay paired, because the sidebar is in the
 * background meanwhile.
 */
import { CdkDrag, CdkDragEnd, CdkDragHandle, CdkDragMove } from '@angular/cdk/drag-drop';
import {
  Component,
  ElementRef,
  OnDestroy,
  computed,
  inject,
  input,
  linkedSignal,
  signal,
  viewChildren,
} from '@angular/core';
import { takeUntilDestroyed, toSignal } from '@angular/core/rxjs-interop';
import { logError } from '@app/core/session/http/errors';
import { WindowService } from '@app/core/state/window.service';
import { SidebarService } from '@app/shell/sidebar/sidebar.service';
import { closeOnEscape } from '@app/ui/dialogs/escape';
import { LoaderComponent } from '@app/ui/display/loader.component';
import { BrontIconComponent } from '@app/ui/icons/bront-icon.component';
import { filter } from 'rxjs';
import { SisenseActionsService } from '../configurator/sisense-actions.service';
import { SisenseModalService } from '../configurator/sisense-modal.service';
import { DashboardPageStore } from '../dashboard-page.store';
import { DashboardHeaderComponent } from './dashboard-header.component';
import {
  compactLayout,
  countDropCells,
  formatDashboardList,
  getColspan,
  isWidget,
  repositionWidget,
} from './dashboard-layout';
import { DashboardNoticeComponent } from './dashboard-notice.component';
import type { DashboardRecord, ShownDashboard, WidgetConfig } from './dashboard-records';
import { FULLSCREEN_ANIMATION_LENGTH, SisenseWidgetComponent } from './sisense-widget.component';
import { SisenseService } from './sisense.service';
import { FullscreenRequest, WidgetMenuComponent } from './widget-menu.component';

/**
 * Columns of the grid for each kind of screen. The desktop number also decides whether the saved
 * positions hold with their gaps or the widgets are closed up.
 */
const DESKTOP_MAX_SPAN = 4;
const TABLET_MAX_SPAN = 2;
const MOBILE_MAX_SPAN = 1;

/** The widget over the whole window. It grows from its place in the grid. */
interface CoveringWidget {
  readonly id: number;
  readonly isAnimating: boolean;
  /**
   * The tile's place in the window, measured before it was enlarged.
   */
  readonly from: DOMRect;
}

/** The BI dashboard that the user picked: widgets in a grid, to be moved and enlarged. */
@Component({
  selector: 'sisense-dashboard',
  imports: [
    BrontIconComponent,
    CdkDrag,
    CdkDragHandle,
    DashboardHeaderComponent,
    DashboardNoticeComponent,
    LoaderComponent,
    SisenseWidgetComponent,
    WidgetMenuComponent,
  ],
  templateUrl: './sisense-dashboard.component.html',
  styleUrl: './sisense-dashboard.component.scss',
})
export class SisenseDashboardComponent implements OnDestroy {
  /** Names the dashboard before it is there. */
  readonly chosenRecord = input<DashboardRecord | null>(null);

  private readonly sisense = inject(SisenseService);
  private readonly sidebar = inject(SidebarService);
  protected readonly actions = inject(SisenseActionsService);
  protected readonly dialogs = inject(SisenseModalService);

  private readonly user = toSignal(this.sisense.user$);
  private readonly isDashboardManager = computed(() => !!this.user()?.profile?.dashboard_manager);
  private readonly dashboards = toSignal(this.sisense.dashboards$, { initialValue: [] });
  protected readonly noDashboardsDefined = computed(() => !this.dashboards().length);

  private readonly page = inject(DashboardPageStore);
  protected readonly dashboard = signal<ShownDashboard | null>(null);
  protected readonly hasFailed = this.page.selectSignal(({ hasFailed }) => hasFailed);
  /**
   * Needs a manager and at least one widget, so an empty dashboard can't be published.
   */
  protected readonly allowPublish = computed(
    () => this.isDashboardManager() && !!this.dashboard()?.configs.length,
  );

  protected readonly columns = inject(WindowService).selectSignal(({ isMobile, isTablet }) => {
    if (isMobile) return MOBILE_MAX_SPAN;
    return isTablet ? TABLET_MAX_SPAN : DESKTOP_MAX_SPAN;
  });
  /**
   * Writable, so that a drop can show its result before it is saved. A new dashboard or another
   * number of columns computes it afresh and replaces what a drop has set.
   */
  protected readonly layout = linkedSignal(() => {
    const layOut = this.columns() === DESKTOP_MAX_SPAN ? formatDashboardList : compactLayout;
    return layOut(this.dashboard()?.configs ?? [], this.columns());
  });
  /**
   * Only the length matters; the entries stay undefined. With 4 columns and widgets that cover 5
   * cells, the count is rounded up to 8 and one more row makes 12, so there is always an empty row
   * to drop on.
   */
  protected readonly dropCells = computed(() =>
    Array.from({ length: countDropCells(this.dashboard()?.configs ?? [], this.columns()) }),
  );
  protected readonly isWidget = isWidget;
  protected readonly getColspan = getColspan;

  protected readonly dragging = signal(false);
  protected readonly targetIndex = signal<number | null>(null);
  private readonly dropCellElements = viewChildren<ElementRef<HTMLElement>>('dropCell');

  protected readonly covering = signal<CoveringWidget | null>(null);
  private growing?: ReturnType<typeof setTimeout>;

  constructor() {
    const isCovered = () => !!this.covering();
    closeOnEscape(() => this.handleExitAllFullscreen(), isCovered, isCovered);
    // A preloader that is created after this finds the flag set and loads nothing.
    this.sisense.preloaded = true;
    this.sisense.currentDashboardConfig$
      .pipe(takeUntilDestroyed())
      .subscribe((dashboard) => this.show(dashboard));
    // The filter drops the empty id of the action center. The promise needs no catch here, since
    // the load turns a failure into `hasFailed` itself.
    this.sisense.selectedDashboardId$
      .pipe(filter(Boolean), takeUntilDestroyed())
      .subscribe(() => void this.sisense.loadSelectedDashboard());
  }

  /** The user may leave the page by the browser's own buttons while a widget covers it. */
  ngOnDestroy(): void {
    this.handleExitAllFullscreen();
  }

  protected tryAgain(): void {
    // A choice without any change still makes the store emit the id again, which starts the load
    // in the constructor's subscription.
    this.page.choose({});
  }

  private show(dashboard: ShownDashboard | null): void {
    // The cover stays when the new dashboard still has the enlarged widget, for example after a
    // reload. It goes when the widget is missing or the dashboard is null, as nothing would be
    // left to leave fullscreen from.
    const covering = this.covering();
    const isThere = dashboard?.configs.some(({ id }) => id === covering?.id);
    if (covering && !isThere) this.handleExitAllFullscreen();
    this.dashboard.set(dashboard);
  }

  // Moving a widget to another cell

  protected followPointer({ pointerPosition: { x, y } }: CdkDragMove): void {
    // Tests the pointer against the drop cells in window coordinates. The edges count as inside,
    // so on a shared border the earlier cell wins. Outside the grid the index is -1 and the former
    // target stays: letting go there drops the widget on the last cell it was over.
    const index = this.dropCellElements().findIndex(({ nativeElement }) => {
      const { left, right, top, bottom } = nativeElement.getBoundingClientRect();
      return x >= left && x <= right && y >= top && y <= bottom;
    });
    if (index >= 0) this.targetIndex.set(index);
  }

  protected async drop({ source }: CdkDragEnd, { id, position }: WidgetConfig): Promise<void> {
    // Takes back the offset that dragging gave the element. Otherwise it would be added to the new
    // place in the grid.
    source.reset();
    // Has to be read before the signal is cleared for the next drag.
    const target = this.targetIndex();
    this.dragging.set(false);
    this.targetIndex.set(null);
    // Targets count from 0, positions from 1: a widget at position 5 lies on cell 4, so a drop on
    // 4 changes nothing and isn't saved. Null means that the pointer never met a cell.
    if (target === null || target === position - 1) return;
    const former = this.layout();
    const layout = repositionWidget(former, id, target, this.columns());
    this.layout.set(layout);
    const isSaved = await this.actions.handleReorderWidgets(layout.filter(isWidget), id);
    // Compares by identity: if another drop or a newly loaded dashboard has replaced the layout
    // during the save, going back to the former one would wipe that out.
    if (!isSaved && this.layout() === layout) this.layout.set(former);
  }

  // One widget over the whole window

  protected handleFullscreen({ id, isFullscreen }: FullscreenRequest, tile: HTMLElement): void {
    if (!isFullscreen) return this.handleExitAllFullscreen();
    this.sidebar.sendToBackground();
    // Measured while the tile still lies in the grid, since the animation starts from there.
    const from = tile.getBoundingClientRect();
    this.covering.set({ id, isAnimating: true, from });
    // Ends the animation after 750 ms by setting the same cover without the flag. The timer is
    // kept so that leaving early can stop it.
    this.growing = setTimeout(
      () => this.covering.set({ id, isAnimating: false, from }),
      FULLSCREEN_ANIMATION_LENGTH,
    );
  }

  protected handleExitAllFullscreen(): void {
    // Without this, leaving within the 750 ms would let the timer set the cover again. Calling the
    // method with nothing enlarged does no harm to the state, which is why destroying the
    // component can do it unconditionally.
    clearTimeout(this.growing);
    this.covering.set(null);
    this.sidebar.bringToForeground();
  }

  protected handleDeleteWidget(isDeleted: boolean): void {
    if (isDeleted) this.sidebar.bringToForeground();
  }

  /** Undoes what the user selected inside the widgets; the dealership stays. */
  protected handleClearFilters(): void {
    // Each widget is cleared on its own, so one that fails is logged and doesn't hold up the
    // others.
    for (const { widget } of this.dashboard()?.configs ?? []) {
      this.clearSelection(widget).catch(logError);
    }
  }

  private async clearSelection(id: number): Promise<void> {
    // The id is that of the catalogue, not of the place on the dashboard. A picture has no host
    // widget and gives undefined, which ends at the check below.
    const widget = await this.sisense.getSisenseWidget(await this.sisense.getWidget(id));
    const { metadata } = widget ?? {};
    if (!metadata?.canClearSelection?.() || !metadata.clearSelection) return;
    metadata.clearSelection();
    // Comes after the clearing, so that the widget is refreshed with the selection already gone.
    widget?.refresh();
  }
}
