/*
 * Shows one of two buttons, never both: with vehicles selected the remove button, otherwise the
 * add button. Both the choice and the disabled state come from the rules store, so the component
 * has no state to keep in step. Loading disables the current button but doesn't swap it.
 */
import { Component, inject } from '@angular/core';
import { RulesStore } from '../store/rules.store';
import { RuleAddVehicleButtonComponent } from './rule-add-vehicle-button.component';
import { RuleRemoveVehiclesButtonComponent } from './rule-remove-vehicles-button.component';

@Component({
  selector: 'rule-vehicle-set-add-remove-buttons',
  imports: [RuleAddVehicleButtonComponent, RuleRemoveVehiclesButtonComponent],
  template: `
    @if (state().hasSelected) {
      <rule-remove-vehicles-button [disabled]="state().isLoading" />
    } @else {
      <rule-add-vehicle-button [disabled]="state().isLoading" />
    }
  `,
  styles: `
    :host {
      display: flex;
    }

    @media (max-width: 767px) {
      :host {
        justify-content: flex-end;
      }
    }
  `,
})
export class RuleVehicleSetAddRemoveButtonsComponent {
  protected readonly state = inject(RulesStore).selectSignal((state) => ({
    hasSelected: state.hasSelectedVehicles,
    isLoading: state.anyAreLoading,
  }));
}
