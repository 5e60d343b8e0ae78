/*
 * Builds the detail record for each vehicle in stock, sharing the vehicle's id. `details` draws
 * the values from one seeded dice and leaves equipment and photos to helpers; entries in `FIXED`
 * are then laid over the result for the vehicles that stand for a case. The number of photos comes
 * from the inventory items, so list and detail page agree. `totalCost` later adds the fees of such
 * a record to the vehicle's cost.
 */
import type { Photo } from '../../src/app/vehicle/record/model/photo.ts';
import { ANGLES, PAINTS } from '../core/car-picture.ts';
import { day } from '../core/dates.ts';
import { Dice, range } from '../core/numbers.ts';
import { collection, type World } from '../core/world.ts';
import { findTrim, type Body, type Trim } from './catalogue.ts';
import { inventoryItems } from './inventory-pricing.ts';
import { PLACES } from './places.ts';
import { stock, type StockVehicle } from './stock.ts';

/** What only the page of a vehicle in stock shows, under that vehicle's number. */
export interface InventoryDetails {
  id: number;
  inventory_type: string;
  title_present: boolean | null;
  exterior_color_name: string | null;
  exterior_color_code: string | null;
  interior_color_name: string | null;
  interior_color_code: string | null;
  transmission: string | null;
  drivetrain: string | null;
  fuel_type: string | null;
  /** 0 for an electric vehicle. */
  engine_cylinders: number | null;
  city_mpg: number | null;
  highway_mpg: number | null;
  weight: number | null;
  recon_fee: number;
  transportation_fee: number;
  soft_pack_fee: number;
  purchased_date: string | null;
  source_name: string | null;
  source_dealership: string | null;
  source_address: string | null;
  source_phone: string | null;
  source_id: string | null;
  /**
   * `details` leaves this null; only an entry in `FIXED` fills it.
   */
  image_status_note: string | null;
  vdp_description: string | null;
  options: VehicleOption[];
  inventory_images: Photo[];
}

export interface VehicleOption {
  /**
   * Counts from 1 within each vehicle, so it identifies an option only together with the vehicle.
   */
  id: number;
  name: string;
  type: 'standard' | 'factory' | 'custom';
  featured: boolean;
  archived: boolean;
}

/** Vehicles that stand for one case each. All are in stock at Harbor Point Motors. */
export const ITEMS = {
  /** Bought with an appraisal, nothing is missing. */
  complete: 1,
  withoutPhotos: 2,
  reshootAsked: 3,
  saleUnderWay: 4,
  /** Nobody knows where it came from. */
  withoutSource: 5,
  /** Somebody has typed markup into the name of its source. */
  markupInSource: 6,
  withoutAppraisal: 40,
} as const;

export const TRANSMISSIONS = ['Automatic', 'Manual', 'CVT', 'Dual clutch'];
export const DRIVETRAINS = ['FWD', 'RWD', 'AWD', '4WD'];
export const FUEL_TYPES = ['Gasoline', 'Diesel', 'Hybrid', 'Electric'];
export const CYLINDERS = [0, 3, 4, 6, 8];

/** What a trim has at any rate, and what could be ordered. */
export const EQUIPMENT = {
  standard: [
    'Power windows',
    'Remote keyless entry',
    'Cruise control',
    'Air conditioning',
    'Bluetooth',
    'Rear view camera',
    'Tire pressure monitor',
    'Split folding rear seat',
    'Steering wheel audio controls',
    'Automatic headlights',
  ],
  factory: [
    'Navigation system',
    'Heated front seats',
    'Leather seats',
    'Panoramic sunroof',
    'Adaptive cruise control',
    'Blind spot monitor',
    'Lane keeping assist',
    'Premium audio',
    'Power liftgate',
    'Remote start',
    'Tow package',
    '20-inch alloy wheels',
    'Heated steering wheel',
    'Wireless charging',
    'Roof rack',
  ],
};

/**
 * Name and code are picked as a pair, so they cannot drift apart.
 */
const INTERIORS: [name: string, code: string][] = [
  ['Charcoal', '#2e3136'],
  ['Sand', '#cdb997'],
  ['Ash gray', '#8b9097'],
];

/**
 * Feeds both the weight and the city mileage in `details`, so a change here moves both.
 */
const WEIGHTS: Record<Body, number> = {
  sedan: 3350,
  coupe: 3400,
  convertible: 3550,
  hatchback: 2950,
  suv: 4300,
  van: 4500,
  truck: 4900,
};

const SOURCES = ['Trade-in', 'Ohio Valley Auto Auction', 'Service lane', 'Lease return', 'Street'];

/**
 * Only the fields named here replace drawn ones, and an explicit null replaces too. The marked-up
 * source name would set the page title to 'broken' if it were rendered as HTML, which shows
 * whether a page treats it as plain text.
 */
const FIXED: Record<number, Partial<InventoryDetails>> = {
  [ITEMS.reshootAsked]: {
    image_status_note: 'The photos of the interior are too dark. Please take them again outside.',
  },
  [ITEMS.withoutSource]: { source_name: null, purchased_date: null },
  [ITEMS.markupInSource]: {
    source_name: '<b>Hilltop</b> Subaru<img src="data:," onerror="document.title = \'broken\'">',
  },
};

export const inventoryDetails = collection<InventoryDetails>('inventory-details', (world) => {
  // One dice serves the whole stock in order. An added draw, or a vehicle put in the middle,
  // changes the details of those that follow.
  const dice = new Dice(25_101);
  // The fixed fields are spread last so that they win. The draws they replace have still been
  // made, so editing a fixed case leaves the other vehicles as they were.
  return world
    .use(stock)
    .all.map((vehicle) => ({ ...details(world, dice, vehicle), ...FIXED[vehicle.id] }));
});

