// npm run build: the application as a web server hands it out, in dist/brontide.
// Another edition, and options for the build: npm run build -- mobile --define "BRONTIDE_BUILD_NUMBER='417'"
import { buildFor, checkNode, ensureInstalled, fail } from './lib.mjs';

checkNode();
ensureInstalled();

const [configuration = 'production', ...options] = process.argv.slice(2);
const { code, output } = await buildFor(configuration, ...options);
if (code) fail(output.trim());
console.log(`The ${configuration} build is in dist/brontide.`);
