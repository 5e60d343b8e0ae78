/*
 * Wraps a native text area and turns the events of the fieldText directive into the outputs shared
 * by the text fields. Typing goes out as onKeyup and a settled text as onChange. The native change
 * event is stopped at the field, so it doesn't bubble to the elements around it.
 */
import { Component, ElementRef, input, output, viewChild } from '@angular/core';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import { flagOr } from '@app/ui/input-transforms';
import { FieldTextDirective } from '@app/ui/inputs/field-text.directive';
import { TextFieldBase } from './text-field.base';

/** A text of several lines. */
@Component({
  selector: 'text-area',
  imports: [TranslatePipe, FieldTextDirective],
  template: `
    <textarea
      #field
      #text="fieldText"
      [class.keeps-colors]="!greyOutWhenDisabled()"
      [style]="inputStyle()"
      [disabled]="disabled()"
      [attr.maxlength]="maxLength()"
      [placeholder]="placeholder() | translate"
      [attr.aria-label]="(ariaLabel() || placeholder() | translate) || null"
      [aria-invalid]="hasError()"
      [fieldText]="value()"
      (typed)="onKeyup.emit(text.countable)"
      (entered)="onEnterKeyup.emit($event)"
      (escaped)="onEscapeKeyup.emit()"
      (settled)="onChange.emit($event)"
      (change)="$event.stopPropagation()"
      (focus)="onFocus.emit()"
      (left)="onBlur.emit(field.value)"
    ></textarea>
  `,
  styles: `
    .keeps-colors:disabled {
      background: var(--color-white);
      color: var(--color-black);
    }
  `,
  styleUrl: './text-field.scss',
})
export class TextAreaComponent extends TextFieldBase<string> {
  readonly value = input<string | number | null>();
  /** Null for no limit. */
  readonly maxLength = input<number | null>(null);
  /**
   * When false, a disabled field keeps its white background and black text.
   */
  readonly greyOutWhenDisabled = input(true, { transform: flagOr(true) });

  /**
   * Carries the text as it stands in the element on leaving.
   */
  readonly onBlur = output<string>();

  private readonly field = viewChild<ElementRef<HTMLTextAreaElement>>('field');

  /** For callers that read or set the caret. */
  get textAreaElement(): HTMLTextAreaElement | null {
    // Null until the view has been drawn, so callers must check before they use the caret.
    return this.field()?.nativeElement ?? null;
  }
}
