import { Component, input } from '@angular/core';
import { flag } from '@app/ui/input-transforms';
import { FormattedPriceComponent } from '@app/ui/display/formatted-price.component';
import { SimpleSpinnerComponent } from '@app/ui/display/simple-spinner.component';

/** The heading of a panel with what the panel adds to the price or takes from it. */
@Component({
  selector: 'panel-header',
  imports: [FormattedPriceComponent, SimpleSpinnerComponent],
  template: `
    <h3>{{ title() }}</h3>
    @if (!noPrice()) {
      @if (price() === null) {
        <simple-spinner />
      } @else {
        <formatted-price [price]="price()" />
      }
    }
  `,
  styles: `
    :host {
      display: flex;
      gap: var(--space-2);
      align-items: center;
      min-height: 20px;
      font-size: 13px;
    }

    :host-context(.consumer) {
      font-size: 16px;
    }

    h3 {
      font-family: var(--font-medium);
    }
  `,
})
export class PanelHeaderComponent {
  readonly title = input<string | null>();
  /** Null until the total is known. */
  readonly price = input<number | null>(null);
  readonly noPrice = input(false, { transform: flag });
}
