/*
 * Puts together the body section of the dock from two stores: price and damages come from the
 * disclosures, the panels from the appraisal. The computed section follows changes in either and
 * is handed to the template that the section lists share.
 */
import { Component, computed, inject } from '@angular/core';
import { DisclosuresStore } from '@app/appraisal/condition/disclosures.store';
import { AppraisalStore } from '@app/appraisal/store/appraisal.store';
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
  private readonly appraisal = inject(AppraisalStore).selectSignal(({ appraisal }) => appraisal);

  protected readonly section = computed<DockSection>(() => {
    const { price, damages } = this.state();
    const { damagePanels, repairedPanels } = this.appraisal() ?? {};
    // Damages come first, then damaged panels, then repaired ones.
    const lines = [
      ...damageLines(damages),
      ...panelLines(damagePanels),
      ...panelLines(repairedPanels),
    ];
    // The total is the price held by the disclosures, not a sum of the lines.
    return { title: 'body', total: price, lines };
  });
}
