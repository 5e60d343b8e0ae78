/*
 * Draws a count with an arrow and a signed, coloured percentage, followed by a caption. The sign
 * of the change decides all of it: 5 gets an upward arrow, the positive class and a plus, -5 a
 * downward arrow and the negative class, and 0 neither arrow nor colour. It keeps no state and
 * only renders its inputs.
 */
import { Component, input } from '@angular/core';
import { withPercentSign } from '@app/core/utils/numbers';
import { NumberDisplayPipe } from '@app/ui/display/number-display.pipe';
import { or } from '@app/ui/input-transforms';
import { BrontIconComponent } from '@app/ui/icons/bront-icon.component';

/** A count and how it changed. */
@Component({
  selector: 'stats-change',
  imports: [BrontIconComponent, NumberDisplayPipe],
  template: `
    <div class="count">
      {{ count() | numberDisplay }}
      @if (change() > 0) {
        <bront-icon class="positive" name="arrow_upward" [fontSizePx]="18" />
      } @else if (change() < 0) {
        <bront-icon class="negative" name="arrow_downward" [fontSizePx]="18" />
      }
    </div>
    <div>
      <span [class.positive]="change() > 0" [class.negative]="change() < 0">
        {{ change() > 0 ? '+' : '' }}{{ percent(change()) }}
      </span>
      {{ caption() }}
    </div>
  `,
  styles: `
    :host {
      flex: none;
      color: var(--color-dark-grey);
      text-align: end;
    }

    .count {
      display: flex;
      align-items: center;
      justify-content: flex-end;
      color: var(--color-black);
      font: 22px / 28px var(--font-bold);
    }

    .positive {
      color: var(--color-green);
    }

    .negative {
      color: var(--color-red);
    }
  `,
})
export class StatsChangeComponent {
  readonly count = input<number>();
  /** In percent, ready to show. */
  readonly change = input(0, { transform: or(0) });
  /**
   * Names the period the change is measured against, such as the previous thirty days.
   */
  readonly caption = input('');

  /**
   * Templates reach only members of their class, so the imported function is held here.
   */
  protected readonly percent = withPercentSign;
}
