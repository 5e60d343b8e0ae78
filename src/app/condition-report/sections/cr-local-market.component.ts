/*
 * Puts the local market list under a header and starts it on a new printed page.
 */
import { Component, inject } from '@angular/core';
import { AppraisalUtils } from '@app/appraisal/store/appraisal-utils';
import { AppraisalStore } from '@app/appraisal/store/appraisal.store';
import { LocalMarketCrListComponent } from '@app/local-market/kit/local-market-cr-list.component';
import { CrSectionHeaderComponent } from './cr-section-header.component';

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
   * Taken once at creation, not from a signal, so the appraisal must be in the store before this
   * section is built.
   */
  protected readonly vin = AppraisalUtils.vinOrGeneratedVin(inject(AppraisalStore).getAppraisal());
}
