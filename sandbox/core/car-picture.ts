import type { Body } from '../seeds/catalogue.ts';

/** Photos of vehicles, drawn: 4 to 3, in a bright hall. */

export const ANGLES = [
  'side',
  'front',
  'rear',
  'interior',
  'dashboard',
  'wheel',
  'damage',
] as const;
export type Angle = (typeof ANGLES)[number];

interface Shape {
  /** The painted outline, from the rear bumper over the roof to the front one. Faces right. */
  body: string;
  /** The side windows as one area, before the pillars are drawn over it. */
  glass: string;
  pillars: [top: number, bottom: number][];
  doors: number[];
  wheels: [number, number];
  wheelSize: number;
  /** Height of the roof and of the belt line, for the views from the ends. */
  roof: number;
  belt: number;
}

const SHAPES: Record<Body, Shape> = {
  sedan: {
    body: 'M62 318 C56 284 58 258 74 246 C100 238 130 236 158 232 C188 204 214 186 244 180 C292 172 346 174 378 184 C412 196 436 214 462 232 C506 238 548 246 572 260 C586 272 588 298 584 320 Z',
    glass: 'M184 230 C206 208 226 196 250 191 C292 184 340 185 370 194 C396 203 418 217 438 232 Z',
    pillars: [
      [238, 228],
      [322, 326],
    ],
    doors: [222, 326, 432],
    wheels: [150, 490],
    wheelSize: 43,
    roof: 178,
    belt: 232,
  },
  coupe: {
    body: 'M60 318 C54 284 60 258 78 248 C104 240 132 238 160 232 C196 206 232 190 272 186 C318 182 356 190 388 206 C406 215 424 226 440 236 C494 242 548 250 574 264 C588 276 590 300 584 320 Z',
    glass: 'M196 231 C222 210 248 199 276 196 C316 193 350 200 378 214 C390 220 404 228 416 236 Z',
    pillars: [[262, 250]],
    doors: [268, 420],
    wheels: [152, 488],
    wheelSize: 46,
    roof: 186,
    belt: 234,
  },
  convertible: {
    body: 'M60 318 C54 284 60 258 78 248 C112 240 160 238 214 238 L372 238 C384 224 396 210 408 200 L416 204 C414 216 422 230 440 238 C494 244 548 252 574 266 C588 278 590 300 584 320 Z',
    glass: 'M376 237 C388 224 398 213 408 205 C407 217 414 230 424 237 Z',
    pillars: [],
    doors: [262, 420],
    wheels: [152, 488],
    wheelSize: 46,
    roof: 200,
    belt: 238,
  },
  hatchback: {
    body: 'M84 318 C76 280 80 244 92 224 C112 196 138 182 168 176 C230 168 306 168 344 176 C384 188 414 210 440 230 C486 236 526 246 548 260 C562 274 564 300 560 320 Z',
    glass: 'M120 226 C134 204 154 192 178 187 C232 180 300 180 336 188 C368 198 394 214 414 230 Z',
    pillars: [
      [184, 178],
      [292, 298],
    ],
    doors: [190, 298, 408],
    wheels: [162, 470],
    wheelSize: 42,
    roof: 172,
    belt: 229,
  },
  suv: {
    body: 'M62 322 C54 280 56 224 68 196 C78 166 98 152 132 146 C212 138 316 138 368 148 C404 158 430 188 452 218 C506 224 552 232 572 246 C586 260 588 298 584 324 Z',
    glass: 'M96 214 C102 184 116 166 142 160 C214 152 308 152 358 161 C386 170 408 194 426 218 Z',
    pillars: [
      [176, 172],
      [292, 300],
    ],
    doors: [182, 300, 420],
    wheels: [154, 486],
    wheelSize: 50,
    roof: 144,
    belt: 216,
  },
  van: {
    body: 'M56 322 C50 280 50 214 60 180 C68 150 88 138 120 134 C214 126 324 128 378 142 C428 158 468 198 498 230 C540 238 568 248 580 264 C590 280 590 302 586 324 Z',
    glass:
      'M86 214 C90 178 102 158 130 152 C214 144 316 146 366 158 C406 172 438 202 462 230 L86 222 Z',
    pillars: [
      [186, 182],
      [310, 318],
      [404, 430],
    ],
    doors: [190, 318, 446],
    wheels: [144, 494],
    wheelSize: 44,
    roof: 134,
    belt: 224,
  },
  truck: {
    body: 'M44 318 C40 290 40 250 44 228 L236 226 C238 196 244 170 258 162 C300 152 356 152 386 162 C410 176 428 202 444 224 C508 226 560 234 580 246 C592 262 594 298 590 322 Z',
    glass: 'M256 222 C258 196 262 180 272 174 C308 166 350 167 376 175 C394 186 408 204 420 222 Z',
    pillars: [[330, 336]],
    doors: [246, 336, 426],
    wheels: [138, 500],
    wheelSize: 52,
    roof: 158,
    belt: 223,
  },
};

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

