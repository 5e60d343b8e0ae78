/*
 * Answers and changes the page of a single vehicle, whose data is spread over three records: the
 * stock vehicle, its inventory item and its details. The handlers first gather the three by VIN,
 * and a change is written straight into the record that owns the field. toAnswer then merges them
 * into one flat object under the names that clients use. Reading is not free of effects, as the
 * first look at a vehicle may create its appraisal.
 */
import { AppraisalOrigin } from '../../src/app/vehicle/record/model/codes.ts';
import { notFound, refuse } from '../core/answers.ts';
import type { Call } from '../core/call.ts';
import { day, daysFromNow, stamp } from '../core/dates.ts';
import { askInventory } from '../core/rights.ts';
import { routes } from '../core/routes.ts';
import { findTrim, trimsOf } from '../seeds/catalogue.ts';
import { inventoryItems, type InventoryItem } from '../seeds/inventory-pricing.ts';
import {
  CYLINDERS,
  DRIVETRAINS,
  EQUIPMENT,
  FUEL_TYPES,
  inventoryDetails,
  ITEMS,
  totalCost,
  TRANSMISSIONS,
  type InventoryDetails,
} from '../seeds/inventory.ts';
import { appraisalOfVehicle, automationOffers } from '../seeds/marketplace-automation.ts';
import { stock, type StockVehicle } from '../seeds/stock.ts';
import { marketOf } from '../seeds/vehicles.ts';

/** Brontide API: one vehicle of the dealership's inventory. */

export interface Records {
  /**
   * All three belong to the same vehicle id. The objects are handed on as they are, because take
   * and the image handler write into them.
   */
  vehicle: StockVehicle;
  item: InventoryItem;
  details: InventoryDetails;
}

/**
 * Of the values of image_status, clients may set only these two.
 */
const RESHOOT = 3;
const APPROVED = 5;

export default routes({
  'GET /brontide/api/inventory/items/:vin/': (call) => {
    const records = recordsOf(call);
    // This has to come before the answer, which carries the appraisal_id that may be set here.
    appraise(call, records.vehicle);
    return toAnswer(call, records);
  },

  'PATCH /brontide/api/inventory/items/:vin/': (call) => {
    askInventory(call);
    const records = recordsOf(call);
    // The check stands before take, so a refused change leaves no field half written.
    if (records.item.read_only) throw refuse(403, { detail: 'A sale of this vehicle is pending.' });
    take(call.record(), records);
    return toAnswer(call, records);
  },

  'GET /brontide/api/inventory/items/:vin/images/': (call) =>
    findRecords(call)?.details.inventory_images ?? [],

  'POST /brontide/api/inventory/items/:vin/images/status/': (call) => {
    askInventory(call);
    const { item, details } = recordsOf(call);
    const { image_status, image_status_note } = call.record<InventoryItem & InventoryDetails>();
    // The status is checked before either record is touched.
    if (image_status !== RESHOOT && image_status !== APPROVED) {
      throw refuse(400, { image_status: ['Only a reshoot and its end can be set.'] });
    }
    item.image_status = image_status;
    // A note that is left out keeps the former one, while null or an empty text replaces it. The
    // answer therefore reads the note from the details and not from the body.
    if (image_status_note !== undefined) details.image_status_note = image_status_note;
    return { image_status, image_status_note: details.image_status_note };
  },
});

/** What came to the lot without an appraisal gets one when somebody first looks at it. */
function appraise({ world, user, dealer }: Call, vehicle: StockVehicle): void {
  const isOwn = vehicle.dealer_id === dealer.id;
  // Vehicles of other dealers, which the buying rules can bring here, get no appraisal. Once
  // appraisal_id is set, later looks stop at this line, so the dates below are written once.
  if (vehicle.appraisal_id || !isOwn || vehicle.id === ITEMS.withoutAppraisal) return;
  const appraisal = appraisalOfVehicle(world, user, vehicle);
  if (!appraisal) return;
  // The link goes both ways: the vehicle keeps the appraisal's id, and the appraisal gets the
  // vehicle's id as inventory_item_id below.
  vehicle.appraisal_id = appraisal.id;
  // Older than what figures and lists count: looking at a vehicle changes none of them.
  const before = new Date(Math.min(Date.parse(vehicle.arrived), +daysFromNow(-31)));
  Object.assign(appraisal, {
    appraisaldate: day(world, before),
    updated: stamp(world, before),
    inventory_item_id: vehicle.id,
    appraisal_origin: AppraisalOrigin.INVENTORY,
    attribution_source: null,
  });
}

