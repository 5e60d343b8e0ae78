/*
 * Saves a customer's name and phone number on an appraisal, and sends that customer a text asking
 * for photos. Both routes find the appraisal by its offer code through `appraisalOfOffer`. The
 * number has to be saved before the request can go out.
 */
import { visibleAppraisals } from '../core/appraisal-lists.ts';
import { notFound, refuse } from '../core/answers.ts';
import type { Call } from '../core/call.ts';
import { routes } from '../core/routes.ts';
import type { StoredAppraisal } from '../seeds/appraisal-draft.ts';

/** Brontide API: requests to customers to send photos. */

export default routes({
  'PATCH /brontide/api/quillon/offer/:code/consumer/': (call) => {
    const { cell_phone, first_name, last_name } = call.record<Record<string, string | null>>();
    // Ten to twelve digits and nothing else: a plus sign, spaces or a missing number are refused.
    if (!/^\d{10,12}$/.test(cell_phone ?? '')) {
      throw refuse(400, { cell_phone: ['Enter a valid phone number.'] });
    }
    // Names are overwritten too, so one that is left out becomes empty.
    return Object.assign(appraisalOfOffer(call), {
      phone: Number(cell_phone),
      firstname: first_name ?? '',
      lastname: last_name ?? '',
    });
  },

  'POST /brontide/api/quillon/offer/:code/sms-picture-request/': (call) => {
    const { phone, id } = appraisalOfOffer(call);
    if (!phone) throw refuse(400, { detail: 'The consumer has no phone number.' });
    call.world.outbox.send({
      kind: 'text',
      to: String(phone),
      subject: '',
      body: `${call.dealer.name} would like to see photos of your vehicle. Answer this message with them.`,
      link: `${call.url.origin}/outside/photos/${id}`,
    });
    return {};
  },
});

function appraisalOfOffer(call: Call<'code'>): StoredAppraisal {
  // The search covers just the appraisals from `visibleAppraisals`; a code outside that list ends
  // in the same answer as an unknown one.
  const found = visibleAppraisals(call).find(
    ({ originOfferCode }) => originOfferCode === call.params.code,
  );
  if (!found) throw notFound();
  return found;
}
