/*
 * Turns a car model and a camera into SVG shapes by projecting points in metres to pixels. drawCar
 * makes one View, which the parts share to place their points, and lists the parts from back to
 * front: SVG knows no depth, so a later part covers an earlier one. Body and cabin are meshes,
 * shaded patch by patch, while windows, seams, lamps and wheels are outlines computed from the
 * same model. Parts that depend on the colour stay functions until the paint arrives; the others
 * are finished strings.
 */
import {
  bodyPoint,
  cabinHalf,
  cabinPoint,
  endPoint,
  heightAt,
  sidePoint,
  type Model,
  type Point,
} from './car-model.ts';

/** A camera that goes around the car. `turn` 0 looks at its left side, 90 at its front. */
export interface Camera {
  /**
   * Turn and lift are in degrees; a turn of -90 looks at the rear.
   */
  turn: number;
  lift: number;
  /**
   * Metres from CENTER to the camera. It must be larger than the depth of any point drawn, because
   * project divides by the difference.
   */
  distance: number;
  /** Pixels for a metre at the car's middle. */
  scale: number;
}

/**
 * The depth counts metres from CENTER towards the camera, so a larger one is nearer.
 */
type Spot = [x: number, y: number, depth: number];

const CENTER: Point = [0, 0, 0.62];
/**
 * The pixel on which CENTER lands.
 */
const [MIDDLE_X, MIDDLE_Y] = [320, 262];
const GLASS = 'url(#glass)';

/** A picture that still waits for its paint: the shapes are worked out once for all colours. */
export type Unpainted = (paint: string) => string;

export function drawCar(model: Model, camera: Camera): Unpainted {
  const view = new View(camera);
  // 1 means the left side or the front, -1 the right side or the rear. The parts multiply by these
  // signs to mirror their points.
  const near = view.seesLeft ? 1 : -1;
  const end = view.seesFront ? 1 : -1;
  // A cabin that begins ahead of the car's middle counts as open: the convertible's starts at 0.3,
  // the sedan's at -1.68.
  const isOpen = (model.cabin[0]?.[0] ?? 0) > 0;
  // This maps u to -1 up to 1 along the car and v to -1 up to 3 around it, a full turn that begins
  // and ends underneath.
  const body = mesh(44, 40, (u, v) => bodyPoint(model, u * 2 - 1, v * 4 - 1));
  const [rear, front] = [model.cabin[0]?.[0] ?? 0, model.cabin.at(-1)?.[0] ?? 0];
  const cabin = mesh(26, 24, (u, v) => cabinPoint(model, rear + (front - rear) * u, v * 2));
  // The order matters. The body hides the upper part of the tyres, the arches then darken the
  // body, and the wheels come last to stand in the arches. Windows have to follow the cabin they
  // lie on.
  const parts: (string | Unpainted)[] = [
    shadow(model, view),
    tyres(model, view, -near),
    tyres(model, view, near),
    surface(body, view),
    isOpen ? '' : bed(model, view),
    view.sideShows ? arches(model, view, near) + seams(model, view, near) : '',
    isOpen ? openCabin(model, view) : surface(cabin, view),
    view.sideShows && !isOpen ? sideWindows(model, view, near) : '',
    view.endShows || isOpen ? wind(model, view, end, isOpen) : '',
    view.endShows ? face(model, view, end) : '',
    lamps(model, view, near, end),
    mirrors(model, view, near),
    ...(view.sideShows ? model.wheels.map((x) => wheelAt(model, view, x, near)) : []),
  ];
  return (paint) => parts.map((part) => (typeof part === 'string' ? part : part(paint))).join('');
}

class View {
  readonly seesLeft: boolean;
  readonly seesFront: boolean;
  readonly endShows: boolean;
  readonly sideShows: boolean;
  private readonly camera: Camera;
  private readonly cos: number;
  private readonly sin: number;
  private readonly cosLift: number;
  private readonly sinLift: number;

