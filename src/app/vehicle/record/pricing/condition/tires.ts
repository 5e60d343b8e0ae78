/*
 * Prices the tires and wheels of an appraisal. Each tire has a number of steps, which is
 * multiplied by the vehicle's single tire amount; damages to the wheel at the same corner are
 * added to that. getResetState builds the whole state from the record and the vehicle, while
 * calcPrices, getCount and treadField can be used alone when one value changes. Everything per
 * corner is built by perTire, so the four keys stay the same throughout.
 */
import type { Appraisal, DefectRecord } from '../../model/appraisal';
import { DefectType, TireLocation, WheelLocation } from '../../model/codes';
import { type Photo, photosOfType } from '../../model/photo';
import type { DamageFault, VehicleValuation } from '../../model/vehicle';
import { getWheelDamageData } from '../../model/vehicle-readers';
import { addDollars } from '../money';
import { isWheelDamage } from './defects';

export interface TreadBucket {
  size: string;
  /** Steps of the vehicle's tire amount. */
  value: 0 | 1 | 2;
  /**
   * In dollars: the steps times the vehicle's tire amount.
   */
  adjustment: number;
}

export type PerTire<T> = Record<TireLocation, T>;

interface TirePrices {
  prices: PerTire<number>;
  totalTiresPrice: number;
  totalWheelsPrice: number;
  totalPrice: number;
}

export interface TiresState extends TirePrices {
  count: number;
  frontLeftPhotos: Photo[];
  frontRightPhotos: Photo[];
  rearLeftPhotos: Photo[];
  rearRightPhotos: Photo[];
  tireSizeAdjustments: TreadBucket[];
  tiresValues: PerTire<number | null>;
  wheelDamageAdjustments: DamageFault[];
  wheelDefects: DefectRecord[];
  /**
   * Null in a fresh state; getResetState sets the vehicle's amount, or 0 if it has none.
   */
  tireSizeAdjustmentFactor: number | null;
}

const LOCATIONS = Object.values(TireLocation);

/**
 * Defects name their place by WheelLocation, tread values by TireLocation; this joins the two, so
 * that one corner's amounts can be added up.
 */
const WHEEL_OF_TIRE: PerTire<WheelLocation> = {
  frontLeft: WheelLocation.Front_Left,
  frontRight: WheelLocation.Front_Right,
  rearLeft: WheelLocation.Rear_Left,
  rearRight: WheelLocation.Rear_Right,
};

const TREAD_FIELDS = {
  frontLeft: 'frontLeftAxleTire',
  frontRight: 'frontRightAxleTire',
  rearLeft: 'rearLeftAxleTire',
  rearRight: 'rearRightAxleTire',
} as const satisfies PerTire<keyof Appraisal>;

/** By image type. */
export const PHOTO_LISTS = {
  frontLeftTire: 'frontLeftPhotos',
  frontRightTire: 'frontRightPhotos',
  rearLeftTire: 'rearLeftPhotos',
  rearRightTire: 'rearRightPhotos',
} as const;
export type TireImageType = keyof typeof PHOTO_LISTS;

export const createTiresState = (): TiresState => ({
  ...calcPrices(
    perTire(() => 0),
    0,
    [],
  ),
  ...tirePhotosOf({}),
  count: 0,
  tireSizeAdjustments: createTreadBuckets(0),
  tiresValues: perTire(() => 0),
  wheelDamageAdjustments: [],
  wheelDefects: [],
  tireSizeAdjustmentFactor: null,
});

/**
 * The same tire amount goes into the prices and the buckets, so the amount shown for a bucket
 * agrees with what choosing it costs.
 */
