import type { PanelSelection } from '../damage/damage';

/** A part of the vehicle that can be pointed at. */
export interface DrawingArea {
  /** Stored with the damages of the area. */
  id: string;
  /** Name of the area, the first part of a damage's location. */
  type: string;
  side: string;
  /** The part under which the vehicle's table lists faults. */
  svgClickedVal: string;
  /** The drawing's flag for the area. */
  variable: string;
  path: string;
  /** Drawn on the other side of the vehicle's middle line. */
  isMirrored?: boolean;
}

export interface Drawing {
  areas: readonly DrawingArea[];
  /** What helps to see a vehicle but can't be clicked. */
  scenery: readonly Scenery[];
  /** Fine lines over the areas. */
  details: readonly Scenery[];
  /** Names that a shape alone wouldn't tell. */
  captions?: readonly Caption[];
}

export interface Caption {
  text: string;
  /** The middle of the text. */
  x: number;
  y: number;
  isUpright?: boolean;
}

export interface Scenery {
  look: 'outline' | 'glass' | 'tire' | 'line';
  path: string;
  isMirrored?: boolean;
}

/** All drawings are this wide and high, with the vehicle's middle line in the centre. */
export const DRAWING_SIZE = 360;

export type DrawingLayout = 'standard' | 'sportUtility' | 'truck';

const LAYOUTS: Record<string, DrawingLayout> = {
  A: 'standard',
  F: 'standard',
  H: 'standard',
  N: 'standard',
  0: 'sportUtility',
  T: 'truck',
};

export const layoutOf = (book: string | number | null | undefined): DrawingLayout | null =>
  LAYOUTS[String(book)] ?? null;

type LeftArea = Omit<DrawingArea, 'side' | 'isMirrored'>;

/** A part of the left side and its counterpart. */
export const onBothSides = (area: LeftArea): DrawingArea[] => [
  { ...area, side: 'left' },
  {
    ...area,
    side: 'right',
    isMirrored: true,
    id: area.id.replace('left', 'right'),
    svgClickedVal: area.svgClickedVal.replace('left', 'right'),
    variable: area.variable.replace('left', 'right').replace('Left', 'Right'),
  },
];

export const inTheMiddle = (area: LeftArea): DrawingArea => ({ ...area, side: '' });

/** Written along a strip of the left side and its counterpart. */
export const alongStrips = (text: string, x: number, y: number): Caption[] =>
  [x, DRAWING_SIZE - x].map((middle) => ({ text, x: middle, y, isUpright: true }));

export const twice = (scenery: Scenery): Scenery[] => [scenery, { ...scenery, isMirrored: true }];

export const selectionOf = (area: DrawingArea): PanelSelection => ({
  value: true,
  objectKey: area.svgClickedVal,
  id: area.id,
  location: area.type,
  side: area.side,
});
