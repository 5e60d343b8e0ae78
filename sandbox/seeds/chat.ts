/*
 * Seeds the chat with the people who can take part, their conversations and a list for notes of
 * the trade desk. Conversations are written down as short plans, some by hand for one case each
 * and some rolled for everyday appraisals. The function make turns each plan into a stored
 * conversation by working out dates, sids, the offer code and how far everybody has read. Plans
 * point to appraisals, listings and people by fixed numbers or addresses, so these have to match
 * the other seeds. Times count back from now, which keeps the conversations recent.
 */
import { ConversationType } from '../../src/app/people/chat/store/chat-codes.ts';
import type { ChatMessageAttributes } from '../../src/app/people/chat/store/chat-message.ts';
import { hoursFromNow } from '../core/dates.ts';
import { Dice, range } from '../core/numbers.ts';
import { collection, type World } from '../core/world.ts';
import { CASES } from './appraisal-cases.ts';
import type { StoredAppraisal } from './appraisal-draft.ts';
import { appraisals } from './appraisals.ts';
import { OFFERED } from './marketplace-vehicles.ts';
import { LISTINGS } from './marketplace.ts';
import { people, type Person } from './people.ts';

export interface ChatPerson {
  /** The identity in the chat. */
  id: string;
  name: string;
  title: string | null;
  email: string;
  photo: string | null;
  /** Sits at a desk all day; whoever else is online shows by the open lines. */
  isAlwaysOnline: boolean;
}

export interface StoredMessage {
  /**
   * The conversation's id and a number that starts at 1, while read_to counts the same messages
   * from 0.
   */
  sid: string;
  author: string;
  body: string;
  date: string;
  attributes: ChatMessageAttributes;
}

/** What somebody answers by himself. */
export interface ScriptedReply {
  body: string;
  /**
   * Change of the price that comes with the answer; left out where the answer is only talk.
   */
  adjustment?: number;
}

export interface StoredConversation {
  /** The sid. */
  id: string;
  unique_name: string;
  chat_type: ConversationType;
  /**
   * Null for a conversation that isn't about a vehicle.
   */
  appraisal_id: number | null;
  /**
   * Among these seeds, marketplace conversations have one and the others have null.
   */
  listing_id: number | null;
  /**
   * Filled in by make for inventory conversations whose appraisal exists, and null for the rest.
   */
  offer_code: string | null;
  /** First who has begun the conversation, then who was asked. */
  members: string[];
  messages: StoredMessage[];
  /** The index that each member has read to. */
  read_to: Record<string, number>;
  /**
   * Identities and not a flag, since archiving is noted for each member separately.
   */
  archived_by: string[];
  updated: string;
  /** Who was asked answers with these, one after the other, unless there to write. */
  replies: ScriptedReply[];
  /** Comes back from the archive under another sid. */
  isRenumbered?: boolean;
}

/** A change of a vehicle's price that the trade desk has agreed to in a conversation. */
export interface TradeDeskNote {
  id: number;
  vin: string;
  amount: number;
  message: string;
}

/** Conversations of the manager of Harbor Point Motors that stand for one case each. */
export const CHATS = {
  /** With a consultant, about a vehicle that two dealers ask about as well. */
  consultant: 'CH0001',
  twoDealers: 'CH0002',
  fiveDealers: 'CH0003',
  /** About an appraisal at the trade desk; the consultant answers at once and raises the price. */
  answering: 'CH0004',
  archived: 'CH0005',
  /** Comes back from the archive as another conversation. */
  renumbered: 'CH0006',
  neverRead: 'CH0007',
  long: 'CH0008',
  withoutVehicle: 'CH0009',
  /** The manager asks about another dealer's vehicle, who answers. */
  buying: 'CH0010',
  canadian: 'CH0011',
} as const;

/**
 * An identity of its own kind, where people from the dealerships go by their email.
 */
export const CONSULTANT = 'TD.renee.albright';
const CONSULTANT_AWAY = 'TD.victor.hale';

const MANAGER = 'manager@quorvane.test';
/**
 * The order of the logins decides which name gets which address, so the two lists have to be
 * changed together. The cast is needed because map returns an array of unknown length.
 */
