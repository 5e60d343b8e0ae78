/*
 * Checks the price bar store against a mocked API: loading, reordering, saving, and joining the
 * user's changes with those that others have made since. Tests open a bar for profile 1 and change
 * it; a new answer of getPricebar before handleSubmit plays the part of the others. The position
 * rules are the real ones, while the API, the session user and the notifications are replaced.
 */
import { TestBed } from '@angular/core/testing';
import { VexaService } from '@app/core/session/vexa/vexa.service';
import { UserScope } from '@app/core/state/user-scope';
import { NotificationService } from '@app/ui/notifications/notification.service';
import { PricebarApiService } from '@app/vehicle/guidebooks/price-bar/pricebar-api.service';
import type { PricebarItem } from '@app/vehicle/guidebooks/price-bar/pricebar-item';
import { withMarket } from './position-rules';
import { PricebarStore } from './pricebar.store';

/**
 * mmr needs no further choice; kbb needs a market and then a condition; black-book needs only a
 * market. Names missing here, such as target-trade, need nothing and are valid.
 */
const METADATA = {
  none: { editable: true },
  mmr: { editable: false },
  kbb: {
    editable: true,
    markets: [
      { name: 'Trade In', conditions: ['Fair', 'Good'] },
      { name: 'Retail', conditions: ['Lending Value', 'Typical Listing Price'] },
    ],
  },
  'black-book': { editable: true, markets: [{ name: 'Equip Retail', conditions: [] }] },
};
const items = (...names: string[]): PricebarItem[] => names.map((name) => ({ name }));

