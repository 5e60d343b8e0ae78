import { DestroyRef, Directive, inject, input } from '@angular/core';

/** Answers false when there is nothing more to do. */
export type RepeatableAction = () => unknown;

const PERIOD = 1000;
const MAX_REPETITIONS = 10;

/** Runs an action at once and then each second while the button is held. */
@Directive({
  selector: '[clickAndHold]',
  host: {
    '(pointerdown)': 'press()',
    '(click)': 'stop()',
    '(document:pointerup)': 'stop()',
    '(document:pointercancel)': 'stop()',
  },
})
export class ClickAndHoldDirective {
  readonly clickAndHold = input<RepeatableAction | null>();

  private timer?: ReturnType<typeof setInterval>;

  constructor() {
    inject(DestroyRef).onDestroy(() => this.stop());
  }

  protected press(): void {
    if (this.run() === false || this.timer) return;
    let repetitions = 0;
    this.timer = setInterval(() => {
      repetitions++;
      if (this.run() === false || repetitions === MAX_REPETITIONS) this.stop();
    }, PERIOD);
  }

  protected stop(): void {
    clearInterval(this.timer);
    this.timer = undefined;
  }

  private run(): unknown {
    return this.clickAndHold()?.() ?? false;
  }
}
