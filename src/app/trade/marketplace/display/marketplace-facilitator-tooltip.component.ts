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
  template: `<bront-tooltip [tooltipText]="text()" />`,
})
export class MarketplaceFacilitatorTooltipComponent {
  readonly facilitatorId = input<number | null>();

  protected readonly text = computed(() => TEXTS[this.facilitatorId() ?? 0]);
}
