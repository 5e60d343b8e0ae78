/*
 * Sets up the realtime store of a world with its starting data, a way to tell who a token belongs
 * to, and the access rules. The rules compare the reader's uid with the uuid of a person's
 * profile, so the subject of a token must be that uuid.
 */
import { readClaims } from '../core/tokens.ts';
import type { World } from '../core/world.ts';
import { dealers } from './dealers.ts';
import { people } from './people.ts';

/** The nodes that stand from the start, and who may read and write what. */
export function prepareRealtime(world: World): void {
  const { realtime } = world;
  // A function, so each call builds the nodes from the dealers and people as they are at that
  // moment.
  realtime.seed = () => ({
    public: {
      metadata: { maintenance_mode: false },
      brontide_ui: { version: '1.0.0' },
      brontide_mobile: { version: '1.0.0' },
    },
    dealers: Object.fromEntries(
      world.use(dealers).all.map((dealer) => [
        dealer.uuid,
        {
          configuration: {
            crConfig: {
              useDisclaimer: true,
              disclaimer: `Values are estimates by ${dealer.name} and may change after an inspection.`,
              dealerThumbnailUrl: dealer.profile_picture_url ?? '',
            },
          },
          users: Object.fromEntries(
            world
              .use(people)
              .filter((person) => person.dealer_ids.includes(dealer.id))
              .map(({ profile }) => [
                profile.uuid,
                { profile: 'seeded', configuration: { seeded: true } },
              ]),
          ),
        },
      ]),
    ),
  });
  realtime.readerOf = (token) => {
    const uid = readClaims(token)?.sub;
    return typeof uid === 'string' ? { uid } : null;
  };
  // Public nodes can be read without a reader and written by nobody. Below "dealers/" and a uuid,
  // reading and writing both need a person who belongs to that dealership; other paths are
  // refused.
  realtime.allows = (reader, path, write) => {
    const [scope, uuid] = path.split('/');
    if (scope === 'public') return !write;
    const person = world.use(people).find((one) => one.profile.uuid === reader?.uid);
    const dealer = world.use(dealers).find((one) => one.uuid === uuid);
    return scope === 'dealers' && !!dealer && !!person?.dealer_ids.includes(dealer.id);
  };
  realtime.reset();
}
