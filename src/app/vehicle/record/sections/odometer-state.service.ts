/*
 * Describes the odometer reading, its unit, its price and how it compares with the reading that
 * the base price assumes. A new reading goes into the record without an amount; the amount comes
 * later through `odometerAdjustmentReceived`, and the section then follows the record again. Typed
 * text stays in the section's state until a reading is set.
 */
import { Injectable, inject } from '@angular/core';
import { VexaService } from '@app/core/session/vexa/vexa.service';
import { TranslationService } from '@app/core/translation/translation.service';
import { kilometersToMiles, numberDisplay, round } from '@app/core/utils/numbers';
import { isOne } from '../model/loose';
import { hasCanadianTables } from '../pricing/table-reading';
import { SectionStore } from './section-store';

export interface OdometerState {
  value: number;
  /** What the field shows while the user types. */
  input_value: number | string;
  is_miles: 0 | 1;
  units: string;
  abbreviatedUnits: string;
  /** The reading that the vehicle's base price assumes. */
  baseMiles: number;
  /** The same in the unit of the appraisal. */
  baseOdometer: number;
  lowMileage: 0 | 1;
  price: number;
  /**
   * 1 for clearly fewer miles than usual, 0 for about as many, -1 for clearly more, null before a
   * vehicle is there.
   */
  scorecard_fit: 1 | 0 | -1 | null;
  commaSeparatedLowercaseUnitsDisplay: string | null;
}

const createOdometerState = (): OdometerState => ({
  value: 0,
  input_value: 0,
  is_miles: 0,
  units: '',
  abbreviatedUnits: '',
  baseMiles: 0,
  baseOdometer: 0,
  lowMileage: 0,
  price: 0,
  scorecard_fit: null,
  commaSeparatedLowercaseUnitsDisplay: null,
});

@Injectable({ providedIn: 'root' })
export class OdometerStateService extends SectionStore<OdometerState> {
  /** "12,345 mi" */
  readonly display = this.selectSignal((state) => state.commaSeparatedLowercaseUnitsDisplay);

  constructor() {
    const texts = inject(TranslationService);
    const users = inject(VexaService);
    super(createOdometerState(), (appraisal, { basemiles }) => {
      const isInMiles = isOne(appraisal.is_miles);
      const odometer = appraisal.odometer ?? 0;
      const base = basemiles ?? 0;
      // Canadian dealers' vehicles have their base in kilometres, whatever the appraisal is in.
      const isConverted = isInMiles && hasCanadianTables(appraisal, users.isCanadaUser);
      // A base of 50,000 kilometres becomes 31,069 miles, so that the reading is compared with a
      // base in its own unit.
      const baseOdometer = isConverted ? round(kilometersToMiles(base)) : base;
      return {
        ...createOdometerState(),
        value: odometer,
        input_value: odometer,
        is_miles: isInMiles ? 1 : 0,
        units: texts.translate(isInMiles ? 'miles' : 'kilometers'),
        abbreviatedUnits: texts.translate(isInMiles ? 'milesAbbr' : 'kmAbbr'),
        baseMiles: base,
        baseOdometer,
        lowMileage: appraisal.lowMileage ?? 0,
        price: appraisal.odometer_adj ?? 0,
        scorecard_fit: fitOf(odometer, baseOdometer),
      };
    });
  }

  /**
   * The describing function leaves this text null; it is made here from the value and the unit,
   * and stays null without a unit.
   */
  protected override fieldsThatFollow({
    value,
    abbreviatedUnits,
  }: OdometerState): Partial<OdometerState> {
    const units = abbreviatedUnits.trim().toLowerCase();
    return {
      commaSeparatedLowercaseUnitsDisplay: units ? `${numberDisplay(value)} ${units}` : null,
    };
  }

  /** The price leaves the mileage out until its amount is there, which `MissingAmounts` asks for. */
  setOdometer(odometer: number, isMiles: unknown): void {
    // The old amount belonged to the old reading, so it is cleared together with `lowMileage`
    // rather than left to price the new one.
    this.save({
      odometer,
      is_miles: isOne(isMiles) ? 1 : 0,
      odometer_adj: null,
      lowMileage: 0,
    });
  }

  setInputValue(value: number | string): void {
    // Touches the state alone. The typed text lasts until the section's description changes, which
    // then puts the record's reading back.
    this.setState({ input_value: value });
  }

  /** Whoever asked for the adjustment saves. */
  odometerAdjustmentReceived(reply: { adjustment: number; desirable?: unknown }): void {
    this.change({
      odometer_adj: reply.adjustment,
      lowMileage: reply.desirable ? 1 : 0,
    });
  }
}

/**
 * With a base of 50,000, readings from 45,000 to 55,000 give 0, both ends included; 44,999 gives 1
 * and 55,001 gives -1.
 */
function fitOf(odometer: number, base: number): 1 | 0 | -1 {
  if (odometer < 0.9 * base) return 1;
  return odometer > 1.1 * base ? -1 : 0;
}
