/*
 * Heads a report with the dealership's logo and name, or with the brand image when there is no
 * usable logo, and puts the title beside it. Logo and name come from the parent, the appraisal
 * from the store, and the title from ConditionReportService, asked again when the report type
 * changes.
 */
import { Component, computed, inject, input } from '@angular/core';
import { isInvalidImageUrl } from '@app/core/platform/image-url';
import { BrandImageComponent } from '@app/vehicle/frame/brand-image.component';
import { ConditionReportService } from '@app/vehicle/printing/condition-report.service';
import { AppraisalStore } from '@app/vehicle/record/store/appraisal.store';
import type { ReportType } from '../report-type';
import { DealerLogoComponent } from './dealer-logo.component';

/** Whose report it is, and its title. */
@Component({
  selector: 'cr-header',
  imports: [BrandImageComponent, DealerLogoComponent],
  template: `
    @if (dealerLogoUrlLocal(); as logo) {
      <dealer-logo [logo]="logo" [name]="dealerName()" />
    } @else {
      <brand-image type="cr" [appraisal]="appraisal" />
    }
    <h1>{{ titleString() }}</h1>
  `,
  styles: `
    :host {
      display: flex;
      gap: var(--space-4);
      align-items: center;
      justify-content: space-between;
      padding: var(--space-4) 0;
      border-bottom: 2px solid var(--color-blue-stone);
    }

    :host(.public) {
      margin-top: 25px;
    }

    h1 {
      font-family: var(--font-medium);
      font-size: 20px;
      line-height: 24px;
      text-align: right;
    }

    @media (max-width: 767px) {
      h1 {
        font-size: 16px;
        line-height: 20px;
      }
    }

    @media print {
      :host,
      :host(.public) {
        margin-top: 0;
        padding-top: 0;
      }
    }
  `,
})
export class CrHeaderComponent {
  readonly reportType = input.required<ReportType>();
  readonly dealerLogoUrl = input<string | null>();
  readonly dealerName = input<string | null>();

  private readonly reports = inject(ConditionReportService);
  /**
   * Read once when the component is created; it is a plain value and not a signal, unlike the two
   * computed values below.
   */
  protected readonly appraisal = inject(AppraisalStore).getState().appraisal;
  protected readonly titleString = computed(() => this.reports.getReportTitle(this.reportType()));
  protected readonly dealerLogoUrlLocal = computed(() => {
    const url = this.dealerLogoUrl();
    // Both an empty string and a missing address are falsy, so the template falls back to the
    // brand image and dealer-logo gets its required logo only when there is one.
    return isInvalidImageUrl(url) ? '' : url;
  });
}
