import { provideHttpClient, withInterceptors } from '@angular/common/http';
import {
  HttpTestingController,
  type TestRequest,
  provideHttpClientTesting,
} from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { MatSelect } from '@angular/material/select';
import { By } from '@angular/platform-browser';
import { environment } from '@app/core/platform/environment';
import { callerInterceptor } from '@app/core/session/http/caller.interceptor';
import { VexaService } from '@app/core/session/vexa/vexa.service';
import { UserScope } from '@app/core/state/user-scope';
import { settled } from '@app/core/testing/settled';
import { NotificationService } from '@app/ui/notifications/notification.service';
import { draw } from '@app/ui/testing/draw';
import { provideTranslateService } from '@ngx-translate/core';
import { BehaviorSubject, Subject } from 'rxjs';
import { InventoryTagsSelectComponent } from './inventory-tags-select.component';
import { ItemTagsService } from './item-tags.service';
import { OpenInventoryItem } from './open-inventory-item';
import { RecordTagsDisplaysComponent } from './record-tags-displays.component';
import { TagItemType } from './tag';
import { TagUtils } from './tag-utils';
import { TagStore } from './tag.store';
import { ItemTags, TagsApi } from './tags.api';

const TAGS = `${environment.brontide.baseApiUrl}/api/tagging/tags/`;
/**
 * 'offsite' differs from 'Offsite' in letter case alone, to show that names are matched exactly.
 */
const OWN_TAGS = [{ name: 'Offsite' }, { name: 'Favorite' }, { name: 'offsite' }];

/**
 * Made once for the file and not reset between tests, so a test that depends on its value sets it
 * first.
 */
const held = new BehaviorSubject({ id: 1, tags: ['own'] });
const openItem: OpenInventoryItem = {
  inventoryItem$: held,
  getInventoryItem: () => held.value,
  // Emits a new object and leaves the old one unchanged; a signal fed from this subject wouldn't
  // notice a change inside the same object.
  setPartialInvItem: ({ tags }) => held.next({ ...held.value, tags: tags ?? [] }),
};

let backEnd: HttpTestingController;
const showError = vi.fn();
const onLogin$ = new Subject<void>();

beforeEach(() => {
  // The mock is shared by the whole file, so calls from an earlier test would otherwise be counted
  // in the next.
  showError.mockClear();
  vi.spyOn(console, 'error').mockImplementation(() => undefined);
  TestBed.configureTestingModule({
    providers: [
      provideHttpClient(withInterceptors([callerInterceptor])),
      provideHttpClientTesting(),
      provideTranslateService(),
      { provide: VexaService, useValue: { getToken: () => 't', onLogin$ } },
      { provide: NotificationService, useValue: { showError } },
      { provide: OpenInventoryItem, useValue: openItem },
    ],
  });
  backEnd = TestBed.inject(HttpTestingController);
});

afterEach(() => {
  backEnd.verify();
  vi.restoreAllMocks();
});