const [HENRY, CARLA, OWEN, MEI, RUTH] = ['single', 'tavren', 'trucks', 'palvero', 'ombrin'].map(
  (login) => `${login}@quorvane.test`,
) as [string, string, string, string, string];

/**
 * Authors, members and read positions all hold this value, so the addresses written out above have
 * to equal the emails in people.ts.
 */
export const chatIdentity = ({ email }: Person): string => email;

/**
 * Somebody without a contact name appears under the email address.
 */
export const chatPerson = (person: Person): ChatPerson => ({
  id: chatIdentity(person),
  name: person.profile.contact_name ?? person.email,
  title: null,
  email: person.email,
  photo: person.profile.profile_picture_url ?? null,
  isAlwaysOnline: false,
});

/**
 * The two consultants are appended by hand. Their id differs from their email, so one can't be
 * used to look up the other.
 */
export const chatPeople = collection<ChatPerson>('chat-people', (world) => [
  ...world.use(people).all.map(chatPerson),
  {
    id: CONSULTANT,
    name: 'Renee Albright',
    title: 'Inventory Consultant',
    email: 'renee.albright@quorvane.test',
    photo: `${world.origin}/photos/people/w901.svg`,
    isAlwaysOnline: true,
  },
  {
    id: CONSULTANT_AWAY,
    name: 'Victor Hale',
    title: 'Inventory Consultant',
    email: 'victor.hale@quorvane.test',
    photo: null,
    isAlwaysOnline: false,
  },
]);

export const tradeDeskNotes = collection<TradeDeskNote>('trade-desk-notes', () => []);

export const conversations = collection<StoredConversation>('conversations', (world) => [
  ...casesOf(world),
  ...everydayConversations(world),
]);

type Line = [author: string, body: string, attributes?: ChatMessageAttributes];

/**
 * Whatever a plan leaves out gets its default in make. The lines, minutesAgo and unread exist only
 * here, and make turns them into messages, dates and read_to.
 */
interface Plan extends Partial<StoredConversation> {
  /**
   * Partial has made the fields of a conversation optional; the id, the appraisal and the members
   * are required again here.
   */
  id: string;
  appraisal_id: number | null;
  members: string[];
  lines: Line[];
  /**
   * Age of the last message. The earlier ones are dated back from it.
   */
  minutesAgo: number;
  /** How many of the last messages the manager hasn't read; null for one who never looked. */
  unread?: number | null;
}

