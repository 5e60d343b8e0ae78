/*
 * Shows a priced item as a checkbox made of label, price and optional picture. A click, Enter or
 * Space leads to toggle, which emits the wanted state unless the chip is locked. The chip never
 * changes its own checked input, so it looks the same until the host passes the new value in.
 * Colour and price depend on that input too.
 */
import { Component, OnInit, input, output } from '@angular/core';
import { TranslationComponent } from '@app/core/translation/translation.component';
import { FormattedPriceComponent } from '@app/ui/display/formatted-price.component';
import { BrontIconComponent } from '@app/ui/icons/bront-icon.component';
import { flag, flagOr } from '@app/ui/input-transforms';

/** A chip that switches one priced item. It only reports the click: its host decides and binds back. */
@Component({
  selector: 'adjustment-item',
  imports: [BrontIconComponent, FormattedPriceComponent, TranslationComponent],
  template: `
    @if (icon()) {
      <img alt="" [src]="icon()" />
    }
    <span class="label" [class.disabled]="readOnly()" [attr.data-qa]="label()">
      <translation [t]="label()" />
    </span>
    @if (checked() && showValue()) {
      <formatted-price [price]="value()" [zeroIsBad]="zeroIsBad()" />
    }
    @if (obd()) {
      <bront-icon class="found-by-scan" name="error" [fontSizePx]="16" />
    }
  `,
  styleUrl: './adjustment-item.component.scss',
  host: {
    role: 'checkbox',
    '[attr.tabindex]': 'isLocked() ? null : 0',
    '[attr.aria-checked]': 'checked()',
    '[attr.aria-disabled]': 'isLocked() || null',
    '[attr.data-qa]': 'dataQa',
    '[class.positive]': 'checked() && (value() ?? 0) > 0',
    '[class.zero]': 'checked() && value() === 0',
    '[class.negative]': 'checked() && (value() ?? 0) < 0',
    '[class.zero-bad]': 'zeroIsBad()',
    '[class.disabled]': 'readOnly()',
    '[class.has-icon]': 'hasIcon',
    '[class.priced]': 'showValue()',
    '(click)': 'toggle()',
    '(keydown.enter)': 'toggle($event)',
    '(keydown.space)': 'toggle($event)',
  },
})
export class AdjustmentItemComponent implements OnInit {
  readonly checked = input(false, { transform: flag });
  readonly label = input<string | number | null>();
  readonly showValue = input(true, { transform: flagOr(true) });
  /**
   * Colours the chip once it is checked. Null or undefined counts as 0 for the signs but not for
   * the class zero, so such a chip gets none of the three.
   */
  readonly value = input<number | null>();
  /**
   * Passed on to the price and set as a class, whether or not the chip is checked.
   */
  readonly zeroIsBad = input(false, { transform: flag });
  readonly readOnly = input(false, { transform: flag });
  /** Address of a picture: with one the chip is a tile. */
  readonly icon = input<string | null>();
  /** Found by a scan of the vehicle, so nobody takes it back by hand. */
  readonly obd = input(false, { transform: flag });

  /**
   * Carries the state that is asked for, not the present one: a checked chip emits false.
   */
  readonly onChange = output<{ checked: boolean }>();

  protected hasIcon = false;
  protected dataQa: string | number | null = null;

  /**
   * Both values are taken once, after the first inputs have arrived. A label or icon that changes
   * later updates the text and the picture, but not data-qa or the tile class.
   */
  ngOnInit(): void {
    this.hasIcon = !!this.icon();
    this.dataQa = this.label() ?? null;
  }

  /**
   * Either reason takes the chip out of the tab order and stops the event. The look of a disabled
   * chip comes from readOnly alone.
   */
  protected isLocked(): boolean {
    return this.readOnly() || this.obd();
  }

  protected toggle(event?: Event): void {
    // The keys pass their event so that Space doesn't scroll the page, which holds for a locked
    // chip as well. A click passes none.
    event?.preventDefault();
    if (!this.isLocked()) this.onChange.emit({ checked: !this.checked() });
  }
}
