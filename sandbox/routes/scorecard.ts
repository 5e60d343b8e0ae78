import { notFound } from '../core/answers.ts';
import { Dice } from '../core/numbers.ts';
import { routes } from '../core/routes.ts';
import { findTrim } from '../seeds/catalogue.ts';
import { marketOf, valuationOf } from '../seeds/vehicles.ts';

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
    const worth = valuationOf(trim, marketOf(dealer)).trade ?? 0;
    const share = new Dice(trim.gid).between(2, 9) / 10_000;
    const status = share > 0.0006 ? 'bad' : share > 0.0004 ? 'average' : 'good';
    return { status, depreciation: Math.round(worth * share * 100) / 100 };
  },
});
