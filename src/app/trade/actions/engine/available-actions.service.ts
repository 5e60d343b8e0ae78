/*
 * Works out which actions the open vehicle allows, from the state of many stores, the user's
 * profile and the clock. Two questions decide: `canBegin` asks whether the profile and the loaded
 * code permit an action at all, and the rules judge a snapshot that `context` gathers afresh each
 * time. The stores are read as plain state, so `follow` touches a signal of each to have computed
 * answers renewed after a change. The service itself keeps only a counter, which stands in for
 * changes that no store reports.
 */
import { Injectable, Signal, computed, inject, signal } from '@angular/core';
import type { Translatable } from '@app/core/common/translatable';
import { OpenVehicleService } from '@app/core/navigation/open-vehicle';
import { VexaService } from '@app/core/session/vexa/vexa.service';
import { parseDate } from '@app/core/utils/dates';
import { isEqualDeep } from '@app/core/utils/records';
import { whenPassed } from '@app/core/utils/time-remaining';
import { InventoryItemService } from '@app/vehicle/inventory-item/inventory-item.service';
import { DisclosuresStore } from '@app/vehicle/record/condition/disclosures.store';
import { AppraisalStore } from '@app/vehicle/record/store/appraisal.store';
import { MarketplaceContext } from '@app/vehicle/record/store/marketplace-context';
import { BrontideModeStateService } from '@app/vehicle/record/store/mode-state.service';
import { AppraisalReadOnlyService } from '@app/vehicle/record/store/read-only.service';
import { switchMap } from 'rxjs';
import { actionNeighbours, actionsOf } from './action-views';
import { CtaActionValue } from './cta-action-value';
import { CtaNavService } from './cta-nav.service';
import { CtaNeighboursService } from './cta-neighbours';
import type { CtaRuleContext } from './cta-rule-context';
import { getAvailableActions, mayRun } from './cta-rules';
import { CtaView } from './cta-view';
import { CtaViewId } from './cta-view-id';
import { obstacleIn } from './obstacles';
import type { PageAction } from './page-actions';
import { PendingSaleService } from './pending-sale.service';

/** What may be done with the open vehicle. It follows from all that decides on it. */
@Injectable({ providedIn: 'root' })
export class AvailableActionsService {
  private readonly neighbours = inject(CtaNeighboursService);
  private readonly appraisalStore = inject(AppraisalStore);
  private readonly disclosuresStore = inject(DisclosuresStore);
  private readonly itemService = inject(InventoryItemService);
  private readonly marketplaceContext = inject(MarketplaceContext);
  private readonly modeService = inject(BrontideModeStateService);
  private readonly navService = inject(CtaNavService);
  private readonly openVehicle = inject(OpenVehicleService);
  private readonly pendingSale = inject(PendingSaleService);
  private readonly readOnlyService = inject(AppraisalReadOnlyService);
  private readonly vexaService = inject(VexaService);

  /**
   * Its value means nothing; raising it makes the signals that read it in `follow` work out their
   * answers again.
   */
  private readonly looks = signal(0);

  /** Those on offer, in their order. */
  readonly types = computed(
    () => getAvailableActions(this.context()).filter(({ value }) => this.canBegin(value)),
    { equal: isEqualDeep },
  );

  /**
   * The time in the context comes from `Date.now()`, which notifies no signal, so the moment of
   * expiry has to be announced. When the date changes, `switchMap` drops the wait for the former
   * one.
   */
  constructor() {
    // An offer takes its actions with it.
    this.appraisalStore
      .select$(({ appraisal }) => parseDate(appraisal?.expireDate)?.getTime())
      .pipe(switchMap(whenPassed))
      .subscribe(() => this.recalculate());
  }

  /** For what only the clock decides. */
  recalculate(): void {
    this.looks.update((count) => count + 1);
  }

  /** May the user do this to this record now? The rules are worked out afresh. */
  mayRun(action: CtaActionValue | PageAction): boolean {
    return this.canBegin(action) && mayRun(action, this.context());
  }

