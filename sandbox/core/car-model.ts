import type { Body } from '../seeds/catalogue.ts';

/** Cars as bodies in space, in metres: x runs to the front, y to the left, z up. */

export type Point = [x: number, y: number, z: number];
type Profile = [x: number, z: number][];

export interface Model {
  length: number;
  width: number;
  /** Height of the widest and longest part, and of the sill. */
  waist: number;
  sill: number;
  /** Bonnet, belt line and boot, from the rear to the front. */
  deck: Profile;
  /** Rear window, roof and windscreen, from the rear to the front. */
  cabin: Profile;
  wheels: [rear: number, front: number];
  wheelSize: number;
  /** Edges of the side windows. */
  pillars: number[];
  /** The edges of the doors. */
  doors: number[];
  /** How upright the cabin's sides stand: 1 is straight. */
  upright: number;
}

const SEDAN: Model = {
  length: 4.75,
  width: 1.86,
  waist: 0.56,
  sill: 0.2,
  deck: [
    [-2.4, 0.9],
    [-1.9, 1.02],
    [-1, 1],
    [0.2, 0.96],
    [1.15, 0.93],
    [1.9, 0.84],
    [2.4, 0.72],
  ],
  cabin: [
    [-1.68, 1],
    [-0.98, 1.37],
    [-0.2, 1.45],
    [0.3, 1.42],
    [1.2, 0.95],
  ],
  wheels: [-1.4, 1.42],
  wheelSize: 0.335,
  pillars: [-0.18],
  doors: [-1.05, -0.14, 0.92],
  upright: 0.76,
};

const SUV: Model = {
  length: 4.7,
  width: 1.94,
  waist: 0.68,
  sill: 0.28,
  deck: [
    [-2.4, 1.05],
    [-1.9, 1.12],
    [0, 1.08],
    [1.1, 1.06],
    [1.9, 1],
    [2.4, 0.9],
  ],
  cabin: [
    [-2.2, 1.1],
    [-1.8, 1.62],
    [-0.6, 1.72],
    [0.3, 1.69],
    [1.15, 1.08],
  ],
  wheels: [-1.36, 1.4],
  wheelSize: 0.375,
  pillars: [-1.12, -0.16],
  doors: [-1.02, -0.12, 0.9],
  upright: 0.8,
};

export const MODELS: Record<Body, Model> = {
  sedan: SEDAN,
  coupe: {
    ...SEDAN,
    length: 4.55,
    cabin: [
      [-1.9, 0.98],
      [-0.75, 1.31],
      [-0.15, 1.36],
      [0.25, 1.33],
      [1.1, 0.94],
    ],
    pillars: [-0.62],
    doors: [-0.55, 0.85],
    upright: 0.74,
  },
  convertible: {
    ...SEDAN,
    length: 4.5,
    cabin: [
      [0.3, 0.95],
      [0.42, 1.27],
      [0.48, 1.28],
      [1.1, 0.94],
    ],
    pillars: [],
    doors: [-0.5, 0.85],
  },
  hatchback: {
    ...SEDAN,
    length: 4.25,
    deck: [
      [-2.1, 0.95],
      [-1.8, 1.01],
      [0, 0.97],
      [1.05, 0.95],
      [1.7, 0.87],
      [2.15, 0.74],
    ],
    cabin: [
      [-1.95, 0.98],
      [-1.5, 1.37],
      [-0.4, 1.48],
      [0.3, 1.45],
      [1.2, 0.96],
    ],
    wheels: [-1.3, 1.32],
    wheelSize: 0.325,
    pillars: [-1.06, -0.16],
    doors: [-0.98, -0.12, 0.9],
  },
  suv: SUV,
  van: {
    ...SUV,
    length: 5.1,
    width: 1.98,
    waist: 0.6,
    sill: 0.2,
    deck: [
      [-2.55, 1],
      [-2.2, 1.04],
      [0, 1.02],
      [1.5, 1],
      [2.1, 0.92],
      [2.55, 0.76],
    ],
    cabin: [
      [-2.45, 1.02],
      [-2.15, 1.62],
      [-0.8, 1.76],
      [0.4, 1.72],
      [1.75, 0.98],
    ],
    wheels: [-1.5, 1.55],
    wheelSize: 0.345,
    pillars: [-1.2, 0],
    doors: [-1.3, 0.04, 1.1],
  },
  truck: {
    ...SUV,
    length: 5.7,
    width: 2.02,
    waist: 0.74,
    sill: 0.36,
    deck: [
      [-2.85, 1.2],
      [-2.6, 1.24],
      [-0.8, 1.23],
      [0, 1.16],
      [1.3, 1.17],
      [2.3, 1.13],
      [2.85, 1.02],
    ],
    cabin: [
      [-0.85, 1.18],
      [-0.68, 1.78],
      [0, 1.86],
      [0.75, 1.83],
      [1.5, 1.17],
    ],
    wheels: [-1.75, 1.82],
    wheelSize: 0.41,
    pillars: [0.28],
    doors: [-0.62, 0.32, 1.3],
  },
};

