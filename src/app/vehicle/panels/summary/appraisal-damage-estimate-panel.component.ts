/*
 * Shows the vehicle's damage grade out of 5 and the price adjustment that goes with it. Both come
 * from the grade slice of the disclosures store.
 */
import { Component, inject } from '@angular/core';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import { NumberDisplayPipe } from '@app/ui/display/number-display.pipe';
import { DisclosuresStore } from '@app/vehicle/record/condition/disclosures.store';
import { AppraisalPanelAdjustmentListPriceComponent } from './appraisal-panel-adjustment-list-price.component';
import { AppraisalPanelComponent } from './appraisal-panel.component';

/**
 * The same adjustment feeds the header and the row, but they treat null differently: the header
 * leaves the price out, while the row shows 0.
 */
@Component({
  selector: 'appraisal-damage-estimate-panel',
  imports: [
    AppraisalPanelAdjustmentListPriceComponent,
    AppraisalPanelComponent,
    NumberDisplayPipe,
    TranslatePipe,
  ],
  template: `
    <appraisal-panel [title]="'damageEstimate' | translate" [price]="state().gradeAdjustment">
      <ul>
        <li>
          <span class="line-item"
            >{{ state().grade | numberDisplay }} {{ 'outOf5' | translate }}</span
          >
          <appraisal-panel-adjustment-list-price
            [amount]="state().gradeAdjustment"
            [issueSelected]="true"
          />
        </li>
      </ul>
    </appraisal-panel>
  `,
})
export class AppraisalDamageEstimatePanelComponent {
  /**
   * Selecting the grade slice alone keeps the template free of the store's other sections.
   */
  protected readonly state = inject(DisclosuresStore).selectSignal(({ grade }) => grade);
}