function casesOf(world: World): StoredConversation[] {
  // Read from the appraisal itself, so that the offer value in the consultant's message agrees
  // with the trade price on the record.
  const offer = vehicleOf(world, CASES.onMarketplace).trade ?? 0;
  // The ids come from CHATS and end at CH0011, well clear of the rolled conversations, which start
  // at CH1001.
  const plans: Plan[] = [
    {
      id: CHATS.consultant,
      appraisal_id: CASES.onMarketplace,
      members: [MANAGER, CONSULTANT],
      minutesAgo: 12,
      unread: 2,
      lines: [
        [MANAGER, 'Hi, can you have a look at this one? The customer is back at four.'],
        [CONSULTANT, 'Hi Dana, Renee here. How much tread is left on the front tires?'],
        [MANAGER, 'About 3/32. I’ve added a photo.'],
        [
          CONSULTANT,
          'Thanks. They will need replacing, so I’ve taken that off the offer.',
          { adjustment: -500, noteId: 7101, offer_value: offer },
        ],
        [CONSULTANT, 'Everything else looks clean. Let me know what the customer says.'],
      ],
    },
    {
      id: CHATS.twoDealers,
      chat_type: ConversationType.MARKETPLACE,
      appraisal_id: CASES.onMarketplace,
      listing_id: LISTINGS.own,
      members: [MANAGER, HENRY],
      minutesAgo: 47,
      unread: 1,
      lines: [
        [HENRY, 'Good morning. Does it come with both keys?'],
        [MANAGER, 'Yes, and with the original books.'],
        [HENRY, 'Great. Would you hold it until noon tomorrow?'],
      ],
    },
    {
      id: CHATS.fiveDealers,
      chat_type: ConversationType.MARKETPLACE,
      appraisal_id: CASES.onMarketplace,
      listing_id: LISTINGS.own,
      members: [MANAGER, CARLA, OWEN, MEI, RUTH],
      minutesAgo: 60 * 5,
      lines: [
        [CARLA, 'Has the recall on the fuel pump been done?'],
        [OWEN, 'I would like to know that as well.'],
        [MANAGER, 'It was done in spring. The paper is with the photos.'],
      ],
    },
    {
      id: CHATS.answering,
      appraisal_id: CASES.tradeDeskReview,
      members: [MANAGER, CONSULTANT],
      minutesAgo: 60 * 2,
      lines: [
        [
          MANAGER,
          'Is there any room on this one? The customer has a quote from across the street.',
        ],
        [CONSULTANT, 'Possibly. What did they offer?'],
      ],
      replies: [
        {
          body: 'I’ve looked at the last sales in your region. I can go up by $250.',
          adjustment: 250,
        },
        { body: 'That is as far as I can go. Good luck with the customer!' },
      ],
    },
    {
      id: CHATS.archived,
      appraisal_id: CASES.accepted,
      members: [MANAGER, CONSULTANT_AWAY],
      minutesAgo: 60 * 24 * 6,
      archived_by: [MANAGER],
      lines: [
        [MANAGER, 'The customer has accepted.'],
        [CONSULTANT_AWAY, 'Congratulations! We’ll pick it up on Thursday.'],
      ],
    },
    {
      id: CHATS.renumbered,
      appraisal_id: CASES.rejected,
      members: [MANAGER, CONSULTANT_AWAY],
      minutesAgo: 60 * 24 * 11,
      archived_by: [MANAGER],
      isRenumbered: true,
      lines: [
        [CONSULTANT_AWAY, 'I’m sorry, we can’t take this one with the frame damage.'],
        [MANAGER, 'Understood.'],
      ],
    },
    {
      id: CHATS.neverRead,
      chat_type: ConversationType.MARKETPLACE,
      appraisal_id: CASES.privatelyOnMarketplace,
      listing_id: LISTINGS.ownPrivate,
      members: [MANAGER, HENRY],
      minutesAgo: 25,
      unread: null,
      lines: [[HENRY, 'Thank you for the invitation. Is the price firm?']],
    },
    {
      id: CHATS.long,
      appraisal_id: CASES.estimated,
      members: [MANAGER, CONSULTANT],
      minutesAgo: 60 * 26,
      lines: range(1, 100).flatMap((): Line[] => SMALL_TALK),
    },
    {
      id: CHATS.withoutVehicle,
      appraisal_id: null,
      members: [MANAGER, CONSULTANT],
      minutesAgo: 60 * 24 * 3,
      lines: [[CONSULTANT, 'The trade desk closes at noon on Friday.']],
    },
    {
      id: CHATS.buying,
      chat_type: ConversationType.MARKETPLACE,
      appraisal_id: OFFERED.first,
      listing_id: LISTINGS.onSale,
      members: [MANAGER, CARLA],
      minutesAgo: 90,
      lines: [
        [MANAGER, 'Hello, has the paint on the hood been redone?'],
        [CARLA, 'No, it is all original. I measured it last week.'],
      ],
      replies: [{ body: 'Let me check with the shop and get back to you.' }],
    },
    {
      id: CHATS.canadian,
      appraisal_id: CASES.canadian,
      members: ['canada@quorvane.test', CONSULTANT],
      minutesAgo: 30,
      lines: [[CONSULTANT, 'Is the odometer reading in kilometres?']],
    },
  ];
  return plans.map((plan) => make(world, plan));
}

/**
 * The long conversation repeats this a hundred times. That makes 300 messages, and at three
 * minutes apart they cover 897 minutes, about fifteen hours.
 */
const SMALL_TALK: Line[] = [
  [MANAGER, 'Any news from the auction?'],
  [CONSULTANT, 'Two of the same year went this morning, both close to your figure.'],
  [MANAGER, 'Good, then I leave it as it is.'],
];

/**
 * Written for one consultant only. When the other one was picked as a member, make puts that one
 * in as the author.
 */
const TALKS: Line[][] = [
  [
    [MANAGER, 'Could you check the trim? The number fits two of them.'],
    [CONSULTANT, 'It’s the higher one: it has the larger wheels.'],
  ],
  [
    [MANAGER, 'The customer asks for an answer today.'],
    [CONSULTANT, 'You’ll have it within the hour.'],
    [MANAGER, 'Perfect, thank you.'],
  ],
  [[CONSULTANT, 'The offer runs until Friday. Do you need more time?']],
  [
    [MANAGER, 'There is a scratch on the rear bumper that isn’t in the photos.'],
    [CONSULTANT, 'No problem, it doesn’t change the offer.'],
  ],
];