/** Which record keeps a field that clients may change. */
const OWNERS: Record<string, keyof Records> = {
  cost: 'vehicle',
  odometer: 'vehicle',
  retail_price: 'vehicle',
  stock_number: 'vehicle',
  style: 'vehicle',
  disposition: 'item',
  tags: 'item',
  city_mpg: 'details',
  drivetrain: 'details',
  engine_cylinders: 'details',
  exterior_color_name: 'details',
  fuel_type: 'details',
  highway_mpg: 'details',
  interior_color_name: 'details',
  options: 'details',
  purchased_date: 'details',
  recon_fee: 'details',
  soft_pack_fee: 'details',
  source_address: 'details',
  source_dealership: 'details',
  source_id: 'details',
  source_name: 'details',
  source_phone: 'details',
  title_present: 'details',
  transmission: 'details',
  transportation_fee: 'details',
  vdp_description: 'details',
  weight: 'details',
};

function take(body: Record<string, unknown>, records: Records): void {
  for (const [field, value] of Object.entries(body)) {
    // A field without an owner is passed over silently, so a new editable field needs its entry in
    // OWNERS to have an effect.
    const owner = OWNERS[field];
    if (owner) Object.assign(records[owner], { [field]: value });
  }
  // Clients know the gid as guid, which toAnswer names back. It is stored as a number, and an
  // empty or missing guid leaves the old one.
  if (body['guid']) records.vehicle.gid = Number(body['guid']);
}

export function recordsOf(call: Call<'vin'>): Records {
  const records = findRecords(call);
  if (!records) throw notFound();
  return records;
}

/** The dealership's own vehicles, and those that its buying rules have found elsewhere. */
function findRecords({ world, dealer, params }: Call<'vin'>): Records | undefined {
  // An offer in whatever state counts, as only its buyer is compared.
  const bought = world
    .use(automationOffers)
    .filter(({ buyer_id }) => buyer_id === dealer.id)
    .map(({ vehicle_id }) => vehicle_id);
  const vehicle = world
    .use(stock)
    .find(
      ({ id, vin, dealer_id }) =>
        vin === params.vin && (dealer_id === dealer.id || bought.includes(id)),
    );
  const item = world.use(inventoryItems).get(vehicle?.id);
  const details = world.use(inventoryDetails).get(vehicle?.id);
  // Without a vehicle, or with one of its two companions missing, the result is undefined.
  // recordsOf turns that into a not-found error, while the list of images turns it into an empty
  // list.
  return vehicle && item && details && { vehicle, item, details };
}

const DAY = 86_400_000;
const MILES_PER_KILOMETRE = 0.621371;

export function toAnswer({ dealer }: Call, { vehicle, item, details }: Records) {
  // The names taken out here are those that the answer renames, converts or replaces; the rest
  // passes through unchanged.
  const { gid, color, odometer, arrived, is_certified, dealer_id, sold, ...rest } = vehicle;
  const trim = findTrim(gid);
  // A sold vehicle stops ageing on the day of its sale: arrived on March 1 and sold on March 11,
  // it keeps showing 10 days.
  const days = ((sold ? Date.parse(sold) : Date.now()) - Date.parse(arrived)) / DAY;
  // Later spreads win where records share a field name, so the vehicle goes before the item and
  // the item before the details. The odometer of a Canadian dealer is converted to miles: 100,000
  // becomes 62,137.
  return {
    ...details,
    ...item,
    ...rest,
    dealer_id,
    guid: gid,
    certified: is_certified,
    exterior_color: color,
    odometer: marketOf(dealer).isCanadian ? Math.round(odometer * MILES_PER_KILOMETRE) : odometer,
    inventory_days: Math.round(days),
    total_cost: totalCost(vehicle, details),
    image_count: details.inventory_images.length,
    choice_values: {
      transmission: TRANSMISSIONS,
      engine_cylinders: CYLINDERS,
      drivetrain: DRIVETRAINS,
      fuel_type: FUEL_TYPES,
      chrome_style: (trim ? trimsOf(trim.model, trim.year) : []).map((one) => ({
        gid: one.gid,
        chrome_style: one.style,
      })),
      options: [
        ...EQUIPMENT.standard.map((name) => ({ name, type: 'standard' })),
        ...EQUIPMENT.factory.map((name) => ({ name, type: 'factory' })),
      ],
    },
  };
}
