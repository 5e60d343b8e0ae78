/*
 * Shows a bar with a text and one button, whose click goes straight to AppraisalConversionService.
 * The bar keeps no state and does nothing with the outcome; the button is merely disabled while
 * CtaLoadingService reports something loading.
 */
import { Component, inject } from '@angular/core';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import { AppraisalConversionService } from '@app/trade/actions/engine/appraisal-conversion.service';
import { CtaLoadingService } from '@app/trade/actions/engine/cta-loading.service';

/** Makes an appraisal of the open prospect. */
@Component({
  selector: 'start-appraisal-bar',
  imports: [TranslatePipe],
  template: `
    <span>{{ 'startAppraisalBarText' | translate }}</span>
    <button type="button" [disabled]="isBusy()" (click)="conversion.convertProspectToAppraisal()">
      {{ 'startAppraisal' | translate }}
    </button>
  `,
  styles: `
    :host {
      display: flex;
      flex: none;
      gap: var(--space-4);
      align-items: center;
      justify-content: center;
      height: 54px;
      padding: 0 var(--space-4);
      background: var(--color-royal-blue);
      color: var(--color-white);
    }

    button {
      height: 32px;
      padding: 0 var(--space-4);
      border-radius: 16px;
      background: var(--color-white);
      color: var(--color-royal-blue);
      font-family: var(--font-medium);
      white-space: nowrap;
      cursor: pointer;
    }

    button:disabled {
      opacity: 0.5;
      cursor: default;
    }

    @media (max-width: 767px) {
      :host {
        justify-content: space-between;
      }
    }
  `,
})
export class StartAppraisalBarComponent {
  protected readonly conversion = inject(AppraisalConversionService);
  /**
   * The signal itself is kept, not its current value, so the button locks and unlocks as loading
   * begins and ends. Calling it here would freeze the state found at creation.
   */
  protected readonly isBusy = inject(CtaLoadingService).anyAreLoading;
}
