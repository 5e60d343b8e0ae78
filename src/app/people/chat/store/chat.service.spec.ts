/*
 * Drives the chat service against a fake conversation client and a stubbed back end, and checks
 * what ends up in the store. A shared setup wires the test bed, starts the service and waits for
 * the first load; overrides replace single back-end calls. From there the tests act from two
 * sides: through service calls such as a click or a send, and through messages that the client
 * emits. Many of them hold an answer open and release it in a chosen order, because late answers
 * must not undo what the user did meanwhile.
 */
import { HttpErrorResponse } from '@angular/common/http';
import { TestBed } from '@angular/core/testing';
import { Router } from '@angular/router';
import { ComponentName } from '@app/core/common/component-name';
import { NavService } from '@app/core/navigation/nav.service';
import { UNANSWERED } from '@app/core/session/http/outcome';
import { TolvanService } from '@app/core/session/tolvan/tolvan.service';
import { VehicleService } from '@app/core/session/tolvan/vehicle.service';
import { VexaService } from '@app/core/session/vexa/vexa.service';
import { UserScope } from '@app/core/state/user-scope';
import { settled } from '@app/core/testing/settled';
import { ConfirmService } from '@app/ui/dialogs/confirm.service';
import type { Appraisal } from '@app/vehicle/record/model/appraisal';
import { APPRAISAL_STATUSES, DealerConsumerMode } from '@app/vehicle/record/model/codes';
import { TradeDeskStateService } from '@app/vehicle/record/sections/trade-desk-state.service';
import { AppraisalStore } from '@app/vehicle/record/store/appraisal.store';
import { BrontideModeStateService } from '@app/vehicle/record/store/mode-state.service';
import {
  appraisalOf,
  setUpAppraisal,
  user,
  vehicleOf,
} from '@app/vehicle/record/testing/appraisal-test-bed';
import { Subject, firstValueFrom, of, throwError } from 'rxjs';
import { ChatApiService } from './chat-api.service';
import { ChatViewMode, ConversationType } from './chat-codes';
import { ChatDesktopNotifier } from './chat-desktop-notifier';
import { ChatError } from './chat-error';
import { ChatEventService } from './chat-event.service';
import { ChatService } from './chat.service';
import { ChatStore } from './chat.store';
import { EnrichedChannel } from './enriched-channel';
import { FakeClient } from './testing/fake-client';
import type { VexaChannel } from './vexa-chat-records';

const { INVENTORY, MARKETPLACE } = ConversationType;

/**
 * The unique name follows from the sid, so 'ma' is called 'name-ma'; drafts are kept under that
 * name. Fields come last and override the defaults, the chat type included.
 */
const channelOf = (sid: string, tolvan_id: number, fields: Partial<VexaChannel> = {}) =>
  EnrichedChannel.fromVexaChannel(
    { sid, unique_name: `name-${sid}`, tolvan_id, chat_type: MARKETPLACE, ...fields },
    'dana',
  );

/**
 * This one and the next share appraisal 1 but differ in kind, which lets tests check that the
 * right one is picked. The offer code Q1 later shows up in the path that messages are posted to.
 */
const consultant = channelOf('td', 1, { chat_type: INVENTORY, offer_code: 'Q1' });
const dealer = channelOf('ma', 1, { marketplace_id: 8 });
/**
 * Archived and about another appraisal, 3, so it comes from the archive list and not from the
 * active one.
 */
const old = channelOf('old', 3, {
  chat_type: INVENTORY,
  offer_code: 'Q3',
  is_archived_for_current_user: true,
});

/**
 * Overrides are spread last over the stubs, so a test can make one step fail or hang before the
 * service starts. Whatever has to differ during the first load must be passed in here; later
 * changes go through the returned mocks.
 */
