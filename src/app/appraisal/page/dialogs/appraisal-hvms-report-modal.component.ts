/*
 * Shows the appraisal's HVMS report in a frame inside a dialog that is open from the start.
 * Closing is passed on through onClose, and the parent has to remove the component.
 */
import { Component, inject, output } from '@angular/core';
import { ModalComponent } from '@app/ui/dialogs/modal.component';
import { OutsideFrameComponent } from '@app/ui/display/outside-frame.component';
import { AppraisalStore } from '@app/vehicle/record/store/appraisal.store';

/** The report that HVMS made of the vehicle. */
@Component({
  selector: 'appraisal-hvms-report-modal',
  imports: [ModalComponent, OutsideFrameComponent],
  template: `
    <modal hideTitle title="hvmsReport" [isOpen]="true" (onClose)="onClose.emit()">
      <outside-frame label="hvmsReport" [src]="hvmsReportUrl" />
    </modal>
  `,
  styleUrl: '../../../ui/display/framed-page.scss',
})
export class AppraisalHvmsReportModalComponent {
  readonly onClose = output();

  /**
   * Read once at creation, so the address doesn't change while the dialog is open.
   */
  protected readonly hvmsReportUrl = inject(AppraisalStore).getAppraisal().hvms_report_url;
}
