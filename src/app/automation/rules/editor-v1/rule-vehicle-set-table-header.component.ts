/*
 * Shows the select-all checkbox, the column label and the pop-out icon above the vehicles, and
 * opens the whole set in a dialog. While that dialog is open a flag in the store says so, and the
 * vehicle rows read it to give up their own dropdowns. Without vehicles the host has no elements,
 * and the :host:empty style removes its padding as well.
 */
import { Component, inject } from '@angular/core';
import { BrontideColor } from '@app/core/common/colors';
import { TranslationComponent } from '@app/core/translation/translation.component';
import { BrontIconComponent } from '@app/ui/icons/bront-icon.component';
import { RulesModalService } from '../editor/rules-modal.service';
import { RulesStore } from '../store/rules.store';
import { RuleVehiclesSelectAllCheckboxComponent } from '../vehicle-set/rule-vehicles-select-all-checkbox.component';

@Component({
  selector: 'rule-vehicle-set-table-header',
  imports: [BrontIconComponent, RuleVehiclesSelectAllCheckboxComponent, TranslationComponent],
  template: `
    @if (hasVehicles()) {
      <rule-vehicles-select-all-checkbox />
      <translation class="label" t="rulesEngine.vehicleSet.columns.vehicle" />
      <bront-icon
        class="pop-out"
        name="open_in_new"
        label="rulesEngine.vehicleSet.popOut"
        isClickable
        [fontSizePx]="22"
        [color]="BrontideColor.Black"
        (onClick)="viewVehicleSetPopOutModal()"
      />
    }
  `,
  styles: `
    :host {
      display: flex;
      gap: var(--space-3);
      align-items: center;
      padding: var(--space-2) 0;
      font: var(--text-normal) / 18px var(--font-medium);
    }

    :host:empty {
      display: none;
    }

    .label {
      flex: 1;
    }

    @media (max-width: 767px) {
      .pop-out {
        display: none;
      }
    }
  `,
})
export class RuleVehicleSetTableHeaderComponent {
  private readonly rulesStore = inject(RulesStore);
  private readonly rulesModalService = inject(RulesModalService);

  /**
   * Templates reach only class members, so the imported colors are exposed here.
   */
  protected readonly BrontideColor = BrontideColor;
  protected readonly hasVehicles = this.rulesStore.selectSignal(
    (state) => state.vehicles.length > 0,
  );

  /**
   * The flag is raised before the dialog opens and lowered when the returned stream emits. That
   * emission has to mark the closing, or the rows would get their dropdowns back at the wrong
   * time.
   */
  protected viewVehicleSetPopOutModal(): void {
    this.rulesStore.setPartialState({ vehicleSetPopoutOpen: true });
    this.rulesModalService
      .openRuleVehicleSetModal()
      .subscribe(() => this.rulesStore.setPartialState({ vehicleSetPopoutOpen: false }));
  }
}
