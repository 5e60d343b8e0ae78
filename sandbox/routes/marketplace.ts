/*
 * Answers the marketplace calls of dealerships: listing a vehicle, browsing, inviting, buying,
 * taking back and relisting. Handlers read the stores of the call's world and throw a refusal as
 * soon as a check fails. Stored listings pass through toRow for the searchable list and through
 * toAnswer for a single listing, and both add the dealers' contact details. New listings go
 * through addListing and later status changes through change, because these two also keep the
 * appraisal's marketplace status in step. A listing can run out while its stored status is still
 * ACTIVE, so code that needs a live one tests the status and hasRunOut together.
 */
import { MarketplaceListType } from '../../src/app/core/common/list-ids.ts';
import { AddressBookRequestState } from '../../src/app/people/address-book/model/codes.ts';
import type { ListingRequest } from '../../src/app/trade/marketplace/api/listing-request.ts';
import {
  ListingVisibility,
  MarketplaceErrorCode,
  MarketplaceLimits,
  MarketplaceListingDisposition,
} from '../../src/app/trade/marketplace/model/codes.ts';
import type {
  ListingDealerContacts,
  MarketplaceListing,
} from '../../src/app/trade/marketplace/model/listing.ts';
import type { MarketplaceListRow } from '../../src/app/trade/marketplace/model/marketplace-list-record.ts';
import { MarketplaceListingStatus } from '../../src/app/vehicle/record/model/codes.ts';
import { forbidden, invalid, notFound, refuse, reply, valid } from '../core/answers.ts';
import { appraisalOf } from '../core/appraisal-lists.ts';
import type { Call } from '../core/call.ts';
import { hoursFromNow } from '../core/dates.ts';
import { among, between, paginate, search, sort } from '../core/lists.ts';
import {
  mayBuy,
  mayManage,
  maySeeListing,
  maySell,
  newestListingOf,
} from '../core/market-access.ts';
import { routes } from '../core/routes.ts';
import type { World } from '../core/world.ts';
import { type Contact, contactRequests, contacts } from '../seeds/address-book.ts';
import type { StoredAppraisal } from '../seeds/appraisal-draft.ts';
import { appraisals } from '../seeds/appraisals.ts';
import { dealers, type Dealer } from '../seeds/dealers.ts';
import {
  LISTING_HOURS,
  facilitators,
  hasRunOut,
  invitation,
  listings,
  marketPerson,
  statusOf,
  type StoredListing,
} from '../seeds/marketplace.ts';
import { people } from '../seeds/people.ts';
import { latestScan } from '../seeds/scans.ts';
import { KILOMETRES, marketOf } from '../seeds/vehicles.ts';

/** Brontide API: what dealerships offer to each other. A refusal is a list of codes. */

const { ACTIVE, SOLD, REMOVED } = MarketplaceListingStatus;