async function setUp(overrides: object = {}) {
  const client = new FakeClient();
  const api = {
    userId: 'dana' as string | null,
    // Does nothing, so userId stays 'dana' whatever the service passes in, also across a logout
    // and a new login.
    setUserId: () => undefined,
    getTwilioToken: vi.fn(async () => ({ data: { token: 't', identity: 'dana' } })),
    createClientAsync: vi.fn(async () => client),
    fetchActiveChannels: vi.fn(async () => [consultant, dealer]),
    fetchArchivedChannels: vi.fn(async () => [old]),
    fetchChannel: vi.fn(async (sid: string) => channelOf(sid, 5)),
    archiveChannel: vi.fn(async () => dealer),
    unarchiveChannel: vi.fn(async () => ({
      ...old,
      sid: 'fresh',
      isArchivedForCurrentUser: false,
    })),
    createTolvanTokenByOfferCode: vi.fn(async () => ({
      status: 0,
      data: { channelName: 'name-new' },
    })),
    writeToErrorLog: vi.fn(),
    // Rejects with a real error built from the given fields, so that a failing step takes the same
    // path as it would with the actual service.
    rejectChatError: (fields: Partial<ChatError>) => Promise.reject(ChatError.create(fields)),
    ...overrides,
  };
  // The dialog stays open until a test emits on this subject: true is a yes, false a no.
  const answer = new Subject<boolean>();
  const notify = vi.fn(async () => undefined);
  setUpAppraisal([
    { provide: ChatApiService, useValue: api },
    { provide: ChatDesktopNotifier, useValue: { notifyOfChannelMessage: notify } },
    { provide: ConfirmService, useValue: { confirmViaModal: () => answer } },
  ]);
  // The user has to be in place before init() below starts the first load.
  TestBed.inject(VexaService).setUser(user);
  vi.spyOn(console, 'error').mockImplementation(() => undefined);
  // Posts succeed by default. The spy is handed out so that a test can swap the answer for a
  // single call.
  const post = vi.spyOn(TestBed.inject(TolvanService), 'postRequest');
  post.mockReturnValue(of({ status: 0 }));
  const chat = TestBed.inject(ChatService);
  const store = TestBed.inject(ChatStore);
  chat.init();
  await settled();
  // Puts a channel on screen by patching the store, without the click path, so no reading of the
  // channel is started that could interfere.
  const open = async (channel: EnrichedChannel) => {
    store.patchState({ currentChannelSid: channel.sid, currentMode: ChatViewMode.CHANNEL_MODE });
  };
  // The state is taken once, after the first load, and read again after later actions. That works
  // as long as the store changes this same object instead of handing out a new one.
  return { client, api, answer, notify, post, chat, store, state: store.getState(), open };
}

