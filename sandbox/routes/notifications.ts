/*
 * Registers push devices, lists the caller's unread notifications and marks them as read. Listing
 * and marking both start from records whose `user_id` is the caller's, so nobody reaches the
 * notifications of someone else.
 */
import { refuse } from '../core/answers.ts';
import { between } from '../core/lists.ts';
import { routes } from '../core/routes.ts';
import { collection } from '../core/world.ts';
import { notifications } from '../seeds/notifications.ts';

/** Vexa: what a user is told, and the devices that get it pushed. */

interface Device {
  id: string;
  user_id: number;
  service: string;
}

const devices = collection<Device>('devices', () => []);

export default routes({
  'POST /vexa/api/notifications/devices/': (call) => {
    // The push token doubles as the record id, so registering a known token again overwrites its
    // entry.
    const { token, service } = call.record<{ token: string; service: string }>();
    if (!token || !service) throw refuse(400, { token: ['This field is required.'] });
    // A device that changes hands belongs to its last user.
    return call.world.use(devices).put({ id: token, user_id: call.user.id, service });
  },

  'GET /vexa/api/notifications/': ({ world, user, query }) => {
    const unread = world.use(notifications).filter((one) => one.user_id === user.id && !one.read);
    const last = query.get('modified__gt');
    // The second filter makes the bound strict: an entry whose `modified` equals `last` is
    // dropped, so asking with the newest stamp seen doesn't bring that entry again.
    return last
      ? between(unread, 'modified', last, null).filter((one) => one.modified > last)
      : unread;
  },

  'POST /vexa/api/notifications/read/': (call) => {
    const { ids = [] } = call.record<{ ids: number[] }>();
    const mine = call.world.use(notifications).filter((one) => one.user_id === call.user.id);
    // Ids that belong to other users match nothing in `mine` and are skipped without an error.
    for (const one of mine.filter(({ id }) => ids.includes(id))) one.read = true;
    return {};
  },
});
