import { Injectable } from '@angular/core';
import type { DefectRecord } from '../model/appraisal';
import { DisclosureCategoryServiceBase } from './disclosure-category-service-base';
import {
  type GlassState,
  calculateSeverities,
  getAdjustmentsFromVehicle,
} from '../pricing/condition/glass';

@Injectable({ providedIn: 'root' })
export class GlassDisclosuresStateService extends DisclosureCategoryServiceBase<'glass'> {
  constructor() {
    super('glass');
  }

  override setState(partial: Partial<GlassState>): void {
    const { damages } = partial;
    super.setState({ ...(damages && { count: damages.length }), ...partial });
  }

  setData(damages: DefectRecord[], price: number): void {
    const table = getAdjustmentsFromVehicle(this.appraisalStore.getVehicle());
    this.setState({ damages, price, severities: calculateSeverities(damages, table) });
  }
}
