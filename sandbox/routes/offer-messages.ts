/*
 * Lists, writes, edits and archives messages, which are kept by offer code and dealership.
 * Changing one goes through `messageOf`, which finds it and checks both keys; the text of a new or
 * edited message goes through `textOf`.
 */
import { notFound, refuse } from '../core/answers.ts';
import type { Call } from '../core/call.ts';
import { routes } from '../core/routes.ts';
import { offerMessages } from '../seeds/offer-messages.ts';

/** Brontide API: what a dealership writes to the customer about an offer. */

export default routes({
  'GET /brontide/api/quillon/offer/:code/messages/': (call) => {
    if (call.query.get('dealer_uuid') !== call.dealer.uuid) throw notFound();
    return call.world
      .use(offerMessages)
      .filter(({ code, dealer }) => code === call.params.code && dealer === call.dealer.uuid);
  },

  'POST /brontide/api/quillon/offer/:code/messages/': (call) => {
    const now = new Date().toISOString();
    return call.world.use(offerMessages).add({
      code: call.params.code,
      dealer: call.dealer.uuid ?? '',
      message: textOf(call),
      created: now,
      modified: now,
      archived: false,
    });
  },

  'PATCH /brontide/api/quillon/offer/:code/messages/:id/': (call) =>
    Object.assign(messageOf(call), {
      message: textOf(call),
      modified: new Date().toISOString(),
    }),

  'DELETE /brontide/api/quillon/offer/:code/messages/:id/': (call) => {
    // Deleting keeps the record and sets a flag; the list route still returns it, with `archived`
    // true.
    messageOf(call).archived = true;
    return {};
  },
});

function textOf(call: Call): string {
  const { message } = call.record<{ message?: string }>();
  // Text made of nothing but whitespace counts as blank, but an accepted text is returned
  // untrimmed.
  if (!message?.trim()) throw refuse(400, { message: ['This field may not be blank.'] });
  return message;
}

function messageOf(call: Call<'code' | 'id'>) {
  const found = call.world.use(offerMessages).get(call.params.id);
  // A missing record yields `undefined` for the code and fails the first test, so `dealer` is
  // never read from it.
  if (found?.code !== call.params.code || found.dealer !== call.dealer.uuid) throw notFound();
  return found;
}
