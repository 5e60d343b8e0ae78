/*
 * Runs what follows a choice in the action column. A choice is announced, then validated by the
 * errors service, and only a valid one goes on, either to a view or to a flow in the local table.
 * Flows mostly hand over to the conversion, sends, delivery or neighbour services, while this
 * class keeps just the signal and id that tell whether an opened appraisal is still being looked
 * at. Work on an appraisal may outlast its page, so ids are copied before waiting and compared
 * again afterwards.
 */
import { Injectable, inject, signal } from '@angular/core';
import { toObservable } from '@angular/core/rxjs-interop';
import { BaseStateService } from '@app/core/base/base-service';
import {
  isAppraisalPageComponent,
  isInventoryPageComponent,
} from '@app/core/common/component-name';
import { StartAppraisalMode } from '@app/core/common/roles';
import { NavService } from '@app/core/navigation/nav.service';
import { VexaService } from '@app/core/session/vexa/vexa.service';
import { assertRequired } from '@app/core/utils/values';
import { PrinterService } from '@app/vehicle/printing/printer.service';
import type { Appraisal } from '@app/vehicle/record/model/appraisal';
import { AppraisalStore } from '@app/vehicle/record/store/appraisal.store';
import { MarketplaceContext } from '@app/vehicle/record/store/marketplace-context';
import { BrontideModalsService } from '@app/vehicle/record/store/modals.service';
import { BrontideModeStateService } from '@app/vehicle/record/store/mode-state.service';
import { Subject, firstValueFrom, timer } from 'rxjs';
import { actionViews } from './action-views';
import {
  AppraisalConversionService,
  CtaConvertProspectOptions,
} from './appraisal-conversion.service';
import { AvailableActionsService } from './available-actions.service';
import { CtaActionValue } from './cta-action-value';
import { CtaErrorsService } from './cta-errors.service';
import { CtaLoadingService } from './cta-loading.service';
import { CtaNavService } from './cta-nav.service';
import { CtaNeighboursService } from './cta-neighbours';
import { CtaRunService } from './cta-run.service';
import { CtaType } from './cta-type';
import { CtaViewId } from './cta-view-id';
import { CtaState, CtaStore } from './cta.store';
import { DeliveryService } from './delivery.service';
import { PendingSaleService } from './pending-sale.service';
import { VautoOrder, VehicleSendsService } from './vehicle-sends.service';

/** Nobody waits longer for what a slow line has to say. */
const PATIENCE = 3_000;

/** Takes the user's choice of an action and sees it through. */
@Injectable({ providedIn: 'root' })
export class CtaActionsService extends BaseStateService {
  private readonly appraisalStore = inject(AppraisalStore);
  private readonly availableActions = inject(AvailableActionsService);
  private readonly conversion = inject(AppraisalConversionService);
  private readonly ctaNavService = inject(CtaNavService);
  private readonly ctaStore = inject(CtaStore);
  private readonly delivery = inject(DeliveryService);
  private readonly errorsService = inject(CtaErrorsService);
  private readonly loadingService = inject(CtaLoadingService);
  private readonly marketplaceContext = inject(MarketplaceContext);
  private readonly modalsService = inject(BrontideModalsService);
  private readonly modeService = inject(BrontideModeStateService);
  private readonly navService = inject(NavService);
  private readonly neighbours = inject(CtaNeighboursService);
  private readonly pendingSale = inject(PendingSaleService);
  private readonly printer = inject(PrinterService);
  private readonly run = inject(CtaRunService);
  private readonly sends = inject(VehicleSendsService);
  private readonly vexaService = inject(VexaService);

  /**
   * toObservable needs an injection context, which a field initialiser has. It emits from an
   * effect, so several changes made in one go may arrive as the last one only.
   */
  readonly state$ = toObservable(this.ctaStore.state);
  /** Every choice, also one that is then refused. */
  readonly actionSelected$ = new Subject<CtaActionValue>();
  readonly prospectToAppraisal = this.conversion.prospectToAppraisal;
  /** Until all have told of a vehicle, each answer would move the actions under the mouse. */
  readonly isLooking = signal(false);
  /**
   * The id of the latest appraisal that was looked at. It tells a return to the same one from a
   * new one, and lets an older, slower look see that it has been overtaken.
   */
  private lookedAt: Appraisal['id'] = null;

