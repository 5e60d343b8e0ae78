/*
 * Joins three services of the action engine into one button: one says whether the conversion is
 * allowed, one carries it out and one tells whether loading is under way. While it isn't allowed,
 * nothing is rendered.
 */
import { Component, inject } from '@angular/core';
import { AppraisalConversionService } from '@app/trade/actions/engine/appraisal-conversion.service';
import { AvailableActionsService } from '@app/trade/actions/engine/available-actions.service';
import { CtaActionValue } from '@app/trade/actions/engine/cta-action-value';
import { CtaLoadingService } from '@app/trade/actions/engine/cta-loading.service';
import { PillButtonComponent } from '@app/ui/buttons/pill-button.component';

/** Takes a vehicle out of its auction list and appraises it. */
@Component({
  selector: 'make-appraisal-button',
  imports: [PillButtonComponent],
  template: `
    @if (isOffered()) {
      <pill-button
        label="convertToAppraisal"
        flavorKey="blackBgWhiteText"
        height="32px"
        [isLoading]="isBusy()"
        (onClick)="conversion.convertAuctionToAppraisal()"
      />
    }
  `,
})
export class MakeAppraisalButtonComponent {
  protected readonly conversion = inject(AppraisalConversionService);
  /**
   * Asked once, when the button is created. The answer is a signal, so the button can still come
   * and go afterwards.
   */
  protected readonly isOffered = inject(AvailableActionsService).allows(
    CtaActionValue.ConvertAuctionToAppraisal,
  );
  protected readonly isBusy = inject(CtaLoadingService).anyAreLoading;
}