describe('TagStore', () => {
  it('asks once for all who wait, again after an empty list, and no more once it has tags', async () => {
    const store = TestBed.inject(TagStore);
    const both = [store.fetchTags(), store.buildTagsByNames(['Favorite', 'Offsite', 'x'])] as const;
    // expectOne fails on two requests, so both callers must share one. The null reply leaves the
    // list empty, which is why the next call has to ask again.
    backEnd.expectOne(TAGS).flush(null);
    await Promise.all(both);

    const again = store.buildTagsByNames(['Favorite', 'Offsite', 'x']);
    backEnd.expectOne(TAGS).flush(OWN_TAGS);
    // Favorite was asked for first, yet Offsite leads as it does in the list, and 'x' matches
    // nothing.
    expect((await again).map(({ name }) => name)).toEqual(['Offsite', 'Favorite']);
    // No reply is prepared here: a request would be left over and make verify() fail.
    await store.fetchTags();
  });

  it('tells a failure and tries again', async () => {
    const store = TestBed.inject(TagStore);
    const load = store.fetchTags();
    backEnd.expectOne(TAGS).error(new ProgressEvent('error'));
    await expect(load).rejects.toBe('Failed to fetch tags');
    expect(store.getState().isLoading).toBe(false);
    // The store must have let go of the failed promise, or this call would return it and send
    // nothing.
    void store.fetchTags();
    backEnd.expectOne(TAGS).flush([]);
  });

  it('never shows one dealership the tags of another', async () => {
    const scope = TestBed.inject(UserScope);
    const store = TestBed.inject(TagStore);
    scope.begin({ userId: 1, profileId: 1, dealerId: 1 });
    void store.fetchTags();
    const late = backEnd.expectOne(TAGS);
    // The new dealer must make the store drop its pending load; otherwise the next fetch would
    // return the old promise without a request.
    scope.begin({ userId: 1, profileId: 1, dealerId: 2 });
    const own = store.fetchTags();
    const current = backEnd.expectOne(TAGS);
    // The current reply comes first and the old one last, the order in which old tags could
    // overwrite the new ones.
    current.flush([{ name: 'Ours' }]);
    late.flush(OWN_TAGS);
    await own;
    await settled();
    expect(store.getState().choices.map(({ id }) => id)).toEqual(['Ours']);
  });
});

describe('TagsApi', () => {
  // The fields are checked in the order item_id, item_type, tags, so an empty object reports
  // item_id. An id of 0 counts as missing too.
  it.each([
    [null, 'payload is required'],
    [{}, 'item_id is required'],
    [{ item_id: 0, item_type: 'appraisalinfo', tags: [] }, 'item_id is required'],
    [{ item_id: 1, tags: [] }, 'item_type is required'],
    [{ item_id: 1, item_type: 'appraisalinfo' }, 'tags is required'],
  ])('refuses to send %j', async (payload, message) => {
    await expect(TestBed.inject(TagsApi).setTags(payload as ItemTags)).rejects.toBe(message);
  });

  it('puts any name into one part of the path', async () => {
    const item = { item_type: TagItemType.APPRAISAL, item_id: 1 };
    void TestBed.inject(TagsApi).tagItem('Hold / manager', item);
    // tagItem awaits its check before it posts, so the request isn't there until pending work has
    // run.
    await settled();
    backEnd.expectOne(`${TAGS}Hold%20%2F%20manager/tag_item/`).flush({});
  });
});

