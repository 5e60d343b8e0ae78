/*
 * Shows the views and members of a private listing and lets its seller invite more while it is
 * active. Addresses wait in `unsent`, move to `sent` while a request runs, and return to the field
 * if it fails. Both are handed over when the session ends, so nothing chosen is lost on the way.
 * People invited before count towards the maximum as hidden selections.
 */
import { Component, computed, inject, linkedSignal } from '@angular/core';
import { TranslationComponent } from '@app/core/translation/translation.component';
import { unique } from '@app/core/utils/lists';
import { sameStill } from '@app/core/utils/still';
import { UnsentEntriesService } from '@app/trade/actions/column/unsent-entries.service';
import { storeOutlastsSession } from '@app/ui/forms/base/unsent-fields';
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
          (onChange)="unsent.set($event)"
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
  private readonly entries = inject(UnsentEntriesService);

  protected readonly MarketplaceLimits = MarketplaceLimits;
  protected readonly userIsSeller = this.marketplace.selectSignal(
    ({ userIsSeller }) => userIsSeller,
  );
  protected readonly loadingListing = this.marketplace.selectSignal(
    ({ loadingListing }) => loadingListing,
  );
  private readonly listing = this.marketplace.selectSignal(({ listing }) => listing);

  /**
   * A listing of any other visibility counts as none here, which leaves the whole template empty.
   */
  protected readonly privateListing = computed(() => {
    const listing = this.listing();
    return listing?.hasPrivateVisibility ? listing : null;
  });
  /**
   * The id and not the listing is watched: a reload brings a new object with the same id, and the
   * addresses in the field survive it.
   */
  private readonly listingId = computed(() => this.listing()?.listing?.id);
  /** Back in the field where nobody was invited. They belong to this listing alone. */
  protected readonly unsent = linkedSignal<unknown, readonly string[]>({
    source: this.listingId,
    // Runs anew when the id changes, so addresses chosen for one listing never turn up in the
    // field of the next.
    computation: () => [],
  });

  /** On their way: back in the field, too, when the session ends first. */
  private sent: readonly string[] = [];

  constructor() {
    storeOutlastsSession({
      // With ann on her way and ben in the field this gives both, ann first; an address found in
      // both places is kept once.
      now: () => ({ unsent: unique([...this.sent, ...this.unsent()]) }),
      take: ({ unsent }) => this.unsent.set(unsent ?? []),
    });
  }

  protected async invite(emails: readonly string[]): Promise<void> {
    // Taken before the wait, to tell afterwards whether another listing has been opened.
    const isSameListing = sameStill(this.listingId);
    // From here until the answer, the addresses are held in `sent` alone, and the field is free
    // for more.
    this.sent = emails;
    this.unsent.set([]);
    const isDone = await this.marketplace.addMembers(emails);
    this.sent = [];
    // By now the field belongs to another listing, and putting the addresses back would offer them
    // to the wrong one.
    if (!isSameListing()) return;
    // Those who failed go in front of those added during the wait, without repeats. After a
    // success the note of unsent entries is dropped only if the field is empty, since addresses
    // added meanwhile are still unsent.
    if (!isDone) this.unsent.update((added) => unique([...emails, ...added]));
    else if (!this.unsent().length) this.entries.forget();
  }
}