describe('the client', () => {
  // The failure carries a url with a key in its query. Angular puts the url into the message of
  // such an error too, so logging the raw error would write the key into the log.
  it('shows the step that failed, without the address that was asked', async () => {
    const url = 'https://tolvan.test/chat?u=dana&p=key-of-dana';
    const failure = new HttpErrorResponse({ status: 500, url });
    const { state, api } = await setUp({ createClientAsync: () => Promise.reject(failure) });
    expect(state).toMatchObject({ hasClient: false, isLoadingClient: false });
    expect(state.error?.frontendCode).toBe('fe.CTC');
    expect(state.currentMode).toBe(ChatViewMode.ERROR_DISPLAY);
    // All arguments of all log calls are searched as one string, so it doesn't matter in which of
    // them the url would turn up.
    expect(JSON.stringify(api.writeToErrorLog.mock.calls)).not.toContain('key-of-dana');
  });

  // Two kinds of failed start are told apart: after a lost line the next navigation starts the
  // client again, after a 403 no navigation does.
  it('comes with the next page when the line was bad at the login, unless the user is refused', async () => {
    // The first read fails and later ones succeed, so the start inside setUp ends in the error
    // view.
    const loads = { fetchActiveChannels: vi.fn().mockRejectedValueOnce(new Error('Cut off')) };
    loads.fetchActiveChannels.mockResolvedValue([dealer]);
    const { chat, state, api } = await setUp(loads);
    const openNextPage = async () => {
      // Without 'reload' the router skips a navigation to the url it is already on, and the
      // service would see no new page.
      await TestBed.inject(Router).navigateByUrl('/', { onSameUrlNavigation: 'reload' });
      await settled();
    };
    expect(state.currentMode).toBe(ChatViewMode.ERROR_DISPLAY);
    await openNextPage();
    expect(state).toMatchObject({ hasClient: true, currentMode: ChatViewMode.LIST_MODE });
    expect(state.channelData?.filteredChannels).toHaveLength(1);

    TestBed.inject(UserScope).end();
    // mockClear forgets the earlier calls but keeps the implementation. A further attempt would
    // therefore get a token, and the count of one after two navigations proves that none was made.
    api.getTwilioToken.mockClear().mockRejectedValueOnce(ChatError.create({ status: 403 }));
    chat.init();
    await openNextPage();
    await openNextPage();
    expect(api.getTwilioToken).toHaveBeenCalledOnce();
  });

  // Covers both orders: a client that is there at the logout is shut down at once, and one that is
  // still connecting is shut down as soon as it arrives.
  it('is closed when it comes after the logout, and heard no more when it was there', async () => {
    const late = new FakeClient();
    const { chat, client, store, state, api } = await setUp();
    TestBed.inject(UserScope).end();
    expect(client.isShutDown).toBe(true);
    // The old client still emits after the logout; the list must stay empty, or the next user
    // would find channels of the last one.
    client.emit('messageAdded', client.message('ma', {}));
    expect(state.allChannels).toEqual([]);

    let connect: (client: FakeClient) => void = () => undefined;
    // Connecting now hangs until connect() is called, which happens after the second logout.
    api.createClientAsync.mockReturnValue(new Promise((resolve) => (connect = resolve)));
    TestBed.inject(UserScope).begin({ userId: 1, profileId: 1, dealerId: 101 });
    chat.init();
    await settled();
    TestBed.inject(UserScope).end();
    connect(late);
    await settled();
    expect(late.isShutDown).toBe(true);
    expect(store.getState().hasClient).toBe(false);
  });

  // A draft has to outlive both ways of leaving. On 'pagehide' the user scope is not ended, so
  // that event alone must be enough to keep the text.
  it.each([
    ['the session ended', () => TestBed.inject(UserScope).end()],
    ['the page was loaded anew', () => window.dispatchEvent(new Event('pagehide'))],
  ])('gives a reply back that was begun when %s', async (_case, end) => {
    // Begins a user scope before init(), since the drafts belong to a session. It runs twice,
    // before and after the leaving, and gives the drafts of the store that is current then.
    const start = async () => {
      const { chat, store } = await setUp();
      chat.teardown();
      TestBed.inject(UserScope).begin({ userId: 1, profileId: 1, dealerId: 101 });
      chat.init();
      await settled();
      return store.drafts;
    };
    (await start()).set('name-ma', 'Is it still');
    end();
    // Throws away the injector with all services, so the second start can find just what was kept
    // outside of them.
    TestBed.resetTestingModule();
    expect([...(await start())]).toEqual([['name-ma', 'Is it still']]);
  });

  // The read starts first, the message comes in between, and the answer arrives last.
  it('keeps a message that arrives while its conversation is being read', async () => {
    let reply: (channel: EnrichedChannel) => void = () => undefined;
    const fetchChannel = () => new Promise((resolve) => (reply = resolve));
    const { chat, client, state } = await setUp({ fetchChannel });
    void chat.handleChannelClick(dealer);
    client.emit('messageAdded', client.message('ma', { body: 'Still there?' }));
    // This answer knows nothing of the message. Taken over as a whole, it would wipe out 'Still
    // there?' again.
    reply(dealer);
    await settled();
    expect(state.channelData?.currentChannel?.lastMessageBody).toBe('Still there?');
  });

  // The list that comes back was read before 'begun' existed. Replacing all channels with it would
  // drop the new conversation; a second read, which the mock also allows for, would contain it.
  it('keeps a conversation that is begun while the list is being read', async () => {
    const { api, store } = await setUp();
    const begun = channelOf('begun', 5);
    let reply: (channels: EnrichedChannel[]) => void = () => undefined;
    api.fetchActiveChannels
      .mockReturnValueOnce(new Promise((resolve) => (reply = resolve)))
      .mockResolvedValue([consultant, dealer, begun]);
    const reloaded = TestBed.inject(ChatEventService).reloadChannels();
    store.addChannel(begun);
    reply([consultant, dealer]);
    await reloaded;
    expect(store.isInAllChannels('begun')).toBe(true);
  });

  // The user's own message raises no notice, so two messages give one call. One that arrives while
  // a customer looks on is held back, not dropped: the count stays at 1 in consumer mode and goes
  // to 2 on the return to dealer mode.
  it('tells of messages of others, once no customer looks on', async () => {
    const { client, notify } = await setUp();
    client.emit('messageAdded', client.message('ma', { author: 'dana' }));
    client.emit('messageAdded', client.message('ma', { author: 'henry' }));
    expect(notify).toHaveBeenCalledTimes(1);
    const mode = TestBed.inject(BrontideModeStateService);
    TestBed.inject(NavService).setState({ componentName: ComponentName.AppraisalComponent });
    mode.setMode(DealerConsumerMode.CONSUMER);
    await settled();
    client.emit('messageAdded', client.message('ma', { author: 'henry' }));
    expect(notify).toHaveBeenCalledTimes(1);
    mode.setMode(DealerConsumerMode.DEALER);
    await settled();
    expect(notify).toHaveBeenCalledTimes(2);
  });
});

