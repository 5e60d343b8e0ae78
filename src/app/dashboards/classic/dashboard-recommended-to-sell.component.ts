import { Component, inject } from '@angular/core';
import { NavService } from '@app/core/navigation/nav.service';
import { LabelPipe } from '@app/core/translation/label.pipe';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import { ListStateComponent } from '@app/ui/display/list-state.component';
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
  private readonly navService = inject(NavService);

  protected readonly items = this.store.selectSignal(
    ({ recommendedSellItems }) => recommendedSellItems,
  );

  protected readonly hasFailed = this.store.selectSignal(
    ({ recommendedSellFailed }) => recommendedSellFailed,
  );

  constructor() {
    this.store.getRecommendedToSellData();
  }

  protected open({ appraisal_id, vin }: RecommendedSellItem): void {
    if (appraisal_id) {
      void this.navService.goToAppraisalDetailWithCurrentUrlSetToBackUrl(appraisal_id);
    } else {
      void this.navService.navigateByUrl(`/appraisal/new?vin=${vin}`);
    }
  }
}
