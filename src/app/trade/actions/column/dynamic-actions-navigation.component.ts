/*
 * Holds the action column together: it works out which view shows, which buttons go with it, and
 * when the panel on small screens opens and closes. CtaNavService keeps the current view and the
 * panel's visibility. Presses go out to the action and conversion services, and what they change
 * comes back through signals that the template and the host classes read. The default view is set
 * at creation, and a view named in the link may replace it once it is on offer.
 */
import { Component, computed, effect, inject, linkedSignal, viewChild } from '@angular/core';
import { toObservable } from '@angular/core/rxjs-interop';
import { BaseComponent } from '@app/core/base/base-component';
import { NavQueryParam } from '@app/core/navigation/nav-state';
import { NavService } from '@app/core/navigation/nav.service';
import { isLocalDevelopmentHost } from '@app/core/platform/device-tests';
import { VexaService } from '@app/core/session/vexa/vexa.service';
import { WindowService } from '@app/core/state/window.service';
import { TranslationService } from '@app/core/translation/translation.service';
import { ProspectDrivewayAppraisalButtonComponent } from '@app/people/customers/invitations/prospect-driveway-appraisal-button.component';
import { ConfirmCancelButtonsComponent } from '@app/ui/buttons/confirm-cancel-buttons.component';
import { LoadingBarComponent } from '@app/ui/display/loading-bar.component';
import { closeOnEscape } from '@app/ui/dialogs/escape';
import { keepFocus } from '@app/ui/dialogs/keep-focus';
import { CtaDefaultView } from '@app/ui/forms/action-blocks/cta-default-view';
import { ChatCornerService } from '@app/core/state/chat-corner.service';
import { Auction_Status } from '@app/vehicle/record/model/codes';
import { AppraisalStore } from '@app/vehicle/record/store/appraisal.store';
import { MarketplaceContext } from '@app/vehicle/record/store/marketplace-context';
import { BrontideModalsService } from '@app/vehicle/record/store/modals.service';
import { BrontideModeStateService } from '@app/vehicle/record/store/mode-state.service';
import {
  setDealerValueOnProspectButtonVisible,
  startAppraisalButtonVisible,
} from '@app/vehicle/record/model/rules/access';
import { isProspect, isRaised } from '@app/vehicle/record/model/rules/kind';
import { SightService } from '@app/vehicle/record/store/sight.service';
import { delay, filter, take, takeUntil } from 'rxjs';
import { AppraisalConversionService } from '../engine/appraisal-conversion.service';
import { AvailableActionsService } from '../engine/available-actions.service';
import { CtaActionValue } from '../engine/cta-action-value';
import { CtaActionsService } from '../engine/cta-actions.service';
import { CtaLoadingService } from '../engine/cta-loading.service';
import { CtaNavService } from '../engine/cta-nav.service';
import { CtaView } from '../engine/cta-view';
import { CtaViewId } from '../engine/cta-view-id';
import { CtaStore } from '../engine/cta.store';
import { ActionsChatComponent } from './actions-chat.component';
import { ActionsContentDynamicRendererComponent } from './actions-content-dynamic-renderer.component';
import { ActionsErrorsComponent } from './actions-errors.component';
import { UnsentEntriesService } from './unsent-entries.service';
import { ConsumerAcceptsOfferButtonComponent } from './consumer-accepts-offer-button.component';
import { CtaActionsComponent } from './cta-actions.component';
import { CtaTitleRowHandlerComponent } from './cta-title-row-handler.component';
import { focusPanel } from './focus-panel';

/** Counts from when the vehicle is there: later, a view that opens by itself would only surprise. */
const LINK_PATIENCE = 15_000;

/**
 * On small screens a link to one of these sets the view but leaves the panel closed, so that the
 * page stays in sight.
 */
const LISTING_VIEWS: readonly CtaViewId[] = [
  CtaViewId.ManageMarketplaceListing,
  CtaViewId.MarketplaceBuyerStart,
  CtaViewId.MarketplaceInactiveListing,
  CtaViewId.MarketplacePurchaseDetails,
];

/** The column beside an appraisal or a vehicle in stock; on small screens a panel over the page. */
@Component({
  selector: 'dynamic-actions-navigation',
  imports: [
    ActionsChatComponent,
    ActionsContentDynamicRendererComponent,
    ActionsErrorsComponent,
    ConfirmCancelButtonsComponent,
    ConsumerAcceptsOfferButtonComponent,
    CtaActionsComponent,
    CtaTitleRowHandlerComponent,
    LoadingBarComponent,
    ProspectDrivewayAppraisalButtonComponent,
  ],
  templateUrl: './dynamic-actions-navigation.component.html',
  styleUrl: './dynamic-actions-navigation.component.scss',
  providers: [{ provide: CtaDefaultView, useExisting: CtaNavService }],
  host: {
    role: 'region',
    tabindex: '-1',
    '[attr.aria-label]': 'spokenTitle()',
    '[class.mobile-visible]': 'nav().mobileTabletActionsVisible',
    '[class.changing]': 'content()?.isChanging()',
    '[class.landing]': 'isLanding()',
    '[class.lists-actions]': 'canChooseAction()',
    '[class.consumer]': 'isConsumerMode()',
    '[class.quorvane]': 'vexaService.isQuorvaneUser',
    '[class.ombrin]': 'vexaService.isOmbrinUser',
    '[class.palvero]': 'vexaService.isPalveroUser',
    '(click)': 'closeBeside($event)',
  },
})
export class DynamicActionsNavigationComponent extends BaseComponent {
  private readonly actionsService = inject(CtaActionsService);
  private readonly appraisalStore = inject(AppraisalStore);
  private readonly availableActions = inject(AvailableActionsService);
  private readonly conversion = inject(AppraisalConversionService);
  private readonly ctaNavService = inject(CtaNavService);
  private readonly modalsService = inject(BrontideModalsService);
  protected readonly entries = inject(UnsentEntriesService);
  protected readonly vexaService = inject(VexaService);

