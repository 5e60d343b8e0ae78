/*
 * Builds the original owner section from an answer that can be yes, no or still open.
 */
import { Component, computed, inject } from '@angular/core';
import { OriginalOwnerStateService } from '@app/vehicle/record/sections/original-owner-state.service';
import {
  type DockSection,
  SectionDockListBase,
  sectionDockListImports,
} from './section-dock-list.base';

@Component({
  selector: 'original-owner-dock-list',
  imports: sectionDockListImports,
  templateUrl: './section-dock-list.html',
})
export class OriginalOwnerDockListComponent extends SectionDockListBase {
  private readonly state = inject(OriginalOwnerStateService).selectSignal((state) => state);

  protected readonly section = computed<DockSection>(() => {
    const { price, value } = this.state();
    // Tested against null because false is an answer too: it gives the line "no" with the price,
    // while null gives no line.
    const lines = value === null ? [] : [{ value: value ? 'yes' : 'no', amount: price }];
    return { title: 'originalOwner', total: price, lines };
  });
}
