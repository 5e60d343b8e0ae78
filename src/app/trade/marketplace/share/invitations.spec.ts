/*
 * Tests the invitation parts of a listing as drawn components, from typing an address to what
 * becomes of it when the request fails, succeeds or outlives the session. State is put into the
 * real services before drawing, and only `addMembers` is replaced, to decide how a request ends.
 * No translations are loaded, so the expected texts are translation keys.
 */
import { TestBed } from '@angular/core/testing';
import { By } from '@angular/platform-browser';
import { UserScope } from '@app/core/state/user-scope';
import { TranslationService } from '@app/core/translation/translation.service';
import { UnsentEntriesService } from '@app/trade/actions/column/unsent-entries.service';
import { draw } from '@app/ui/testing/draw';
import { setUpAppraisal } from '@app/vehicle/record/testing/appraisal-test-bed';
import { provideTranslateService } from '@ngx-translate/core';
import { MarketplaceAddressBookService } from '../api/marketplace-address-book.service';
import { ListingVisibility } from '../model/codes';
import { ExtendedListing } from '../model/extended-listing';
import { type ListingMember, MarketplaceListing } from '../model/listing';
import { MarketplaceService } from '../store/marketplace.service';
import { AddressbookEmailSelectComponent } from './addressbook-email-select.component';
import { MarketplaceListingMemberComponent } from './marketplace-listing-member.component';
import { PrivateMarketplaceContentComponent } from './private-marketplace-content.component';

beforeEach(() => {
  setUpAppraisal([provideTranslateService(), TranslationService]);
});

describe('addressbook-email-select', () => {
  // The 48 hidden addresses and the first two typed make exactly 50, which is allowed; the third
  // makes 51.
  it('counts people invited before, and tells nobody of a selection beyond the maximum', async () => {
    const emails = ['a@x.test', 'b@x.test', 'c@x.test'];
    TestBed.inject(MarketplaceAddressBookService).setState({
      listingContactChoices: emails.map((id) => ({ id, label: id })),
    });
    const { component, element, fixture } = await draw(AddressbookEmailSelectComponent, {
      hasSubmitButton: true,
      maxSelections: 50,
      hiddenSelectionsCount: 48,
    });
    const changes: string[][] = [];
    component.onChange.subscribe((change) => changes.push(change));
    const field = element.querySelector('input') as HTMLInputElement;
    // Setting the value alone goes unnoticed: the input event announces the text and Enter turns
    // it into chips. A comma parts several addresses typed at once.
    const type = async (text: string) => {
      field.value = text;
      field.dispatchEvent(new Event('input'));
      field.dispatchEvent(new KeyboardEvent('keydown', { key: 'Enter' }));
      await fixture.whenStable();
    };
    // A function, because the page has to be searched anew after each step.
    const canSend = () => !element.querySelector('pill-button [aria-disabled=true]');

    await type('a@x.test, b@x.test');
    // Two addresses entered together arrive as one change, not as two.
    expect([changes, canSend()]).toEqual([[emails.slice(0, 2)], true]);
    await type('c@x.test');
    // Still one change: the third address was held back from listeners, while the button is
    // disabled and the message appears.
    expect([changes.length, canSend()]).toEqual([1, false]);
    expect(element.textContent).toContain('addressBookEmailSelect.errors.exceedsMax');
  });
});

