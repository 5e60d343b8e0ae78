import { Injectable } from '@angular/core';
import type { Appraisal, VehicleColor } from '../model/appraisal';
import type { PairedColor } from '../model/vehicle';
import { addDollars } from '../pricing/money';
import { type ColorTables, colorsOf, pricedColors } from '../pricing/section-prices';
import { createVehicleColor } from '../model/rules/builders';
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
  private pairedColors: PairedColor[] = [];

  constructor() {
    super(createColorsState());
  }

  resetForAppraisalChange(
    interiorColors: VehicleColor[] | null | undefined,
    exteriorColors: VehicleColor[] | null | undefined,
    pairedColors: PairedColor[] | null | undefined,
    appraisal: Appraisal,
  ): void {
    this.pairedColors = pairedColors ?? [];
    this.setState({ interiorColors: interiorColors ?? [], exteriorColors: exteriorColors ?? [] });
    const colors = colorsOf(appraisal, this.tables);
    Object.assign(appraisal, colors);
    this.appraisalStore.setAppraisal(appraisal);
    this.showColors(colors);
  }

  setExteriorColor(color: VehicleColor): void {
    this.choose(color, this.appraisalStore.getAppraisal().intColor ?? createVehicleColor());
  }

  setInteriorColor(color: VehicleColor): void {
    this.choose(this.appraisalStore.getAppraisal().color ?? createVehicleColor(), color);
  }

  private choose(exterior: VehicleColor, interior: VehicleColor): void {
    const colors = pricedColors(exterior, interior, this.tables);
    this.appraisalStore.setPartialAppraisal(colors);
    this.showColors(colors);
    this.appraisalStore.saveAppraisalDebounced();
  }

  private showColors({ color, intColor }: { color: VehicleColor; intColor: VehicleColor }): void {
    this.setState({
      exteriorColor: color,
      interiorColor: intColor,
      totalAdjustment: addDollars(color.adj, intColor.adj),
    });
  }

  private get tables(): ColorTables {
    return {
      colors: this.state.exteriorColors,
      int_colors: this.state.interiorColors,
      pairedColorsAdjustment: this.pairedColors,
    };
  }
}
