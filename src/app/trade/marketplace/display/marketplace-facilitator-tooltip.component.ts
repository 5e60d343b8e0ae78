/*
 * Maps a facilitator's id to an explanatory text and shows it as a tooltip. An id without an entry
 * in the table renders nothing.
 */
import { Component, computed, input } from '@angular/core';
import { BrontTooltipComponent } from '@app/ui/icons/bront-tooltip.component';

const TEXTS: Record<number, string> = {
  1: 'marketplace.facilitatorTooltip.dealerToDealer',
  2: 'marketplace.facilitatorTooltip.diredadAuto',
};

/** Explains who handles the sale, for the facilitators that need it. */
@Component({
  selector: 'marketplace-facilitator-tooltip',
  imports: [BrontTooltipComponent],
  template: `
    @if (text(); as text) {
      <bront-tooltip [tooltipText]="text" />
    }
  `,
  styles: `
    :host {
      display: contents;
    }
  `,
})
export class MarketplaceFacilitatorTooltipComponent {
  readonly facilitatorId = input<number | null>();

  /**
   * A missing id becomes 0, which has no entry, so it ends like an unknown facilitator.
   */
  protected readonly text = computed(() => TEXTS[this.facilitatorId() ?? 0]);
}
