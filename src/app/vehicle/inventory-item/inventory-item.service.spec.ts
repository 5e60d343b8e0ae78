/*
 * Runs the service with its api and the photo gallery against a faked back end, whose requests are
 * taken by method and address and answered in the order that a test needs. Each test starts with
 * VIN1 held, whose photo 11 is an original and whose photo 12 has a previous version.
 * Notifications are replaced by a mock that records the error messages. Tests in which time has to
 * pass use fake timers and return to the real ones when they finish.
 */
import type { TestRequest } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { settled } from '@app/core/testing/settled';
import { NotificationService } from '@app/ui/notifications/notification.service';
import { InventoryPhotoGalleryService } from '@app/vehicle/photos/gallery/inventory-photo-gallery.service';
import { Photo } from '@app/vehicle/record/model/photo';
import { setUpAppraisal } from '@app/vehicle/record/testing/appraisal-test-bed';
import { InventoryItem } from './inventory-item';
import { InventoryItemApi } from './inventory-item.api';
import { InventoryItemLoadingStateService } from './inventory-item-loading-state.service';
import { InventoryItemUtils } from './inventory-item-utils';
import { InventoryItemService } from './inventory-item.service';

describe('InventoryItemService', () => {
  const showErrorMessageOnInventory = vi.fn();
  let backEnd: ReturnType<typeof setUpAppraisal>;
  let service: InventoryItemService;

  beforeEach(() => {
    // The mock is created once for the whole suite, so without this the calls of earlier tests
    // would be counted too.
    showErrorMessageOnInventory.mockClear();
    const notifications = { showErrorMessageOnInventory };
    backEnd = setUpAppraisal([{ provide: NotificationService, useValue: notifications }]);
    service = TestBed.inject(InventoryItemService);
    service.setInventoryItemObjectFromJson({
      vin: 'VIN1',
      disposition: 'retail',
      inventory_images: [{ imageid: 11 }, { imageid: 12, has_previous_version: 1 }],
    });
  });

  const heldItem = () => service.getInventoryItem() ?? new InventoryItem();

  it('gives late followers the held item, and nothing after a reset', () => {
    const vins: string[] = [];
    service.inventoryItem$.subscribe(({ vin }) => vins.push(vin));
    // The reset sets the held item to null, which inventoryItem$ filters out. So the first
    // follower hears nothing more and the second, who comes after it, nothing at all.
    service.reset();
    service.inventoryItem$.subscribe(({ vin }) => vins.push(vin));
    expect([vins, service.getInventoryItem()]).toEqual([['VIN1'], null]);
  });

  it('tells what can be done with the checked photos', () => {
    const flags = () => {
      const state = service.getState();
      const { checkedPhotosCount, hasOriginalPhotosChecked, hasRevertablePhotosChecked } = state;
      return [checkedPhotosCount, hasOriginalPhotosChecked, hasRevertablePhotosChecked];
    };
    // The entry of photo 12 is false and doesn't count, which leaves one checked photo, an
    // original. Checking all adds photo 12, which can be reverted, so both flags are true with a
    // count of 2.
    service.setPartialState({ checkedPhotos: { 11: true, 12: false } });
    expect(flags()).toEqual([1, true, false]);
    service.checkAllPhotos();
    expect(flags()).toEqual([2, true, true]);
    service.setPartialInvItem({ inventory_images: [] });
    service.setPartialState({ checkedPhotos: {} });
    expect(flags()).toEqual([0, false, false]);
  });

  it('finds another cover photo without writing into the held vehicle', () => {
    const { inventory_images = [] } = InventoryItemUtils.setCoverPhoto(heldItem(), 12);
    // The result marks photo 11 with 0 and photo 12 with 1, while the held photo 12 still lacks
    // the property: the helper has worked on copies.
    expect(inventory_images.map(({ coverImage }) => coverImage)).toEqual([0, 1]);
    expect(heldItem().inventory_images?.[1]).not.toHaveProperty('coverImage');
  });

  it('sends one choice after the other, and reads the vehicle when all have arrived', async () => {
    const api = TestBed.inject(InventoryItemApi);
    const saves = ['cpo', 'wholesale'].map((disposition) =>
      service.patchInventoryItem({ disposition } as Partial<InventoryItem>),
    );
    const read = api.getInventoryItem('VIN1');
    // The queue goes on some promises later than the flush, so the next request has to be waited
    // for.
    const next = (method: string) => vi.waitFor(() => backEnd.take(method, 'VIN1/'));
    // The read was asked for already but is held back while saves of VIN1 are queued.
    expect(backEnd.pending('GET', 'VIN1/')).toEqual([]);
    // A failure must not block the queue: the second save follows all the same.
    backEnd.take('PATCH', 'VIN1/').flush(null, { status: 500, statusText: 'Error' });
    const second = await next('PATCH');
    expect(second.request.body).toEqual({ disposition: 'wholesale' });
    expect(backEnd.pending('GET', 'VIN1/')).toEqual([]);
    second.flush({});
    // The failed one reads the vehicle, too.
    for (const _ of [1, 2]) (await next('GET')).flush({ vin: 'VIN1', disposition: 'wholesale' });
    // An answer with status 500 counts as refused, which is why the service looks at the vehicle
    // again after it.
    expect((await saves[0])?.kind).toBe('refused');
    expect(api.isSaving$.value).toBe(false);
    expect(service.getInventoryItem()?.disposition).toBe('wholesale');
    await read;
  });

  it('shows what the back end has when a save fails, also when nobody answers', async () => {
    vi.useFakeTimers();
    onTestFinished(() => void vi.useRealTimers());
    // A ProgressEvent instead of a status is how a lost connection looks to the HTTP client:
    // nobody knows whether the change arrived.
    const goDown = (call: TestRequest) => call.error(new ProgressEvent('error'));
    const change = async (prices: number[], read: (call: TestRequest) => void) => {
      const saves = prices.map((retail_price) => service.save({ retail_price }, 'not saved'));
      // Ten rounds of one second each answer whatever is pending by then, so requests that come
      // later or are repeated are met as well.
      for (let second = 0; second < 10; second++) {
        backEnd.pending('PATCH', 'VIN1/').forEach(goDown);
        backEnd.pending('GET', 'VIN1/').forEach(read);
        await vi.advanceTimersByTimeAsync(1_000);
      }
      return [(await Promise.all(saves)).map(Boolean), service.getInventoryItem()?.retail_price];
    };
    service.setPartialInvItem({ retail_price: 20_000 });
    const found = (call: TestRequest) => call.flush({ retail_price: 21_000 });
    expect(await change([21_000], found)).toEqual([[true], 21_000]);
    expect(await change([22_000], found)).toEqual([[false], 21_000]);
    expect(await change([22_000, 23_000], goDown)).toEqual([[false, false], 21_000]);
    // Three saves have failed but only two are told of: the 22,000 of the last pair was overtaken
    // by 23,000 for the same field.
    expect(showErrorMessageOnInventory).toHaveBeenCalledTimes(2);
  });

  it('shows the price that was saved, also when the vehicle was read right before', async () => {
    const saved = service.save({ retail_price: 21_000 }, 'not saved');
    // Plays a read that comes in during the save with the older price. The reply to the save is
    // empty, so the 21,000 expected at the end can only come from the change itself.
    service.setPartialInvItem({ retail_price: 20_000 });
    backEnd.take('PATCH', 'VIN1/').flush({});
    expect([await saved, service.getInventoryItem()?.retail_price]).toEqual([{}, 21_000]);
  });

  it('tells of a failed save also who changes the same of the next vehicle by now', async () => {
    const saved = service.save({ retail_price: 22_000 }, 'not saved');
    const refusal = { status: 400, statusText: 'Bad Request' };
    backEnd.take('PATCH', 'VIN1/').flush(null, refusal);
    service.setInventoryItemObjectFromJson({ vin: 'VIN2', retail_price: 9_000 });
    // This save stays unanswered, so retail_price is on its way for VIN2 while the failure of VIN1
    // is settled. It must not pass for a newer change of VIN1, which would silence the message.
    void service.save({ retail_price: 9_500 }, 'not saved');
    await vi.waitFor(() => backEnd.take('GET', 'VIN1/').flush({ retail_price: 20_000 }));
    // The 20,000 read for VIN1 must not reach VIN2, which keeps its own 9,500.
    expect([await saved, service.getInventoryItem()?.retail_price]).toEqual([null, 9_500]);
    expect(showErrorMessageOnInventory).toHaveBeenCalledOnce();
  });

  it('locks a vehicle whose sale has begun meanwhile', async () => {
    const saved = service.save({ retail_price: 22_000 }, 'not saved');
    const refusal = { status: 400, statusText: 'Bad Request' };
    backEnd.take('PATCH', 'VIN1/').flush(null, refusal);
    // The read after the refusal brings the lock along, and it has to be in the held vehicle
    // before the message is chosen.
    await vi.waitFor(() => backEnd.take('GET', 'VIN1/').flush({ read_only: true }));
    expect([await saved, heldItem().read_only]).toEqual([null, true]);
    // Takes the first argument of the first call; the default lets the expectation fail, not the
    // destructuring, when there was no call.
    const [[told] = []] = showErrorMessageOnInventory.mock.calls;
    expect(told).toMatchObject({ key: 'inventoryItem.alert.readOnlySalePending' });
  });

  it('gives up a save that hangs: the next one waits no longer', async () => {
    vi.useFakeTimers();
    onTestFinished(() => void vi.useRealTimers());
    for (const disposition of ['cpo', 'wholesale'] as const) {
      void service.patchInventoryItem({ disposition });
    }
    // Only the first save is out; the second waits behind it in the queue of VIN1.
    expect(backEnd.take('PATCH', 'VIN1/').request.body).toEqual({ disposition: 'cpo' });
    await vi.advanceTimersByTimeAsync(30_000);
    expect(backEnd.take('PATCH', 'VIN1/').request.body).toEqual({ disposition: 'wholesale' });
  });

  it('saves the given fields alone, for the vehicle that is open', async () => {
    // Changed on the page but not saved: it must neither be sent along nor be lost to the text in
    // the reply.
    service.setPartialInvItem({ vdp_description: 'half typed' });
    const saved = service.patchInventoryItem({ disposition: 'wholesale' });
    const request = backEnd.take('PATCH', 'inventory/items/VIN1/');
    expect(request.request.body).toEqual({ disposition: 'wholesale' });
    // A second change begins before the first is answered. The 24,000 in that answer is therefore
    // older than the 25,000 on the page and is left out, while the fields that nobody touched here
    // are taken over.
    void service.patchInventoryItem({ retail_price: 25_000 });
    const changedByOthers = { source_name: 'Auction', total_cost: 21_000 };
    request.flush({ ...changedByOthers, retail_price: 24_000, vdp_description: 'saved before' });
    await saved;
    expect(service.getInventoryItem()).toMatchObject({
      ...changedByOthers,
      retail_price: 25_000,
      vdp_description: 'half typed',
    });
    service.reset();
    // With nothing held there is no vin, and the api rejects before a request is sent.
    await expect(service.patchInventoryItem({})).rejects.toBe('vin is required');
  });

  it('shows the overlaid photos, unless another vehicle was opened meanwhile', async () => {
    const overlay = async (whileWaiting: () => void) => {
      service.setPartialState({ checkedPhotos: { 11: true }, selectedOverlayId: 3 });
      const done = service.applyOverlayToCheckedPhotos();
      const request = backEnd.take('POST', 'items/VIN1/images/apply_overlay/3/');
      expect(request.request.body).toEqual({ images: [11] });
      // Runs between the request and its answer, which is when another vehicle may be opened.
      whileWaiting();
      request.flush([{ imageid: 11, org_img: 'overlaid', has_previous_version: 1 }]);
      await done;
      return service.getInventoryItem()?.inventory_images?.[0]?.org_img;
    };
    expect(await overlay(() => undefined)).toBe('overlaid');
    // Photo 11 exists in VIN2 too, so comparing image ids wouldn't keep the late answer out; the
    // vin has to be compared.
    const next = { vin: 'VIN2', inventory_images: [{ imageid: 11, org_img: 'other' }] };
    expect(await overlay(() => service.setInventoryItemObjectFromJson(next))).toBe('other');
  });

  it('has the photos that the back end has, also after their gallery was left', async () => {
    const gallery = TestBed.inject(InventoryPhotoGalleryService);
    const ids = () => service.getInventoryItem()?.inventory_images?.map(({ imageid }) => imageid);
    const upload = async () => {
      gallery.uploadPhoto(null, '', new FormData()).subscribe();
      // The gallery reads the photos of the vehicle before it sends the upload, so this request
      // must be answered first.
      backEnd.take('GET', 'items/VIN1/images/').flush([]);
      await settled();
      return backEnd.take('POST', 'items/VIN1/images/');
    };
    (await upload()).flush({ imageid: 13 });
    await settled();
    expect(ids()).toEqual([11, 12, 13]);

    // Empties the held list, so that photo 11 can only be there again because the refused deletion
    // has put it back. The count follows the list.
    service.setPhotos([]);
    gallery.deletePhoto(Photo.create({ imageid: 11 })).subscribe({ error: () => undefined });
    const refused = backEnd.take('DELETE', 'items/VIN1/images/11');
    refused.flush(null, { status: 500, statusText: 'Error' });
    await settled();
    expect([ids(), service.getInventoryItem()?.image_count]).toEqual([[11], 1]);
    // The failure also makes the service look at the vehicle again, and that answer brings the
    // lock.
    backEnd.take('GET', 'items/VIN1/').flush({ read_only: true });
    await settled();
    expect(heldItem().read_only).toBe(true);

    // This upload is answered when VIN2 is open already, so photo 14 must not show up there.
    const late = await upload();
    service.setInventoryItemObjectFromJson({ vin: 'VIN2', inventory_images: [] });
    late.flush({ imageid: 14 });
    await settled();
    expect(ids()).toEqual([]);
  });

  it('settles what a look at the vehicle has brought back while photos were being changed', async () => {
    const gallery = TestBed.inject(InventoryPhotoGalleryService);
    const photos = [11, 12, 13].map((imageid) => Photo.create({ imageid }));
    const [first, second, third] = photos as [Photo, Photo, Photo];
    gallery.deletePhoto(first).subscribe();
    gallery.updatePhoto(third, () => ({ coverImage: 1 }), null).subscribe();
    backEnd.take('GET', 'items/VIN1/images/').flush(photos);
    await settled();
    // Plays a read that has brought back the deleted photo 11 and the cover on photo 12. The two
    // answers that follow must remove the one and move the other to photo 13.
    service.setPhotos([first, { ...second, coverImage: 1 }, third]);
    backEnd.take('DELETE', 'images/11').flush(null);
    backEnd.take('PUT', 'images/13').flush({});
    await settled();
    const { inventory_images = [] } = heldItem();
    expect(inventory_images.map(({ imageid, coverImage }) => [imageid, coverImage])).toEqual([
      [12, 0],
      [13, 1],
    ]);
  });

  it('ends the loading also when a photo status can’t be saved', async () => {
    const loading = TestBed.inject(InventoryItemLoadingStateService);
    // Saving a photo status doesn't start the loading itself, it only ends it, so the flag is set
    // by hand.
    loading.setPartialState({ isLoading: true });
    const saved = service.saveImageStatus({ image_status: 5 });
    backEnd.take('POST', 'images/status/').flush(null, { status: 500, statusText: 'Error' });
    // The save settles only after this read, so it has to be answered before saved is awaited.
    await vi.waitFor(() => backEnd.take('GET', 'items/VIN1/').flush({}));
    expect(await saved).toBe(false);
    expect(loading.getState().isLoading).toBe(false);
  });

  // The first three characters suffice here. The last row covers a vin for which no country is
  // found.
  it.each([
    ['2C4', 'Canada'],
    ['YV1', 'Sweden/Finalnd'],
    ['LVS', undefined],
  ])('knows where %s was built', (vin, country) => {
    expect(InventoryItem.fromJson({ vin }).vin_country).toBe(country);
  });
});
