/*
 * Renders a side of the market from its `MarketSide` description: a heading, a tile for each stage
 * and a short list for each kind. The figures come from the parent, and a failed load is handed
 * back to it through `kpisRetried`, since nothing is fetched here. A click on a tile opens the
 * list the tile names, or else the side's own list, with the `ALL_OFFERS` query.
 */
import { Component, inject, input, output } from '@angular/core';
import { NavService } from '@app/core/navigation/nav.service';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import type { OfferKpis } from '@app/trade/automated-offers/api/replies';
import { ListStateComponent } from '@app/ui/display/list-state.component';
import { ALL_OFFERS } from '../lists/list-query';
import type { MarketSide } from './market-sides';
import { MarketplaceAutomationDashboardKpiTileComponent } from './marketplace-automation-dashboard-kpi-tile.component';
import { OfferShortcutListComponent } from './offer-shortcut-list.component';

/** One side of the market: its figures and its short lists. */
@Component({
  selector:
    'market-section, marketplace-automation-dashboard-selling, marketplace-automation-dashboard-buying',
  imports: [
    ListStateComponent,
    MarketplaceAutomationDashboardKpiTileComponent,
    OfferShortcutListComponent,
    TranslatePipe,
  ],
  template: `
    <h2>{{ 'marketplaceAutomation.dashboard.' + side().id + '.title' | translate }}</h2>
    <div class="tiles" [class.many]="side().tiles.length > 3">
      @if (kpis(); as kpis) {
        @for (tile of side().tiles; track tile.key) {
          <marketplace-automation-dashboard-kpi-tile
            [title]="'marketplaceAutomation.dashboard.kpi.' + tile.name"
            [count]="kpis[tile.key]?.count"
            [amount]="kpis[tile.key]?.amount"
            (onSourceClick)="
              navService.goToMarketplaceAutomationList(tile.listId ?? side().id, ALL_OFFERS)
            "
          />
        }
      } @else {
        <list-state
          failedText="marketplaceAutomation.dashboard.kpi.notLoaded"
          [isLoading]="kpis() === undefined"
          [hasFailed]="kpis() === null"
          (retried)="kpisRetried.emit()"
        />
      }
    </div>
    @for (kind of side().lists; track kind.name) {
      <offer-shortcut-list [side]="side()" [kind]="kind" />
    }
  `,
  styleUrl: './market-section.component.scss',
})
export class MarketSectionComponent {
  /**
   * Its `id` serves both as the list to open and as part of the heading's translation key. Tile
   * keys and list names identify items in the loops, so they must be unique within a side.
   */
  readonly side = input.required<MarketSide>();
  /** Null when they couldn't be loaded. */
  readonly kpis = input<OfferKpis | null>();

  /**
   * Emitted when the user retries from the failed state, which is shown for null; undefined shows
   * the loading state instead.
   */
  readonly kpisRetried = output();

  protected readonly navService = inject(NavService);
  /**
   * Templates can reach only class members, so the imported constant is repeated here.
   */
  protected readonly ALL_OFFERS = ALL_OFFERS;
}