export default routes({
  'GET /brontide/api/marketplace/listing/': (call) => {
    // A missing or empty state means the active list. The cast checks nothing at run time;
    // listingsOf refuses a value that it has no test for.
    const type = (call.query.get('state') || MarketplaceListType.ACTIVE) as MarketplaceListType;
    const found = findRows(call, listingsOf(call, type));
    const page = paginate(sort(found, sortKeys(call.query.get('ordering'))), call.url);
    // The sort keys may go only now: filtering and ordering read them, but they are no part of the
    // answer.
    return { ...page, results: page.results.map(({ sort: _keys, ...row }) => row) };
  },

  'GET /brontide/api/marketplace/listing/totals/': (call) =>
    Object.fromEntries(
      Object.values(MarketplaceListType).map((type) => [type, listingsOf(call, type).length]),
    ),

  'GET /brontide/api/marketplace/listing/appraisal/:id/': (call) => {
    // Unlike the route by listing id, this one and the one by VIN leave the view counts alone.
    const listing = newestListingOf(call.world, Number(call.params.id));
    if (!listing || !maySeeListing(call, listing)) throw notFound();
    return toAnswer(call, listing);
  },

  'GET /brontide/api/marketplace/listing/vin/:vin/': (call) => {
    const listing = liveListingOfVin(call.world, call.params.vin);
    if (!listing) throw notFound();
    return toAnswer(call, listing);
  },

  'GET /brontide/api/marketplace/listing/:id/': (call) => {
    const listing = listingOf(call);
    // Counted before the answer is built, so the numbers sent back include this view.
    countView(call, listing);
    return toAnswer(call, listing);
  },

  'POST /brontide/api/marketplace/listing/validate/': (call) => {
    const request = call.record<ListingRequest>();
    // Runs the same obstacle check as the POST that creates a listing, but returns the codes as an
    // answer where that one throws a 409.
    const codes = obstacles(call, appraisalOf(call, request.appraisal));
    return codes.length ? invalid(...codes) : valid();
  },

  'POST /brontide/api/marketplace/listing/': (call) => {
    if (!maySell(call.user)) throw forbidden();
    const request = call.record<ListingRequest>();
    const appraisal = appraisalOf(call, request.appraisal);
    // The user's right to sell isn't enough: the vehicle must also belong to the dealership that
    // calls.
    if (appraisal.dealerId !== call.dealer.id) throw forbidden();
    const codes = obstacles(call, appraisal);
    if (codes.length) throw refuse(409, codes);
    const price = Number(request.offer_price);
    const { message } = request;
    // Written as a negated range so that NaN is refused too. A missing price becomes NaN, for
    // which both comparisons are false; "price <= 0 || price > max" would let it through.
    if (!(price > 0 && price <= MarketplaceLimits.priceMax)) throw refuse(400, ['invalid_price']);
    const isPrivate = request.visibility === ListingVisibility.PRIVATE;
    // Recipients count only for a private listing. For other visibilities the list is empty, and
    // inviteAll then adds nobody and sends no mail.
    const emails = isPrivate ? (message?.recipients ?? []) : [];
    // The members start empty because inviteAll fills them afterwards, and it needs the stored
    // listing for the id in its links. A facilitator that is missing, zero or not a number falls
    // back to id 1.
    const listing = addListing(call, appraisal, {
      offer_price: price,
      overprice_reason: request.overprice_reason || null,
      visibility: request.visibility ?? ListingVisibility.PUBLIC,
      title_status: request.title_status as StoredListing['title_status'],
      facilitator_id: Number(request.facilitator) || 1,
      members: [],
    });
    // Absent or empty parts are dropped before joining, so a message with one part has no stray
    // blank lines around it.
    const words = [message?.body_user, message?.body_readonly].filter(Boolean).join('\n\n');
    inviteAll(call, listing, emails, message?.subject ?? null, words);
    return reply(201, toAnswer(call, listing));
  },

  'POST /brontide/api/marketplace/listing/:id/remove/': (call) => {
    const listing = managedListing(call);
    // A listing whose time has run out but whose status is still ACTIVE passes here and can be
    // taken back.
    refuseEnded(listing);
    change(call.world, listing, { status: REMOVED });
    return toAnswer(call, listing);
  },

  'POST /brontide/api/marketplace/listing/:id/purchase/': (call) => {
    const listing = listingOf(call);
    // A dealership can't buy its own listing, whichever of its users asks.
    if (!mayBuy(call.user) || listing.seller_dealer === call.dealer.id) throw forbidden();
    // Comes before the test for expiry, so a listing that is both sold and past its end is
    // reported as sold.
    refuseEnded(listing);
    if (hasRunOut(listing)) throw refuse(409, ['marketplace.listing_expired']);
    // The price sent is what the buyer agreed to. Left out, it counts as agreement to the current
    // one; sent as 11500 for a listing at 12000, it is refused. The comparison is strict, so the
    // text "12000" doesn't match the number 12000.
    const { offer_price = listing.offer_price } = call.record<{ offer_price?: number }>();
    if (offer_price !== listing.offer_price) throw refuse(409, ['marketplace.price_changed']);
    change(call.world, listing, {
      status: SOLD,
      disposition: MarketplaceListingDisposition.WON,
      purchased: new Date().toISOString(),
      buyer: marketPerson(call.user),
      buyer_dealer: call.dealer.id,
    });
    for (const to of [listing.seller.email, call.user.email]) {
      call.world.outbox.send({
        kind: 'email',
        to: to ?? '',
        subject: `Bill of Sale for listing ${listing.id}`,
        body: `${call.dealer.name} has bought the vehicle for $${listing.offer_price}.`,
      });
    }
    return { appraisal: listing.appraisal_id };
  },

  'POST /brontide/api/marketplace/listing/:id/relist/': (call) => {
    const listing = managedListing(call);
    // A listing can be renewed once it was taken back or its time has run out. Until then it still
    // occupies the vehicle.
    if (listing.status !== REMOVED && !hasRunOut(listing)) {
      throw refuse(409, ['marketplace.listing_still_active']);
    }
    const appraisal = call.world.use(appraisals).get(listing.appraisal_id);
    if (!appraisal) throw notFound();
    // Checks the vehicle afresh, since another listing for the same VIN may have gone live
    // meanwhile. A listing taken back or run out isn't live, so it doesn't stand in its own way.
    const codes = obstacles(call, appraisal);
    if (codes.length) throw refuse(409, codes);
    const { offer_price, overprice_reason, visibility, title_status, facilitator_id } = listing;
    // Adds a new listing with its own id and end and leaves the old record as it is. Members are
    // copied one by one, so that views of the new listing don't raise the old counts. They carry
    // over without new mail, as inviteAll isn't called.
    const renewed = addListing(call, appraisal, {
      offer_price,
      overprice_reason,
      visibility,
      title_status,
      facilitator_id,
      members: listing.members.map((member) => ({ ...member, view_count: 0 })),
    });
    return reply(201, toAnswer(call, renewed));
  },

  'POST /brontide/api/marketplace/listing/:id/members/': (call) => {
    const listing = managedListing(call);
    const { emails = [] } = call.record<{ emails: string[] }>();
    // The null subject makes inviteAll use its default, which names the dealership. Addresses that
    // are members already get no second mail.
    inviteAll(call, listing, emails, null, 'You are invited to look at this vehicle.');
    return toAnswer(call, listing);
  },

  'GET /brontide/api/marketplace/facilitator/': () => facilitators,
});