  constructor(camera: Camera) {
    this.camera = camera;
    const [turn, lift] = [(camera.turn * Math.PI) / 180, (camera.lift * Math.PI) / 180];
    [this.cos, this.sin] = [Math.cos(turn), Math.sin(turn)];
    [this.cosLift, this.sinLift] = [Math.cos(lift), Math.sin(lift)];
    // At a turn of 90 or -90 the cosine is zero but for rounding; the margin settles such views on
    // the left side.
    this.seesLeft = this.cos > -0.01;
    this.seesFront = this.sin >= 0;
    // A sine of 0.2 is about 11.5 degrees. An end or side seen more narrowly than that gets no
    // details: a turn of 38 shows both, 0 only the side and 90 only the end.
    this.endShows = Math.abs(this.sin) > 0.2;
    this.sideShows = Math.abs(this.cos) > 0.2;
  }

  get scale(): number {
    return this.camera.scale;
  }

  /** Right, up and towards the camera. */
  axes([x, y, z]: Point): Point {
    // First the turn around the upright axis, then the tilt. At turn 0 the front of the car points
    // to the left of the picture, hence the minus before x.
    const [right, near] = [-x * this.cos + y * this.sin, x * this.sin + y * this.cos];
    return [right, z * this.cosLift - near * this.sinLift, near * this.cosLift + z * this.sinLift];
  }

  project([x, y, z]: Point): Spot {
    const { distance, scale } = this.camera;
    const [right, up, near] = this.axes(minus([x, y, z], CENTER));
    // Perspective: at distance 8 and scale 114, a point at depth 0 gets 114 pixels a metre and one
    // 2 metres nearer gets 114 * 8 / 6 = 152.
    const size = (scale * distance) / (distance - near);
    return [MIDDLE_X + right * size, MIDDLE_Y - up * size, near];
  }

  /** Whether a surface at this point turns its outside to the camera. */
  faces(normal: Point, point: Point): boolean {
    const [right, up, near] = this.axes(minus(point, CENTER));
    const [a, b, c] = this.axes(normal);
    // This is the dot product of the normal and the line from the point to the camera. Testing c
    // alone would ignore perspective and misjudge patches near the outline.
    return c * (this.camera.distance - near) - a * right - b * up > 0;
  }

  path(points: Point[], isClosed = true): string {
    let [x, y] = [0, 0];
    const steps = points.map((point, index) => {
      // Positions are rounded to whole tenths of a pixel before the differences are taken, so
      // rounding errors do not add up along a path. The first step starts from 0, 0 and is
      // therefore absolute.
      const [right, down] = this.project(point).map((value) => Math.round(value * 10)) as Spot;
      const step = `${index ? 'l' : 'M'}${(right - x) / 10} ${(down - y) / 10}`;
      [x, y] = [right, down];
      return step;
    });
    return steps.join('') + (isClosed ? 'z' : '');
  }
}

/**
 * Both ends are included, so 44 columns of patches need 45 columns of points.
 */
function mesh(columns: number, rows: number, at: (u: number, v: number) => Point): Point[][] {
  return Array.from({ length: columns + 1 }, (_, column) =>
    Array.from({ length: rows + 1 }, (__, row) => at(column / columns, row / rows)),
  );
}

interface Shade {
  /** How much of the paint's own colour shows, in 32nds. */
  share: number;
  /** What the surroundings add to it, in steps of 8. */
  gleam: number;
}

/** Fills what faces the camera, all patches of one shade together. */
function surface(points: Point[][], view: View): Unpainted {
  const shades = new Map<string, { shade: Shade; path: string }>();
  for (let column = 1; column < points.length; column++) {
    for (let row = 1; row < (points[column]?.length ?? 0); row++) {
      // The corners go around the patch. shadeOf relies on this order to get a normal that points
      // out of the car.
      const corners = [
        points[column - 1]?.[row - 1],
        points[column]?.[row - 1],
        points[column]?.[row],
        points[column - 1]?.[row],
      ].filter((corner): corner is Point => !!corner);
      const shade = shadeOf(corners, view);
      if (!shade) continue;
      const name = `${shade.share} ${shade.gleam}`;
      // Patches that share a rounded shade are joined in one path, which keeps the number of SVG
      // elements low.
      const path = (shades.get(name)?.path ?? '') + view.path(corners);
      shades.set(name, { shade, path });
    }
  }
  return (paint) =>
    [...shades.values()]
      .map(({ shade, path }) => {
        const color = mix(paint, shade);
        // The stroke in the same colour closes the hairlines that would otherwise show between
        // neighbouring patches.
        return `<path fill="${color}" stroke="${color}" d="${path}"/>`;
      })
      .join('');
}

