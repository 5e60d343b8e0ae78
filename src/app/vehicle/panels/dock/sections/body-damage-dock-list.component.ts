/*
 * Builds the body section from two sources: price and damages from the disclosures store, damaged
 * and repaired panels from the complete appraisal.
 */
import { Component, computed, inject } from '@angular/core';
import { DisclosuresStore } from '@app/vehicle/record/condition/disclosures.store';
import { AppraisalStore } from '@app/vehicle/record/store/appraisal.store';
import {
  type DockSection,
  SectionDockListBase,
  damageLines,
  panelLines,
  sectionDockListImports,
} from './section-dock-list.base';

@Component({
  selector: 'body-damage-dock-list',
  imports: sectionDockListImports,
  templateUrl: './section-dock-list.html',
})
export class BodyDamageDockListComponent extends SectionDockListBase {
  private readonly state = inject(DisclosuresStore).selectSignal(({ body }) => body);
  private readonly store = inject(AppraisalStore);
  /**
   * The selector ignores its argument and asks the store for the complete appraisal. A missing
   * list counts as empty, and damaged panels come before repaired ones.
   */
  private readonly panels = this.store.selectSignal(() => {
    const { damagePanels, repairedPanels } = this.store.getCompleteAppraisal();
    return [...(damagePanels ?? []), ...(repairedPanels ?? [])];
  });

  protected readonly section = computed<DockSection>(() => {
    const { price, damages } = this.state();
    const lines = [...damageLines(damages), ...panelLines(this.panels())];
    // The total is the price from the state, not a sum of the lines.
    return { title: 'body', total: price, lines };
  });
}
