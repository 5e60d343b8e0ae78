/*
 * Builds the options section, with one line for each selected option in the order of the state.
 */
import { Component, computed, inject } from '@angular/core';
import { OptionsStateService } from '@app/vehicle/record/sections/options-state.service';
import {
  type DockSection,
  SectionDockListBase,
  sectionDockListImports,
} from './section-dock-list.base';

@Component({
  selector: 'options-dock-list',
  imports: sectionDockListImports,
  templateUrl: './section-dock-list.html',
})
export class OptionsDockListComponent extends SectionDockListBase {
  private readonly state = inject(OptionsStateService).selectSignal((state) => state);

  protected readonly section = computed<DockSection>(() => {
    const { price, selectedOptions } = this.state();
    // The description goes in as the value and not as a title, so the line needs no dash. With
    // nothing selected the list is empty.
    const lines = selectedOptions.map(({ desc, amt }) => ({ value: desc, amount: amt }));
    return { title: 'options', total: price, lines };
  });
}