describe('a price adjustment', () => {
  // An adjustment counts when it comes from the consultant, in the conversation with the offer
  // code of the open appraisal, and reads as a number. The string '-500' becomes the amount -500,
  // while 'a lot' leads to no entry.
  it.each([
    ['the consultant', 'td', 'TD.renee', '-500', [{ id: 7, amount: -500 }]],
    ['a dealer in the same conversation', 'td', 'henry', -500, []],
    ['somebody in another conversation', 'ma', 'TD.renee', -500, []],
    ['the consultant, unreadable', 'td', 'TD.renee', 'a lot', []],
  ])('by %s', async (_, sid, author, adjustment, expected) => {
    const { client } = await setUp();
    TestBed.inject(AppraisalStore).setState({
      appraisal: appraisalOf(1, { offerCode: 'Q1' }),
      vehicle: vehicleOf(100),
    });
    const attributes = { adjustment, noteId: 7 };
    client.emit('messageAdded', client.message(sid, { author, attributes }));
    // The same note arrives twice. As both carry noteId 7, the first row still expects a single
    // entry.
    client.emit('messageAdded', client.message(sid, { author, attributes }));
    expect(TestBed.inject(TradeDeskStateService).getState().messages).toEqual(expected);
  });
});

describe('starting a chat', () => {
  // The page is about appraisal 1, yet the argument 3 decides. The archived conversation is found
  // as well, so no new one is created.
  it('opens the conversation of the appraisal that was asked for', async () => {
    const { chat, state, api } = await setUp();
    TestBed.inject(ChatStore).setAppraisalId(1);
    await chat.startChat(3);
    expect(state.channelData?.currentChannel?.sid).toBe('old');
    expect(state).toMatchObject({ isMinimized: false, currentMode: ChatViewMode.CHANNEL_MODE });
    expect(api.createTolvanTokenByOfferCode).not.toHaveBeenCalled();
  });

  // Both calls start before either has finished and must share one creation. The dealer's channel
  // is about appraisal 1 too, but being of the marketplace kind it does not count as the
  // conversation with the trade desk.
  it('begins one for two presses, though a dealer asks about the appraisal, too', async () => {
    const { chat, state, api } = await setUp({ fetchActiveChannels: async () => [dealer] });
    TestBed.inject(AppraisalStore).setState({ appraisal: appraisalOf(1, { offerCode: 'Q5' }) });
    await Promise.all([chat.startChat(1), chat.startChat(1)]);
    expect(api.createTolvanTokenByOfferCode).toHaveBeenCalledExactlyOnceWith('Q5');
    expect(state.channelData?.currentChannel?.sid).toBe('new');
    expect(state.addingChannelMode).toBe(false);
  });

  // Creating the conversation for appraisal 1 hangs while the existing one for 3 is opened. When
  // the creation is answered at last, it must not take the screen away from 'old'.
  it('leaves the conversation that was asked for last, however long the other takes', async () => {
    const { chat, state, api } = await setUp();
    TestBed.inject(AppraisalStore).setState({ appraisal: appraisalOf(1, { offerCode: 'Q5' }) });
    const answer = new Subject<{ data: { channelName: string } }>();
    vi.mocked(api.createTolvanTokenByOfferCode).mockReturnValue(firstValueFrom(answer) as never);
    void chat.startChat(1);
    await settled();
    await chat.startChat(3);
    answer.next({ data: { channelName: 'new' } });
    await settled();
    expect(state.channelData?.currentChannel?.sid).toBe('old');
  });

  // The first of the two attempts is the start inside setUp, the second comes from startChat.
  // After that fails as well, the flow stops before an offer conversation is requested.
  it('tries again to connect, and asks the trade desk for nothing without a connection', async () => {
    const createClientAsync = vi.fn(() => Promise.reject(new Error('No connection.')));
    const { chat, state, api } = await setUp({ createClientAsync });
    await chat.startChat(1);
    expect(createClientAsync).toHaveBeenCalledTimes(2);
    expect(state.error?.frontendCode).toBe('fe.CTC');
    expect(api.createTolvanTokenByOfferCode).not.toHaveBeenCalled();
  });

  // The page holds appraisal 5, so 6 has to be fetched, and it has no offer code yet. The refusal
  // 'chat.createOffer400' is shown as back-end code 'S400', with the sender's text as the message.
  it('shows why the trade desk gives no offer code', async () => {
    const { chat, state } = await setUp();
    const { api } = TestBed.inject(AppraisalStore);
    TestBed.inject(AppraisalStore).setState({ appraisal: appraisalOf(5, { offerCode: 'Q5' }) });
    vi.spyOn(api, 'fetchLatest').mockResolvedValue(appraisalOf(6));
    vi.spyOn(api, 'fetchAppraisal').mockResolvedValue(appraisalOf(6));
    vi.spyOn(TestBed.inject(VehicleService), 'pushToTradeDesk').mockReturnValue(
      of({ status: 1, data: { status_code: 'chat.createOffer400', sender: ['No price.'] } }),
    );
    await chat.startChat(6);
    expect(state.error).toMatchObject({
      frontendCode: 'fe.COC',
      backendCode: 'S400',
      message: 'No price.',
    });
  });
});

