import { LocalSession } from '@app/core/platform/local-session';

/** Entries of a user that the browser keeps under no user's id: the market search, the last letter. */
const PERSONAL_KEYS = [
  'radius-location',
  'driveway.lastSent.message',
  'driveway.lastSent.requirePhotos',
];

/** Nobody else may find them, nor the same user in another dealership. */
export function forgetPersonalStorage(): void {
  for (const key of PERSONAL_KEYS) {
    LocalSession.removeItem(key);
    // Some stand there also when the session itself is only held in memory.
    localStorage.removeItem(key);
  }
}
