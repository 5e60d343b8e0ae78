import type { World } from './world.ts';

const HOUR = 3_600_000;

/** Every date of the seeds counts from the start of the server, so that nothing grows old. */
export const hoursFromNow = (hours: number): Date => new Date(Date.now() + hours * HOUR);
export const daysFromNow = (days: number): Date => hoursFromNow(days * 24);

/** Making one takes long, and the seeds write thousands of dates. */
const clocks = new Map<string, Intl.DateTimeFormat>();

function clockOf(timeZone: string): Intl.DateTimeFormat {
  const known = clocks.get(timeZone);
  if (known) return known;
  // Swedish dates happen to have the form that is wanted.
  const clock = new Intl.DateTimeFormat('sv-SE', {
    timeZone,
    dateStyle: 'short',
    timeStyle: 'medium',
  });
  clocks.set(timeZone, clock);
  return clock;
}

/** "2026-03-09 17:05:00" on the users' clocks. */
export const stamp = (world: World, date = new Date()): string =>
  clockOf(world.timezone).format(date);

/** "2026-03-09" on the users' clocks. */
export const day = (world: World, date = new Date()): string => stamp(world, date).slice(0, 10);
