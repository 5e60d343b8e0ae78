/*
 * Supplies the sandbox with diagnostics scans: a ready record for each colour, a list of recent
 * scans, the devices and the latest scan of an appraisal. The recent list starts from VINs, and
 * toScan decodes each of them back into a trim before recentScan builds the row with the names,
 * the dealership and the usual mileage. A VIN or model that can't be resolved drops out of the
 * list without an error. Years and times count from the present, so the rows stay recent whenever
 * the seeds are built.
 */
import type { ObdScanRecord } from '../../src/app/vehicle/record/model/obd-scan.ts';
import { hoursFromNow, stamp } from '../core/dates.ts';
import { collection, type World } from '../core/world.ts';
import type { StoredAppraisal } from './appraisal-draft.ts';
import { findModel, vehicleName, trimsOf, type Trim, type VehicleName } from './catalogue.ts';
import { dealers, type Dealer } from './dealers.ts';
import { marketOf, valuationOf } from './vehicles.ts';
import { decodeVin, makeVin } from './vins.ts';

/** What the scanner read from a vehicle's diagnostics port. */

export type ScanColor = NonNullable<ObdScanRecord['color']>;

/** The `kestrin_status` of lists. */
export const SCAN_OUTCOMES = { green: 0, red: 1, yellow: 2, gray: null } as const;

/**
 * Leaves partCost out entirely when it is missing or 0, because spreading undefined or 0 adds no
 * key.
 */
const reading = (level: string, description: string, partCost?: number) => ({
  level,
  description,
  ...(partCost && { partCost }),
});

const LIGHTS = {
  key: 'lights',
  value: [
    {
      key: 'engine',
      value: [{ key: 'P0135', value: [reading('Confirmed', 'Oxygen sensor heater circuit', 95)] }],
    },
  ],
};
const MECHANICAL = {
  key: 'mechanical',
  value: [
    {
      key: 'o2Sensor',
      value: [{ key: 'P0141', value: [reading('Pending', 'Oxygen sensor heater, bank 1', 120)] }],
    },
  ],
};
/**
 * Unlike the lights and mechanical findings, which nest their readings under a code, this one is
 * flat, with the code in dtc beside level and description.
 */
const BATTERY = {
  key: 'battery',
  value: [{ dtc: 'B1325', ...reading('Confirmed', 'Battery voltage low', 180) }],
};

/**
 * Records of one colour share these arrays, so changing the items of one record in place would
 * change them for the others. Green has an empty list, while gray has null, no list at all.
 */
const FINDINGS: Record<ScanColor, ObdScanRecord['items']> = {
  green: [],
  yellow: [LIGHTS, MECHANICAL],
  red: [LIGHTS, MECHANICAL, BATTERY],
  gray: null,
};

/**
 * Yellow and red get a diagnostics entry, and red alone counts as reset by hand. A gray scan has
 * no report, so id 12 gives null there and K-12 for the other colours.
 */
export function scanRecord(id: number, color: ScanColor): ObdScanRecord {
  const hasIssue = color === 'yellow' || color === 'red';
  return {
    scan_id: id,
    color,
    kestrin_report_id: color === 'gray' ? null : `K-${id}`,
    items: FINDINGS[color],
    timeCleared: '412 min',
    timeSet: '0 min',
    milesCleared: 318,
    milesSet: 0,
    warmupsClear: 24,
    manualReset: color === 'red' ? 1 : 0,
    reset_description:
      color === 'red' ? ['Codes were reset by hand', '12 miles before the scan'] : [],
    diagnostics: hasIssue ? [{ diagnostic_id: 11, value: 0 }] : [],
    issue_count: 0,
    value_deduct: 0,
  };
}

export interface RecentScan extends VehicleName {
  id: number;
  scan_id: number;
  created: string;
  dealer_id: number;
  dealer_name: string;
  vin: string;
  gid: number;
  base_miles: number;
}