describe('PricebarStore', () => {
  // Serves both the load and the fresh read before a save, so its answer can be changed between
  // the two.
  const getPricebar = vi.fn();
  const updatePricebar = vi.fn();
  let store: PricebarStore;

  beforeEach(() => {
    vi.spyOn(console, 'error').mockImplementation(() => undefined);
    updatePricebar.mockReset().mockResolvedValue(undefined);
    const fetchMetadata = () => Promise.resolve(METADATA);
    const provide = (token: unknown, useValue: object) => ({ provide: token, useValue });
    TestBed.configureTestingModule({
      providers: [
        provide(PricebarApiService, {
          getPricebar,
          fetchLatest: getPricebar,
          updatePricebar,
          fetchMetadata,
        }),
        provide(VexaService, { user: null }),
        provide(NotificationService, { showSuccess: vi.fn(), showError: vi.fn() }),
      ],
    });
    store = TestBed.inject(PricebarStore);
  });

  const names = () => store.getState().records.map(({ name }) => name);
  async function open(...list: string[]) {
    getPricebar.mockResolvedValue(items(...list));
    await store.fetchData(1);
  }

  it('keeps empty positions behind the others once something was changed', async () => {
    await open('mmr', 'none', 'target-trade', 'none');
    expect(names()).toEqual(['mmr', 'none', 'target-trade', 'none']);
    // The filled position moves ahead of the empty one that loading had left in place. kbb has no
    // market yet, so it alone is invalid.
    store.handleRecordChange(3, { name: 'kbb' });
    expect(names()).toEqual(['mmr', 'target-trade', 'kbb', 'none']);
    expect(store.getState().records.map(({ valid }) => valid)).toEqual([true, true, false, true]);
    store.handleRecordChange(0, { name: 'none' });
    expect(names()).toEqual(['target-trade', 'kbb', 'none', 'none']);
  });

  it('never shows the price bar of one user as that of another', async () => {
    let answer = (_items: PricebarItem[]): void => undefined;
    // The first load stays unanswered until the test calls answer, by which time profile 1 is
    // shown.
    getPricebar.mockReturnValueOnce(new Promise((resolve) => (answer = resolve)));
    const late = store.fetchData(2);
    await open('mmr');
    answer(items('kbb'));
    await late;
    expect([names(), store.getState().userProfileId]).toEqual([['mmr'], 1]);
  });

  it('shows no former price bar where the present one could not be loaded', async () => {
    await open('mmr');
    getPricebar.mockRejectedValue(new Error('down'));
    await store.fetchData(1);
    expect(store.getState()).toMatchObject({ records: [], metadata: null, isLoading: false });
  });

  it('takes no price bar that never came for an emptied one when the session ends', async () => {
    const scope = TestBed.inject(UserScope);
    const user = { userId: 1, profileId: 1, dealerId: 101 };
    scope.begin(user);
    await open('mmr');
    // The failed load leaves no records while the list saved for profile 1 still holds mmr; this
    // must not pass for an emptied bar.
    getPricebar.mockRejectedValue(new Error('down'));
    await store.fetchData(2);
    scope.end();
    scope.begin(user);
    getPricebar.mockResolvedValue(items('mmr'));
    await store.fetchData(2);
    expect(names()).toEqual(['mmr']);
  });

  it('still counts what was changed during a save as unsaved', async () => {
    await open('mmr', 'target-trade', 'none');
    store.move(0, 1);
    // The submit takes its records before its first wait, so the change on the next line is not
    // part of what is sent.
    const saving = store.handleSubmit();
    store.handleRecordChange(2, { name: 'mmr' });
    await saving;
    expect(updatePricebar).toHaveBeenCalledWith(1, [
      { name: 'target-trade' },
      { name: 'mmr' },
      { name: null },
    ]);
    expect(store.getState().records.map(({ pristine }) => pristine)).toEqual([true, true, false]);
  });

  // In each case retail becomes kbb. The second column is what others have saved meanwhile, the
  // third what must be sent: their moves and removals stand, but where both replaced the same
  // item, the user's choice wins.
  it.each([
    ['moved', ['target-trade', 'mmr', 'retail'], ['target-trade', 'mmr', 'kbb']],
    ['emptied', ['target-trade', 'retail', 'none'], ['target-trade', 'kbb', 'none']],
    ['replaced', ['mmr', 'target-trade', 'black-book'], ['mmr', 'target-trade', 'kbb']],
  ])(
    'changes what the user has changed, where others have %s a position since',
    async (_case, latest, joined) => {
      await open('mmr', 'target-trade', 'retail');
      getPricebar.mockResolvedValue(items(...latest));
      store.handleRecordChange(2, { name: 'kbb' });
      await store.handleSubmit();
      const sent = joined.map((name) => ({ name: name === 'none' ? null : name }));
      expect(updatePricebar).toHaveBeenCalledWith(1, sent);
      expect(names()).toEqual(joined);
    },
  );

  // Others have replaced black-book by kbb and filled an empty position with mmr. When the user
  // fills one as well, with cbb, it goes to the position still empty, and mmr stays.
  it.each([
    ['emptied', () => store.handleRecordChange(0, { name: 'none' }), 'retail kbb mmr none none'],
    ['moved', () => store.move(2, -1), 'nada kbb retail mmr none'],
    ['filled', () => store.handleRecordChange(3, { name: 'cbb' }), 'nada retail kbb mmr cbb'],
  ])(
    'keeps what others have chosen, where the user has %s a position',
    async (_case, change, joined) => {
      await open('nada', 'retail', 'black-book', 'none', 'none');
      getPricebar.mockResolvedValue(items('nada', 'retail', 'kbb', 'mmr', 'none'));
      change();
      await store.handleSubmit();
      expect(names().join(' ')).toBe(joined);
    },
  );

  it('undoes no move that an earlier try has saved', async () => {
    await open('mmr', 'target-trade');
    store.move(0, 1);
    // The back end already holds the moved order; joining by places would swap the two back.
    getPricebar.mockResolvedValue(items('target-trade', 'mmr'));
    await store.handleSubmit();
    expect(names()).toEqual(['target-trade', 'mmr']);
  });

  it('keeps the changes of a refused save', async () => {
    await open('mmr', 'target-trade');
    store.move(0, 1);
    updatePricebar.mockRejectedValue([{ name: ['Not yours'] }]);
    await store.handleSubmit();
    expect(store.getState().errors?.[0]).toEqual({ name: ['Not yours'] });
    expect(store.getState().records.some(({ pristine }) => pristine)).toBe(false);

    const saving = store.handleSubmit();
    // By the time the refusal is handled, profile 2 is shown, so errors meant for profile 1 are
    // dropped.
    await store.fetchData(2);
    await saving;
    expect(store.getState().errors).toBeNull();
  });

  // Good and Typical Listing Price stand second in their lists, so they come from the presets and
  // not from the fallback to the first.
  it.each([
    ['kbb', 'Trade In', 'Good'],
    ['kbb', 'Retail', 'Typical Listing Price'],
    ['black-book', 'Equip Retail', ''],
  ])('chooses a condition for %s, %s: %s', (name, market, condition) => {
    expect(withMarket({ name }, market, METADATA).condition).toBe(condition);
  });
});
