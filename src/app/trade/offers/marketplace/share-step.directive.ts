import { Directive, inject } from '@angular/core';
import { CtaContentDirective } from '@app/trade/actions/column/cta-content.directive';
import { CtaNavService } from '@app/trade/actions/engine/cta-nav.service';
import type { CtaViewId } from '@app/trade/actions/engine/cta-view-id';
import { MarketplaceService } from '@app/trade/marketplace/store/marketplace.service';

/** Base of the steps that offer the open appraisal. What is entered lives in the marketplace. */
@Directive()
export abstract class ShareStepDirective extends CtaContentDirective {
  protected readonly ctaNav = inject(CtaNavService);
  protected readonly marketplace = inject(MarketplaceService);
  protected readonly state = this.marketplace.selectSignal((state) => state);

  protected goTo(view: CtaViewId): void {
    this.ctaNav.setViewById(view);
  }
}