export function getResetState(
  vehicle: VehicleValuation | null | undefined,
  appraisal: Appraisal,
): TiresState {
  const tireAmount = vehicle?.conditionadj?.tires ?? 0;
  const wheelDefects = (appraisal.defect_list ?? []).filter(isWheelDamage);
  const tiresValues = getTireValuesFromAppraisal(appraisal);
  return {
    ...calcPrices(tiresValues, tireAmount, wheelDefects),
    ...tirePhotosOf(appraisal),
    count: getCount(tiresValues, wheelDefects),
    tireSizeAdjustments: createTreadBuckets(tireAmount),
    tiresValues,
    wheelDamageAdjustments: getWheelDamageData(vehicle) ?? [],
    wheelDefects,
    tireSizeAdjustmentFactor: tireAmount,
  };
}

/**
 * A missing field becomes null, which is not the same as 0: null is no answer, 0 is the bucket
 * with the most tread.
 */
export const getTireValuesFromAppraisal = (appraisal: Appraisal): PerTire<number | null> =>
  perTire((location) => appraisal[TREAD_FIELDS[location]] ?? null);

/**
 * Gives a partial record to be merged into the appraisal, the reverse of
 * getTireValuesFromAppraisal.
 */
export const treadField = (location: TireLocation, value: number | null): Partial<Appraisal> => ({
  [TREAD_FIELDS[location]]: value,
});

/**
 * Answered tires plus wheel damages. Values of 2, 0, null and null with one wheel defect give 3,
 * as 0 is an answer too.
 */
export const getCount = (
  values: PerTire<number | null>,
  wheelDefects: readonly DefectRecord[],
): number => Object.values(values).filter((value) => value !== null).length + wheelDefects.length;

/**
 * With an amount of -100, a front left value of 2 and a front left wheel damage of -50, that
 * corner costs -200 - 50 = -250. If the others have neither, totalTiresPrice is -200,
 * totalWheelsPrice -50 and totalPrice -250. A null value or amount counts as 0.
 */
export function calcPrices(
  values: PerTire<number | null>,
  tireAmount: number | null | undefined,
  wheelDefects: readonly DefectRecord[],
): TirePrices {
  const tires = perTire((location) => addDollars((values[location] ?? 0) * (tireAmount ?? 0)));
  const wheels = perTire((location) =>
    calculateWheelAdjustment(WHEEL_OF_TIRE[location], wheelDefects),
  );
  const prices = perTire((location) => addDollars(tires[location], wheels[location]));
  return {
    prices,
    totalTiresPrice: addDollars(...Object.values(tires)),
    totalWheelsPrice: addDollars(...Object.values(wheels)),
    totalPrice: addDollars(...Object.values(prices)),
  };
}

/**
 * Only defects of type Ext at exactly this location count; several on one wheel add up.
 */
export const calculateWheelAdjustment = (
  location: WheelLocation,
  defects: readonly DefectRecord[],
): number =>
  addDollars(
    ...defects
      .filter((defect) => defect.type === DefectType.Ext && defect.location === location)
      .map(({ amt }) => amt),
  );

export function tirePhotosOf({ vehicle_images }: Appraisal) {
  const ofType = (type: TireImageType): Photo[] => photosOfType(vehicle_images, type);
  return {
    frontLeftPhotos: ofType('frontLeftTire'),
    frontRightPhotos: ofType('frontRightTire'),
    rearLeftPhotos: ofType('rearLeftTire'),
    rearRightPhotos: ofType('rearRightTire'),
  };
}

/**
 * The values fall as the tread grows: at an amount of -100 the buckets cost -200, -100 and 0.
 */
function createTreadBuckets(tireAmount: number): TreadBucket[] {
  return [
    { size: '0 - 3/32', value: 2, adjustment: 2 * tireAmount },
    { size: '4/32 - 7/32', value: 1, adjustment: tireAmount },
    { size: '8/32 +', value: 0, adjustment: 0 },
  ];
}

/**
 * The cast holds because LOCATIONS has every value of the enum, and those values are the keys of
 * PerTire.
 */
function perTire<T>(read: (location: TireLocation) => T): PerTire<T> {
  return Object.fromEntries(LOCATIONS.map((location) => [location, read(location)])) as PerTire<T>;
}