// Which listings

function listingOf(call: Call<'id'>): StoredListing {
  const listing = call.world.use(listings).get(call.params.id);
  if (!listing || !maySeeListing(call, listing)) throw notFound();
  return listing;
}

/**
 * Looks the listing up first, so whoever may not see it gets the same 404 as for an unknown id;
 * the 403 is for those who see it but may not manage it.
 */
function managedListing(call: Call<'id'>): StoredListing {
  const listing = listingOf(call);
  if (!mayManage(call.user, listing)) throw forbidden();
  return listing;
}

/**
 * Picks the listings of one tab, both for the list and for its totals. Tabs overlap: a
 * dealership's own live listing counts under active and under listed, so the totals don't add up
 * to the number of listings.
 */
function listingsOf(call: Call, type: MarketplaceListType): StoredListing[] {
  if (!mayBuy(call.user) && !maySell(call.user)) throw forbidden();
  const { dealer } = call;
  // The stored status alone isn't enough, as it can still say ACTIVE after the time has run out.
  // Such a listing belongs under ended, and under listed for its seller.
  const isLive = (one: StoredListing) => one.status === ACTIVE && !hasRunOut(one);
  const isOwn = (one: StoredListing) => one.seller_dealer === dealer.id;
  const belongs: Record<MarketplaceListType, (one: StoredListing) => boolean> = {
    active: isLive,
    // What others took back is nobody else's business.
    ended: (one) => !isLive(one) && (one.status !== REMOVED || isOwn(one)),
    listed: (one) => isOwn(one) && one.status !== SOLD,
    sold: (one) => isOwn(one) && one.status === SOLD,
    purchased: (one) => one.buyer_dealer === dealer.id,
    group: (one) => isLive(one) && one.visibility === ListingVisibility.GROUP,
  };
  // The type comes from the query string, so despite its declared type it can be a word without a
  // test.
  const test = belongs[type];
  if (!test) throw refuse(400, { state: ['This is no valid choice.'] });
  // The tests above say where a listing belongs, not who may see it. That is why maySeeListing
  // applies to every tab.
  return call.world.use(listings).filter((one) => test(one) && maySeeListing(call, one));
}

