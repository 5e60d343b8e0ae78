/*
 * Splits the members of a listing into those with an account and those without, and draws the
 * first group above the second. Whether the viewer is the seller decides both if the second group
 * appears and if personal details are passed on to each row.
 */
import { Component, computed, input } from '@angular/core';
import { flag } from '@app/ui/input-transforms';
import type { ExtendedListing } from '../model/extended-listing';
import { ListingMember } from '../model/listing';
import { MarketplaceListingMemberComponent } from './marketplace-listing-member.component';

/** Who was invited to a private listing. Open invitations are for the seller only. */
@Component({
  selector: 'marketplace-listing-invites',
  imports: [MarketplaceListingMemberComponent],
  template: `
    @for (member of acceptedMembers(); track $index) {
      <marketplace-listing-member [member]="member" [showPersonalInfo]="currentUserIsSeller()" />
    }
    @for (member of invitedMembers(); track $index) {
      <marketplace-listing-member [member]="member" [showPersonalInfo]="currentUserIsSeller()" />
    }
  `,
  styles: `
    :host {
      display: flex;
      flex-direction: column;
      gap: var(--space-2);
    }
  `,
})
export class MarketplaceListingInvitesComponent {
  readonly listing = input<ExtendedListing | null>();
  readonly currentUserIsSeller = input(false, { transform: flag });

  /**
   * A listing that isn't there yet counts as one without members, so nothing is drawn.
   */
  private readonly members = computed(() => this.listing()?.listing.members ?? []);

  protected readonly acceptedMembers = computed(() =>
    this.members().filter(ListingMember.hasCreatedAccount),
  );
  /**
   * The exact opposite of the filter above, so a seller sees each member once; other viewers get
   * an empty list.
   */
  protected readonly invitedMembers = computed(() =>
    this.currentUserIsSeller()
      ? this.members().filter((member) => !ListingMember.hasCreatedAccount(member))
      : [],
  );
}