export function carPicture(body: Body, color: string, angle: Angle): string {
  const shape = SHAPES[body];
  const paint = PAINTS[color] ?? PAINTS['silver'] ?? '';
  const content = {
    side: () => hall() + side(shape, paint, body),
    front: () => hall() + end(shape, paint, true),
    rear: () => hall() + end(shape, paint, false),
    interior: () => interior(),
    dashboard: () => dashboard(),
    wheel: () => closeUp(paint) + wheel(320, 262, 168),
    damage: () => closeUp(paint) + dent(),
  }[angle]();
  return `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 640 480">
<defs>
<linearGradient id="wall" x2="0" y2="1"><stop stop-color="#dfe5ea"/><stop offset="1" stop-color="#f3f5f7"/></linearGradient>
<linearGradient id="floor" x2="0" y2="1"><stop stop-color="#c9d0d6"/><stop offset="1" stop-color="#aab3bb"/></linearGradient>
<linearGradient id="glass" x2="0" y2="1"><stop stop-color="#50626f"/><stop offset="1" stop-color="#24303a"/></linearGradient>
<linearGradient id="shade" x2="0" y2="1"><stop stop-color="#fff" stop-opacity=".38"/><stop offset=".42" stop-color="#fff" stop-opacity="0"/><stop offset="1" stop-color="#000" stop-opacity=".36"/></linearGradient>
<radialGradient id="shadow"><stop stop-color="#1b2228" stop-opacity=".5"/><stop offset="1" stop-color="#1b2228" stop-opacity="0"/></radialGradient>
</defs>
${content}</svg>`;
}

const hall = (): string => `<path fill="url(#wall)" d="M0 0h640v310H0z"/>
<path stroke="#cdd5dc" stroke-width="2" d="M0 96h640M160 0v310M320 0v310M480 0v310"/>
<path fill="url(#floor)" d="M0 310h640v170H0z"/>`;

function side(shape: Shape, paint: string, body: Body): string {
  const { glass, pillars, doors, wheels, wheelSize, belt } = shape;
  const axle = 330;
  const arches = wheels
    .map((x) => `<circle cx="${x}" cy="${axle - 6}" r="${wheelSize + 9}" fill="#15191d"/>`)
    .join('');
  const posts = pillars
    .map(
      ([top, bottom]) =>
        `<path stroke="${paint}" stroke-width="9" d="M${top} 120 L${bottom} ${belt + 4}"/>`,
    )
    .join('');
  const seams = doors
    .map((x) => `<path d="M${x} ${belt + 2}C${x + 3} 264 ${x + 2} 290 ${x - 4} 316"/>`)
    .join('');
  const handles = doors
    .slice(0, -1)
    .map(
      (x) =>
        `<rect x="${x + 12}" y="${belt + 20}" width="24" height="5" rx="2.5" fill="#000" opacity=".35"/>`,
    )
    .join('');
  const bed =
    body === 'truck'
      ? `<path stroke="#000" stroke-opacity=".3" stroke-width="3" fill="none" d="M48 236h184M240 228v84"/>`
      : '';
  return `<ellipse cx="320" cy="${axle + wheelSize - 4}" rx="310" ry="24" fill="url(#shadow)"/>
<clipPath id="outline"><path d="${shape.body}"/></clipPath>
<path d="${shape.body}" fill="${paint}"/>
<g clip-path="url(#outline)">
<path d="${glass}" fill="url(#glass)"/>${posts}
<path d="${shape.body}" fill="url(#shade)"/>
<path fill="#fff" opacity=".16" d="M40 ${belt + 8}h560v5H40z"/>
<path fill="#15191d" opacity=".75" d="M40 308h560v20H40z"/>${arches}
<path fill="#fff4d6" d="M552 ${belt + 24}l44 8v16l-34-5z"/><path fill="#b3202a" d="M40 ${belt + 22}h30l-4 22H40z"/>
</g>${bed}
<g stroke="#000" stroke-opacity=".32" stroke-width="2.5" fill="none">${seams}</g>${handles}
${wheels.map((x) => wheel(x, axle, wheelSize)).join('')}`;
}

