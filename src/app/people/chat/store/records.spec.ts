/*
 * Checks the rules for channels, messages, users and errors on plain records, without a server or
 * a connection. Most channels are built by channelOf from a server record, so these cases also
 * cover the conversion from that form. The expected values depend on the fixed viewer and on the
 * dates that messageOf derives from the index.
 */
import { ChatBackendErrorKey } from './chat-codes';
import { ChatError } from './chat-error';
import { ChatMessage } from './chat-message';
import { ChatUser } from './chat-user';
import { EnrichedChannel } from './enriched-channel';
import type { VexaChannel, VexaMessage } from './vexa-chat-records';

const ME = 'dana';

/**
 * The index also sets the day: index 3 is dated 2026-03-04. Dates stay valid up to index 8, since
 * the zero before the day is fixed.
 */
const messageOf = (index: number, from = 'henry', fields: Partial<VexaMessage> = {}) => ({
  sid: `m${index}`,
  message_index: index,
  message_body: `text ${index}`,
  message_date: `2026-03-0${index + 1}T12:00:00Z`,
  message_from: { identity: from, friendly_name: from },
  ...fields,
});

/**
 * The later fields win, so a case that needs several channels has to give each its own sid.
 */
const channelOf = (fields: Partial<VexaChannel> = {}) =>
  EnrichedChannel.fromVexaChannel({ sid: 'c1', unique_name: 'one', ...fields }, ME);

it.each([
  ['everything from others when nothing was ever read', null, 4],
  ['what came after the last message read', 2, 1],
  ['nothing at the end', 4, 0],
])('counts as unread %s', (_, last_consumed_message_for_current_user, expected) => {
  const active_messages = [0, 1, 2, 3].map((index) => messageOf(index));
  // The fifth message is the viewer's own, so it isn't counted even when nothing was read: 4 of 5
  // remain.
  const channel = channelOf({
    active_messages: [...active_messages, messageOf(4, ME)],
    last_consumed_message_for_current_user,
  });
  expect(channel.unreadMessageCount).toBe(expected);
});

it('shows the latest message of a conversation that comes without its messages', () => {
  // An update date that can't be read as a date leaves the latest message as the source of the
  // timestamp.
  const channel = channelOf({ latest_message: messageOf(3), updated_date: 'soon' });
  expect(channel).toMatchObject({
    messageCount: 0,
    lastMessageBody: 'text 3',
    lastMessageTimeStamp: '2026-03-04T12:00:00Z',
  });
});

it('knows the consultant by the beginning of the identity', () => {
  // The first identity holds the same letters further in, so a search anywhere in the text would
  // pick the wrong member.
  const members = [
    { identity: 'OLTD.1', friendly_name: 'Ann Lee' },
    { identity: 'TD.2', friendly_name: 'Bob' },
  ];
  const channel = channelOf({ members });
  expect(channel.tradeDeskUser?.identity).toBe('TD.2');
  expect(channel.userFirstNames).toBe('Ann, Bob');
});

it('takes conversations about the same appraisal together, but none without one', () => {
  // The id is given once as a number and once as text, since both have to count as the same
  // appraisal.
  const about = (sid: string, tolvan_id: number | string | null, isArchived = false) =>
    channelOf({ sid, tolvan_id, is_archived_for_current_user: isArchived });
  const first = about('a', 42);
  const channels = [
    first,
    about('b', '42'),
    about('c', 42, true),
    about('d', null),
    about('e', null),
  ];
  expect(EnrichedChannel.filterAlikeChannels(first, channels).map(({ sid }) => sid)).toEqual([
    'a',
    'b',
  ]);
  // The first two count each other, the archived one stands alone, and the two without an
  // appraisal count only themselves.
  expect(channels.map((one) => EnrichedChannel.alikeChannelsCount(one, channels))).toEqual([
    2, 2, 1, 1, 1,
  ]);
});

it.each([
  ['f150 2019', true],
  ['ford 2020', false],
  ['SUPERCREW', true],
  ['f150 le', true],
  ['chevrolet', false],
])('searches the vehicle for "%s"', (term, expected) => {
  // The words of "f150 le" are both found in model and style, which are searched as one text.
  const channel = channelOf({ year: 2019, make: 'Ford', model: 'F150 SuperCrew', style: 'LE' });
  expect(EnrichedChannel.isSearchMatch(term, channel)).toBe(expected);
});

it('remembers the newest message that changes the offer', () => {
  const channel = channelOf({ active_messages: [messageOf(0)] });
  // Each call starts from the same unchanged channel, so the three results don't build on one
  // another.
  const add = (index: number, adjustment: number | string | null) =>
    EnrichedChannel.addMessagesToChannel(
      [ChatMessage.fromVexaMessage(messageOf(index, 'TD.1', { adjustment }))],
      channel,
    ).validOfferIndex;
  // Only -500 counts as an adjustment; 0 and the empty text leave the index at null.
  expect([add(3, -500), add(3, 0), add(3, '')]).toEqual([3, null, null]);
});

it('leaves one message where the list has it twice', () => {
  const held = ChatMessage.create({ sid: 'a', body: 'old' });
  const fresh = ChatMessage.create({ sid: 'a', body: 'new' });
  const other = ChatMessage.create({ sid: 'b' });
  // The new message takes the place of the first match and the second match goes, while the other
  // message keeps its order.
  expect(ChatMessage.replaceOrAppend(fresh, [held, other, held])).toEqual([fresh, other]);
});

it('lays what a participant says of himself over the user', () => {
  const user = ChatUser.create({ attributes: { email: 'a@b.test', title: null } });
  // Only the title is given, so the email has to survive; a plain replacement of the attributes
  // would lose it.
  const updated = ChatUser.updateFromParticipant(user, { attributes: { title: 'Buyer' } });
  expect(updated.attributes).toEqual({ email: 'a@b.test', title: 'Buyer' });
});

it('gives a refusal the code that the user is shown', () => {
  const { TOLVAN_CREATE_OFFER_400 } = ChatBackendErrorKey;
  expect(ChatError.create({ backendKey: TOLVAN_CREATE_OFFER_400 }).backendCode).toBe('S400');
  expect(ChatError.create({ backendKey: 'another' }).backendCode).toBeNull();
});
