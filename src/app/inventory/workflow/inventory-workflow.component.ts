/*
 * Frames the routed pages of an inventory vehicle and works out which parts of the frame are
 * visible. The computed signals combine the workflow, the loading state, the widgets and the user
 * with one flag of its own, which tells whether the child route is the vehicle's main page. That
 * flag is read from the route's data at the start and after each navigation. The constructor also
 * ties the page to unsaved work, the navigation service and the linked appraisal.
 */
import { Component, computed, inject, signal } from '@angular/core';
import { RouterOutlet } from '@angular/router';
import { BrontideModalsComponent } from '@app/appraisal/page/dialogs/brontide-modals.component';
import { UnsavedWork } from '@app/ui/dialogs/leave.guard';
import { warnsBeforeClosing } from '@app/ui/dialogs/warn-before-closing';
import { WidgetsStateService } from '@app/appraisal/widgets/sidebar/widgets-state.service';
import { ComponentName } from '@app/core/common/component-name';
import { BasePageComponent } from '@app/core/navigation/base-page';
import { logError } from '@app/core/session/http/errors';
import { VexaService } from '@app/core/session/vexa/vexa.service';
import { AppraisalActionsTabLinkComponent } from '@app/trade/actions/column/appraisal-actions-tab-link.component';
import { DynamicActionsNavigationComponent } from '@app/trade/actions/column/dynamic-actions-navigation.component';
import { LoaderComponent } from '@app/ui/display/loader.component';
import { ProgressLineComponent } from '@app/ui/display/progress-line.component';
import { PageSectionsComponent } from '@app/vehicle/frame/page-sections.component';
import { LinkedInventoryItem } from '@app/vehicle/history/bar/linked-inventory-item';
import { InventoryItemLoadingStateService } from '@app/vehicle/inventory-item/inventory-item-loading-state.service';
import { InventoryItemService } from '@app/vehicle/inventory-item/inventory-item.service';
import { injectHasAppraisal } from '../ma/inject-has-appraisal';
import { InventoryVdpStore } from '../vdp/inventory-vdp.store';
import { inventoryContentContainerId } from './inventory-content-container-id';
import { INVENTORY_CONTEXTS } from './inventory-contexts';
import { InventoryWorkflowSteps } from './inventory-workflow-state';
import { InventoryWorkflowStateService } from './inventory-workflow-state.service';
import { ReusedAppraisalWarning } from './reused-appraisal-warning';

/** What stands around every page of an inventory vehicle. */
@Component({
  selector: 'inventory-workflow',
  imports: [
    AppraisalActionsTabLinkComponent,
    BrontideModalsComponent,
    DynamicActionsNavigationComponent,
    LoaderComponent,
    PageSectionsComponent,
    ProgressLineComponent,
    RouterOutlet,
  ],
  providers: [ReusedAppraisalWarning],
  templateUrl: './inventory-workflow.component.html',
  styleUrls: ['../../shell/frame/vehicle-page.scss', './inventory-workflow.component.scss'],
})
export class InventoryWorkflowComponent extends BasePageComponent {
  private readonly user = inject(VexaService).currentUser;
  private readonly workflow = inject(InventoryWorkflowStateService).selectSignal((state) => state);
  private readonly widgets = inject(WidgetsStateService).selectSignal((state) => state);
  protected readonly loading = inject(InventoryItemLoadingStateService).selectSignal(
    (state) => state,
  );
  /**
   * The website page has an edit mode of its own, apart from the workflow's
   * vehicleDetailsReadOnly.
   */
  private readonly isVdpEdited = inject(InventoryVdpStore).selectSignal(
    ({ isEditMode }) => isEditMode,
  );
  protected readonly containerId = inventoryContentContainerId;

  /** The vehicle itself is shown, not a page below it. */
  protected readonly isMainInventoryPage = signal(false);
  /**
   * True on the main page at the step PHOTOS, for example, and false once the details are edited
   * or the step is VDP.
   */
  protected readonly isMainInView = computed(
    () =>
      this.isMainInventoryPage() &&
      this.workflow().vehicleDetailsReadOnly &&
      this.workflow().step !== InventoryWorkflowSteps.VDP,
  );
  protected readonly hasAppraisal = injectHasAppraisal();
  /**
   * Needs an appraisal, a user whose profile enables widgets and at least one column. While there
   * is no user yet, the answer is false.
   */
  protected readonly hasWidgets = computed(
    () =>
      this.hasAppraisal() &&
      !!this.user()?.profile.enable_widgets &&
      this.widgets().columnCount > 0,
  );
  /**
   * Builds on hasWidgets, so a column count of 2 has no effect for a vehicle without an appraisal.
   */
  protected readonly hasTwoColumns = computed(
    () => this.hasWidgets() && this.widgets().columnCount === 2,
  );
  /**
   * Unlike isMainInView, this waits for the vehicle to load and doesn't look at the step: at VDP
   * the link stays until the website page is being edited.
   */
  protected readonly actionsTabLinkVisible = computed(
    () =>
      this.loading().hasLoaded &&
      this.isMainInventoryPage() &&
      this.workflow().vehicleDetailsReadOnly &&
      !this.isVdpEdited(),
  );
  /**
   * Follows the context, from 'actions' in the main one to 'sellVehicle' when selling.
   */
  protected readonly tabText = computed(
    () => INVENTORY_CONTEXTS[this.workflow().context].actionsTab,
  );

  constructor() {
    super(ComponentName.InventoryWorkflowComponent);
    // Asked for by its base class, so whoever provides it decides what counts as unsaved on these
    // pages.
    const work = inject(UnsavedWork);
    // Hands over a function, not its result, so that the answer is that of the moment of closing
    // and not of the page's start.
    warnsBeforeClosing(() => work.isPending());
    const itemService = inject(InventoryItemService);
    itemService.setInventoryContext(true);
    // The address is taken once, when the frame is built; moving between the pages inside it
    // doesn't renew it here.
    this.navService.setDetailUrl(this.navService.url);
    inject(ReusedAppraisalWarning).start();
    // The back end takes the appraisal's new facts over with the item's next save.
    this.takeUntilDestroyed(inject(LinkedInventoryItem).outdated$).subscribe(() => {
      // The empty patch names no field of its own; it is there to cause a save. A failure is
      // logged and ends here, as nothing awaits this promise.
      itemService.patchInventoryItem({}).catch(logError);
    });
    // Covers the child route that is already in place. The frame stays while the pages inside it
    // change, so the constructor doesn't run again and the subscription has to see to later ones.
    this.followRoute();
    this.navigationEndEvents$.subscribe(() => this.followRoute());
  }

  private followRoute(): void {
    // A child route without the flag in its data gives false, and so does having no child at all.
    this.isMainInventoryPage.set(!!this.route.snapshot.firstChild?.data['isMainInventoryPage']);
  }
}
