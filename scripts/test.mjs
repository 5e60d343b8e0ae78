// npm test: lint, types, unit tests and browser tests; installs what is missing first.
import { findBrowser } from './browser.mjs';
import { buildApplication, checkNode, ensureInstalled, fail, run } from './lib.mjs';

checkNode();
ensureInstalled();

const started = Date.now();
/**
 * Shared by all checks, which add to it as they finish, so the totals hold only after the last one
 * is awaited.
 */
const counts = { passed: 0, failed: 0 };

/** Runs one check; prints its output only when it fails. */
async function check(name, command, args, env) {
  const begun = Date.now();
  return report(name, begun, await run(command, args, { env }));
}

/**
 * Passed tests count even in a failing run. A failing run adds at least one failure, so a linter
 * that names no number still makes the whole command fail.
 */
function report(name, begun, { code, output }) {
  const seconds = ((Date.now() - begun) / 1000).toFixed(0);
  counts.passed += countOf(output, 'passed|pass');
  counts.failed += code ? Math.max(1, countOf(output, 'failed|fail')) : 0;
  console.log(`${code ? 'FAILED' : 'ok    '}  ${name}  ${seconds} s`);
  if (code) console.log(output.trim());
  return code === 0;
}

/** The number of tests that a runner names in its closing lines. */
function countOf(output, word) {
  // Colour codes go first; they would stand before the words that the pattern expects at the start
  // of a line.
  const plain = output.replace(/\u001b\[[0-9;]*m/g, '');
  const line = plain
    .split('\n')
    .filter((text) =>
      /^\s*(Tests\s|ℹ (pass|fail) |# (pass|fail) |\d+ (passed|failed)\b)/.test(text),
    );
  // Runners put the number on either side: "12 passed" fills the first group, "pass 12" the
  // second. No match gives 0.
  const number = line.join('\n').match(new RegExp(`(\\d+) (?:${word})\\b|(?:${word}) (\\d+)`));
  return Number(number?.[1] ?? number?.[2] ?? 0);
}

/**
 * Runs alone before everything else, so faulty texts end the command with their own messages.
 */
const texts = await run('node', ['scripts/texts.ts']);
if (texts.code) fail(texts.output.trim());

/**
 * The search for a browser goes on during the build; its result is awaited after it.
 */
const browser = findBrowser();
/**
 * Each call starts its process at once, so these run side by side and along with the build.
 */
const checks = [
  check('lint', 'eslint', ['.', '--cache', '--cache-location', 'node_modules/.cache/eslint/']),
  check('imports', 'depcruise', ['src', '--config', '.dependency-cruiser.cjs']),
  check('types of the back ends and tests', 'tsc', ['-p', 'tsconfig.node.json']),
  check('unit tests', 'ng', ['test', '--no-watch']),
  check('back ends', 'node', ['--test', '{sandbox,scripts}/**/*.test.ts']),
];

const buildBegun = Date.now();
const built = report('build', buildBegun, await buildApplication());
const executable = await browser;
if (executable === null) {
  counts.failed++;
  // Without a browser this counts as a failure, while the other checks still run to their end.
  console.log('FAILED  browser tests: install Chromium, or name a browser in BRONTIDE_BROWSER.');
} else if (built) {
  checks.push(check('browser tests', 'playwright', ['test'], { BRONTIDE_BROWSER: executable }));
}
await Promise.all(checks);

console.log(`\n${((Date.now() - started) / 1000).toFixed(0)} s`);
console.log(`${counts.passed} passed, ${counts.failed} failed`);
process.exit(counts.failed ? 1 : 0);
