/*
 * Builds the glass section from the disclosures store, with one line for each recorded damage.
 */
import { Component, computed, inject } from '@angular/core';
import { DisclosuresStore } from '@app/vehicle/record/condition/disclosures.store';
import {
  type DockSection,
  SectionDockListBase,
  damageLines,
  sectionDockListImports,
} from './section-dock-list.base';

@Component({
  selector: 'glass-damage-dock-list',
  imports: sectionDockListImports,
  templateUrl: './section-dock-list.html',
})
export class GlassDamageDockListComponent extends SectionDockListBase {
  private readonly state = inject(DisclosuresStore).selectSignal((state) => state.glass);

  protected readonly section = computed<DockSection>(() => {
    const { price, damages } = this.state();
    // The price in the state is the total as it stands; the amounts of the lines are not added up
    // here.
    return { title: 'glass', total: price, lines: damageLines(damages) };
  });
}
