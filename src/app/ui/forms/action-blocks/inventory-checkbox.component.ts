/*
 * Draws the box, with a label if one is given, and turns a click on either into a new value. With
 * a bound control the tick is read from it and written to it; without one the box shows
 * isChecked() and just reports the click, so the parent has to pass the new state back in.
 */
import { Component, computed, input } from '@angular/core';
import { DrawnCheckboxComponent } from '@app/ui/choices/drawn-checkbox.component';
import { OptionLabelComponent } from '@app/ui/inputs/option-label.component';
import type { UiText } from '@app/ui/ui-text';
import { BaseFormControlCheckboxDirective } from '../inputs/checkbox-base';
import { valueAccessorProvider } from '../base/form-utils';

/** The box of a confirmation, bound to its control. */
@Component({
  selector: 'inventory-checkbox',
  imports: [DrawnCheckboxComponent, OptionLabelComponent],
  template: `
    <drawn-checkbox
      [class.missing]="isMissing()"
      [checked]="isTicked()"
      [disabled]="isDisabled"
      [spoken]="label() || ariaLabel()"
      (click)="toggle()"
    />
    @if (label()) {
      <option-label [label]="label()" [disabled]="isDisabled" (onClick)="toggle()" />
    }
  `,
  styles: `
    :host {
      display: flex;
      align-items: center;
    }

    option-label {
      padding-left: 8px;
    }

    .missing {
      border-radius: 4px;
      outline: 1px solid var(--color-red);
      outline-offset: 1px;
    }
  `,
  host: { '[attr.aria-label]': 'null' },
  providers: [valueAccessorProvider(() => InventoryCheckboxComponent)],
})
export class InventoryCheckboxComponent extends BaseFormControlCheckboxDirective {
  readonly ariaLabel = input<UiText>(null, { alias: 'aria-label' });

  protected readonly isTicked = computed(() =>
    this.formControl() ? !!this.controlState().value : this.isChecked(),
  );
  /**
   * Validators.requiredTrue reports an unticked box under the key 'required'. The outline waits
   * for a touch or a submit attempt, so a fresh form doesn't open in red.
   */
  protected readonly isMissing = computed(() => {
    const { errors, isTouched } = this.controlState();
    return !!errors?.['required'] && (isTouched || this.submitAttempted());
  });

  toggle(): void {
    if (this.isDisabled) return;
    const isChecked = !this.isTicked();
    const control = this.formControl();
    // Both marks come before setValue, so whoever listens to the value already sees the control as
    // touched and dirty.
    control?.markAsTouched();
    control?.markAsDirty();
    control?.setValue(isChecked);
    // Emitted with or without a control, after the control holds the new value.
    this.onChange.emit(isChecked);
  }
}