describe('saving the tags of an item', () => {
  const item = { item_type: TagItemType.APPRAISAL, item_id: 1 };
  // 'untag_item' contains 'tag_item', so this finds both kinds. match() takes out what it returns,
  // so a later call gives only newer requests.
  const calls = () => backEnd.match(({ url }) => url.includes('tag_item'));
  const urlsOf = (requests: TestRequest[]) =>
    requests.map(({ request }) => request.url.replace(TAGS, ''));

  it('sends what was changed alone, and the changes of one tag in their order', async () => {
    const service = TestBed.inject(ItemTagsService);
    void service.save(item, ['a', 'b'], ['a', 'c']);
    // The first save sets c and takes b away, and this one takes c away again. Changes are queued
    // by item and tag: b doesn't wait for c, but the second change of c waits until the first is
    // answered.
    void service.save(item, ['a', 'c'], ['a']);
    await settled();
    const first = calls();
    expect(urlsOf(first)).toEqual(['c/tag_item/', 'b/untag_item/']);
    for (const call of first) call.flush({});
    await settled();
    const second = calls();
    expect(urlsOf(second)).toEqual(['c/untag_item/']);
    second[0]?.flush({});
  });

  it('does not set a tag again that was taken away while its reply got lost', async () => {
    const service = TestBed.inject(ItemTagsService);
    void service.save(item, [], ['a']);
    void service.save(item, ['a'], []);
    await settled();
    // The reply to setting the tag is lost while its removal waits in the queue. The removal is
    // the newest change by now, so the earlier one isn't repeated and only the removal may follow.
    calls()[0]?.error(new ProgressEvent('error'));
    await settled();
    const next = calls();
    expect(urlsOf(next)).toEqual(['a/untag_item/']);
    next[0]?.flush({});
    await settled();
    expect(calls()).toEqual([]);
  });

  it('sends a tag again after the login that was set as the session ended', async () => {
    const scope = TestBed.inject(UserScope);
    const user = { userId: 1, profileId: 1, dealerId: 1 };
    scope.begin(user);
    void TestBed.inject(ItemTagsService).save(item, ['a'], ['a', 'b']);
    await settled();
    const [refused] = calls();
    // Ending the scope keeps the unanswered change for later and empties the service's own map.
    // The refusal arrives only after that.
    scope.end();
    refused?.flush({}, { status: 401, statusText: 'x' });
    scope.begin(user);
    // On this signal the service takes the kept changes and sends them anew.
    onLogin$.next();
    await settled();
    const again = calls();
    expect(urlsOf(again)).toEqual(['b/tag_item/']);
    again[0]?.flush({});
  });

  it('says what was not saved, and believes no lost reply', async () => {
    const saved = TestBed.inject(ItemTagsService).save(item, [], ['a', 'b']);
    await settled();
    const [lost, refused] = calls();
    // A network error leaves open whether a was saved, so it is sent once more. The 500 for b is
    // an answer and counts as a refusal.
    lost?.error(new ProgressEvent('error'));
    refused?.flush({}, { status: 500, statusText: 'x' });
    await settled();
    calls()[0]?.flush({});
    // Setting b was not taken, so b settles as false, meaning the item doesn't have it; the repeat
    // of a was taken, so a settles as true.
    expect(await saved).toEqual({ a: true, b: false });
    expect(showError.mock.calls).toEqual([['tags.saveFailed']]);
  });

  // The values are the end of the title, the id of the vehicle that is open when the replies
  // arrive, and the tags expected on it afterwards.
  it.each([
    ['shows it, also when a look at the vehicle had hidden it again', 1, ['own', 'Favorite']],
    ['leaves a vehicle alone that was opened meanwhile', 2, ['own']],
  ])('of a vehicle in stock %s', async (_, openId, tags) => {
    held.next({ id: 1, tags: ['own'] });
    const { element, fixture } = await draw(InventoryTagsSelectComponent);
    backEnd.expectOne(TAGS).flush(OWN_TAGS);
    await settled();
    element.querySelector<HTMLElement>('[role=button]')?.click();
    await fixture.whenStable();
    const select = fixture.debugElement.query(By.directive(MatSelect));
    select.triggerEventHandler('selectionChange', { value: ['Favorite'] });
    // 'own' isn't among the dealership's tags, so the multiselect adds it to the choice, and
    // Favorite is the only change to send.
    expect(held.value.tags).toEqual(['Favorite', 'own']);
    await settled();
    // Puts ['own'] back during the save, either on the same vehicle or on vehicle 2. For id 1 the
    // settled { Favorite: true } adds Favorite again; for id 2 the ids differ and nothing is
    // written.
    held.next({ id: openId, tags: ['own'] });
    for (const call of calls()) call.flush({});
    await settled();
    expect(held.value.tags).toEqual(tags);
  });
});

it('record-tags-displays shows the mark of a purchase, then the tags in the order of the list', async () => {
  const drawn = draw(RecordTagsDisplaysComponent, {
    tagNames: ['Favorite', 'gone', 'Offsite'],
    isPurchased: true,
  });
  backEnd.expectOne(TAGS).flush(OWN_TAGS);
  const { element, fixture } = await drawn;
  await fixture.whenStable();
  const chips = [...element.querySelectorAll('tag-display')].map((chip) =>
    chip.textContent?.trim(),
  );
  // 'gone' isn't in the dealership's list and gets no chip.
  expect(chips).toEqual(['Purchased', 'Offsite', 'Favorite']);
  // 'Offsite' has a colour of its own, but the lookup minds letter case, so 'offsite' falls back
  // to black.
  expect(TagUtils.lookupColorByName('offsite')).toBe('#000000');
});
