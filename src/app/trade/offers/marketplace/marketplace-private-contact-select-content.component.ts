import { Component } from '@angular/core';
import { CtaContentDirective } from '@app/trade/actions/column/cta-content.directive';

/** Keeps the place of a view of its own for private contacts. No step leads here. */
@Component({
  selector: 'marketplace-private-contact-select-content',
  template: `marketplace-private-contact-select-content works!`,
})
export class MarketplacePrivateContactSelectContentComponent extends CtaContentDirective {}
