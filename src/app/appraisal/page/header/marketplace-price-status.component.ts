/*
 * Renders the price of the listing held in the page state with a timer under it, and nothing at
 * all while page.listing() is empty. The template reads the listing once as held and takes from it
 * the price text, the reason behind the warning icon and the inactive flag that turns the timer
 * gray. Signals of the page state and the window drive the changes; the class adds no state of its
 * own.
 */
import { Component, inject } from '@angular/core';
import { BrontideColor } from '@app/core/common/colors';
import { WindowService } from '@app/core/state/window.service';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import { MarketplaceTimeRemainingDisplayComponent } from '@app/trade/marketplace/display/marketplace-time-remaining-display.component';
import { TimerSize } from '@app/ui/display/timer-size';
import { BrontIconComponent } from '@app/ui/icons/bront-icon.component';
import { AppraisalPageState } from '@app/vehicle/frame/page-state';

/** What the vehicle costs a possible buyer, and for how long. */
@Component({
  selector: 'marketplace-price-status',
  imports: [BrontIconComponent, MarketplaceTimeRemainingDisplayComponent, TranslatePipe],
  template: `
    @if (page.listing(); as held) {
      <span class="label">{{ 'instantPurchasePrice' | translate }}</span>
      <strong>
        @if (held.listing.overprice_reason) {
          <bront-icon
            name="error"
            [color]="red"
            [fontSizePx]="isPhone() ? 14 : 18"
            [tooltip]="held.listing.overprice_reason"
          />
        }
        {{ held.priceDisplay }}
      </strong>
      <marketplace-time-remaining-display
        [backgroundColor]="held.isInactive ? gray : sage"
        [size]="isPhone() ? small : large"
      />
    }
  `,
  styles: `
    :host {
      display: grid;
      justify-items: end;
      text-align: right;
    }

    .label {
      color: var(--color-gray);
    }

    strong {
      display: flex;
      gap: var(--space-1);
      align-items: center;
      font: 42px / 48px var(--font-bold);
    }

    @media (max-width: 767px) {
      strong {
        font-size: 20px;
        line-height: 24px;
      }
    }
  `,
})
export class MarketplacePriceStatusComponent {
  protected readonly page = inject(AppraisalPageState);
  /**
   * An unset isMobile counts as false, which gives the 18 px icon and the large timer instead of
   * 14 px and the small one.
   */
  protected readonly isPhone = inject(WindowService).selectSignal(({ isMobile }) => !!isMobile);
  /**
   * A template reaches only members of its component, not imported names, so the colors and sizes
   * have to be fields.
   */
  protected readonly red = BrontideColor.Red;
  protected readonly gray = BrontideColor.Gray;
  protected readonly sage = BrontideColor.Sage;
  protected readonly small = TimerSize.SMALL;
  protected readonly large = TimerSize.LARGE;
}
