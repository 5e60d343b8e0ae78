/*
 * Draws the state of an offer as a label above a row of coloured segments. Both inputs feed one
 * computed value, from which the template takes label and colours. Segments are tracked by index
 * because the same colour occurs more than once. On narrow screens the label is hidden and only
 * the bar remains.
 */
import { Component, computed, input } from '@angular/core';
import type { MarketplaceAutomationListId } from '@app/core/common/list-ids';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import type { MaOfferStates } from '@app/trade/automated-offers/model/codes';
import { offerProgress } from './offer-progress';

/** The stages of an offer or a bid, those behind it filled. */
@Component({
  selector: 'offer-status-progress-bar',
  imports: [TranslatePipe],
  template: `
    @let progress = shown();
    @if (progress.label) {
      <div class="label">{{ progress.label | translate }}</div>
    }
    @if (progress.steps.length) {
      <div class="steps">
        @for (color of progress.steps; track $index) {
          <span [style.background]="color"></span>
        }
      </div>
    }
  `,
  styles: `
    :host {
      display: block;
      min-width: 0;
    }

    .label {
      overflow: hidden;
      font-size: 13px;
      line-height: 18px;
      text-overflow: ellipsis;
    }

    .steps {
      display: flex;
      gap: 2px;

      span {
        flex: 1;
        height: 4px;

        &:first-child {
          border-radius: 4px 0 0 4px;
        }

        &:last-child {
          border-radius: 0 4px 4px 0;
        }
      }
    }

    @media (max-width: 767px) {
      .label {
        display: none;
      }
    }
  `,
})
export class OfferStatusProgressBarComponent {
  /**
   * May be left out or null, like the list id; without either of them neither label nor segments
   * are drawn.
   */
  readonly status = input<MaOfferStates | null>();
  readonly listId = input<MarketplaceAutomationListId | null>();

  /**
   * One call supplies both parts, so label and segments belong to the same state.
   */
  protected readonly shown = computed(() => offerProgress(this.status(), this.listId()));
}
