// npm start: the local back ends and the application on one address. With --dev it reloads on changes.
import { spawn } from 'node:child_process';
import {
  appFolder,
  buildApplication,
  checkNode,
  ensureInstalled,
  fail,
  isPortFree,
  root,
  toolEnvironment,
} from './lib.mjs';

const port = Number(process.env.PORT ?? 4200);
const dev = process.argv.includes('--dev');
/**
 * With --dev the page keeps the port and the back ends take the next one, so 4200 gives 4201.
 * Without it one server does both on the same port.
 */
const backEndPort = dev ? port + 1 : port;

checkNode();
ensureInstalled();
// The set folds equal ports into one, so without --dev a single port is tested.
for (const wanted of new Set([port, backEndPort])) {
  if (!(await isPortFree(wanted))) {
    fail(`Port ${wanted} is taken. End what runs there, or choose another: PORT=4300 npm start`);
  }
}

const children = [];
function stop(code = 0) {
  for (const child of children) child.kill('SIGTERM');
  process.exit(code);
}
process.on('SIGINT', () => stop());
process.on('SIGTERM', () => stop());

function start(command, args, { env = {}, isQuiet = false } = {}) {
  const child = spawn(command, args, {
    cwd: root,
    env: { ...toolEnvironment(), ...env },
    stdio: ['ignore', isQuiet ? 'ignore' : 'inherit', 'inherit'],
    shell: process.platform === 'win32',
  });
  // The command lives as long as all its children: the first to exit ends the others and passes on
  // its code. A child that a signal ended has no code and counts as 1.
  child.on('exit', (code) => stop(code ?? 1));
  children.push(child);
}

if (dev) {
  start('node', ['sandbox/main.ts', '--port', String(backEndPort)], { isQuiet: true });
  start('node', ['scripts/texts.ts', '--watch']);
  // The dev server takes the public port; scripts/proxy.mjs reads BACK_END_PORT to find the back
  // ends.
  start('ng', ['serve', '--port', String(port), '--proxy-config', 'scripts/proxy.mjs'], {
    env: { BACK_END_PORT: String(backEndPort) },
  });
} else {
  console.log('Building the application …');
  const build = await buildApplication();
  if (build.code) fail(`The application doesn’t build:\n${build.output.trim()}`);
  start('node', ['sandbox/main.ts', '--port', String(port), '--app', appFolder], {
    isQuiet: true,
  });
}

// A refused connection becomes null and means not ready yet. The pauses alone of 300 attempts add
// up to a minute.
for (let attempt = 0; attempt < 300; attempt++) {
  const answer = await fetch(`http://localhost:${port}/`).catch(() => null);
  if (answer?.ok) break;
  await new Promise((resolve) => setTimeout(resolve, 200));
}
console.log(`
Brontide runs at http://localhost:${port}
Log in as manager@quorvane.test with the password test-drive.
Ctrl-C ends it.`);
