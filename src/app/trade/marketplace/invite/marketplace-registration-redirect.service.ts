/*
 * Turns an invitation into addresses, without navigating or holding state. The listing's address
 * is the final goal. If the invitation carries a contact request, the page that accepts it is put
 * in front, and the goal is nested in that page's query. MarketplaceContactService navigates with
 * the result.
 */
import { Injectable } from '@angular/core';
import { Params } from '@angular/router';
import { MarketplaceListType } from '@app/core/common/list-ids';
import { withoutNilValues } from '@app/core/utils/records';
import { toQueryString } from '@app/core/utils/urls';
import { MarketplaceRoutes } from '../model/routes';
import type { MarketplaceInvite } from './marketplace-invite';

export interface PostLoginUrls {
  postLoginRouteOne: string;
  /** Where the first one leads on to. */
  postLoginRouteTwo: string | null;
  /**
   * Kept apart from the route so that the caller encodes them; empty when the route already
   * carries its whole query.
   */
  postLoginRouteOneQueryParams: Params;
}

/** How a listing opens for somebody who may buy it. */
export const BUYER_VIEW = {
  ctaView: 'marketplaceBuyerStart',
  fromMarketplaceList: MarketplaceListType.ACTIVE,
};

/** The addresses on the way from an invitation to its listing. */
@Injectable({ providedIn: 'root' })
export class MarketplaceRegistrationRedirectService {
  getAutoAcceptRequestParams({ requestId }: MarketplaceInvite): Params {
    return { request: requestId, fromInvite: true };
  }

  buildListingUrl({ appraisalId, listingId }: MarketplaceInvite): string {
    // An invitation without ids falls back to the active list; either path gets the same buyer
    // query.
    const path =
      MarketplaceRoutes.ListingDetail(appraisalId, listingId) ??
      MarketplaceRoutes.ListingsList(MarketplaceListType.ACTIVE);
    return `${path}?${toQueryString({ ...BUYER_VIEW, isMarketplace: true })}`;
  }

  calcExistingUserPostLoginUrls(invite: MarketplaceInvite): PostLoginUrls {
    const listingUrl = this.buildListingUrl(invite);
    // With nothing to accept on the way, the listing is the first and only stop.
    if (!invite.requestId) {
      return {
        postLoginRouteOne: listingUrl,
        postLoginRouteTwo: null,
        postLoginRouteOneQueryParams: {},
      };
    }
    return {
      postLoginRouteOne: MarketplaceRoutes.AutoAcceptRequest(),
      postLoginRouteTwo: listingUrl,
      postLoginRouteOneQueryParams: withoutNilValues({
        ...this.getAutoAcceptRequestParams(invite),
        postAcceptRequestUrl: listingUrl,
      }),
    };
  }
}
