/*
 * Holds the outlines of the body as SVG paths and puts them together into one drawing for each
 * layout. Areas can be clicked and carry an id, a type and the name of their flag; scenery is only
 * a look and a path. Parts in the middle are symmetric about x = 180, while paired parts are
 * written once, for the left, and a helper supplies the pair. Parts that differ between layouts
 * are made by small functions that keep the id and take the outline.
 */
import {
  type Drawing,
  type DrawingLayout,
  type Scenery,
  alongStrips,
  inTheMiddle,
  onBothSides,
  twice,
} from './drawing';

/** The body unfolded: the top in the middle, its sides laid down beside it, the front above. */

const frontBumper = inTheMiddle({
  id: 'ext_front-bumper',
  type: 'Front Bumper',
  svgClickedVal: 'bumper',
  variable: 'frontBumper',
  path: 'M123 46 Q124 7 180 5 Q236 7 237 46 L229 41 Q222 25 180 24 Q138 25 131 41 Z',
});

const rearBumper = inTheMiddle({
  id: 'ext_rear-bumper',
  type: 'Rear Bumper',
  svgClickedVal: 'bumper',
  variable: 'rearBumper',
  path: 'M123 316 L131 322 Q152 329 180 329 Q208 329 229 322 L237 316 Q238 346 222 350 Q180 357 138 350 Q122 346 123 316 Z',
});

const hood = inTheMiddle({
  id: 'ext_hood',
  type: 'Hood',
  svgClickedVal: 'hood',
  variable: 'hood',
  path: 'M163 30 Q180 28 197 30 L201 47 Q216 51 225 64 L227 112 Q180 101 133 112 L135 64 Q144 51 159 47 Z',
});

/**
 * Written for the left side only. The helper returns a list, which is why paired parts are spread
 * into the areas.
 */
const frontLights = onBothSides({
  id: 'ext_front-left-light',
  type: 'Front Light',
  svgClickedVal: 'front bumper',
  variable: 'leftFrontLight',
  path: 'M158 30 L154 44 Q141 48 132 60 L131 47 Q138 32 158 30 Z',
});

const rearLights = onBothSides({
  id: 'ext_rear-left-light',
  type: 'Rear Light',
  svgClickedVal: 'rear bumper',
  variable: 'leftRearLight',
  path: 'M132 294 L155 301 L157 323 Q143 322 132 316 Z',
});

const mirrors = onBothSides({
  id: 'ext_left-mirror',
  type: 'Mirror',
  svgClickedVal: 'mirror',
  variable: 'leftMirror',
  path: 'M94 109 Q115 104 117 118 Q116 131 96 130 Z',
});

/**
 * The fender's arc runs from y 110 to y 58 and so leaves room for the front wheel, whose centre is
 * at y 84.
 */
const sidePanels = [
  ...onBothSides({
    id: 'ext_left-front-fender',
    type: 'Front Fender',
    svgClickedVal: 'fender',
    variable: 'leftFender',
    path: 'M50 32 Q76 29 83 44 L90 104 L90 128 L46 128 L46 110 A27 27 0 0 0 46 58 L46 38 Z',
  }),
  ...onBothSides({
    id: 'ext_left-front-door',
    type: 'Front Door',
    svgClickedVal: 'doors',
    variable: 'leftFrontDoor',
    path: 'M46 132 L90 132 Q93 133 93 138 L93 187 L46 187 Z',
  }),
];

/**
 * Shares the svgClickedVal 'doors' with the front door, so only id, type and variable tell the two
 * apart.
 */
const rearDoors = onBothSides({
  id: 'ext_left-back-door',
  type: 'Rear Door',
  svgClickedVal: 'doors',
  variable: 'leftRearDoor',
  path: 'M46 191 L93 191 L92 239 L46 239 Z',
});

/**
 * The arc from y 296 to y 244 has its middle at y 270, the height of the rear wheel. Moving one
 * means moving the other.
 */
