import { done, notFound, undone } from '../core/answers.ts';
import { appraisalOf } from '../core/appraisal-lists.ts';
import type { Call } from '../core/call.ts';
import { sort } from '../core/lists.ts';
import { routes } from '../core/routes.ts';
import { findTrim, type Trim } from '../seeds/catalogue.ts';
import {
  NADA_REGIONS,
  blackBookVehicle,
  configureKbb,
  guidebookOptions,
  kbbPrices,
  kbbVehicle,
  mmrItem,
  nadaVehicle,
  pricePoints,
} from '../seeds/guidebooks.ts';
import { marketOf, odometerAdjustment } from '../seeds/vehicles.ts';
import { decodeVin } from '../seeds/vins.ts';

/** Tolvan: what five guidebooks say of a vehicle, and the options chosen in them. */

const ID_FIELDS: Record<string, string> = {
  bb: 'bbOptionId',
  cbb: 'bbOptionId',
  kbb: 'kbbOptionId',
  nada: 'nadaOptionId',
};

const STATES =
  'AL Alabama,AZ Arizona,CA California,CO Colorado,CT Connecticut,FL Florida,GA Georgia,IL Illinois,IN Indiana,KY Kentucky,MA Massachusetts,MD Maryland,MI Michigan,MN Minnesota,MO Missouri,NC North Carolina,NJ New Jersey,NV Nevada,NY New York,OH Ohio,OR Oregon,PA Pennsylvania,TN Tennessee,TX Texas,VA Virginia,WA Washington,WI Wisconsin';
const PROVINCES =
  'AB Alberta,BC British Columbia,MB Manitoba,NB New Brunswick,NL Newfoundland and Labrador,NS Nova Scotia,ON Ontario,PE Prince Edward Island,QC Quebec,SK Saskatchewan';

const areasOf = (list: string) =>
  list.split(',').map((entry) => ({ code: entry.slice(0, 2), name: entry.slice(3) }));

/** The trade list's demo names a vehicle by its number in the real catalogue: here it is this one. */
const KNOWN_ELSEWHERE: Record<string, number> = { '103664': 103_401 };

