import { Component, inject } from '@angular/core';
import { ComponentName } from '@app/core/common/component-name';
import { BasePageComponent } from '@app/core/navigation/base-page';
import { TranslationComponent } from '@app/core/translation/translation.component';
import { MarketplaceContactService } from '../invite/marketplace-contact.service';

/** Where an invitation leads after the login: accepts the contact request and goes on to the listing. */
@Component({
  selector: 'marketplace-auto-accept-request-page',
  imports: [TranslationComponent],
  template: `<h1><translation t="common.loading..." /></h1>`,
  styles: `
    :host {
      display: block;
      padding: var(--space-4);
    }
  `,
})
export class MarketplaceAutoAcceptRequestPageComponent extends BasePageComponent {
  constructor() {
    super(ComponentName.MarketplaceAutoAcceptRequestPageComponent);
    void inject(MarketplaceContactService).conditionallyAcceptContactRequestInQueryParams();
  }
}