const rearFenders = onBothSides({
  id: 'ext_left-rear-fender',
  type: 'Rear Fender',
  svgClickedVal: 'fender',
  variable: 'leftQuarterPanel',
  path: 'M46 243 L94 241 Q112 232 115 206 L120 206 Q122 250 97 288 L90 316 Q82 331 52 329 L46 320 L46 296 A27 27 0 0 0 46 244 Z',
});

/**
 * An upright strip from x 27 to 42 and y 113 to 241; the caption below is placed by these numbers.
 */
const rockers = onBothSides({
  id: 'ext_left-rocker',
  type: 'Rocker',
  svgClickedVal: 'rockers',
  variable: 'leftRocker',
  path: 'M30 113 Q27 113 27 117 L27 237 Q27 241 30 241 L42 241 L42 113 Z',
});

const runningBoards = onBothSides({
  id: 'ext_left-running-boards',
  type: 'Running Board',
  svgClickedVal: 'running boards',
  variable: 'leftRunningBoard',
  path: 'M11 115 Q7 115 7 119 L7 235 Q7 239 11 239 L23 239 L23 115 Z',
});

/**
 * The middle of the rocker strip: (27 + 42) / 2 = 34.5 and (113 + 241) / 2 = 177.
 */
const rockerNames = alongStrips('Rocker', 34.5, 177);
/**
 * The running board's middle is x (7 + 23) / 2 = 15 at the same height. These captions belong only
 * to layouts that have the boards.
 */
const stripNames = [...rockerNames, ...alongStrips('Running Board', 15, 177)];

/**
 * The outline differs by layout but the id does not, so a damage recorded on the roof finds its
 * area in each of them.
 */
const roof = (path: string) =>
  inTheMiddle({ id: 'ext_roof', type: 'Roof', svgClickedVal: 'roof', variable: 'roof', path });

/**
 * The type varies too, 'Trunk' or 'Truck Bed', while id and variable stay the same.
 */
const trunk = (type: string, path: string) =>
  inTheMiddle({ id: 'ext_trunk', type, svgClickedVal: 'trunk', variable: 'trunk', path });

const tailGate = (path: string) =>
  inTheMiddle({
    id: 'ext_tail-gate',
    type: 'Tail Gate',
    svgClickedVal: 'tail gate',
    variable: 'tailgate',
    path,
  });

/**
 * Each circle is two half arcs, out and back. A tire starts at x 13 with radius 21 and its outline
 * at x 21 with radius 13, so both have their centre at x 34.
 */
const wheels: Scenery[] = [
  ...twice({ look: 'tire', path: 'M13 84 a21 21 0 1 0 42 0 a21 21 0 1 0 -42 0 Z' }),
  ...twice({ look: 'tire', path: 'M13 270 a21 21 0 1 0 42 0 a21 21 0 1 0 -42 0 Z' }),
  ...twice({ look: 'outline', path: 'M21 84 a13 13 0 1 0 26 0 a13 13 0 1 0 -26 0 Z' }),
  ...twice({ look: 'outline', path: 'M21 270 a13 13 0 1 0 26 0 a13 13 0 1 0 -26 0 Z' }),
  // From the foot of the windshield to the roof
  ...twice({ look: 'line', path: 'M94 131 L116 158 L117 205' }),
];

/**
 * Five spokes in relative steps, each drawn out and back to the hub, so the text can follow any
 * starting point. They are about 12 long and stay inside the wheel's outline of radius 13.
 */
const SPOKES =
  'l0 -12 m0 12 l11.400 -3.700 m-11.400 3.700 l7 9.700 m-7 -9.700 l-7 9.700 m7 -9.700 l-11.400 -3.700';

/**
 * Shared by all three layouts, so nothing here may depend on the shape of the roof or the rear.
 */
