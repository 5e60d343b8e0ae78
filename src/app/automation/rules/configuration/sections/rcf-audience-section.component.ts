/*
 * Draws the card that asks for the audience target and, when there are choices for it, the
 * audience type. Both selects take their control from the shared form group and hand a new value
 * to setField of the base class, which emits it instead of writing to the control. The message
 * about aggregate models gets no inputs, since it reads the store itself.
 */
import { Component, input } from '@angular/core';
import type { Choice } from '@app/ui/forms/inputs/choice';
import { RuleSelectRowComponent } from '../rows/rule-select-row.component';
import { RuleFormSectionComponent } from '../rule-form-section.component';
import { BaseRcfSectionComponent } from './base-rcf-section.component';
import { RulesAggregateModelsMessagesComponent } from './rules-aggregate-models-messages.component';

/** Whom the rule buys from. */
@Component({
  selector: 'rcf-audience-section',
  imports: [
    RuleFormSectionComponent,
    RuleSelectRowComponent,
    RulesAggregateModelsMessagesComponent,
  ],
  template: `
    <rule-form-section
      alwaysExpanded
      label="rulesEngine.configurationForm.audience.label"
      tooltip="rulesEngine.configurationForm.audience.sectionTooltip"
      [sectionId]="RuleFormSectionId.AUDIENCE"
    >
      <ng-container ngProjectAs="[paddedContent]">
        <rule-select-row
          label="rulesEngine.configurationForm.audience.target.label"
          [control]="fg().controls.audience_target"
          [options]="choiceBank.audienceTarget"
          (valueChanged)="setField(RuleFieldKey.AUDIENCE_TARGET, $event)"
        />
        @if (typeChoices().length) {
          <rule-select-row
            placeholder="common.any"
            label="rulesEngine.configurationForm.audience.type.label"
            [control]="fg().controls.audience_type"
            [options]="typeChoices()"
            (valueChanged)="setField(RuleFieldKey.AUDIENCE_TYPE, $event)"
          />
        }
        <rules-aggregate-models-messages />
      </ng-container>
    </rule-form-section>
  `,
})
export class RcfAudienceSectionComponent extends BaseRcfSectionComponent {
  /**
   * An empty list removes the type row altogether, so no select appears with nothing to pick. The
   * parent has to bind a list even then, as the input is required.
   */
  readonly typeChoices = input.required<readonly Choice[]>();
}
