import { Injectable } from '@angular/core';
import type { Appraisal } from '../model/appraisal';
import type { VehicleValuation } from '../model/vehicle';
import { ChecklistStateService, type ManualAdjustment } from './checklist-state-service';

/** The vehicle's history and special damage. Its editors save. */
@Injectable({ providedIn: 'root' })
export class OtherDisclosuresStateService extends ChecklistStateService<'other'> {
  constructor() {
    super('other');
  }

  toggleKey(key: string): void {
    if (this.isTicked(key)) this.untick(key);
    else this.changeItems([{ key, isTicked: true }]);
  }

  setManualAdjustment({ key, value }: ManualAdjustment): void {
    this.changeItems([{ key, amount: value, typedAmount: value }]);
  }

  setAdjustments(vehicle: VehicleValuation, appraisal: Appraisal): void {
    this.seed(vehicle, appraisal);
  }
}
