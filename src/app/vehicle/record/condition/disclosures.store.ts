import { Injectable, inject } from '@angular/core';
import { BaseStore } from '@app/core/base/base-store';
import { VexaService } from '@app/core/session/vexa/vexa.service';
import { UserScope } from '@app/core/state/user-scope';
import type { Appraisal, DefectRecord } from '../model/appraisal';
import { ConditionDisclosuresMode } from '../model/codes';
import type { VehicleValuation } from '../model/vehicle';
import { AppraisalStore } from '../store/appraisal.store';
import * as body from '../pricing/condition/body';
import {
  type DisclosuresModeState,
  type DisclosuresPanel,
  type DisclosuresState,
  type DisclosuresTotals,
  createDisclosuresState,
  storePreferredMode,
} from '../pricing/condition/disclosures-state';
import * as interior from '../pricing/condition/interior';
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

/** The condition of the open appraisal. Its total is one of those that make the prices. */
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
  readonly hasAnyIneligibleAdjustments$ = this.selectBoolean$((state) =>
    [state.aftermarket, state.lights, state.mechanical, state.other].some(
      ({ hasIneligibleForOfferAdjustments }) => hasIneligibleForOfferAdjustments,
    ),
  );

  private readonly appraisalStore = inject(AppraisalStore);
  private readonly vexaService = inject(VexaService);

  constructor() {
    super(createDisclosuresState());
    inject(UserScope).onEnd(() => this.clear());
  }

  /** Back to no condition at all, but for the preferred mode. */
  clear(): void {
    this.setState(createDisclosuresState());
  }

  /** Reports nothing: the caller hands all totals over at once. */
  resetForAppraisalChange(appraisal: Appraisal, vehicle: VehicleValuation | null): void {
    const country = this.vexaService.user?.profile.dealer.country;
    this.setState(getResetState(appraisal, vehicle, country));
  }

  /** What the record says now, whoever changed it. The open editor stays. */
  follow(): void {
    const { appraisal, vehicle } = this.appraisalStore.getState();
    if (!appraisal || !vehicle) return;
    const country = this.vexaService.user?.profile.dealer.country;
    const { selectedPanel } = this.state;
    this.setState({ ...getResetState(appraisal, vehicle, country), selectedPanel });
  }

  /** For what a category shows besides the record. The screen saves. */
  setChildState(partial: Partial<DisclosuresState>): void {
    const { appraisal, vehicle } = this.appraisalStore.getState();
    this.setState(setCalculatedProps({ ...this.state, ...partial }, vehicle, appraisal));
  }

  /** Damages, panels and tread: each change is told once, with all that follows, and saved. */
  changeDamages(change: () => void): void {
    this.appraisalStore.inOneStep(change);
    this.follow();
    this.appraisalStore.saveAppraisalDebounced();
  }

  setBodyData(damages: DefectRecord[], price: number): void {
    const { appraisal, vehicle } = this.appraisalStore.getState();
    this.setChildState({
      body: {
        damages,
        price,
        count: body.getCount(appraisal, damages),
        severities: body.calculateSeverities(damages, body.getAdjustmentsFromVehicle(vehicle)),
      },
    });
  }

  setInteriorData(damages: DefectRecord[], price: number): void {
    const { adjustments } = this.state.interior;
    this.setChildState({
      interior: {
        adjustments,
        damages,
        price,
        count: damages.length,
        severities: interior.calculateSeverities(damages, adjustments),
      },
    });
  }

  setPartialModeState(
    partial: Partial<Pick<DisclosuresModeState, 'mode' | 'preferredMode'>>,
  ): void {
    const { mode, preferredMode } = partial;
    const isDetail = mode === ConditionDisclosuresMode.DETAILED;
    if (mode !== undefined) {
      this.appraisalStore.setPartialAppraisal({ isDetailedCondition: isDetail ? 1 : 0 });
    }
    if (preferredMode != null) storePreferredMode(preferredMode);
    this.setChildState({
      mode: {
        ...this.state.mode,
        ...partial,
        ...(mode !== undefined && { isDetail, isEstimate: !isDetail }),
      },
    });
  }

  setSelectedPanel(selectedPanel: DisclosuresPanel): void {
    this.setState({ selectedPanel });
  }

  getAllAdjustmentTotals(state: DisclosuresState = this.state): DisclosuresTotals {
    return extractDisclosuresTotals(state);
  }
}
