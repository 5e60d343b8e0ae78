/*
 * Seeds the invitations sent to customers to describe their vehicle, and one stored payoff quote.
 * The invitations are generated from a list of link states, with invented customers and with sales
 * people looked up in the people collection. Times are offsets in hours from now, so the data
 * keeps its age relative to the present.
 */
import { DrivewayLinkStatus } from '../../src/app/people/customers/invitations/driveway-codes.ts';
import { hoursFromNow, stamp } from '../core/dates.ts';
import { Dice } from '../core/numbers.ts';
import { collection, type World } from '../core/world.ts';
import { makeCustomer } from './customers.ts';
import { people } from './people.ts';

export interface CustomerInvitation {
  id: number;
  dealer_id: number;
  first_name: string | null;
  last_name: string | null;
  cell_phone: string | null;
  email: string | null;
  message: string | null;
  require_photos: boolean;
  appraisal: number | null;
  link: string;
  link_status: string;
  last_sent_at: string | null;
  sales_person: { contact_name: string | null };
}

export interface StoredQuote {
  /** The code of the consumer's offer. */
  id: string;
  /**
   * Kept apart from netPayoff in raw_data. In the seeded quote the two differ, 12,480 against
   * 12,310.
   */
  payoff: number | null;
  date_pulled: string;
  raw_data: Record<string, string | number | null>;
}

const { NOT_OPENED, IN_PROCESS, COMPLETE } = DrivewayLinkStatus;

/** One for each state of the link, the last but one never sent; 41 is that of an appraisal. */
export const customerInvitations = collection<CustomerInvitation>(
  'customer-invitations',
  (world) => {
    const dice = new Dice(27);
    // A lookup may find nobody, so the name below falls back to null. The three sellers take turns
    // by index.
    const sellers = [1, 3, 12].map((id) => world.use(people).get(id));
    // The position decides more than the state: it gives the ids 41 to 46, photos are required at
    // index 2 only, and odd positions alone keep their email. The sending time steps by 30 hours,
    // from 180 hours ago at index 0 to 30 hours ago at index 5.
    const statuses = [COMPLETE, NOT_OPENED, IN_PROCESS, COMPLETE, NOT_OPENED, 'withdrawn'];
    return statuses.map((link_status, index) => {
      const id = 41 + index;
      const { firstname, lastname, phone, email } = makeCustomer(dice, false);
      return {
        id,
        dealer_id: 101,
        first_name: firstname,
        last_name: lastname,
        cell_phone: phone,
        email: index % 2 ? email : null,
        message: 'Please appraise your vehicle before your visit.',
        require_photos: index === 2,
        appraisal: null,
        link: linkOf(world, id),
        link_status,
        last_sent_at:
          index === 4 ? null : stamp(world, hoursFromNow(-30 * (statuses.length - index))),
        sales_person: { contact_name: sellers[index % 3]?.profile.contact_name ?? null },
      };
    });
  },
);

export const payoffQuotes = collection<StoredQuote>('payoff-quotes', (world) => [
  {
    id: 'C771204',
    payoff: 12_480,
    date_pulled: stamp(world, hoursFromNow(-200)),
    raw_data: {
      nextPaymentDate: stamp(world, hoursFromNow(24 * 12)),
      nextPayment: 389.5,
      paymentsRemaining: 34,
      balloon: null,
      netPayoff: 12_310,
      instructions:
        'Send a certified check to Lakeside Credit Union, 400 Erie St, Toledo, OH 43604.\nWrite the account number on the check.',
    },
  },
]);

/**
 * This const stands below the collection that uses it, so that collection's builder can run only
 * once the module has finished loading.
 */
export const linkOf = (world: World, id: number): string =>
  `${world.origin}/outside/customer-experience?invitation=${id}`;