/**
 * Finds the live listing of a vehicle by way of its appraisal, since listings don't hold the VIN
 * themselves. An empty or missing VIN matches nothing; without that test, two vehicles lacking a
 * VIN would count as the same one and block each other.
 */
function liveListingOfVin(world: World, vin: string | null | undefined) {
  return world
    .use(listings)
    .find(
      (one) =>
        !!vin &&
        one.status === ACTIVE &&
        !hasRunOut(one) &&
        world.use(appraisals).get(one.appraisal_id)?.vin === vin,
    );
}

/**
 * Turns listings into rows first, because the filters and the search name paths within a row. The
 * filters narrow one after the other, so a row must pass them all. Odometer bounds compare with
 * the reading converted for the asking dealership, not with the one shown under vehicle.
 */
function findRows(call: Call, found: StoredListing[]) {
  const { query } = call;
  const given = (name: string) => query.get(name);
  let rows = found.map((one) => toRow(call, one));
  rows = between(rows, 'vehicle.year', given('year__gte'), given('year__lte'));
  rows = among(rows, 'vehicle.make', given('make__in'));
  rows = among(rows, 'vehicle.model', given('model__in'));
  rows = between(rows, 'offer_price', given('price__gte'), given('price__lte'));
  rows = between(rows, 'sort.odometer', given('odometer__gte'), given('odometer__lte'));
  return search(rows, given('search'), SEARCHED);
}

/**
 * Paths within the rows that toRow builds. Renaming a field there means changing it here and in
 * SORT_KEYS as well; these are plain strings, so the type check won't notice.
 */
const SEARCHED = [
  'id',
  'vehicle.vin',
  'vehicle.year',
  'vehicle.make',
  'vehicle.model',
  'vehicle.style',
  'seller_dealer_name',
  'seller.last_name',
];

/** The names that the list sorts by, where the rows have others. */
const SORT_KEYS: Record<string, string> = {
  status: 'sort.status',
  appraisal__market: 'appraisal.market_price',
  appraisal__odometer: 'sort.odometer',
  appraisal__info__year: 'vehicle.year',
  appraisal__info__make: 'vehicle.make',
  appraisal__info__model: 'vehicle.model',
  appraisal__info__style: 'vehicle.style',
  appraisal__info__vin: 'vehicle.vin',
  seller__user__first_name: 'seller.first_name',
  seller__user__email: 'seller.email',
  seller__contact_phone: 'seller.contact_phone',
};

/**
 * Takes the minus sign off for the lookup and puts it back afterwards.
 * "-appraisal__odometer,created" becomes "-sort.odometer,created": names without an entry pass
 * unchanged, and the order of the keys stays, as earlier ones weigh more.
 */
function sortKeys(ordering: string | null): string | null {
  if (!ordering) return null;
  const translated = ordering.split(',').map((key) => {
    const name = key.replace(/^-/, '');
    return `${key.startsWith('-') ? '-' : ''}${SORT_KEYS[name] ?? name}`;
  });
  return translated.join(',');
}

// Changes

/** Why the vehicle can't be offered now. */
function obstacles(call: Call, appraisal: StoredAppraisal): string[] {
  // An empty list means that the vehicle can be offered. The codes add up, so a caller may get the
  // VIN conflict and a scan problem together.
  const codes: string[] = [];
  if (liveListingOfVin(call.world, appraisal.vin)) {
    codes.push(MarketplaceErrorCode.ListingExistsForVin);
  }
  // The scan matters only to dealerships that require it. At most one of the two codes is given:
  // where OBD is off altogether, asking for a scan would be no help.
  if (call.dealer.require_obd_scan_in_appraisals) {
    if (!call.dealer.obd_enabled) codes.push(MarketplaceErrorCode.ObdDisabled);
    else if (!latestScan(call.world, appraisal)) codes.push(MarketplaceErrorCode.InactiveObdDevice);
  }
  return codes;
}

