import { sum, thousandsTicks } from '@app/core/utils/numbers';

export const APPRAISED_VEHICLE_ID = -1;
export const MARKER_SIZE = 6;
const LEAST_POINTS = 4;
/** An axis has fewer steps than this. */
const MAX_TICKS = { across: 12, upwards: 9 };
const BAND_SHARE = 0.85;
/** Its marker is a picture, and larger. */
const APPRAISED_VEHICLE_DROP = 8;

export interface ScatterplotRecord {
  id: number | string;
  [property: string]: unknown;
}

export interface ScatterplotPoint {
  record: ScatterplotRecord;
  /** Pixels from the left and the bottom edge of the plot to those of the marker. */
  x: number;
  y: number;
  /** Below, inside or above the band around the trend. */
  std_dev: -1 | 0 | 1;
}

export interface ScatterplotLine {
  color: string;
  /** Pixels from the top, at the left and at the right edge. */
  from: number;
  to: number;
}

export interface ScatterplotLayout {
  points: ScatterplotPoint[];
  /** Left to right, and top to bottom. */
  xTicks: number[];
  yTicks: number[];
  lines: ScatterplotLine[];
}

export interface ScatterplotProps {
  records: readonly ScatterplotRecord[];
  xProperty: string;
  yProperty: string;
  width: number;
  height: number;
}

interface Place {
  record: ScatterplotRecord;
  x: number;
  y: number;
}

/** Null when there is too little to compare. */
export function layOutScatterplot(props: ScatterplotProps): ScatterplotLayout | null {
  const { width, height } = props;
  const places = placesOf(props);
  if (places.length < LEAST_POINTS) return null;

  const trend = trendOf(places);
  const band = BAND_SHARE * deviation(places.map(({ y }) => y));
  const xTicks = ticksOf(places, 'x', MAX_TICKS.across);
  const yTicks = ticksOf(places, 'y', MAX_TICKS.upwards);
  const toX = scale(xTicks, width);
  const toY = scale(yTicks, height);
  const lineAt = (color: string, offset: number): ScatterplotLine => {
    const rowAt = (x = 0) => height - Math.round(toY(trend(x) + offset));
    return { color, from: rowAt(xTicks[0]), to: rowAt(xTicks.at(-1)) };
  };

  return {
    xTicks,
    yTicks: [...yTicks].reverse(),
    lines: [lineAt('#FAB300', 0), lineAt('#f04124', band), lineAt('#018708', -band)],
    points: places.map(({ record, x, y }) => {
      const drop = record.id === APPRAISED_VEHICLE_ID ? APPRAISED_VEHICLE_DROP : 0;
      return {
        record,
        x: Math.round(toX(x) - MARKER_SIZE / 2),
        y: Math.round(toY(y) - MARKER_SIZE / 2) - drop,
        std_dev: sideOfBand(y - trend(x), band),
      };
    }),
  };
}

/** Leaves out whatever can't be plotted. */
function placesOf({ records, xProperty, yProperty }: ScatterplotProps): Place[] {
  const toNumber = (value: unknown) => (value == null || value === '' ? NaN : Number(value));
  return records
    .map((record) => ({
      record,
      x: toNumber(record[xProperty]),
      y: toNumber(record[yProperty]),
    }))
    .filter(({ x, y }) => Number.isFinite(x) && Number.isFinite(y));
}

/** The straight line with the least squares; a level one when all stand in one column. */
function trendOf(places: readonly Place[]): (x: number) => number {
  const count = places.length;
  const sumX = sum(places.map(({ x }) => x));
  const sumY = sum(places.map(({ y }) => y));
  const spread = count * sum(places.map(({ x }) => x * x)) - sumX ** 2;
  const slope = spread ? (count * sum(places.map(({ x, y }) => x * y)) - sumX * sumY) / spread : 0;
  const intercept = (sumY - slope * sumX) / count;
  return (x) => intercept + slope * x;
}

function deviation(values: readonly number[]): number {
  const mean = sum(values) / values.length;
  return Math.sqrt(sum(values.map((value) => (value - mean) ** 2)) / values.length);
}

function ticksOf(places: readonly Place[], axis: 'x' | 'y', maxTicks: number): number[] {
  const values = places.map((place) => place[axis]);
  return thousandsTicks(Math.min(...values), Math.max(...values), maxTicks);
}

function scale(ticks: readonly number[], pixels: number): (value: number) => number {
  const [min = 0, max = 1] = [ticks[0], ticks.at(-1)];
  return (value) => ((value - min) / (max - min)) * pixels;
}

function sideOfBand(distance: number, band: number): -1 | 0 | 1 {
  if (distance > band) return 1;
  return distance < -band ? -1 : 0;
}
