/*
 * Draws a transmission select and three multi-select lists, and settles each list's selection
 * before it is reported. The lists come from one table, whose key picks the control, names the
 * field and tells setField which values need that treatment. A change of a list goes through the
 * override here, is compared with the control's present value and then reaches the emitting method
 * of the base class.
 */
import { Component } from '@angular/core';
import { MultiSelectInputComponent } from '@app/ui/forms/inputs/multi-select-input.component';
import { RuleChoiceBank } from '../../model/choices';
import { RULE_ANY_VALUE } from '../../model/codes';
import { RuleFormRowComponent } from '../rows/rule-form-row.component';
import { RuleSelectRowComponent } from '../rows/rule-select-row.component';
import { RuleFormSectionComponent } from '../rule-form-section.component';
import { BaseRcfSectionComponent, RuleFieldChange } from './base-rcf-section.component';

const TEXTS = 'rulesEngine.configurationForm.mechanical';

const LISTS = [
  {
    key: 'mechanical_drivetrain',
    label: `${TEXTS}.drivetrain.label`,
    choices: RuleChoiceBank.drivetrain,
  },
  {
    key: 'mechanical_engine_cylinders',
    label: `${TEXTS}.engineCylinders.label`,
    choices: RuleChoiceBank.cylinders,
  },
  {
    key: 'mechanical_fuel_type',
    label: `${TEXTS}.fuelType.label`,
    choices: RuleChoiceBank.fuelType,
  },
] as const;
type ListKey = (typeof LISTS)[number]['key'];

/** Transmission and engine. */
@Component({
  selector: 'rcf-mechanical-section',
  imports: [
    MultiSelectInputComponent,
    RuleFormRowComponent,
    RuleFormSectionComponent,
    RuleSelectRowComponent,
  ],
  template: `
    <rule-form-section
      label="rulesEngine.configurationForm.mechanical.label"
      tooltip="rulesEngine.configurationForm.mechanical.sectionTooltip"
      [sectionId]="RuleFormSectionId.MECHANICAL"
    >
      <ng-container ngProjectAs="[paddedContent]">
        <rule-select-row
          label="rulesEngine.configurationForm.mechanical.transmission.label"
          [control]="fg().controls.mechanical_transmission"
          [options]="choiceBank.transmission"
          (valueChanged)="setField(RuleFieldKey.MECHANICAL_TRANSMISSION, $event)"
        />
        @for (list of lists; track list.key) {
          @let control = fg().controls[list.key];
          <rule-form-row [label]="list.label">
            <multi-select-input
              rightContent
              class="list"
              [aria-label]="list.label"
              [choices]="list.choices"
              [value]="control.value"
              [disabled]="control.disabled"
              (onChange)="setField(list.key, $event)"
            />
          </rule-form-row>
        }
      </ng-container>
    </rule-form-section>
  `,
  styles: `
    .list {
      max-width: 240px;
    }
  `,
})
export class RcfMechanicalSectionComponent extends BaseRcfSectionComponent {
  protected readonly lists = LISTS;

  /**
   * A key outside LISTS, such as the transmission's, passes its value on unchanged. For a key of
   * LISTS the value has to be an array of strings, which the casts take for granted.
   */
  override setField(key: RuleFieldChange['key'], value: unknown): void {
    const isList = this.lists.some((list) => list.key === key);
    super.setField(
      key,
      isList
        ? this.modifyNextValueForMultiSelectContainingAny(key as ListKey, value as string[])
        : value,
    );
  }

  /** "Any" and particular values exclude each other: what was chosen last holds. */
  private modifyNextValueForMultiSelectContainingAny(key: ListKey, next: string[]): string[] {
    // The control still holds the selection from before this change, because setField only emits.
    // That is how an "any" just added is told from one that was there already; a control without a
    // value counts as not having had it.
    const hadAny = this.fg().controls[key].value?.includes(RULE_ANY_VALUE);
    const others = next.filter((id) => id && id !== RULE_ANY_VALUE);
    const hasAny = next.includes(RULE_ANY_VALUE);
    // With A for RULE_ANY_VALUE: [A] changed to [A, x] gives [x], since A is the older choice; [x]
    // changed to [x, A] gives [A]; an emptied selection gives [A] too, so a list is never reported
    // empty.
    return others.length && (hadAny || !hasAny) ? others : [RULE_ANY_VALUE];
  }
}
