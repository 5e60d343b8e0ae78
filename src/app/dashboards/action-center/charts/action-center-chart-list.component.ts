/*
 * Asks the service for the charts as soon as the list is created, then renders whatever the
 * service's streams report. A failed entry becomes a message with a retry button; any other entry
 * becomes a card into which KPI tiles, a chart or a table are projected, depending on the widget
 * type. The loader comes after the entries, so those already listed stay visible while loading
 * goes on.
 */
import { Component, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import { TextButtonComponent } from '@app/ui/buttons/text-button.component';
import { ChartComponent } from '@app/ui/charts/chart.component';
import { LoaderComponent } from '@app/ui/display/loader.component';
import { ActionCenterService } from '../action-center.service';
import {
  ActionCenterWidgetType,
  ActionCenterWidgetWidth,
  isChartError,
} from '../data/action-center-chart';
import { ActionCenterTableComponent } from '../tables/action-center-table.component';
import { ActionCenterChartComponent } from './action-center-chart.component';
import { ActionCenterKpiTileComponent } from './action-center-kpi-tile.component';

/** A card for each chart and table, as they come. */
@Component({
  selector: 'action-center-chart-list',
  imports: [
    ActionCenterChartComponent,
    ActionCenterKpiTileComponent,
    ActionCenterTableComponent,
    ChartComponent,
    LoaderComponent,
    TextButtonComponent,
    TranslatePipe,
  ],
  template: `
    @for (entry of chartList(); track $index) {
      @if (isChartError(entry)) {
        <div class="failed">
          {{ 'actionCenter.charts.error' | translate: { chartType: entry.chart } }}
          <text-button label="ui.tryAgain" (onClick)="service.getCharts()" />
        </div>
      } @else {
        <action-center-chart
          [class.half]="entry.sizeInList.wide === widgetWidths.HALF"
          [title]="entry.title"
          [description]="entry.description"
        >
          @if (entry.kpis; as kpis) {
            <div kpis class="kpis">
              @for (kpi of kpis; track kpi.title) {
                <action-center-kpi-tile
                  [title]="kpi.title"
                  [units]="kpi.units"
                  [total]="kpi.total"
                />
              }
            </div>
          }
          @if (entry.widgetType === widgetTypes.GRAPH && entry.chartOptions; as options) {
            <bront-chart chart [options]="options" [label]="entry.title | translate" />
          }
          @if (entry.widgetType === widgetTypes.TABLE) {
            <action-center-table
              table
              [labelledBy]="entry.title"
              [layoutType]="entry.layoutType"
              [columnMap]="entry.data?.columnMap"
              [rows]="entry.data?.rows"
            />
          }
        </action-center-chart>
      }
    }
    @if (isLoading()) {
      <loader cover="none" />
    }
  `,
  styles: `
    :host {
      display: flex;
      flex-wrap: wrap;
      align-content: flex-start;
      justify-content: space-between;
      gap: 20px;
    }

    loader {
      width: 100%;
      padding: 20px 0;

      &:first-child {
        padding: 20vh 0;
      }
    }

    .failed {
      display: flex;
      flex-wrap: wrap;
      align-content: flex-start;
      align-items: center;
      gap: var(--space-1) var(--space-3);
      width: 100%;
      padding: 20px;
      border-radius: 6px;
      background: var(--color-white);
      color: var(--color-dark-grey);
      font-size: var(--text-normal);

      /* Beside a higher card it would take the height of that card, and stand in its middle. */
      text-button {
        height: auto;
      }
    }

    action-center-chart {
      width: 100%;
    }

    .kpis {
      display: flex;
      margin-bottom: 20px;
    }

    bront-chart {
      width: 100%;
      height: 300px;
    }

    @media (min-width: 1440px) {
      .failed,
      .half {
        width: calc(50% - 10px);
      }
    }

    @media (max-width: 767px) {
      :host {
        gap: 10px;
      }
    }
  `,
})
export class ActionCenterChartListComponent {
  /**
   * The template uses it too: the retry button calls getCharts() with no argument, so the call
   * doesn't say which chart failed.
   */
  protected readonly service = inject(ActionCenterService);
  /**
   * With requireSync the stream has to emit at the moment of subscription, otherwise toSignal
   * throws and the component can't be created. In return the signal has no undefined state.
   */
  protected readonly isLoading = toSignal(this.service.isLoading$, { requireSync: true });
  /**
   * The template tracks entries by position, so when a chart replaces an error at the same index
   * the row is kept and only its inner branch is swapped.
   */
  protected readonly chartList = toSignal(this.service.chartList$, { requireSync: true });
  protected readonly widgetTypes = ActionCenterWidgetType;
  /**
   * Only the wide size is compared. From 1440 pixels on, a half card takes 50% less 10 pixels: in
   * a list 1200 pixels wide that is 590 + 20 (gap) + 590, so two fill a row exactly.
   */
  protected readonly widgetWidths = ActionCenterWidgetWidth;
  /**
   * Templates reach class members only, hence this reference. As a type guard it also narrows the
   * else branch to a chart, which may then read its size and title.
   */
  protected readonly isChartError = isChartError;

  constructor() {
    // Field initializers run before this body, so both signals are already subscribed when loading
    // starts.
    this.service.getCharts();
  }
}
