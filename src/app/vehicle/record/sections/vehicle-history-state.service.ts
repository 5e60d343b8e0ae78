import { Injectable, inject } from '@angular/core';
import { TranslationService } from '@app/core/translation/translation.service';
import { FRAME_DAMAGE } from '../model/disclosure-keys';
import type { Appraisal, Flag } from '../model/appraisal';
import { disclosuresOf, withDisclosureValue } from '../model/disclosures';
import type { VehicleValuation, VhrAdjustment } from '../model/vehicle';
import { badHistoryPrice, historyPrice } from '../pricing/section-prices';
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

  private readonly translation = inject(TranslationService);

  constructor() {
    super(createHistoryState());
  }

  override init(): void {
    if (this.didInit) return;
    this.takeUntilDestroyed(this.appraisalStore.state$).subscribe(() => this.passOnFullAmount());
    super.init();
  }

  resetForVehicleChange(
    fetchedVhrAdjustments: VhrAdjustment | null | undefined,
    vehicle: VehicleValuation,
    appraisal: Appraisal,
  ): void {
    this.describe(appraisal, { ...vehicle, vhr_adjustments: fetchedVhrAdjustments });
  }

  toggleFrameDamage(value: Flag): void {
    const appraisal = this.appraisalStore.getAppraisal();
    this.appraisalStore.setAppraisal(
      withDisclosureValue(appraisal, 'hasDisclosuresAdj2', FRAME_DAMAGE, value),
    );
    this.report();
  }

  /** A clean history has no claim either. */
  toggleBadVhr(value: Flag): void {
    this.appraisalStore.setPartialAppraisal({
      hasBadVhr: value,
      ...(value === 0 && { vhrClaimDamage: null }),
    });
    this.report();
  }

  /** The price leaves the claim out until its amount is there, which `MissingAmounts` asks for. */
  handleClaimDamageChange(text: string): void {
    this.appraisalStore.setPartialAppraisal({ vhrClaimDamage: wholeNumber(text) });
    this.report();
  }

  claimAmountReceived(vehicle: VehicleValuation): void {
    this.appraisalStore.setVehicle(vehicle);
    this.report();
  }

  private report(): void {
    const { appraisal, vehicle } = this.appraisalStore.getState();
    if (!appraisal || !vehicle) return;
    this.describe(appraisal, vehicle);
    this.appraisalStore.saveAppraisalDebounced();
  }

  private describe(appraisal: Appraisal, vehicle: VehicleValuation): void {
    const badVhr = appraisal.hasBadVhr ?? 0;
    const findings = disclosuresOf(appraisal, 'hasDisclosuresAdj2');
    this.setState({
      fetchedVhrAdjustments: vehicle.vhr_adjustments ?? null,
      vhrClaimDamage: appraisal.vhrClaimDamage ?? null,
      adjustments: {
        badVhr: badHistoryPrice(appraisal, vehicle),
        frameDamage: vehicle.conditionadj?.frame ?? 0,
      },
      values: { badVhr, frameDamage: findings[FRAME_DAMAGE]?.value ?? 0 },
      totalPrice: historyPrice(appraisal, vehicle),
      scorecard_fit: badVhr ? -1 : 1,
      scorecard_display_value: this.translation.translate(badVhr ? 'badVhr' : 'clean'),
    });
  }

  private passOnFullAmount(): void {
    const { appraisal, vehicle } = this.appraisalStore.getState();
    const fullVhrAdjustment = appraisal && vehicle ? badHistoryPrice(appraisal, vehicle) : 0;
    if (fullVhrAdjustment !== this.state.fullVhrAdjustment) this.setState({ fullVhrAdjustment });
  }
}

/** The digits that a typed or pasted amount begins with; null for none. */
function wholeNumber(text: string): number | null {
  const digits = /^\d+/.exec(text.replace(/[\s$,]/g, ''))?.[0];
  return digits ? Number(digits) : null;
}
