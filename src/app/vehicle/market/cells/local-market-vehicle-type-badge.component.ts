/*
 * Turns a vehicle's type into a small colored badge. One computed label serves both as the
 * translation key of the text and as the CSS class of the host, so a further type needs an entry
 * in LABELS and a matching style.
 */
import { Component, computed, input } from '@angular/core';
import { TranslatePipe } from '@app/core/translation/translate.pipe';

const LABELS: Readonly<Record<string, string>> = { new: 'new', used: 'used' };

/** Says whether a vehicle on offer is new or used. */
@Component({
  selector: 'local-market-vehicle-type-badge',
  imports: [TranslatePipe],
  template: `{{ label() ? (label() | translate) : '' }}`,
  styles: `
    :host {
      display: block;
      width: 66px;
      height: 16px;
      padding: 0 var(--space-1);
      overflow: hidden;
      color: var(--color-white);
      font-size: 10px;
      font-weight: 600;
      line-height: 16px;
      text-align: center;
      text-overflow: ellipsis;
      text-transform: uppercase;
      white-space: nowrap;
    }

    :host(.new) {
      background: #10426f;
    }

    :host(.used) {
      background: #071026;
    }
  `,
  host: { '[class]': 'label()' },
})
export class LocalMarketVehicleTypeBadgeComponent {
  readonly type = input<string | null>();

  /**
   * A null type, or one such as 'certified', finds no entry and gives an empty label: no text and
   * no background.
   */
  protected readonly label = computed(() => LABELS[this.type() ?? ''] ?? '');
}
