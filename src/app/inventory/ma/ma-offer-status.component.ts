/*
 * Shows a banner with an icon and a text for those offer states that have one, and nothing for the
 * rest. The banner is computed from the current offer, so it changes along with it. For a
 * cancelled sale the reason is added to the text, and for some reasons the facilitator's notes as
 * well. The offer's state also serves as a CSS class, which is how the styles pick their colours.
 */
import { Component, computed, inject } from '@angular/core';
import { TranslationService } from '@app/core/translation/translation.service';
import {
  MaOffer,
  MaOfferStates,
  MaSellingOfferCancelledReasons as Reasons,
} from '@app/trade/automated-offers/model/ma-offer';
import { BrontIconComponent } from '@app/ui/icons/bront-icon.component';
import type { IconName } from '@app/ui/icons/icon-names';
import { injectMaOffer } from './inject-ma-offer';

/**
 * Partial on purpose of the lookup below: a state without an entry, such as a pending one, gets no
 * banner.
 */
const BANNERS: Partial<Record<string, { icon: IconName; text: string }>> = {
  [MaOfferStates.PROCESSING]: { icon: 'autorenew', text: 'processingSale' },
  [MaOfferStates.COMPLETED]: { icon: 'check', text: 'saleComplete' },
  [MaOfferStates.CANCELLED]: { icon: 'info', text: 'saleCancelled' },
};

/**
 * Typed as a full Record, so a reason added to the model doesn't compile until it has a text here.
 */
const REASONS: Record<Reasons, string> = {
  [Reasons.AUCTION]: 'ma.selling.cancelled.by_auction',
  [Reasons.CONDITION_ADJUSTMENT]: 'ma.selling.cancelled.cond_adj',
  [Reasons.RULE_MISS]: 'ma.selling.cancelled.rule_miss',
  [Reasons.BY_SELLER]: 'ma.selling.cancelled.by_seller',
  [Reasons.GUIDEBOOK_TRIM]: 'ma.selling.cancelled.book_trim',
};

/** How the sale stands, once there is something to say. */
@Component({
  selector: 'ma-offer-status',
  imports: [BrontIconComponent],
  template: `
    @if (banner(); as banner) {
      <div [class]="['banner', offer()?.state ?? '']" role="status">
        <bront-icon [name]="banner.icon" [fontSizePx]="18" />
        <span>{{ banner.text }}</span>
      </div>
    }
  `,
  styles: `
    .banner {
      display: flex;
      gap: var(--space-2);
      align-items: center;
      padding: var(--space-2) var(--space-4);
      background: var(--color-lily-white);
    }

    .complete bront-icon {
      color: var(--color-green);
    }

    .cancelled {
      background: var(--color-blush);
    }

    .cancelled bront-icon {
      color: var(--color-red);
    }
  `,
})
export class MaOfferStatusComponent {
  private readonly translation = inject(TranslationService);
  protected readonly offer = injectMaOffer();

  protected readonly banner = computed(() => {
    const offer = this.offer();
    const banner = BANNERS[offer?.state ?? ''];
    // Covers both a missing offer, which is looked up under an empty key, and a state that has no
    // banner.
    if (!offer || !banner) return null;
    const parts = [this.translation.translate(banner.text)];
    // Must follow the banner's own text, since the order of the parts is the order in which they
    // are read.
    if (offer.state === MaOfferStates.CANCELLED) parts.push(...this.reasonOf(offer));
    // Empty parts are dropped before joining, so a cancellation by auction without notes, with the
    // parts text, reason and an empty string, gets one separator and none at its end.
    return {
      icon: banner.icon,
      text: parts.filter(Boolean).join(`${this.translation.label('')} `),
    };
  });

  /**
   * Returns a list so that the caller can spread it: none, one or two parts.
   */
  private reasonOf({ cancelled_reason, facilitator_notes }: MaOffer): string[] {
    if (!cancelled_reason) return [];
    const reason = this.translation.translate(REASONS[cancelled_reason]);
    // Notes are shown for a cancellation by auction only; with other reasons they are left out
    // even if the offer has them.
    return cancelled_reason === Reasons.AUCTION ? [reason, facilitator_notes ?? ''] : [reason];
  }
}
