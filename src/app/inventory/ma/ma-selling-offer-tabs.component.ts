/*
 * Connects the general tab strip to the shared tab state: the selection is read from the service
 * and a click is written back to it. The component holds no selection itself, so other readers of
 * the service see the change too.
 */
import { Component, inject } from '@angular/core';
import {
  MaSellingOfferTabs,
  MaSellingOfferTabsStateService,
} from './ma-selling-offer-tabs-state.service';
import { MaTabsComponent } from './ma-tabs.component';

@Component({
  selector: 'ma-selling-offer-tabs',
  imports: [MaTabsComponent],
  template: `
    <ma-tabs
      [tabs]="tabs"
      [selected]="selectedTab()"
      (tabSelect)="service.setSelectedTab($event)"
    />
  `,
})
export class MaSellingOfferTabsComponent {
  protected readonly service = inject(MaSellingOfferTabsStateService);
  protected readonly selectedTab = this.service.selectSignal((state) => state.selectedTab);
  protected readonly tabs = [
    { id: MaSellingOfferTabs.OVERVIEW, label: 'overview' },
    { id: MaSellingOfferTabs.CONDITION_REPORT, label: 'conditionReport' },
  ];
}
