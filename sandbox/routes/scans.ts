/*
 * Answers requests for scans of vehicles, the reports behind them and the scanner devices of a
 * dealership, out of the stores in `world`. A scan comes in by the maker's route or by the control
 * route, and for an appraisal both end in `scan`, which writes the latest scan, the appraisal and
 * a realtime document. The reading routes then find that scan by its appraisal. Devices live in a
 * store of their own, where a request reaches just those of its dealership, except that a module
 * number is compared with the devices of all.
 */
import type { DisclosureMap } from '../../src/app/vehicle/record/model/appraisal.ts';
import { done, notFound, refuse, reply } from '../core/answers.ts';
import { appraisalOf } from '../core/appraisal-lists.ts';
import type { Call } from '../core/call.ts';
import { stamp } from '../core/dates.ts';
import { open, routes } from '../core/routes.ts';
import type { World } from '../core/world.ts';
import type { StoredAppraisal } from '../seeds/appraisal-draft.ts';
import { appraisals } from '../seeds/appraisals.ts';
import { historyOf, reportPage } from '../seeds/histories.ts';
import { people } from '../seeds/people.ts';
import {
  SCAN_OUTCOMES,
  latestScan,
  latestScans,
  recentScan,
  recentScans,
  scanRecord,
  scannerDevices,
  type ScanColor,
  type ScannerDevice,
} from '../seeds/scans.ts';
import { decodeVin } from '../seeds/vins.ts';

/** Scans of vehicles, their reports and the devices that take them. */

export default routes({
  // By the last characters of the vehicle's number.
  'GET /tolvan/obd/recent/scan': ({ world, dealer, query }) => {
    // Only the sent ending is put in capitals, so ` 4f2 ` finds a stored number that ends in
    // `4F2`, and the match counts on numbers being stored in capitals.
    const ending = query.get('vin')?.trim().toUpperCase() ?? '';
    return world
      .use(recentScans)
      .filter((scan) => scan.dealer_id === dealer.id && scan.vin.endsWith(ending));
  },

  'GET /tolvan/v2/obd/:id': (call) =>
    done(latestScan(call.world, appraisalOf(call, call.params.id)) ?? { color: null, items: [] }),

  'GET /tolvan/corvask/:vin/appraisal/:id': (call) => report(call),
  'GET /tolvan/corvask/reportid/:report/appraisal/:id': (call) => report(call),

  'GET /brontide/api/obd/device/': (call) => {
    const results = ownDevices(call).map((device) => toAnswer(call, device));
    return { count: results.length, next: null, previous: null, results };
  },
  'POST /brontide/api/obd/device/': (call) => {
    // The sent values are spread last and so win over the defaults, while fields that were not
    // sent keep them. `readDevice` runs before `add`, so a refused module number leaves no
    // half-made device behind.
    const device = call.world.use(scannerDevices).add({
      dealer_id: call.dealer.id,
      module_id: '',
      attribution: null,
      person_id: null,
      ...readDevice(call),
    });
    return reply(201, toAnswer(call, device));
  },
  'PATCH /brontide/api/obd/device/:id/': (call) =>
    toAnswer(call, Object.assign(deviceOf(call), readDevice(call))),
  'DELETE /brontide/api/obd/device/:id/': (call) => {
    // `deviceOf` throws for a device of another dealership, so nothing is removed in that case.
    call.world.use(scannerDevices).remove(deviceOf(call).id);
    return reply(200, {});
  },
  'GET /brontide/api/obd/device/:id/is_assigned/': (call) => ({
    is_assigned: deviceOf(call).person_id !== null,
  }),

  /** A scan as the scanner's maker sends it: for the vehicle's appraisals, else for a new one. */
  'POST /brontide/api/obd/scan/from_report/:report/': (call) => {
    const { world, dealer } = call;
    const { vin, dso } = call.record<SentScan>();
    const trim = decodeVin(vin ?? '')[0]?.trim;
    if (!vin || !trim) throw refuse(400, { vin: ['Unknown vehicle.'] });
    // Only the number of codes counts here, not what they say: one or more make the scan yellow,
    // none makes it green. Red can come only from the control route.
    const findings = Object.keys(dso?.diagnosticCodeDisplays?.diagnosticCodes ?? {});
    const scanned = world
      .use(appraisals)
      .filter((each) => each.vin === vin && each.dealerId === dealer.id);
    // A vehicle that was appraised twice gets the scan on both appraisals. The list of recent
    // scans takes it only when there is no appraisal to carry it.
    for (const each of scanned) scan(world, each, findings.length > 0 ? 'yellow' : 'green');
    if (scanned.length === 0) world.use(recentScans).add(recentScan(world, vin, trim, dealer));
    return reply(201, {});
  },

  /** Plays a scanner for tests: `{ "color": "red" }` gives the appraisal a scan of that outcome. */
  'POST /control/scans/:id': open(({ world, params, body }) => {
    const appraisal = world.use(appraisals).get(params.id);
    if (!appraisal) throw notFound();
    scan(world, appraisal, (body as { color?: ScanColor } | null)?.color ?? 'yellow');
    return latestScan(world, appraisal);
  }),
});