function wheel(x: number, y: number, size: number): string {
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

function end({ roof, belt, wheelSize }: Shape, paint: string, isFront: boolean): string {
  const bottom = 330;
  const body = `M168 ${bottom} C160 292 162 ${belt + 30} 178 ${belt} L206 ${belt - 6} C214 ${roof + 14} 226 ${roof} 246 ${roof - 4} C290 ${roof - 12} 350 ${roof - 12} 394 ${roof - 4} C414 ${roof} 426 ${roof + 14} 434 ${belt - 6} L462 ${belt} C478 ${belt + 30} 480 292 472 ${bottom} Z`;
  const lamp = isFront ? '#fff4d6' : '#b3202a';
  const middle = isFront
    ? `<rect x="242" y="${belt + 34}" width="156" height="34" rx="9" fill="#1b2025"/><path stroke="#59636c" stroke-width="3" d="M248 ${belt + 45}h144M248 ${belt + 57}h144"/>`
    : `<path stroke="#000" stroke-opacity=".3" stroke-width="3" fill="none" d="M206 ${belt + 2}l8 74h212l8-74"/>`;
  return `<ellipse cx="320" cy="${bottom + wheelSize - 14}" rx="196" ry="22" fill="url(#shadow)"/>
<rect x="176" y="${bottom - 40}" width="46" height="${wheelSize + 32}" rx="9" fill="#1c2024"/>
<rect x="418" y="${bottom - 40}" width="46" height="${wheelSize + 32}" rx="9" fill="#1c2024"/>
<path d="${body}" fill="${paint}"/>
<path fill="url(#glass)" d="M220 ${belt - 4}C226 ${roof + 20} 236 ${roof + 9} 254 ${roof + 6}C296 ${roof} 344 ${roof} 386 ${roof + 6}C404 ${roof + 9} 414 ${roof + 20} 420 ${belt - 4}Z"/>
<path d="${body}" fill="url(#shade)"/>${middle}
<path fill="${lamp}" d="M178 ${belt + 18}l54 14v20l-58-8zM462 ${belt + 18}l-54 14v20l58-8z"/>
<rect x="280" y="${bottom - 36}" width="80" height="22" rx="3" fill="#f4f5f6"/><path stroke="#33557f" stroke-width="5" d="M292 ${bottom - 25}h56"/>
<path fill="#15191d" opacity=".7" d="M168 ${bottom - 8}h304v8H168z"/>`;
}

const interior = (): string => `<path fill="#23282d" d="M0 0h640v480H0z"/>
<path fill="#8fa6b5" d="M0 60C200 30 440 30 640 60v130C440 168 200 168 0 190z"/>
<path fill="#343b41" d="M0 186c210-22 430-22 640 0v70H0z"/>
${[70, 350].map((x) => `<g transform="translate(${x} 0)"><rect x="62" y="120" width="96" height="62" rx="20" fill="#5d4a3b"/><path fill="#6f5947" d="M28 200q82-46 164 0l22 190H6z"/><path fill="#7f6753" d="M52 216q58-26 116 0l12 150H40z"/><path stroke="#4d3d31" stroke-width="3" fill="none" d="M74 212l-8 154M146 212l8 154"/><path fill="#5d4a3b" d="M0 386h220v94H0z"/></g>`).join('')}
<rect x="284" y="300" width="72" height="180" rx="16" fill="#2c3237"/><circle cx="320" cy="344" r="17" fill="#59636c"/>`;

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
