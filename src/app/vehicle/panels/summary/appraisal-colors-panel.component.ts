/*
 * Shows the exterior and interior colors with their price adjustments, under a header that carries
 * the total. Both colors come from one state signal, and a color that isn't set gets no row. A row
 * takes its class from the base class, according to the color's own adjustment.
 */
import { Component, inject } from '@angular/core';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import { ColorsStateService } from '@app/vehicle/record/sections/colors-state.service';
import { colorName } from '../color-name';
import { AppraisalPanelAdjustmentListPriceComponent } from './appraisal-panel-adjustment-list-price.component';
import { AppraisalPanelComponent } from './appraisal-panel.component';
import { SummaryPanelBase } from './summary-panel.base';

/**
 * The rows pass issueSelected as true because a row exists just for a color that is set; without
 * it the price component would show 0. A null adjustment is shown as 0 too.
 */
@Component({
  selector: 'appraisal-colors-panel',
  imports: [AppraisalPanelAdjustmentListPriceComponent, AppraisalPanelComponent, TranslatePipe],
  template: `
    <appraisal-panel [title]="'color' | translate" [price]="state().totalAdjustment">
      <ul>
        @if (state().exteriorColor; as color) {
          <li [class]="getListItemValueClass(color.adj)">
            <span class="line-item"
              >{{ 'exterior' | translate }} - {{ colorName(color) | translate }}</span
            >
            <appraisal-panel-adjustment-list-price [amount]="color.adj" [issueSelected]="true" />
          </li>
        }
        @if (state().interiorColor; as color) {
          <li [class]="getListItemValueClass(color.adj)">
            <span class="line-item"
              >{{ 'interior' | translate }} - {{ colorName(color) | translate }}</span
            >
            <appraisal-panel-adjustment-list-price [amount]="color.adj" [issueSelected]="true" />
          </li>
        }
      </ul>
    </appraisal-panel>
  `,
})
export class AppraisalColorsPanelComponent extends SummaryPanelBase {
  /**
   * Templates can reach class members but not imports, so the function is exposed as a field.
   */
  protected readonly colorName = colorName;
  protected readonly state = inject(ColorsStateService).selectSignal((state) => state);
}
