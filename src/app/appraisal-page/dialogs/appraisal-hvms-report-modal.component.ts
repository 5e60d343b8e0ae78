/*
 * Frames the report's page in a modal that is open for as long as the component exists. Closing is
 * only passed on through onClose, so the parent has to remove the component.
 */
import { Component, inject, output } from '@angular/core';
import { AppraisalStore } from '@app/appraisal/store/appraisal.store';
import { ModalComponent } from '@app/ui/dialogs/modal.component';
import { OutsideFrameComponent } from '@app/ui/display/outside-frame.component';

/** The report that HVMS made of the vehicle. */
@Component({
  selector: 'appraisal-hvms-report-modal',
  imports: [ModalComponent, OutsideFrameComponent],
  template: `
    <modal [isOpen]="true" (onClose)="onClose.emit()">
      <outside-frame label="hvmsReport" [src]="hvmsReportUrl" />
    </modal>
  `,
  styleUrl: './framed-page.scss',
})
export class AppraisalHvmsReportModalComponent {
  readonly onClose = output();

  /**
   * Read once at creation and not a signal, so an address that changes later doesn't reach the
   * frame.
   */
  protected readonly hvmsReportUrl = inject(AppraisalStore).getAppraisal().hvms_report_url;
}