/** Under a bright ceiling, with the hall mirrored in the paint. */
function shadeOf([a, b, c, d]: Point[], view: View): Shade | null {
  if (!a || !b || !c || !d) return null;
  // The cross product of the diagonals still works where two corners coincide, as at the tips of
  // the body, where patches shrink to triangles.
  const normal = cross(minus(d, b), minus(c, a));
  const size = Math.hypot(...normal);
  // A patch without area has no direction, and dividing by its size would give NaN.
  if (size < 1e-9) return null;
  const facing = normal.map((part) => part / size) as Point;
  if (!view.faces(facing, a)) return null;
  const [right, up, near] = view.axes(facing);
  const light = 0.54 + (0.32 * normal[2]) / size - 0.12 * right + 0.2 * near;
  // 2 * near * up is the upward part of the mirrored line of sight. What mirrors the ceiling gets
  // up to 255, what mirrors the floor 70.
  const hall = 70 + 185 * Math.min(1, Math.max(0, 2 * near * up + 0.1) / 0.6);
  // Paint mirrors more at a flat angle: 0.1 where it faces the camera, up to 0.44 at the outline.
  const gloss = 0.1 + 0.34 * (1 - Math.max(0, near)) ** 3;
  // A level patch seen with lift 9 has light 0.89, hall 196 and gloss 0.30, which gives share 20
  // and gleam 8. Coarser rounding would join more patches but show bands.
  return {
    share: Math.round(light * (1 - gloss) * 32),
    gleam: Math.round((hall * gloss + 6) / 8),
  };
}

function mix(paint: string, { share, gleam }: Shade): string {
  const parts = [1, 3, 5].map((start) => {
    const part = parseInt(paint.slice(start, start + 2), 16);
    // With share 20 and gleam 8, a part of 180 becomes 180 * 20 / 32 + 64 = 176.5, rounded to 177.
    // Bright paint could pass 255, which would need a third hex digit.
    return Math.min(255, Math.round((part * share) / 32 + gleam * 8));
  });
  return `#${parts.map((part) => part.toString(16).padStart(2, '0')).join('')}`;
}

const minus = (a: Point, b: Point): Point => [a[0] - b[0], a[1] - b[1], a[2] - b[2]];

const cross = (a: Point, b: Point): Point => [
  a[1] * b[2] - a[2] * b[1],
  a[2] * b[0] - a[0] * b[2],
  a[0] * b[1] - a[1] * b[0],
];

/**
 * Gives count + 1 values with both ends included, and also runs downwards when from is the larger.
 */
const steps = (from: number, to: number, count: number): number[] =>
  Array.from({ length: count + 1 }, (_, index) => from + ((to - from) * index) / count);

function shadow(model: Model, view: View): string {
  const [long, wide] = [model.length / 2 + 0.25, model.width / 2 + 0.25];
  const oval = (grow: number) =>
    view.path(
      steps(0, Math.PI * 2, 40).map((angle): Point => {
        const [x, y] = [Math.cos(angle), Math.sin(angle)];
        return [
          long * grow * Math.sign(x) * Math.abs(x) ** 0.5,
          wide * grow * Math.sign(y) * Math.abs(y) ** 0.5,
          0,
        ];
      }),
    );
  // Each of the ten ovals inherits the opacity of 0.1, so they add up inwards to a soft edge:
  // where all overlap, 1 - 0.9 ** 10 = 65 percent is covered. Opacity on the group as a whole
  // would give one flat tone.
  return `<g fill="#10161c" fill-opacity=".1">${steps(1.08, 0.8, 9)
    .map((grow) => `<path d="${oval(grow)}"/>`)
    .join('')}</g>`;
}

const circle = (x: number, y: number, z: number, size: number): Point[] =>
  steps(0, Math.PI * 2, 36).map((angle) => [
    x + Math.cos(angle) * size,
    y,
    z + Math.sin(angle) * size,
  ]);

