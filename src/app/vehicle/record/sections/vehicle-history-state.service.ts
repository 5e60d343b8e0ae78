import { Injectable, inject } from '@angular/core';
import { logError } from '@app/core/session/http/errors';
import { VehicleService } from '@app/core/session/tolvan/vehicle.service';
import { TranslationService } from '@app/core/translation/translation.service';
import { Subscription } from 'rxjs';
import { FRAME_DAMAGE } from '../condition/keys';
import type { Appraisal, Flag } from '../model/appraisal';
import { disclosuresOf, withDisclosureValue } from '../model/disclosures';
import type { VehicleValuation, VhrAdjustment } from '../model/vehicle';
import { calculateVhrAdjustment } from '../pricing/dealer-value';
import { addDollars } from '../pricing/money';
import { SectionStore } from './section-store';

interface Findings<T> {
  badVhr: T;
  frameDamage: T;
}

export interface VehicleHistoryState {
  /** What each finding takes away. */
  adjustments: Findings<number>;
  values: Findings<Flag>;
  fetchedVhrAdjustments: VhrAdjustment | null;
  vhrClaimDamage: number | null;
  totalPrice: number;
  scorecard_fit: 1 | -1 | null;
  scorecard_display_value: string;
  /** What auction and retail price take of a bad history. */
  fullVhrAdjustment: number | null;
}

const createHistoryState = (): VehicleHistoryState => ({
  adjustments: { badVhr: 0, frameDamage: 0 },
  values: { badVhr: 0, frameDamage: 0 },
  fetchedVhrAdjustments: null,
  vhrClaimDamage: null,
  totalPrice: 0,
  scorecard_fit: null,
  scorecard_display_value: '',
  fullVhrAdjustment: null,
});

@Injectable({ providedIn: 'root' })
export class VehicleHistoryStateService extends SectionStore<VehicleHistoryState> {
  readonly hasBadVhr$ = this.selectBoolean$(({ values }) => values.badVhr === 1);
  readonly fetchedAdjustment$ = this.selectNumber$(
    ({ fetchedVhrAdjustments }) => fetchedVhrAdjustments?.adjustment,
  );

  private readonly vehicleService = inject(VehicleService);
  private readonly translation = inject(TranslationService);
  private claimLookup = Subscription.EMPTY;

  constructor() {
    super(createHistoryState());
  }

  override init(): void {
    if (this.didInit) return;
    this.takeUntilDestroyed(this.appraisalStore.state$).subscribe(() => this.passOnFullAmount());
    this.takeUntilDestroyed(this.fetchedAdjustment$).subscribe(() => this.passOnFullAmount());
    super.init();
  }

  resetForVehicleChange(
    fetched: VhrAdjustment | null | undefined,
    vehicle: VehicleValuation,
    appraisal: Appraisal,
  ): void {
    this.claimLookup.unsubscribe();
    const claim = appraisal.vhrClaimDamage ?? null;
    this.setFindings({
      fetchedVhrAdjustments: fetched ?? null,
      vhrClaimDamage: claim,
      adjustments: {
        badVhr: calculateVhrAdjustment(claim, fetched?.adjustment, vehicle),
        frameDamage: vehicle.conditionadj?.frame ?? 0,
      },
      values: {
        badVhr: appraisal.hasBadVhr ?? 0,
        frameDamage: disclosuresOf(appraisal, 'hasDisclosuresAdj2')[FRAME_DAMAGE]?.value ?? 0,
      },
    });
  }

  toggleFrameDamage(value: Flag): void {
    const appraisal = this.appraisalStore.getAppraisal();
    this.appraisalStore.setAppraisal(
      withDisclosureValue(appraisal, 'hasDisclosuresAdj2', FRAME_DAMAGE, value),
    );
    this.setFindings({ values: { ...this.state.values, frameDamage: value } });
    this.report();
  }

  /** A clean history has no claim either. */
  toggleBadVhr(value: Flag): void {
    const isClean = value === 0;
    const vhrClaimDamage = isClean ? null : this.state.vhrClaimDamage;
    if (isClean) this.claimLookup.unsubscribe();
    this.appraisalStore.setPartialAppraisal({
      hasBadVhr: value,
      ...(isClean && { vhrClaimDamage }),
    });
    this.setFindings({
      vhrClaimDamage,
      values: { ...this.state.values, badVhr: value },
      ...(isClean && { adjustments: { ...this.state.adjustments, badVhr: this.amountOf(null) } }),
    });
    this.report();
  }

  /** The amount of the latest claim counts, whatever order the replies come in. */
  handleClaimDamageChange(text: string): void {
    const claim = wholeNumber(text);
    const { id, gid } = this.appraisalStore.getAppraisal();
    this.appraisalStore.setPartialAppraisal({ vhrClaimDamage: claim });

    this.claimLookup.unsubscribe();
    this.claimLookup = this.vehicleService
      .getVhrAdjustments(gid ?? '', claim ?? 0)
      .pipe(this.appraisalStore.whileOpen(id))
      .subscribe({
        next: (reply) => this.takeClaimReply(claim, reply),
        error: (error: unknown) => {
          logError(error);
          this.appraisalStore.api.invalidateVehicle(gid);
          this.appraisalStore.saveAppraisalDebounced();
        },
      });
  }

  private takeClaimReply(claim: number | null, reply: VhrAdjustment): void {
    this.setFindings({
      vhrClaimDamage: claim,
      fetchedVhrAdjustments: reply,
      adjustments: { ...this.state.adjustments, badVhr: this.amountOf(claim, reply) },
    });
    this.report();
  }

  private setFindings(findings: Partial<VehicleHistoryState>): void {
    const { values, adjustments } = { ...this.state, ...findings };
    this.setState({
      ...findings,
      scorecard_fit: values.badVhr ? -1 : 1,
      scorecard_display_value: this.translation.translate(values.badVhr ? 'badVhr' : 'clean'),
      totalPrice: addDollars(
        values.badVhr ? adjustments.badVhr : 0,
        values.frameDamage ? adjustments.frameDamage : 0,
      ),
    });
  }

  private report(): void {
    this.appraisalStore.onAnyAdjustmentAction(
      { vehicleHistory: this.state.totalPrice },
      // Together with the total: auction and retail would be wrong for a moment otherwise.
      { fullVhrAdjustment: this.fullAmount() },
    );
    this.appraisalStore.saveAppraisalDebounced();
  }

  private passOnFullAmount(): void {
    const fullVhrAdjustment = this.fullAmount();
    if (fullVhrAdjustment !== this.state.fullVhrAdjustment) this.setState({ fullVhrAdjustment });
    if (fullVhrAdjustment !== this.appraisalStore.getState().fullVhrAdjustment) {
      this.appraisalStore.setFullVhrAdjustment(fullVhrAdjustment);
    }
  }

  private fullAmount(): number {
    const claim = this.appraisalStore.getState().appraisal?.vhrClaimDamage;
    return this.amountOf(claim, this.state.fetchedVhrAdjustments);
  }

  private amountOf(claim: number | null | undefined, fetched?: VhrAdjustment | null): number {
    return calculateVhrAdjustment(claim, fetched?.adjustment, this.appraisalStore.getVehicle());
  }
}

/** The digits that a typed or pasted amount begins with; null for none. */
function wholeNumber(text: string): number | null {
  const digits = /^\d+/.exec(text.replace(/[\s$,]/g, ''))?.[0];
  return digits ? Number(digits) : null;
}
