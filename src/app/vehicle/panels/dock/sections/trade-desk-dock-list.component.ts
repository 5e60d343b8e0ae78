/*
 * Shows the trade desk price as a dock section that consists of a title and a total. It sets no
 * lines, so there is no breakdown to list, and the total follows the state signal.
 */
import { Component, computed, inject } from '@angular/core';
import { TradeDeskStateService } from '@app/vehicle/record/sections/trade-desk-state.service';
import {
  type DockSection,
  SectionDockListBase,
  sectionDockListImports,
} from './section-dock-list.base';

@Component({
  selector: 'trade-desk-dock-list',
  imports: sectionDockListImports,
  templateUrl: './section-dock-list.html',
})
export class TradeDeskDockListComponent extends SectionDockListBase {
  private readonly state = inject(TradeDeskStateService).selectSignal((state) => state);

  protected readonly section = computed<DockSection>(() => ({
    title: 'inventoryConsultantAdjustments',
    total: this.state().price,
  }));
}
