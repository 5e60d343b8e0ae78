import { Injectable, inject } from '@angular/core';
import { MarketplaceListType } from '@app/core/common/list-ids';
import { NavQueryParam, NavService } from '@app/core/navigation/nav.service';
import { AuthService } from '@app/core/session/auth/auth.service';
import { logError } from '@app/core/session/http/errors';
import type { VexaUser } from '@app/core/session/model/user';
import { VexaService } from '@app/core/session/vexa/vexa.service';
import { samePage } from '@app/core/utils/still';
import { toQueryString, urlPath, urlQueryParams } from '@app/core/utils/urls';
import type { AddressBookRequest } from '@app/people/address-book/model/request';
import { AddressBookApiService } from '@app/people/address-book/store/address-book-api.service';
import { MarketplaceRoutes } from '../model/routes';
import type { MarketplaceInvite } from './marketplace-invite';
import {
  BUYER_VIEW,
  MarketplaceRegistrationRedirectService,
} from './marketplace-registration-redirect.service';

/** Brings an invited dealer to the listing of the invitation. */
@Injectable({ providedIn: 'root' })
export class MarketplaceContactService {
  private readonly redirects = inject(MarketplaceRegistrationRedirectService);
  private readonly addressBook = inject(AddressBookApiService);
  private readonly authService = inject(AuthService);
  private readonly vexaService = inject(VexaService);
  private readonly navService = inject(NavService);

  private get query(): Record<string, string> {
    return urlQueryParams(this.navService.url);
  }

  buildListingUrl(invite: MarketplaceInvite): string {
    return this.redirects.buildListingUrl(invite);
  }

  hasAutoAcceptRequestQueryParams(): boolean {
    const { request, fromInvite } = this.query;
    return !!request && fromInvite === 'true';
  }

  /**
   * Accepts the contact request that the address names and goes on to the listing. A second click
   * on the invitation is refused, since the request is accepted by then: that hinders nobody.
   */
  async conditionallyAcceptContactRequestInQueryParams(): Promise<boolean> {
    if (!this.hasAutoAcceptRequestQueryParams()) return false;
    const isStillHere = samePage(this.navService);
    const { request, fromInvite: _done, postAcceptRequestUrl, ...others } = this.query;
    await this.acceptRequest(request);
    await this.conditionallyReauthenticate().catch(logError);
    if (!isStillHere()) return false;
    return postAcceptRequestUrl
      ? this.navService.navigateByUrl(inAppUrl(postAcceptRequestUrl) ?? activeList)
      : this.navService.navigateToCurrentRouteWithModifiedQueryParams(others, true);
  }

  async acceptRequest(id: number | string | null | undefined): Promise<AddressBookRequest | null> {
    const outcome = id ? await this.addressBook.acceptRequest(id) : null;
    return outcome?.kind === 'taken' ? outcome.reply : null;
  }

  /** A new contact may bring the right to buy. */
  async conditionallyReauthenticate(): Promise<VexaUser | null> {
    return this.vexaService.userCanBuyOnMarketplace
      ? this.vexaService.user
      : this.authService.reauthenticate();
  }

  /** For a new user, who is logged in by now: the listing's page accepts the request. */
  goToListingWithAutoAcceptRequestParams(invite: MarketplaceInvite): Promise<boolean> {
    const { appraisalId, listingId } = invite;
    if (!appraisalId || !listingId) {
      return this.navService.goToMarketplaceList(MarketplaceListType.ACTIVE);
    }
    return this.navService.goToMarketplaceListingDetail(appraisalId, listingId, {
      ...BUYER_VIEW,
      ...this.redirects.getAutoAcceptRequestParams(invite),
    });
  }

  /**
   * The login leads on to the page that accepts the request, or straight to the listing. Whoever is
   * logged in already gets there at once.
   */
  handleExistingUserLogin(invite: MarketplaceInvite): Promise<boolean> {
    const { postLoginRouteOne, postLoginRouteOneQueryParams } =
      this.redirects.calcExistingUserPostLoginUrls(invite);
    const query = toQueryString(postLoginRouteOneQueryParams, true);
    return this.navService.goToLogin({
      stateUrl: query ? `${postLoginRouteOne}?${query}` : postLoginRouteOne,
      [NavQueryParam.isInvitation]: true,
    });
  }
}

const activeList = MarketplaceRoutes.ListingsList(MarketplaceListType.ACTIVE);

/** The address comes from a link that anybody can write: it leads to no other site. */
function inAppUrl(text: string): string | null {
  try {
    const url = decodeURIComponent(text);
    return /^\/\/|[\\:]/.test(urlPath(url)) ? null : url;
  } catch {
    return null;
  }
}
