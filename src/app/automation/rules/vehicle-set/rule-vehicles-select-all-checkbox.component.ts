/*
 * Ticks itself when the store says that all vehicles are selected and hands each change to the
 * vehicle service. Clicks stop here, so that elements around the checkbox don't react to them as
 * well.
 */
import { Component, inject } from '@angular/core';
import { GridCheckboxComponent } from '@app/ui/choices/grid-checkbox.component';
import { RuleVehicleService } from '../store/rule-vehicle.service';
import { RulesStore } from '../store/rules.store';

@Component({
  selector: 'rule-vehicles-select-all-checkbox',
  imports: [GridCheckboxComponent],
  template: `
    <grid-checkbox
      aria-label="rulesEngine.vehicleSet.selectAll"
      [isChecked]="state().areAllSelected"
      [disabled]="state().isLoading"
      (onChange)="ruleVehicleService.selectAllVehicles($event)"
      (click)="$event.stopPropagation()"
    />
  `,
})
export class RuleVehiclesSelectAllCheckboxComponent {
  protected readonly ruleVehicleService = inject(RuleVehicleService);
  /**
   * Only the loading of the vehicles disables it; other loading that the store tracks doesn't.
   */
  protected readonly state = inject(RulesStore).selectSignal((state) => ({
    areAllSelected: state.allVehiclesSelected,
    isLoading: state.isLoadingVehicles,
  }));
}
