/*
 * Turns either input into a running text. A change of `initialSecondsRemaining` or
 * `expirationDate` makes a new `start` record, and `switchMap` drops the countdown under way for a
 * fresh one.
 */
import { Component, computed, input } from '@angular/core';
import { toObservable, toSignal } from '@angular/core/rxjs-interop';
import { secondsBetween } from '@app/core/utils/dates';
import { countdownFrom } from '@app/core/utils/time-remaining';
import { EMPTY, map, switchMap } from 'rxjs';
import { flag } from '../input-transforms';
import { TimerDisplayComponent } from './timer-display.component';

/** Counts down to a moment, or from a number of seconds. */
@Component({
  selector: 'countdown-timer',
  imports: [TimerDisplayComponent],
  template: `
    <div class="countdown-timer">
      @if (showInsideTimer()) {
        <timer-display classes="active" [mainText]="text()" />
      } @else {
        {{ text() }}
      }
    </div>
  `,
  styles: `
    :host {
      display: block;
    }
  `,
})
export class CountdownTimerComponent {
  readonly initialSecondsRemaining = input<number | null>();
  readonly expirationDate = input<Date | string | null>();
  readonly showInsideTimer = input(false, { transform: flag });

  /** A record, so that each change starts anew, even one that leaves as many seconds as before. */
  private readonly start = computed(() => ({
    seconds: this.initialSecondsRemaining(),
    end: this.expirationDate(),
  }));

  /**
   * The number of seconds wins over the date, even when it is 0. While both inputs are undefined
   * nothing runs, and the text is empty at first; a null in either one starts a countdown, from 0
   * if nothing else is given.
   */
  protected readonly text = toSignal(
    toObservable(this.start).pipe(
      switchMap(({ seconds, end }) =>
        seconds === undefined && end === undefined
          ? EMPTY
          : countdownFrom(seconds ?? secondsUntil(end)),
      ),
      map(({ statusDisplay }) => statusDisplay),
    ),
    { initialValue: '' },
  );
}

/**
 * A moment already past gives 0 and no negative number, and so does a missing one.
 */
function secondsUntil(end: Date | string | null | undefined): number {
  return end ? Math.max(0, secondsBetween(end, new Date(), false)) : 0;
}
