/*
 * Shows the mechanical items of the checklist with their answers and costs. The mechanical slice
 * of the disclosures store supplies everything; its answers are first converted by issuesOf into
 * the lookup the adjustment list expects.
 */
import { Component, computed, inject } from '@angular/core';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import { DisclosuresStore } from '@app/vehicle/record/condition/disclosures.store';
import { AppraisalPanelAdjustmentListComponent } from './appraisal-panel-adjustment-list.component';
import { AppraisalPanelComponent } from './appraisal-panel.component';
import { issuesOf } from './issues';
import { SummaryPanelBase } from './summary-panel.base';

@Component({
  selector: 'appraisal-mechanical-panel',
  imports: [AppraisalPanelAdjustmentListComponent, AppraisalPanelComponent, TranslatePipe],
  template: `
    <appraisal-panel
      icon="assets/images/condition-items/mechanical.svg"
      [title]="'mechanical' | translate"
      [price]="state().price"
    >
      <appraisal-panel-adjustment-list
        [keys]="state().keys"
        [adjustments]="state().adjustments"
        [issues]="issues()"
      />
    </appraisal-panel>
  `,
})
export class AppraisalMechanicalPanelComponent extends SummaryPanelBase {
  /**
   * The list follows the order of keys in this slice and looks up adjustments and answers by key,
   * so the three have to use the same keys.
   */
  protected readonly state = inject(DisclosuresStore).selectSignal((state) => state.mechanical);
  /**
   * Derived from the state signal, so the answers follow the slice whenever it changes.
   */
  protected readonly issues = computed(() => issuesOf(this.state()));
}
