/*
 * Shows the local market for the open appraisal's VIN in a sidebar widget, whose open event leads
 * to the full market list. The VIN follows the appraisal store through a computed signal.
 */
import { Component, computed, inject } from '@angular/core';
import { AppraisalUtils } from '@app/appraisal/store/appraisal-utils';
import { AppraisalStore } from '@app/appraisal/store/appraisal.store';
import { LocalMarketWidgetComponent } from '@app/local-market/kit/local-market-widget.component';
import { NavService } from '@app/shell/navigation/nav.service';
import { WidgetComponent } from '../sidebar/widget.component';

/** What is on the market like the open vehicle. */
@Component({
  selector: 'appraisal-widget-local-market',
  imports: [LocalMarketWidgetComponent, WidgetComponent],
  template: `
    <widget title="localMarket" (open)="open()">
      <!-- Each appraisal has a market of its own. -->
      @for (appraisal of appraisals(); track appraisal.id) {
        <local-market-widget [vin]="appraisal.vin" />
      }
    </widget>
  `,
})
export class AppraisalWidgetLocalMarketComponent {
  private readonly navService = inject(NavService);
  private readonly appraisal = inject(AppraisalStore).selectSignal((state) => state.appraisal);

  /**
   * Holds no entry or one, so that the template can track it by id: another appraisal gets a fresh
   * market widget, while a VIN changed within the same appraisal only updates the existing
   * widget's input.
   */
  protected readonly appraisals = computed(() => {
    const appraisal = this.appraisal();
    return appraisal
      ? [{ id: appraisal.id, vin: AppraisalUtils.vinOrGeneratedVin(appraisal) }]
      : [];
  });

  protected open(): void {
    void this.navService.goToLocalMarketList(true);
  }
}
