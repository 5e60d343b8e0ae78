/*
 * Holds the shapes of the windows and of the car around them, for each layout. The side windows
 * are written for the left alone; onBothSides derives the right ones by replacing 'left' in id,
 * part and flag, so 'glass_left-front' also yields 'glass_right-front'. The layouts share the same
 * windows and details and differ in the scenery behind them.
 */
import {
  type Drawing,
  type DrawingLayout,
  type Scenery,
  inTheMiddle,
  onBothSides,
  twice,
} from './drawing';

/** The vehicle from above, its front up. */

const areas = [
  inTheMiddle({
    id: 'glass_windshield',
    type: 'Windshield',
    svgClickedVal: 'windshield',
    variable: 'windshield',
    path: 'M94 96 Q180 62 266 96 L240 153 Q180 137 120 153 Z',
  }),
  ...onBothSides({
    id: 'glass_left-front',
    type: 'Front Glass',
    svgClickedVal: 'left front glass',
    variable: 'leftFrontGlass',
    path: 'M86 102 L114 160 L113 204 L72 204 Q72 144 86 102 Z',
  }),
  ...onBothSides({
    id: 'glass_left-rear',
    type: 'Rear Glass',
    svgClickedVal: 'left rear glass',
    variable: 'leftRearGlass',
    path: 'M72 210 L113 210 L113 250 L88 300 Q72 258 72 210 Z',
  }),
  inTheMiddle({
    id: 'glass_rear-window',
    type: 'Rear Window',
    svgClickedVal: 'rear window',
    variable: 'rearWindow',
    path: 'M120 257 Q180 267 240 257 L264 306 Q180 332 96 306 Z',
  }),
];

const hoodLines: Scenery[] = twice({ look: 'line', path: 'M112 78 Q116 40 138 22' });

/**
 * The body outline must stay first, because the truck takes over the rest of this list by
 * position.
 */
const car: Scenery[] = [
  {
    look: 'outline',
    path: 'M56 70 Q58 12 180 7 Q302 12 304 70 L308 290 Q304 348 180 353 Q56 348 52 290 Z',
  },
  ...twice({ look: 'outline', path: 'M56 118 Q34 114 34 126 Q36 136 55 134 Z' }),
  ...hoodLines,
  { look: 'line', path: 'M121 160 Q180 145 239 160 L240 249 Q180 259 120 249 Z' },
];

/** Wipers and the wires of the heated window. */
const details: Scenery[] = [
  { look: 'line', path: 'M128 92 L168 112 M186 88 L226 106' },
  { look: 'line', path: 'M118 277 Q180 288 242 277 M110 290 Q180 303 250 290' },
];

/**
 * Replaces the first entry of the car with a squarer outline and keeps its mirrors, hood lines and
 * roof. The last line runs across the rear.
 */
const truck: Scenery[] = [
  {
    look: 'outline',
    path: 'M56 70 Q58 12 180 7 Q302 12 304 70 L306 338 Q306 352 292 352 L68 352 Q54 352 54 338 Z',
  },
  ...car.slice(1),
  { look: 'line', path: 'M70 340 L290 340' },
];

/**
 * The first two layouts share the same arrays, so a change to one of them shows in both.
 */
export const GLASS_DRAWINGS: Record<DrawingLayout, Drawing> = {
  standard: { areas, scenery: car, details },
  sportUtility: { areas, scenery: car, details },
  truck: { areas, scenery: truck, details },
};