export default routes({
  'GET /tolvan/states': () => done(areasOf(STATES)),
  'GET /tolvan/blackbook/provinces': () => done(areasOf(PROVINCES)),
  'GET /tolvan/blackbook/valuations': (call) => blackBook(call, null),
  'GET /tolvan/blackbook/valuations/canada': (call) => blackBook(call, call.query.get('state')),

  'GET /tolvan/idws/vehicle/vin/id/:vin': ({ params, dealer }) => {
    const vinResults = decodeVin(params.vin).map(({ trim }) => kbbVehicle(trim, marketOf(dealer)));
    return vinResults.length ? done({ vinResults }) : undone('The VIN was not decoded.');
  },

  'POST /tolvan/idws/vehicle/values': (call) => {
    const { configuration, mileage, zipCode } = call.record<{
      configuration: { vehicleId: number; vehicleOptionIds: number[] };
      mileage: number;
      zipCode: string;
    }>();
    const trim = findTrim(configuration?.vehicleId);
    if (!trim) return kbbError('vehicleId.required', 'The vehicle is missing.');
    if (!zipCode) return kbbError('zipCode.required', 'A zip code is required.');
    if (!/^(?!00000)\d{5}$/.test(zipCode)) {
      return kbbError('InvalidZipCode', 'The zip code is not valid.');
    }
    const market = marketOf(call.dealer);
    const chosen = configuration?.vehicleOptionIds ?? [];
    return done({
      prices: kbbPrices(trim, market, chosen, mileage ?? 0, zipCode),
      baseMileage: nadaVehicle(trim, market, null).getVehicleAndValueByUidResult.AverageMileage,
    });
  },

  'POST /tolvan/idws/vehicle/configuration': (call) => {
    const { vehicleId, vehicleOptionIds, action } = call.record<{
      vehicleId: number;
      vehicleOptionIds: number[];
      action: { VehicleOptionId: number; Action: string }[];
    }>();
    const trim = findTrim(vehicleId);
    if (!trim) return undone('Unknown vehicle.');
    const ids = configureKbb(trim, vehicleOptionIds ?? [], action ?? []);
    return done({ finalConfiguration: { vehicleOptionIds: ids } });
  },

  'GET /tolvan/nada/regions': () => done(NADA_REGIONS),
  'GET /tolvan/nada/valuations': (call) => {
    const region = call.query.get('region');
    const trims = trimsOf(call);
    if (!trims.length) return done({ Error: 'VIN was not able to be decoded' });
    return done(trims.map((trim) => nadaVehicle(trim, marketOf(call.dealer), region)));
  },
  'GET /tolvan/nada/mileage': ({ query, dealer }) => {
    const trim = findTrim(query.get('uid'));
    if (!trim) return undone('Unknown vehicle.');
    const reading = Number(query.get('mileage'));
    const { adjustment } = odometerAdjustment(trim, marketOf(dealer), reading);
    return done({ rough: adjustment, avg: adjustment, clean: adjustment });
  },

  'GET /tolvan/mmr/valuations': (call) => {
    const { query } = call;
    const trims = trimsOf(call);
    if (!trims.length) return undone('No vehicle matches.');
    const items = trims.map((trim) =>
      mmrItem(trim, marketOf(call.dealer), {
        odometer: Number(query.get('odometer')),
        grade: Number(query.get('grade')),
        color: query.get('color') ?? '',
        region: query.get('region') ?? 'NA',
        isBest: String(trim.gid) === query.get('gid'),
      }),
    );
    return done({ items });
  },

  'GET /tolvan/vehiclePricePoints/:gid': ({ params, query, dealer }) => {
    const trim = findTrim(KNOWN_ELSEWHERE[params.gid] ?? params.gid);
    if (!trim) throw notFound('Unknown vehicle.');
    const points = pricePoints(trim, marketOf(dealer));
    const column = query.get('sort_col') ?? 'date';
    const sign = query.get('sort_dir') === '1' ? '-' : '';
    const total = points.reduce((sum, { market }) => sum + (market ?? 0), 0);
    return {
      vehicles: sort(points, `${sign}${column}`),
      averagePrice: points.length ? Math.round(total / points.length) : 0,
    };
  },

  'GET /tolvan/guidebookOptions/:appraisal': (call) => {
    const { id } = appraisalOf(call, call.params.appraisal);
    const mine = call.world.use(guidebookOptions).filter(({ apprId }) => apprId === id);
    return done(
      Object.fromEntries(
        Object.keys(ID_FIELDS).map((book) => [book, mine.filter((option) => option.book === book)]),
      ),
    );
  },
  'POST /tolvan/guidebookOptions/:book': (call) => {
    const { book } = call.params;
    const field = ID_FIELDS[book];
    if (!field) throw notFound('Unknown guidebook.');
    const body = call.record();
    const { id: apprId } = appraisalOf(call, body['apprId']);
    const option = call.world.use(guidebookOptions).add({ ...body, book, apprId });
    option[field] = option.id;
    return done({ [field]: option.id });
  },
  'PUT /tolvan/guidebookOptions/:book/:id': (call) => {
    const option = call.world.use(guidebookOptions).get(Number(call.params.id));
    if (!option || option.book !== call.params.book) throw notFound('Unknown option.');
    appraisalOf(call, option.apprId);
    const { isSelected, IsSelected } = call.record();
    Object.assign(option, isSelected === undefined ? { IsSelected } : { isSelected });
    return done();
  },
});

/** Every trim that the number can stand for, or the one that was named. */
function trimsOf({ query }: Call): Trim[] {
  const decoded = decodeVin(query.get('vin') ?? '').map(({ trim }) => trim);
  const named = findTrim(query.get('gid'));
  return decoded.length || !named ? decoded : [named];
}

function blackBook(call: Call, province: string | null) {
  const mileage = Number(call.query.get('mileage'));
  const trims = trimsOf(call);
  if (!trims.length) return undone('No vehicle matches.');
  return done(
    trims.map((trim) => blackBookVehicle(trim, marketOf(call.dealer), mileage, province)),
  );
}

const kbbError = (code: string, message: string) => ({
  status: 1,
  data: { errors: [{ code: `VehicleService.${code}`, message }] },
});
