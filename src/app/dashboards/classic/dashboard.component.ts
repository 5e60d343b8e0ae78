/*
 * Puts together the dashboard page: a header with the dealer's name, then the statistics, the
 * charts and the vehicles recommended for selling. The page provides the state service itself, so
 * the parts below share one instance that lives and ends with the page. The charts and the
 * recommendations ask that store for their data in their own constructors, hence nothing is loaded
 * or passed on here.
 */
import { Component, inject } from '@angular/core';
import { ComponentName } from '@app/core/common/component-name';
import { BasePageComponent } from '@app/core/navigation/base-page';
import { VexaService } from '@app/core/session/vexa/vexa.service';
import { TranslationService } from '@app/core/translation/translation.service';
import { SectionHeaderComponent } from '@app/ui/display/section-header.component';
import { mediaSignal } from '@app/ui/media';
import { CreateAppraisalButtonComponent } from '@app/vehicle/frame/create-appraisal-button.component';
import { DashboardChartsComponent } from './charts/dashboard-charts.component';
import { DashboardDomOverTimeComponent } from './charts/dashboard-dom-over-time.component';
import { DashboardRecommendedToSellComponent } from './dashboard-recommended-to-sell.component';
import { DashboardStatsComponent } from './stats/dashboard-stats.component';
import { DashboardStateService } from './store/dashboard-state.service';

/** The first page for dealerships that don't have the action center. */
@Component({
  selector: 'dashboard',
  imports: [
    CreateAppraisalButtonComponent,
    DashboardChartsComponent,
    DashboardDomOverTimeComponent,
    DashboardRecommendedToSellComponent,
    DashboardStatsComponent,
    SectionHeaderComponent,
  ],
  providers: [DashboardStateService],
  template: `
    <section-header hideSpacer [title]="title">
      @if (isNarrow()) {
        <create-appraisal-button />
      }
    </section-header>
    <div class="content">
      <dashboard-stats />
      <dashboard-charts />
      <dashboard-dom-over-time />
      <dashboard-recommended-to-sell />
    </div>
  `,
  styles: `
    :host {
      display: block;
      overflow-y: auto;
      height: 100dvh;
      background: var(--color-aquahaze);
    }

    create-appraisal-button {
      display: flex;
      flex: 1 1 0;
      justify-content: flex-end;
    }

    .content {
      display: grid;
      grid-template-columns: minmax(0, 1fr);
      gap: var(--space-3);
      padding: var(--space-3);
    }
  `,
})
export class DashboardComponent extends BasePageComponent {
  /**
   * Must stand above the title, which uses it: fields are initialised from top to bottom.
   */
  private readonly dealerName = inject(VexaService).user?.profile.dealer.name;
  /**
   * A plain string built once when the page is created; a later change of the dealer or the
   * language doesn't reach it.
   */
  protected readonly title = `${inject(TranslationService).translate('dashboard')} - ${this.dealerName}`;
  /**
   * Up to 767px the header carries the button for a new appraisal.
   */
  protected readonly isNarrow = mediaSignal('(max-width: 767px)');

  constructor() {
    // The fields above are initialised only after this call returns, so the base constructor can't
    // use them.
    super(ComponentName.DashboardComponent);
  }
}
