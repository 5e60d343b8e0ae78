/*
 * Checks each edit before the browser applies it: builds the text the field would then hold and
 * cancels the event if that is no whole number within the bounds.
 */
import { Directive, input } from '@angular/core';

/** Refuses what would take the field's whole number out of a range, typed or pasted. */
@Directive({
  selector: 'input[numberRange]',
  host: { '(beforeinput)': 'handleInput($event)' },
})
export class NumberRangeDirective {
  readonly numberRange = input.required<readonly [low: number, high: number]>();

  protected handleInput(event: InputEvent): void {
    // Edits without data, such as deletions, pass unchecked.
    if (event.data === null) return;
    const { value, selectionStart, selectionEnd } = event.target as HTMLInputElement;
    const start = selectionStart ?? value.length;
    // Typing 5 over the selected 2 of "120" tests "150".
    const text = value.slice(0, start) + event.data + value.slice(selectionEnd ?? start);
    const [low, high] = this.numberRange();
    // A lone minus has to pass, since Number('-') is NaN and no negative could be begun otherwise.
    const isInRange = text === '-' || (Number(text) >= low && Number(text) <= high);
    if (!/^-?\d*$/.test(text) || !isInRange) event.preventDefault();
  }
}
