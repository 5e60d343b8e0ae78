/*
 * Tests how a vehicle is opened and how the route guard treats the pages below it. The back end is
 * faked, so the tests decide when and in which order replies come, and then read the result from
 * the item service and the loading state. The guard's tests open nothing: they put item, appraisal
 * and router address in place themselves.
 */
import { TestBed } from '@angular/core/testing';
import { Router } from '@angular/router';
import { NavService } from '@app/core/navigation/nav.service';
import { MaOfferService } from '@app/trade/automated-offers/ma-offer.service';
import { InventoryItemLoadingStateService } from '@app/vehicle/inventory-item/inventory-item-loading-state.service';
import { InventoryItemService } from '@app/vehicle/inventory-item/inventory-item.service';
import { AppraisalStore } from '@app/vehicle/record/store/appraisal.store';
import { setUpAppraisal } from '@app/vehicle/record/testing/appraisal-test-bed';
import { InventoryItemOpenerService } from './inventory-item-opener.service';
import { InventoryItemRouteGuard } from './inventory-item-route.guard';
import { InventoryContexts } from './inventory-workflow-state';

describe('InventoryItemOpenerService', () => {
  let backEnd: ReturnType<typeof setUpAppraisal>;
  let opener: InventoryItemOpenerService;
  // Both helpers ask the injector at each call, so they show the state of that moment and belong
  // to the running test.
  const held = () => TestBed.inject(InventoryItemService).getInventoryItem();
  const loading = () => TestBed.inject(InventoryItemLoadingStateService).getState();

  beforeEach(() => {
    backEnd = setUpAppraisal([InventoryItemRouteGuard]);
    opener = TestBed.inject(InventoryItemOpenerService);
  });

  it('shows the vehicle asked for last, whichever reply comes last', async () => {
    const first = opener.open('VIN1', InventoryContexts.MAIN);
    const second = opener.open('VIN2', InventoryContexts.MAIN);
    backEnd.take('GET', 'items/VIN2').flush({ id: 2, vin: 'VIN2' });
    await second;
    // The late reply belongs to a visit that is over and must change nothing.
    backEnd.take('GET', 'items/VIN1').flush({ id: 1, vin: 'VIN1' });
    await first;
    expect(held()?.vin).toBe('VIN2');
    // The reply had no choice_values, so these four are filled in on the client.
    expect(held()?.choice_values?.dispositions).toEqual(['open', 'retail', 'wholesale', 'cpo']);
    expect(loading().hasLoaded).toBe(true);
  });

  it('never meets the offer of the former vehicle', async () => {
    const offers = TestBed.inject(MaOfferService);
    offers.setOfferObjectFromJson({ id: 1, vin: 'VIN1', state: 'accepted' });
    const seen: unknown[] = [];
    // Notes which offer is held whenever an item is announced. A list of just 2 means that neither
    // subscribing nor the reset announced an item, and that the new offer was in place before its
    // vehicle.
    TestBed.inject(InventoryItemService).inventoryItem$.subscribe(() =>
      seen.push(offers.offer?.id),
    );
    const opened = opener.open('VIN2', InventoryContexts.MARKETPLACE_AUTOMATION_SELLING);
    backEnd.take('GET', 'items/VIN2').flush({ id: 2, vin: 'VIN2' });
    backEnd.take('GET', 'automation/selling/VIN2').flush({ id: 2, vin: 'VIN2', state: 'pending' });
    await opened;
    expect(seen).toEqual([2]);
    TestBed.inject(InventoryItemService).setInventoryContext(true);
    expect(TestBed.inject(NavService).baseRoute).toBe(
      'marketplace-automation/selling/inventory/VIN2',
    );
  });

  it('has the price of a colleague at the next visit, but not over one that was set since', async () => {
    // One visit opens VIN1, may set a price while the request is under way, and then answers with
    // the same number as price and total cost. The total cost is not set by hand, so it shows that
    // the reply got through even where the price is kept.
    const visit = async (retail_price: number, meanwhile?: number) => {
      const opened = opener.open('VIN1', InventoryContexts.MAIN);
      if (meanwhile)
        TestBed.inject(InventoryItemService).setPartialInvItem({ retail_price: meanwhile });
      const record = { id: 1, vin: 'VIN1', retail_price, total_cost: retail_price };
      backEnd.take('GET', 'items/VIN1').flush(record);
      await opened;
      return [held()?.retail_price, held()?.total_cost];
    };
    // This visit fills empty stores; the next two find VIN1 open and only look again.
    expect(await visit(20_000)).toEqual([20_000, 20_000]);
    expect(await visit(21_000)).toEqual([21_000, 21_000]);
    // The reply says 21,500 for both fields, but 22,000 was set while it was on its way: the price
    // stays and only the total cost follows the reply.
    expect(await visit(21_500, 22_000)).toEqual([22_000, 21_500]);
  });

  it('leaves no vehicle behind after a failure', async () => {
    const opened = opener.open('VIN1', InventoryContexts.MAIN);
    backEnd.take('GET', 'items/VIN1').flush(null, { status: 404, statusText: 'Not Found' });
    // Awaited without a catch, as opening resolves on a 404 too; the failure shows in the loading
    // state.
    await opened;
    expect([held(), loading().hasLoadError]).toEqual([null, true]);
  });

  // No appraisal is held here, so the held VIN and the address decide. In a history page's address
  // the first VIN names the vehicle: with VIN2 held, the history of VIN1 stays shut although VIN2
  // is its last segment.
  it.each([
    ['VIN1', ['VIN1', 'gallery'], true],
    ['VIN1', ['VIN1', 'history', 'VIN2'], true],
    ['VIN2', ['VIN1', 'gallery'], '/inventory/VIN1'],
    ['VIN2', ['VIN1', 'history', 'VIN2'], '/inventory/VIN1'],
  ])('with %s at hand, the page %j opens or leads to its vehicle', (vin, path, expected) => {
    TestBed.inject(InventoryItemService).setInventoryItemObjectFromJson({ vin });
    vi.spyOn(TestBed.inject(Router), 'url', 'get').mockReturnValue(`/inventory/${vin}`);
    // The guard drops the last entry of pathFromRoot and adds the first segment of the route's own
    // url, so inventory and VIN1 make up the main page's address.
    const below = (...parts: string[]) => ({ url: parts.map((part) => ({ path: part })) });
    const route = { ...below(...path), pathFromRoot: [below('inventory'), below(...path)] };
    const guard = TestBed.inject(InventoryItemRouteGuard);
    const answer = guard.canActivate(route as unknown as Parameters<typeof guard.canActivate>[0]);
    // A refusal is a UrlTree, turned into text here so that one comparison serves both kinds of
    // answer.
    expect(answer === true || TestBed.inject(Router).serializeUrl(answer as never)).toBe(expected);
  });

  // The vehicle's own appraisal is number 1. If it is held, it must have loaded or its vehicle's
  // main page must be the current one; if none is held, only the main page will do. A held
  // appraisal with another number leads back to the main page in either case.
  it.each([
    ['its own appraisal is held', '/appraisal/1', { appraisal: { id: 1 }, hasLoaded: true }, true],
    ['another appraisal is held', '/inventory/V', { appraisal: { id: 2 }, hasLoaded: true }, false],
    ['its own appraisal has been left by the arrow', '/appraisal/1', {}, false],
    ['another one is on its way', '/appraisal/2', { appraisal: { id: 1 }, isLoading: true }, false],
    ['its main page still loads its own', '/inventory/V', { isLoading: true }, true],
    ['its main page could not load its own', '/inventory/V', { hasError: true }, true],
  ])('opens the pages below a vehicle, or leads to it first: %s', (_name, from, state, opens) => {
    const item = { vin: 'V', appraisal_id: 1 };
    TestBed.inject(InventoryItemService).setInventoryItemObjectFromJson(item);
    TestBed.inject(AppraisalStore).setState(state);
    vi.spyOn(TestBed.inject(Router), 'url', 'get').mockReturnValue(from);
    const url = [{ path: 'V' }, { path: 'gallery' }];
    const route = { url, pathFromRoot: [{ url: [{ path: 'inventory' }] }, { url }] };
    const answer = TestBed.inject(InventoryItemRouteGuard).canActivate(route as never);
    expect(answer === true).toBe(opens);
  });
});
