/*
 * Works out what a bad history and frame damage take off the price, from the appraisal and its
 * vehicle. The user's answers don't go into this state directly: they are handed to the inherited
 * `save` as appraisal fields, and the state is a function of the record.
 */
import { Injectable, inject } from '@angular/core';
import { TranslationService } from '@app/core/translation/translation.service';
import { readAmount, toNumberMask } from '@app/ui/inputs/number-mask';
import { FRAME_DAMAGE } from '../model/disclosure-keys';
import type { Flag } from '../model/appraisal';
import { disclosuresOf, withDisclosures } from '../model/disclosures';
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

  constructor() {
    // Held in a local because `this` can't be used before `super`, and the callback below needs
    // it.
    const texts = inject(TranslationService);
    super(createHistoryState(), (appraisal, vehicle) => {
      // An unanswered question counts as 0, so such an appraisal gets a fit of 1 and the text for
      // `clean`.
      const badVhr = appraisal.hasBadVhr ?? 0;
      const fullVhrAdjustment = badHistoryPrice(appraisal, vehicle);
      // `frame` may be undefined when the record has no such disclosure, which counts as 0 below.
      const { [FRAME_DAMAGE]: frame } = disclosuresOf(appraisal, 'hasDisclosuresAdj2');
      return {
        adjustments: {
          badVhr: fullVhrAdjustment,
          frameDamage: vehicle.conditionadj?.frame ?? 0,
        },
        values: { badVhr, frameDamage: frame?.value ?? 0 },
        fetchedVhrAdjustments: vehicle.vhr_adjustments ?? null,
        vhrClaimDamage: appraisal.vhrClaimDamage ?? null,
        totalPrice: historyPrice(appraisal, vehicle),
        scorecard_fit: badVhr ? -1 : 1,
        scorecard_display_value: texts.translate(badVhr ? 'badVhr' : 'clean'),
        fullVhrAdjustment,
      };
    });
  }

  toggleFrameDamage(value: Flag): void {
    const appraisal = this.appraisalStore.getAppraisal();
    this.save(withDisclosures(appraisal, 'hasDisclosuresAdj2', { [FRAME_DAMAGE]: { value } }));
  }

  /** A clean history has no claim either. */
  toggleBadVhr(value: Flag): void {
    // With 1 the condition is `false`, and spreading that adds no field: a claim amount already
    // entered stays.
    this.save({ hasBadVhr: value, ...(value === 0 && { vhrClaimDamage: null }) });
  }

  /** The price leaves the claim out until its amount is there, which `MissingAmounts` asks for. */
  handleClaimDamageChange(text: string): void {
    const amount = readAmount(text, toNumberMask());
    // Whatever isn't read as a number is saved as null, so that a missing amount differs from a
    // claim of 0.
    this.save({ vhrClaimDamage: typeof amount === 'number' ? amount : null });
  }

  claimAmountReceived(vehicle: VehicleValuation): void {
    // Comes before the save, as setting the vehicle also reprices the appraisal in the same call.
    this.appraisalStore.setVehicle(vehicle);
    this.appraisalStore.saveAppraisalDebounced();
  }
}
