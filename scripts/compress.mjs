// Compresses the built scripts, styles and texts once and well, as the web server hands them out.
import { readFile, readdir, writeFile } from 'node:fs/promises';
import { join } from 'node:path';
import { promisify } from 'node:util';
import { brotliCompress, constants } from 'node:zlib';

const compress = promisify(brotliCompress);
const folder = process.argv[2];
const files = await readdir(folder, { recursive: true });
const names = files.filter((name) => /\.(js|css|json)$/.test(name));

await Promise.all(
  names.map(async (name) => {
    const plain = await readFile(join(folder, name));
    const params = {
      [constants.BROTLI_PARAM_QUALITY]: 11,
      [constants.BROTLI_PARAM_SIZE_HINT]: plain.length,
    };
    await writeFile(join(folder, `${name}.br`), await compress(plain, { params }));
  }),
);
