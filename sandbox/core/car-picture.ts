/*
 * Builds a 640 by 480 SVG picture of a car as a string, from a body, the name of a colour and an
 * angle. Five angles look at the whole car: their camera goes through outside, which has drawCar
 * work out the shapes, and the function it returns then puts in the paint. The other four are flat
 * close-ups from CLOSE that use no model. Shapes once worked out are kept for each body and angle,
 * so a second colour of the same view needs no new geometry. The gradients that the pieces refer
 * to by id are defined in carPicture.
 */
import type { Body } from '../seeds/catalogue.ts';
import { MODELS } from './car-model.ts';
import { drawCar, type Camera, type Unpainted } from './car-view.ts';

/** Photos of vehicles, drawn: 4 to 3, in a bright hall. */

export const ANGLES = [
  'three-quarter',
  'rear-quarter',
  'side',
  'front',
  'rear',
  'interior',
  'dashboard',
  'wheel',
  'damage',
] as const;
export type Angle = (typeof ANGLES)[number];

export const BODIES = Object.keys(MODELS) as Body[];

/** Cameras for a car of 4.75 metres; a longer one is looked at from further away. */
const CAMERAS: Partial<Record<Angle, Camera>> = {
  'three-quarter': { turn: 38, lift: 9, distance: 8, scale: 114 },
  'rear-quarter': { turn: -36, lift: 9, distance: 8, scale: 114 },
  side: { turn: 0, lift: 4, distance: 14, scale: 117 },
  front: { turn: 90, lift: 7, distance: 8, scale: 168 },
  rear: { turn: -90, lift: 7, distance: 8, scale: 168 },
};

/**
 * Keep each value as # and six digits: mix in car-view.ts cuts out the pairs that start at 1, 3
 * and 5, so a short form or a CSS name would give broken shades.
 */
export const PAINTS: Record<string, string> = {
  white: '#eceeee',
  black: '#24272c',
  silver: '#b4bac1',
  gray: '#6a7078',
  blue: '#24548f',
  red: '#a3222b',
  green: '#355c48',
  brown: '#64503f',
  beige: '#c6b99d',
  orange: '#cf6524',
  yellow: '#deb52a',
  burgundy: '#5f1c2c',
};

/**
 * The key is body and angle, such as "suv side", without the colour, because the stored function
 * takes the paint later. Entries stay for good, at most one for each body and outside angle.
 */
const drawings = new Map<string, Unpainted>();

export function carPicture(body: Body, color: string, angle: Angle): string {
  // A colour that PAINTS lacks, say purple, is painted silver.
  const paint = PAINTS[color] ?? PAINTS['silver'] ?? '';
  const camera = CAMERAS[angle];
  // Each angle needs an entry in CAMERAS or in CLOSE. Both are Partial, so the compiler accepts a
  // new angle that has neither, and the word "undefined" would land in the picture.
  const content = camera ? hall() + outside(body, angle, camera)(paint) : CLOSE[angle]?.(paint);
  // The windows in car-view.ts use the id glass as well, so a gradient renamed here must be
  // renamed there.
  return `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 640 480">
<defs>
<linearGradient id="wall" x2="0" y2="1"><stop stop-color="#dfe5ea"/><stop offset="1" stop-color="#f3f5f7"/></linearGradient>
<linearGradient id="floor" x2="0" y2="1"><stop stop-color="#c9d0d6"/><stop offset="1" stop-color="#aab3bb"/></linearGradient>
<linearGradient id="glass" x2="0" y2="1"><stop stop-color="#6b7f8d"/><stop offset="1" stop-color="#1f2a33"/></linearGradient>
<linearGradient id="shade" x2="0" y2="1"><stop stop-color="#fff" stop-opacity=".38"/><stop offset=".42" stop-color="#fff" stop-opacity="0"/><stop offset="1" stop-color="#000" stop-opacity=".36"/></linearGradient>
<radialGradient id="shadow"><stop stop-color="#1b2228" stop-opacity=".5"/><stop offset="1" stop-color="#1b2228" stop-opacity="0"/></radialGradient>
</defs>
${content}</svg>`;
}

function outside(body: Body, angle: Angle, camera: Camera): Unpainted {
  const name = `${body} ${angle}`;
  const known = drawings.get(name);
  if (known) return known;
  const model = MODELS[body];
  // The third cabin point is the highest one in each model, which makes this the height of the
  // roof.
  const height = model.cabin[2]?.[1] ?? 1.5;
  const isAcross = Math.abs(camera.turn) < 60;
  // Only the scale shrinks; the distance, and with it the perspective, stays. Seen across, the
  // length decides: a truck of 5.7 metres gets 4.75 / 5.7 = 0.83, so 114 pixels a metre become 95.
  // From the front or rear the height decides: 1.5 / 1.86 = 0.81. Smaller cars are not enlarged.
  const share = Math.min(1, isAcross ? 4.75 / model.length : 1.5 / height);
  const drawing = drawCar(model, { ...camera, scale: camera.scale * share });
  drawings.set(name, drawing);
  return drawing;
}

