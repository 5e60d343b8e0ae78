/*
 * Sample totals that add up: -350 - 120 - 270 + 125 = -615.
 */
import type { DisclosuresTotals } from '@app/vehicle/record/pricing/condition/disclosures-state';

export const demoTotals: DisclosuresTotals = {
  total: -615,
  items: {
    body: -350,
    glass: 0,
    interior: -120,
    tiresAndWheels: -270,
    lights: 0,
    mechanical: 0,
    aftermarket: 125,
    other: 0,
  },
};
