import { Component } from '@angular/core';
import { CtaContentDirective } from '@app/trade/actions/column/cta-content.directive';
import { InventorySidebarStatsComponent } from './inventory-sidebar-stats.component';

/** The landing view of an ordinary vehicle in stock. */
@Component({
  selector: 'inventory-sidebar-main',
  imports: [InventorySidebarStatsComponent],
  template: `<inventory-sidebar-stats />`,
})
export class InventorySidebarMainComponent extends CtaContentDirective {}
