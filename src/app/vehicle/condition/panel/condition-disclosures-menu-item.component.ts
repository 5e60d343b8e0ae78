/*
 * Shows one category with its picture, name, price and, above zero, the number of its entries. The
 * inputs alone decide the look: the sign of the adjustment picks the colour class, and the warning
 * flag overrides a positive one. It has no output, so choosing a category is left to the host.
 */
import { Component, input } from '@angular/core';
import { FormattedPriceComponent } from '@app/ui/display/formatted-price.component';
import { BrontIconComponent } from '@app/ui/icons/bront-icon.component';
import { flag } from '@app/ui/input-transforms';

/** One category: how many things are wrong, and what they cost. */
@Component({
  selector: 'condition-disclosures-menu-item',
  imports: [BrontIconComponent, FormattedPriceComponent],
  template: `
    @if (count()) {
      <span
        class="count"
        [class.positive]="adjustment() > 0 && !forceWarningStyle()"
        [class.zero]="adjustment() === 0"
        >{{ count() }}</span
      >
    }
    <span
      class="entry"
      [class.has-count]="count() > 0"
      [class.selected]="selected()"
      [class.positive]="adjustment() > 0 && !forceWarningStyle()"
      [class.negative]="adjustment() < 0 || forceWarningStyle()"
      [class.zero]="adjustment() === 0"
    >
      <span
        class="icon-holder"
        [class.has-count]="count() > 0"
        [class.positive]="adjustment() > 0 && !forceWarningStyle()"
        [class.negative]="adjustment() < 0 || forceWarningStyle()"
        [class.zero]="adjustment() === 0"
      >
        <img alt="" width="32" height="32" [src]="image()" />
      </span>
      <span class="text">{{ text() }}</span>
      <formatted-price [price]="adjustment()" [zeroIsBad]="count() > 0" />
    </span>
    @if (selected()) {
      <bront-icon class="marker" name="arrow_drop_up" [fontSizePx]="24" />
    }
  `,
  styleUrl: './condition-disclosures-menu-item.component.scss',
})
export class ConditionDisclosuresMenuItemComponent {
  /**
   * 200 gives the class positive and -200 negative.
   */
  readonly adjustment = input(0);
  /**
   * At 0 the badge isn't drawn. Above 0 the price is told that zero is bad, since something was
   * listed but has no amount.
   */
  readonly count = input(0);
  readonly selected = input(false, { transform: flag });
  /**
   * Turns an entry negative whatever its amount. At an adjustment of 0 it carries both zero and
   * negative, so the stylesheet has to settle which one shows.
   */
  readonly forceWarningStyle = input(false, { transform: flag });
  readonly text = input<string>();
  readonly image = input<string>();
}
