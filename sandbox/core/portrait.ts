/*
 * Draws a head-and-shoulders portrait as an SVG string. One seeded Dice picks the colours, a hair
 * style and the extras, and the template then stacks the shapes from back to front. The choices
 * are made in a fixed order before any markup is built, so a draw that is added or moved can
 * change the faces that existing seeds give.
 */
import { Dice } from './numbers.ts';

/** Pictures of people, drawn: the same seed always gives the same face. */

const SKINS = ['#f6d3b8', '#efc19c', '#dba57c', '#b97e56', '#8f5b3a', '#6d4229'] as const;
/**
 * The order matters: portrait() takes the first two as the dark shades.
 */
const HAIRS = ['#2b211d', '#4a2f21', '#7a4a29', '#a8703a', '#cf9f57', '#8f8f94'] as const;
const WALLS = ['#d5e3f0', '#dcebe2', '#f0e3d3', '#e6def0', '#f0d9d9', '#dfe5ea'] as const;
const CLOTHES = ['#24548f', '#355c48', '#7c3b4a', '#3a4250', '#9a6b35', '#5b4a86'] as const;

/** Hair behind the head, then over it. The head is an ellipse around 48, 44. */
const WOMEN: readonly [behind: string, over: string][] = [
  [
    'M24 44C22 14 74 14 72 44C74 62 76 74 70 80H26C20 74 22 62 24 44Z',
    'M28 44C28 26 44 24 56 26C66 28 68 38 68 46C62 42 56 38 52 31C46 38 36 42 28 44Z',
  ],
  [
    'M25 42C24 16 72 16 71 42C72 52 72 60 66 64H30C24 60 24 52 25 42Z',
    'M28 46C27 26 42 22 50 23C64 24 69 34 68 46C64 38 60 35 54 34C44 36 34 36 28 46Z',
  ],
  [
    'M40 16C40 6 56 6 56 16C72 18 74 34 70 48H26C22 34 24 18 40 16Z',
    'M28 42C30 26 40 22 48 22C56 22 66 26 68 42C62 34 56 31 48 31C40 31 34 34 28 42Z',
  ],
  [
    'M22 46C16 14 80 14 74 46C80 58 76 68 66 68H30C20 68 16 58 22 46Z',
    'M28 42C26 30 36 22 48 23C60 22 70 30 68 42C64 34 58 33 54 35C50 31 44 32 41 35C36 33 31 35 28 42Z',
  ],
];
/**
 * Same pairs as WOMEN, so portrait() can treat a pick from either list alike.
 */
const MEN: readonly [behind: string, over: string][] = [
  [
    '',
    'M27 42C24 22 38 15 50 17C64 17 73 26 69 42C67 36 66 33 63 31C54 33 42 32 35 29C30 32 29 36 27 42Z',
  ],
  ['', 'M27 42C25 24 36 18 48 18C60 18 71 24 69 42C67 34 62 30 48 30C34 30 29 34 27 42Z'],
  [
    '',
    'M27 44C22 26 34 14 46 17C56 11 72 20 69 44C67 38 66 34 60 30C52 35 38 34 32 32C30 36 28 38 27 44Z',
  ],
];

export function portrait(seed: number, isMan: boolean): string {
  // Spreads neighbouring seeds apart: 1 and 2 become 7919 and 15838.
  const dice = new Dice(seed * 7919);
  const skin = dice.pick(SKINS);
  // The last three skins, index 3 and up, get one of the two darkest hair colours; the others
  // choose from all six.
  const hair = dice.pick(SKINS.indexOf(skin) > 2 ? HAIRS.slice(0, 2) : HAIRS);
  const [wall, shirt] = [dice.pick(WALLS), dice.pick(CLOTHES)];
  const [behind, over] = dice.pick(isMan ? MEN : WOMEN);
  // For a woman the && stops before the dice are asked, so no beard draw takes place.
  const hasBeard = isMan && dice.chance(35);
  const hasGlasses = dice.chance(25);
  const hasJacket = dice.chance(50);
  // SVG paints in document order: the hair behind must precede the head, and the beard and the
  // hair over it must follow.
  return `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 96 96">
<path fill="${wall}" d="M0 0h96v96H0z"/><path fill="${hair}" d="${behind}"/>
<path fill="${shirt}" d="M10 96C11 80 24 74 38 72L48 78L58 72C72 74 85 80 86 96Z"/>
${hasJacket ? '<path fill="#fff" d="M38 72L48 96L58 72L48 78Z"/>' : ''}
<path fill="${skin}" d="M40 58H56V73L48 79L40 73Z"/><path fill="#000" opacity=".12" d="M40 62C44 67 52 67 56 62V68C52 71 44 71 40 68Z"/>
<g fill="${skin}"><circle cx="28" cy="46" r="4"/><circle cx="68" cy="46" r="4"/><path d="M28 40C28 24 68 24 68 40C69 56 60 66 48 66C36 66 27 56 28 40Z"/></g>
${hasBeard ? `<path fill="${hair}" opacity=".9" d="M28 45C28 59 37 67 48 67C59 67 68 59 68 45C65 52 60 54 48 54C36 54 31 52 28 45Z"/>` : ''}
<path fill="${hair}" d="${over}"/>
<g fill="#2a2320"><circle cx="40" cy="44" r="2.1"/><circle cx="56" cy="44" r="2.1"/></g>
<g fill="none" stroke-linecap="round"><path stroke="${hair}" stroke-width="1.8" d="M36 38.5C38 37 42 37 44 38.5M52 38.5C54 37 58 37 60 38.5"/>
<path stroke="#000" stroke-opacity=".25" stroke-width="1.6" d="M48 46C47 49 46.5 50.5 48.5 51"/>
<path stroke="${hasBeard ? '#f3e2d8' : '#9c4a3f'}" stroke-width="2" d="M42 56.5C45 59.5 51 59.5 54 56.5"/>
${hasGlasses ? '<path stroke="#39404a" stroke-width="1.6" d="M33 44a7 6 0 1 0 14 0a7 6 0 1 0-14 0M49 44a7 6 0 1 0 14 0a7 6 0 1 0-14 0M47 43h2M33 43l-5-1M63 43l5-1"/>' : ''}</g></svg>`;
}
