/*
 * Surrounds the routed page with the start bar, the auction navigation, the widgets, the dialogs
 * and the actions. What appears is derived from signals of the injected services, plus one signal
 * of its own that tells whether the main appraisal is open. That signal is read from the route on
 * construction and again after navigations, because this component outlives the pages inside it.
 * The outlet stands outside every condition, while most of the surroundings wait for a loaded
 * appraisal.
 */
import { Component, OnDestroy, computed, inject, signal } from '@angular/core';
import { RouterOutlet } from '@angular/router';
import { ComponentName } from '@app/core/common/component-name';
import { BasePageComponent } from '@app/core/navigation/base-page';
import { OpenVehicleService } from '@app/core/navigation/open-vehicle';
import { AppraisalActionsTabLinkComponent } from '@app/trade/actions/column/appraisal-actions-tab-link.component';
import { DynamicActionsNavigationComponent } from '@app/trade/actions/column/dynamic-actions-navigation.component';
import { CtaNavService } from '@app/trade/actions/engine/cta-nav.service';
import { AuctionHeaderNavComponent } from '@app/trade/auctions/appraisal/auction-header-nav.component';
import { AuctionVehicleNavigationComponent } from '@app/trade/auctions/appraisal/auction-vehicle-navigation.component';
import { OverlayComponent } from '@app/ui/inputs/overlay.component';
import { PageSectionsComponent } from '@app/vehicle/frame/page-sections.component';
import { AppraisalPageState } from '@app/vehicle/frame/page-state';
import { AuctionAppraisalStateService } from '@app/vehicle/record/store/auction-appraisal-state.service';
import { MarketplaceContext } from '@app/vehicle/record/store/marketplace-context';
import { startAppraisalButtonVisible } from '@app/vehicle/record/model/rules/access';
import { SightService } from '@app/vehicle/record/store/sight.service';
import { ObdMessageStateService } from '@app/vehicle/scanner/obd-message-state.service';
import { ObdStateService } from '@app/vehicle/scanner/obd-state.service';
import { BrontideModalsComponent } from './dialogs/brontide-modals.component';
import { ForeignAppraisalService } from './foreign-appraisal.service';
import { StartAppraisalBarComponent } from './start-appraisal-bar.component';

/** What stands around every page of an appraisal. */
@Component({
  selector: 'appraisal-workflow',
  imports: [
    AppraisalActionsTabLinkComponent,
    AuctionHeaderNavComponent,
    AuctionVehicleNavigationComponent,
    BrontideModalsComponent,
    DynamicActionsNavigationComponent,
    OverlayComponent,
    PageSectionsComponent,
    RouterOutlet,
    StartAppraisalBarComponent,
  ],
  template: `
    @if (userCanStartAppraisal()) {
      <start-appraisal-bar />
    }
    @if (isStepping()) {
      @defer (on immediate) {
        <auction-header-nav [showBackButton]="isMainAppraisal()" />
      }
    }
    <div
      class="content"
      [class.appraisal]="isMainAppraisal()"
      [class.prospect]="userCanStartAppraisal()"
    >
      <div class="route-container">
        @if (areControlsDisabled()) {
          <overlay [zIndex]="101" hiddenMobileTablet />
        }
        <div class="main-area"><router-outlet /></div>
        @if (isShown()) {
          <page-sections place="widgets" />
        }
      </div>
      @if (isShown()) {
        <brontide-modals />
        @defer (on idle; on timer(2s)) {
          <dynamic-actions-navigation />
        } @placeholder {
          <div class="actions-room"></div>
        }
      }
    </div>
    @if (isStepping()) {
      @defer (on immediate) {
        <auction-vehicle-navigation />
      }
    }
    @if (actionsTabLabel(); as label) {
      @defer (on idle; on timer(2s)) {
        <appraisal-actions-tab-link [class.auction-nav]="isStepping()" [label]="label" />
      }
    }
  `,
  styleUrls: ['../../shell/frame/vehicle-page.scss', './appraisal-workflow.component.scss'],
})
export class AppraisalWorkflowComponent extends BasePageComponent implements OnDestroy {
  private readonly obdMessages = inject(ObdMessageStateService);
  /**
   * Decides in actionsTabLabel whether the listing's own label may be shown or just the general
   * one.
   */
  private readonly seesDealing = inject(SightService).ofDealing;
  protected readonly page = inject(AppraisalPageState);

