/*
 * Shows the market's colors in a color select; the base supplies the choices and passes changes
 * on.
 */
import { Component, computed } from '@angular/core';
import { ColorSelectComponent } from '@app/ui/forms/inputs/color-select.component';
import { MarketChoicesFilterBase } from './market-choices-filter.base';

@Component({
  selector: 'local-market-color-filter',
  imports: [ColorSelectComponent],
  template: `
    <color-select
      [value]="colors()"
      [choices]="choices()"
      [disabled]="disabled()"
      (onChange)="emitChange($event)"
    />
  `,
})
export class LocalMarketColorFilterComponent extends MarketChoicesFilterBase {
  /**
   * The filter's values need not be strings, so they are converted for the color select.
   */
  protected readonly colors = computed(() => this.values().map(String));
}
