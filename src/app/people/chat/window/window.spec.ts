/*
 * Checks how the chat follows the page: which appraisal the chat store takes as its host, and
 * which link the channel header offers. Both tests replace the navigation service by a stub around
 * one subject and drive it through the visit function that setUp returns.
 */
import { computed } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { ComponentName } from '@app/core/common/component-name';
import { NavState } from '@app/core/navigation/nav-state';
import { NavService } from '@app/core/navigation/nav.service';
import { VexaService } from '@app/core/session/vexa/vexa.service';
import { draw } from '@app/ui/testing/draw';
import { AppraisalStore } from '@app/vehicle/record/store/appraisal.store';
import { appraisalOf, setUpAppraisal, user } from '@app/vehicle/record/testing/appraisal-test-bed';
import { BehaviorSubject, map } from 'rxjs';
import { ConversationType } from '../store/chat-codes';
import { ChatStore } from '../store/chat.store';
import { EnrichedChannel } from '../store/enriched-channel';
import { ChannelHeaderComponent } from './channel-header.component';
import { ChatComponent } from './chat.component';

const { INVENTORY, MARKETPLACE } = ConversationType;

/**
 * Has to run before anything is injected or drawn, since it configures the test bed and logs the
 * user in.
 */
function setUp() {
  const page$ = new BehaviorSubject(NavState.create());
  const routeParams$ = page$.pipe(map(({ routeParams }) => routeParams));
  // The subject is not a signal, so the computed doesn't notice a later page and keeps what it
  // read first. Visit before drawing a component that reads the page this way.
  const selectSignal = <T>(select: (page: NavState) => T) => computed(() => select(page$.value));
  const navService = { state$: page$, routeParams$, selectSignal };
  setUpAppraisal([{ provide: NavService, useValue: navService }]);
  TestBed.inject(VexaService).setUser(user);
  const visit = (routeParams: Record<string, string>, componentName: ComponentName | null = null) =>
    page$.next(NavState.create({ routeParams, componentName }));
  return { visit };
}

it('knows which appraisal the page is about', async () => {
  const { visit } = setUp();
  const store = TestBed.inject(ChatStore);
  const appraisalStore = TestBed.inject(AppraisalStore);
  await draw(ChatComponent);
  const host = () => store.getState().hostAppraisalId;
  // The steps build on each other: the route gives 42, then the loaded appraisal replaces it with
  // 7.
  visit({ id: '42' });
  expect(host()).toBe(42);
  appraisalStore.setState({ appraisal: appraisalOf(7, { offerCode: 'Q7' }) });
  expect(store.getState()).toMatchObject({ hostAppraisalId: 7, currentAppraisalOfferCode: 'Q7' });
  // '0' is no usable id, so the appraisal page falls back to the loaded appraisal, 7.
  visit({ id: '0' }, ComponentName.ConditionReportComponent);
  expect(host()).toBe(7);
  // 'new' is not a number and no appraisal page is named, so the loaded 7 must not be used.
  visit({ id: 'new' });
  expect(host()).toBeNull();
});

// Columns are chat type, vehicle id, route parameters and the expected link. An inventory chat
// needs no link on its own appraisal page, but does need one when the route also names a listing;
// a marketplace chat loses its link only when the route names its listing.
it.each([
  [INVENTORY, 42, {}, 'chat-view-appraisal'],
  [INVENTORY, 42, { id: '42' }, null],
  [INVENTORY, 42, { id: '42', marketplaceListingId: '7' }, 'chat-view-appraisal'],
  [INVENTORY, null, {}, null],
  [MARKETPLACE, 42, { id: '42' }, 'chat-view-listing'],
  [MARKETPLACE, 42, { id: '42', marketplaceListingId: '7' }, null],
])('%s chat about %s at %o leads to %s', async (chat_type, tolvan_id, params, link) => {
  const { visit } = setUp();
  visit(params);
  // Matches the marketplaceListingId '7' of the table, so that row counts as being on the listing
  // already.
  const marketplace_id = chat_type === MARKETPLACE ? 7 : null;
  const channel = EnrichedChannel.fromVexaChannel(
    { sid: 'a', unique_name: 'a', chat_type, tolvan_id, marketplace_id },
    'dana',
  );
  const { element } = await draw(ChannelHeaderComponent, { channel });
  // A header without a button gives undefined, turned into null to fit the table.
  expect(element.querySelector('button')?.dataset['qa'] ?? null).toBe(link);
});
