/*
 * Wraps the general text input for phone numbers, with the telephone keyboard and a placeholder of
 * its own. Values and settings pass down unchanged, and events are emitted again.
 */
import { Component, input } from '@angular/core';
import { or } from '@app/ui/input-transforms';
import type { UiText } from '@app/ui/ui-text';
import { TextFieldBase } from './text-field.base';
import { TextInputComponent } from './text-input.component';

/**
 * Component outputs don't bubble, so each has to be bound in the template. An output added to the
 * base class stays silent here until that is done.
 */
@Component({
  selector: 'phone-input',
  imports: [TextInputComponent],
  template: `
    <text-input
      keyboard="tel"
      data-qa="phone-input"
      [placeholder]="placeholder()"
      [aria-label]="ariaLabel()"
      [value]="value()"
      [maxLength]="maxLength()"
      [inputMask]="inputMask()"
      [hasError]="hasError()"
      [disabled]="disabled()"
      [inputStyle]="inputStyle()"
      (onChange)="onChange.emit($event)"
      (onFocus)="onFocus.emit()"
      (onKeyup)="onKeyup.emit($event)"
      (onEnterKeyup)="onEnterKeyup.emit($event)"
      (onEscapeKeyup)="onEscapeKeyup.emit()"
    />
  `,
  styles: `
    :host {
      display: block;
      min-width: 0;
    }
  `,
})
export class PhoneInputComponent extends TextFieldBase<string> {
  override readonly placeholder = input('common.mobile', {
    transform: or<UiText>('common.mobile'),
  });
  /**
   * Passed on unconverted, though `onChange` reports text.
   */
  readonly value = input<string | number | null>();
  /** Longer than any number: one that was cut would pass for a right one. */
  readonly maxLength = input(40, { transform: or(40) });
  readonly inputMask = input<string | null>();
}
