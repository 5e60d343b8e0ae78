import { Directive, ElementRef, inject, input, linkedSignal, output } from '@angular/core';

/** A range whose value counts once it is let go. A finger that scrolls the page from it sets nothing. */
@Directive({
  selector: 'input[type=range][slider]',
  exportAs: 'slider',
  host: {
    '[value]': 'shown()',
    '(input)': 'shown.set(field.valueAsNumber)',
    // The browser moves the knob to the finger before it knows that the page is to be scrolled.
    '(pointercancel)': 'giveUp()',
    '(change)': 'settle()',
    // After the mouse, the keys that scroll the page do so again.
    '(click)': 'field.blur()',
  },
})
export class SliderDirective {
  readonly slider = input.required<number>();
  readonly settled = output<number>();

  /** Follows the knob at once. */
  readonly shown = linkedSignal(() => this.slider());
  protected readonly counted = linkedSignal(() => this.slider());
  protected readonly field = inject<ElementRef<HTMLInputElement>>(ElementRef).nativeElement;

  protected giveUp(): void {
    this.shown.set(this.counted());
    // It may not have been drawn anew since it moved.
    this.field.valueAsNumber = this.counted();
  }

  protected settle(): void {
    if (this.shown() === this.counted()) return;
    this.counted.set(this.shown());
    this.settled.emit(this.shown());
  }
}