const hall = (): string => `<path fill="url(#wall)" d="M0 0h640v310H0z"/>
<path stroke="#cdd5dc" stroke-width="2" d="M0 96h640M160 0v310M320 0v310M480 0v310"/>
<path fill="url(#floor)" d="M0 310h640v170H0z"/>`;

function wheel(x: number, y: number, size: number): string {
  // Each spoke is drawn upright from the hub and then turned around it, 72 degrees further than
  // the one before.
  const spokes = Array.from({ length: 5 }, (_, index) => {
    const turn = `rotate(${index * 72} ${x} ${y})`;
    const [half, long] = [size * 0.1, size * 0.62];
    return `<path transform="${turn}" fill="#cfd5da" d="M${x - half} ${y}L${x - half * 0.7} ${y - long}h${half * 1.4}L${x + half} ${y}z"/>`;
  });
  return `<circle cx="${x}" cy="${y}" r="${size}" fill="#1c2024"/>
<circle cx="${x}" cy="${y}" r="${size * 0.68}" fill="#5b646c"/>${spokes.join('')}
<circle cx="${x}" cy="${y}" r="${size * 0.66}" fill="none" stroke="#dfe4e8" stroke-width="${size * 0.07}"/>
<circle cx="${x}" cy="${y}" r="${size * 0.14}" fill="#aeb6bd"/>`;
}

/**
 * One seat is drawn twice, shifted so that both end 30 pixels from the middle at 320. The console
 * follows because it overlaps their inner edges.
 */
const interior = (): string => `<path fill="#23282d" d="M0 0h640v480H0z"/>
<path fill="#8fa6b5" d="M0 60C200 30 440 30 640 60v130C440 168 200 168 0 190z"/>
<path fill="#343b41" d="M0 186c210-22 430-22 640 0v70H0z"/>
${[70, 350].map((x) => `<g transform="translate(${x} 0)"><rect x="62" y="120" width="96" height="62" rx="20" fill="#5d4a3b"/><path fill="#6f5947" d="M28 200q82-46 164 0l22 190H6z"/><path fill="#7f6753" d="M52 216q58-26 116 0l12 150H40z"/><path stroke="#4d3d31" stroke-width="3" fill="none" d="M74 212l-8 154M146 212l8 154"/><path fill="#5d4a3b" d="M0 386h220v94H0z"/></g>`).join('')}
<rect x="284" y="300" width="72" height="180" rx="16" fill="#2c3237"/><circle cx="320" cy="344" r="17" fill="#59636c"/>`;

/**
 * The nine marks of a dial run from -120 to 120 degrees in steps of 30, with 0 at the top.
 */
const dashboard = (): string => `<path fill="#1a1e22" d="M0 0h640v480H0z"/>
<path fill="#2a3036" d="M0 120c200-50 440-50 640 0v360H0z"/>
${[200, 440]
  .map(
    (x) =>
      `<circle cx="${x}" cy="240" r="92" fill="#101317" stroke="#59636c" stroke-width="6"/>${Array.from(
        { length: 9 },
        (_, index) =>
          `<path transform="rotate(${index * 30 - 120} ${x} 240)" stroke="#e8ecef" stroke-width="4" d="M${x} 156v16"/>`,
      ).join(
        '',
      )}<path transform="rotate(-70 ${x} 240)" stroke="#d9433b" stroke-width="5" d="M${x} 248v-78"/><circle cx="${x}" cy="240" r="9" fill="#e8ecef"/>`,
  )
  .join('')}
<rect x="262" y="350" width="116" height="44" rx="8" fill="#0c1a14"/><text x="320" y="380" text-anchor="middle" font-family="monospace" font-size="24" fill="#7fe0a8">48 210</text>`;

const closeUp = (paint: string): string =>
  `<path fill="${paint}" d="M0 0h640v480H0z"/><path fill="url(#shade)" d="M0 0h640v480H0z"/>`;

const dent =
  (): string => `<path stroke="#000" stroke-opacity=".3" stroke-width="4" fill="none" d="M470 0c14 160 14 320 0 480"/>
<ellipse cx="268" cy="236" rx="118" ry="76" fill="url(#shadow)"/>
<path stroke="#f7f7f5" stroke-width="5" stroke-linecap="round" fill="none" d="M176 262c60-30 120-44 196-46M196 286c52-24 94-34 148-36"/>
<circle cx="268" cy="238" r="150" fill="none" stroke="#f2c230" stroke-width="5" stroke-dasharray="16 12"/>`;

/** What is photographed from nearby. */
const CLOSE: Partial<Record<Angle, (paint: string) => string>> = {
  interior,
  dashboard,
  wheel: (paint) => closeUp(paint) + wheel(320, 262, 168),
  // The dent is mostly see-through, so the paint has to lie beneath it.
  damage: (paint) => closeUp(paint) + dent(),
};
