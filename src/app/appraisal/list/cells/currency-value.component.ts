import { Component, computed, input } from '@angular/core';
import { dollarDisplay } from '@app/core/utils/numbers';

/** An amount in whole US dollars, whatever the dealer's country. */
@Component({
  selector: 'currency-value',
  template: `{{ text() }}`,
  styles: `
    :host {
      display: block;
      text-align: right;
    }
  `,
})
export class CurrencyValueComponent {
  readonly value = input<number | null | undefined>(0);

  protected readonly text = computed(() => dollarDisplay(this.value(), 0));
}
