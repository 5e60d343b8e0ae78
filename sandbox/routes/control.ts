import { notFound } from '../core/answers.ts';
import type { Fault } from '../core/faults.ts';
import { open, routes } from '../core/routes.ts';

/** What a person or a test outside this process can do to a running sandbox. */

export default routes({
  'GET /control/faults': open(({ world }) => world.faults.all),
  'POST /control/faults': open((call) => {
    const fault = call.record<Fault>();
    return fault.path
      ? { id: call.world.faults.add({ ...fault, path: fault.path }) }
      : { id: null };
  }),
  'DELETE /control/faults': open(({ world }) => world.faults.clear()),
  'DELETE /control/faults/:id': open(({ world, params }) => world.faults.remove(Number(params.id))),

  'GET /control/requests': open(({ world, query }) =>
    world.journal.requests(query.get('path') ?? '', query.get('method') ?? undefined),
  ),
  'GET /control/unknown': open(({ world }) => world.journal.unknown),
  'GET /control/outbox': open(({ world, query }) =>
    world.outbox.all.filter((message) => (query.get('to') ?? message.to) === message.to),
  ),

  'GET /control/realtime/*': open(({ world, params }) => world.realtime.get(params.rest)),
  'PUT /control/realtime/*': open(({ world, params, body }) =>
    world.realtime.set(params.rest, body),
  ),
  'PATCH /control/realtime/*': open((call) =>
    call.world.realtime.update(call.params.rest, call.record()),
  ),

  'GET /control/data': open(({ world }) => world.names),
  'GET /control/data/:collection': open(({ world, params }) => {
    const records = world.named(params.collection);
    if (!records) throw notFound(`Nothing has used "${params.collection}" yet.`);
    return records.all;
  }),
  'PATCH /control/data/:collection/:id': open((call) => {
    const record = call.world.named(call.params.collection)?.change(call.params.id, call.record());
    if (!record) throw notFound();
    return record;
  }),

  'POST /control/reset': open(({ world }) => world.reset()),
});
