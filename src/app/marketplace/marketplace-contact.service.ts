import { Injectable, inject } from '@angular/core';
import { Params } from '@angular/router';
import { MarketplaceListType } from '@app/shell/common/list-ids';
import { NavService } from '@app/shell/navigation/nav.service';
import { toQueryString } from '@app/shell/utils/urls';
import type { MarketplaceInvite } from './marketplace-invite';

const ACCEPT_PAGE = 'marketplace/auto-accept-request';
const BUYER_VIEW = { ctaView: 'marketplaceBuyerStart', fromMarketplaceList: 'active' };

/** Brings an invited dealer to the listing of the invitation. */
@Injectable({ providedIn: 'root' })
export class MarketplaceContactService {
  private readonly navService = inject(NavService);

  /** For a new user, who is logged in by now: the listing's page accepts the request. */
  goToListingWithAutoAcceptRequestParams(invite: MarketplaceInvite): Promise<boolean> {
    const { appraisalId, listingId, requestId } = invite;
    if (!appraisalId || !listingId) {
      return this.navService.goToMarketplaceList(MarketplaceListType.ACTIVE);
    }
    return this.navService.goToMarketplaceListingDetail(appraisalId, listingId, {
      ...BUYER_VIEW,
      request: requestId,
      fromInvite: true,
    });
  }

  /** The login leads on to the page that accepts the request, or straight to the listing. */
  handleExistingUserLogin(invite: MarketplaceInvite): Promise<boolean> {
    return this.navService.goToLogin({ stateUrl: encodeURIComponent(this.postLoginUrl(invite)) });
  }

  buildListingUrl({ appraisalId, listingId }: MarketplaceInvite): string {
    const path =
      appraisalId && listingId
        ? `/appraisal/${appraisalId}/marketplace/${listingId}`
        : `marketplace/listings/${MarketplaceListType.ACTIVE}`;
    return `${path}?${toQueryString({ ...BUYER_VIEW, isMarketplace: true })}`;
  }

  private postLoginUrl(invite: MarketplaceInvite): string {
    const listingUrl = this.buildListingUrl(invite);
    if (!invite.requestId) return listingUrl;
    const query: Params = {
      request: invite.requestId,
      fromInvite: true,
      postAcceptRequestUrl: listingUrl,
    };
    return `${ACCEPT_PAGE}?${toQueryString(query, true)}`;
  }
}