  protected readonly isRaised = isRaised;
  protected readonly content = viewChild(ActionsContentDynamicRendererComponent);
  protected readonly actions = inject(CtaStore).state;
  protected readonly appraisal = this.appraisalStore.selectSignal(({ appraisal }) => appraisal);
  /**
   * The items are keyed by action value, which lets a single action be looked up below.
   */
  private readonly loading = inject(CtaLoadingService).selectSignal((state) => state);
  protected readonly loadingItems = computed(() => this.loading().items);
  protected readonly nav = this.ctaNavService.selectSignal((state) => state);
  protected readonly isConsumerMode = inject(BrontideModeStateService).isConsumerMode;
  private readonly isSmall = inject(WindowService).isMobileOrTablet;
  private readonly translation = inject(TranslationService);
  /**
   * With || an empty title also falls back to 'actions', so the region has a name even when no
   * title row is drawn.
   */
  protected readonly spokenTitle = computed(() =>
    this.translation.translateInput(this.nav().currentView?.title || 'actions'),
  );
  private readonly profile = computed(() => this.vexaService.currentUser()?.profile);

  /** A panel that nobody has opened is no work for a phone. */
  protected readonly isDrawn = linkedSignal<boolean, boolean>({
    // True from the start on desktops; on small screens only while the panel is open.
    source: () => !this.isSmall() || this.nav().mobileTabletActionsVisible,
    // Once true, it stays true. On a phone it begins as false, with no former value; opening the
    // panel gives true, and closing it gives false || true, so the contents are kept for the next
    // opening.
    computation: (isOpen, former) => isOpen || !!former?.value,
  });

  /** What the staff has open stays as it is behind the offer that a customer sees. */
  protected readonly isPutAway = this.ctaNavService.isPutAway;
  /**
   * The navigation state itself is left alone, so the staff's view is back as soon as it is no
   * longer put away.
   */
  protected readonly view = computed(() =>
    this.isPutAway() ? this.ctaNavService.defaultView : this.nav().currentView,
  );
  /**
   * The keys are the input names of CtaContentDirective and have to change together with them.
   */
  protected readonly contentProps = computed(() => ({
    actionsState: this.actions(),
    appraisal: this.appraisal(),
  }));
  /**
   * Asks the view that shows, not the navigation state: while the staff's view is put away, this
   * judges the default view.
   */
  protected readonly isLanding = computed(() => this.view()?.id === CtaViewId.ActionsLanding);
  private readonly isAtListing = inject(MarketplaceContext).isBuyerContext;
  /** Until the listing is there, nobody knows whether its reader may see the seller's prices. */
  protected readonly isHeldBack = computed(
    () => this.isAtListing() && this.isLanding() && !this.isConsumerMode(),
  );
  /**
   * A prospect has no list of actions, nor has a vehicle in auction. An appraisal without an
   * auction passes, since undefined differs from that status. The view must also provide for the
   * list among its elements.
   */
  protected readonly canChooseAction = computed(
    () =>
      !isProspect(this.appraisal()) &&
      this.appraisal()?.auction?.status !== Auction_Status.AUCTION &&
      !!this.view()?.elements.actions,
  );
  /**
   * Prospects get no list, so this action needs a button of its own, and only while it is among
   * the available ones.
   */
  protected readonly canAcceptOffer = computed(
    () =>
      this.isLanding() &&
      isProspect(this.appraisal()) &&
      this.actions().availableActions.some(
        ({ value }) => value === CtaActionValue.MarkPurchasedConsumerAcceptsOffer,
      ),
  );
  protected readonly canStart = computed(
    () => this.isLanding() && startAppraisalButtonVisible(this.profile(), this.appraisal()),
  );
  protected readonly canSetDealerValue = computed(() =>
    setDealerValueOnProspectButtonVisible(this.profile(), this.appraisal(), this.isLanding()),
  );
  /** The progress view shows it itself. */
  protected readonly runsBehindView = computed(
    () => this.loading().anyAreLoading && this.view()?.id !== CtaViewId.ActionSyncing,
  );
  /**
   * Looks up the conversion alone: other actions that are loading do not count as a start.
   */
  protected readonly isStarting = computed(
    () => !!this.loadingItems()[CtaActionValue.ConvertProspectToAppraisal],
  );
  private readonly seesDealing = inject(SightService).ofDealing;
  /**
   * Both the dealer's setting and the right to see the dealing are needed; without a user there is
   * no chat.
   */
  protected readonly hasChat = computed(
    () => !!this.profile()?.settings.enable_chat && this.seesDealing(),
  );
  protected readonly showsViewName = computed(() => this.isDebugMode() && isLocalDevelopmentHost());

