/*
 * Shows one key figure as a title, a count and a dollar amount. A missing or null figure is shown
 * as 0, so a tile doesn't tell an absent value from a real zero.
 */
import { Component, computed, input } from '@angular/core';
import { dollarDisplay } from '@app/core/utils/numbers';
import { NumberDisplayPipe } from '@app/ui/display/number-display.pipe';

@Component({
  selector: 'action-center-kpi-tile',
  imports: [NumberDisplayPipe],
  template: `
    <div class="title">{{ title() }}</div>
    <div class="units">{{ units() ?? 0 | numberDisplay }}</div>
    <div class="total">{{ dollars() }}</div>
  `,
  styles: `
    :host {
      width: calc(33% - 1px);
      padding: 0 20px;
    }

    :host(:first-child) {
      padding-left: 0;
    }

    :host(:last-child) {
      padding-right: 0;
    }

    :host(:not(:last-child)) {
      border-right: 1px solid var(--color-iron);
    }

    .title {
      font-size: 14px;
    }

    .units {
      font: 18px / 28px var(--font-bold);
    }

    .total {
      color: var(--color-gray);
      font-size: 11px;
    }
  `,
  host: { '[attr.title]': 'null' },
})
export class ActionCenterKpiTileComponent {
  /**
   * Already translated text, unlike the title of the card around it: the chart builder translates
   * it, and the template prints it as it is.
   */
  readonly title = input('');
  readonly units = input<number | null>();
  readonly total = input<number | null>();

  /**
   * Falls back to 0 before formatting, and is recomputed only when the total changes.
   */
  protected readonly dollars = computed(() => dollarDisplay(this.total() ?? 0, 0));
}