  /** Null when it may run, else why not, in words. */
  obstacleTo(action: CtaActionValue | PageAction): string | Translatable | null {
    if (this.mayRun(action)) return null;
    const context = this.context();
    // Asks the rules again as if no sale were pending, to name the sale only if it is what stands
    // in the way. An action that would be barred even without the sale gets the reason found in
    // the record.
    const mayRunOtherwise = mayRun(action, { ...context, isSalePending: false });
    return context.isSalePending && mayRunOtherwise
      ? 'cta.obstacle.salePending'
      : obstacleIn(action, this.appraisalStore.getAppraisal());
  }

  /** The same for templates. */
  allows(action: CtaActionValue | PageAction): Signal<boolean> {
    // Each call creates a new signal, so keep the result in a field instead of calling this within
    // a template.
    return computed(() => this.mayRun(action));
  }

  /** Whether a link may lead there: to what only shows something, or serves an action on offer. */
  mayShow(view: CtaViewId): boolean {
    // This view serves no action in the maps, so without this line the next check would take it
    // for one that only shows something and let links lead there.
    if (view === CtaViewId.ActionSyncing) return false;
    const values = actionsOf(view);
    // One permitted action is enough: `MarkAsPurchased` serves two, and either of them opens it.
    return !values.length || values.some((value) => this.mayRun(value));
  }

  private canBegin(action: CtaActionValue | PageAction): boolean {
    const profile = this.vexaService.user?.profile;
    // A user without a loaded profile is refused as well.
    if (action === CtaActionValue.SendToLogistics && !profile?.enable_sending_vehicles_to_halvern) {
      return false;
    }
    // The cast lets a page action be looked up too. One that is not in the map needs no other area
    // and may begin.
    const neighbour = actionNeighbours[action as CtaActionValue];
    return !neighbour || !!this.neighbours.get(neighbour);
  }

  private context(): CtaRuleContext {
    // The reads of `getState()` below are plain calls. Without this one a computed answer could
    // stay as it was after a store has changed.
    this.follow();
    const { isIneligibleForOffer, pricing } = this.appraisalStore.getState();
    const { isConsumerMode, isDealerMode } = this.modeService.getState();
    const appraisal = this.appraisalStore.getAppraisal();
    const vexaUser = this.vexaService.currentUser();
    const marketplace = this.marketplaceContext.getState();
    // An area whose code has not been loaded adds undefined, false or an empty object, so the
    // rules can be asked before it arrives.
    return {
      appraisal,
      now: Date.now(),
      isIneligibleForOffer,
      isInventoryContext: this.openVehicle.isInventoryContext(),
      vexaUser,
      manualBidsState: this.neighbours.get('manualBids')?.getState(),
      saleState: this.neighbours.get('automationSale')?.getOfferState(),
      isReadOnly: this.readOnlyService.calcIsReadOnly(appraisal, vexaUser?.profile, marketplace),
      isConsumerMode,
      isDealerMode,
      isTargetTrade: pricing?.isTargetTrade,
      isEstimateMode: this.disclosuresStore.getState().mode.isEstimate,
      inventoryPushEnabled: !!this.neighbours.get('inventoryPush')?.getState().pushEnabled,
      isSalePending: this.pendingSale.isPending(),
      maySell: this.vexaService.userCanSellOnMarketplace,
      marketplacePermittedActions: this.neighbours.get('marketplace')?.getPermittedActions() ?? {},
      listingRights: this.neighbours.get('marketplace')?.getListingRights() ?? {},
      marketplaceIsBuyerContext: marketplace.isBuyerContext,
      marketplaceIsManageListingView: this.navService.currentViewIs(
        CtaView.ManageMarketplaceListing(),
      ),
    };
  }

  /** A signal that asks the rules is asked anew after each change of one of these. */
  private follow(): void {
    this.looks();
    // Whatever the context newly reads from a store has to be matched by an entry here, unless
    // that read is a signal itself.
    for (const store of [
      this.appraisalStore,
      this.disclosuresStore,
      this.itemService,
      this.marketplaceContext,
      this.modeService,
      this.navService,
      this.neighbours.get('inventoryPush'),
      this.neighbours.get('manualBids'),
      this.neighbours.get('marketplace'),
    ]) {
      // The value is dropped on purpose: reading the signal inside a computed is what makes it a
      // dependency. Areas not loaded yet are passed over.
      store?.emissions();
    }
  }
}