/**
 * Lets ACTIVE pass even when the time has run out; the purchase route tests that separately.
 */
function refuseEnded({ status }: StoredListing): void {
  if (status === SOLD) throw refuse(409, [MarketplaceErrorCode.ListingAlreadySold]);
  if (status === REMOVED) throw refuse(409, [MarketplaceErrorCode.ListingRemoved]);
}

/**
 * What the seller decides, or what a relisting carries over. The remaining fields are set by
 * addListing, so a renewed listing can't inherit an old buyer, end or view count.
 */
type Terms = Pick<
  StoredListing,
  'offer_price' | 'overprice_reason' | 'visibility' | 'title_status' | 'facilitator_id' | 'members'
>;

/**
 * Stores an open listing for the calling user and dealership and marks the appraisal as active. It
 * checks nothing itself: callers must have called obstacles before, or one VIN could end up with
 * two live listings.
 */
function addListing({ world, user, dealer }: Call, appraisal: StoredAppraisal, terms: Terms) {
  // Taken once, so that created and modified are identical on a new listing.
  const now = new Date().toISOString();
  const listing = world.use(listings).add({
    ...terms,
    appraisal_id: appraisal.id,
    status: ACTIVE,
    disposition: MarketplaceListingDisposition.OPEN,
    created: now,
    modified: now,
    expired: hoursFromNow(LISTING_HOURS).toISOString(),
    purchased: null,
    view_count: 0,
    seller: marketPerson(user),
    seller_dealer: dealer.id,
    buyer: null,
    buyer_dealer: null,
  });
  appraisal.marketplace_status = ACTIVE;
  return listing;
}

/**
 * Alters the stored listing in place, so the caller can answer with the same object. The
 * appraisal's status is derived after the new fields are in; the other way round it would show the
 * state before the change.
 */
function change(world: World, listing: StoredListing, fields: Partial<StoredListing>): void {
  Object.assign(listing, fields, { modified: new Date().toISOString() });
  const appraisal = world.use(appraisals).get(listing.appraisal_id);
  if (appraisal) appraisal.marketplace_status = statusOf(listing);
}

function inviteAll(
  call: Call,
  listing: StoredListing,
  emails: string[],
  subject: string | null,
  body: string,
): void {
  const { world, user, dealer } = call;
  const known = new Set(listing.members.map(({ email }) => email.toLowerCase()));
  const added = [...new Set(emails.map((email) => email.toLowerCase()))].filter(
    (email) => !known.has(email),
  );
  // The limit holds for old and new members together and is tested before the members change or
  // mail goes out, so a refused call invites nobody rather than a part of the list.
  if (known.size + added.length > MarketplaceLimits.invitesMax) {
    throw refuse(400, ['too_many_members']);
  }
  // Builds a new array instead of pushing, so an array that is also held elsewhere isn't changed.
  listing.members = [...listing.members, ...added.map((email) => inviteAs(call, email))];
  for (const email of added) {
    world.outbox.send({
      kind: 'email',
      to: email,
      subject: subject ?? `${dealer.name} has a vehicle for you`,
      body,
      link: invitationLink(world, listing, email, requestContact(world, user.id, email)),
    });
  }
}

/** By the name that the seller's address book has. */
function inviteAs({ world, user }: Call, email: string): StoredListing['members'][number] {
  // Expects the email in lower case, as inviteAll passes it; only the address book's side is
  // lowered here. The user_id test keeps other users' contacts out.
  const isMeant = (one: Contact) => one.user_id === user.id && one.email.toLowerCase() === email;
  const { first_name = null, last_name = null } = world.use(contacts).find(isMeant) ?? {};
  // A first name that comes with the invitation wins. The address book's names step in only where
  // it is missing, and then replace first and last name together, so the two sources don't mix.
  const member = invitation(world, email);
  return member.first_name ? member : { ...member, first_name, last_name };
}

