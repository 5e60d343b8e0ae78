/*
 * Shows after what time a listing sold. Text, classes and icon come ready made from the record's
 * ext, so nothing is calculated here.
 */
import { Component, input } from '@angular/core';
import { TimerDisplayComponent } from '@app/ui/display/timer-display.component';
import { TimerSize } from '@app/ui/display/timer-size';
import { or } from '@app/ui/input-transforms';
import type { MarketplaceListRecord } from '../model/marketplace-list-record';

/** How long a listing was up before it sold. */
@Component({
  selector: 'marketplace-sold-time-display',
  imports: [TimerDisplayComponent],
  template: `
    @if (listing()?.ext; as ext) {
      <timer-display
        [mainText]="{ key: 'marketplace.soldAfter', params: { time: ext.soldTimeDisplay } }"
        [classes]="ext.soldTimeClasses"
        [iconName]="ext.soldTimeIcon"
        [size]="size()"
      />
    }
  `,
})
export class MarketplaceSoldTimeDisplayComponent {
  /**
   * Without a record nothing is drawn. Whether the listing has sold is not checked here: the host
   * decides that, as the status cell does with ext.isSold.
   */
  readonly listing = input<MarketplaceListRecord | null>();
  readonly size = input(TimerSize.MEDIUM, { transform: or<TimerSize>(TimerSize.MEDIUM) });
}