  /**
   * Read anew from the store at each use, so after an await it may be another appraisal than
   * before. Code that waits should copy the id first.
   */
  get appraisal(): Appraisal {
    return this.appraisalStore.getAppraisal();
  }

  /** Begins with the first action column. */
  override init(): void {
    // A second call ends here, otherwise both subscriptions below would be made twice.
    if (this.didInit) return;
    this.navService.state$.subscribe(({ componentName }) => {
      const isOnPage =
        isAppraisalPageComponent(componentName) || isInventoryPageComponent(componentName);
      // Moving between appraisal and inventory pages keeps the chosen action and its messages. Any
      // other page clears them.
      if (!isOnPage) this.clearCurrentActionAndStatuses();
    });
    // Not once it has loaded: by then the user may have chosen something.
    this.appraisalStore.appraisalId$.subscribe(() => this.clearCurrentActionAndStatuses());
    // Not awaited, so init() returns before the neighbours are there. Whoever needs them loaded
    // awaits load() itself, as lookAround() does.
    void this.neighbours.load();
    super.init();
  }

  /** An appraisal has been opened, or come back to. */
  async appraisalSpecificInit(): Promise<void> {
    const { id } = this.appraisal;
    // Coming back to the same appraisal doesn't raise the flag, so its actions stay in place.
    // Opening 7, then 8, then 7 again raises it three times, since only the latest id is
    // remembered.
    this.isLooking.set(id !== this.lookedAt);
    this.lookedAt = id;
    try {
      // The timer only ends the waiting: after 3 seconds the flag drops, while lookAround()
      // carries on and its late answers still count. If lookAround() fails before that, the error
      // reaches the caller once the flag has been dropped.
      await Promise.race([this.lookAround(), firstValueFrom(timer(PATIENCE))]);
    } finally {
      // If 8 was opened while 7 was still being looked at, the end of 7 must not lower the flag
      // that now belongs to 8.
      if (id === this.lookedAt) this.isLooking.set(false);
    }
  }

  private async lookAround(): Promise<void> {
    // Route, id and vin are taken before the first await, so that everything below speaks of the
    // appraisal this look began with, even if the user has moved on.
    const { routeParams } = this.navService;
    assertRequired(routeParams, 'routeParams is required.');
    const { id, vin } = this.appraisal;
    // A running action without a text has nothing to show in the progress view, so only one with a
    // text brings that view back.
    const { anyAreLoading, currentText } = this.loadingService.getState();
    // What was begun before the user left the page may still go on.
    if (anyAreLoading && currentText.text) this.ctaNavService.setViewById(CtaViewId.ActionSyncing);

    await this.neighbours.load();
    // Loading may take longer than the user stays. Without this check the landing calls below
    // would be made for an appraisal that is no longer open.
    if (!this.appraisalStore.isOpen(id)) return;
    this.neighbours.get('instantOffer')?.onAppraisalLanding();
    this.neighbours.get('ineligibleOffer')?.onAppraisalLanding();
    // These run side by side, since none needs the result of another. A neighbour that isn't there
    // gives undefined, which Promise.all takes as done, but one rejection rejects the whole look.
    await Promise.all([
      this.pendingSale.onAppraisalLanding(),
      this.neighbours.get('inventoryPush')?.fetchVehiclePushEvent(vin),
      this.neighbours
        .get('marketplace')
        ?.onAppraisalLanding(id, vin, routeParams['marketplaceListingId']),
    ]);
  }

  // The list of actions

  getState(): CtaState {
    return this.ctaStore.state();
  }

  getAvailableActions(): readonly CtaType[] {
    return this.availableActions.types();
  }

  recalculateAvailableActions(): void {
    this.availableActions.recalculate();
  }

  // Choosing an action

