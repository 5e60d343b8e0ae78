import { refuse, valid } from '../core/answers.ts';
import type { Call } from '../core/call.ts';
import { open, routes } from '../core/routes.ts';
import { findTrim } from '../seeds/catalogue.ts';

/** Brontide API: what the application only hands over. Tests find it in the journal. */

export default routes({
  // Requests are reported before the login too.
  'POST /brontide/api/common/log/': open((call) => {
    const { stringified_json } = call.record<{ stringified_json: string }>();
    if (typeof stringified_json !== 'string') {
      throw refuse(400, { stringified_json: ['This field is required.'] });
    }
    JSON.parse(stringified_json);
    return valid();
  }),

  'POST /brontide/api/vehicles/:gid/:vin/pricing-test/': (call) => takePricing(call),
  'POST /brontide/api/vehicles/:gid/pricing-test/': (call) => takePricing(call),

  'POST /brontide/api/appraisals/export/': ({ world, user }) => {
    world.outbox.send({
      kind: 'email',
      to: user.email,
      subject: 'Your appraisal export',
      body: 'The export that you asked for is ready.',
    });
    return { detail: 'The export has been started.' };
  },
});

function takePricing(call: Call<'gid'>) {
  if (!findTrim(call.params.gid)) throw refuse(404, { detail: 'Unknown vehicle.' });
  return { detail: 'Saved.' };
}
