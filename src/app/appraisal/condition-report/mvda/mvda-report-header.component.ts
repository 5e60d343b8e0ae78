/*
 * Prepares the values for the head of the mvda report. Branding comes from the user's profile,
 * while the time of the last update, the odometer reading and its unit are derived from the
 * appraisal input and follow it. The parent does the printing: onPrint only passes the request on.
 */
import { Component, computed, inject, input, output } from '@angular/core';
import { DealerBranding } from '@app/core/common/branding';
import { formatDateTimeForSafari } from '@app/core/platform/date-time-text';
import { VexaService } from '@app/core/session/vexa/vexa.service';
import { LabelPipe } from '@app/core/translation/label.pipe';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import { dateInForm } from '@app/core/utils/dates';
import { numberDisplay } from '@app/core/utils/numbers';
import { IconButtonComponent } from '@app/ui/buttons/icon-button.component';
import { ReportMobilePrintButtonComponent } from '@app/ui/display/report-mobile-print-button.component';
import { ReportBackButtonComponent } from '@app/vehicle/frame/report-back-button.component';
import type { Appraisal } from '@app/vehicle/record/model/appraisal';
import { isOne } from '@app/vehicle/record/model/loose';
import type { VehicleValuation } from '@app/vehicle/record/model/vehicle';

@Component({
  selector: 'mvda-report-header',
  imports: [
    IconButtonComponent,
    ReportBackButtonComponent,
    ReportMobilePrintButtonComponent,
    LabelPipe,
    TranslatePipe,
  ],
  templateUrl: './mvda-report-header.component.html',
  styleUrl: './mvda-report-header.component.scss',
})
export class MvdaReportHeaderComponent {
  readonly appraisal = input.required<Appraisal | null>();
  readonly vehicle = input.required<VehicleValuation | null>();

  readonly onPrint = output();

  /**
   * Templates reach only members of the class, so the imported value is offered as a field to
   * compare branding with.
   */
  protected readonly DealershipSources = DealerBranding;
  protected readonly branding = inject(VexaService).user?.profile.dealer.branding;
  /**
   * The appraisal may be null, in which case undefined goes into the formatting.
   */
  protected readonly updated = computed(() =>
    dateInForm(formatDateTimeForSafari(this.appraisal()?.updated), 'M/dd/yyyy - hh:mm a'),
  );
  /**
   * A missing reading, or no appraisal at all, is displayed as 0.
   */
  protected readonly odometer = computed(() => numberDisplay(this.appraisal()?.odometer ?? 0));
  protected readonly isInMiles = computed(() => isOne(this.appraisal()?.is_miles));
}
