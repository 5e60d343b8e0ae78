/*
 * Shows one amount as dollars, or a spinner while loading is set or the value is null. An
 * undefined value isn't waited for: once loading is off, the cell stays blank.
 */
import { Component, computed, input } from '@angular/core';
import { dollarDisplay } from '@app/core/utils/numbers';
import { SimpleSpinnerComponent } from '@app/ui/display/simple-spinner.component';
import { flagOr } from '@app/ui/input-transforms';

/** One amount of a book's table, or a spinner while it is made anew. */
@Component({
  selector: 'load-value',
  imports: [SimpleSpinnerComponent],
  template: `
    @if (value() !== null && !loading()) {
      {{ text() }}
    } @else {
      <simple-spinner />
    }
  `,
  styles: `
    simple-spinner {
      display: inline-block;
    }
  `,
})
export class LoadValueComponent {
  readonly value = input<number | string | null | undefined>(null);
  /**
   * True unless bound, so a caller has to turn it off before an amount appears.
   */
  readonly loading = input(true, { transform: flagOr(true) });

  protected readonly text = computed(() => {
    const value = this.value();
    // Text that is no number, such as 'N/A', is shown unchanged, while 8400 and '8400' are both
    // formatted.
    return value === undefined || isNaN(Number(value)) ? value : dollarDisplay(value, 0);
  });
}
