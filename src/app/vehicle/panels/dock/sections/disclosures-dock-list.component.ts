/*
 * Builds the disclosures section from the part of the disclosures store named other, with one line
 * for each selected key.
 */
import { Component, computed, inject } from '@angular/core';
import { DisclosuresStore } from '@app/vehicle/record/condition/disclosures.store';
import {
  type DockSection,
  SectionDockListBase,
  checklistSection,
  sectionDockListImports,
} from './section-dock-list.base';

@Component({
  selector: 'disclosures-dock-list',
  imports: sectionDockListImports,
  templateUrl: './section-dock-list.html',
})
export class DisclosuresDockListComponent extends SectionDockListBase {
  private readonly state = inject(DisclosuresStore).selectSignal((state) => state.other);

  /**
   * checklistSection also takes the total from the state and gives 0 to a key without an
   * adjustment.
   */
  protected readonly section = computed<DockSection>(() =>
    checklistSection('disclosures', this.state()),
  );
}
