/*
 * Switches between the action center and a BI dashboard by the dashboard id kept in the page
 * store. With an id chosen, the dashboard appears only once the session is ready; until then its
 * header stands above a loader, or above a notice whose button opens the session again. Without
 * one, the action center is shown, and a ready session is used to preload in the background. The
 * constructor starts loading the lists of dashboards and widgets, and leaving the page resets the
 * Sisense service.
 */
import { Component, OnDestroy, computed, inject, viewChild } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { ComponentName } from '@app/core/common/component-name';
import { BasePageComponent } from '@app/core/navigation/base-page';
import { logError } from '@app/core/session/http/errors';
import { LoaderComponent } from '@app/ui/display/loader.component';
import { ActionCenterComponent } from './action-center/action-center.component';
import { DashboardHeaderComponent } from './bi/dashboard-header.component';
import { DashboardNoticeComponent } from './bi/dashboard-notice.component';
import { SisenseDashboardComponent } from './bi/sisense-dashboard.component';
import { SisensePreloaderComponent } from './bi/sisense-preloader.component';
import { SisenseSessionComponent } from './bi/sisense-session.component';
import { SisenseService } from './bi/sisense.service';
import { DashboardPageStore } from './dashboard-page.store';

/** The first page after the login: the action center, or the BI dashboard picked in the sidebar. */
@Component({
  selector: 'dashboard-view',
  imports: [
    ActionCenterComponent,
    DashboardHeaderComponent,
    DashboardNoticeComponent,
    LoaderComponent,
    SisenseDashboardComponent,
    SisensePreloaderComponent,
    SisenseSessionComponent,
  ],
  template: `
    <div id="sisenseApp"></div>
    <sisense-session />
    @let isSessionReady = session()?.ready();
    @if (selectedDashboardId()) {
      @if (isSessionReady) {
        <sisense-dashboard [chosenRecord]="chosenRecord()" />
      } @else {
        <div class="signing-in">
          <dashboard-header isLoading [dashboard]="chosenRecord()" />
          @if (session()?.hasFailed()) {
            <dashboard-notice
              heading="dashboards.loadFailed"
              button="ui.tryAgain"
              icon="refresh"
              (onClick)="session()?.open()"
            />
          } @else {
            <div class="pending"><loader cover="container" /></div>
          }
        </div>
      }
    } @else {
      @if (isSessionReady && !isPreloaded()) {
        <sisense-preloader />
      }
      <action-center />
    }
  `,
  styles: `
    :host {
      position: relative;
      display: block;
      overflow-y: auto;
      height: 100dvh;
      background: var(--color-aquahaze);
    }

    /* As in the dashboard that follows, so that the header keeps its place. */
    .signing-in {
      padding: var(--space-5);
    }

    .pending {
      position: relative;
      height: 60vh;
    }

    @media (max-width: 767px) {
      .signing-in {
        padding: var(--space-3);
      }

      dashboard-header {
        padding-inline: var(--space-4);
      }
    }
  `,
})
export class DashboardViewComponent extends BasePageComponent implements OnDestroy {
  /**
   * Stands above the fields that read from it, as field initializers run from top to bottom.
   */
  private readonly sisense = inject(SisenseService);

  /**
   * Undefined until the view has been created, hence the optional calls in the template.
   */
  protected readonly session = viewChild(SisenseSessionComponent);
  /**
   * Undefined before the first emission, which the template treats as not yet preloaded.
   */
  protected readonly isPreloaded = toSignal(this.sisense.preloaded$);
  private readonly page = inject(DashboardPageStore);
  protected readonly selectedDashboardId = this.page.selectSignal(({ dashboardId }) => dashboardId);
  private readonly dashboards = toSignal(this.sisense.dashboards$, { initialValue: [] });
  /**
   * Null while the list is still empty or lacks the id. With id 12 chosen and no list yet it gives
   * null, and once a record with id 12 arrives it is found without a further choice.
   */
  protected readonly chosenRecord = computed(
    () => this.dashboards().find(({ id }) => id === this.selectedDashboardId()) ?? null,
  );

  constructor() {
    super(ComponentName.DashboardViewComponent);
    // Back and forward in the browser bring back the dealership that the store put aside at its
    // last reset. This must happen here, since the router knows the current navigation only while
    // it is running. It precedes the early return, so it also applies when Sisense is disabled.
    if (this.router.currentNavigation()?.trigger === 'popstate') this.page.restoreDealership();
    if (!this.sisense.isSisenseEnabled) return;
    // The two loads run side by side; a failure of one is logged and does not stop the other.
    this.sisense.getDashboards().catch(logError);
    this.sisense.getDashboardWidgets().catch(logError);
  }

  /**
   * Overrides the base class's hook, so the call to super is needed for its own cleanup to run.
   */
  override ngOnDestroy(): void {
    this.sisense.reset();
    this.sisense.tearDown();
    super.ngOnDestroy();
  }
}
