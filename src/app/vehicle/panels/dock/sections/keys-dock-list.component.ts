/*
 * Builds the keys section, with the chosen value as its only line.
 */
import { Component, computed, inject } from '@angular/core';
import { KeysStateService } from '@app/vehicle/record/sections/keys-state.service';
import {
  type DockSection,
  SectionDockListBase,
  sectionDockListImports,
} from './section-dock-list.base';

@Component({
  selector: 'keys-dock-list',
  imports: sectionDockListImports,
  templateUrl: './section-dock-list.html',
})
export class KeysDockListComponent extends SectionDockListBase {
  private readonly state = inject(KeysStateService).selectSignal((state) => state);

  protected readonly section = computed<DockSection>(() => {
    const { price, value } = this.state();
    // Only null means that nothing is chosen: a value of 0 still gives the line "0", with the
    // whole price as its amount.
    const lines = value === null ? [] : [{ value: String(value), amount: price }];
    return { title: 'keys', total: price, lines };
  });
}
