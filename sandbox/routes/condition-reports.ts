import { randomUUID } from 'node:crypto';
import { done, file, notFound, refuse } from '../core/answers.ts';
import { readAppraisal } from '../core/appraisal-lists.ts';
import { printPage } from '../core/print-page.ts';
import { open, routes } from '../core/routes.ts';
import { printedDocuments, reportCopies } from '../seeds/report-copies.ts';

/** Tolvan: condition reports, their copies for readers without a login, and documents of pages. */

interface Share {
  url: string;
  email: string;
  phone: string;
  comment: string;
  senderName: string;
  dealerShip: string;
  year: number;
  make: string;
  model: string;
}

export default routes({
  'GET /tolvan/condition/report/:id': (call) => done(readAppraisal(call, call.params.id)),

  'POST /tolvan/snapshot': ({ world, user, body }) => {
    if (!user || !body) throw refuse(400, { detail: 'There is nothing to keep.' });
    const { id: key } = world.use(reportCopies).put({ id: randomUUID(), data: body });
    return done({ key });
  },

  'GET /tolvan/snapshot/:key': open(({ world, params }) => {
    const copy = world.use(reportCopies).get(params.key);
    if (!copy) throw notFound();
    return done(copy.data);
  }),

  'POST /tolvan/snapshot/:key/pdf': open(async (call) => {
    const { world, params } = call;
    const copy = world.use(reportCopies).get(params.key);
    const { path = '' } = call.record<{ path: string }>();
    const address = new URL(path, world.origin);
    if (!copy || address.origin !== world.origin) throw notFound();
    const content = await printPage(address.href, copy.data);
    const { id } = world.use(printedDocuments).put({ id: randomUUID(), content });
    return done({ permalink: `${world.origin}/outside/documents/${id}.pdf` });
  }),

  'GET /outside/documents/:id.pdf': open(({ world, params }) => {
    const document = world.use(printedDocuments).get(params.id);
    if (!document) throw notFound();
    return file(document.content, 'application/pdf');
  }),

  'POST /tolvan/share/appraisal/report': (call) => {
    const share = call.user && call.record<Share>();
    const { email = '', phone = '' } = share;
    const isEmail = !phone;
    const isReachable = isEmail
      ? /^\S+@\S+\.\S+$/.test(email)
      : phone.replace(/\D/g, '').length >= 10;
    if (!isReachable) {
      const message = isEmail ? 'This is no email address.' : 'This is no phone number.';
      return { success: false, message };
    }
    call.world.outbox.send({
      kind: isEmail ? 'email' : 'text',
      to: isEmail ? email : phone,
      subject: `${share.year} ${share.make} ${share.model}: condition report`,
      body: [share.comment, `${share.senderName}, ${share.dealerShip}`].filter(Boolean).join('\n'),
      link: decodeURIComponent(share.url ?? ''),
    });
    return { success: true };
  },
});