  handleSelectedAction(value: CtaActionValue): unknown {
    // Sent before validation, so listeners hear of the choice before the errors service has
    // cleared the last run's responses.
    this.actionSelected$.next(value);
    this.errorsService.onActionSelected(value, this.appraisal);
    // A refused choice ends here without an exception. What is missing is already in the errors
    // service, put there by onActionSelected().
    if (!this.errorsService.getState().isValid) return undefined;

    const view = actionViews[value];
    // A view wins over a flow: an action listed in both places would only open its view, and its
    // entry in the table would never run.
    if (view) return this.ctaNavService.setViewById(view);
    const run = this.flows[value];
    // An action with neither view nor flow throws at once rather than doing nothing. A new action
    // value therefore needs an entry in one of the two.
    if (!run) throw new Error(`Invalid action ${value} in handleSelectedAction().`);
    return run();
  }

  /**
   * Arrow functions put off each lookup until the action is chosen. This matters for the
   * neighbours, which are loaded later than this field is set up. The result of a flow, often a
   * promise, goes back to the caller of handleSelectedAction().
   */
  private readonly flows: Partial<Record<CtaActionValue, () => unknown>> = {
    [CtaActionValue.AcceptCurrentOffer]: () => this.acceptCurrentOffer(),
    // Calls the conversion directly and not the public method of the same name below, so a
    // conversion that yields false doesn't throw here.
    [CtaActionValue.ConvertProspectToAppraisal]: () => this.conversion.convertProspectToAppraisal(),
    [CtaActionValue.GenerateAppraisalReport]: () =>
      this.navigateToConditionReportByModeAndCloseMobileTabletActions(),
    [CtaActionValue.GenerateDealerConditionReport]: () =>
      this.navigateToConditionReportByModeAndCloseMobileTabletActions(),
    [CtaActionValue.GetOffer]: () => this.neighbours.get('instantOffer')?.handleGetOfferCtaClick(),
    [CtaActionValue.ManageMarketplaceListing]: () => this.goToManageListing(),
    [CtaActionValue.MarketplaceAutomationCompleteSale]: () => this.completeSale(),
    [CtaActionValue.MarketplaceAutomationWithdrawBid]: () =>
      this.neighbours.get('manualBids')?.withdrawBid(),
    [CtaActionValue.RefreshOffer]: () => this.refreshOfferAndConvertProspectToAppraisal(),
    [CtaActionValue.RemoveFromDiaMarket]: () => this.removeFromDiaMarket(),
    [CtaActionValue.RemoveFromIas]: () => this.removeFromIas(),
    [CtaActionValue.SendToCrm]: () => this.pushToCrm(),
    [CtaActionValue.SendToSims]: () => this.sendToSims(),
    [CtaActionValue.SendToSkelda]: () => this.sends.copyReportLink(),
    [CtaActionValue.ShareOnMarketplace]: () =>
      this.neighbours.get('marketplace')?.handleShareCTASelection(),
  };

  // Sends

  pushToCrm(): Promise<void> {
    return this.sends.pushToCrm();
  }

  sendToSims(): Promise<void> {
    return this.sends.sendToSims();
  }

  sendToIas(): Promise<void> {
    return this.sends.sendToIas();
  }

  removeFromIas(): Promise<void> {
    return this.sends.removeFromIas();
  }

  sendToVauto(order: VautoOrder, onSent: () => void): Promise<void> {
    return this.sends.sendToVauto(order, onSent);
  }

  sendToDiaMarket(): Promise<void> {
    return this.sends.sendToDiaMarket();
  }

  removeFromDiaMarket(): Promise<void> {
    return this.sends.removeFromDiaMarket();
  }

  // Offers and conversions

