/*
 * Shows a small card with year, make and model, trim, VIN and mileage from plain inputs, so it can
 * stand before a full record is there. The lines for trim and mileage are left out when they have
 * nothing to show.
 */
import { Component, computed, inject, input } from '@angular/core';
import { VexaService } from '@app/core/session/vexa/vexa.service';
import { LabelPipe } from '@app/core/translation/label.pipe';
import { milesDisplay } from '@app/core/utils/numbers';
import { joinNonEmpty } from '@app/core/utils/texts';

type Text = string | number | null;

/** The vehicle that the user waits for. */
@Component({
  selector: 'auction-vehicle-data',
  imports: [LabelPipe],
  template: `
    <div class="upper">{{ yearMakeModel() }}</div>
    @if (trim()) {
      <div class="upper">{{ trim() }}</div>
    }
    <div class="upper">{{ 'vin' | label }} {{ vin() }}</div>
    @if (mileageDisplay()) {
      <div>{{ 'odometer' | label }} {{ mileageDisplay() }}</div>
    }
  `,
  styles: `
    :host {
      display: block;
      width: 290px;
      padding: var(--space-4);
      border-radius: 4px;
      background: var(--color-white);
      font-size: 14px;
      line-height: 22px;
    }

    .upper {
      text-transform: uppercase;
    }
  `,
})
export class AuctionVehicleDataComponent {
  readonly year = input<Text>();
  readonly make = input<Text>();
  readonly model = input<Text>();
  readonly trim = input<Text>();
  readonly mileage = input<number | null>();
  readonly vin = input<Text>();

  /**
   * Taken from VexaService once, when the component is created.
   */
  private readonly unit = inject(VexaService).odometerUnits;

  /**
   * Empty parts leave no gap: without a year, the text starts with the make.
   */
  protected readonly yearMakeModel = computed(() =>
    joinNonEmpty([this.year(), this.make(), this.model()], ' '),
  );
  /**
   * The template tests this finished text, not the number, to decide on the odometer line.
   */
  protected readonly mileageDisplay = computed(() => milesDisplay(this.mileage(), this.unit));
}
