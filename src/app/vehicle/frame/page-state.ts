/*
 * Gathers signals from the appraisal's stores, the session and the window into one object. Section
 * conditions and input readers get this object as their argument, so they can decide what to show
 * without injecting anything. It keeps no copies that would need updating: values are selected or
 * computed from their sources.
 */
import { Injectable, computed, inject } from '@angular/core';
import { VexaService } from '@app/core/session/vexa/vexa.service';
import { WindowService } from '@app/core/state/window.service';
import { DisclosuresStore } from '@app/vehicle/record/condition/disclosures.store';
import { CommonProblemsStateService } from '@app/vehicle/record/sections/common-problems-state.service';
import { AppraisalStore } from '@app/vehicle/record/store/appraisal.store';
import { MarketplaceContext } from '@app/vehicle/record/store/marketplace-context';
import { BrontideModeStateService } from '@app/vehicle/record/store/mode-state.service';
import { AppraisalReadOnlyService } from '@app/vehicle/record/store/read-only.service';

/** What the pieces of an appraisal's pages follow, so that each needn't ask the stores for it. */
@Injectable({ providedIn: 'root' })
export class AppraisalPageState {
  private readonly store = inject(AppraisalStore);
  /**
   * The signal itself, not its present value, so that `profile` follows a change of user.
   */
  private readonly user = inject(VexaService).currentUser;

  readonly appraisal = this.store.selectSignal(({ appraisal }) => appraisal);
  readonly vehicle = this.store.selectSignal(({ vehicle }) => vehicle);
  readonly pricing = this.store.selectSignal(({ pricing }) => pricing);
  readonly hasLoaded = this.store.selectSignal(({ hasLoaded }) => hasLoaded);
  readonly readOnly = inject(AppraisalReadOnlyService).isReadOnly;
  /**
   * Passes on the whole state of that service, where the selections above take out one field.
   */
  readonly mode = inject(BrontideModeStateService).selectSignal((state) => state);
  readonly conditionMode = inject(DisclosuresStore).selectSignal(({ mode }) => mode);
  /**
   * One list with an entry is enough: no common problems and two recalls give 0 + 2 > 0, hence
   * true. Both empty give false.
   */
  readonly hasKnownProblems = inject(CommonProblemsStateService).selectSignal(
    ({ commonProblems, recallData }) => commonProblems.length + recallData.length > 0,
  );
  readonly isBuyerContext = inject(MarketplaceContext).isBuyerContext;
  /** The marketplace listing of the vehicle. */
  readonly listing = inject(MarketplaceContext).selectSignal((state) => state.listing);
  /** What buyers read of the vehicle is on its way. */
  readonly awaitsListing = inject(MarketplaceContext).selectSignal(
    ({ isBuyerContext, listing, listingFailure }) => isBuyerContext && !listing && !listingFailure,
  );
  /** The panels stand in one column. */
  readonly isMobile = inject(WindowService).selectSignal(({ width }) => (width ?? 0) < 768);
  /**
   * Undefined as long as there is no current user.
   */
  readonly profile = computed(() => this.user()?.profile);
}
