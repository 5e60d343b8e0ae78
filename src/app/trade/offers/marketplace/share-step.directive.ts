/*
 * Gives the share steps the marketplace, its state as a signal and a way to move between views.
 * What is entered sits in the store, so it stays when one step's component makes way for the next.
 */
import { Directive, inject } from '@angular/core';
import { CtaContentDirective } from '@app/trade/actions/column/cta-content.directive';
import { CtaNavService } from '@app/trade/actions/engine/cta-nav.service';
import type { CtaViewId } from '@app/trade/actions/engine/cta-view-id';
import { MarketplaceAddressBookService } from '@app/trade/marketplace/api/marketplace-address-book.service';
import { MarketplaceShareForm } from '@app/trade/marketplace/model/share-form';
import { MarketplaceService } from '@app/trade/marketplace/store/marketplace.service';
import { storeOutlastsSession } from '@app/ui/forms/base/unsent-fields';

/** Base of the steps that offer the open appraisal. What is entered lives in the marketplace. */
@Directive()
export abstract class ShareStepDirective extends CtaContentDirective {
  protected readonly ctaNav = inject(CtaNavService);
  protected readonly marketplace = inject(MarketplaceService);
  /**
   * Has to stand below marketplace, because class fields are set in the order in which they are
   * written.
   */
  protected readonly state = this.marketplace.selectSignal((state) => state);

  constructor() {
    super();
    inject(MarketplaceAddressBookService).outlastSession();
    storeOutlastsSession({
      name: 'share-on-marketplace',
      start: MarketplaceShareForm.create(),
      // A function, so that it gives the form value at the time of asking, not the one at
      // construction.
      now: () => this.state().formValue,
      take: (typed) => this.marketplace.onFormValueChange(typed),
    });
  }

  protected goTo(view: CtaViewId): void {
    this.ctaNav.setViewById(view);
  }
}
