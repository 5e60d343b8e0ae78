/* Cuts the typeface to the letters and weights that the interface uses: it loads before the login. */
import { readFile, writeFile } from 'node:fs/promises';
import subsetFont from 'subset-font';

const source = '@fontsource-variable/inter/files/inter-latin-wght-normal.woff2';

const range = (first: number, last: number) =>
  String.fromCodePoint(...Array.from({ length: last - first + 1 }, (_, index) => first + index));
const letters = range(0x20, 0x7e) + range(0xa0, 0xff) + 'ŒœŸ–—‘’“”•…€™−';

const font = await subsetFont(await readFile(`node_modules/${source}`), letters, {
  targetFormat: 'woff2',
  variationAxes: { wght: { min: 400, max: 700 } },
  keepFeatures: ['ccmp', 'kern', 'locl', 'mark', 'tnum'],
});

await writeFile('src/styles/fonts/inter.woff2', font);
console.log(`${(font.length / 1024).toFixed(1)} kB`);