const frontDetails: Scenery[] = [
  ...twice({ look: 'line', path: `M34 84 ${SPOKES} M34 270 ${SPOKES}` }),
  // Grille, creases of the hood, door handles and mouldings
  { look: 'line', path: 'M150 15 Q180 10 210 15 M156 19.500 Q180 15.500 204 19.500' },
  ...twice({ look: 'line', path: 'M153 58 Q146 80 147 102' }),
  ...twice({ look: 'line', path: 'M84 171 L84 181 M84 222 L84 232' }),
  ...twice({ look: 'line', path: 'M59 138 L59 182 M59 196 L59 234' }),
  // Number plate
  { look: 'line', path: 'M164 336 L196 336 L196 345 L164 345 Z' },
];
/**
 * Adds a line along the long roof down to y 207. The truck goes without it, as its roof ends at
 * about y 197.
 */
const details: Scenery[] = [...frontDetails, ...twice({ look: 'line', path: 'M157 157 L156 207' })];
/**
 * Lies within the outline of the truck bed, which begins at y 217.
 */
const bedRibs: Scenery = {
  look: 'line',
  path: 'M150 224 L149 284 M165 224 L165 286 M180 224 L180 287 M195 224 L195 286 M210 224 L211 284',
};

const windshield: Scenery = {
  look: 'glass',
  path: 'M136 118 Q180 107 224 118 L214 147 Q180 141 146 147 Z',
};
/**
 * Front side glass is the same in each layout; the truck has a shorter pane behind it instead of
 * rearGlass.
 */
const frontGlass = twice({ look: 'glass', path: 'M98 137 L110 156 L111 187 L98 187 Z' });
const rearGlass = twice({ look: 'glass', path: 'M98 191 L111 191 Q110 222 98 233 Z' });
const rearWindow: Scenery = {
  look: 'glass',
  path: 'M146 219 Q180 224 214 219 L222 243 Q180 252 138 243 Z',
};

/**
 * The areas that each layout has. Roof, trunk, tail gate and running boards are added by layout.
 */
const common = [
  frontBumper,
  ...frontLights,
  hood,
  ...mirrors,
  ...sidePanels,
  ...rearDoors,
  ...rearFenders,
  ...rockers,
  ...rearLights,
  rearBumper,
];
/**
 * Used by the standard and sportUtility layouts, which also share the scenery below.
 */
const longRoof = roof('M147 152 Q180 146 213 152 L215 213 Q180 218 145 213 Z');
const closedScenery = [...wheels, windshield, ...frontGlass, ...rearGlass, rearWindow];

/**
 * The standard trunk reaches from y 249 down to y 323. In sportUtility the same stretch is split,
 * with the trunk ending near y 280 and the tail gate taking the rest. The truck has its own short
 * roof, bed and tail gate.
 */
export const BODY_DRAWINGS: Record<DrawingLayout, Drawing> = {
  standard: {
    scenery: closedScenery,
    details,
    captions: rockerNames,
    areas: [
      ...common,
      longRoof,
      trunk(
        'Trunk',
        'M137 249 Q180 258 223 249 L226 289 L200 297 L198 323 Q180 325 162 323 L160 297 L134 289 Z',
      ),
    ],
  },
  sportUtility: {
    scenery: closedScenery,
    details,
    captions: stripNames,
    areas: [
      ...common,
      ...runningBoards,
      longRoof,
      trunk('Trunk', 'M137 249 Q180 258 223 249 L225 275 Q180 283 135 275 Z'),
      tailGate(
        'M135 280 Q180 288 225 280 L226 289 L200 297 L198 323 Q180 325 162 323 L160 297 L134 289 Z',
      ),
    ],
  },
  truck: {
    details: [...frontDetails, bedRibs],
    captions: stripNames,
    scenery: [
      ...wheels,
      windshield,
      ...frontGlass,
      ...twice({ look: 'glass', path: 'M98 191 L111 191 L110 214 L98 222 Z' }),
      { look: 'glass', path: 'M147 198 Q180 202 213 198 L212 211 Q180 215 148 211 Z' },
    ],
    areas: [
      ...common,
      ...runningBoards,
      roof('M147 152 Q180 146 213 152 L214 193 Q180 197 146 193 Z'),
      trunk('Truck Bed', 'M136 217 L224 217 L226 288 L200 294 L160 294 L134 288 Z'),
      tailGate('M161 299 L199 299 L198 323 Q180 325 162 323 Z'),
    ],
  },
};
