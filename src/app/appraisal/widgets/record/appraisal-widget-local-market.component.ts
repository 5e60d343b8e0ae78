/*
 * Shows market listings for the open appraisal, and hides where they would repeat the page or have
 * no appraisal to go by. The router's address and the appraisal each feed a computed value, and
 * isHidden joins the two.
 */
import { Component, computed, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { Router } from '@angular/router';
import { NavService } from '@app/core/navigation/nav.service';
import { LocalMarketWidgetComponent } from '@app/vehicle/market/parts/local-market-widget.component';
import { AppraisalUtils } from '@app/vehicle/record/model/appraisal-utils';
import { AppraisalStore } from '@app/vehicle/record/store/appraisal.store';
import { map } from 'rxjs';
import { WidgetComponent } from '../sidebar/widget.component';

/** What is on the market like the open vehicle. */
@Component({
  selector: 'appraisal-widget-local-market',
  imports: [LocalMarketWidgetComponent, WidgetComponent],
  template: `
    @if (!isHidden()) {
      <widget title="localMarket" (open)="open()">
        <!-- Each appraisal has a market of its own. -->
        @for (appraisal of appraisals(); track appraisal.id) {
          <local-market-widget [vin]="appraisal.vin" />
        }
      </widget>
    }
  `,
  host: { '[hidden]': 'isHidden()' },
})
export class AppraisalWidgetLocalMarketComponent {
  private readonly navService = inject(NavService);
  private readonly router = inject(Router);
  /**
   * The router's url is a plain property that no computed value can follow. Reading it again on
   * each router event makes a signal of it, and the initial value covers the time before the first
   * event.
   */
  private readonly url = toSignal(this.router.events.pipe(map(() => this.router.url)), {
    initialValue: this.router.url,
  });
  /** The page searches by its own filters, and both show the same listings. */
  private readonly isOnMarketPage = computed(() => this.url().includes('/valuation/local-market'));

  private readonly appraisal = inject(AppraisalStore).selectSignal((state) => state.appraisal);

  /** None for vehicles bought without one: the market is searched by its facts. */
  protected readonly appraisals = computed(() => {
    const appraisal = this.appraisal();
    // The list holds one entry at most, so that the loop can track it by id. Going from appraisal
    // 7 to 8 builds a new market widget, while a new VIN within 7 only updates the input.
    return appraisal?.id
      ? [{ id: appraisal.id, vin: AppraisalUtils.vinOrGeneratedVin(appraisal) }]
      : [];
  });
  /**
   * Used twice: the template drops the content, and the host gets the hidden attribute because its
   * own element stays in the page.
   */
  protected readonly isHidden = computed(
    () => this.isOnMarketPage() || this.appraisals().length === 0,
  );

  protected open(): void {
    void this.navService.goToLocalMarketList(true);
  }
}
