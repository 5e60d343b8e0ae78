/*
 * Marks appraisals as pushed to the auction or removed from it. Each route goes through
 * `appraisalOf`, which checks the form's credentials and ownership before it hands out the
 * appraisal to change.
 */
import { done, forbidden, notFound } from '../core/answers.ts';
import type { Call } from '../core/call.ts';
import { open, routes } from '../core/routes.ts';
import { appraisals } from '../seeds/appraisals.ts';
import { dealers } from '../seeds/dealers.ts';
import { people } from '../seeds/people.ts';

/** Brontide API: vehicles for SmartAuction. It takes a form with name and password, and no session. */
export default routes({
  'POST /brontide/auctions/smartauction/push/': open((call) => {
    appraisalOf(call).pushedToSmartAuction = 1;
    return done();
  }),
  'POST /brontide/auctions/smartauction/inspection/': open((call) => {
    // Called for its checks alone; nothing is written.
    appraisalOf(call);
    return done();
  }),
  'POST /brontide/auctions/smartauction/remove/': open((call) => {
    appraisalOf(call).pushedToSmartAuction = 0;
    return done();
  }),
});

function appraisalOf(call: Call) {
  const form = call.record<Record<string, string>>();
  const { username, password, dealer_id, smart_auction_dealer_id } = form;
  const person = call.world.use(people).find((one) => one.username === username);
  const dealer = call.world.use(dealers).get(dealer_id);
  // The form's password is compared with the person's `tolvan_key`, and the dealership must be the
  // one the person works in now.
  if (!person || person.profile.tolvan_key !== password || person.dealer_id !== dealer?.id) {
    throw forbidden();
  }
  if (dealer.smartauction_dealer_id !== smart_auction_dealer_id) throw forbidden();
  const appraisal = call.world.use(appraisals).get(form['appraisal_id']);
  // An unknown appraisal and one of another dealership give the same answer.
  if (appraisal?.dealerId !== dealer.id) throw notFound();
  return appraisal;
}
