/*
 * Gives each person the same three unread notifications and lets other code add more while the
 * server runs. A new one is stored first and then announced on the user's realtime path, so that
 * pages which react to the signal find it.
 */
import type { UserNotification } from '../../src/app/core/session/vexa/vexa-records.ts';
import { hoursFromNow } from '../core/dates.ts';
import { userPath } from '../core/session.ts';
import { collection, type World } from '../core/world.ts';
import { people, type Person } from './people.ts';

export interface Notification extends UserNotification {
  id: number;
  /**
   * The person's id, not that of the profile.
   */
  user_id: number;
  title: string;
  message: string;
  /** The page of the application that the notification is about. */
  link: string;
  created: string;
  read: boolean;
}

const EXAMPLES = [
  ['New offer', 'Riverbend Toyota has made an offer for one of your vehicles.', '/marketplace'],
  ['Photos have arrived', 'A customer has sent the photos that you asked for.', '/report/active'],
  ['Appraisal assigned', 'Amara Nwosu has handed an appraisal over to you.', '/report/active'],
] as const;

export const notifications = collection<Notification>('notifications', (world) =>
  world.use(people).all.flatMap((person, number) =>
    EXAMPLES.map(([title, message, link], index) => {
      // The examples are 1, 6 and 11 hours old, newest first.
      const created = hoursFromNow(-1 - index * 5).toISOString();
      // Numbers run on without gaps from person to person: the second person's third notification
      // is 1 × 3 + 2 + 1 = 6.
      const id = number * EXAMPLES.length + index + 1;
      return {
        id,
        user_id: person.id,
        title,
        message,
        link,
        created,
        modified: created,
        read: false,
      };
    }),
  ),
);

/** Adds a notification and tells the user's open pages to fetch it. */
export function notify(
  world: World,
  person: Person,
  title: string,
  message: string,
  link: string,
): void {
  const created = new Date().toISOString();
  world
    .use(notifications)
    .add({ user_id: person.id, title, message, link, created, modified: created, read: false });
  // The signal carries no content, just the path that has changed.
  world.realtime.touch(`${userPath(world, person)}/notifications/snapshot`);
}
