/*
 * Joins the trigger and the dropdown for one vehicle and supplies both with the same data. The
 * chosen options come from the vehicle's form value in the service, the possible ones from the
 * vehicle itself, and the open and locked states from the rules store. Nothing is drawn until the
 * form value has arrived.
 */
import { Component, computed, inject, input } from '@angular/core';
import { toObservable, toSignal } from '@angular/core/rxjs-interop';
import { flagOr } from '@app/ui/input-transforms';
import { switchMap } from 'rxjs';
import type { ExtendedRuleVehicle } from '../model/rule-vehicle';
import { RuleVehicleService } from '../store/rule-vehicle.service';
import { RulesStore } from '../store/rules.store';
import { RuleVehicleOptionsSelectDropdownComponent } from './rule-vehicle-options-select-dropdown.component';
import { RuleVehicleOptionsSelectTriggerComponent } from './rule-vehicle-options-select-trigger.component';
import { calculateMutuallyExclusiveOptions, recalcActiveOptions } from '../model/vehicle-options';

/** The options of one vehicle of the set. */
@Component({
  selector: 'rule-vehicle-options',
  imports: [RuleVehicleOptionsSelectDropdownComponent, RuleVehicleOptionsSelectTriggerComponent],
  template: `
    @if (formValue(); as value) {
      <rule-vehicle-options-select-trigger
        [vehicle]="vehicle()"
        [isOpen]="state().isOpen"
        [disabled]="state().isLocked"
        [totalChoicesCount]="optionChoices().length"
        [selectedChoicesCount]="value.selectedOptions.length"
        [activeOptionsDisplay]="activeOptionsDisplay()"
      />
      @if (hasDropdown()) {
        <rule-vehicle-options-select-dropdown
          [vehicle]="vehicle()"
          [isOpen]="state().isOpen"
          [disabled]="state().isLocked"
          [optionChoices]="optionChoices()"
          [selectedOptions]="value.selectedOptions"
          [mutuallyExclusiveValues]="mutuallyExclusiveValues()"
        />
      }
    }
  `,
  styles: `
    :host {
      display: block;
      min-width: 0;
    }
  `,
  host: { role: 'group', '[attr.aria-label]': 'vehicle()._ext.name' },
})
export class RuleVehicleOptionsComponent {
  readonly vehicle = input.required<ExtendedRuleVehicle>();
  /**
   * Without the dropdown the trigger stays and still writes the open state to the store.
   */
  readonly hasDropdown = input(true, { transform: flagOr(true) });

  private readonly ruleVehicleService = inject(RuleVehicleService);

  /**
   * The computed guid changes only when its text does, so a new object for the same vehicle keeps
   * the subscription. Another guid makes switchMap drop the old form value stream. Until the first
   * value the signal is undefined.
   */
  protected readonly formValue = toSignal(
    toObservable(computed(() => this.vehicle().guid)).pipe(
      switchMap((guid) => this.ruleVehicleService.vehicleFormValue$(guid)),
    ),
  );
  /**
   * A guid without an entry counts as closed. Options are locked while anything is loading and
   * also while vehicles are selected.
   */
  protected readonly state = inject(RulesStore).selectSignal((state) => ({
    isOpen: !!state.expandedOptionsDropdownsByVehicleGuid[this.vehicle().guid],
    isLocked: state.hasSelectedVehicles || state.anyAreLoading,
  }));

  /**
   * Ids become strings so that they can match the selected options, which are strings too: 12
   * turns into '12'. Missing options give an empty list, whose length of 0 makes the trigger say
   * that there are none.
   */
  protected readonly optionChoices = computed(() =>
    (this.vehicle().options ?? []).map(({ id, description }) => ({
      id: String(id),
      label: description,
    })),
  );
  protected readonly mutuallyExclusiveValues = computed(() =>
    calculateMutuallyExclusiveOptions(this.vehicle().options),
  );
  /**
   * Follows both the vehicle and its form value. It may be read before the form value exists,
   * hence the optional access.
   */
  protected readonly activeOptionsDisplay = computed(() =>
    recalcActiveOptions(this.vehicle().options, this.formValue()?.selectedOptions),
  );
}
