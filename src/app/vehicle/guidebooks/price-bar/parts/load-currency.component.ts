import { Component, input } from '@angular/core';
import { SimpleSpinnerComponent } from '@app/ui/display/simple-spinner.component';
import { flagOr } from '@app/ui/input-transforms';
import { CurrencyOrNaPipe } from './currency-or-na.pipe';

/** An amount, or a spinner until it is there. */
@Component({
  selector: 'load-currency',
  imports: [CurrencyOrNaPipe, SimpleSpinnerComponent],
  template: `
    @if (value() === null && loading()) {
      <simple-spinner />
    } @else {
      <span>{{ value() | currencyOrNa }}</span>
    }
  `,
  styles: `
    /* Where the amount will stand. */
    simple-spinner {
      display: flex;
      justify-content: flex-end;
    }
  `,
})
export class LoadCurrencyComponent {
  /** Null while it isn't known, undefined when there is none. */
  readonly value = input<number | null | undefined>(null);
  readonly loading = input(true, { transform: flagOr(true) });
}
