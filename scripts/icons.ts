/* Cuts the icon font to the glyphs that src/app/ui/icons/icon-names.ts names. */
import { readFile, writeFile } from 'node:fs/promises';
import subsetFont from 'subset-font';
import { ICON_NAMES } from '../src/app/ui/icons/icon-names.ts';

const source = 'node_modules/material-icons';
const table = await readFile(`${source}/css/_codepoints.scss`, 'utf8');
/**
 * The table holds hexadecimal numbers without a prefix: an entry such as "home": e88a becomes
 * 59530.
 */
const known = new Map(
  [...table.matchAll(/"(\w+)": (\w+)/g)].map(([, name, hex]) => [name, parseInt(hex ?? '', 16)]),
);

/**
 * Checked before anything is written, so a misspelt name leaves the old font and code points in
 * place. It also means that the 0 below never gets into the font.
 */
const missing = ICON_NAMES.filter((name) => !known.has(name));
if (missing.length) throw new Error(`Not in the icon font: ${missing.join(', ')}`);

/**
 * Both the font and the written table come from this one list, so they can't disagree.
 */
const points = ICON_NAMES.map((name) => [name, known.get(name) ?? 0] as const);
const font = await subsetFont(
  await readFile(`${source}/iconfont/material-icons.woff2`),
  String.fromCodePoint(...points.map(([, point]) => point)),
  { targetFormat: 'woff2' },
);

// Paths count from the working directory, so the script has to run in the project's root.
await writeFile('src/styles/fonts/icons.woff2', font);
await writeFile(
  'src/app/ui/icons/icon-code-points.ts',
  [
    '/* Written by `npm run icons` from icon-names.ts. */',
    "import type { IconName } from './icon-names';",
    '',
    'export const ICON_CODE_POINTS: Record<IconName, number> = {',
    ...points.map(([name, point]) => `  ${name}: 0x${point.toString(16)},`),
    '};',
    '',
  ].join('\n'),
);
console.log(`${points.length} icons, ${(font.length / 1024).toFixed(1)} kB`);
