import { drawing, notFound } from '../core/answers.ts';
import { emblem } from '../core/emblem.ts';
import { portrait } from '../core/portrait.ts';
import { open, routes } from '../core/routes.ts';
import { dealers } from '../seeds/dealers.ts';

/** Pictures of people (`w` or `m` and a number) and the dealerships' signs. */

export default routes({
  /** Some records name a photo that is gone. */
  'GET /photos/missing.svg': open(() => {
    throw notFound();
  }),

  'GET /photos/people/:seed.svg': open(({ params }) => {
    const number = Number(params.seed.slice(1)) || 0;
    return drawing(portrait(number, params.seed.startsWith('m')));
  }),

  'GET /photos/dealers/:id.svg': open(({ params, world }) => {
    const dealer = world.use(dealers).get(params.id);
    if (!dealer) throw notFound();
    return drawing(emblem(dealer.id, dealer.name));
  }),
});
