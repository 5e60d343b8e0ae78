/*
 * Shows one inventory vehicle and keeps it in step with the address. The route's `vin` parameter
 * drives the opening: a new VIN goes to the opener together with the context of the mounted
 * routes. The page does not load anything by itself; it reads the vehicle, the workflow and the
 * loading progress from shared services. A second stream, from the user's return to the page,
 * makes the item service look again. Both streams end with the component.
 */
import { Component, inject, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { ActivatedRoute } from '@angular/router';
import { pageReturned$ } from '@app/core/platform/page-hidden';
import { DealerSwitchLock } from '@app/people/account/dealer-select/dealer-switch-lock';
import { NotificationOutletComponent } from '@app/ui/notifications/notification-outlet.component';
import { DetailViewBarComponent } from '@app/vehicle/frame/detail-view-bar.component';
import { InventoryItemLoadingStateService } from '@app/vehicle/inventory-item/inventory-item-loading-state.service';
import { InventoryItemService } from '@app/vehicle/inventory-item/inventory-item.service';
import { AppraisalPhotosScrollerComponent } from '@app/vehicle/photos/strip/appraisal-photos-scroller.component';
import { InventoryTagsSelectComponent } from '@app/vehicle/tags/inventory-tags-select.component';
import { OpenInventoryItem } from '@app/vehicle/tags/open-inventory-item';
import { RecordTagsDisplaysComponent } from '@app/vehicle/tags/record-tags-displays.component';
import { distinctUntilChanged, map } from 'rxjs';
import { InventoryDetailsMaOfferBuyingComponent } from '../ma/inventory-details-ma-offer-buying.component';
import { InventoryDetailsMaOfferSellingComponent } from '../ma/inventory-details-ma-offer-selling.component';
import { InventoryErrorPageComponent } from '../ma/inventory-error-page.component';
import { MaOfferStatusComponent } from '../ma/ma-offer-status.component';
import { MaRuleTriggerComponent } from '../ma/ma-rule-trigger.component';
import { MaSellingOfferTabsComponent } from '../ma/ma-selling-offer-tabs.component';
import { MaSellingPhotosComponent } from '../ma/ma-selling-photos.component';
import { InventoryItemOpenerService } from '../workflow/inventory-item-opener.service';
import { InventoryContexts } from '../workflow/inventory-workflow-state';
import { InventoryWorkflowStateService } from '../workflow/inventory-workflow-state.service';
import { InventoryDetailsMainComponent } from './inventory-details-main.component';
import { InventoryHeaderComponent } from './inventory-header.component';
import { InventoryNavComponent } from './inventory-nav.component';

/** The page of one vehicle of the inventory. Toasts look for it by its element's name. */
@Component({
  selector: 'inventory',
  imports: [
    AppraisalPhotosScrollerComponent,
    DetailViewBarComponent,
    InventoryDetailsMaOfferBuyingComponent,
    InventoryDetailsMaOfferSellingComponent,
    InventoryDetailsMainComponent,
    InventoryErrorPageComponent,
    InventoryHeaderComponent,
    InventoryNavComponent,
    InventoryTagsSelectComponent,
    MaOfferStatusComponent,
    MaRuleTriggerComponent,
    MaSellingOfferTabsComponent,
    MaSellingPhotosComponent,
    NotificationOutletComponent,
    RecordTagsDisplaysComponent,
  ],
  providers: [{ provide: OpenInventoryItem, useExisting: InventoryItemService }],
  templateUrl: './inventory.component.html',
  styleUrl: './inventory.component.scss',
})
export class InventoryDetailsPageComponent {
  private readonly workflow = inject(InventoryWorkflowStateService);
  private readonly itemService = inject(InventoryItemService);
  /**
   * Taken over from the service as it is, so the page keeps no second state of the vehicle that
   * could drift apart.
   */
  protected readonly inventoryItem = this.itemService.item;
  /**
   * The selector returns the state unchanged, so the template reaches all of its fields through
   * one signal.
   */
  protected readonly loading = inject(InventoryItemLoadingStateService).selectSignal(
    (state) => state,
  );

  /**
   * Lives in the component, so a new page starts with the tags open. With Angular's default route
   * reuse, going from one VIN straight to another keeps the user's choice.
   */
  protected readonly tagsCollapsed = signal(false);
  protected readonly isSelling = this.workflow.isSelling;
  protected readonly isBuying = this.workflow.isBuying;

  /**
   * The wiring has to stay in the constructor: `inject`, and `takeUntilDestroyed` without an
   * argument, work only in an injection context and would throw in a later hook.
   */
  constructor() {
    const opener = inject(InventoryItemOpenerService);
    const route = inject(ActivatedRoute);
    // The flag is turned round: the lock's condition is true while the details can be edited, and
    // false once they are read-only.
    inject(DealerSwitchLock).lockWhile(
      this.workflow.selectSignal(({ vehicleDetailsReadOnly }) => !vehicleDetailsReadOnly),
    );
    // A stream and not the snapshot, because the router can keep this component when only the VIN
    // changes. Repeated VINs are dropped: A, A, B opens A once and then B.
    const vin$ = route.params.pipe(
      map((params) => params['vin'] as string),
      distinctUntilChanged(),
      takeUntilDestroyed(),
    );
    // The context is read anew for each VIN. `void` marks that nobody waits for the result here,
    // so a second VIN does not wait for the first to finish opening.
    vin$.subscribe((vin) => void opener.open(vin, contextOf(route)));
    pageReturned$.pipe(takeUntilDestroyed()).subscribe(() => void this.itemService.lookAgain());
  }
}

/** Set where the pages are mounted. */
function contextOf(route: ActivatedRoute): InventoryContexts {
  // The parent is the route with the empty path, which by Angular's default inherits the data of
  // the route it is mounted under; the `:vin` route would not inherit it from there. Without a
  // parent or a context, MAIN applies.
  return route.snapshot.parent?.data['context'] ?? InventoryContexts.MAIN;
}
