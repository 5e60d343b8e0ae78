import { notFound } from '../core/answers.ts';
import { Dice } from '../core/numbers.ts';
import { routes } from '../core/routes.ts';
import { findTrim } from '../seeds/catalogue.ts';
import { depreciationOf, marketOf } from '../seeds/vehicles.ts';

/** Brontide API: how a vehicle stands on its market. The same trim always stands the same. */

export default routes({
  'GET /brontide/scorecard/:dealer/:gid/': ({ params }) => {
    const trim = findTrim(params.gid);
    if (!trim) throw notFound();
    return { scarcity: { scarcity: new Dice(trim.gid).between(30, 220) / 100 } };
  },

  'GET /brontide/scorecard/:gid/depreciation/': ({ params, dealer }) => {
    const trim = findTrim(params.gid);
    if (!trim) throw notFound();
    return depreciationOf(trim, marketOf(dealer));
  },
});