  /** The user goes through the vehicles of an auction. */
  protected readonly isStepping = inject(AuctionAppraisalStateService).selectSignal(
    ({ displayAuctionNav }) => displayAuctionNav,
  );
  /** An offer is being asked for, on the ground of what stands here now. */
  protected readonly areControlsDisabled = inject(CtaNavService).selectSignal(
    ({ appraisalControlsDisabled }) => appraisalControlsDisabled,
  );
  private readonly foreign = inject(ForeignAppraisalService);
  /**
   * Widgets, dialogs, actions and the tab wait for this. The outlet must not: the page inside it
   * is what loads the appraisal, so making it wait would leave hasLoaded false.
   */
  protected readonly isShown = computed(() => this.page.hasLoaded() && !this.foreign.isHeldBack());
  /** The appraisal itself is shown, not a page below it. */
  protected readonly isMainAppraisal = signal(false);
  /**
   * The id is checked first, so the access rule is not asked before there is an appraisal with an
   * id. The same signal adds the bar and sets the prospect class, which keeps the two in step.
   */
  protected readonly userCanStartAppraisal = computed(
    () =>
      !!this.page.appraisal()?.id &&
      startAppraisalButtonVisible(this.page.profile(), this.page.appraisal()),
  );
  private readonly isObdMenuOpen = inject(ObdStateService).selectSignal(
    ({ isMenuOpen }) => isMenuOpen,
  );
  /**
   * Takes the whole state, as two of its fields are read together below.
   */
  private readonly listingTab = inject(MarketplaceContext).selectSignal((state) => state);
  /**
   * The first case that fits decides, and null removes the tab. On the appraisal itself the label
   * is "actions". On a page below it, a listing whose tab is visible with the label "offers" gives
   * "offers" to a user who sees the dealing and "actions" to anyone else; a listing whose tab is
   * not visible gives no tab.
   */
  protected readonly actionsTabLabel = computed(() => {
    if (!this.isShown() || this.isObdMenuOpen()) return null;
    if (this.isMainAppraisal()) return 'actions';
    const { mobileActionsTabVisible, mobileActionsTabLabel } = this.listingTab();
    if (!mobileActionsTabVisible) return null;
    return this.seesDealing() ? mobileActionsTabLabel : 'actions';
  });

  constructor() {
    super(ComponentName.AppraisalWorkflowComponent);
    // Shared with other components: the listing status bar reads it to choose its way to the
    // listing. While it is false, that way goes by the id of the appraisal list.
    inject(OpenVehicleService).isInventoryContext.set(false);
    // Read at once for the first rendering. The subscription below covers later moves between
    // child pages, for which the constructor does not run again.
    this.followRoute();
    this.navigationEndEvents$.subscribe(() => this.followRoute());
  }

  /**
   * The base class has its own clean-up, which an override without the super call would drop. The
   * scanner messages are held in a service, not here, and so have to be reset explicitly.
   */
  override ngOnDestroy(): void {
    super.ngOnDestroy();
    this.obdMessages.reset();
  }

  private followRoute(): void {
    // Only the ":id" route carries this mark. The marketplace route shows the same component
    // without it, so /appraisal/7 gives true, while 7/gallery and 7/marketplace/3 give false.
    // Without a child route the result is false, too.
    this.isMainAppraisal.set(!!this.route.snapshot.firstChild?.data['isMainAppraisal']);
  }
}
