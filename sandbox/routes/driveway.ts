import { visibleAppraisals } from '../core/appraisal-lists.ts';
import { notFound, refuse, reply } from '../core/answers.ts';
import type { Call } from '../core/call.ts';
import { stamp } from '../core/dates.ts';
import { paginate } from '../core/lists.ts';
import { routes } from '../core/routes.ts';
import {
  customerInvitations,
  linkOf,
  payoffQuotes,
  type CustomerInvitation,
} from '../seeds/driveway.ts';

/** Brontide API: invitations to customers, and what they owe on their vehicles. */

const EDITABLE = [
  'first_name',
  'last_name',
  'cell_phone',
  'email',
  'message',
  'require_photos',
  'appraisal',
] as const;

export default routes({
  'GET /brontide/api/driveway-appraisals/': (call) => {
    const mine = call.world
      .use(customerInvitations)
      .filter(({ dealer_id }) => dealer_id === call.dealer.id);
    return paginate(mine.reverse(), call.url);
  },

  'POST /brontide/api/driveway-appraisals/': (call) => {
    const { world, dealer, user } = call;
    const record = world.use(customerInvitations).add({
      dealer_id: dealer.id,
      first_name: null,
      last_name: null,
      cell_phone: null,
      email: null,
      message: null,
      require_photos: false,
      appraisal: null,
      ...changesOf(call),
      link: '',
      link_status: 'not_opened',
      last_sent_at: null,
      sales_person: { contact_name: user.profile.contact_name ?? null },
    });
    record.link = linkOf(world, record.id);
    return reply(201, record);
  },

  'GET /brontide/api/driveway-appraisals/:id/': (call) => invitationOf(call),

  'PATCH /brontide/api/driveway-appraisals/:id/': (call) =>
    Object.assign(invitationOf(call), changesOf(call)),

  'POST /brontide/api/driveway-appraisals/:id/send_to_consumer/': (call) => {
    const invitation = invitationOf(call);
    const { cell_phone, email, message, link } = invitation;
    const to = cell_phone || email;
    if (!to) throw refuse(400, { cell_phone: ['A phone number or an email is required.'] });
    call.world.outbox.send({
      kind: cell_phone ? 'text' : 'email',
      to,
      subject: `${call.dealer.name} would like to see your vehicle`,
      body: message ?? '',
      link,
    });
    invitation.last_sent_at = stamp(call.world, new Date());
    const appraisal = visibleAppraisals(call).find(({ id }) => id === invitation.appraisal);
    if (appraisal) appraisal.driveway_appraisal_id = invitation.id;
    return invitation;
  },

  'GET /brontide/api/quillon/offer/:code/payoff-quote/': (call) => quoteOf(call),

  /** The lender's figures of today. */
  'POST /brontide/api/quillon/offer/:code/payoff-quote/refresh/': (call) => {
    const quote = quoteOf(call);
    const payoff = quote.payoff && quote.payoff - 25;
    return Object.assign(quote, { payoff, date_pulled: stamp(call.world, new Date()) });
  },
});

function invitationOf({ world, dealer, params }: Call<'id'>): CustomerInvitation {
  const invitation = world.use(customerInvitations).get(params.id);
  if (invitation?.dealer_id !== dealer.id) throw notFound();
  return invitation;
}

function changesOf(call: Call): Partial<CustomerInvitation> {
  const body = call.record<CustomerInvitation>();
  return Object.fromEntries(
    EDITABLE.filter((name) => name in body).map((name) => [name, body[name]]),
  );
}

/** Many consumers say nothing about their loan. */
const quoteOf = ({ world, params }: Call<'code'>) =>
  world.use(payoffQuotes).get(params.code) ?? { payoff: 0, date_pulled: null, raw_data: {} };
