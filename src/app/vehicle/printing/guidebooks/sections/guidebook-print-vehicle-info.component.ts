/*
 * Prints the head of a guidebook page: year, make, model and trim as the book names them, VIN and
 * odometer, and a cover picture if there is one. The bar after the VIN belongs to it and goes when
 * the VIN is missing.
 */
import { Component, input } from '@angular/core';
import { NumberOrNaPipe } from '@app/vehicle/guidebooks/price-bar/parts/number-or-na.pipe';
import type { VehicleToPrint } from '../guidebook-print-layout';
@Component({
  selector: 'guidebook-print-vehicle-info',
  imports: [NumberOrNaPipe],
  template: `
    @if (vehicle(); as vehicle) {
      <div class="row">
        <div>
          <p class="ymm">{{ vehicle.bookYmm }}</p>
          <p>{{ vehicle.bookTrim }}</p>
          <p>
            @if (vehicle.vin) {
              {{ vehicle.vin }} |
            }
            {{ vehicle.odometer | numberOrNa }} {{ vehicle.odometerUnits }}
          </p>
        </div>
        @if (vehicle.coverImageUrl; as address) {
          <img alt="" [src]="address" />
        }
      </div>
    }
  `,
  styleUrl: './print-section.scss',
  styles: `
    .ymm {
      font-size: 24px;
      line-height: 32px;
    }
    img {
      height: 66px;
    }
  `,
})
export class GuidebookPrintVehicleInfoComponent {
  /**
   * While this is undefined the whole section is left out, without any 'na'.
   */
  readonly vehicle = input<VehicleToPrint>();
}