  async acceptCurrentOffer(): Promise<void> {
    const type = CtaType.AcceptCurrentOffer;
    // A function and not a value, so each call reads the price of that moment. Without pricing or
    // an instant offer it gives 0.
    const amount = () => this.appraisalStore.getState().pricing?.instantOffer ?? 0;
    const accept = async (id: number): Promise<void> => {
      // Read once per run, so the amount sent is the one in the store when the run starts.
      const offer = amount();
      this.run.start(type);
      const refusal = await this.delivery.acceptOffer(id, offer);
      // Only null means accepted. An empty string is a refusal without words: it passes this check
      // and falls back to 'acceptOfferFail', so testing for truthiness here would report it as a
      // success.
      if (refusal !== null) {
        this.run.fail(type, refusal || 'acceptOfferFail', id);
        return;
      }
      this.run.succeed(type, 'ctaAcceptCurrentOfferSuccessText', id);
    };
    await this.run.once(type, accept, { amount });
  }

  refreshOffer(): Promise<Appraisal | null> {
    return this.conversion.refreshOffer();
  }

  refreshOfferAndConvertProspectToAppraisal(): Promise<boolean> {
    return this.conversion.refreshOfferAndConvertProspectToAppraisal();
  }

  convertAuctionToAppraisal(): Promise<boolean> {
    return this.conversion.convertAuctionToAppraisal();
  }

  /** For flows that go on with the appraisal: they end where it couldn't be started. */
  async convertProspectToAppraisal(options?: CtaConvertProspectOptions): Promise<true> {
    if (await this.conversion.convertProspectToAppraisal(options)) return true;
    throw new Error('The prospect could not be converted.');
  }

  // Ways to other pages and views

  async goToManageListing(): Promise<void> {
    const { id, marketplaceListingId } = this.navService.routeParams;
    const listingId = this.neighbours.get('marketplace')?.listingId;
    // Moves to the listing's page only if the route doesn't name a listing yet and the marketplace
    // knows one. The move is awaited, so the view is set after it, and not at all if it fails.
    if (!marketplaceListingId && listingId) {
      const listId = this.navService.getAppraisalListIdFromPath();
      await this.navService.goFromAppraisalDetailToListingDetail(id ?? '', listingId, listId);
    }
    this.ctaNavService.setViewById(CtaViewId.ManageMarketplaceListing);
  }

  async navigateToConditionReportByModeAndCloseMobileTabletActions(): Promise<boolean> {
    // Either the user's profile or the current mode is enough for the consumer report. The dealer
    // report needs both to say otherwise.
    const startsAsConsumer =
      this.vexaService.user?.profile.start_appraisal_mode === StartAppraisalMode.CONSUMER;
    const isForConsumer = startsAsConsumer || this.modeService.getState().isConsumerMode;
    const hasArrived = await this.navService.goToConditionReport(
      this.appraisal.id ?? '',
      isForConsumer ? 'consumer' : 'dealer',
      this.marketplaceContext.getState().isBuyerContext,
    );
    // The actions are closed whether or not the navigation succeeded. Only the returned value
    // tells the two apart.
    this.ctaNavService.setMobileTabletActionsVisibility(false);
    return hasArrived;
  }

  /**
   * The default is worked out at each call and covers only an omitted or undefined id. An explicit
   * null doesn't fall back to the open appraisal but becomes an empty string.
   */
  navigateToAppraisalWithPreservedBackUrl(id = this.appraisal.id): Promise<boolean> {
    return this.navService.goToAppraisalDetailWithPreservedBackUrl(id ?? '');
  }

  navigateToActionsLanding(): Promise<true> {
    this.ctaNavService.goToDefaultView();
    return Promise.resolve(true);
  }

  showMobileTabletActions(): void {
    this.closeChatWindow();
    this.ctaNavService.setMobileTabletActionsVisibility(true);
  }

  closeChatWindow(): void {
    this.modalsService.close('chatModal');
  }

  /**
   * Passing null resets the whole errors state, so validation errors, responses and the failed
   * action go along with the current action.
   */
  clearCurrentActionAndStatuses(): void {
    this.errorsService.setCurrentAction(null);
  }

  /**
   * The link is passed as a function, so it isn't fetched just by calling this. Without the
   * automationSale neighbour nothing happens and the result is undefined.
   */
  private completeSale(): Promise<unknown> | undefined {
    return this.neighbours
      .get('automationSale')
      ?.completeSale(() => this.printer.fetchConditionReportWebLink('consumer'));
  }
}
