/*
 * Opens the application's pages area by area and looks at them at three widths for faults of
 * layout and for targets too small for a finger. A test logs in once and then moves from address
 * to address inside the running application. `followRequests` says when a page has come to rest;
 * after that `stumblingBlocks`, `findFaults` and `smallTargets` each give a list that should be
 * empty. These checks are soft, so a fault on one page doesn't keep the next from being looked at.
 */
import type { Page, Request } from '@playwright/test';
import { CASES } from '../sandbox/seeds/appraisal-cases.ts';
import { appraisals } from '../sandbox/seeds/appraisals.ts';
import { ITEMS } from '../sandbox/seeds/inventory.ts';
import { LISTINGS } from '../sandbox/seeds/marketplace.ts';
import { RULE_CASES } from '../sandbox/seeds/rules.ts';
import { stock } from '../sandbox/seeds/stock.ts';
import { smallTargets } from './fingers.ts';
import { expect, logIn, test } from './fixtures.ts';
import { stumblingBlocks } from './stumbling-blocks.ts';

/**
 * Puts the path before every word of a list parted by single spaces: `below('/driveway', 'invites
 * invite/new')` gives `/driveway/invites` and `/driveway/invite/new`.
 */
const below = (path: string, ends: string) => ends.split(' ').map((end) => `${path}/${end}`);

const APPRAISAL = `/appraisal/${CASES.detailed}`;
const AUTOMATION = '/marketplace-automation';
const RULE = `${AUTOMATION}/rules-engine/rule`;

/** Every page, by area. `VIN` and `STOCK` stand for the numbers of the appraisal and of a vehicle in stock. */
const AREAS: Record<string, { user?: string; pages: string[] }> = {
  'lists of appraisals': {
    pages: [
      ...below('/report', 'active all prospects offers archived serviceDrive'),
      ...below('/driveway', 'invites invite/new'),
    ],
  },
  'a new appraisal': {
    pages: [
      ...below('/appraisal', 'new new/2019 new/2019/Honda new/2019/Honda/Accord'),
      '/dashboard-v2',
      '/plugin',
    ],
  },
  'an appraisal': {
    pages: [
      APPRAISAL,
      ...below(APPRAISAL, 'gallery scorecard report?type=dealer report/mvda'),
      `/appraisal/7001/marketplace/${LISTINGS.onSale}`,
    ],
  },
  'an appraisal’s market': {
    pages: [
      APPRAISAL,
      ...below(`${APPRAISAL}/valuation`, 'guidebooks/VIN local-market/VIN'),
      `${APPRAISAL}/valuation/local-market/VIN/scatterplot`,
      ...below(`${APPRAISAL}/history/VIN`, 'listing chart'),
    ],
  },
  stock: {
    pages: [
      '/inventory-list',
      '/inventory/STOCK',
      ...below('/inventory/STOCK', 'gallery scorecard history/STOCK/listing'),
      ...below('/inventory/STOCK/valuation', 'guidebooks/STOCK local-market/STOCK'),
      ...below('/template-builder', 'vdp/templates/8 overlay-manager/overlays/1'),
    ],
  },
  auctions: {
    pages: below('/auctions', 'vehicles/search sales/search sales/recent sale/402/vehicles'),
  },
  marketplace: {
    pages: [...below('/marketplace/listings', 'active ended listed purchased sold group')],
  },
  automation: {
    pages: [
      `${AUTOMATION}/dashboard`,
      ...below(
        `${AUTOMATION}/lists`,
        'buying selling wholesaleInventorySearch wholesaleManualBids',
      ),
    ],
  },
  'buying rules': {
    pages: [
      ...below(`${AUTOMATION}/rules-engine`, 'rules/active rules/archived global-rules'),
      `${RULE}/v1/${RULE_CASES.full}/configuration`,
      ...below(`${RULE}/v2/${RULE_CASES.full}`, 'configuration audit-log purchases'),
    ],
  },
  people: {
    pages: [
      ...below('/address-book', 'contacts groups requests'),
      ...below(
        '/user-management/users/5018',
        'account-details add-ons product-settings location-and-language pricebar',
      ),
    ],
  },
  'my account': {
    pages: [
      ...below(
        '/my-account/my-profile',
        'account-details add-ons product-settings location-and-language pricebar change-password notifications',
      ),
      ...below('/my-account', 'dealer-profile/account-details'),
    ],
  },
  'settings of old': {
    pages: [
      ...below('/account', 'profile password import'),
      ...below(
        '/account/credentials',
        'autocheck carfax carfax-canada monroney corvask dealer-contact',
      ),
    ],
  },
  'reports on appraisals': {
    pages: [
      ...below('/reports/appraisals', 'top-performers pending-closes'),
      ...below('/reports/leads', 'top-performers pending-closes replacement-vehicle-summary'),
      ...below('/reports/valuations', 'history mvda top-users valuations-by-make vehicles'),
    ],
  },
  'pages of administrators': {
    user: 'admin',
    pages: [
      ...below(
        '/reports/admin',
        'dealer-api-usage dealership-performance user-activity offer-performance',
      ),
      '/account/dealer-console',
    ],
  },
  'the older dashboard': { user: 'classic', pages: ['/dashboard'] },
};

