import { Component, input, output } from '@angular/core';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import { flag, or } from '@app/ui/input-transforms';
import { NumbersOnlyDirective } from '@app/ui/inputs/numbers-only.directive';
import { FieldTextDirective } from '@app/ui/inputs/field-text.directive';
import type { Objection } from '@app/ui/inputs/objections';
import { TextFieldBase } from './text-field.base';

/** A one-line text. A 0 counts as no text. */
@Component({
  selector: 'text-input',
  imports: [NumbersOnlyDirective, TranslatePipe, FieldTextDirective],
  template: `
    <input
      #field
      #text="fieldText"
      [type]="type()"
      [style]="inputStyle()"
      [disabled]="disabled()"
      [maxLength]="maxLength()"
      [placeholder]="placeholder() | translate"
      [attr.aria-label]="(ariaLabel() || placeholder() | translate) || null"
      [aria-invalid]="hasError()"
      [attr.inputmode]="isNumbersOnly() ? 'numeric' : keyboard()"
      [numbersOnly]="{ isActive: isNumbersOnly(), positiveNumbersOnly: true }"
      [fieldText]="value() === 0 ? '' : value()"
      [objection]="objection()"
      (typed)="onKeyup.emit(text.countable)"
      (entered)="onEnterKeyup.emit($event)"
      (escaped)="onEscapeKeyup.emit()"
      (settled)="onChange.emit($event)"
      (change)="$event.stopPropagation()"
      (focus)="onFocus.emit()"
      (left)="onBlur.emit()"
    />
  `,
  styleUrl: './text-field.scss',
})
export class TextInputComponent extends TextFieldBase<string> {
  readonly value = input<string | number | null>();
  readonly maxLength = input(100, { transform: or(100) });
  readonly type = input('text', { transform: or('text') });
  /** Which keys a phone shows: an `inputmode`. */
  readonly keyboard = input<string | null>(null);
  /** Taken once: a later change has no effect. */
  readonly isNumbersOnly = input(false, { transform: flag });
  /** Accepted for callers that name a format; what is typed stays as it is. */
  readonly inputMask = input<string | null>();

  /** For a text that is saved when the field is left. */
  readonly objection = input<Objection | null>();

  readonly onBlur = output();
}
