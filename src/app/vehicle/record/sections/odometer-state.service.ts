import { Injectable, inject } from '@angular/core';
import { VexaService } from '@app/core/session/vexa/vexa.service';
import { TranslationService } from '@app/core/translation/translation.service';
import { kilometersToMiles, numberDisplay } from '@app/core/utils/numbers';
import { isEqualDeep } from '@app/core/utils/records';
import { combineLatest, distinctUntilChanged, map } from 'rxjs';
import type { Appraisal } from '../model/appraisal';
import { isOne } from '../model/loose';
import type { VehicleValuation } from '../model/vehicle';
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
  lowMileage: 0 | 1;
  price: number;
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
  lowMileage: 0,
  price: 0,
  scorecard_fit: null,
  commaSeparatedLowercaseUnitsDisplay: null,
});

@Injectable({ providedIn: 'root' })
export class OdometerStateService extends SectionStore<OdometerState> {
  private readonly translation = inject(TranslationService);
  private readonly vexaService = inject(VexaService);

  constructor() {
    super(createOdometerState());
  }

  override init(): void {
    if (this.didInit) return;
    // Only its own fields count: another field's change must not take back what is being typed.
    const derived$ = combineLatest([
      this.appraisalStore.appraisal$,
      this.appraisalStore.vehicle$,
    ]).pipe(
      map(([appraisal, vehicle]) => this.derive(appraisal, vehicle)),
      distinctUntilChanged((a, b) => isEqualDeep(a, b)),
    );
    this.takeUntilDestroyed(derived$).subscribe((state) => this.setState(state));
    super.init();
  }

  override setState(partial: Partial<OdometerState>): OdometerState | undefined {
    const { value, abbreviatedUnits } = { ...this.state, ...partial };
    const units = abbreviatedUnits.trim().toLowerCase();
    return super.setState({
      ...partial,
      commaSeparatedLowercaseUnitsDisplay: units ? `${numberDisplay(value)} ${units}` : null,
    });
  }

  resetForAppraisalChange(
    appraisal: Appraisal | null | undefined,
    vehicle: VehicleValuation | null | undefined,
  ): void {
    this.setState(this.derive(appraisal, vehicle));
  }

  /** The price leaves the mileage out until its amount is there, which `MissingAmounts` asks for. */
  setOdometer(odometer: number, isMiles: unknown): void {
    this.appraisalStore.setPartialAppraisal({
      odometer,
      is_miles: isOne(isMiles) ? 1 : 0,
      odometer_adj: null,
      lowMileage: 0,
    });
    this.appraisalStore.saveAppraisalDebounced();
  }

  setInputValue(value: number | string): void {
    this.setState({ input_value: value });
  }

  /** Whoever asked for the adjustment saves. */
  odometerAdjustmentReceived(reply: { adjustment: number; desirable?: unknown }): void {
    this.appraisalStore.setPartialAppraisal({
      odometer_adj: reply.adjustment,
      lowMileage: reply.desirable ? 1 : 0,
    });
  }

  private derive(
    appraisal: Appraisal | null | undefined,
    vehicle: VehicleValuation | null | undefined,
  ): OdometerState {
    if (!appraisal || !vehicle) return createOdometerState();
    const isInMiles = isOne(appraisal.is_miles);
    const odometer = appraisal.odometer ?? 0;
    return {
      ...createOdometerState(),
      value: odometer,
      input_value: odometer,
      is_miles: isInMiles ? 1 : 0,
      units: this.translation.translate(isInMiles ? 'miles' : 'kilometers'),
      abbreviatedUnits: this.translation.translate(isInMiles ? 'milesAbbr' : 'kmAbbr'),
      baseMiles: vehicle.basemiles ?? 0,
      lowMileage: appraisal.lowMileage ?? 0,
      price: appraisal.odometer_adj ?? 0,
      scorecard_fit: fitOf(odometer, this.comparableBase(vehicle, isInMiles)),
    };
  }

  /** Canadian dealers' vehicles have their base in kilometres, whatever the appraisal is in. */
  private comparableBase({ basemiles }: VehicleValuation, isInMiles: boolean): number {
    const base = basemiles ?? 0;
    return isInMiles && this.vexaService.isCanadaUser ? kilometersToMiles(base) : base;
  }
}

function fitOf(odometer: number, base: number): 1 | 0 | -1 {
  if (odometer < 0.9 * base) return 1;
  return odometer > 1.1 * base ? -1 : 0;
}
