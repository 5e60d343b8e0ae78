import { refuse, valid } from '../core/answers.ts';
import type { Call } from '../core/call.ts';
import { open, routes } from '../core/routes.ts';
import { cell } from '../core/world.ts';
import { findTrim } from '../seeds/catalogue.ts';

/** Brontide API: what the application only hands over. */

/** The prices last sent for a vehicle, by the path that they came on. */
const pricing = cell<Record<string, unknown>>('pricing', () => ({}));
const exports = cell<unknown[]>('appraisal-exports', () => []);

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

  'POST /brontide/api/vehicles/:gid/:vin/pricing-test/': (call) => keepPricing(call),
  'POST /brontide/api/vehicles/:gid/pricing-test/': (call) => keepPricing(call),

  'POST /brontide/api/appraisals/export/': ({ world, user, body }) => {
    world.read(exports).push(body);
    world.outbox.send({
      kind: 'email',
      to: user.email,
      subject: 'Your appraisal export',
      body: 'The export that you asked for is ready.',
    });
    return { detail: 'The export has been started.' };
  },
});

function keepPricing(call: Call<'gid'>) {
  if (!findTrim(call.params.gid)) throw refuse(404, { detail: 'Unknown vehicle.' });
  call.world.read(pricing)[call.url.pathname] = call.body;
  return { detail: 'Saved.' };
}