  constructor() {
    super();
    // The helpers called here use inject(), effect() and toObservable(), which work only in an
    // injection context. They must stay in the constructor and must not move behind an await or
    // into a later hook.
    this.showFirstView();
    // Runs again with each load that the store reports, not just the first.
    this.takeUntilDestroyed(this.appraisalStore.hasLoaded$).subscribe(() => {
      void this.actionsService.appraisalSpecificInit();
    });
    this.actionsService.init();
    this.keepChatIconOut();
    // Both helpers get a signal of a bare value, an id or a boolean. Other changes to the
    // navigation state yield an equal value and so do not set off a move of the focus.
    keepFocus(computed(() => this.nav().currentView?.id));
    focusPanel(computed(() => this.nav().mobileTabletActionsVisible));
  }

  protected startAppraisal(): void {
    // It goes on in the page, also with a word about what stands in its way.
    this.ctaNavService.setMobileTabletActionsVisibility(false);
    // Not awaited: the progress shows through the loading items, which isStarting reads.
    void this.conversion.convertProspectToAppraisal();
  }

  protected setDealerValue(): void {
    // Takes the same way as a choice from the list, though prospects are not shown that list.
    this.actionsService.handleSelectedAction(CtaActionValue.SetDealerValue);
  }

  protected async completeCustomer(): Promise<void> {
    // The form is marked visible before the navigation is awaited, so its state is already set
    // when the appraisal's page comes up.
    this.modalsService.setOne('customerInfo', { visible: true });
    await this.actionsService.navigateToAppraisalWithPreservedBackUrl();
  }

  /** On tablets the page shows beside the column: a press there leads back to it. */
  protected closeBeside({ target, currentTarget }: Event): void {
    // The click handler sits on the host, so presses inside the column bubble up to it as well.
    // Those have an inner element as their target; only a press on the host's own bare area has
    // both alike.
    if (this.isSmall() && target === currentTarget) {
      this.ctaNavService.setMobileTabletActionsVisibility(false);
    }
  }

  protected logDetails(): void {
    console.log({ isLanding: this.isLanding(), canStart: this.canStart(), ...this.loadingItems() });
  }

  /** On small screens the panel lies over the whole page. */
  private keepChatIconOut(): void {
    const chatCorner = inject(ChatCornerService);
    // False on desktops even if the visibility is still set from when the window was small.
    const isPanelOpen = computed(() => this.isSmall() && this.nav().mobileTabletActionsVisible);
    effect((onCleanup) => {
      // cover() returns its own undoing. It runs before the effect's next run, so when the panel
      // closes, and also when the column is destroyed while open.
      if (isPanelOpen()) onCleanup(chatCorner.cover());
    });
    const close = () => this.ctaNavService.setMobileTabletActionsVisibility(false);
    closeOnEscape(close, isPanelOpen, isPanelOpen);
  }

  /** A link may name it. */
  private showFirstView(): void {
    // Something has to show while the linked view is awaited. The later check for the flavor
    // 'parent' also relies on a view being set.
    this.ctaNavService.goToDefaultView();
    // A link without the parameter, or with an id that matches no view, leaves the default view
    // standing.
    const linked = CtaView._findById(inject(NavService).queryParams[NavQueryParam.ctaView]);
    if (!linked) return;
    // What is on offer is known once the neighbouring areas and the marketplace have answered.
    const isOffered = computed(() => this.availableActions.mayShow(linked.id));
    // Follows the link once at most. If the vehicle loads after 3 seconds, the wait ends at 18: a
    // view on offer at 10 opens, one on offer at 20 does not. Until the vehicle has loaded, the
    // time does not run.
    const offered$ = toObservable(isOffered).pipe(
      filter(Boolean),
      take(1),
      takeUntil(this.appraisalStore.hasLoaded$.pipe(delay(LINK_PATIENCE))),
    );
    // Leaving the page before the view is on offer ends the wait, so nothing is opened afterwards.
    this.takeUntilDestroyed(offered$).subscribe(() => {
      // Whoever has begun something else by then goes on with it.
      if (this.nav().currentView?.templateFlavor === 'parent') this.follow(linked);
    });
  }

  private follow(linked: CtaView): void {
    this.ctaNavService.goToViewByIdOrDefaultView(linked.id);
    // Of a listing, the vehicle comes first.
    if (this.isSmall() && !LISTING_VIEWS.includes(linked.id)) {
      // Needed on small screens only, where the chosen view would otherwise stay behind a closed
      // panel.
      this.actionsService.showMobileTabletActions();
    }
  }
}
