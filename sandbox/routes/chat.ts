import { randomBytes } from 'node:crypto';
import {
  ChatBackendErrorKey,
  ConversationType,
} from '../../src/app/people/chat/store/chat-codes.ts';
import { done, notFound, refuse } from '../core/answers.ts';
import type { Call } from '../core/call.ts';
import { begin, channelRecord, chatTokens, conversationsOf, say } from '../core/conversations.ts';
import { routes } from '../core/routes.ts';
import { appraisals } from '../seeds/appraisals.ts';
import {
  CONSULTANT,
  chatIdentity,
  chatPeople,
  chatPerson,
  conversations,
  type StoredConversation,
} from '../seeds/chat.ts';

export default routes({
  'GET /vexa/api/auth/twilio/': (call) => {
    if (!call.user.profile.settings.enable_chat) throw refuse(403, { error_code: 'chat_disabled' });
    const identity = chatIdentity(call.user);
    const token = randomBytes(16).toString('hex');
    const known = call.world.use(chatPeople);
    // Somebody may have registered since the start.
    if (!known.get(identity)) known.put(chatPerson(call.user));
    call.world.use(chatTokens).put({ id: token, identity });
    return { data: { token, identity } };
  },

  'GET /vexa/api/twilio/channel/unarchived/': (call) => list(call, false),
  'GET /vexa/api/twilio/channel/archived/': (call) => list(call, true),
  'GET /vexa/api/twilio/channel/:sid/': (call) => record(call, conversationOf(call)),

  'POST /vexa/api/twilio/channel/:sid/archive/': (call) => {
    const conversation = conversationOf(call);
    const identity = chatIdentity(call.user);
    conversation.archived_by = [...new Set([...conversation.archived_by, identity])];
    return record(call, conversation);
  },
  'POST /vexa/api/twilio/channel/:sid/unarchive/': (call) => {
    const conversation = conversationOf(call);
    const identity = chatIdentity(call.user);
    conversation.archived_by = conversation.archived_by.filter((one) => one !== identity);
    return record(call, conversation.isRenumbered ? renumber(call, conversation) : conversation);
  },

  'POST /tolvan/chat/initiate/:code': (call) => {
    const { code } = call.params;
    const appraisal = call.world.use(appraisals).find(({ offerCode }) => offerCode === code);
    if (!appraisal) return refusal(ChatBackendErrorKey.TOLVAN_CREATE_OFFER_400);
    if (!call.user.dealer_ids.includes(appraisal.dealerId)) {
      return refusal(ChatBackendErrorKey.TOLVAN_USER_NOT_AT_APPRAISAL_DEALERSHIP);
    }
    const identity = chatIdentity(call.user);
    const known = offerChat(call, code);
    if (known) {
      if (!known.members.includes(identity)) known.members.push(identity);
      return done({ channelName: known.unique_name });
    }
    const { unique_name } = begin(call.world, {
      id: `CH${randomBytes(6).toString('hex')}`,
      unique_name: `offer-${code}`,
      chat_type: ConversationType.INVENTORY,
      appraisal_id: appraisal.id,
      listing_id: null,
      offer_code: code,
      members: [identity, CONSULTANT],
      messages: [],
      read_to: {},
      archived_by: [],
      updated: new Date().toISOString(),
      replies: [
        { body: 'Hi, Renee here. Give me a minute to look at the photos.' },
        { body: 'It is better kept than most. I can go up by $250.', adjustment: 250 },
      ],
    });
    return done({ channelName: unique_name });
  },

  'POST /tolvan/chat/message/:code': (call) => {
    const { identity, message } = call.record<{ identity: string; message: string }>();
    const conversation = offerChat(call, call.params.code);
    const isOwnName = identity === chatIdentity(call.user);
    if (!conversation?.members.includes(identity ?? '') || !isOwnName || !message?.trim()) {
      return refusal(ChatBackendErrorKey.TOLVAN_SEND_MESSAGE_400);
    }
    say(call.world, conversation, identity, message);
    return done();
  },
});

const refusal = (status_code: ChatBackendErrorKey) => ({ status: 1, data: { status_code } });

const record = (call: Call, conversation: StoredConversation) =>
  channelRecord(call.world, conversation, chatIdentity(call.user));

function list(call: Call, isArchived: boolean) {
  const identity = chatIdentity(call.user);
  return conversationsOf(call.world, identity)
    .filter(({ archived_by }) => archived_by.includes(identity) === isArchived)
    .map((conversation) => record(call, conversation));
}

function conversationOf(call: Call<'sid'>): StoredConversation {
  const mine = conversationsOf(call.world, chatIdentity(call.user));
  const found = mine.find(({ id }) => id === call.params.sid);
  if (!found) throw notFound();
  return found;
}

const offerChat = (call: Call, code: string): StoredConversation | undefined =>
  call.world
    .use(conversations)
    .find(
      ({ offer_code, chat_type }) =>
        offer_code === code && chat_type === ConversationType.INVENTORY,
    );

/** Some conversations are made anew when they come back. */
function renumber({ world }: Call, conversation: StoredConversation): StoredConversation {
  world.use(conversations).remove(conversation.id);
  const id = `CH${randomBytes(6).toString('hex')}`;
  return begin(world, { ...conversation, id, isRenumbered: false });
}
