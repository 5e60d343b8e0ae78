import { timeRemainingDisplay } from '@app/core/utils/time-remaining';

const DAY = 24 * 60 * 60 * 1000;

/** How long an offer holds that is made now for so many days; nothing without any. */
export function validityDisplay(days: number | null): string | null {
  if (!days || days < 0) return null;
  return timeRemainingDisplay(new Date(Date.now() + days * DAY + 1000).toISOString());
}
