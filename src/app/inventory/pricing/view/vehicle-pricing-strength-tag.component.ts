/*
 * Shows a strength as a small coloured label, whose text and background come from the same table
 * entry.
 */
import { Component, computed, input } from '@angular/core';
import { TranslatePipe } from '@app/core/translation/translate.pipe';

/**
 * The white text needs a dark background in each entry.
 */
const TAGS: Readonly<Record<string, { text: string; color: string }>> = {
  strong: { text: 'vehiclePricing.strong', color: '#007a4d' },
  weak: { text: 'vehiclePricing.weak', color: '#bc3e12' },
};

@Component({
  selector: 'vehicle-pricing-strength-tag',
  imports: [TranslatePipe],
  template: `{{ tag()?.text | translate }}`,
  styles: `
    :host {
      padding: 0 var(--space-2);
      border-radius: 2px;
      color: var(--color-white);
      font: var(--text-tiny) / 16px var(--font-medium);
      text-transform: uppercase;
    }
  `,
  host: { '[style.background]': 'tag()?.color' },
})
export class VehiclePricingStrengthTagComponent {
  /** Anything but a `VehiclePricingStrength` shows nothing. */
  readonly strength = input<string | null>();

  /**
   * Null can't index the table, so a string stands in; without an entry the bindings rely on `?.`.
   */
  protected readonly tag = computed(() => TAGS[this.strength() ?? '']);
}
