import { InventoryPricingRecord } from './inventory-pricing-record';

it.each([
  ['mi', '10,000', '20.00'],
  ['km', '16,093', '32.19'],
] as const)('tells miles of the market in %s', (unit, odometer, distance) => {
  const raw = { vin: 'V1', mileage: 10_000, distance: 20, dom: 12 };
  expect(InventoryPricingRecord.fromRaw(raw, unit, 'Jours :')._ext).toMatchObject({
    odometerDisplay: odometer,
    vinMileageDomDisplay: `V1 | ${odometer} ${unit} | Jours : 12`,
    distanceDisplay: distance,
  });
});
