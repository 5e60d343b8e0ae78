/*
 * Takes pushes of appraised vehicles to an inventory provider and answers which pushes there have
 * been. The POST handler checks the body, the appraisal's VIN and the stock number in turn, and
 * adds a pending event only when all of that holds. No timer completes an event: it carries the
 * moment at which it is due, and the GET handler has finished() settle the due ones before it
 * filters them. Both handlers share the inventoryPushes of the world.
 */
import type { DisclosuresTotals } from '../../src/app/vehicle/record/pricing/condition/disclosures-state.ts';
import { invalid, refuse, valid } from '../core/answers.ts';
import { appraisalOf } from '../core/appraisal-lists.ts';
import { stamp } from '../core/dates.ts';
import { routes } from '../core/routes.ts';
import type { World } from '../core/world.ts';
import { type InventoryPush, inventoryPushes } from '../seeds/inventory-pushes.ts';

/** The Brontide API: appraised vehicles on their way into the dealer's inventory feed. */

const SYNC_TIME = 60_000;

interface PushBody {
  provider_key: string;
  provider_dealer_id: string;
  appraisal_id: number;
  stock_number: string;
  trim: string | null;
  odometer: number | null;
  adjustments: DisclosuresTotals;
  purchase_price: number;
  asking_price: number;
  comments: string | null;
}

export default routes({
  'POST /brontide/inventory/push/': (call) => {
    const body = call.record<PushBody>();
    const { provider_key, provider_dealer_id, stock_number, appraisal_id } = body;
    // Zero and the empty string count as missing here too, since each value is tested for being
    // truthy.
    if (!provider_key || !provider_dealer_id || !stock_number || !appraisal_id) {
      return invalid('The vehicle can only be sent with a provider and a stock number.');
    }
    const appraisal = appraisalOf(call, appraisal_id);
    if (!appraisal.vin) return invalid('The vehicle has no VIN.');
    const pushes = call.world.use(inventoryPushes);
    // The same vehicle may be pushed again under its stock number; only a push with another VIN
    // blocks it.
    const isUsed = pushes.find(
      (push) => push.stock_number === stock_number && push.vin !== appraisal.vin,
    );
    if (isUsed) return invalid(`Stock number ${stock_number} belongs to another vehicle.`);

    // The optional chaining lets a body without adjustments through, and each category then counts
    // as 0.
    const items = body.adjustments?.items;
    const push_event = pushes.add({
      vin: appraisal.vin,
      provider_key,
      provider_dealer_id,
      appraisal_id: appraisal.id,
      status: 'PENDING',
      requested_on: stamp(call.world),
      completes: Date.now() + SYNC_TIME,
      stock_number,
      trim: body.trim ?? null,
      odometer: body.odometer ?? null,
      purchase_price: body.purchase_price ?? null,
      asking_price: body.asking_price ?? null,
      comments: body.comments ?? null,
      adjustments_body: items?.body ?? 0,
      adjustments_glass: items?.glass ?? 0,
      adjustments_interior: items?.interior ?? 0,
      adjustments_tires_and_wheels: items?.tiresAndWheels ?? 0,
      adjustments_lights: items?.lights ?? 0,
      adjustments_mechanical: items?.mechanical ?? 0,
      adjustments_aftermarket: items?.aftermarket ?? 0,
      adjustments_other: items?.other ?? 0,
    });
    return valid({ push_event });
  },

  'GET /brontide/api/inventory/vehicle-push-events/': ({ world, query }) => {
    // These names serve twice: as the parameters that must be there and as the fields that a push
    // must match exactly.
    const asked = ['vin', 'provider_key', 'provider_dealer_id'] as const;
    const missing = asked.find((name) => !query.get(name));
    if (missing) throw refuse(400, { [missing]: ['This field is required.'] });
    // The highest id comes first, so the limit cuts off the oldest pushes. The count below is
    // taken after that cut: 40 matches without a limit answer 25.
    const results = finished(world)
      .filter((push) => asked.every((name) => push[name] === query.get(name)))
      .sort((a, b) => b.id - a.id)
      .slice(0, Number(query.get('limit') ?? 25));
    return { count: results.length, results };
  },
});

function finished(world: World): InventoryPush[] {
  const pushes = world.use(inventoryPushes).all;
  // The status is as fresh as the last call of this function, so read pushes through it wherever
  // the status matters.
  for (const push of pushes) if (push.completes <= Date.now()) push.status = 'COMPLETE';
  return pushes;
}