/**
 * The position in this list sets the serial number of the VIN, and the age is taken from the
 * current calendar year.
 */
const SCANNED: [make: string, model: string, yearsOld: number][] = [
  ['Ford', 'F-150', 3],
  ['Honda', 'CR-V', 6],
  ['Toyota', 'Camry', 4],
  ['Jeep', 'Grand Cherokee', 5],
  ['Subaru', 'Outback', 2],
  ['RAM', '1500', 7],
  ['Hyundai', 'Tucson', 4],
];

/** Vehicles that were scanned without an appraisal, the newest first. */
export const recentScans = collection<RecentScan>('recent-scans', (world) => {
  // Takes the second trim of the model year, so a model with fewer than two trims in that year is
  // left out. The index still counts those left out, which keeps the serials of the others stable:
  // the third entry has 610_074.
  const known = SCANNED.flatMap(([make, model, yearsOld], index) => {
    const found = findModel(make, model);
    const trim = found && trimsOf(found, new Date().getFullYear() - yearsOld)[1];
    return trim ? makeVin(trim, 610_000 + index * 37) : [];
  });
  // The fixed VIN stands first and thereby becomes the newest scan. A null from toScan turns into
  // an empty list, which flatMap removes, leaving a gap in the ids.
  return ['2ZZJK5LM6PE500001', ...known].flatMap((vin, index) => toScan(world, vin, index) ?? []);
});

/**
 * The id, scan_id and created that follow the spread must stay behind it, since they replace the
 * values of the present moment. Index 0 is two hours old with scan 77_000, index 1 eleven hours
 * old with 76_999.
 */
function toScan(world: World, vin: string, index: number): RecentScan | null {
  const trim = decodeVin(vin)[0]?.trim;
  const dealer = world.use(dealers).get(101);
  if (!trim || !dealer) return null;
  return {
    ...recentScan(world, vin, trim, dealer),
    id: index + 1,
    scan_id: 77_000 - index,
    created: stamp(world, hoursFromNow(-2 - index * 9)).replace(' ', 'T'),
  };
}

/** A scan of this moment. */
export const recentScan = (
  world: World,
  vin: string,
  trim: Trim,
  dealer: Dealer,
): Omit<RecentScan, 'id'> => ({
  scan_id: Date.now() % 1_000_000,
  created: stamp(world).replace(' ', 'T'),
  dealer_id: dealer.id,
  dealer_name: dealer.name,
  vin,
  gid: trim.gid,
  ...vehicleName(trim),
  base_miles: valuationOf(trim, marketOf(dealer)).basemiles ?? 0,
});

export interface ScannerDevice {
  id: number;
  dealer_id: number;
  module_id: string;
  attribution: string | null;
  /** The user who carries it. */
  person_id: number | null;
}

export const scannerDevices = collection<ScannerDevice>('scanner-devices', () => [
  { id: 1, dealer_id: 101, module_id: 'KX-4471', attribution: 'acquisition', person_id: 1 },
  { id: 2, dealer_id: 101, module_id: 'KX-4472', attribution: 'inventory', person_id: 3 },
  { id: 3, dealer_id: 101, module_id: 'KX-4490', attribution: null, person_id: 5 },
  { id: 4, dealer_id: 103, module_id: 'KX-9000', attribution: 'service', person_id: 30 },
]);

/** By appraisal. Its own record has the scan once somebody has taken it over. */
export const latestScans = collection<{ id: number; record: ObdScanRecord }>(
  'latest-scans',
  () => [],
);

/**
 * An entry in latestScans wins over the scan on the appraisal itself. The collection starts empty,
 * so obd2 is the answer until something is stored under the appraisal's id.
 */
export const latestScan = (world: World, { id, obd2 }: Pick<StoredAppraisal, 'id' | 'obd2'>) =>
  world.use(latestScans).get(id)?.record ?? obd2;
