/*
 * Tests how an invited user gets to a listing: first the address handed to the login, then, on
 * arrival, the accepted contact request, the reloaded user and the next navigation. Fakes stand in
 * for navigation, address book, login and user, while the redirect service is the real one, so the
 * expected addresses are its own output. The arrival cases take their input from the url given to
 * setUp, because the service reads its parameters from the current address.
 */
import { TestBed } from '@angular/core/testing';
import { NavService } from '@app/core/navigation/nav.service';
import { AuthService } from '@app/core/session/auth/auth.service';
import { VexaService } from '@app/core/session/vexa/vexa.service';
import { AddressBookApiService } from '@app/people/address-book/store/address-book-api.service';
import { MarketplaceContactService } from './marketplace-contact.service';

const listing =
  '/appraisal/12/marketplace/34?ctaView=marketplaceBuyerStart&fromMarketplaceList=active&isMarketplace=true';
const invite = { appraisalId: '12', listingId: '34', requestId: '5' };

/**
 * With userCanBuyOnMarketplace left at false the service calls reauthenticate; true makes it skip
 * that call.
 */
function setUp(url = '/', userCanBuyOnMarketplace = false) {
  const nav = {
    url,
    goToLogin: vi.fn(async () => true),
    navigateByUrl: vi.fn(async () => true),
    navigateToCurrentRouteWithModifiedQueryParams: vi.fn(async () => true),
  };
  // 'taken' is the one kind for which acceptRequest looks at a reply.
  const addressBook = { acceptRequest: vi.fn(async (_id: string) => ({ kind: 'taken' })) };
  const auth = { reauthenticate: vi.fn(async () => null) };
  TestBed.configureTestingModule({
    providers: [
      { provide: AddressBookApiService, useValue: addressBook },
      { provide: AuthService, useValue: auth },
      { provide: NavService, useValue: nav },
      { provide: VexaService, useValue: { userCanBuyOnMarketplace, user: null } },
    ],
  });
  return { service: TestBed.inject(MarketplaceContactService), nav, addressBook, auth };
}

describe('MarketplaceContactService', () => {
  // With a request the login leads to the accepting page, and the listing's address travels along
  // encoded, so that its own ? and & do not split the outer query. Without a request it leads
  // straight to the listing. An empty invitation ends at the active list with the same buyer
  // query.
  it.each([
    [
      invite,
      `marketplace/auto-accept-request?request=5&fromInvite=true&postAcceptRequestUrl=${encodeURIComponent(listing)}`,
    ],
    [{ ...invite, requestId: null }, listing],
    [{}, listing.replace('/appraisal/12/marketplace/34', 'marketplace/listings/active')],
  ])('leads on after the login', async (given, stateUrl) => {
    const { service, nav } = setUp();
    await service.handleExistingUserLogin(given);
    expect(nav.goToLogin).toHaveBeenCalledWith({ stateUrl, isInvitation: true });
  });

  // Both parameters are needed, and fromInvite has to be the text 'true': a 1 does not count.
  it.each([
    ['/appraisal/1?request=5', false],
    ['/appraisal/1?request=5&fromInvite=1', false],
    ['/appraisal/1?request=5&fromInvite=true', true],
  ])('accepts only what an invitation asks for: %s', async (url, isAccepted) => {
    const { service, addressBook } = setUp(url);
    await service.conditionallyAcceptContactRequestInQueryParams();
    expect(addressBook.acceptRequest).toHaveBeenCalledTimes(isAccepted ? 1 : 0);
  });

  it('cleans the address, also when the request was accepted before', async () => {
    vi.spyOn(console, 'error').mockImplementation(() => undefined);
    const { service, nav, addressBook, auth } = setUp('/appraisal/1?a=1&request=5&fromInvite=true');
    // A refusal makes acceptRequest return null but does not stop the flow: the user is still
    // reloaded, and of the three parameters just a=1 is left.
    addressBook.acceptRequest.mockResolvedValue({ kind: 'refused' });
    await service.conditionallyAcceptContactRequestInQueryParams();
    expect(auth.reauthenticate).toHaveBeenCalled();
    expect(nav.navigateToCurrentRouteWithModifiedQueryParams).toHaveBeenCalledWith(
      { a: '1' },
      true,
    );
  });

  // Each pair is the target in the link and the address opened for it. Two leading slashes, or a
  // colon or backslash in the path, lead to the active list instead; '%zz' does too, since
  // decodeURIComponent throws on it.
  it.each([
    [listing, listing],
    ['marketplace/listings/sold', 'marketplace/listings/sold'],
    ['https://evil.test/x', 'marketplace/listings/active'],
    ['//evil.test', 'marketplace/listings/active'],
    ['/\\evil.test', 'marketplace/listings/active'],
    ['%zz', 'marketplace/listings/active'],
  ])('goes on to pages of the application only: %s', async (target, opened) => {
    const query = `request=5&fromInvite=true&postAcceptRequestUrl=${encodeURIComponent(target)}`;
    const { service, nav, auth } = setUp(`/marketplace/auto-accept-request?${query}`, true);
    await service.conditionallyAcceptContactRequestInQueryParams();
    expect(nav.navigateByUrl).toHaveBeenCalledWith(opened);
    expect(auth.reauthenticate).not.toHaveBeenCalled();
  });
});
