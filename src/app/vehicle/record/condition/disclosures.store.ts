/*
 * Derives the whole condition state from the open appraisal and its vehicle, and offers each
 * category as a stream. Whenever the appraisal store's record emits, `follow` builds the state
 * anew, so a lasting change has to be written to the appraisal and comes back from there. What
 * `setChildState` puts in lives only here, and the next `follow` overwrites it.
 */
import { Injectable, inject } from '@angular/core';
import { BaseStore } from '@app/core/base/base-store';
import { ConditionDisclosuresMode } from '../model/codes';
import { AppraisalStore } from '../store/appraisal.store';
import {
  type DisclosuresModeState,
  type DisclosuresPanel,
  type DisclosuresState,
  type DisclosuresTotals,
  createDisclosuresState,
  storePreferredMode,
} from '../pricing/condition/disclosures-state';
import {
  extractDisclosuresTotals,
  getResetState,
  setCalculatedProps,
} from '../pricing/condition/totals';

export type {
  DisclosuresCalc,
  DisclosuresModeState,
  DisclosuresState,
  DisclosuresTotals,
} from '../pricing/condition/disclosures-state';

/** The condition of the open appraisal, as its record says it. */
@Injectable({ providedIn: 'root' })
export class DisclosuresStore extends BaseStore<DisclosuresState> {
  readonly aftermarket$ = this.selectObject$(({ aftermarket }) => aftermarket);
  readonly body$ = this.selectObject$((state) => state.body);
  readonly grade$ = this.selectObject$(({ grade }) => grade);
  readonly glass$ = this.selectObject$(({ glass }) => glass);
  readonly interior$ = this.selectObject$((state) => state.interior);
  readonly lights$ = this.selectObject$(({ lights }) => lights);
  readonly mechanical$ = this.selectObject$(({ mechanical }) => mechanical);
  readonly other$ = this.selectObject$(({ other }) => other);
  readonly tires$ = this.selectObject$(({ tires }) => tires);
  readonly mode$ = this.selectObject$(({ mode }) => mode);
  /**
   * Only these four categories can rule out an offer here. Body, glass, interior and tires have no
   * say in it.
   */
  readonly hasAnyIneligibleAdjustments$ = this.selectBoolean$((state) =>
    [state.aftermarket, state.lights, state.mechanical, state.other].some(
      ({ hasIneligibleForOfferAdjustments }) => hasIneligibleForOfferAdjustments,
    ),
  );

  private readonly appraisalStore = inject(AppraisalStore);

  /**
   * The initial state has to be set before subscribing, since `follow` reads `this.state` and may
   * run as soon as the record emits.
   */
  constructor() {
    super(createDisclosuresState());
    this.appraisalStore.record$.subscribe(() => this.follow());
  }

  /** What the record says now, whoever changed it. The open editor stays. */
  follow(): void {
    const [appraisal, vehicle, profile] = this.appraisalStore.inputs();
    const { selectedPanel } = this.state;
    // The selected panel is the one thing carried over, because the record knows nothing of it.
    // Without an appraisal or a vehicle, the panel goes back to its initial value with the rest.
    this.setState(
      appraisal && vehicle
        ? { ...getResetState(appraisal, vehicle, profile?.dealer.country), selectedPanel }
        : createDisclosuresState(),
    );
  }

  /** For what a category shows until the record changes. */
  setChildState(partial: Partial<DisclosuresState>): void {
    const { appraisal, vehicle } = this.appraisalStore.getState();
    // The merged state is calculated again as a whole, so that the totals match the category that
    // was changed.
    this.setState(setCalculatedProps({ ...this.state, ...partial }, vehicle, appraisal));
  }

  /** The record is followed anyway. These are for callers that want to be sure. */
  resetForAppraisalChange(..._record: unknown[]): void {
    this.follow();
  }

  setBodyData(..._damages: unknown[]): void {
    this.follow();
  }

  setInteriorData(..._damages: unknown[]): void {
    this.follow();
  }

  setPartialModeState({
    mode,
    preferredMode,
  }: Partial<Pick<DisclosuresModeState, 'mode' | 'preferredMode'>>): void {
    // Mode 0 is a valid preference, so only null and undefined are skipped. A plain truth test
    // would lose it.
    if (preferredMode != null) storePreferredMode(preferredMode);
    if (mode !== undefined) {
      // Any mode other than DETAILED is stored as 0. An absent mode leaves the appraisal
      // untouched.
      const isDetailedCondition = mode === ConditionDisclosuresMode.DETAILED ? 1 : 0;
      this.appraisalStore.setPartialAppraisal({ isDetailedCondition });
    }
    // The preferred mode isn't in the record.
    this.follow();
  }

  setSelectedPanel(selectedPanel: DisclosuresPanel): void {
    this.setState({ selectedPanel });
  }

  /**
   * Pass a state to total one that isn't the current one.
   */
  getAllAdjustmentTotals(state: DisclosuresState = this.state): DisclosuresTotals {
    return extractDisclosuresTotals(state);
  }
}
