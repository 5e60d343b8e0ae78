/*
 * Builds the mechanical section from its part of the disclosures store, through the helper for
 * checklists.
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
  selector: 'mechanical-dock-list',
  imports: sectionDockListImports,
  templateUrl: './section-dock-list.html',
})
export class MechanicalDockListComponent extends SectionDockListBase {
  private readonly state = inject(DisclosuresStore).selectSignal((state) => state.mechanical);

  /**
   * The lines follow the order of selectedKeys, and an empty selection gives a total without
   * lines.
   */
  protected readonly section = computed<DockSection>(() =>
    checklistSection('mechanical', this.state()),
  );
}
