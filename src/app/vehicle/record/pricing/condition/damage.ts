/** Damage of glass, body and interior: which defects belong to each, and what they cost. */
export * from './defects';
export * as BodyUtils from './body';
export * as GlassUtils from './glass';
export * as InteriorUtils from './interior';
