// npm run bench: weight, time and memory in a real browser, on the optimised build. Medians of several runs.
import { spawn } from 'node:child_process';
import {
  appFolder,
  buildApplication,
  checkNode,
  ensureInstalled,
  fail,
  root,
  toolEnvironment,
} from './lib.mjs';

checkNode();
ensureInstalled();
const build = await buildApplication();
if (build.code) fail(build.output.trim());

// The measurements are TypeScript and run on the project's own Node.
const child = spawn('node', ['e2e/bench/bench.ts', appFolder, ...process.argv.slice(2)], {
  cwd: root,
  env: toolEnvironment(),
  stdio: 'inherit',
});
child.on('exit', (code) => process.exit(code ?? 1));