const WIDTHS = [1440, 820, 390];

test.use({ hasTouch: true });

// A look at a large page can take longer than ten seconds on a machine that is busy with other things.
const soft = expect.configure({ soft: true });

for (const [area, { user, pages }] of Object.entries(AREAS)) {
  test(`every page is whole at each width: ${area}`, async ({ page, sandbox }) => {
    const appraised = sandbox.world.use(appraisals).get(CASES.detailed)?.vin ?? '';
    const inStock = sandbox.world.use(stock).get(ITEMS.complete)?.vin ?? '';
    // Has to listen before the login, or requests already under way by then would be missing from
    // the count.
    const settled = followRequests(page);
    await logIn(page, user);
    await expect(page.locator('content-frame sidebar')).toBeAttached();
    // While the first page opens, the router may put its address back over the next one.
    await expect(page.locator('generic-row').first()).toBeVisible();

    for (const path of pages) {
      // Both words are replaced wherever they occur, so
      // `/inventory/STOCK/valuation/guidebooks/STOCK` gets the same VIN twice.
      const address = path.replaceAll('VIN', appraised).replaceAll('STOCK', inStock);
      // Each page opens at the widest size, whatever width the one before ended with.
      await page.setViewportSize({ width: 1440, height: 900 });
      // `pushState` changes the address without an event, so the `popstate` that the router reacts
      // to is sent by hand. The application keeps running, which spares a load and a login for
      // every page.
      await page.evaluate((to) => {
        history.pushState(null, '', to);
        dispatchEvent(new PopStateEvent('popstate'));
      }, address);
      await settled();
      // Compares a part only, as `page.url()` begins with the host. A redirect to another page
      // shows here; without this check the wrong page would be measured under this address.
      soft(page.url(), 'the page that opens').toContain(address);
      await soft.poll(() => stumblingBlocks(page), address).toEqual([]);
      for (const width of WIDTHS) {
        await page.setViewportSize({ width, height: 900 });
        // Whatever another width needs is asked for as it is drawn.
        await page.evaluate(twoFrames);
        // A change of width asks for less than a new page, so a shorter silence will do.
        await settled(50);
        await soft
          .poll(() => page.evaluate(findFaults), `${address} at ${width} pixels`)
          .toEqual([]);
        await soft
          .poll(() => smallTargets(page), `${address} at ${width} pixels, for fingers`)
          .toEqual([]);
      }
    }
  });
}

/** Gives back how to wait until the page has all that it asked for. */
function followRequests(page: Page) {
  // Playwright hands out the same object at the start and at the end of a request, so it can be
  // found again by identity. Failed requests are taken out too; otherwise one failure would keep
  // the set from ever being empty.
  const open = new Set<Request>();
  let last = 0;
  // Wraps a change to the set so that starts and ends both reset the clock. Silence is thus
  // counted from the last movement of either kind.
  const note = (change: (request: Request) => void) => (request: Request) => {
    change(request);
    last = Date.now();
  };
  page.on(
    'request',
    note((request) => open.add(request)),
  );
  page.on(
    'requestfinished',
    note((request) => open.delete(request)),
  );
  page.on(
    'requestfailed',
    note((request) => open.delete(request)),
  );
  return async (quiet = 200) => {
    // Starts the clock afresh. Straight after a change of address nothing may have been asked for
    // yet, and an old time would make the page seem at rest at once. With nothing open, the wait
    // still takes more than `quiet` milliseconds.
    last = Date.now();
    await expect
      .poll(() => open.size === 0 && Date.now() - last > quiet, { intervals: [25] })
      .toBe(true);
  };
}