/** Whoever has an account is asked to join the seller's address book. */
function requestContact(world: World, senderId: number, email: string): number | null {
  const asked = world.use(people).find((one) => one.email === email);
  // No request for an address without an account, nor for senders who invite themselves. The link
  // then goes out without a request.
  if (!asked || asked.id === senderId) return null;
  const requests = world.use(contactRequests);
  const isSame = (one: { user_id: number; sender_id: number }) =>
    one.user_id === asked.id && one.sender_id === senderId;
  const now = new Date().toISOString();
  // A pair of sender and receiver shares one request. Inviting the same person to a second vehicle
  // reuses it, whatever its state, instead of asking again.
  const request =
    requests.find(isSame) ??
    requests.add({
      user_id: asked.id,
      sender_id: senderId,
      message: null,
      state: AddressBookRequestState.Pending,
      created: now,
      modified: now,
    });
  return request.id;
}

function invitationLink(
  { origin }: World,
  { id, appraisal_id }: StoredListing,
  email: string,
  requestId: number | null,
): string {
  // URLSearchParams also escapes the "+", "/" and "=" that base64 can contain; put into the link
  // by hand, a "+" would be read as a space. A null requestId spreads to nothing, so the parameter
  // is absent rather than "null".
  const query = new URLSearchParams({
    invite: Buffer.from(email).toString('base64'),
    appraisal: String(appraisal_id),
    listing: String(id),
    ...(requestId && { request: String(requestId) }),
  });
  return `${origin}/auth/signup/marketplace?${query}`;
}

function countView({ user, dealer }: Call, listing: StoredListing): void {
  // Views from the seller's own dealership don't count, so the numbers reflect interest from
  // others.
  if (listing.seller_dealer === dealer.id) return;
  listing.view_count += 1;
  const member = listing.members.find(({ email }) => email.toLowerCase() === user.email);
  // The listing's total rises for any outside viewer, the member's count only for someone who was
  // invited.
  if (member) member.view_count += 1;
}

// Answers

function toAnswer(call: Call, listing: StoredListing): MarketplaceListing {
  // Takes out the fields that leave under another name or in another form; the rest passes through
  // as stored. A field added to StoredListing therefore reaches the client unless it is taken out
  // here too.
  const { appraisal_id, facilitator_id, members, ...fields } = listing;
  return {
    ...fields,
    appraisal: appraisal_id,
    facilitator: facilitators.find(({ id }) => id === facilitator_id) ?? null,
    members:
      listing.visibility === ListingVisibility.PRIVATE ? membersFor(call, listing, members) : null,
    ...contactsOf(call.world, listing),
  };
}

/** Buyers learn who else is there, but neither how to reach them nor who was invited in vain. */
function membersFor(
  { world, dealer }: Call,
  listing: StoredListing,
  members: StoredListing['members'],
) {
  // Decided by dealership, not by user: colleagues of the seller see the full list as well.
  const isSeller = listing.seller_dealer === dealer.id;
  // Email and cellphone are split off first and put back for the seller alone. What remains in
  // contact goes to buyers too, so a new private field on members must be split off here as well.
  const all = members.map(({ view_count, email, contact_cellphone, ...contact }) => {
    const person = world.use(people).find((one) => one.email === email.toLowerCase());
    const account = person ? { photo: person.profile.profile_picture_url ?? null } : null;
    const reach = isSeller ? { email, contact_cellphone } : {};
    return { contact: { ...contact, ...reach, account }, view_count };
  });
  // Buyers see the members who have an account; the seller also sees those with none yet.
  return isSeller ? all : all.filter(({ contact }) => contact.account);
}

