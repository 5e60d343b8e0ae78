import { Component, computed, input, output } from '@angular/core';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import type { OfferKpis } from '@app/trade/automated-offers/api/replies';
import type { MaShortcutList } from '@app/trade/automated-offers/model/codes';
import { ListStateComponent } from '@app/ui/display/list-state.component';
import { extendedKpis, type KpiTile } from './dashboard-sections';
import { MarketplaceAutomationDashboardKpiTileComponent } from './marketplace-automation-dashboard-kpi-tile.component';

/** One side of the market: its figures, and the lists that the side puts in. */
@Component({
  selector: 'market-section',
  imports: [ListStateComponent, MarketplaceAutomationDashboardKpiTileComponent, TranslatePipe],
  template: `
    <h2>{{ name() | translate }}</h2>
    <div class="tiles" [class.many]="kpiList().length > 3">
      @if (!kpis()) {
        <list-state
          failedText="marketplaceAutomation.dashboard.kpi.notLoaded"
          [isLoading]="kpis() === undefined"
          [hasFailed]="kpis() === null"
          (retried)="kpisRetried.emit()"
        />
      }
      @for (tile of tiles(); track tile.key) {
        <marketplace-automation-dashboard-kpi-tile
          [title]="tile.translationKey"
          [count]="tile.count"
          [amount]="tile.amount"
          (onSourceClick)="onSourceClick.emit(tile.key)"
        />
      }
    </div>
    <ng-content />
  `,
  styleUrl: './market-section.component.scss',
})
export class MarketSectionComponent {
  readonly name = input.required<string>();
  readonly kpiList = input.required<KpiTile[]>();
  /** Null when they couldn't be loaded. */
  readonly kpis = input<OfferKpis | null>();

  readonly onSourceClick = output<MaShortcutList>();
  readonly kpisRetried = output();

  protected readonly tiles = computed(() => extendedKpis(this.kpiList(), this.kpis()));
}