/** The treads, seen below the body. */
function tyres(model: Model, view: View, side: number): string {
  const { wheelSize, width } = model;
  // Six discs from 5 centimetres inside the body's side to 22 further in; side gives the
  // direction, so inwards is right for both sides.
  const outer = (width / 2 - 0.05) * side;
  return model.wheels
    .flatMap((x) =>
      steps(outer, outer - 0.22 * side, 5).map((y) => circle(x, y, wheelSize, wheelSize - 0.02)),
    )
    .map(
      (points) =>
        `<path fill="#15181b" stroke="#15181b" stroke-width="7" d="${view.path(points)}"/>`,
    )
    .join('');
}

function arches(model: Model, view: View, side: number): string {
  const size = model.wheelSize + 0.055;
  const around = (x: number) =>
    steps(-0.35, Math.PI + 0.35, 30).map((angle) => {
      // The arch ends slightly below the axle but must not hang below the body. On the SUV its
      // ends would reach 0.23, so they stop at the sill, 0.28.
      const z = Math.max(model.sill, model.wheelSize + Math.sin(angle) * size);
      return onSide(model, x + Math.cos(angle) * size, z, side);
    });
  return model.wheels.map((x) => `<path fill="#0f1215" d="${view.path(around(x))}"/>`).join('');
}

function onSide(model: Model, x: number, z: number, side: number): Point {
  // sidePoint answers for the left side only; the factor side mirrors the result.
  const [, y] = sidePoint(model, x, z);
  return [x, (y + 0.004) * side, z];
}

function seams(model: Model, view: View, side: number): string {
  const { doors, sill } = model;
  const top = (x: number) => heightAt(model.deck, x) - 0.03;
  const line = (x: number) =>
    view.path(
      steps(top(x), sill + 0.08, 8).map((z) => onSide(model, x, z, side)),
      false,
    );
  // Door edges run from rear to front, and a handle sits just ahead of each door's rear edge. The
  // last edge has no door ahead of it, so the sedan's three edges give two handles.
  const handles = doors
    .slice(0, -1)
    .map((x) => [x + 0.1, x + 0.32].map((at) => onSide(model, at, top(at) - 0.13, side)));
  const rocker = steps((doors[0] ?? 0) - 0.1, (doors.at(-1) ?? 0) + 0.05, 8);
  return `<g fill="none" stroke="#000" stroke-linecap="round"><path stroke-opacity=".38" stroke-width="1.6" d="${doors.map(line).join('')}"/>
<path stroke-opacity=".5" stroke-width="4" d="${view.path(
    rocker.map((x) => onSide(model, x, sill + 0.07, side)),
    false,
  )}"/>
<path stroke-opacity=".42" stroke-width="4" d="${handles.map((points) => view.path(points, false)).join('')}"/></g>`;
}

/** Where the cabin reaches a height, on the way from the middle to the rear (-1) or the front (1). */
function cabinEdge(model: Model, z: number, way: 1 | -1): number {
  const limit = (way > 0 ? model.cabin.at(-1) : model.cabin[0])?.[0] ?? 0;
  // Samples 161 places outwards from the middle and takes the farthest that is still high enough.
  // If none is, the result is 0, the middle of the car.
  return steps(0, limit, 160).findLast((x) => heightAt(model.cabin, x) >= z) ?? 0;
}

function sideWindows(model: Model, view: View, side: number): string {
  const roof = Math.max(...model.cabin.map(([, z]) => z));
  const belt = heightAt(model.deck, 0);
  const heights = steps(belt + 0.03, roof - 0.1, 10);
  const at = (x: number, z: number): Point => {
    const lift = Math.min(1, (z - belt) / (roof - belt));
    // Draws the glass inwards where the cabin rounds into the roof: hardly at half height, to 0.93
    // of the width at a lift of 0.9.
    const bend = (1 - lift ** 4) ** (1 / 14);
    return [x, (cabinHalf(model, x, z) * bend + 0.004) * side, z];
  };
  const frontEdge = heights.map((z) => at(cabinEdge(model, z, 1) - 0.09, z));
  // Reversed, so the outline climbs the front edge and comes down the rear one without crossing
  // itself.
  const rearEdge = heights.map((z) => at(cabinEdge(model, z, -1) + 0.14, z)).reverse();
  const posts = model.pillars.map((x) => {
    const [low, high] = [at(x, belt + 0.02), at(x - 0.04, roof - 0.1)];
    return view.path([low, high], false);
  });
  const rim = view.path([...frontEdge, ...rearEdge]);
  return `<path fill="${GLASS}" stroke="#14181c" stroke-width="2.5" stroke-linejoin="round" d="${rim}"/>
<path stroke="#14181c" stroke-width="7" d="${posts.join('')}"/>`;
}

