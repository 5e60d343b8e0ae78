import { Component, inject } from '@angular/core';
import { TranslatePipe } from '@app/shell/translation/translate.pipe';
import { TabListDirective } from '@app/ui/display/tab-list.directive';
import {
  MaSellingOfferTabs,
  MaSellingOfferTabsStateService,
} from './ma-selling-offer-tabs-state.service';

@Component({
  selector: 'ma-selling-offer-tabs',
  imports: [TabListDirective, TranslatePipe],
  template: `
    <div tabList>
      @for (tab of tabs; track tab.id) {
        <button
          type="button"
          role="tab"
          [class.selected]="tab.id === selectedTab()"
          [attr.aria-selected]="tab.id === selectedTab()"
          (click)="service.setSelectedTab(tab.id)"
        >
          {{ tab.label | translate }}
        </button>
      }
    </div>
  `,
  styleUrl: './ma-tab.scss',
})
export class MaSellingOfferTabsComponent {
  protected readonly service = inject(MaSellingOfferTabsStateService);
  protected readonly selectedTab = this.service.selectSignal((state) => state.selectedTab);
  protected readonly tabs = [
    { id: MaSellingOfferTabs.OVERVIEW, label: 'overview' },
    { id: MaSellingOfferTabs.CONDITION_REPORT, label: 'conditionReport' },
  ];
}
