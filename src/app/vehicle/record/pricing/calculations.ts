export * from './base-prices';
export * from './dealer-value';
export * from './market-prices';
export * from './offer-prices';
export * from './price-labels';
export * from './pricing-post';
export * from './rerun-pricing';
