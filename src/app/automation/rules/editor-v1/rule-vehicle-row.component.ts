/*
 * Draws one vehicle of a rule as a checkbox beside its name, style and options. The parent
 * supplies the vehicle and whether it is ticked, and a change of the checkbox goes to
 * RuleVehicleService under the vehicle's guid instead of back to the parent. Clicks on the
 * checkbox stop there, so ancestors of the row don't take them for clicks on the row.
 */
import { Component, inject, input } from '@angular/core';
import { GridCheckboxComponent } from '@app/ui/choices/grid-checkbox.component';
import { flag } from '@app/ui/input-transforms';
import type { ExtendedRuleVehicle } from '../model/rule-vehicle';
import { RuleVehicleService } from '../store/rule-vehicle.service';
import { RulesStore } from '../store/rules.store';
import { RuleVehicleOptionsComponent } from '../vehicle-set/rule-vehicle-options.component';

/** While the whole set is open in a dialog, only the dialog's rows open their options. */
@Component({
  selector: 'rule-vehicle-row',
  imports: [GridCheckboxComponent, RuleVehicleOptionsComponent],
  template: `
    <grid-checkbox
      [aria-label]="vehicle()._ext.name"
      [isChecked]="isChecked()"
      [disabled]="disabled()"
      (onChange)="ruleVehicleService.setVehicleSelectedState(vehicle().guid, $event)"
      (click)="$event.stopPropagation()"
    />
    <div class="vehicle">
      <span class="name">{{ vehicle()._ext.yearMakeModel }}</span>
      <span>{{ vehicle().style }}</span>
      <rule-vehicle-options [vehicle]="vehicle()" [hasDropdown]="!isPopoutOpen()" />
    </div>
  `,
  styles: `
    :host {
      display: flex;
      gap: var(--space-3);
      padding: var(--space-2) var(--rule-row-indent, var(--space-4));
      border-bottom: 1px solid var(--color-athens-gray);
      font-size: var(--text-normal);
      line-height: 18px;
    }

    grid-checkbox {
      align-self: flex-start;
    }

    @media (pointer: coarse) {
      :host {
        padding-block: 12px;
      }
    }

    .vehicle {
      display: grid;
      flex: 1;
      min-width: 0;
    }

    .name {
      font-family: var(--font-medium);
    }
  `,
})
export class RuleVehicleRowComponent {
  /**
   * Required because the template reads _ext, guid and style without a guard.
   */
  readonly vehicle = input.required<ExtendedRuleVehicle>();
  /**
   * The row keeps no selection itself; rule-vehicle-set binds the store's selectedVehicles entry
   * for this guid.
   */
  readonly isChecked = input(false, { transform: flag });
  readonly disabled = input(false, { transform: flag });

  protected readonly ruleVehicleService = inject(RuleVehicleService);
  /**
   * The template negates this, so an open dialog turns hasDropdown off for these rows.
   */
  protected readonly isPopoutOpen = inject(RulesStore).selectSignal(
    (state) => state.vehicleSetPopoutOpen,
  );
}
