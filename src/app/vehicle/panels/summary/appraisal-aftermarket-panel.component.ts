/*
 * Summarizes the aftermarket modifications of the vehicle: the price in the header, a list of the
 * keys with their adjustments and issues, and the photos if there are any. All of it comes from
 * the aftermarket part of the disclosures store, so the panel follows the store and changes
 * nothing in it.
 */
import { Component, computed, inject } from '@angular/core';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import { DisclosuresStore } from '@app/vehicle/record/condition/disclosures.store';
import { AppraisalPanelAdjustmentListComponent } from './appraisal-panel-adjustment-list.component';
import { AppraisalPanelPhotosComponent } from './appraisal-panel-photos.component';
import { AppraisalPanelComponent } from './appraisal-panel.component';
import { issuesOf } from './issues';
import { SummaryPanelBase } from './summary-panel.base';

@Component({
  selector: 'appraisal-aftermarket-panel',
  imports: [
    AppraisalPanelAdjustmentListComponent,
    AppraisalPanelComponent,
    AppraisalPanelPhotosComponent,
    TranslatePipe,
  ],
  template: `
    <appraisal-panel
      icon="assets/images/condition-items/aftermarket.svg"
      [title]="'aftermarketModifications' | translate"
      [price]="state().price"
    >
      <appraisal-panel-adjustment-list
        [keys]="state().keys"
        [adjustments]="state().adjustments"
        [issues]="issues()"
      />
      @if (state().photos.length) {
        <appraisal-panel-photos [photos]="state().photos" />
      }
    </appraisal-panel>
  `,
})
export class AppraisalAftermarketPanelComponent extends SummaryPanelBase {
  /**
   * Just this category is selected; the template and the issues both build on it.
   */
  protected readonly state = inject(DisclosuresStore).selectSignal((state) => state.aftermarket);
  /**
   * Derived from the same state as the keys and adjustments, so the three inputs of the list stay
   * in step.
   */
  protected readonly issues = computed(() => issuesOf(this.state()));
}
