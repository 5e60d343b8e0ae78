/** The condition's seeding and totals under one name: `DisclosureUtils.getResetState(…)`. */
export * as DisclosureUtils from './totals';
