import { Component, computed, inject, signal } from '@angular/core';
import { TranslationComponent } from '@app/core/translation/translation.component';
import { MarketplaceLimits } from '../model/codes';
import { MarketplaceService } from '../store/marketplace.service';
import { AddressbookEmailSelectComponent } from './addressbook-email-select.component';
import { MarketplaceListingInvitesComponent } from './marketplace-listing-invites.component';

/** The audience of a private listing; its seller can invite more dealers. */
@Component({
  selector: 'private-marketplace-content',
  imports: [
    AddressbookEmailSelectComponent,
    MarketplaceListingInvitesComponent,
    TranslationComponent,
  ],
  template: `
    @if (privateListing(); as listing) {
      <translation [t]="listing.totalViewCountDisplay" />
      @if (userIsSeller() && !listing.isInactive) {
        <addressbook-email-select
          label="marketplace.manageListing.invites.inputLabel"
          placeholder="marketplace.manageListing.invite.placeholder"
          formFieldWidth="98%"
          hasSubmitButton
          [maxSelections]="MarketplaceLimits.invitesMax"
          [hiddenSelectionsCount]="listing.memberEmailsCount"
          [submitDisabled]="loadingListing()"
          [selectedEmails]="unsent()"
          (onSubmit)="invite($event)"
        />
      }
      <marketplace-listing-invites [listing]="listing" [currentUserIsSeller]="userIsSeller()" />
    }
  `,
  styles: `
    :host {
      display: flex;
      flex-direction: column;
      gap: var(--space-3);
      font-size: 12px;
    }
  `,
})
export class PrivateMarketplaceContentComponent {
  protected readonly marketplace = inject(MarketplaceService);

  protected readonly MarketplaceLimits = MarketplaceLimits;
  protected readonly userIsSeller = this.marketplace.selectSignal(
    ({ userIsSeller }) => userIsSeller,
  );
  protected readonly loadingListing = this.marketplace.selectSignal(
    ({ loadingListing }) => loadingListing,
  );
  private readonly listing = this.marketplace.selectSignal(({ listing }) => listing);

  protected readonly privateListing = computed(() => {
    const listing = this.listing();
    return listing?.hasPrivateVisibility ? listing : null;
  });
  /** Back in the field, as nobody was invited. */
  protected readonly unsent = signal<readonly string[]>([]);

  protected async invite(emails: readonly string[]): Promise<void> {
    this.unsent.set([]);
    if (!(await this.marketplace.addMembers(emails))) this.unsent.set(emails);
  }
}