/** The purchase with all that was spent since. */
export function totalCost(vehicle: StockVehicle, details: InventoryDetails): number {
  // A cost of 20,000 with 500 for reconditioning, no transport and the soft pack of 300 comes to
  // 20,800.
  const { recon_fee, transportation_fee, soft_pack_fee } = details;
  return vehicle.cost + recon_fee + transportation_fee + soft_pack_fee;
}

function details(world: World, dice: Dice, vehicle: StockVehicle): InventoryDetails {
  const trim = findTrim(vehicle.gid);
  // A vehicle whose trim is not found is treated as a sedan, which settles its weight, mileage and
  // photos.
  const body = trim?.model.body ?? 'sedan';
  // The word boundaries keep 'EV' from matching inside a longer word. The flag also decides
  // transmission, fuel, cylinders and mileage together, so that they do not contradict each other.
  const isElectric = vehicle.make === 'Tesla' || /electric|\bEV\b/i.test(vehicle.style);
  const [interior_color_name, interior_color_code] = dice.pick(INTERIORS);
  // Drawn once and used for both the source's dealership and its address, so the two name the same
  // city.
  const place = dice.pick(PLACES);
  // Heavier means thirstier: a sedan with a draw of 0.5 gets 90,000 / 3,450, rounded to 26, and 33
  // on the highway. Null for an electric vehicle passes through `&&` below, so its highway figure
  // is null as well.
  const city_mpg = isElectric ? null : Math.round(90_000 / (WEIGHTS[body] + 200 * dice.next()));
  // Fields are evaluated from top to bottom, so their order here is the order of the draws;
  // rearranging them changes the seeded data.
  return {
    id: vehicle.id,
    inventory_type: vehicle.is_certified ? 'Certified' : 'Used',
    title_present: dice.pick([true, true, false, null]),
    exterior_color_name: vehicle.color.charAt(0).toUpperCase() + vehicle.color.slice(1),
    exterior_color_code: PAINTS[vehicle.color] ?? null,
    interior_color_name,
    interior_color_code,
    transmission: isElectric ? 'Automatic' : dice.pick(TRANSMISSIONS),
    drivetrain: body === 'truck' ? '4WD' : dice.pick(DRIVETRAINS),
    fuel_type: isElectric ? 'Electric' : 'Gasoline',
    engine_cylinders: isElectric ? 0 : dice.pick([4, 4, 6, 8]),
    city_mpg,
    highway_mpg: city_mpg && city_mpg + 7,
    weight: WEIGHTS[body] + dice.between(-150, 150),
    recon_fee: dice.between(2, 18) * 50,
    transportation_fee: dice.chance(40) ? dice.between(2, 9) * 50 : 0,
    soft_pack_fee: 300,
    purchased_date: day(world, new Date(vehicle.arrived)),
    source_name: dice.pick(SOURCES),
    source_dealership: dice.chance(60) ? `${place.city} Motors` : null,
    source_address: `${dice.between(100, 9800)} Main St\n${place.city}, ${place.state}`,
    source_phone: `614555${dice.between(1000, 9999)}`,
    source_id: `S-${vehicle.id + 70_000}`,
    image_status_note: null,
    vdp_description: dice.chance(60) ? describe(vehicle) : null,
    options: optionsOf(dice, trim),
    inventory_images: photosOf(world, vehicle, body),
  };
}

const describe = ({ year, make, model, style }: StockVehicle) =>
  `This ${year} ${make} ${model} ${style} has been through our 150-point inspection.\n\nCome by for a test drive.`;

function optionsOf(dice: Dice, trim: Trim | undefined): VehicleOption[] {
  // Four standard items come first, and `index > 3` below relies on exactly that number. A higher
  // trim level skips the head of the factory list: level 2 starts at 'Leather seats', while an
  // unknown trim starts at the top.
  const names = [...EQUIPMENT.standard.slice(0, 4), ...EQUIPMENT.factory.slice(trim?.level ?? 0)];
  // The cut comes after joining, so the four standard items survive and the rest of the length is
  // factory equipment. With 7 names, 3 are factory ones, and only those can be featured.
  return names.slice(0, dice.between(6, 10)).map((name, index) => ({
    id: index + 1,
    name,
    type: index > 3 ? 'factory' : 'standard',
    featured: index > 3 && dice.chance(40),
    archived: false,
  }));
}

function photosOf(world: World, vehicle: StockVehicle, body: Body): Photo[] {
  // Read from the inventory item rather than drawn again, so fixed counts apply here too: vehicle
  // 3 gets 9 photos. No item means no photos.
  const count = world.use(inventoryItems).get(vehicle.id)?.image_count ?? 0;
  const angles = ANGLES.filter((angle) => angle !== 'damage');
  return range(1, count).map((number) => {
    // Starts over when the angles run out; numbers begin at 1, hence the subtraction.
    const angle = angles[(number - 1) % angles.length];
    // The `lot` part sets photos apart that show the same picture, as two with the same angle
    // would otherwise share one address.
    const address = `${world.origin}/photos/cars/${body}/${vehicle.color}/${angle}.svg?lot=${vehicle.id}-${number}`;
    // Ids stay unique across vehicles while each has fewer than 100 photos: photo 9 of vehicle 3
    // is 309. Photo 1 is the cover.
    return {
      imageid: vehicle.id * 100 + number,
      imageType: 'inventoryGallery',
      coverImage: number === 1 ? 1 : 0,
      org_img: address,
      thum_img: address,
      caption: null,
      angle: 0,
      tags: [],
      has_previous_version: 0,
      order_id: number,
    };
  });
}
