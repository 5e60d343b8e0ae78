// Finds the browser for tests and measurements, or installs one.
import { execFileSync } from 'node:child_process';
import { existsSync } from 'node:fs';
import { delimiter, join } from 'node:path';
import { run } from './lib.mjs';

/** The first one has no window to draw and takes half the time. */
const names = [
  'chromium-headless-shell',
  'chromium',
  'chromium-browser',
  'google-chrome',
  'google-chrome-stable',
  'chrome',
];

function findOnPath(wanted) {
  const folders = (process.env.PATH ?? '').split(delimiter);
  for (const name of wanted) {
    for (const folder of folders) {
      if (existsSync(join(folder, name))) return join(folder, name);
    }
  }
  return null;
}

/**
 * From the setting, the path, the test library's download (an empty text) or, as root on Debian,
 * apt. Null when there is none to be had.
 */
export async function findBrowser() {
  const known = process.env.BRONTIDE_BROWSER ?? findOnPath(names);
  if (known) return known;
  const download = await run('playwright', ['install', 'chromium']);
  if (download.code === 0) return '';
  if (process.getuid?.() === 0 && findOnPath(['apt-get'])) {
    console.log('Installing Chromium …');
    try {
      execFileSync('apt-get', ['update', '-qq'], { stdio: 'ignore' });
      execFileSync('apt-get', ['install', '-y', '-qq', names[0]], { stdio: 'ignore' });
    } catch {
      // Said by the caller, with what the user can do about it.
    }
  }
  return findOnPath(names);
}
