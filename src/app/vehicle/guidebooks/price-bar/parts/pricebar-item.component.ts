import { Component, input } from '@angular/core';
import { flag } from '@app/ui/input-transforms';
import { LoadCurrencyComponent } from './load-currency.component';

/** One value of the price bar: caption, amount, and what its slot puts below. */
@Component({
  selector: 'pricebar-item',
  imports: [LoadCurrencyComponent],
  template: `
    @if (isBook()) {
      <ng-content select="pricebar-item-logo-header" />
    } @else {
      <div class="label" [attr.data-qa]="dataQa() || label()">{{ label() }}</div>
    }
    <div class="price" [attr.aria-busy]="isChanging() || null">
      <load-currency [value]="price()" />{{ asterik() ? '*' : '' }}
    </div>
    <div class="hint">
      @if (isBook()) {
        <ng-content select="pricebar-item-trims" />
      } @else {
        <ng-content />
      }
    </div>
  `,
  styleUrl: './pricebar-item.component.scss',
  host: { '[class.is-book]': 'isBook()' },
})
export class PricebarItemComponent {
  readonly label = input<string | null>();
  readonly price = input<number | null | undefined>(null);
  readonly dataQa = input<string | null>();
  readonly asterik = input(false, { transform: flag });
  /** An amount that it takes in is on its way. */
  readonly isChanging = input(false, { transform: flag });
  /** Its caption and its trims are projected. */
  readonly isBook = input(false, { transform: flag });
}
