/*
 * Exercises ChatStore through its public methods, with the real derivation running and nothing
 * replaced but the console. The tests share setUp, which signs in as dana and loads two active
 * conversations and an archived one, then act on the store and read its state at once. They
 * therefore rely on the derived fields being ready as soon as a setter returns.
 */
import { TestBed } from '@angular/core/testing';
import { ChatViewMode } from './chat-codes';
import { ChatMessage } from './chat-message';
import { ChatStore } from './chat.store';
import { EnrichedChannel } from './enriched-channel';

/**
 * The tolvan_id also serves as the day of the month, so a higher id means a newer conversation,
 * and it has to stay a single digit for the date to be valid. The one message comes from henry
 * while the user is dana, so it counts as unread.
 */
const channelOf = (sid: string, tolvan_id: number, fields: { archived?: boolean } = {}) =>
  EnrichedChannel.fromVexaChannel(
    {
      sid,
      unique_name: `name-${sid}`,
      tolvan_id,
      make: sid,
      is_archived_for_current_user: !!fields.archived,
      updated_date: `2026-03-0${tolvan_id}T12:00:00Z`,
      active_messages: [
        {
          sid: `${sid}-1`,
          message_index: 0,
          message_body: 'Hello',
          message_date: `2026-03-0${tolvan_id}T12:00:00Z`,
          message_from: { identity: 'henry', friendly_name: 'Henry' },
        },
      ],
    },
    'dana',
  );

function setUp() {
  const store = TestBed.inject(ChatStore);
  store.setUserIdentity('dana');
  store.setChannels([channelOf('a', 1), channelOf('b', 2), channelOf('c', 3, { archived: true })]);
  const data = () => store.getState().channelData;
  return { store, data, shown: () => data()?.filteredChannels.map(({ sid }) => sid) };
}

// Conversation b is dated 2 March and a 1 March, hence b first; c is archived and shows up only
// after the switch.
it('lists the chosen conversations, the newest first, and all again after a search', () => {
  const { store, shown } = setUp();
  expect(shown()).toEqual(['b', 'a']);
  store.setSearchTerm('a');
  expect(shown()).toEqual(['a']);
  store.setSearchTerm(null);
  store.showArchivedChannels();
  expect(shown()).toEqual(['c']);
});

// One unread message each in a, b and c makes 3, although c isn't in the list shown.
it('counts unread messages of archived conversations too', () => {
  const { data } = setUp();
  expect(data()?.totalUnreadMessageCount).toBe(3);
});

it('offers a chat about the appraisal of the page, or leads to the one there is', () => {
  const { store } = setUp();
  const buttons = () => {
    const config = store.getState().displayConfig;
    return [config?.startChatButtonVisible, config?.continueChatButtonVisible];
  };
  store.setViewMode(ChatViewMode.LIST_MODE);
  expect(buttons()).toEqual([false, false]);
  store.setAppraisalId(9);
  expect(buttons()).toEqual([true, false]);
  store.setAppraisalId(2);
  expect(buttons()).toEqual([false, true]);
  expect(store.getState().displayConfig?.channelSidDisplayedInFloatingContainer).toBe('b');
});

// Compares with toBe, since it is the identity of the record that matters: a gets a new object, b
// must keep its own.
it('leaves the records of other conversations as they are when one changes', () => {
  const { store } = setUp();
  const [a, b] = store.allChannels;
  store.addMessagesToChannel([ChatMessage.create({ sid: 'x', body: 'New' })], 'name-a');
  expect(store.allChannels[0]).not.toBe(a);
  expect(store.allChannels[0]?.lastMessageBody).toBe('New');
  expect(store.allChannels[1]).toBe(b);
});

// No record has the sid 'gone', so c can only be dropped because it shares the name name-c with
// the replacement.
it('drops the former record of a conversation that has come back under a new sid', () => {
  const { store } = setUp();
  const replacement = { ...channelOf('z', 3), name: 'name-c' };
  store.replaceOldChannel('gone', replacement);
  expect(store.allChannels.map(({ sid }) => sid)).toEqual(['a', 'b', 'z']);
});

it('keeps the token out of the console', () => {
  const { store } = setUp();
  const log = vi.spyOn(console, 'log').mockImplementation(() => undefined);
  store.patchState({ token: 'secret' });
  store.logState();
  expect(JSON.stringify(log.mock.calls)).not.toContain('secret');
});

// The newcomer has the name of c but the sid c2 and isn't archived. It takes over as the open
// conversation and, being the newest, heads the active list; the count stays at three.
it('follows a conversation that another tab has brought back from the archive', () => {
  const { store, shown, data } = setUp();
  store.setCurrentChannelSid('c');
  store.addChannel({ ...channelOf('c', 3), sid: 'c2' });
  expect(shown()).toEqual(['c2', 'b', 'a']);
  expect(data()?.currentChannel?.sid).toBe('c2');
  expect(store.allChannels).toHaveLength(3);
});
