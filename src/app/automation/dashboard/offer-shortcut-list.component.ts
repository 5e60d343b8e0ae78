/*
 * Shows one of several short offer lists on a dashboard, the kind input deciding what is fetched
 * and which title stands above it. On init the fetch of that kind goes to the inherited load
 * together with the row mapper; rows, title and the more-rows flag are then computed from signals.
 * A row click calls the inventory reset and opens the detail page that fits the side.
 */
import { Component, OnInit, computed, inject, input, signal } from '@angular/core';
import { MarketplaceAutomationListId } from '@app/core/common/list-ids';
import { LabelPipe } from '@app/core/translation/label.pipe';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import { MarketplaceAutomationApiService } from '@app/trade/automated-offers/api/marketplace-automation-api.service';
import type { ShortcutOffer } from '@app/trade/automated-offers/api/replies';
import { TextButtonComponent } from '@app/ui/buttons/text-button.component';
import { ListStateComponent } from '@app/ui/display/list-state.component';
import { LoaderComponent } from '@app/ui/display/loader.component';
import { RowKeysDirective } from '@app/ui/display/row-keys.directive';
import { BrontIconComponent } from '@app/ui/icons/bront-icon.component';
import { ALL_OFFERS } from '../lists/list-query';
import { BaseShortcutListComponent } from './base-shortcut-list.component';
import { ExpirationValueComponent } from './expiration-value.component';
import type { MarketSide, ShortcutListKind } from './market-sides';
import { MarketplaceAutomationDashboardListHeaderComponent } from './marketplace-automation-dashboard-list-header.component';
import { toShortcutListRow, type ShortcutListRow } from './shortcut-list-row';

const BASE_ROW_LIMIT = 5;

/** A short list of offers: five rows, and the others on demand. */
@Component({
  selector:
    'offer-shortcut-list, marketplace-automation-dashboard-most-attractive-list, marketplace-automation-dashboard-due-to-expire-list, marketplace-automation-dashboard-processing-list, marketplace-automation-dashboard-purchased-list',
  imports: [
    BrontIconComponent,
    ExpirationValueComponent,
    LabelPipe,
    ListStateComponent,
    LoaderComponent,
    MarketplaceAutomationDashboardListHeaderComponent,
    RowKeysDirective,
    TextButtonComponent,
    TranslatePipe,
  ],
  templateUrl: './offer-shortcut-list.component.html',
  styleUrl: './shortcut-list.scss',
  host: { '[class.has-deadline]': 'kind().hasDeadline' },
})
export class OfferShortcutListComponent
  extends BaseShortcutListComponent<ShortcutOffer, ShortcutListRow>
  implements OnInit
{
  readonly side = input.required<MarketSide>();
  readonly kind = input.required<ShortcutListKind>();

  private readonly api = inject(MarketplaceAutomationApiService);
  /**
   * A template reaches only members of its class, so the imported constant is repeated here.
   */
  protected readonly ALL_OFFERS = ALL_OFFERS;
  /**
   * Computed lazily, so the required kind input is not read while the fields are still being
   * initialised.
   */
  protected readonly title = computed(
    () => `marketplaceAutomation.dashboard.${this.kind().name}.title`,
  );
  protected readonly isExpanded = signal(false);
  /**
   * Cut on the client: of 8 offers the collapsed list shows 5 and the expanded one 8, without a
   * second fetch.
   */
  protected readonly rows = computed(() =>
    this.isExpanded() ? this.list() : this.list().slice(0, BASE_ROW_LIMIT),
  );
  /**
   * Measured on the full list, not on the visible rows, so expanding does not change it; exactly 5
   * offers give false.
   */
  protected readonly hasMoreRows = computed(() => this.list().length > BASE_ROW_LIMIT);

  ngOnInit(): void {
    // A required input has no value yet in the constructor, so the fetch waits for this hook.
    this.load(this.kind().fetch(this.api), toShortcutListRow);
  }

  protected handleRowClick(vin: string): void {
    this.inventoryReset.reset();
    // A side other than selling leads to the buying page.
    if (this.side().id === MarketplaceAutomationListId.SELLING) {
      void this.navService.goToMASellingInventoryDetailFromDashboard(vin);
    } else void this.navService.goToMABuyingInventoryDetailFromDashboard(vin);
  }
}
