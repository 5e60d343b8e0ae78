/*
 * Prints an amount through dollarDisplay and colours it by its sign: red below zero, black above,
 * grey at zero.
 */
import { Component, computed, input } from '@angular/core';
import { BrontideColor } from '@app/core/common/colors';
import { dollarDisplay } from '@app/core/utils/numbers';

/** An amount that condition adds to a vehicle's value or takes from it. */
@Component({
  selector: 'adjustment-value',
  template: `<span [style.color]="color()">{{ text() }}</span>`,
})
export class AdjustmentValueComponent {
  readonly value = input<number | null>();

  protected readonly text = computed(() => dollarDisplay(this.value(), 0));
  /**
   * A missing value counts as 0 here and turns grey, while the text is made from the value as it
   * came.
   */
  protected readonly color = computed(() => {
    const value = this.value() ?? 0;
    if (value < 0) return BrontideColor.Red;
    return value > 0 ? BrontideColor.Black : BrontideColor.GrayChateau;
  });
}
