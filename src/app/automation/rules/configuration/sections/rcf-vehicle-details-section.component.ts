/*
 * Draws three questions about a vehicle's equipment and a picker for the excluded colours. Answers
 * and colours are values of the form and leave through setField. The choices of colour, whether
 * loading them failed and whether the picker is open are kept in the rules store and read as
 * signals. After a failure a list state takes the picker's place, and its retry asks the store to
 * fetch the choices again.
 */
import { Component, inject } from '@angular/core';
import { DropdownPlacement } from '@app/ui/dialogs/dropdown-config';
import { ListStateComponent } from '@app/ui/display/list-state.component';
import { ColorSelectDropdownComponent } from '@app/ui/forms/inputs/color-select-dropdown.component';
import { RulesStore } from '../../store/rules.store';
import { RuleFormRowComponent } from '../rows/rule-form-row.component';
import { RuleQuestionRowComponent } from '../rows/rule-question-row.component';
import { RuleFormSectionComponent } from '../rule-form-section.component';
import { BaseRcfSectionComponent } from './base-rcf-section.component';

const TEXTS = 'rulesEngine.configurationForm.vehicleDetails';

/** What a vehicle must have, and the colours that it must not have. */
@Component({
  selector: 'rcf-vehicle-details-section',
  imports: [
    ColorSelectDropdownComponent,
    ListStateComponent,
    RuleFormRowComponent,
    RuleFormSectionComponent,
    RuleQuestionRowComponent,
  ],
  template: `
    @let colors = fg().controls.vehicle_detail_excluded_colors;
    <rule-form-section
      label="rulesEngine.configurationForm.vehicleDetails.label"
      tooltip="rulesEngine.configurationForm.vehicleDetails.sectionTooltip"
      [sectionId]="RuleFormSectionId.VEHICLE_DETAILS"
    >
      <ng-container ngProjectAs="[paddedContent]">
        @for (question of questions; track question.key) {
          <rule-question-row
            [label]="question.label"
            [control]="fg().controls[question.key]"
            (valueChanged)="setField(question.key, $event)"
          />
        }
        <rule-form-row label="rulesEngine.configurationForm.vehicleDetails.excludeColors.label">
          <ng-container ngProjectAs="[rightContent]">
            @if (didColorsFail()) {
              <list-state hasFailed [isEmpty]="false" (retried)="rulesStore.fetchColorChoices()" />
            } @else {
              <color-select-dropdown
                [isOpen]="isColorSelectOpen()"
                [choices]="colorChoices()"
                [selectedColors]="colors.value"
                [disabled]="colors.disabled"
                [dropdownPlacement]="DropdownPlacement.ABOVE"
                (onOpenStatusChanged)="setColorSelectOpenStatus($event)"
                (onSelectedValuesChanged)="
                  setField(RuleFieldKey.VEHICLE_DETAIL_EXCLUDED_COLORS, $event)
                "
              />
            }
          </ng-container>
        </rule-form-row>
      </ng-container>
    </rule-form-section>
  `,
  styles: `
    color-select-dropdown {
      max-width: 240px;
    }
  `,
})
export class RcfVehicleDetailsSectionComponent extends BaseRcfSectionComponent {
  /**
   * Not private, because the template calls fetchColorChoices on it. It has to stand above the
   * selections below: field initialisers run in order, and those use it at once.
   */
  protected readonly rulesStore = inject(RulesStore);

  protected readonly DropdownPlacement = DropdownPlacement;
  /**
   * The picker doesn't own its open state: it reports opening and closing,
   * setColorSelectOpenStatus passes that to the store, and the picker gets it back through this
   * signal.
   */
  protected readonly isColorSelectOpen = this.rulesStore.selectSignal(
    (state) => state.colorSelectOpen,
  );
  protected readonly colorChoices = this.rulesStore.selectSignal((state) => state.colorChoices);
  /**
   * While this is set the picker isn't drawn, so colours excluded earlier stay in the form but
   * can't be changed here until the store clears it.
   */
  protected readonly didColorsFail = this.rulesStore.selectSignal((state) => state.didColorsFail);
  /**
   * Each key is the name of a control as well as the field reported on a change. The const
   * assertion keeps the keys as literal types, so that they can index the typed controls.
   */
  protected readonly questions = [
    { key: 'vehicle_detail_navigation', label: `${TEXTS}.navigation.label` },
    { key: 'vehicle_detail_sunroof', label: `${TEXTS}.sunroof.label` },
    { key: 'vehicle_detail_leather', label: `${TEXTS}.leather.label` },
  ] as const;

  /**
   * Goes to the store and not through setField, since being open is no value of the rule.
   */
  protected setColorSelectOpenStatus(isOpen: boolean): void {
    this.rulesStore.setColorDropdownOpenState(isOpen);
  }
}
