/*
 * Raises the offer on an appraisal, sets its last day and mails the customer. The checks run
 * before anything is changed, so a refusal leaves the appraisal as it was and sends no mail.
 */
import { appraisalOf } from '../core/appraisal-lists.ts';
import { done } from '../core/answers.ts';
import { day, daysFromNow, stamp } from '../core/dates.ts';
import { routes } from '../core/routes.ts';

/** Tolvan: dealerships that offer a customer more than the vehicle is worth by the book. */

interface Raise {
  /** The new total. */
  offer: number;
  days: number;
  email: string;
  subject: string;
  message: string;
}

const refusal = (data: string) => ({ status: 1, data });

export default routes({
  'POST /tolvan/appraisal/bid/:id': (call) => {
    const appraisal = appraisalOf(call, call.params.id);
    const { offer = 0, days = 0, email, subject = '', message = '' } = call.record<Raise>();
    // `trade` includes an earlier raise, which is taken off first. With `trade` 12,000 and
    // `advanceBid` 1,000 the own value is 11,000; an offer of 12,500 then stores 1,500 as
    // `advanceBid` and 12,500 as `trade`, so raises don't pile up.
    const ownValue = (appraisal.trade ?? 0) - (appraisal.advanceBid ?? 0);
    // The negated comparisons here and below also refuse `NaN`, which `ownValue <= 0` would let
    // through.
    if (!(ownValue > 0)) return refusal('This vehicle has no price.');
    if (!(offer > ownValue)) return refusal('The new offer must be above the present one.');
    if (!(days >= 1 && days <= 99)) return refusal('An offer stands for 1 to 99 days.');
    if (!email) return refusal('The customer has no e-mail address.');

    // One date serves the record and the mail, so both name the same last day.
    const lastDay = day(call.world, daysFromNow(days));
    Object.assign(appraisal, {
      advanceBid: offer - ownValue,
      trade: offer,
      advancedBidExpireDate: lastDay,
      expireDate: `${lastDay} 23:59:59`,
      email,
      updated: stamp(call.world),
    });
    const amount = `$${offer.toLocaleString('en-US')}`;
    call.world.outbox.send({
      kind: 'email',
      to: email,
      subject,
      body: `${message}\n\n${call.dealer.name} now offers you ${amount} until ${lastDay}.`,
      link: `${call.url.origin}/outside/offer/${appraisal.originOfferCode ?? appraisal.id}`,
    });
    return done();
  },
});
