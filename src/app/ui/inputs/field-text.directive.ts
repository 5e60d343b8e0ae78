import { Directive, effect, input, output, untracked } from '@angular/core';
import type { Translatable } from '@app/core/common/translatable';
import { plainLine, toStringOrNull } from '@app/core/utils/texts';
import type { Objection } from './objections';
import { TypedFieldBase } from './typed-field.base';

/** The text of a field. Of a line, what was meant is told: the field itself shows it once it is left. */
@Directive({
  selector: 'input[fieldText], textarea[fieldText]',
  exportAs: 'fieldText',
  host: {
    '(keydown)': 'press($event)',
    '(keyup)': 'release($event)',
    '(blur)': 'pressed.clear()',
  },
})
export class FieldTextDirective extends TypedFieldBase {
  readonly fieldText = input<string | number | null>();
  /** Why a text can't count here, where the field is the only one to ask. */
  readonly objection = input<Objection | null>();

  /** With every change. */
  readonly typed = output<string>();
  /** Once a changed text counts. */
  readonly settled = output<string>();
  /** Enter and Escape, when they come up again. */
  readonly entered = output<string>();
  readonly escaped = output();

  /** A key pressed elsewhere, such as the Enter that closed a dialog, is none of this field's. */
  protected readonly pressed = new Set<string>();

  constructor() {
    super();
    let before: { value?: unknown; objection?: Objection | null } = {};
    // Another field, such as the country, may have made a right text a wrong one.
    effect(() => {
      const now = { value: this.fieldText(), objection: this.objection() };
      const wasRight = before.value === now.value && before.objection?.(this.text) === null;
      const reason = now.objection?.(this.text);
      if (wasRight && reason) {
        this.outdated = this.counted;
        untracked(() => this.refuse(reason));
      }
      before = now;
    });
  }

  get text(): string {
    const { tagName, type, value } = this.field;
    return tagName === 'INPUT' && type !== 'password' ? plainLine(value) : value;
  }

  /** For forms: of a text that can't count, what counted before. */
  get countable(): string {
    return this.reasonAgainstText() ? this.counted : this.text;
  }

  protected press(event: Event): void {
    const { key, isComposing } = event as KeyboardEvent;
    if (!isComposing) this.pressed.add(key);
  }

  protected release(event: Event): void {
    const { key } = event as KeyboardEvent;
    if (!this.pressed.delete(key)) return;
    if (key === 'Enter') this.entered.emit(this.text);
    if (key === 'Escape') this.escaped.emit();
  }

  protected boundText(): string | null {
    return toStringOrNull(this.fieldText());
  }

  protected override tellTyped(): void {
    this.typed.emit(this.text);
  }

  protected override reasonAgainstText(): Translatable | null {
    return super.reasonAgainstText() ?? this.objection()?.(this.text) ?? null;
  }

  protected tellSettled(): void {
    this.settled.emit(this.text);
  }
}
