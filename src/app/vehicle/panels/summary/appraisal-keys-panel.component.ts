/*
 * Shows how many keys come with the vehicle and what that does to the price. One state signal
 * supplies the count, the price and, through the price, the class of the row.
 */
import { Component, inject } from '@angular/core';
import { isSingular } from '@app/core/common/count-text';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import { KeysStateService } from '@app/vehicle/record/sections/keys-state.service';
import { AppraisalPanelAdjustmentListPriceComponent } from './appraisal-panel-adjustment-list-price.component';
import { AppraisalPanelComponent } from './appraisal-panel.component';
import { SummaryPanelBase } from './summary-panel.base';

/**
 * The strict comparison with null separates "not answered" from a count of 0: null prints the "na"
 * text, while 0 is printed as a number. The price is shown in both cases, since issueSelected is
 * fixed to true.
 */
@Component({
  selector: 'appraisal-keys-panel',
  imports: [AppraisalPanelAdjustmentListPriceComponent, AppraisalPanelComponent, TranslatePipe],
  template: `
    <appraisal-panel [title]="'keys' | translate" [price]="state().price">
      <ul>
        <li [class]="getListItemValueClass(state().price)">
          <span class="line-item">
            @if (state().value === null) {
              {{ 'na' | translate }}
            } @else {
              {{ state().value }} {{ (isSingular(state().value) ? 'key' : 'keys') | translate }}
            }
          </span>
          <appraisal-panel-adjustment-list-price [amount]="state().price" [issueSelected]="true" />
        </li>
      </ul>
    </appraisal-panel>
  `,
})
export class AppraisalKeysPanelComponent extends SummaryPanelBase {
  /**
   * Exposed for the template, which picks the translation key "key" or "keys" with it.
   */
  protected readonly isSingular = isSingular;
  protected readonly state = inject(KeysStateService).selectSignal((state) => state);
}
