/** Every price calculation under one name: `PricingUtils.calcInstantOffer(…)`. */
export * as PricingUtils from './calculations';
