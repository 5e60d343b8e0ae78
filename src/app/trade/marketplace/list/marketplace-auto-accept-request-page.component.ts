import { Component, inject } from '@angular/core';
import { ComponentName } from '@app/core/common/component-name';
import { MarketplaceListType } from '@app/core/common/list-ids';
import { BasePageComponent } from '@app/core/navigation/base-page';
import { TranslationComponent } from '@app/core/translation/translation.component';
import { urlPath } from '@app/core/utils/urls';
import { MarketplaceContactService } from '../invite/marketplace-contact.service';
import { MarketplaceRoutes } from '../model/routes';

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
    const contacts = inject(MarketplaceContactService);
    void contacts.conditionallyAcceptContactRequestInQueryParams().then(() => this.leave());
  }

  /** An address that names no listing leads to none: there is nothing to wait for here. */
  private leave(): void {
    if (!urlPath(this.navService.url).endsWith(MarketplaceRoutes.AutoAcceptRequest())) return;
    const activeList = MarketplaceRoutes.ListingsList(MarketplaceListType.ACTIVE);
    void this.router.navigateByUrl(activeList, { replaceUrl: true });
  }
}
