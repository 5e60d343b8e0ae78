/*
 * Turns a number of seconds into a running countdown and shows it as a single unit, highlighted
 * when little is left. Each step of the countdown replaces `field`, from which both the text and
 * the host class are derived.
 */
import { Component, OnInit, input, signal } from '@angular/core';
import { BaseComponent } from '@app/core/base/base-component';
import { toNumberOrNull } from '@app/core/utils/numbers';
import { SingleField, TimeRemaining, countdownFrom } from '@app/core/utils/time-remaining';

const FEW_HOURS = 2;

/** The time left in its largest unit, marked when there is little. */
@Component({
  selector: 'expiration-value',
  template: `{{ field().display }}`,
  styles: `
    :host(.highlight) {
      color: var(--color-red);
      font-family: var(--font-medium);
    }
  `,
  host: { '[class.highlight]': 'isShort(field())' },
})
export class ExpirationValueComponent extends BaseComponent implements OnInit {
  readonly initialSecondsRemaining = input<number | null>();

  protected readonly field = signal(TimeRemaining.getSingleField(new TimeRemaining()));

  ngOnInit(): void {
    // The input is read once, so a later change doesn't restart the countdown. Null or undefined
    // counts as 0.
    const seconds = toNumberOrNull(this.initialSecondsRemaining()) ?? 0;
    this.takeUntilDestroyed(countdownFrom(seconds)).subscribe(({ timeRemaining }) =>
      this.field.set(TimeRemaining.getSingleField(timeRemaining)),
    );
  }

  protected isShort({ identifier, value }: SingleField): boolean {
    // Days are never short, hours are up to and including 2, and smaller units always are: 7200
    // seconds is 2h and marked, 10800 is 3h and not.
    return identifier !== 'd' && (identifier !== 'h' || value <= FEW_HOURS);
  }
}
