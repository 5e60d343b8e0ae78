/*
 * Shows a labelled select for a criterion with three answers: true, false, or null for any. The
 * control supplies value and disabled state, and a new answer is only emitted, so the parent must
 * write it to the control for the select to follow.
 */
import { Component, computed, input, output } from '@angular/core';
import type { AbstractControl } from '@angular/forms';
import { followControl } from '@app/ui/forms/base/control-state';
import type { UiText } from '@app/ui/ui-text';
import { RuleFormRowComponent } from './rule-form-row.component';
import { YesNoAnySelectInputComponent } from './yes-no-any-select-input.component';

/** A question about the vehicle that the rule may leave open. */
@Component({
  selector: 'rule-question-row',
  imports: [RuleFormRowComponent, YesNoAnySelectInputComponent],
  template: `
    <rule-form-row [label]="label()">
      <yes-no-any-select-input
        rightContent
        [aria-label]="label()"
        [booleanValue]="value()"
        [disabled]="state().isDisabled"
        (valueChanged)="valueChanged.emit($event)"
      />
    </rule-form-row>
  `,
})
export class RuleQuestionRowComponent {
  readonly label = input.required<UiText>();
  readonly control = input.required<AbstractControl<boolean | null>>();

  readonly valueChanged = output<boolean | null>();

  /**
   * The function delays reading the required input, which would throw during field initialisation.
   */
  protected readonly state = followControl(() => this.control());
  /**
   * The cast only restores the type; nothing is converted.
   */
  protected readonly value = computed(() => this.state().value as boolean | null);
}
