/*
 * Runs the pricing service, its data service and the grid together against a faked back end, from
 * a price that is set to the requests and the state that follow. Requests are taken by method and
 * path and answered by hand, so the tests decide how saves, searches and a change of vehicle
 * overlap. `settled` is awaited after answers so that the promises waiting on them have run before
 * the next check.
 */
import { TestBed } from '@angular/core/testing';
import { UserScope } from '@app/core/state/user-scope';
import { settled } from '@app/core/testing/settled';
import type { FilterValue } from '@app/ui/grid/model/search';
import { NotificationService } from '@app/ui/notifications/notification.service';
import { InventoryItemService } from '@app/vehicle/inventory-item/inventory-item.service';
import { createPricingState } from '@app/vehicle/record/pricing/pricing-state';
import { AppraisalStore } from '@app/vehicle/record/store/appraisal.store';
import { setUpAppraisal } from '@app/vehicle/record/testing/appraisal-test-bed';
import { VehiclePricingWholesalePositionComponent } from '../view/vehicle-pricing-wholesale-position.component';
import { InventoryPricingDataService } from './inventory-pricing-data.service';
import { InventoryPricingGrid } from './inventory-pricing-grid';
import { VehiclePricingService } from './vehicle-pricing.service';

/**
 * A profit of 2,000 to start with; several tests reply without costs and rely on the 18,000 here.
 */
const item = { vin: 'VIN1', year: 2021, make: 'Harven', retail_price: 20_000, total_cost: 18_000 };
const LIST = 'vehicles/local-market/';
const PRICING = 'local-market/pricing/';

