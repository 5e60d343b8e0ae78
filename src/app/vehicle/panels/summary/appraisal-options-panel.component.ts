/*
 * Lists the vehicle's options that affect the price, chosen or not, and shows an amount for the
 * chosen ones. Rows are built from all options and checked against a lookup of selected
 * descriptions. The names of the options left out come from a separate list in the same state and
 * go to the line for unselected items.
 */
import { Component, computed, inject } from '@angular/core';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import { OptionsStateService } from '@app/vehicle/record/sections/options-state.service';
import { AppraisalPanelAdjustmentListPriceComponent } from './appraisal-panel-adjustment-list-price.component';
import { AppraisalPanelUnselectedItemsComponent } from './appraisal-panel-unselected-items.component';
import { AppraisalPanelComponent } from './appraisal-panel.component';
import { SummaryPanelBase } from './summary-panel.base';

/**
 * Rows are tracked by description, so descriptions need to be unique within the list. When there
 * are no options at all, a message takes the place of the list.
 */
@Component({
  selector: 'appraisal-options-panel',
  imports: [
    AppraisalPanelAdjustmentListPriceComponent,
    AppraisalPanelComponent,
    AppraisalPanelUnselectedItemsComponent,
    TranslatePipe,
  ],
  template: `
    <appraisal-panel [title]="'options' | translate" [price]="state().price">
      @if (state().allOptions.length) {
        <ul>
          @for (option of rows(); track option.desc) {
            <li [class]="option.classes">
              <span class="line-item">{{ option.desc }}</span>
              <appraisal-panel-adjustment-list-price
                [amount]="option.amt"
                [issueSelected]="option.isSet"
              />
            </li>
          }
        </ul>
      } @else {
        <div class="no-items">{{ 'noValueImpactOptions' | translate }}</div>
      }
      <appraisal-panel-unselected-items [items]="unselected()" />
    </appraisal-panel>
  `,
})
export class AppraisalOptionsPanelComponent extends SummaryPanelBase {
  protected readonly state = inject(OptionsStateService).selectSignal((state) => state);

  protected readonly rows = computed(() =>
    this.state().allOptions.map(({ desc, amt }) => {
      // The lookup goes by description; a description that isn't in it gives undefined, which
      // becomes false.
      const isSet = !!this.state().selectedOptionsLookup[desc];
      // An option that isn't chosen is marked neutral whatever its amount. One worth 500 keeps amt
      // 500 in the row, but gets the class "zero" and is shown as $0, because isSet is false.
      const classes = isSet
        ? this.getListItemValueClass(amt)
        : { zero: true, 'not-selected': true };
      return { desc, amt, isSet, classes };
    }),
  );
  /**
   * Reduced to plain names, since the receiving component joins strings.
   */
  protected readonly unselected = computed(() =>
    this.state().unselectedOptions.map(({ desc }) => desc),
  );
}