/** The height of a profile, without waves between its points. */
export function heightAt(profile: Profile, x: number): number {
  const last = profile.length - 1;
  const at = (index: number) => profile[Math.min(last, Math.max(0, index))] ?? [0, 0];
  const slope = (index: number) => {
    const [[x0, z0], [x1, z1]] = [at(index), at(index + 1)];
    return x1 === x0 ? 0 : (z1 - z0) / (x1 - x0);
  };
  const tangent = (index: number) => {
    const [before, after] = [slope(index - 1), slope(index)];
    if (index <= 0) return after;
    if (index >= last) return before;
    return before * after <= 0 ? 0 : (2 * before * after) / (before + after);
  };
  const [start, end] = [at(0), at(last)];
  if (x <= start[0]) return start[1];
  if (x >= end[0]) return end[1];
  const index = profile.findIndex(([next]) => next >= x) - 1;
  const [[x0, z0], [x1, z1]] = [at(index), at(index + 1)];
  const [width, t] = [x1 - x0, (x - x0) / (x1 - x0)];
  const [t2, t3] = [t * t, t * t * t];
  return (
    (2 * t3 - 3 * t2 + 1) * z0 +
    (t3 - 2 * t2 + t) * width * tangent(index) +
    (3 * t2 - 2 * t3) * z1 +
    (t3 - t2) * width * tangent(index + 1)
  );
}

const power = (value: number, exponent: number) => Math.sign(value) * Math.abs(value) ** exponent;

/** How square the body looks from above, from the side and from the front. */
const [PLAN, SIDE, FRONT] = [4.4, 7, 5.6];

/**
 * The painted body as a rounded box: `along` runs from rear (-1) to front (1), `around` from the
 * left sill (-0.5) over the waist (0) and the bonnet (1) to the other side (2.5).
 */
export function bodyPoint(model: Model, along: number, around: number): Point {
  const turn = (along * Math.PI) / 2;
  const x = (model.length / 2) * power(Math.sin(turn), 2 / PLAN);
  const half = (model.width / 2) * power(Math.cos(turn), 2 / PLAN);
  const shrink = power(Math.cos(turn), 2 / SIDE);
  const angle = (around * Math.PI) / 2;
  const y = half * power(Math.cos(angle), 2 / FRONT);
  const rise = power(Math.sin(angle), 2 / FRONT);
  const reach = rise > 0 ? heightAt(model.deck, x) - model.waist : model.waist - model.sill;
  return [x, y, model.waist + reach * shrink * rise];
}

/** A point of the body's side at a given place and height. */
export function sidePoint(model: Model, x: number, z: number): Point {
  const along = Math.min(1, Math.abs(x) / (model.length / 2));
  const half = (model.width / 2) * (1 - along ** PLAN) ** (1 / PLAN);
  const reach = z > model.waist ? heightAt(model.deck, x) - model.waist : model.waist - model.sill;
  const rise = Math.min(0.96, Math.abs(z - model.waist) / reach);
  return [x, half * (1 - rise ** FRONT) ** (1 / FRONT), z];
}

/** A point of the front (`way` 1) or the rear (-1) at a given place and height. */
export function endPoint(model: Model, way: 1 | -1, y: number, z: number): Point {
  const end = (way * model.length) / 2;
  const top = heightAt(model.deck, end * 0.97);
  const reach = z > model.waist ? top - model.waist : model.waist - model.sill;
  const rise = Math.min(1, Math.abs(z - model.waist) / reach);
  const side = Math.min(1, Math.abs(y) / (model.width / 2));
  const flat = Math.max(0.45, 1 - side ** PLAN - rise ** SIDE * 0.5);
  return [end * flat ** (1 / PLAN), y, z];
}

/** The cabin: `x` between its ends, `around` from the left belt (0) over the roof (1) to the right (2). */
export function cabinPoint(model: Model, x: number, around: number): Point {
  const belt = heightAt(model.deck, x) - 0.09;
  const angle = (around * Math.PI) / 2;
  const z = belt + Math.max(0, heightAt(model.cabin, x) - belt) * power(Math.sin(angle), 2 / 4);
  return [x, cabinHalf(model, x, z) * power(Math.cos(angle), 2 / 7), z];
}

/** Half the cabin's width at a height: it leans in towards the roof. */
export function cabinHalf(model: Model, x: number, z: number): number {
  const belt = heightAt(model.deck, x);
  const roof = Math.max(...model.cabin.map(([, height]) => height));
  const lean = Math.max(0, (z - belt) / (roof - belt));
  const [, half] = sidePoint(model, x, model.waist);
  return half * 0.9 * (1 - (1 - model.upright) * lean);
}
