/*
 * Draws one row for each entry of a list of questions that shrinks when the rule targets
 * consumers. A row's key picks the control that the row shows and also names the field that
 * setField reports. Questions left out are merely not drawn: nothing here clears their values.
 */
import { Component, computed, input } from '@angular/core';
import { flag } from '@app/ui/input-transforms';
import { RuleFormSectionComponent } from '../rule-form-section.component';
import { RuleQuestionRowComponent } from '../rows/rule-question-row.component';
import { BaseRcfSectionComponent } from './base-rcf-section.component';

const TEXTS = 'rulesEngine.configurationForm.condition';

/** What a vehicle may have been through. */
@Component({
  selector: 'rcf-condition-section',
  imports: [RuleFormSectionComponent, RuleQuestionRowComponent],
  template: `
    <rule-form-section
      label="rulesEngine.configurationForm.condition.label"
      tooltip="rulesEngine.configurationForm.condition.sectionTooltip"
      [sectionId]="RuleFormSectionId.CONDITION"
      [highlightedFieldWarningVisible]="ignoredFieldWarningsVisible"
    >
      <ng-container ngProjectAs="[paddedContent]">
        @for (question of questions(); track question.key) {
          <rule-question-row
            [label]="question.label"
            [control]="fg().controls[question.key]"
            (valueChanged)="setField(question.key, $event)"
          />
        }
      </ng-container>
    </rule-form-section>
  `,
})
export class RcfConditionSectionComponent extends BaseRcfSectionComponent {
  /**
   * Decides between one row and four; unbound, it is false and gives all four.
   */
  readonly isConsumerAudienceTarget = input(false, { transform: flag });

  /** Of consumers' vehicles only the accidents are known. */
  protected readonly questions = computed(() =>
    this.isConsumerAudienceTarget() ? QUESTIONS.slice(0, 1) : QUESTIONS,
  );
}

/**
 * The accidents have to stay first, because slice(0, 1) keeps just that entry for consumers. The
 * list may stand below the class since the computed reads it only when the template asks, after
 * the module has been evaluated.
 */
const QUESTIONS = [
  { key: 'condition_accidents', label: `${TEXTS}.accidents.label` },
  { key: 'condition_prior_rental', label: `${TEXTS}.priorRental.label` },
  { key: 'condition_prior_canadian', label: `${TEXTS}.priorCanadian.label` },
  { key: 'vehicle_certified_only', label: `${TEXTS}.certifiedVehiclesOnly.label` },
] as const;
