/*
 * Shows a checkbox list of options for one vehicle while it is open and its dropdown configuration
 * is set. It keeps neither the open state nor the chosen options: both come in as inputs, and
 * changes go out to the rules store and the vehicle service under the vehicle's guid. What the
 * user ticks therefore shows up once the new value comes back through the inputs.
 */
import { Component, OnInit, inject, input } from '@angular/core';
import type { Choice, ChoiceId } from '@app/core/common/choices';
import { BrontideColor } from '@app/core/common/colors';
import { DropdownComponent } from '@app/ui/dialogs/dropdown.component';
import { PagedDropdownBase } from '@app/ui/dialogs/paged-dropdown.base';
import { MultiSelectCheckboxesComponent } from '@app/ui/forms/inputs/multi-select-checkboxes.component';
import { flag, or } from '@app/ui/input-transforms';
import type { RuleVehicle } from '../model/rule-vehicle';
import { RuleVehicleService } from '../store/rule-vehicle.service';
import { RulesStore } from '../store/rules.store';

/** The options that a vehicle can be asked to have. */
@Component({
  selector: 'rule-vehicle-options-select-dropdown',
  imports: [DropdownComponent, MultiSelectCheckboxesComponent],
  template: `
    @if (isOpen() && initialDropdownConfig(); as config) {
      <dropdown [initialConfig]="config" (onOutsideClick)="close()">
        <multi-select-checkboxes
          hasSelectAll
          maxHeight="280px"
          [noChoicesMessage]="null"
          [choices]="optionChoices()"
          [value]="selectedOptions()"
          [mutuallyExclusiveValuesById]="mutuallyExclusiveValues()"
          [disabled]="disabled()"
          (onChange)="select($event)"
        />
      </dropdown>
    }
  `,
  styles: `
    :host {
      position: relative;
      display: block;
    }
  `,
})
export class RuleVehicleOptionsSelectDropdownComponent extends PagedDropdownBase implements OnInit {
  readonly vehicle = input.required<RuleVehicle>();
  readonly disabled = input(false, { transform: flag });
  readonly selectedOptions = input([], { transform: or<readonly string[]>([]) });
  readonly optionChoices = input([], { transform: or<readonly Choice<string, string>[]>([]) });
  readonly mutuallyExclusiveValues = input({}, { transform: or<Record<string, string[]>>({}) });

  private readonly rulesStore = inject(RulesStore);
  private readonly ruleVehicleService = inject(RuleVehicleService);

  /**
   * Without this call the configuration may stay unset, and the template draws the dropdown only
   * when there is one. It waits for ngOnInit because inputs have no bound values in the
   * constructor.
   */
  ngOnInit(): void {
    this.setDropdownConfig('ruleVehicleOptionsSelect');
  }

  override setDropdownConfig(id: string): void {
    this.initialDropdownConfig.set({
      id,
      placement: this.dropdownPlacement(),
      positionFromTop: '4px',
      positionFromLeft: '0px',
      width: 'min(320px, 100%)',
      padding: '8px 12px',
      backgroundColor: BrontideColor.White,
      hasArrow: false,
      hasCloseButton: false,
    });
  }

  /**
   * The ids become strings, the type of the choice ids and of the stored options: 12 and '15' give
   * '12' and '15'. The whole new list is sent, not just the difference, and the patch names no
   * other field.
   */
  protected select(ids: ChoiceId[]): void {
    const selectedOptions = ids.map(String);
    this.ruleVehicleService.patchVehicleFormValue(this.vehicle().guid, { selectedOptions });
  }

  /**
   * Only the store is told. The dropdown goes away when the parent passes the changed state down
   * again.
   */
  protected close(): void {
    this.rulesStore.setOptionsDropdownOpenStatus(this.vehicle().guid, false);
  }
}
