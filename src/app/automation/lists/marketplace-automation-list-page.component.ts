/*
 * Takes the id of a list from the address into the store, and shows the list and texts that belong
 * to it. The id makes one round trip: the route's parameter is written to the store, and the page
 * reads its own list id back from there, so whatever else reads the store sees the same list. The
 * texts are translation keys, worked out again whenever the stored id changes. An id that is not
 * among the known ones yields no texts.
 */
import { Component, computed, inject } from '@angular/core';
import { MarketplaceAutomationPageContainerComponent } from '@app/automation/frame/marketplace-automation-page-container.component';
import { ComponentName } from '@app/core/common/component-name';
import { MarketplaceAutomationListId } from '@app/core/common/list-ids';
import { BasePageComponent } from '@app/core/navigation/base-page';
import { WindowService } from '@app/core/state/window.service';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import { MarketplaceAutomationRouteParam } from '@app/trade/automated-offers/model/codes';
import { MarketplaceAutoStore } from '@app/trade/automated-offers/model/marketplace-auto.store';
import { distinctUntilChanged, filter, map } from 'rxjs';
import { MaWholesaleInventorySearchListComponent } from '../wholesale/ma-wholesale-inventory-search-list.component';
import { MaWholesaleManualBidsListComponent } from '../wholesale/ma-wholesale-manual-bids-list.component';
import { MaListHeaderButtonsComponent } from './ma-list-header-buttons.component';
import { MarketplaceAutomationBuyersListComponent } from './marketplace-automation-buyers-list.component';
import { MarketplaceAutomationSellersListComponent } from './marketplace-automation-sellers-list.component';
import { MobileCollapsibleContentComponent } from './mobile-collapsible-content.component';

/**
 * The route takes any word in the place of the id, so the known ids are kept as plain strings to
 * test the stored one at run time.
 */
const LIST_IDS: string[] = Object.values(MarketplaceAutomationListId);

/** Shows the list that the address names. */
@Component({
  selector: 'marketplace-automation-list-page',
  imports: [
    MaListHeaderButtonsComponent,
    MaWholesaleInventorySearchListComponent,
    MaWholesaleManualBidsListComponent,
    MarketplaceAutomationBuyersListComponent,
    MarketplaceAutomationPageContainerComponent,
    MarketplaceAutomationSellersListComponent,
    MobileCollapsibleContentComponent,
    TranslatePipe,
  ],
  templateUrl: './marketplace-automation-list-page.component.html',
  styleUrl: './marketplace-automation-list-page.component.scss',
})
export class MarketplaceAutomationListPageComponent extends BasePageComponent {
  private readonly store = inject(MarketplaceAutoStore);

  /**
   * Angular templates see only members of the class, so the imported value needs a field to be
   * usable there.
   */
  protected readonly MarketplaceAutomationListId = MarketplaceAutomationListId;
  protected readonly mobileTitle = 'marketplaceAutomation.pageTitle';
  protected readonly isMobile = inject(WindowService).isMobile;
  protected readonly listId = this.store.selectSignal(({ selectedListId }) => selectedListId);

  /** Null for an address that names no list. */
  protected readonly texts = computed(() => {
    const id = this.listId();
    // The subscription in the constructor drops only missing ids. One that is unknown does reach
    // the store, and is caught here before it becomes part of a translation key.
    if (!id || !LIST_IDS.includes(id)) return null;
    const key = (name: string) => `marketplaceAutomationList.${id}.${name}`;
    return {
      title: key('title'),
      mobileDescription: key('mobileDescription'),
      whatIsList: key('whatIsList'),
      pageDescription: key('pageDescription'),
    };
  });

  constructor() {
    super(ComponentName.MarketplaceAutomationListPageComponent);
    // Angular keeps this component when only the parameter changes, so the id is followed for as
    // long as the page lives and not read once. A change that leaves the id as it was sets
    // nothing.
    this.takeUntilDestroyed(this.navService.routeParams$)
      .pipe(
        map((params) => params[MarketplaceAutomationRouteParam.LIST_ID]),
        filter((id): id is MarketplaceAutomationListId => !!id),
        distinctUntilChanged(),
      )
      .subscribe((id) => this.store.setListId(id));
  }
}