describe('a question about an appraisal without an offer', () => {
  const { TRADE_DESK_REVIEW } = APPRAISAL_STATUSES;

  // The page holds a plain appraisal while the back end answers with the given changes on top, as
  // if somebody had altered it since the page was loaded. No channel is active, so a conversation
  // has to be created.
  async function ask(latest: Partial<Appraisal>) {
    const { chat, api } = await setUp({ fetchActiveChannels: async () => [] });
    const store = TestBed.inject(AppraisalStore);
    store.setState({ appraisal: appraisalOf(1), vehicle: vehicleOf(100) });
    let stored = appraisalOf(1, latest);
    // Implementations, not fixed values, because stored is replaced by the push below and later
    // reads have to return the new status and offer code.
    vi.spyOn(store.api, 'fetchLatest').mockImplementation(async () => stored);
    vi.spyOn(store.api, 'fetchAppraisal').mockImplementation(async () => stored);
    const push = vi.spyOn(TestBed.inject(VehicleService), 'pushToTradeDesk');
    push.mockImplementation(() => {
      stored = { ...stored, status: TRADE_DESK_REVIEW, offerCode: 'Q1' };
      return of({ status: 0, data: { code: 'Q1' } });
    });
    await chat.startChat(1);
    await settled();
    return { push, store, api };
  }

  // The code Q1 comes from the push and is then used to create the conversation. The store of the
  // page must take on the new status without being loaded again.
  it('takes it to the trade desk, and its page shows so at once', async () => {
    const { store, api } = await ask({});
    expect(api.createTolvanTokenByOfferCode).toHaveBeenCalledWith('Q1');
    expect(store.getAppraisal().status).toBe(TRADE_DESK_REVIEW);
  });

  // In each row the page's own copy still looks fine and just the latest record forbids the step,
  // so a check against the copy alone would let it through.
  it.each<[string, Partial<Appraisal>]>([
    ['belongs to a colleague by now', { user_id: 7 }],
    ['is archived by now', { archived: 1 }],
    ['has run out', { status: APPRAISAL_STATUSES.EXPIRED }],
  ])('does nothing when it %s', async (_, latest) => {
    const { push, api } = await ask(latest);
    expect(push).not.toHaveBeenCalled();
    expect(api.createTolvanTokenByOfferCode).not.toHaveBeenCalled();
  });
});

