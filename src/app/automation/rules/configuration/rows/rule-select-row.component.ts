/*
 * Shows a labelled dropdown for one form control and reports what is picked. The control is only
 * read here: its value, errors and disabled state reach the select through followControl, while a
 * pick leaves through valueChanged. The row writes nothing to the control itself, so a parent has
 * to store the emitted value before the select can show it.
 */
import { Component, computed, input, output } from '@angular/core';
import type { AbstractControl } from '@angular/forms';
import type { ChoiceId } from '@app/core/common/choices';
import { followControl } from '@app/ui/forms/base/control-state';
import { FormControlContainerComponent } from '@app/ui/forms/base/form-control-container.component';
import type { Choice } from '@app/ui/forms/inputs/choice';
import { SelectInputComponent } from '@app/ui/forms/inputs/select-input.component';
import type { UiText } from '@app/ui/ui-text';
import { RuleFormRowComponent } from './rule-form-row.component';

/** One choice of a list. What stands inside the element follows beside the list. */
@Component({
  selector: 'rule-select-row',
  imports: [FormControlContainerComponent, RuleFormRowComponent, SelectInputComponent],
  template: `
    <rule-form-row [label]="label()">
      <div rightContent class="fields">
        <form-control-container [control]="control()" [touchRequiredToShowErrors]="false">
          <select-input
            [aria-label]="label()"
            [options]="options()"
            [defaultOption]="leadingChoice()"
            [value]="value()"
            [disabled]="state().isDisabled"
            [hasError]="!!state().errors"
            (onChange)="valueChanged.emit($event)"
          />
        </form-control-container>
        <ng-content />
      </div>
    </rule-form-row>
  `,
  styles: `
    .fields {
      display: flex;
      flex-wrap: wrap;
      gap: var(--space-1) var(--space-2);
      align-items: flex-start;
    }

    form-control-container {
      flex: 1 1 84px;
      max-width: 240px;
    }
  `,
})
export class RuleSelectRowComponent {
  readonly label = input.required<UiText>();
  readonly control = input.required<AbstractControl>();
  readonly options = input.required<readonly Choice[]>();
  /** Shown while nothing is chosen. */
  readonly placeholder = input<string>();

  readonly valueChanged = output<string | null>();

  /**
   * The entry with id null stands for "nothing chosen": a placeholder of 'Any' gives { id: null,
   * label: 'Any' }. Without a placeholder there is no such entry.
   */
  protected readonly leadingChoice = computed<Choice | null>(() => {
    const label = this.placeholder();
    return label ? { id: null, label } : null;
  });
  /**
   * Passed as a function because a required input can't be read yet while the fields are being set
   * up.
   */
  protected readonly state = followControl(() => this.control());
  protected readonly value = computed(() => this.state().value as ChoiceId | null);
}