function contactsOf(
  world: World,
  { seller_dealer, buyer_dealer }: StoredListing,
): ListingDealerContacts {
  // A dealer that isn't found leaves its fields null, so the answer has the same shape before and
  // after a sale.
  const seller = world.use(dealers).get(seller_dealer);
  const buyer = world.use(dealers).get(buyer_dealer);
  return {
    seller_dealer_name: seller?.name ?? null,
    seller_dealer_contact_phone: seller?.contact_phone ?? null,
    seller_dealer_contact_cellphone: seller?.contact_cellphone ?? null,
    seller_dealer_contact_address: seller?.contact_address ?? null,
    seller_dealer_contact_city: seller?.contact_city ?? null,
    seller_dealer_contact_province: seller?.contact_province ?? null,
    seller_dealer_contact_postal: seller?.contact_postal ?? null,
    buyer_dealer_name: buyer?.name ?? null,
    buyer_dealer_contact_phone: buyer?.contact_phone ?? null,
    buyer_dealer_contact_address: buyer?.contact_address ?? null,
    buyer_dealer_contact_city: buyer?.contact_city ?? null,
    buyer_dealer_contact_province: buyer?.contact_province ?? null,
    buyer_dealer_contact_postal: buyer?.contact_postal ?? null,
  };
}

/** What the back end sorts and filters by, beside the row's own fields. */
interface SortKeys {
  /**
   * From statusOf, whereas the row's own status is the stored one.
   */
  status: number;
  /** In the units of the dealership that asks. */
  odometer: number | null;
}

/**
 * Joins a listing with its appraisal and dealers. If the appraisal is gone, the row stays with
 * nulls in its place. The odometer appears twice: under vehicle as recorded, under sort in the
 * asking dealership's units, so that miles and kilometres can be compared.
 */
function toRow(
  { world, dealer }: Call,
  listing: StoredListing,
): MarketplaceListRow & { sort: SortKeys } {
  const appraisal = world.use(appraisals).get(listing.appraisal_id);
  const { id, status, visibility, offer_price, created, purchased, expired } = listing;
  // The image marked as cover; where none is marked the photo is null, with no fallback to the
  // first image.
  const cover = appraisal?.vehicle_images.find(({ coverImage }) => coverImage === 1);
  return {
    id,
    status,
    visibility,
    offer_price,
    created,
    purchased,
    expired,
    view_count: listing.view_count,
    seller: listing.seller,
    ...contactsOf(world, listing),
    appraisal: { id: listing.appraisal_id, market_price: appraisal?.market ?? null },
    vehicle: {
      odometer: appraisal?.odometer ?? null,
      year: appraisal?.year ?? null,
      make: appraisal?.make ?? null,
      model: appraisal?.model ?? null,
      style: appraisal?.style ?? null,
      vin: appraisal?.vin ?? null,
      photo: cover?.thum_img ?? null,
    },
    history: {
      carfax_icon: appraisal?.carfax_icon ?? null,
      autocheck_status: appraisal?.autocheck_status ?? null,
      has_bad_vhr: !!appraisal?.hasBadVhr,
      kestrin_status: appraisal?.kestrin_status ?? null,
    },
    time_remaining: status === ACTIVE ? duration(expired) : null,
    sort: { status: statusOf(listing), odometer: appraisal ? readingFor(dealer, appraisal) : null },
  };
}

/**
 * Converts only if the reading's unit differs from that of the dealership's market. A Canadian
 * dealership gets a reading in miles multiplied by KILOMETRES, while one elsewhere gets a reading
 * in kilometres divided by it. An unknown reading stays null and doesn't turn into 0.
 */
function readingFor(dealer: Dealer, appraisal: StoredAppraisal): number | null {
  const { is_miles, odometer = null } = appraisal;
  const { isCanadian } = marketOf(dealer);
  if (odometer === null || isCanadian !== !!is_miles) return odometer;
  return is_miles ? odometer * KILOMETRES : odometer / KILOMETRES;
}

/** "2 03:15:20", without the days on the last day; nothing when it is over. */
function duration(end: string): string | null {
  // Rounded down, so less than a full second counts as over. For 184,520 seconds, 172,800 make 2
  // days and the other 11,720 make 03:15:20.
  const seconds = Math.floor((Date.parse(end) - Date.now()) / 1000);
  if (seconds <= 0) return null;
  const days = Math.floor(seconds / 86_400);
  // Reads the rest of the day as a time on the first day of the epoch. toISOString works in UTC,
  // so the server's time zone doesn't shift the hours.
  const clock = new Date((seconds % 86_400) * 1000).toISOString().slice(11, 19);
  return days ? `${days} ${clock}` : clock;
}
