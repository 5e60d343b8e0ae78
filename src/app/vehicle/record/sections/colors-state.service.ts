/*
 * Shows the appraisal's two colours beside the colours its vehicle can have, and sums what both do
 * to the price. A setter returns nothing: it writes the record, the store describes that anew, and
 * the total follows.
 */
import { Injectable } from '@angular/core';
import type { VehicleColor } from '../model/appraisal';
import { addDollars } from '../pricing/money';
import { colorsOf } from '../pricing/section-prices';
import { SectionStore } from './section-store';

export interface ColorsState {
  exteriorColor: VehicleColor | null;
  exteriorColors: VehicleColor[];
  interiorColor: VehicleColor | null;
  interiorColors: VehicleColor[];
  totalAdjustment: number;
}

const createColorsState = (): ColorsState => ({
  exteriorColor: null,
  exteriorColors: [],
  interiorColor: null,
  interiorColors: [],
  totalAdjustment: 0,
});

@Injectable({ providedIn: 'root' })
export class ColorsStateService extends SectionStore<ColorsState> {
  constructor() {
    super(createColorsState(), (appraisal, { conditionadj }) => {
      // Both colours are looked up in one go because a pair can have an amount of its own, which
      // neither colour tells alone.
      const { color, intColor } = colorsOf(appraisal, conditionadj);
      return {
        exteriorColor: color,
        exteriorColors: conditionadj?.colors ?? [],
        interiorColor: intColor,
        interiorColors: conditionadj?.int_colors ?? [],
        totalAdjustment: addDollars(color.adj, intColor.adj),
      };
    });
  }

  setExteriorColor(color: VehicleColor): void {
    this.save({ color });
  }

  setInteriorColor(intColor: VehicleColor): void {
    this.save({ intColor });
  }
}
