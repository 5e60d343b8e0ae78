/*
 * Shows whether the vehicle still has its first owner and what that does to the price. The answer
 * has three states, and the text, the amount and the wording all follow from the same state
 * signal.
 */
import { Component, inject } from '@angular/core';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import { OriginalOwnerStateService } from '@app/vehicle/record/sections/original-owner-state.service';
import { AppraisalPanelAdjustmentListPriceComponent } from './appraisal-panel-adjustment-list-price.component';
import { AppraisalPanelComponent } from './appraisal-panel.component';
import { SummaryPanelBase } from './summary-panel.base';

/**
 * Null means unknown and has to be tested before the truth check, or it would read as "2+". A
 * truthy value prints "1" and a falsy one "2+". While the answer is unknown, issueSelected is
 * false and the row shows 0, whereas the header still shows the state's price.
 */
@Component({
  selector: 'appraisal-owner-panel',
  imports: [AppraisalPanelAdjustmentListPriceComponent, AppraisalPanelComponent, TranslatePipe],
  template: `
    <appraisal-panel [title]="'originalOwner' | translate" [price]="state().price">
      <ul>
        <li [class]="getListItemValueClass(state().price)">
          <span class="line-item">
            @if (state().value === null) {
              {{ 'unknown' | translate }}
            } @else {
              {{ state().value ? '1' : '2+' }}
              {{ (state().value ? 'oneOwner' : 'owners') | translate }}
            }
          </span>
          <appraisal-panel-adjustment-list-price
            [amount]="state().price"
            [issueSelected]="state().value !== null"
          />
        </li>
      </ul>
    </appraisal-panel>
  `,
})
export class AppraisalOwnerPanelComponent extends SummaryPanelBase {
  protected readonly state = inject(OriginalOwnerStateService).selectSignal((state) => state);
}
