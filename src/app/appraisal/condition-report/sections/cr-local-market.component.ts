/*
 * Puts the local market list under its heading, on a new page in print, and tells it which vehicle
 * to go by.
 */
import { Component, inject } from '@angular/core';
import { LocalMarketCrListComponent } from '@app/vehicle/market/parts/local-market-cr-list.component';
import { CrSectionHeaderComponent } from '@app/vehicle/panels/summary/cr-section-header.component';
import { AppraisalUtils } from '@app/vehicle/record/model/appraisal-utils';
import { AppraisalStore } from '@app/vehicle/record/store/appraisal.store';

/** What was on the market like this vehicle when the report was made. */
@Component({
  selector: 'cr-local-market',
  imports: [CrSectionHeaderComponent, LocalMarketCrListComponent],
  template: `
    <cr-section-header text="localMarketInformation" />
    <local-market-cr-list [vin]="vin" />
  `,
  styles: `
    :host {
      display: block;
      break-before: page;
      break-inside: avoid;
    }
  `,
})
export class CrLocalMarketComponent {
  /**
   * Read once on creation, so a later change of the appraisal in the store does not reach the
   * list.
   */
  protected readonly vin = AppraisalUtils.vinOrGeneratedVin(inject(AppraisalStore).getAppraisal());
}
