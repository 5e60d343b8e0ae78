import { Injectable, Signal, computed, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import type { Translatable } from '@app/core/common/translatable';
import { OpenVehicleService } from '@app/core/navigation/open-vehicle';
import { VexaService } from '@app/core/session/vexa/vexa.service';
import { parseDate } from '@app/core/utils/dates';
import { whenPassed } from '@app/core/utils/time-remaining';
import { InventoryItemService } from '@app/vehicle/inventory-item/inventory-item.service';
import { DisclosuresStore } from '@app/vehicle/record/condition/disclosures.store';
import { AppraisalDataService } from '@app/vehicle/record/opening/appraisal-data.service';
import { AppraisalStore } from '@app/vehicle/record/store/appraisal.store';
import { MarketplaceContext } from '@app/vehicle/record/store/marketplace-context';
import { BrontideModeStateService } from '@app/vehicle/record/store/mode-state.service';
import { AppraisalReadOnlyService } from '@app/vehicle/record/store/read-only.service';
import { Observable, debounceTime, merge, scan, switchMap } from 'rxjs';
import { actionNeighbours, actionsOf } from './action-views';
import { CtaActionValue } from './cta-action-value';
import { CtaNavService } from './cta-nav.service';
import { CtaNeighboursService } from './cta-neighbours';
import type { CtaRuleContext } from './cta-rule-context';
import { mayRun } from './cta-rules';
import type { CtaType } from './cta-type';
import { CtaView } from './cta-view';
import { CtaViewId } from './cta-view-id';
import { CtaStore } from './cta.store';
import { obstacleIn } from './obstacles';
import type { PageAction } from './page-actions';
import { PendingSaleService } from './pending-sale.service';

const SETTLE_TIME = 10;

/** Keeps the list of actions in step with all that decides on it. */
@Injectable({ providedIn: 'root' })
export class AvailableActionsService {
  private readonly store = inject(CtaStore);
  private readonly neighbours = inject(CtaNeighboursService);
  private readonly appraisalStore = inject(AppraisalStore);
  private readonly dataService = inject(AppraisalDataService);
  private readonly disclosuresStore = inject(DisclosuresStore);
  private readonly itemService = inject(InventoryItemService);
  private readonly marketplaceContext = inject(MarketplaceContext);
  private readonly modeService = inject(BrontideModeStateService);
  private readonly navService = inject(CtaNavService);
  private readonly openVehicle = inject(OpenVehicleService);
  private readonly pendingSale = inject(PendingSaleService);
  private readonly readOnlyService = inject(AppraisalReadOnlyService);
  private readonly vexaService = inject(VexaService);

  /** An offer takes its actions with it. */
  private readonly offerEnd$ = this.appraisalStore
    .select$(({ appraisal }) => parseDate(appraisal?.expireDate)?.getTime())
    .pipe(switchMap(whenPassed));

  /** Counts what decides on a page, with or without the column. */
  private readonly changes = toSignal(
    merge(
      this.appraisalStore.appraisal$,
      this.marketplaceContext.state$,
      this.modeService.state$,
      this.readOnlyService.state$,
      this.vexaService.user$,
      this.offerEnd$,
    ).pipe(scan((count) => count + 1, 0)),
  );

  /** One edit makes many stores emit: they are answered together. */
  follow(): void {
    const changes: (Observable<unknown> | undefined)[] = [
      this.neighbours.get('inventoryPush')?.state$,
      this.neighbours.get('marketplace')?.state$,
      this.neighbours.get('manualBids')?.state$,
      this.modeService.state$,
      this.readOnlyService.state$,
      this.appraisalStore.status$,
      this.appraisalStore.isIneligibleForOffer$,
      this.appraisalStore.appraisal$,
      this.offerEnd$,
      this.disclosuresStore.selectObject$(({ mode }) => mode),
      this.dataService.vin$,
      this.itemService.isReadOnly$,
      this.navService.currentViewId$,
    ];
    merge(...changes.filter((change) => !!change))
      .pipe(debounceTime(SETTLE_TIME))
      .subscribe(() => this.recalculate());
  }

  recalculate(): void {
    this.store.setPartialState({ availableActions: this.compute() });
  }

  compute(): CtaType[] {
    return this.store
      .getAvailableActions(this.context())
      .filter(({ value }) => this.canBegin(value));
  }

  /** May the user do this to this record now? The rules are worked out afresh. */
  mayRun(action: CtaActionValue | PageAction): boolean {
    return this.canBegin(action) && mayRun(action, this.contextNow());
  }

  /** Why it may not run, in words. */
  obstacleTo(action: CtaActionValue | PageAction): string | Translatable {
    const context = this.contextNow();
    const mayRunOtherwise = mayRun(action, { ...context, isSalePending: false });
    return context.isSalePending && mayRunOtherwise
      ? 'cta.obstacle.salePending'
      : obstacleIn(action, this.appraisalStore.getAppraisal());
  }

  /** The same for templates. */
  allows(action: CtaActionValue | PageAction): Signal<boolean> {
    return computed(() => {
      this.changes();
      return this.mayRun(action);
    });
  }

  /** Whether a link may lead there: to what only shows something, or serves an action on offer. */
  mayShow(view: CtaViewId): boolean {
    if (view === CtaViewId.ActionSyncing) return false;
    const values = actionsOf(view);
    return !values.length || values.some((value) => this.mayRun(value));
  }

  computeWithout(types: readonly CtaType[]): CtaType[] {
    const values = types.map(({ value }) => value);
    return this.compute().filter(({ value }) => !values.includes(value));
  }

  /** Changes the list as it stands, until the next recalculation. */
  edit(change: (types: readonly CtaType[]) => CtaType[]): void {
    const { availableActions } = this.store.getState();
    this.store.setPartialState({ availableActions: change(availableActions) });
  }

  private canBegin(action: CtaActionValue | PageAction): boolean {
    const profile = this.vexaService.user?.profile;
    if (action === CtaActionValue.SendToLogistics && !profile?.enable_sending_vehicles_to_halvern) {
      return false;
    }
    const neighbour = actionNeighbours[action as CtaActionValue];
    return !neighbour || !!this.neighbours.get(neighbour);
  }

  private contextNow(): CtaRuleContext {
    const context = this.context();
    const isReadOnly = this.readOnlyService.calcIsReadOnly(
      context.appraisal,
      context.vexaUser?.profile,
      this.marketplaceContext.getState(),
    );
    return { ...context, isReadOnly };
  }

  private context(): CtaRuleContext {
    const { isIneligibleForOffer, pricing } = this.appraisalStore.getState();
    const { isConsumerMode, isDealerMode } = this.modeService.getState();
    return {
      appraisal: this.appraisalStore.getAppraisal(),
      now: Date.now(),
      isIneligibleForOffer,
      isInventoryContext: this.openVehicle.isInventoryContext(),
      vexaUser: this.vexaService.user,
      manualBidsState: this.neighbours.get('manualBids')?.getState(),
      saleState: this.neighbours.get('automationSale')?.getOfferState(),
      isReadOnly: this.readOnlyService.getState().isReadOnly,
      isConsumerMode,
      isDealerMode,
      isTargetTrade: pricing?.isTargetTrade,
      isEstimateMode: this.disclosuresStore.getState().mode.isEstimate,
      inventoryPushEnabled: !!this.neighbours.get('inventoryPush')?.getState().pushEnabled,
      isSalePending: this.pendingSale.isPending(),
      maySell: this.vexaService.userCanSellOnMarketplace,
      marketplacePermittedActions: this.neighbours.get('marketplace')?.getPermittedActions() ?? {},
      listingRights: this.neighbours.get('marketplace')?.getListingRights() ?? {},
      marketplaceIsBuyerContext: this.marketplaceContext.getState().isBuyerContext,
      marketplaceIsManageListingView: this.navService.currentViewIs(
        CtaView.ManageMarketplaceListing(),
      ),
    };
  }
}