/** Windscreen or rear window, whichever the camera sees. */
function wind(model: Model, view: View, end: 1 | -1, isOpen: boolean): string {
  // The first two points must be the foot and the top of the window, so the front needs the
  // reverse order. The copy matters because reverse works in place and the models are shared.
  const profile = end > 0 ? [...model.cabin].reverse() : model.cabin;
  const [[low] = [0], [high] = [0]] = profile;
  // For the sedan's windscreen, from 1.2 to 0.3, this gives 1.11 and 0.39, which leaves a painted
  // frame.
  const [from, to] = [low + (high - low) * 0.1, low + (high - low) * 0.9];
  const edge = isOpen ? 0.3 : 0.42;
  const across = (x: number, a: number, b: number) =>
    steps(a, b, 16).map((v) => cabinPoint(model, x, v));
  const outline = [...across(from, edge, 2 - edge), ...across(to, 2 - edge * 1.15, edge * 1.15)];
  return `<path fill="${GLASS}" stroke="#14181c" stroke-width="2.5" stroke-linejoin="round" d="${view.path(outline)}"/>`;
}

/** Seats and trim of a car without a roof. */
function openCabin(model: Model, view: View): string {
  const top = heightAt(model.deck, 0) + 0.01;
  const half = model.width / 2 - 0.2;
  const hole: Point[] = [
    [-0.95, half, top],
    [0.75, half, top],
    [0.75, -half, top],
    [-0.95, -half, top],
  ];
  const seats = [-0.38, 0.38].flatMap((y) =>
    [-0.5].map((x) => {
      const points = steps(0, Math.PI, 12).map((angle): Point => [
        x - 0.1 * Math.sin(angle),
        y + 0.22 * Math.cos(angle),
        top + 0.22 * Math.sin(angle) ** 0.5,
      ]);
      return `<path fill="#5d4a3b" stroke="#43342a" stroke-width="2" d="${view.path(points)}"/>`;
    }),
  );
  return `<path fill="#1a1d20" d="${view.path(hole)}"/>${seats.join('')}`;
}

/** The open bed of a truck. */
function bed(model: Model, view: View): string {
  const [start] = model.cabin[0] ?? [0];
  const end = -model.length / 2 + 0.34;
  // Less than a metre behind the cabin is no bed: the sedan has 0.36, the truck 1.66. The
  // convertible would pass with 2.21, so drawCar leaves this part out for open cars.
  if (start - end < 1) return '';
  const half = model.width / 2 - 0.22;
  const corners: Point[] = [
    [end, half, heightAt(model.deck, end) - 0.02],
    [start - 0.1, half, heightAt(model.deck, start) - 0.02],
    [start - 0.1, -half, heightAt(model.deck, start) - 0.02],
    [end, -half, heightAt(model.deck, end) - 0.02],
  ];
  return `<path fill="#1d2125" d="${view.path(corners)}"/>`;
}

/** Grille or boot lid, plate and bumper. */
function face(model: Model, view: View, end: 1 | -1): string {
  const { waist, sill, width } = model;
  const top = heightAt(model.deck, (end * model.length) / 2);
  // A closed strip across the end of the car: along the top edge one way and back along a bottom
  // edge that is 8 percent shorter.
  const patch = (y: number, low: number, high: number) =>
    view.path([
      ...steps(-y, y, 10).map((at) => endPoint(model, end, at, high)),
      ...steps(y * 0.92, -y * 0.92, 10).map((at) => endPoint(model, end, at, low)),
    ]);
  const bars = steps(waist - 0.02, waist + 0.08, 2).map((z) =>
    view.path(
      steps(-0.4, 0.4, 8).map((y) => endPoint(model, end, y, z)),
      false,
    ),
  );
  const plate = `<path fill="#f4f5f6" stroke="#8d959c" d="${patch(0.26, waist - 0.2, waist - 0.09)}"/>`;
  const intake = `<path fill="#14181b" d="${patch(width * 0.36, sill + 0.05, sill + 0.13)}"/>`;
  if (end < 0) {
    return `<path fill="none" stroke="#000" stroke-opacity=".3" stroke-width="1.6" d="${patch(0.62, waist - 0.02, top - 0.07)}"/>${intake}${plate}`;
  }
  return `<path fill="#14181b" stroke="#aab2b9" stroke-width="2" d="${patch(0.48, waist - 0.07, waist + 0.13)}"/>
<path fill="none" stroke="#59636c" stroke-width="2" d="${bars.join('')}"/>${intake}${plate}`;
}