describe('pricing a vehicle', () => {
  let backEnd: ReturnType<typeof setUpAppraisal>;
  let data: InventoryPricingDataService;
  let grid: InventoryPricingGrid;
  let items: InventoryItemService;
  let pricing: VehiclePricingService;
  const showErrorMessageOnInventory = vi.fn();

  beforeEach(() => {
    localStorage.clear();
    // The mock is shared by the tests, so calls left from an earlier one would spoil the counts.
    showErrorMessageOnInventory.mockClear();
    const notifications = { showErrorMessageOnInventory };
    backEnd = setUpAppraisal([{ provide: NotificationService, useValue: notifications }]);
    items = TestBed.inject(InventoryItemService);
    items.setInventoryItemObjectFromJson(item);
    data = TestBed.inject(InventoryPricingDataService);
    pricing = TestBed.inject(VehiclePricingService);
    // The stream searches only while it has a subscriber; without this line a colleague's change
    // would start no search.
    pricing.searchesAgain$.subscribe();
    grid = TestBed.inject(InventoryPricingGrid);
    grid.initialize(grid.buildGridConfig());
  });

  // Not awaited, because the search can't end before the test has answered its requests.
  const search = () => void data.search(grid.getState().controls);
  // One search sends two requests, the list and the pricing figures, and both are answered here.
  const answer = async (reply: object) => {
    backEnd.take('GET', LIST).flush({ count: 1, results: [{ vin: 'OTHER' }] });
    backEnd.take('POST', PRICING).flush(reply);
    await settled();
  };
  const listPrice = () => pricing.getState().pricingData?.retail_price;

  it.each<[Record<string, FilterValue[]>, object]>([
    [{}, { current_market: true, sold_market: null, sold_market_days: null, radius: 5000 }],
    [{ sold: ['true', '60'] }, { sold_market: true, sold_market_days: 60 }],
    [{ location: [null, 'US', null] }, { radius: null, postal_code: null, country: 1 }],
  ])('asks the market for %j', (filters, expected) => {
    const changes = Object.entries(filters).map(([id, values]) => ({ id, values }));
    grid.handleGenericFilterChange(changes);
    const payload = data.buildPayload(grid.getState().controls);
    // The profit is the item's price less its costs: 20,000 − 18,000.
    expect(payload).toMatchObject({ ...expected, retail_profit: 2_000, limit: 10 });
  });

  it('saves a new price and asks the market once more with it', async () => {
    search();
    await answer({ retail_price: 20_000, total_cost: 18_000 });
    // 3,500 on top of costs of 18,000 makes a list price of 21,500.
    pricing.setProfit(3_500);
    await settled();
    const saved = backEnd.take('PATCH', 'items/VIN1/');
    expect(saved.request.body).toEqual({ retail_price: 21_500 });
    // The save is still unanswered: the price shows already, and `isLoading` comes from the save,
    // not from a search.
    expect([listPrice(), pricing.getState().isLoading]).toEqual([21_500, true]);
    saved.flush({});
    await settled();
    // The new price also changes the open vehicle, which would start a search by itself. The
    // filter in `searchesAgain$` holds that back while only the save is running, so the search
    // comes after it.
    backEnd.take('GET', LIST).flush({ count: 0, results: [] });
    expect(backEnd.take('POST', PRICING).request.body).toMatchObject({ retail_price: 21_500 });
  });

  it('goes on with the price and the costs that a colleague has changed', async () => {
    search();
    await answer({ retail_price: 20_000, total_cost: 18_000 });
    const changed = { retail_price: 19_000, total_cost: 23_000 };
    items.setPartialInvItem(changed);
    // No answer has come yet; the price is laid over the market data from the open vehicle.
    expect(listPrice()).toBe(19_000);
    backEnd.take('GET', LIST).flush({ count: 0, results: [] });
    expect(backEnd.take('POST', PRICING).request.body).toMatchObject(changed);
    // Counted from the colleague's costs of 23,000, not from the 18,000 of the last answer.
    pricing.setProfit(1_000);
    expect(listPrice()).toBe(24_000);
  });

  it('asks the market again when a colleague has changed the trim or the appraisal', async () => {
    search();
    await answer({});
    items.setPartialInvItem({ style: 'Sport' });
    // The second change comes before the answer to the first.
    backEnd.take('GET', LIST);
    backEnd.take('POST', PRICING);
    // Hides the service of the same name for the rest of this test.
    const pricing = createPricingState({ targetTrade: 17_000 });
    TestBed.inject(AppraisalStore).setState({ pricing });
    backEnd.take('GET', LIST).flush({ count: 0, results: [] });
    const { body } = backEnd.take('POST', PRICING).request;
    // The second search carries both changes, though the first was never answered.
    expect(body).toMatchObject({ style: 'Sport', target_trade: 17_000 });
  });

  it('counts no raise of the dealership as its own profit', async () => {
    const pricing = createPricingState({ targetTrade: 19_000, targetAuction: 17_500 });
    TestBed.inject(AppraisalStore).setState({ appraisal: { advanceBid: 2_000 }, pricing });
    search();
    backEnd.take('GET', LIST).flush({ count: 0, results: [] });
    const asked = backEnd.take('POST', PRICING);
    // The advance bid of 2,000 is taken off the trade target of 19,000.
    expect(asked.request.body).toMatchObject({ target_trade: 17_000 });
    asked.flush({ total_cost: 18_000 });
    await settled();
    const panel = TestBed.createComponent(VehiclePricingWholesalePositionComponent);
    await panel.whenStable();
    // The auction target of 17,500 less costs of 18,000 is −500. The trade target with the raise
    // left in would come to 1,000.
    expect(panel.nativeElement.querySelector('.winner').textContent).toContain('-$500');
  });

  it('keeps the profit that was set when its save tells of other costs', async () => {
    search();
    // An empty reply is enough, since price and costs are laid over it from the open vehicle.
    await answer({});
    pricing.setProfit(1_000);
    await settled();
    backEnd.take('PATCH', 'items/VIN1/').flush({ retail_price: 19_000, total_cost: 23_000 });
    await settled();
    const again = backEnd.take('PATCH', 'items/VIN1/');
    // The first save sent 18,000 + 1,000. Its answer tells of costs of 23,000, so the price for
    // the same profit is worked out again and saved.
    expect(again.request.body).toEqual({ retail_price: 24_000 });
    // The costs are the same this time, so the price worked out equals the one just saved and the
    // chain ends.
    again.flush({ retail_price: 24_000, total_cost: 23_000 });
    await settled();
    expect(listPrice()).toBe(24_000);
  });

  it('keeps that profit also of a vehicle that was left, and leaves the next one alone', async () => {
    search();
    await answer({});
    pricing.setProfit(1_000);
    const save = backEnd.take('PATCH', 'items/VIN1/');
    items.setInventoryItemObjectFromJson({ ...item, vin: 'VIN2' });
    // Saves are tracked by VIN, so this later price of VIN2 doesn't make the one of VIN1 outdated.
    pricing.setRetailListPriceFromPriceEntry(21_000);
    save.flush({ retail_price: 19_000, total_cost: 23_000 });
    await settled();
    const again = backEnd.take('PATCH', 'items/VIN1/');
    expect(again.request.body).toEqual({ retail_price: 24_000 });
    again.flush({ retail_price: 24_000, total_cost: 23_000 });
    await settled();
    // The costs of 23,000 belong to VIN1 and must not reach the vehicle that is open now.
    expect(items.getInventoryItem()).toMatchObject({ retail_price: 21_000, total_cost: 18_000 });
    expect(backEnd.pending('PATCH', 'items/VIN1/')).toEqual([]);
  });

  it('takes no list price that its field would refuse', async () => {
    search();
    const current_market_stats = { count: 9, median_price: 21_000 };
    await answer({ retail_price: 20_000, current_market_stats });
    // The limits are 1 and 999,999. The entry is 0, 0 percent of the median is 0 too, and a profit
    // of 990,000 on costs of 18,000 gives 1,008,000, so each of the three calls ends in a message.
    pricing.setRetailListPriceFromPriceEntry(0);
    pricing.setAdjustedPercentageMarket(0);
    pricing.setProfit(990_000);
    expect(items.getInventoryItem()?.retail_price).toBe(20_000);
    expect(showErrorMessageOnInventory).toHaveBeenCalledTimes(3);
  });

  it('puts the old price back when the new one can’t be saved', async () => {
    search();
    await answer({ retail_price: 20_000 });
    // Within the limits, so it is sent and fails only at the back end.
    pricing.setRetailListPriceFromPriceEntry(9);
    await settled();
    backEnd.take('PATCH', 'items/VIN1/').flush(null, { status: 500, statusText: 'Error' });
    await settled();
    // A failed save is followed by a fresh load of the vehicle.
    backEnd.take('GET', 'items/VIN1/').flush(item);
    await settled();
    // No search follows a failed save, so the loading flag has to fall back to that of the data
    // service.
    const { isLoading } = pricing.getState();
    expect([listPrice(), items.getInventoryItem()?.retail_price, isLoading]).toEqual([
      20_000,
      20_000,
      false,
    ]);
    expect(showErrorMessageOnInventory).toHaveBeenCalledOnce();
  });

  it('names the vehicle whose price couldn’t be saved once another one is open', async () => {
    // No search is needed first: a price that is entered directly doesn't depend on market data,
    // as a figure would.
    pricing.setRetailListPriceFromPriceEntry(9);
    const save = backEnd.take('PATCH', 'items/VIN1/');
    items.setInventoryItemObjectFromJson({ ...item, vin: 'VIN2' });
    save.flush(null, { status: 500, statusText: 'Error' });
    await settled();
    backEnd.take('GET', 'items/VIN1/').flush(item);
    await settled();
    // With VIN2 open, the message has to say that it means the vehicle that was left.
    expect(showErrorMessageOnInventory.mock.calls[0]?.[0]).toMatchObject({
      key: 'delivery.outcome',
      params: { vehicle: '2021 Harven' },
    });
    expect(items.getInventoryItem()?.retail_price).toBe(20_000);
  });

  it('never shows one vehicle the market of another', async () => {
    search();
    const late = [backEnd.take('GET', LIST), backEnd.take('POST', PRICING)];
    items.setInventoryItemObjectFromJson({ ...item, vin: 'VIN2' });
    // Angular's test request throws when a cancelled one is flushed. Those still alive are
    // answered, to show that a late reply changes nothing.
    for (const request of late) if (!request.cancelled) request.flush({ count: 0, results: [] });
    await settled();
    expect([data.pricingData$.value, pricing.getState().isLoading]).toEqual([null, false]);

    search();
    await answer({ retail_price: 20_000 });
    pricing.setPricebookItemActive('mmr', true);
    // Going back to the first vehicle is a change too: both the market data and the ticked book
    // are reset.
    items.setInventoryItemObjectFromJson(item);
    expect(pricing.getState()).toMatchObject({
      pricingData: null,
      pricebookItemsActive: { mmr: false },
    });
  });

  it('tells of a failed search, until one succeeds', async () => {
    search();
    backEnd.take('GET', LIST).flush({ count: 0 });
    // The list has been answered, yet one failed request of the two makes the whole search fail.
    backEnd.take('POST', PRICING).flush(null, { status: 502, statusText: 'Error' });
    await settled();
    expect(pricing.getState()).toMatchObject({ hasError: true, isLoading: false });
    search();
    await answer({});
    expect(pricing.getState()).toMatchObject({ hasError: false, hasLoaded: true });
  });

  it('sends what waits before its user leaves, and tells the next one nothing', async () => {
    search();
    await answer({ retail_price: 20_000 });
    pricing.setRetailListPriceFromPriceEntry(21_000);
    // Set while the save of 21,000 is unanswered, so this price waits for its turn.
    pricing.setRetailListPriceFromPriceEntry(22_000);
    await settled();
    const first = backEnd.take('PATCH', 'items/VIN1/');
    const scope = TestBed.inject(UserScope);
    scope.leave();
    await settled();
    // Leaving sends the waiting price although the first save still has no answer.
    const second = backEnd.take('PATCH', 'items/VIN1/');
    expect(second.request.body).toEqual({ retail_price: 22_000 });
    scope.begin({ userId: 2, profileId: 2, dealerId: 102 });
    // Both fail only after the next user has begun, who must not see messages about another's
    // prices.
    for (const save of [first, second]) save.flush(null, { status: 500, statusText: 'Error' });
    await settled();
    expect(showErrorMessageOnInventory).not.toHaveBeenCalled();
  });
});
