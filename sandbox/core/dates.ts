import type { World } from './world.ts';

const HOUR = 3_600_000;

/** Every date of the seeds counts from the start of the server, so that nothing grows old. */
export const hoursFromNow = (hours: number): Date => new Date(Date.now() + hours * HOUR);
export const daysFromNow = (days: number): Date => hoursFromNow(days * 24);

/** "2026-03-09 17:05:00" on the users' clocks. */
export const stamp = (world: World, date = new Date()): string =>
  // Swedish dates happen to have this form.
  date.toLocaleString('sv-SE', { timeZone: world.timezone });

/** "2026-03-09" on the users' clocks. */
export const day = (world: World, date = new Date()): string => stamp(world, date).slice(0, 10);
