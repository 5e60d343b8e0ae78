/*
 * Prepares the values at the head of the printed report: dealer branding, the time of the last
 * update and the odometer with its unit. The appraisal may be null at first; the computed values
 * follow the input and fill in once it arrives.
 */
import { Component, computed, inject, input } from '@angular/core';
import type { Appraisal } from '@app/appraisal/record/appraisal';
import { isOne } from '@app/appraisal/record/loose';
import type { VehicleValuation } from '@app/appraisal/record/vehicle';
import { VexaService } from '@app/session/vexa/vexa.service';
import { DealerBranding } from '@app/shell/common/branding';
import { formatDateTimeForSafari } from '@app/shell/platform/date-time-text';
import { TranslatePipe } from '@app/shell/translation/translate.pipe';
import { parseDate } from '@app/shell/utils/dates';
import { numberDisplay } from '@app/shell/utils/numbers';
import { IconButtonComponent } from '@app/ui/buttons/icon-button.component';
import { ReportBackButtonComponent } from '@app/ui/display/report-back-button.component';
import { ReportMobilePrintButtonComponent } from '@app/ui/display/report-mobile-print-button.component';
import { format } from 'date-fns';

@Component({
  selector: 'mvda-report-header',
  imports: [
    IconButtonComponent,
    ReportBackButtonComponent,
    ReportMobilePrintButtonComponent,
    TranslatePipe,
  ],
  templateUrl: './mvda-report-header.component.html',
  styleUrl: './mvda-report-header.component.scss',
})
export class MvdaReportHeaderComponent {
  readonly appraisal = input.required<Appraisal | null>();
  readonly vehicle = input.required<VehicleValuation | null>();

  /**
   * Templates reach only members of the class, so the imported constant is exposed here.
   */
  protected readonly DealershipSources = DealerBranding;
  /**
   * Read once at creation; unlike the computed values below, it does not follow a later change of
   * user.
   */
  protected readonly branding = inject(VexaService).user?.profile.dealer.branding;
  protected readonly updated = computed(() => {
    const date = parseDate(formatDateTimeForSafari(this.appraisal()?.updated));
    // Without a date `format` is not called. Seven past two in the afternoon of 5 March ends as
    // `3/05/` plus the year, then `02:07 PM`.
    return date && format(date, 'M/dd/yyyy - hh:mm a');
  });
  /**
   * A missing odometer is shown as zero.
   */
  protected readonly odometer = computed(() => numberDisplay(this.appraisal()?.odometer ?? 0));
  protected readonly isInMiles = computed(() => isOne(this.appraisal()?.is_miles));

  protected openPrintDialog(): void {
    window.print();
  }
}
