/*
 * Shows the vehicle of a conversation and offers links to its appraisal and its marketplace
 * listing. Visibility of each link is computed from the conversation's kind, the ids in its
 * attributes and the ids in the current route, so a link to the page already open stays hidden.
 * Following a link first minimizes the chat on a phone, then navigates.
 */
import { Component, computed, inject, input } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { NavRouteParam } from '@app/core/navigation/nav-state';
import { NavService } from '@app/core/navigation/nav.service';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import { isPhone } from '@app/ui/dialogs/escape';
import { sameId } from '@app/vehicle/record/model/loose';
import type { ChannelAttributes } from '../store/chat-channel';
import type { ChatUser } from '../store/chat-user';
import { ChatService } from '../store/chat.service';
import type { EnrichedChannel } from '../store/enriched-channel';
import { NO_VEHICLE_IMAGE } from './no-vehicle-image';

/** The vehicle of the open conversation, and the way to where its business happens. */
@Component({
  selector: 'channel-header',
  imports: [TranslatePipe],
  templateUrl: './channel-header.component.html',
  styleUrl: './channel-header.component.scss',
})
export class ChannelHeaderComponent {
  readonly channel = input<EnrichedChannel | null>();
  readonly channelAttrs = input<ChannelAttributes | null>();
  readonly users = input<readonly ChatUser[] | null>();
  readonly user = input<ChatUser | null>();

  private readonly chatService = inject(ChatService);
  private readonly navService = inject(NavService);
  /**
   * `requireSync` makes this throw at creation unless the route parameters emit at once; in return
   * the signal never holds undefined.
   */
  private readonly routeParams = toSignal(this.navService.routeParams$, { requireSync: true });

  protected readonly NO_VEHICLE_IMAGE = NO_VEHICLE_IMAGE;
  protected readonly attributes = computed(() => this.channel()?.attributes);
  /**
   * Needs a marketplace chat with a listing id. With listing 7 in the attributes, the link hides
   * while the route shows listing 7 and returns on listing 8.
   */
  protected readonly listingLinkVisible = computed(() => {
    const listingId = this.attributes()?.marketplace_id;
    const openListingId = this.routeParams()[NavRouteParam.marketplaceListingId];
    return !!this.channel()?.isMarketplaceChat && !!listingId && !sameId(openListingId, listingId);
  });
  protected readonly appraisalLinkVisible = computed(() => {
    const appraisalId = this.attributes()?.tolvan_id;
    const params = this.routeParams();
    // The plain id counts as an appraisal's only when the route has no listing id, so a listing
    // page does not hide the appraisal link.
    const isOnAppraisal =
      !params[NavRouteParam.marketplaceListingId] && sameId(params[NavRouteParam.id], appraisalId);
    return !!this.channel()?.isInventoryConsultantChat && !!appraisalId && !isOnAppraisal;
  });

  protected navigateToAppraisal(): void {
    this.makeWay();
    void this.navService.goToAppraisalDetail(this.appraisalId());
  }

  protected navigateToListing(): void {
    this.makeWay();
    const listingId = this.attributes()?.marketplace_id ?? 0;
    void this.navService.goToMarketplaceListingDetail(this.appraisalId(), listingId);
  }

  /** The chat would cover where the link leads. */
  private makeWay(): void {
    if (isPhone()) this.chatService.setMinimized(true);
  }

  /**
   * Ids may be text, so '12' becomes 12. A missing or unreadable id becomes NaN and then 0.
   */
  private appraisalId(): number {
    return Number(this.attributes()?.tolvan_id) || 0;
  }
}
