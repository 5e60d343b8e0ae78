// Runs a script that needs the built application and a browser: measurements, the picture.
import { spawn } from 'node:child_process';
import { findBrowser } from './browser.mjs';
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
const [script, ...options] = process.argv.slice(2);
const [build, browser] = await Promise.all([buildApplication(), findBrowser()]);
if (build.code) fail(build.output.trim());
if (browser === null) fail('Install Chromium, or name a browser in BRONTIDE_BROWSER.');

// These scripts are TypeScript and run on the project's own Node.
const child = spawn('node', [script, appFolder, ...options], {
  cwd: root,
  env: { ...toolEnvironment(), BRONTIDE_BROWSER: browser },
  stdio: 'inherit',
});
child.on('exit', (code) => process.exit(code ?? 1));