function everydayConversations(world: World): StoredConversation[] {
  // A Dice of its own, so that draws added in appraisals.ts don't shift the ones made here.
  const dice = new Dice(28);
  // Takes every fifth of the last 200 appraisals of dealer 101 that have an everyday number, so at
  // most 40. Each conversation is a day older than the one before, give or take up to ten hours,
  // which is too little to change their order. The fourth, the eighth and so on are archived.
  return world
    .use(appraisals)
    .filter(({ id, dealerId }) => dealerId === 101 && id > 10_000)
    .slice(-200)
    .filter((_, index) => index % 5 === 0)
    .map((appraisal, index) =>
      make(world, {
        id: `CH${1001 + index}`,
        appraisal_id: appraisal.id,
        members: [MANAGER, dice.pick([CONSULTANT, CONSULTANT_AWAY])],
        minutesAgo: 60 * 24 * (index + 1) + dice.between(0, 600),
        archived_by: index % 4 === 3 ? [MANAGER] : [],
        lines: dice.pick(TALKS),
      }),
    );
}

function make(world: World, plan: Plan): StoredConversation {
  // Separates what belongs to the plan alone, because the remaining fields are spread into the
  // stored record. A plan that says nothing about unread messages counts as read to the end.
  const { lines, minutesAgo, unread = 0, ...fields } = plan;
  const appraisal = world.use(appraisals).get(plan.appraisal_id);
  // Marketplace plans have to name their type, since a plan without one becomes an inventory
  // conversation and gets an offer code.
  const type = plan.chat_type ?? ConversationType.INVENTORY;
  // The plan names one consultant, and the conversation may be with the other.
  const other = plan.members.at(-1) ?? CONSULTANT;
  // Messages are three minutes apart and the last is minutesAgo old, so three lines with 47 are
  // dated 53, 50 and 47 minutes ago. An author who isn't a member is replaced by the last member,
  // which lets the shared talks serve either consultant.
  const messages = lines.map(([author, body, attributes = {}], index) => ({
    sid: `${plan.id}-${index + 1}`,
    author: plan.members.includes(author) ? author : other,
    body,
    date: hoursFromNow(-(minutesAgo + (lines.length - 1 - index) * 3) / 60).toISOString(),
    attributes,
  }));
  // An index, so with five messages it is 4. If two of them are unread, the manager has read to 2,
  // and 3 and 4 are new.
  const last = messages.length - 1;
  // The order of the spreads matters. Defaults stand before the plan's fields so that the plan can
  // override them. An unread of null empties read_to afterwards, for all members and not just the
  // manager. The date of the last message becomes the time of the update, and a plan without lines
  // falls back to minutesAgo.
  return {
    unique_name: `vehicle-${plan.appraisal_id ?? 'none'}-${plan.id}`,
    chat_type: type,
    listing_id: null,
    offer_code: appraisal && type === ConversationType.INVENTORY ? offerCodeOf(appraisal) : null,
    read_to: {
      ...Object.fromEntries(plan.members.map((member) => [member, last])),
      ...(unread === null ? {} : { [MANAGER]: last - unread }),
    },
    archived_by: [],
    replies: [],
    ...fields,
    ...(unread === null && { read_to: {} }),
    messages,
    updated: messages.at(-1)?.date ?? hoursFromNow(-minutesAgo / 60).toISOString(),
  };
}

/**
 * An appraisal without a code of its own gets one from its number, so 10005 becomes Q210005. It
 * stays the same as long as the number does.
 */
const offerCodeOf = ({ id, offerCode }: StoredAppraisal): string => offerCode ?? `Q${200_000 + id}`;

/**
 * For a case that has to exist. While make puts up with a missing appraisal and just leaves the
 * offer code null, this stops the seeding and names the number.
 */
function vehicleOf(world: World, id: number): StoredAppraisal {
  const appraisal = world.use(appraisals).get(id);
  if (!appraisal) throw new Error(`Appraisal ${id} is missing.`);
  return appraisal;
}
