/*
 * Describes one invited person in two lines beside a photo: who it is and where they work, then
 * how far the invitation has got. Both lines are computed from the member and from
 * `showPersonalInfo`, which holds back address and phone but not the name. `hasAccepted` picks the
 * second line and also greys it through a class on the host.
 */
import { Component, computed, inject, input } from '@angular/core';
import { TranslationService } from '@app/core/translation/translation.service';
import { joinNonEmpty } from '@app/core/utils/texts';
import { UserThumbnailComponent } from '@app/ui/icons/user-thumbnail.component';
import { flag } from '@app/ui/input-transforms';
import { ListingMember } from '../model/listing';

/** One person invited to a private listing. */
@Component({
  selector: 'marketplace-listing-member',
  imports: [UserThumbnailComponent],
  template: `
    <user-thumbnail
      diameter="25px"
      showEmptyCircleIfNoTextOrPhoto
      [image]="member().contact.account?.photo ?? null"
    />
    <div class="texts">
      <div class="line">{{ rowOneText() }}</div>
      <div class="line second">{{ rowTwoText() }}</div>
    </div>
  `,
  styles: `
    :host {
      display: flex;
      align-items: center;
      gap: var(--space-2);
    }

    user-thumbnail {
      cursor: default;
    }

    .texts {
      min-width: 0;
      font-size: 12px;
      line-height: 16px;
    }

    .line {
      overflow-wrap: anywhere;
      white-space: pre-wrap;
    }

    :host(.not-accepted) .second {
      color: var(--color-gray-chateau);
    }
  `,
  host: { '[class.not-accepted]': '!hasAccepted()' },
})
export class MarketplaceListingMemberComponent {
  readonly member = input.required<ListingMember>();
  readonly showPersonalInfo = input(false, { transform: flag });

  private readonly translation = inject(TranslationService);

  protected readonly hasAccepted = computed(() => ListingMember.hasCreatedAccount(this.member()));

  /**
   * Ann of Bay Cars gives 'Ann at Bay Cars', with the translated word between them. If either side
   * is missing, the other stands alone without it.
   */
  protected readonly rowOneText = computed(() => {
    const member = this.member();
    const email = this.showPersonalInfo() ? ListingMember.getEmail(member) : null;
    // An empty name falls through to the address as well, which is null when personal information
    // is withheld.
    const person = ListingMember.fullNameDisplay(member) || email;
    const at = this.translation.translate('marketplace.manageListing.member.at');
    return joinNonEmpty([person, ListingMember.dealerName(member)], ` ${at} `);
  });

  /**
   * Before acceptance there is only the note that the person was invited, even if a phone number
   * is known.
   */
  protected readonly rowTwoText = computed(() => {
    const member = this.member();
    if (!this.hasAccepted()) {
      return this.translation.translate('marketplace.manageListing.invites.invited');
    }
    const phone = this.showPersonalInfo() ? ListingMember.phoneDisplay(member) : null;
    const views = this.translation.translateInput(ListingMember.viewCountDisplay(member));
    // The wide gaps around the bar survive on the page because the lines keep their white space.
    return joinNonEmpty([phone, views], '  |  ');
  });
}
