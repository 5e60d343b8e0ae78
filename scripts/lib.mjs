// What the commands share. Runs on the machine's own Node, before anything is installed.
import { execFileSync, spawn } from 'node:child_process';
import { createHash } from 'node:crypto';
import { existsSync, readFileSync, readdirSync, statSync, writeFileSync } from 'node:fs';
import { createServer } from 'node:net';
import { delimiter, join } from 'node:path';
import { fileURLToPath } from 'node:url';

export const root = fileURLToPath(new URL('..', import.meta.url));
export const appFolder = join(root, 'dist/brontide');

/** Ends with one plain line instead of a stack. */
export function fail(message) {
  console.error(`\n${message}`);
  process.exit(1);
}

export function checkNode() {
  const major = Number(process.versions.node.split('.')[0]);
  if (major < 20) fail(`Node.js 20 or later is needed; this is ${process.versions.node}.`);
}

/** The project's own Node and tools come first on the path, whatever the machine has. */
export function toolEnvironment() {
  const bin = join(root, 'node_modules/.bin');
  return {
    ...process.env,
    PATH: `${bin}${delimiter}${process.env.PATH ?? ''}`,
    NG_CLI_ANALYTICS: 'false',
    // scripts/join.mjs does this by page.
    NG_BUILD_OPTIMIZE_CHUNKS: 'false',
  };
}

/** Installs the packages when the lock file has changed since the last time. */
export function ensureInstalled() {
  const lock = createHash('sha256')
    .update(readFileSync(join(root, 'package-lock.json')))
    .digest('hex');
  const stamp = join(root, 'node_modules/.installed');
  if (existsSync(stamp) && readFileSync(stamp, 'utf8') === lock) return;
  console.log('Installing packages …');
  try {
    execFileSync('npm', ['ci', '--no-audit', '--no-fund', '--loglevel=error'], {
      cwd: root,
      stdio: ['ignore', 'ignore', 'pipe'],
      shell: process.platform === 'win32',
    });
  } catch (error) {
    const text = String(error.stderr ?? error);
    if (/ENOTFOUND|EAI_AGAIN|ECONNREFUSED|ETIMEDOUT|ENETUNREACH/.test(text)) {
      fail('The packages can’t be fetched: no connection to the npm registry.');
    }
    fail(`The packages can’t be installed: ${text.trim().split('\n')[0]}`);
  }
  writeFileSync(stamp, lock);
}

/** Runs a tool of the project; resolves with its exit code and what it printed. */
export function run(command, args, { show = false, env = {} } = {}) {
  return new Promise((resolve) => {
    const child = spawn(command, args, {
      cwd: root,
      env: { ...toolEnvironment(), ...env },
      stdio: show ? 'inherit' : ['ignore', 'pipe', 'pipe'],
      shell: process.platform === 'win32',
    });
    let output = '';
    child.stdout?.on('data', (data) => (output += data));
    child.stderr?.on('data', (data) => (output += data));
    child.on('error', (error) => resolve({ code: 1, output: String(error) }));
    child.on('close', (code) => resolve({ code: code ?? 1, output }));
  });
}

function newestChange(path) {
  const entry = statSync(path);
  if (!entry.isDirectory()) return entry.mtimeMs;
  return readdirSync(path)
    .filter((name) => name !== 'languages')
    .reduce((newest, name) => Math.max(newest, newestChange(join(path, name))), entry.mtimeMs);
}

const buildSources = [
  'src',
  'package-lock.json',
  'angular.json',
  'tsconfig.json',
  'tsconfig.app.json',
  'scripts/texts.ts',
  'scripts/join.mjs',
  'scripts/compress.mjs',
];

/** Builds the optimised application with local addresses, unless nothing has changed since. */
export async function buildApplication() {
  const stamp = join(appFolder, '.built');
  const changed = Math.max(
    ...buildSources
      .map((name) => join(root, name))
      .filter(existsSync)
      .map(newestChange),
  );
  if (existsSync(stamp) && Number(readFileSync(stamp, 'utf8')) === changed)
    return { code: 0, output: '' };
  const build = await buildFor('local');
  if (build.code === 0) writeFileSync(stamp, String(changed));
  return build;
}

/** Builds one of the configurations in angular.json as it goes to a server. */
export async function buildFor(configuration, ...options) {
  for (const [command, ...args] of [
    ['node', 'scripts/texts.ts'],
    ['ng', 'build', '--configuration', configuration, ...options],
    ['node', 'scripts/join.mjs', appFolder],
    ['node', 'scripts/compress.mjs', appFolder],
  ]) {
    const step = await run(command, args);
    if (step.code) return step;
  }
  return { code: 0, output: '' };
}

export function isPortFree(port) {
  return new Promise((resolve) => {
    const server = createServer();
    server.once('error', () => resolve(false));
    server.listen(port, () => server.close(() => resolve(true)));
  });
}