/** Runs in the page. */
const twoFrames = () =>
  new Promise((resolve) => requestAnimationFrame(() => requestAnimationFrame(resolve)));

/** Runs in the page. */
function findFaults(): string[] {
  // The function is sent to the page as text and can't see anything outside itself, which is why
  // its lists and helpers are declared within it.
  const PRESSABLE =
    'a[href], button, input, select, textarea, [role=button], [role=tab], [role=checkbox], [role=switch], [role=radio]';
  /** Made to be moved sideways: tables, strips of photos and of choices. */
  const MOVES_SIDEWAYS =
    'generic-table *, .area > .container, photo-gallery-scroller *, condition-disclosures-menu *, action-center-table';

  const faults: string[] = [];
  // Names an element by itself and the nearest custom elements around it, three names at most,
  // outermost first. An `input` in `price-input` in `vehicle-form` becomes `vehicle-form
  // price-input input`, followed by up to 30 characters of its label or text.
  const nameOf = (element: Element) => {
    const hosts: string[] = [];
    for (let at: Element | null = element; at && hosts.length < 3; at = at.parentElement) {
      if (at === element || at.localName.includes('-')) hosts.unshift(at.localName);
    }
    const text = element.getAttribute('aria-label') ?? element.textContent ?? '';
    return `${hosts.join(' ')} "${text.trim().slice(0, 30)}"`;
  };
  const scrollers: Element[] = [];
  for (const element of document.querySelectorAll('html, body *')) {
    // The sizes are rounded to whole pixels, so a difference of one is no overflow: 101 in 100
    // passes, 102 doesn't. Inline elements report a `clientWidth` of 0 and are left out.
    const isWide = element.scrollWidth > element.clientWidth + 1 && element.clientWidth > 0;
    const isHigh = element.scrollHeight > element.clientHeight + 1;
    // Most of the cost lies in reading computed styles, so elements that fit are dropped first.
    if (!isWide && !isHigh) continue;
    const { overflowX, overflowY } = getComputedStyle(element);
    const isPage = element === document.documentElement;
    if (isHigh && /auto|scroll/.test(overflowY)) scrollers.push(element);
    // Something as high as the window that hides its overflow has an end that can't be scrolled
    // to. Smaller boxes may cut their content on purpose.
    if (isHigh && overflowY === 'hidden' && element.clientHeight >= innerHeight) {
      faults.push(`cut off at its end: ${nameOf(element)}`);
    }
    // The root element counts whatever its style says, because the window scrolls for it even
    // without `auto` or `scroll`.
    if (isWide && (isPage || /auto|scroll/.test(overflowX)) && !element.matches(MOVES_SIDEWAYS)) {
      faults.push(`scrolls sideways: ${nameOf(element)}`);
    }
  }

  // Only the first three rows of a list are looked at; further ones are built alike and would
  // repeat the same fault. Controls that are disabled, inert or invisible can't be pressed anyway.
  const controls = [...document.querySelectorAll<HTMLElement>(PRESSABLE)].filter(
    (element) =>
      element.checkVisibility({ opacityProperty: true, visibilityProperty: true }) &&
      !element.matches(':disabled, [inert] *, generic-row:nth-of-type(n + 4) *'),
  );
  const chat = document.querySelector('[data-qa=chat-icon]');
  if (chat) {
    // Further up, a control beneath the chat button can be scrolled out from under it; at the very
    // end it can't. So everything is scrolled to its end before the positions are read.
    const places = scrollers.map((element) => element.scrollTop);
    for (const element of scrollers) element.scrollTop = element.scrollHeight;
    const corner = chat.getBoundingClientRect();
    for (const element of controls) {
      const { left, right, top, bottom } = element.getBoundingClientRect();
      const [x, y] = [(left + right) / 2, (top + bottom) / 2];
      // The middle decides. With the chat button from 330 to 380 across and 830 to 880 down, a
      // control with its middle at 340, 840 is covered, while one that merely touches the edge is
      // not.
      const isUnder = x > corner.left && x < corner.right && y > corner.top && y < corner.bottom;
      if (isUnder && !chat.contains(element) && !element.contains(chat)) {
        faults.push(`under the chat button: ${nameOf(element)}`);
      }
    }
    // Puts every scroller back by its index in `places`, since the check is repeated and followed
    // by others on the same page.
    scrollers.forEach((element, index) => (element.scrollTop = places[index] ?? 0));
  }
  return faults;
}
