/*
 * Shows the mileage of the open appraisal and changes it from three sides: a typed reading, a
 * reset to the base reading and a switch of unit. All three end in setReading(), which hands value
 * and unit to the state service. Typing is kept apart from taking: type() stores the text and
 * notes the appraisal it belongs to, and takeReading() accepts the value if that appraisal is
 * still open. The last conversion is remembered so that switching back restores the former number.
 */
import { Component, computed, inject, input } from '@angular/core';
import { VexaService } from '@app/core/session/vexa/vexa.service';
import { ConnectionStore } from '@app/core/state/connection-store';
import { LabelPipe } from '@app/core/translation/label.pipe';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import {
  kilometersToMiles,
  milesToKilometers,
  numberDisplay,
  round,
} from '@app/core/utils/numbers';
import { TextButtonComponent } from '@app/ui/buttons/text-button.component';
import { BrontIconComponent } from '@app/ui/icons/bront-icon.component';
import { flag } from '@app/ui/input-transforms';
import { OdometerInputComponent } from '@app/ui/inputs/odometer-input.component';
import { MissingAmountComponent } from '@app/vehicle/frame/missing-amount.component';
import { PanelHeaderComponent } from '@app/vehicle/frame/panel-header.component';
import { AutocheckStateService } from '@app/vehicle/history/reports/autocheck-state.service';
import type { Appraisal, Flag } from '@app/vehicle/record/model/appraisal';
import { OdometerStateService } from '@app/vehicle/record/sections/odometer-state.service';
import { AppraisalStore } from '@app/vehicle/record/store/appraisal.store';
import { MissingAmounts } from '@app/vehicle/record/opening/missing-amounts';
import { SightService } from '@app/vehicle/record/store/sight.service';
import { MiKmToggleComponent } from './mi-km-toggle.component';

/**
 * A number together with its unit, 1 for miles and 0 for kilometres, so that a conversion can be
 * kept with both of its ends.
 */
interface Reading {
  value: number;
  isMiles: Flag;
}

/** The mileage of the open appraisal. */
@Component({
  selector: 'odometer-panel',
  imports: [
    BrontIconComponent,
    LabelPipe,
    MiKmToggleComponent,
    MissingAmountComponent,
    OdometerInputComponent,
    PanelHeaderComponent,
    TextButtonComponent,
    TranslatePipe,
  ],
  templateUrl: './odometer-panel.component.html',
  styleUrl: './odometer-panel.component.scss',
})
export class OdometerPanelComponent {
  readonly readOnly = input(false, { transform: flag });

  private readonly appraisalStore = inject(AppraisalStore);
  private readonly odometer = inject(OdometerStateService);
  private readonly vexaService = inject(VexaService);
  private readonly amount = inject(MissingAmounts).odometer;
  protected readonly isAsked = computed(() => this.amount.state() === 'asked');

  protected readonly state = this.odometer.selectSignal((state) => state);
  protected readonly isDealerMode = inject(SightService).ofDealing;
  protected readonly isOnline = inject(ConnectionStore).selectSignal((state) => state.isOnline);
  protected readonly country = this.vexaService.userDealerCountry;
  protected readonly isCanada = this.vexaService.isCanadaUser;

  protected readonly baseOdometer = computed(() => this.state().baseOdometer);
  protected readonly baseText = computed(() => numberDisplay(this.baseOdometer()));

  private readonly autocheck = inject(AutocheckStateService).selectSignal((state) => state);
  /** The highest reading on record, when the vehicle can't have less by now. */
  protected readonly recordedMiles = computed(() => {
    // The record is in miles, so a reading in kilometres is converted before the comparison:
    // 84,300 km count as 52,382 miles. A missing record counts as 0 and can't exceed the reading,
    // and a reading of 0 gives no warning either.
    const recorded = this.autocheck().data?.data?.mileage ?? 0;
    const { value, is_miles } = this.state();
    const miles = is_miles ? value : round(kilometersToMiles(value));
    return miles && recorded > miles ? numberDisplay(recorded) : null;
  });

  /**
   * The appraisal that was open at the last keystroke.
   */
  private typedFor: Appraisal['id'];
  /** Back in the former unit the reading is the one that was typed, not one rounded twice. */
  private converted: { from: Reading; to: Reading } | null = null;

  /**
   * An emptied field is passed on as empty text instead of null. The reading itself stays as it is
   * until takeReading().
   */
  protected type(value: number | null): void {
    this.typedFor = this.appraisalStore.getAppraisal().id;
    this.odometer.setInputValue(value ?? '');
  }

  /** An emptied field gets its reading back by itself. */
  protected takeReading(value: number | null): void {
    // Another appraisal may have been opened since the text was typed, and the value must not end
    // up there.
    if (value === null || !this.appraisalStore.isOpen(this.typedFor)) return;
    // An unchanged number is skipped, so leaving the field doesn't set the reading again and the
    // remembered conversion survives.
    if (value !== this.odometer.getState().value) this.setReading(value);
  }

  /**
   * No unit is passed, so the base reading is taken in the unit that is selected now.
   */
  protected resetBaseMiles(): void {
    this.setReading(this.baseOdometer());
  }

  protected miKmChange(isMiles: Flag | null | undefined): void {
    const { value, is_miles } = this.odometer.getState();
    // The loose comparison catches null and undefined but lets 0 through, which stands for
    // kilometres.
    if (isMiles == null || isMiles === is_miles) return;
    const from: Reading = { value, isMiles: is_miles };
    const to = this.inUnit(from, isMiles);
    this.setReading(to.value, isMiles);
    // This has to follow setReading(), which clears the remembered conversion.
    this.converted = { from, to };
  }

  private inUnit(from: Reading, isMiles: Flag): Reading {
    // The former reading is reused if the number is still the one the conversion gave and the
    // former unit is asked for. After 84,300 km became 52,382 miles, switching back returns
    // 84,300; with 52,000 typed in between, it is calculated anew.
    if (this.converted?.to.value === from.value && this.converted.from.isMiles === isMiles) {
      return this.converted.from;
    }
    const exact = isMiles ? kilometersToMiles(from.value) : milesToKilometers(from.value);
    return { value: round(exact), isMiles };
  }

  /**
   * The default unit is read at each call, so it is the one selected at that moment. A new reading
   * makes the remembered conversion void.
   */
  private setReading(value: number, isMiles: Flag = this.odometer.getState().is_miles): void {
    this.converted = null;
    this.odometer.setOdometer(value, isMiles);
  }
}
