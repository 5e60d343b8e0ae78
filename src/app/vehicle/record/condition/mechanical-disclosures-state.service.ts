import { Injectable } from '@angular/core';
import type { Appraisal } from '../model/appraisal';
import type { AdjustmentTable } from '../model/vehicle';
import { FaultStateService } from './checklist-state-service';

@Injectable({ providedIn: 'root' })
export class MechanicalDisclosuresStateService extends FaultStateService<'mechanical'> {
  protected override readonly keepsTableAmount = false;

  constructor() {
    super('mechanical');
  }

  setAdjustments(table: AdjustmentTable, appraisal: Appraisal): void {
    const vehicle = this.appraisalStore.getVehicle();
    this.seed(vehicle && { ...vehicle, mechanical_adjustments: table }, appraisal);
  }
}
