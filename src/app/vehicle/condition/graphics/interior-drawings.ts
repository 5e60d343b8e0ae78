/*
 * Describes the cabin as areas that can be pressed, with scenery behind them and fine lines over
 * them. Seats and door panels are written for the left side and mirrored by onBothSides, while the
 * other areas stand alone with an empty side. The shared areas are gathered in one list, to which
 * the layouts with a third row add theirs.
 */
import {
  type Caption,
  type Drawing,
  type DrawingArea,
  type DrawingLayout,
  type Scenery,
  inTheMiddle,
  onBothSides,
  twice,
} from './drawing';

/** The cabin from above, the dashboard up. The headliner lies unfolded at the back. */

export const THIRD_ROW_SEAT = 'int_third-row-seat';

/** Cushion, backrest and headrest. */
const FRONT_SEAT =
  'M92 106 Q92 96 122 96 Q152 96 152 106 L154 146 Q122 152 90 146 Z ' +
  'M88 151 Q122 157 156 151 L155 170 Q122 178 89 170 Z M108 178 L136 178 L134 187 L110 187 Z';
/**
 * Ends at x = 177, so its mirror image starts at 183 and a narrow gap of 6 is left between the two
 * halves of the bench.
 */
const REAR_SEAT =
  'M88 204 Q88 196 132 196 L177 196 L177 232 Q130 238 88 232 Z M86 237 Q130 243 177 237 L177 254 L88 254 Z';

/**
 * The four seats share the part 'seats', which has no 'left' to replace, and are told apart by id.
 * The flag 'frontLeftSeat' becomes 'frontRightSeat' through the second, capitalised replacement.
 */
const seats = [
  ...onBothSides({
    id: 'int_left-front-seat',
    type: 'Front Seat',
    svgClickedVal: 'seats',
    variable: 'frontLeftSeat',
    path: FRONT_SEAT,
  }),
  ...onBothSides({
    id: 'int_left-rear-seat',
    type: 'Rear Seat',
    svgClickedVal: 'seats',
    variable: 'rearLeftSeat',
    path: REAR_SEAT,
  }),
];

/**
 * Priced under one part as well, 'door panel', so an area can't be found by its part alone.
 */
const doorPanels = [
  ...onBothSides({
    id: 'int_left-front-door-panel',
    type: 'Front Door Panel',
    svgClickedVal: 'door panel',
    variable: 'frontLeftDoorPanel',
    path: 'M50 84 L76 84 L76 186 L48 186 Z',
  }),
  ...onBothSides({
    id: 'int_left-rear-door-panel',
    type: 'Rear Door Panel',
    svgClickedVal: 'door panel',
    variable: 'rearLeftDoorPanel',
    path: 'M48 192 L76 192 L76 262 L48 262 Z',
  }),
];

/**
 * Areas without a counterpart. The glove box lies right of the middle line, from 206 to 288, yet
 * goes through inTheMiddle, since that sets an empty side and doesn't move the shape.
 */
const front = [
  inTheMiddle({
    id: 'int_glove-box',
    type: 'Glove Box',
    svgClickedVal: 'glove box',
    variable: 'gloveBox',
    path: 'M206 34 Q206 30 210 30 L284 38 Q288 39 288 43 L288 68 L206 68 Z',
  }),
  inTheMiddle({
    id: 'int_center-console',
    type: 'Center Console',
    svgClickedVal: 'center console',
    variable: 'centerConsole',
    path: 'M162 76 Q162 72 166 72 L194 72 Q198 72 198 76 L198 182 Q198 187 193 187 L167 187 Q162 187 162 182 Z',
  }),
];

const headliner = inTheMiddle({
  id: 'int_headliner',
  type: 'Headliner',
  svgClickedVal: 'headliner',
  variable: 'headliner',
  path: 'M62 306 L298 306 Q296 336 270 340 Q180 350 90 340 Q64 336 62 306 Z',
});

/**
 * Kept out of the shared list, so that a layout can go without it. Its id is the exported constant
 * by which the graphics hide it.
 */
const thirdRow = inTheMiddle({
  id: THIRD_ROW_SEAT,
  type: 'Third Row Seat',
  svgClickedVal: '3rd seat std',
  variable: 'thirdRowSeat',
  path: 'M92 264 L268 264 L268 283 L92 283 Z M88 287 L272 287 L270 299 L90 299 Z',
});

/**
 * The wheel in front of the left seat is a circle made of two half arcs: from x = 98 over 48 and
 * back, which puts its centre at 122, 64. It isn't mirrored.
 */
const scenery: Scenery[] = [
  {
    look: 'outline',
    path: 'M42 60 Q46 14 180 9 Q314 14 318 60 L320 310 Q314 348 180 353 Q46 348 40 310 Z',
  },
  { look: 'line', path: 'M50 74 Q180 62 310 74' },
  {
    look: 'line',
    path: 'M98 64 a24 24 0 1 0 48 0 a24 24 0 1 0 -48 0 M98 64 L146 64 M122 64 L122 88',
  },
];

/**
 * These repeat the coordinates of the shapes beneath them, so a moved seat or door panel needs its
 * lines moved too.
 */
const details: Scenery[] = [
  // Arm rests and handles, the gear lever, the latch of the glove box
  ...twice({
    look: 'line',
    path: 'M68 108 L68 158 M56 122 L56 134 M68 204 L68 246 M56 212 L56 222',
  }),
  {
    look: 'line',
    path: 'M173 112 a7 7 0 1 0 14 0 a7 7 0 1 0 -14 0 M170 146 L190 146 L190 176 L170 176 Z',
  },
  { look: 'line', path: 'M240 44 L254 45' },
  // Seams of the seats
  ...twice({
    look: 'line',
    path: 'M104 106 L104 140 M140 106 L140 140 M102 206 L102 226 M162 204 L162 228',
  }),
];

/**
 * Centred on the middle line and within the headliner, whose upper edge is at y = 306.
 */
const captions: Caption[] = [{ text: 'Headliner', x: 180, y: 324 }];

/**
 * Eleven areas: two in front, four door panels, four seats and the headliner.
 */
const areas: DrawingArea[] = [...front, ...doorPanels, ...seats, headliner];

/**
 * A layout with the third row can still have it hidden for a single vehicle; the truck has no such
 * area to begin with.
 */
export const INTERIOR_DRAWINGS: Record<DrawingLayout, Drawing> = {
  standard: { scenery, areas: [...areas, thirdRow], details, captions },
  sportUtility: { scenery, areas: [...areas, thirdRow], details, captions },
  truck: { scenery, areas, details, captions },
};
