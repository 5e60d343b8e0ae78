/*
 * Turns a fit into a colour for an icon. Each computed flag sets a class on the host, each class
 * sets the --fit property, and shared rules use that as the icon's colour or, when large, as the
 * background behind a white icon. A further fit would need its flag, its class binding and its
 * style rule.
 */
import { Component, computed, input } from '@angular/core';
import { BrontIconComponent } from '@app/ui/icons/bront-icon.component';
import type { IconName } from '@app/ui/icons/icon-names';
import { flag } from '@app/ui/input-transforms';
import type { Fit } from '@app/vehicle/market/store/scorecard-fits';

/** Shows by its colour how good a figure is. */
@Component({
  selector: 'scorecard-icon',
  imports: [BrontIconComponent],
  template: `<bront-icon [name]="icon()" [fontSizePx]="20" />`,
  styles: `
    :host {
      display: inline-grid;
      flex: none;
      place-items: center;
    }

    :host(.fit-good) {
      --fit: var(--color-green);
    }

    :host(.fit-neutral) {
      --fit: var(--color-yellow);
    }

    :host(.fit-bad) {
      --fit: var(--color-red);
    }

    :host(.fit-null) {
      --fit: var(--color-iron);
    }

    :host {
      color: var(--fit);
    }

    :host(.large) {
      width: 34px;
      height: 34px;
      border-radius: 4px;
      background: var(--fit);
      color: var(--color-white);
    }
  `,
  host: {
    '[class.large]': 'large()',
    '[class.fit-good]': 'fitGood()',
    '[class.fit-neutral]': 'fitNeutral()',
    '[class.fit-bad]': 'fitBad()',
    '[class.fit-null]': 'fitNull()',
  },
})
export class ScorecardIconComponent {
  /**
   * Null gives the iron colour, so an icon without a fit does not look judged.
   */
  readonly fit = input<Fit>(null);
  readonly icon = input.required<IconName>();
  /**
   * The transform allows the bare attribute, as the scorecard page writes it.
   */
  readonly large = input(false, { transform: flag });

  /**
   * Strict comparison keeps 0 and null apart, so at most one of the four flags holds. A fit of -1,
   * for example, sets only fit-bad and shows red.
   */
  readonly fitGood = computed(() => this.fit() === 1);
  readonly fitNeutral = computed(() => this.fit() === 0);
  readonly fitBad = computed(() => this.fit() === -1);
  readonly fitNull = computed(() => this.fit() === null);
}
