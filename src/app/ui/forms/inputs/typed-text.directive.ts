import { Directive, ElementRef, effect, inject, input, output } from '@angular/core';

/**
 * The text of a field whose parent binds back what it is told. That echo may come when more was
 * typed already, so only a text that the parent made up itself is written into the field.
 */
@Directive({
  selector: 'input[typedText], textarea[typedText]',
  host: {
    '(keydown)': 'isKeyDown = true',
    '(keyup)': 'handleKeyup($event)',
    '(input)': 'handleInput()',
    '(change)': 'reported = field.value',
  },
})
export class TypedTextDirective {
  readonly typedText = input<string | number | null>();

  /** At every key release, and for text that comes without a key: pasted, dictated, filled in. */
  readonly typed = output<string>();
  readonly entered = output<string>();
  readonly escaped = output();

  protected readonly field = inject<ElementRef<HTMLInputElement>>(ElementRef).nativeElement;
  protected reported: string | null = null;
  protected isKeyDown = false;

  constructor() {
    effect(() => {
      const text = String(this.typedText() ?? '');
      if (text === this.reported) return;
      this.reported = null;
      if (this.field.value !== text) this.field.value = text;
    });
  }

  protected handleKeyup(event: Event): void {
    // A key pressed elsewhere, such as the Enter that closed a dialog, is none of this field's.
    if (!this.isKeyDown) return;
    this.isKeyDown = false;
    this.report();
    const { key } = event as KeyboardEvent;
    if (key === 'Enter') this.entered.emit(this.field.value);
    if (key === 'Escape') this.escaped.emit();
  }

  protected handleInput(): void {
    if (!this.isKeyDown) this.report();
  }

  private report(): void {
    this.reported = this.field.value;
    this.typed.emit(this.reported);
  }
}
