/*
 * Shows the condition report of the current auction vehicle in a framed modal. The modal is always
 * open while this component exists, so the parent has to remove it when onClose fires.
 */
import { Component, inject, output } from '@angular/core';
import { ModalComponent } from '@app/ui/dialogs/modal.component';
import { OutsideFrameComponent } from '@app/ui/display/outside-frame.component';
import { AuctionAppraisalStateService } from '@app/vehicle/record/store/auction-appraisal-state.service';

/** The auction's own report on the vehicle. */
@Component({
  selector: 'auction-cr-modal',
  imports: [ModalComponent, OutsideFrameComponent],
  template: `
    <modal hideTitle title="auctionConditionReport" [isOpen]="true" (onClose)="onClose.emit()">
      <outside-frame label="auctionConditionReport" [src]="address" />
    </modal>
  `,
  styleUrl: '../../../ui/display/framed-page.scss',
})
export class AuctionCrModalComponent {
  readonly onClose = output();

  /**
   * Read once on creation: a later change of record doesn't reach the frame.
   */
  protected readonly address = inject(AuctionAppraisalStateService).getState().record?.cr_url;
}
