/*
 * Seeds the pushes of vehicles to an inventory provider with a single pending one, built from a
 * prepared appraisal. Vehicle, dealer, trim and prices come from that appraisal, while the stock
 * number, comment and adjustments are fixed.
 */
import { stamp } from '../core/dates.ts';
import { collection } from '../core/world.ts';
import { CASES } from './appraisal-cases.ts';
import { appraisals } from './appraisals.ts';

export interface InventoryPush {
  id: number;
  vin: string;
  provider_key: string;
  provider_dealer_id: string;
  appraisal_id: number;
  /**
   * The seeded push pairs 'PENDING' with an infinite `completes`, a time no clock reaches.
   */
  status: 'PENDING' | 'COMPLETE';
  requested_on: string | null;
  /** When the provider takes the vehicle, in milliseconds since 1970. */
  completes: number;
  stock_number: string;
  trim: string | null;
  odometer: number | null;
  purchase_price: number | null;
  /**
   * Seeded as the trade value plus 3,400, so 10,000 becomes 13,400. Without a trade value the
   * purchase price is null, but this is still 3,400.
   */
  asking_price: number | null;
  comments: string | null;
  adjustments_body: number;
  adjustments_glass: number;
  adjustments_interior: number;
  adjustments_tires_and_wheels: number;
  adjustments_lights: number;
  adjustments_mechanical: number;
  adjustments_aftermarket: number;
  adjustments_other: number;
}

/** One vehicle has been on its way since the start, and stays so. */
export const inventoryPushes = collection<InventoryPush>('inventory-pushes', (world) => {
  const appraisal = world.use(appraisals).get(CASES.underWarranty);
  // `vin` is required in a push, so a missing appraisal or one without a number leaves the
  // collection empty instead of failing.
  if (!appraisal?.vin) return [];
  return [
    {
      id: 1,
      vin: appraisal.vin,
      provider_key: 'homenet',
      provider_dealer_id: String(appraisal.dealerId),
      appraisal_id: appraisal.id,
      status: 'PENDING',
      requested_on: stamp(world),
      completes: Infinity,
      stock_number: 'HP-20418',
      trim: appraisal.style ?? null,
      odometer: appraisal.odometer ?? null,
      purchase_price: appraisal.trade ?? null,
      asking_price: (appraisal.trade ?? 0) + 3_400,
      comments: 'Second key is in the office',
      adjustments_body: -250,
      adjustments_glass: 0,
      adjustments_interior: -100,
      adjustments_tires_and_wheels: 0,
      adjustments_lights: 0,
      adjustments_mechanical: 0,
      adjustments_aftermarket: 0,
      adjustments_other: 0,
    },
  ];
});