function lamps(model: Model, view: View, near: number, end: 1 | -1): string {
  const lamp = (way: 1 | -1, side: number) => {
    const high = heightAt(model.deck, (way * model.length) / 2) - 0.05;
    const [inner, outer] = [model.width * 0.29, model.width * 0.47];
    const onEnd = (z: number) =>
      steps(inner, outer, 6).map((y) => endPoint(model, way, y * side, z));
    const x = (way * model.length) / 2;
    const wrap = [high - 0.03, high - 0.09].map((z, index) =>
      onSide(model, x - way * (0.4 - index * 0.08), z, side),
    );
    // The order runs along the top edge outwards, around the corner onto the side if that shows,
    // and back along the bottom edge.
    const points = [
      ...onEnd(high - 0.02),
      ...(view.sideShows ? wrap : []),
      ...onEnd(high - 0.12).reverse(),
    ];
    const color = way > 0 ? '#f7f3e4' : '#b01f2a';
    return `<path fill="${color}" stroke="#14181b" stroke-opacity=".7" stroke-width="1.5" stroke-linejoin="round" d="${view.path(points)}"/>`;
  };
  // With an end in view, both of its lamps are drawn. Straight from the side it is one front and
  // one rear lamp, both on the near side.
  const sides = view.endShows ? [-near, near] : [near];
  const ends: (1 | -1)[] = view.endShows ? [end] : [1, -1];
  return ends.flatMap((way) => sides.map((side) => lamp(way, side))).join('');
}

function mirrors(model: Model, view: View, near: number): Unpainted {
  const x = (model.cabin.at(-1)?.[0] ?? 0) - 0.36;
  const z = heightAt(model.deck, x) + 0.09;
  // The size follows the scale alone, without perspective: at 114 pixels a metre the radii are
  // 12.0 and 8.0.
  const [rx, ry] = [view.scale * 0.105, view.scale * 0.07].map((size) => size.toFixed(1));
  const places = (view.sideShows ? [near] : [-near, near]).map((side) =>
    view.project([x, (model.width / 2 - 0.05) * side, z]).map((value) => value.toFixed(1)),
  );
  return (paint) =>
    places
      .map(
        ([cx, cy]) =>
          `<ellipse cx="${cx}" cy="${cy}" rx="${rx}" ry="${ry}" fill="${paint}" stroke="#000" stroke-opacity=".45" stroke-width="1.5"/>`,
      )
      .join('');
}

function wheelAt(model: Model, view: View, x: number, side: number): string {
  const size = model.wheelSize;
  const y = (model.width / 2 - 0.045) * side;
  const ring = (share: number) => view.path(circle(x, y, size, size * share));
  const spokes = steps(0, Math.PI * 2, 5)
    .slice(1)
    .map((angle) => {
      const at = (turn: number, share: number): Point => [
        x + Math.cos(angle + turn) * size * share,
        y,
        size + Math.sin(angle + turn) * size * share,
      ];
      return view.path([at(-0.5, 0.14), at(-0.17, 0.66), at(0.17, 0.66), at(0.5, 0.14)]);
    });
  return `<path fill="#1a1d20" d="${ring(1)}"/><path fill="#3a4148" d="${ring(0.72)}"/><path fill="#cbd1d6" d="${spokes.join('')}"/>
<path fill="none" stroke="#dce1e5" stroke-width="2.5" d="${ring(0.69)}"/><path fill="#9aa3aa" d="${ring(0.13)}"/>`;
}
