import { Directive, input } from '@angular/core';
import type { ControlValueAccessor, FormControl } from '@angular/forms';
import { BaseCheckboxDirective } from '@app/ui/choices/base-checkbox.directive';
import { followControl } from '../base/control-state';

export { BaseCheckboxDirective };

/**
 * Base of checkboxes that stand in a form and are given their control. The forms library asks them
 * to be value accessors; they read and write the control itself.
 */
@Directive()
export abstract class BaseFormControlCheckboxDirective
  extends BaseCheckboxDirective
  implements ControlValueAccessor
{
  readonly formControl = input<FormControl | null>();

  protected readonly controlState = followControl(() => this.resolveControl());

  get isDisabled(): boolean {
    return this.disabled() || this.controlState().isDisabled;
  }

  writeValue(): void {}
  registerOnChange(): void {}
  registerOnTouched(): void {}
  setDisabledState(): void {}

  protected resolveControl(): FormControl | null {
    return this.formControl() ?? null;
  }
}