describe('an open conversation', () => {
  // Two clicks are answered in reverse order, 'ma' first and 'td' late. The late answer belongs to
  // a click that has been overtaken and must change nothing.
  it('is that of the last click, whichever answer comes last', async () => {
    const replies = new Map<string, (channel: EnrichedChannel) => void>();
    const fetchChannel = (sid: string) => new Promise((resolve) => replies.set(sid, resolve));
    const { chat, state } = await setUp({ fetchChannel });
    for (const channel of state.allChannels.slice(0, 2)) void chat.handleChannelClick(channel);
    replies.get('ma')?.(dealer);
    await settled();
    replies.get('td')?.(consultant);
    await settled();
    expect(state.currentChannelSid).toBe('ma');
    expect(state.currentMode).toBe(ChatViewMode.CONVO_SELECT);

    // The same race against startChat: it opens 'td' for appraisal 1 while the click on 'ma' is
    // still waiting. The late answer must neither switch the channel nor leave the loading flag
    // on.
    void chat.handleChannelClick(dealer);
    await chat.startChat(1);
    replies.get('ma')?.(dealer);
    await settled();
    expect(state).toMatchObject({ currentChannelSid: 'td', isLoadingSelectedChannel: false });
  });

  // A marketplace message goes out through the conversation client, one to the consultant as a
  // post under its offer code. A status of 1 in the answer counts as a refusal even though the
  // request itself went through.
  it('sends by the road of its kind, and says when the back end refuses', async () => {
    const { chat, client, post, open } = await setUp();
    await open(dealer);
    expect((await chat.sendMessageOnCurrentChannel('Hi')).kind).toBe('taken');
    expect(client.sent).toEqual([['ma', 'Hi']]);
    await open(consultant);
    post.mockReturnValue(of({ status: 1, data: { status_code: 'chat.sendMessage400' } }));
    expect((await chat.sendMessageOnCurrentChannel('Hi')).kind).toBe('refused');
    expect(post).toHaveBeenCalledWith('chat/message/Q1', { identity: 'dana', message: 'Hi' });
  });

  // A 504 leaves open whether the text arrived. When the client has meanwhile shown the user's own
  // message with the same body, the send counts as taken, so the user is not led to send it twice.
  it('gives back no text that has arrived though its answer got lost', async () => {
    const { chat, client, post, open } = await setUp();
    const answer = new Subject<{ status: number }>();
    post.mockReturnValue(answer);
    await open(consultant);
    const sending = chat.sendMessageOnCurrentChannel('Hi');
    client.emit('messageAdded', client.message('td', { author: 'dana', body: 'Hi' }));
    answer.error(new HttpErrorResponse({ status: 504 }));
    expect((await sending).kind).toBe('taken');
    post.mockReturnValue(throwError(() => new HttpErrorResponse({ status: 504 })));
    // The same text once more, with no message coming in this time. The 'Hi' from before must not
    // vouch for this send, hence 'unknown'.
    expect((await chat.sendMessageOnCurrentChannel('Hi')).kind).toBe('unknown');
  });

  // Here the message turns up after the send has already ended as 'unknown'. If the returned text
  // is sent as it was, it is recognized as the earlier one; if the draft was emptied in between,
  // the same word counts as a new text.
  it.each([
    ['as it came back', ['Yes'], true],
    ['written anew', ['Yes', '', 'Yes'], undefined],
  ])('a text that has arrived late is the same one %s', async (_, written, isEarlier) => {
    const { chat, client, post, store, open } = await setUp();
    await open(consultant);
    post.mockReturnValueOnce(throwError(() => new HttpErrorResponse({ status: 504 })));
    expect((await chat.sendMessageOnCurrentChannel('Yes')).kind).toBe('unknown');
    client.emit('messageAdded', client.message('td', { author: 'dana', body: 'Yes' }));
    const name = store.getState().channelData?.currentChannel?.name ?? null;
    // Each write replaces the draft, so the second row passes through an empty one.
    for (const text of written) store.write(name, text);
    const outcome = await chat.sendMessageOnCurrentChannel('Yes');
    expect(outcome).toEqual(expect.objectContaining({ kind: 'taken' }));
    // Just some kinds of outcome have this field, so its presence is checked first; in the second
    // row undefined is expected.
    expect('isEarlier' in outcome ? outcome.isEarlier : undefined).toBe(isEarlier);
  });

  // Both sends are called at once, but the second post has to wait for the answer to the first.
  // Sent side by side, they could arrive in the wrong order.
  it('takes texts in the order in which they were written', async () => {
    const { chat, post, open } = await setUp();
    const answers = [new Subject<{ status: number }>(), new Subject<{ status: number }>()];
    for (const answer of answers) post.mockReturnValueOnce(answer);
    await open(consultant);
    const sending = ['Hi', 'Any news?'].map((text) => chat.sendMessageOnCurrentChannel(text));
    await settled();
    expect(post).toHaveBeenCalledTimes(1);
    for (const answer of answers) {
      answer.next({ status: 0 });
      answer.complete();
      await settled();
    }
    expect(post.mock.calls.map(([, body]) => body)).toMatchObject([
      { message: 'Hi' },
      { message: 'Any news?' },
    ]);
    expect((await Promise.all(sending)).map(({ kind }) => kind)).toEqual(['taken', 'taken']);
  });

  // Sending to an archived channel first replaces 'old' with 'fresh', under a new sid but with the
  // same offer code Q3. The list leaves the archive as well, where the channel no longer belongs.
  it('comes back from the archive before it takes a message', async () => {
    const { chat, post, store, state, open } = await setUp();
    store.showArchivedChannels();
    await open(old);
    await chat.sendMessageOnCurrentChannel('Hi');
    expect(post).toHaveBeenCalledWith('chat/message/Q3', expect.anything());
    expect(state.channelData?.currentChannel?.sid).toBe('fresh');
    expect(state).toMatchObject({ listArchiveMode: false, isLoadingSelectedChannel: false });
  });

  // The user moves on to 'ma' while 'old' is still coming back. The message must go out to Q3 all
  // the same, but the returning channel may not take over the screen.
  it('stays when another one comes back from the archive', async () => {
    let comeBack: (channel: EnrichedChannel) => void = () => undefined;
    const unarchiveChannel = () => new Promise((resolve) => (comeBack = resolve));
    const { chat, post, state, open } = await setUp({ unarchiveChannel });
    await open(old);
    const sending = chat.sendMessageOnCurrentChannel('Hi');
    await open(dealer);
    comeBack({ ...old, sid: 'fresh', isArchivedForCurrentUser: false });
    await sending;
    expect(post).toHaveBeenCalledWith('chat/message/Q3', expect.anything());
    expect(state.currentChannelSid).toBe('ma');
  });

  // The open channel is 'ma', yet 'td' is archived too, because both are about appraisal 1. After
  // the no, not a single call may have been made.
  it('is archived with all others about the vehicle after a yes only', async () => {
    const { chat, api, answer, state, open } = await setUp();
    await open(dealer);
    chat.toggleArchivedOnCurrentChannelAsync();
    answer.next(false);
    expect(api.archiveChannel).not.toHaveBeenCalled();
    answer.next(true);
    await settled();
    expect(api.archiveChannel.mock.calls).toEqual([['td'], ['ma']]);
    expect(state.currentMode).toBe(ChatViewMode.LIST_MODE);
  });

  // With no answer at all it is unknown whether the archiving happened, so the channel stays on
  // screen and the loading flag goes off; otherwise the user could not try again.
  it('stays open for another try when nobody answered its archiving', async () => {
    const { chat, api, answer, state, open } = await setUp();
    api.archiveChannel.mockRejectedValueOnce({ text: UNANSWERED });
    await open(consultant);
    chat.toggleArchivedOnCurrentChannelAsync();
    answer.next(true);
    await settled();
    const opened = { currentChannelSid: 'td', currentMode: ChatViewMode.CHANNEL_MODE };
    expect(state).toMatchObject({ ...opened, isLoadingSelectedChannel: false });
  });

  // The 8 is the marketplace_id of the dealer channel. The call is made and fails with a 500, but
  // the state must hold no error afterwards.
  it('shows no failure to whoever has only bought the vehicle', async () => {
    const { chat, api, state } = await setUp();
    api.archiveChannel.mockRejectedValueOnce(ChatError.create({ status: 500 }));
    chat.archiveMarketplaceChannel(8, true);
    await settled();
    expect(api.archiveChannel).toHaveBeenCalledOnce();
    expect(state.error).toBeNull();
  });

  // Archiving 'td' is still waiting when the user opens 'next', which is about appraisal 5 and so
  // is not archived along with it. The answer must end the loading but not send the user back to
  // the list.
  it('is not closed by the answer to an archiving before', async () => {
    let archive: (channel: EnrichedChannel) => void = () => undefined;
    const archiveChannel = () => new Promise((resolve) => (archive = resolve));
    const lists = { fetchActiveChannels: async () => [consultant, channelOf('next', 5)] };
    const { chat, answer, state, open } = await setUp({ archiveChannel, ...lists });
    await open(consultant);
    chat.toggleArchivedOnCurrentChannelAsync();
    answer.next(true);
    await open(channelOf('next', 5));
    archive(consultant);
    await settled();
    const next = { currentChannelSid: 'next', currentMode: ChatViewMode.CHANNEL_MODE };
    expect(state).toMatchObject({ ...next, isLoadingSelectedChannel: false });
  });
});