interface SentScan {
  vin: string;
  dso: { diagnosticCodeDisplays?: { diagnosticCodes?: Record<string, unknown> } };
}

function scan(world: World, appraisal: StoredAppraisal, color: ScanColor): void {
  // The last six digits of the clock in milliseconds: 1700000123456 gives 123456. The number
  // starts over every 1,000 seconds, so do not count on it being unique.
  const record = scanRecord(Date.now() % 1_000_000, color);
  world.use(latestScans).put({ id: appraisal.id, record });
  appraisal.lastScanDate = stamp(world);
  appraisal.kestrin_status = SCAN_OUTCOMES[color];
  const hasIssue = color === 'yellow' || color === 'red';
  // Gives a list of exactly one map in either case: `[{ engine: { value: 1, ... } }]` for yellow
  // and red, `[{}]` for other colors.
  const found = (key: string): DisclosureMap[] => [
    hasIssue ? { [key]: { value: 1, details: { comment: '', amount: null } } } : {},
  ];
  // `recalculate` moves with the clock, so a second scan of the same color still changes the
  // document. Diagnostics and location are the same for every scan.
  world.realtime.set(`dealers/${appraisal.dealeruuid}/appraisals/${appraisal.id}`, {
    data: {
      recalculate: Date.now(),
      diagnostics: [{ appraisal_field: 'engine', diagnostic_id: 11 }],
      hasLightsAdjustment2: found('engine'),
      hasMechanicalIssues2: found('o2Sensor'),
      location: { lat: 39.99, lon: -83.03 },
    },
  });
}

/**
 * Serves both report routes. The appraisal's id alone decides; the `vin` and `report` parts of the
 * path are not read.
 */
function report(call: Call<'id'>) {
  const appraisal = appraisalOf(call, call.params.id);
  const { vin } = appraisal;
  const scan = latestScan(call.world, appraisal);
  // No scan and a scan without a report get the same gray answer with status 1, not an error.
  if (!scan?.kestrin_report_id) return { status: 1, color: 'gray', data: {} };
  const html = reportPage('Kestrin', vin ?? '', historyOf(vin ?? ''));
  return { status: 0, color: scan.color, data: { html } };
}

const ownDevices = ({ world, dealer }: Call): ScannerDevice[] =>
  world.use(scannerDevices).filter(({ dealer_id }) => dealer_id === dealer.id);

function deviceOf(call: Call<'id'>): ScannerDevice {
  // An id that is not a number becomes NaN, which equals nothing, and so ends as not found.
  const device = ownDevices(call).find(({ id }) => id === Number(call.params.id));
  if (!device) throw notFound();
  return device;
}

/** Owners go by the number of their account. */
function readDevice(call: Call): Partial<ScannerDevice> {
  const { module_id, attribution, account } = call.record<{
    module_id: string;
    attribution: string | null;
    account: number | null;
  }>();
  const taken = call.world.use(scannerDevices).find((device) => device.module_id === module_id);
  // A device may keep its own module number when it is changed. A new device has no id in the
  // path, so NaN is compared and a match with an existing device is refused.
  if (taken && taken.id !== Number((call.params as { id?: string }).id)) {
    throw refuse(400, { module_id: 'already_exists' });
  }
  const owner = call.world.use(people).find(({ profile }) => !!account && profile.id === account);
  // Holds only the keys that were sent, because `Object.assign` would otherwise write undefined
  // over stored values. An `account` of null, or one that nobody has, takes the owner away; a
  // missing `account` leaves the owner alone.
  return {
    ...(module_id && { module_id }),
    ...(attribution !== undefined && { attribution }),
    ...(account !== undefined && { person_id: owner?.id ?? null }),
  };
}

/**
 * The device stores the person's id, but the answer carries the id of that person's profile, the
 * same number that `readDevice` takes as `account`.
 */
function toAnswer({ world }: Call, { id, module_id, attribution, person_id }: ScannerDevice) {
  const owner = world.use(people).get(person_id);
  const account = owner && {
    id: owner.profile.id,
    is_archived: 0,
    user: { first_name: owner.first_name, last_name: owner.last_name },
  };
  return { id, module_id, attribution, account: account ?? null };
}
