import { Component, input, output } from '@angular/core';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import { toNumberOrNull } from '@app/core/utils/numbers';
import { flag, or } from '@app/ui/input-transforms';
import { FieldTextDirective } from '@app/ui/inputs/field-text.directive';
import { TextFieldBase } from './text-field.base';

/** A number; an empty field is null. */
@Component({
  selector: 'number-input',
  imports: [TranslatePipe, FieldTextDirective],
  template: `
    <input
      #field
      type="number"
      [class.error]="hasError()"
      [class.without-arrows]="!clickableArrowsVisible()"
      [style]="fieldStyle()"
      [disabled]="disabled()"
      [maxLength]="maxLength()"
      [placeholder]="placeholder() | translate"
      [attr.aria-label]="(ariaLabel() || placeholder() | translate) || null"
      [attr.aria-invalid]="hasError() || null"
      [fieldText]="value()"
      (typed)="onKeyup.emit(toNumber($event))"
      (entered)="onEnterKeyup.emit(toNumber($event))"
      (escaped)="onEscapeKeyup.emit()"
      (settled)="onChange.emit(toNumber($event))"
      (change)="$event.stopPropagation()"
      (focus)="onFocus.emit()"
      (left)="onBlur.emit()"
    />
  `,
  styles: `
    .without-arrows {
      appearance: textfield;
    }

    .without-arrows::-webkit-inner-spin-button {
      appearance: none;
    }
  `,
  styleUrl: './text-field.scss',
})
export class NumberInputComponent extends TextFieldBase<number | null> {
  readonly value = input<number | string | null>();
  /** The browser doesn't enforce it for numbers. */
  readonly maxLength = input(100, { transform: or(100) });
  readonly clickableArrowsVisible = input(false, { transform: flag });

  readonly onBlur = output();

  protected readonly toNumber = toNumberOrNull;
}
