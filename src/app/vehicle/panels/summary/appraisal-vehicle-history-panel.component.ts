/*
 * Shows the vehicle history section of an appraisal: a total, one line for the history report and
 * one for frame damage. Everything shown follows one signal over the state of
 * VehicleHistoryStateService, so a change there redraws text, amounts and classes together. The
 * component changes nothing in that state. A bad report that is not set is also listed among the
 * unselected items.
 */
import { Component, computed, inject } from '@angular/core';
import { VexaService } from '@app/core/session/vexa/vexa.service';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import { dollarDisplay } from '@app/core/utils/numbers';
import { MissingAmountComponent } from '@app/vehicle/frame/missing-amount.component';
import { VehicleHistoryStateService } from '@app/vehicle/record/sections/vehicle-history-state.service';
import { AppraisalPanelAdjustmentListPriceComponent } from './appraisal-panel-adjustment-list-price.component';
import { AppraisalPanelUnselectedItemsComponent } from './appraisal-panel-unselected-items.component';
import { AppraisalPanelComponent } from './appraisal-panel.component';
import { SummaryPanelBase } from './summary-panel.base';

@Component({
  selector: 'appraisal-vehicle-history-panel',
  imports: [
    AppraisalPanelAdjustmentListPriceComponent,
    AppraisalPanelComponent,
    AppraisalPanelUnselectedItemsComponent,
    MissingAmountComponent,
    TranslatePipe,
  ],
  template: `
    <appraisal-panel [title]="'vehicleHistory' | translate" [price]="state().totalPrice">
      <ul>
        <li [class]="classesOf('badVhr')">
          <span class="line-item">
            {{ 'badVhr' | translate }}
            @if (isCanada && state().vhrClaimDamage !== null) {
              {{ claim() }} {{ 'damage' | translate }}
            }
          </span>
          <appraisal-panel-adjustment-list-price
            [amount]="state().adjustments.badVhr"
            [issueSelected]="state().values.badVhr"
          />
        </li>
        <li [class]="classesOf('frameDamage')">
          <span class="line-item">
            {{ (state().values.frameDamage ? 'frameDamage' : 'noFrameDamage') | translate }}
          </span>
          <appraisal-panel-adjustment-list-price
            [amount]="state().adjustments.frameDamage"
            [issueSelected]="state().values.frameDamage"
          />
        </li>
      </ul>
      <missing-amount of="claim" />
      <appraisal-panel-unselected-items
        [items]="state().values.badVhr ? [] : ['badVhr' | translate]"
      />
    </appraisal-panel>
  `,
})
export class AppraisalVehicleHistoryPanelComponent extends SummaryPanelBase {
  protected readonly state = inject(VehicleHistoryStateService).selectSignal((state) => state);
  protected readonly isCanada = inject(VexaService).isCanadaUser;
  /**
   * Signals compute lazily, and the template reads this one behind its Canada and null checks, so
   * a missing claim is not formatted.
   */
  protected readonly claim = computed(() => dollarDisplay(this.state().vhrClaimDamage));

  /**
   * The finding's own name is a class in either case. An answer of 1 adds the class for the sign
   * of its amount; other answers, null included, add not-selected. With badVhr at 1 and an
   * adjustment of -500, badVhr and negative are true, while positive and zero are false.
   */
  protected classesOf(finding: 'badVhr' | 'frameDamage'): Record<string, boolean> {
    const { adjustments, values } = this.state();
    return {
      [finding]: true,
      ...(values[finding] === 1
        ? this.getListItemValueClass(adjustments[finding])
        : { 'not-selected': true }),
    };
  }
}
