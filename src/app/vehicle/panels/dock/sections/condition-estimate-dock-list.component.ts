/*
 * Builds the condition section for an estimate, where one grade adjustment stands for all the
 * damage.
 */
import { Component, computed, inject } from '@angular/core';
import { DisclosuresStore } from '@app/vehicle/record/condition/disclosures.store';
import {
  type DockSection,
  SectionDockListBase,
  sectionDockListImports,
} from './section-dock-list.base';

@Component({
  selector: 'condition-estimate-dock-list',
  imports: sectionDockListImports,
  templateUrl: './section-dock-list.html',
})
export class ConditionEstimateDockListComponent extends SectionDockListBase {
  private readonly state = inject(DisclosuresStore).selectSignal((state) => state.grade);

  /**
   * No lines are given, since the single amount has no parts to list.
   */
  protected readonly section = computed<DockSection>(() => ({
    title: 'damageEstimate',
    total: this.state().gradeAdjustment,
  }));
}
