/*
 * Lists the vehicles that the store recommends for selling as cards, and opens one on a click.
 * Where a click leads depends on the dealer's settings and on whether the vehicle has an
 * appraisal; without one, its stock record is fetched to start a new appraisal with the mileage
 * filled in. The list comes from the store, which is asked for it in the constructor and again on
 * a retry.
 */
import { Component, inject } from '@angular/core';
import { NavService } from '@app/core/navigation/nav.service';
import { definedParams, withQuery } from '@app/core/session/http/base-api.service';
import { logError } from '@app/core/session/http/errors';
import { VexaService } from '@app/core/session/vexa/vexa.service';
import { LabelPipe } from '@app/core/translation/label.pipe';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import { convertReading } from '@app/core/utils/numbers';
import { samePage } from '@app/core/utils/still';
import { ListStateComponent } from '@app/ui/display/list-state.component';
import { NotificationService } from '@app/ui/notifications/notification.service';
import { InventoryItemApi } from '@app/vehicle/inventory-item/inventory-item.api';
import { NewAppraisalStateService } from '@app/vehicle/record/store/new-appraisal-state.service';
import type { RecommendedSellItem } from './store/dashboard-state';
import { DashboardStateService } from './store/dashboard-state.service';

/** Vehicles that had better be sold now. */
@Component({
  selector: 'dashboard-recommended-to-sell',
  imports: [LabelPipe, ListStateComponent, TranslatePipe],
  template: `
    <h2>{{ 'recommenedToSell' | translate }}</h2>
    @if (items(); as items) {
      <div class="cards">
        @for (item of items; track item.vin) {
          <button type="button" (click)="open(item)">
            @if (item.photo) {
              <img #photo alt="" [src]="item.photo" (error)="photo.hidden = true" />
            }
            <b>{{ item.year }} {{ item.make }} {{ item.model }}</b>
            <span>{{ item.style }}</span>
            <span>{{ item.vin }}</span>
            <span>{{ 'stock' | label }} {{ item.stock_number }}</span>
          </button>
        }
      </div>
    } @else {
      <list-state
        hasFailed
        failedText="dashboards.statsFailed"
        [isLoading]="!hasFailed()"
        (retried)="store.getRecommendedToSellData()"
      />
    }
  `,
  styleUrl: './dashboard-recommended-to-sell.component.scss',
})
export class DashboardRecommendedToSellComponent {
  protected readonly store = inject(DashboardStateService);
  private readonly stock = inject(InventoryItemApi);
  private readonly navService = inject(NavService);
  private readonly newAppraisals = inject(NewAppraisalStateService);
  private readonly notificationService = inject(NotificationService);
  private readonly vexaService = inject(VexaService);

  /**
   * While this is unset the list state is shown. An empty list counts as loaded and leaves the
   * cards' place empty.
   */
  protected readonly items = this.store.selectSignal(
    ({ recommendedSellItems }) => recommendedSellItems,
  );

  /**
   * Tells a failed load from one still under way, since neither has items.
   */
  protected readonly hasFailed = this.store.selectSignal(
    ({ recommendedSellFailed }) => recommendedSellFailed,
  );

  constructor() {
    this.store.getRecommendedToSellData();
  }

  /** As from the list of the stock: what is appraised has its own mileage. */
  protected async open({ appraisal_id, vin }: RecommendedSellItem): Promise<void> {
    // The order matters: with the updated inventory enabled, even an appraised vehicle opens its
    // inventory page. Otherwise an existing appraisal is opened, and only a vehicle without one
    // gets a new appraisal.
    if (this.vexaService.user?.profile.dealer.is_updated_inventory_enabled) {
      await this.navService.goToInventoryDetail(vin);
    } else if (appraisal_id) {
      await this.navService.goToAppraisalDetailWithCurrentUrlSetToBackUrl(appraisal_id);
    } else await this.startAppraisal(vin);
  }

  private async startAppraisal(vin: string): Promise<void> {
    // Has to be created before the request, as it is asked afterwards whether the user is still on
    // this page.
    const isSamePage = samePage(this.navService);
    try {
      const { odometer, guid: gid } = await this.stock.getInventoryItem(vin);
      // An answer that comes after the user has moved on is dropped; navigating then would pull
      // them away from where they went.
      if (!isSamePage()) return;
      // The odometer is converted from miles to the user's units before it goes into the address:
      // with kilometres, 100 miles become about 161.
      const mileage = convertReading(odometer, 'mi', this.vexaService.odometerUnits);
      const query = definedParams({ vin, mileage, gid });
      // Called before the navigation, so that the state is set when the new page opens.
      this.newAppraisals.setFromStock();
      await this.navService.navigateByUrl(withQuery('/appraisal/new', query));
    } catch (error) {
      // Catches a failed navigation as well as a failed request, since both are awaited inside the
      // try. The user stays here with a message.
      logError(error);
      this.notificationService.showError('ERROR_SERVER_UNAVAILABLE');
    }
  }
}
