import { Directive, input, output } from '@angular/core';
import { toStringOrNull } from '@app/core/utils/texts';
import { TypedFieldBase } from './typed-field.base';

/** The text of a field. */
@Directive({
  selector: 'input[fieldText], textarea[fieldText]',
  host: {
    '(keydown)': 'press($event)',
    '(keyup)': 'release($event)',
    '(blur)': 'pressed.clear()',
  },
})
export class FieldTextDirective extends TypedFieldBase {
  readonly fieldText = input<string | number | null>();

  /** With every change. */
  readonly typed = output<string>();
  /** Once a changed text counts. */
  readonly settled = output<string>();
  /** Enter and Escape, when they come up again. */
  readonly entered = output<string>();
  readonly escaped = output();

  /** A key pressed elsewhere, such as the Enter that closed a dialog, is none of this field's. */
  protected readonly pressed = new Set<string>();

  protected press(event: Event): void {
    const { key, isComposing } = event as KeyboardEvent;
    if (!isComposing) this.pressed.add(key);
  }

  protected release(event: Event): void {
    const { key } = event as KeyboardEvent;
    if (!this.pressed.delete(key)) return;
    if (key === 'Enter') this.entered.emit(this.field.value);
    if (key === 'Escape') this.escaped.emit();
  }

  protected boundText(): string | null {
    return toStringOrNull(this.fieldText());
  }

  protected handleInputEvent(): void {
    this.typed.emit(this.field.value);
  }

  protected tellSettled(): void {
    this.settled.emit(this.field.value);
  }
}