describe('private-marketplace-content', () => {
  // The field is drawn only for the seller of a private listing that isn't inactive, so the state
  // has to be set before drawing or the query finds nothing. Tests emit the outputs of `select`
  // directly, which spares them typing and the confirmation.
  async function open() {
    const listing = MarketplaceListing.create({ id: 5, visibility: ListingVisibility.PRIVATE });
    const marketplace = TestBed.inject(MarketplaceService);
    marketplace.setState({ listing: ExtendedListing.fromListing(listing) });
    marketplace.setState({ userIsSeller: true });
    const { element, fixture } = await draw(PrivateMarketplaceContentComponent);
    const field = fixture.debugElement.query(By.directive(AddressbookEmailSelectComponent));
    const select = field.componentInstance as AddressbookEmailSelectComponent;
    return { element, fixture, select };
  }

  // False means that nobody was invited. Both outputs fire before anything is awaited, so ben is
  // chosen while the request for ann is under way. Afterwards ann comes back in front of ben,
  // which is the order the pattern demands.
  it('gives back who was not invited, beside those added meanwhile', async () => {
    vi.spyOn(TestBed.inject(MarketplaceService), 'addMembers').mockResolvedValue(false);
    const { element, fixture, select } = await open();
    select.onSubmit.emit(['ann@x.test']);
    select.onChange.emit(['ben@x.test']);
    await fixture.whenStable();
    expect(element.textContent).toMatch(/ann@x.test.*ben@x.test/s);
  });

  it('holds nobody back who has invited all that he chose', async () => {
    vi.spyOn(TestBed.inject(MarketplaceService), 'addMembers').mockResolvedValue(true);
    const { element, fixture, select } = await open();
    const entries = TestBed.inject(UnsentEntriesService);
    // Passes input events on by hand, so that there is a pending entry to forget; the event below
    // has to bubble to get here from the field.
    element.addEventListener('input', (event) => entries.note(event));
    element.querySelector('input')?.dispatchEvent(new Event('input', { bubbles: true }));
    expect(entries.isPending()).toBe(true);
    select.onSubmit.emit(['ann@x.test']);
    await fixture.whenStable();
    expect(entries.isPending()).toBe(false);
  });

  // At the end of the session ann is on her way and ben is still in the field, so each is held in
  // a different place. A new component for the same user has to show both.
  it('keeps who is chosen over the end of the session', async () => {
    const scope = TestBed.inject(UserScope);
    const ann = { userId: 1, profileId: 1, dealerId: 101 };
    scope.begin(ann);
    const { fixture, select } = await open();
    // A promise that never settles keeps the request open until the session has ended.
    vi.spyOn(TestBed.inject(MarketplaceService), 'addMembers').mockReturnValue(
      new Promise(() => {}),
    );
    select.onSubmit.emit(['ann@x.test']);
    select.onChange.emit(['ben@x.test']);
    // The session ends while the component still exists, so its addresses can be collected before
    // it is destroyed.
    scope.end();
    fixture.destroy();
    scope.begin(ann);
    expect((await open()).element.textContent).toMatch(/ann@x.test.*ben@x.test/s);
  });
});

describe('marketplace-listing-member', () => {
  // Everyone works at Bay Cars and has one view unless a case says otherwise, hence the singular
  // key in `views`.
  const member = (contact: Partial<ListingMember['contact']>): ListingMember => ({
    contact: { first_name: null, last_name: null, dealer_name: 'Bay Cars', ...contact },
    view_count: 1,
  });
  const views = 'marketplace.manageListing.invites.viewCount.singular';
  const at = 'marketplace.manageListing.member.at';
  // The `account`, even an empty one, is what makes a member count as having accepted; the last
  // case below lacks it and reads as invited.
  const known = { email: 'ann@x.test', contact_cellphone: '6145550100', account: {} };

  // Without personal information the phone and the address go, but a name stays. An address stands
  // in for a missing name only in the personal view; otherwise the dealer remains alone, without
  // the joining word. A missing dealer drops that word too.
  it.each([
    [{ ...known, first_name: 'Ann' }, true, [`Ann ${at} Bay Cars`, `(614) 555-0100  |  ${views}`]],
    [{ ...known, first_name: 'Ann' }, false, [`Ann ${at} Bay Cars`, views]],
    [known, true, [`ann@x.test ${at} Bay Cars`, `(614) 555-0100  |  ${views}`]],
    [known, false, ['Bay Cars', views]],
    [
      { email: 'ann@x.test', dealer_name: null },
      true,
      ['ann@x.test', 'marketplace.manageListing.invites.invited'],
    ],
  ])('describes %j, personally: %s', async (contact, showPersonalInfo, lines) => {
    const { element } = await draw(MarketplaceListingMemberComponent, {
      member: member(contact),
      showPersonalInfo,
    });
    const shown = [...element.querySelectorAll('.line')].map((line) => line.textContent);
    expect(shown).toEqual(lines);
  });
});
