/*
 * Shows year, make and model above the trim, read a single time from the store when the component
 * is created. Nothing here follows the store afterwards, so another vehicle shows only in a new
 * instance.
 */
import { Component, inject, input } from '@angular/core';
import { flag } from '@app/ui/input-transforms';
import { yearMakeModel } from '@app/vehicle/record/model/vehicle-readers';
import { AppraisalStore } from '@app/vehicle/record/store/appraisal.store';

/** The vehicle of the open appraisal, as it was when this element came up. */
@Component({
  selector: 'sidebar-vehicle-display',
  template: `
    <div class="vehicle">{{ vehicleYearMakeModel }}</div>
    <div class="trim">{{ trim }}</div>
  `,
  styles: `
    :host {
      display: flex;
      flex-direction: column;
      justify-content: center;
      width: 98%;
      padding: 6px 0;
    }

    :host(.bordered) {
      --rule: var(--color-green);

      min-height: 55px;
      padding: 6px 12px;
      border: solid var(--rule);
      border-width: 3px 0;
      border-radius: 4px;
      box-shadow: var(--shadow-box);
    }

    :host(.inactive) {
      --rule: var(--color-gray-chateau);
    }

    .vehicle {
      font: 14px / 20px var(--font-medium);
    }

    .trim {
      font-size: 11px;
      line-height: 16px;
    }
  `,
  host: { '[class.inactive]': 'isInactive()', '[class.bordered]': 'hasBorderAndShadow()' },
})
export class SidebarVehicleDisplayComponent {
  /**
   * Only changes the colour held in `--rule`, which the border alone uses, so it has no visible
   * effect here without `hasBorderAndShadow`. Its style rule has to stand below the bordered one,
   * as both set `--rule` with equal weight.
   */
  readonly isInactive = input(false, { transform: flag });
  readonly hasBorderAndShadow = input(false, { transform: flag });

  /**
   * Must stay above the two fields that read it, because fields are initialised in order.
   */
  private readonly vehicle = inject(AppraisalStore).getState().vehicle;
  protected readonly vehicleYearMakeModel = yearMakeModel(this.vehicle);
  protected readonly trim = this.vehicle?.style ?? '';
}
