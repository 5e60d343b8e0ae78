import { Injectable } from '@angular/core';
import { deepClone } from '@app/core/utils/records';
import type { Appraisal, VehicleColor } from '../model/appraisal';
import { sameId } from '../model/loose';
import type { PairedColor } from '../model/vehicle';
import { addDollars } from '../pricing/money';
import { createVehicleColor } from '../store/rules/builders';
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
  /** Some exterior colours are worth more, or less, beside a certain interior. */
  private pairedColors: readonly PairedColor[] = [];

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
    const { color, intColor } = appraisal;
    const hasInterior = !!intColor?.color && intColor.id !== null;
    const colors = this.pricedColors(
      color?.color ? color : createVehicleColor(),
      hasInterior ? intColor : createVehicleColor(),
    );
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
    const colors = this.pricedColors(exterior, interior);
    this.appraisalStore.setPartialAppraisal(colors);
    this.showColors(colors);
    this.appraisalStore.onAnyAdjustmentAction({ colors: this.state.totalAdjustment });
    this.appraisalStore.saveAppraisalDebounced();
  }

  private showColors({ color, intColor }: { color: VehicleColor; intColor: VehicleColor }): void {
    this.setState({
      exteriorColor: color,
      interiorColor: intColor,
      totalAdjustment: addDollars(color.adj, intColor.adj),
    });
  }

  private pricedColors(exterior: VehicleColor, interior: VehicleColor) {
    const pair = this.pairedColors.find(
      ({ hexcode_ext, hexcode_int }) =>
        hexcode_ext === exterior.hexcode && hexcode_int === interior.hexcode,
    );
    const exteriorAmount = pair?.adj ?? amountOf(exterior, this.state.exteriorColors);
    return {
      color: { ...deepClone(exterior), id: exterior.id ?? 1, adj: exteriorAmount },
      intColor: { ...deepClone(interior), adj: amountOf(interior, this.state.interiorColors) },
    };
  }
}

/** A colour that this vehicle never came in has no price of its own. */
const amountOf = (color: VehicleColor, colors: readonly VehicleColor[]): number =>
  colors.find(({ id }) => sameId(id, color.id))?.adj ?? 0;
