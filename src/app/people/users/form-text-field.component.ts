import { Component, computed, input, output } from '@angular/core';
import type { AbstractControl } from '@angular/forms';
import { TranslationComponent } from '@app/core/translation/translation.component';
import { followControl } from '@app/ui/forms/base/control-state';
import { FormControlContainerComponent } from '@app/ui/forms/base/form-control-container.component';
import { TextInputComponent } from '@app/ui/forms/inputs/text-input.component';

/** What it needs of the `BaseFormComponent` that it stands in. */
interface TextForm {
  readonly formGroup: AbstractControl | null;
  readonly hasChanges: boolean;
  setField(key: string, value: unknown): void;
  setTouched(control: AbstractControl | null | undefined): void;
  handleCancel(): void;
  logForm(): void;
}

/** One text of a form: its label, its field, and what is wrong with it. */
@Component({
  selector: 'form-text-field',
  imports: [FormControlContainerComponent, TextInputComponent, TranslationComponent],
  template: `
    @let state = controlState();
    <form-control-container [control]="control()" [touchRequiredToShowErrors]="false">
      <translation [t]="label()" (dblclick)="form().logForm()" />
      <text-input
        [placeholder]="placeholder() ?? label()"
        [keyboard]="keyboard()"
        [value]="$any(state.value)"
        [hasError]="!!state.errors"
        [disabled]="state.isDisabled"
        (onKeyup)="form().setField(name(), $event)"
        (onFocus)="form().setTouched(control())"
        (onEnterKeyup)="entered.emit()"
        (onEscapeKeyup)="form().hasChanges || form().handleCancel()"
      />
    </form-control-container>
  `,
  styles: `
    :host {
      display: block;
      min-width: 0;
    }

    translation {
      margin-bottom: var(--space-1);
      font: 12px / 16px var(--font-medium);
    }
  `,
  // Only the inner field carries it.
  host: { '[attr.name]': 'null' },
})
export class FormTextFieldComponent {
  readonly form = input.required<TextForm>();
  readonly name = input.required<string>();
  readonly label = input.required<string>();
  readonly placeholder = input<string>();
  /** Which keys a phone shows: an `inputmode`. */
  readonly keyboard = input<string | null>(null);

  readonly entered = output();

  protected readonly control = computed(() => this.form().formGroup?.get(this.name()));
  protected readonly controlState = followControl(() => this.control());
}
